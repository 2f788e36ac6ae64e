using Engine;

namespace Game;

public sealed partial class SettingsScreenManager
{
    public static ClipPlayer SettingAnim => QEL_GameView.SettingsCanvas.Widget<ClipPlayer>("MasterObj");
    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public static Text musicTxt = null!, soundTxt = null!, notificationTxt = null!, editnameText = null!, connectTxt = null!;
    public static Text languagesTxt = null!, settingsTxt = null!, languageTxt = null!, okTxt = null!;
}
