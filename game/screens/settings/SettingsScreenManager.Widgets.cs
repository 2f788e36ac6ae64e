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

    // ---- Given names that nothing else here reads or calls

    public static ClipPlayer SettingAnim = null!;
    public static QEL_GameView gameViewObj = null!;
    public static Text musicTxt = null!, soundTxt = null!, notificationTxt = null!, editnameText = null!, connectTxt = null!;
    public static Text languagesTxt = null!, settingsTxt = null!, languageTxt = null!, okTxt = null!;
}
