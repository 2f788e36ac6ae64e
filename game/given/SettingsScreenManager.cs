using Engine;

namespace Game;

public sealed partial class SettingsScreenManager
{
    public static ClipPlayer SettingAnim = null!;
    public static QEL_GameView gameViewObj = null!;
    public static Text musicTxt = null!, soundTxt = null!, notificationTxt = null!, editnameText = null!, connectTxt = null!;
    public static Text languagesTxt = null!, settingsTxt = null!, languageTxt = null!, okTxt = null!;
}
