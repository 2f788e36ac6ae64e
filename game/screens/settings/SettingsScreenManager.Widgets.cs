using Engine;

namespace Game;

// The widgets of the settings that the code changes. The panel file contains more widgets, such as labels with fixed texts.
public sealed partial class SettingsScreenManager
{
    public static Image musicImg = null!, soundImg = null!, notificationImg = null!;
    public static SceneObject heartImgOBJ = null!;

    public ClipPlayer currAnim = null!;
    public Picture? ToggleOnIMG, ToggleOffIMG;
    public Text playerName = null!;
}
