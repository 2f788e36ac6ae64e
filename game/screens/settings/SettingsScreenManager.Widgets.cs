using Engine;

namespace Game;

// The widgets of the settings. Labels aren't listed, because the panel file defines their texts.
public sealed partial class SettingsScreenManager
{
    public static Image musicImg = null!, soundImg = null!, notificationImg = null!;
    public static SceneObject heartImgOBJ = null!;

    public ClipPlayer currAnim = null!;
    public Picture? ToggleOnIMG, ToggleOffIMG;
    public Text playerName = null!;
}
