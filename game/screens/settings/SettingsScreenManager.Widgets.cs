using Engine;

namespace Game;

// Widgets of the settings that the code changes.
public sealed partial class SettingsScreenManager
{
    public static Image musicImg = null!, soundImg = null!, notificationImg = null!;
    public static SceneObject heartImgOBJ = null!;

    public Picture? ToggleOnIMG, ToggleOffIMG;
    public Text playerName = null!;
}
