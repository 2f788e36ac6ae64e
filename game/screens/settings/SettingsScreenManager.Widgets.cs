using Engine;

namespace Game;

// What the settings show. The labels say the texts of their keys by themselves.
public sealed partial class SettingsScreenManager
{
    public static Image musicImg = null!, soundImg = null!, notificationImg = null!;
    public static SceneObject heartImgOBJ = null!;

    public ClipPlayer currAnim = null!;
    public Picture? ToggleOnIMG, ToggleOffIMG;
    public Text playerName = null!;
}
