using Engine;

namespace Game;

public sealed partial class SettingsScreenManager
{
    public static ClipPlayer SettingAnim => QEL_GameView.SettingsCanvas.GetWidget<ClipPlayer>("MasterObj");
    public ClipPlayer currAnim => SettingAnim;
    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public static Text musicTxt => QEL_GameView.SettingsCanvas.GetWidget<Text>("MasterObj/BG/LayoutGroup/Music/Text");
    public static Text soundTxt => QEL_GameView.SettingsCanvas.GetWidget<Text>("MasterObj/BG/LayoutGroup/Sound/Text");
    public static Text notificationTxt => QEL_GameView.SettingsCanvas.GetWidget<Text>("MasterObj/BG/LayoutGroup/Notification/Text");
    public static Text editnameText => QEL_GameView.SettingsCanvas.GetWidget<Text>("MasterObj/BG/LayoutGroup/EditName/Text");
    public static Text connectTxt => QEL_GameView.SettingsCanvas.GetWidget<Text>("MasterObj/BG/LayoutGroup/FB/Text");
    public static Text languagesTxt => QEL_GameView.SettingsCanvas.GetWidget<Text>("MasterObj/BG/LayoutGroup/Languages/Text");
    public static Text settingsTxt => QEL_GameView.SettingsCanvas.GetWidget<Text>("MasterObj/BG/Settings");
    public static Text languageTxt => QEL_GameView.SettingsCanvas.GetWidget<Text>("LanguageTab/BG/Heading");
    public static Text okTxt => QEL_GameView.SettingsCanvas.GetWidget<Text>("LanguageTab/OkButton/Label");
}
