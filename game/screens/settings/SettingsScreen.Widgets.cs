using Engine;

namespace Game;

// Widgets of the settings that the code changes.
public sealed partial class SettingsScreen
{
    private static Image musicSwitch = null!, soundSwitch = null!, remindersSwitch = null!;
    private static SceneObject friendsHeartIcon = null!;

    public Picture? SwitchOnPicture, SwitchOffPicture;
    private Text playerNameText = null!;
}
