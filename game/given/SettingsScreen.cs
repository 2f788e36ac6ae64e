using Engine;

namespace Game;

public sealed partial class SettingsScreen
{
    private static SettingsScreen Current => PanelComponent.OrUnused<SettingsScreen>(GameView.SettingsDialog);
    internal static ref int previousLanguageIdx => ref Current.previousLanguageIndex;

    public static ClipPlayer SettingAnim => GameView.SettingsDialog.GetWidget<ClipPlayer>("MasterObj");
    public ClipPlayer currAnim => SettingAnim;
    public static GameView gameViewObj => GameView.Instance;
    public static Text musicTxt => GameView.SettingsDialog.GetWidget<Text>("MasterObj/BG/LayoutGroup/Music/Text");
    public static Text soundTxt => GameView.SettingsDialog.GetWidget<Text>("MasterObj/BG/LayoutGroup/Sound/Text");
    public static Text notificationTxt => GameView.SettingsDialog.GetWidget<Text>("MasterObj/BG/LayoutGroup/Notification/Text");
    public static Text editnameText => GameView.SettingsDialog.GetWidget<Text>("MasterObj/BG/LayoutGroup/EditName/Text");
    public static Text connectTxt => GameView.SettingsDialog.GetWidget<Text>("MasterObj/BG/LayoutGroup/FB/Text");
    public static Text languagesTxt => GameView.SettingsDialog.GetWidget<Text>("MasterObj/BG/LayoutGroup/Languages/Text");
    public static Text settingsTxt => GameView.SettingsDialog.GetWidget<Text>("MasterObj/BG/Settings");
    public static Text languageTxt => GameView.SettingsDialog.GetWidget<Text>("LanguageTab/BG/Heading");
    public static Text okTxt => GameView.SettingsDialog.GetWidget<Text>("LanguageTab/OkButton/Label");

    // ---- screens/settings/SettingsScreen.Language.cs

    public static ref SceneObject LanguageTab => ref Current.languageDialog;
    public static ref SceneObject loadingBG => ref Current.loadingNotice;
    public ref Toggle[] langToggles => ref languageToggles;
    public ref Action loadingCompleted => ref languageLoaded;
    public void HS_Language() => OpenLanguages();
    public void OnLanguageTabOpen() => ShowLanguages();
    public void OnLanguageSelected() => SelectTappedLanguage();
    public void OnLanguageOkay() => ConfirmLanguage();
    public static IEnumerator<Wait> LoadLangugaeDatas(Action IsLoaded) => LoadLanguage(IsLoaded);
    public void OnLanguageLoadSuccess() => OnLanguageLoaded();

    // ---- screens/settings/SettingsScreen.cs

    public static ref Image musicImg => ref Current.musicSwitch;
    public static ref Image soundImg => ref Current.soundSwitch;
    public static ref Image notificationImg => ref Current.remindersSwitch;
    public static ref SceneObject heartImgOBJ => ref Current.friendsHeartIcon;
    public ref Picture? ToggleOnIMG => ref SwitchOnPicture;
    public ref Picture? ToggleOffIMG => ref SwitchOffPicture;
    public ref Text playerName => ref playerNameText;

    public void HS_MusicBtn() => ToggleMusic();
    public void HS_SoundBtn() => ToggleSound();
    public void HS_NotificationBtn() => ToggleReminders();
    public static void HS_FB() => OpenFriendsList();
    public void HS_EditNickName() => OpenNameDialog();
    public void HS_CloseSettings(bool sound) => Close(sound);
    public void closeAlertAfterTime() => Hide();
}
