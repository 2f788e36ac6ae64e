using Engine;

namespace Game;

public enum Toggles { Toggle_On, Toggle_Off }

/// <summary>Dialog with the settings for music, sound, reminders, the player's name and the language. Changes are saved at once.</summary>
public sealed partial class SettingsScreenManager : Component
{
    private static QEL_Hero Hero => QEL_GameView.pHero;

    private static QEL_Preference StoredPreferences => QEL_Preference.getInstance();

    public override void OnCreated()
    {
        SceneObject dialog = Object.GetWidget("MasterObj/BG"), settingRows = dialog.GetWidget("LayoutGroup");
        musicImg = settingRows.GetWidget<Image>("Music/Toggle");
        soundImg = settingRows.GetWidget<Image>("Sound/Toggle");
        notificationImg = settingRows.GetWidget<Image>("Notification/Toggle");
        playerName = settingRows.GetWidget<Text>("EditName/Nick");
        heartImgOBJ = settingRows.GetWidget("FB/HeartIMG");
        FindLanguageWidgets();
    }

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas) return; // the panel is still being created
        heartImgOBJ.IsActive = false;
        HighlightSelectedLanguage();
        ShowCurrentSettings();
    }

    public override void FrameStep() => ShowCurrentSettings();

    private void ShowCurrentSettings()
    {
        playerName.Value = QEL_GameView.DisplayName;
        musicImg.Picture = GetSwitchPicture(Hero.nMusic);
        soundImg.Picture = GetSwitchPicture(Hero.nSound);
        notificationImg.Picture = GetSwitchPicture(Hero.nGameNotification);

        Picture? GetSwitchPicture(int setting) => setting == (int)Toggles.Toggle_On ? ToggleOnIMG : ToggleOffIMG;
    }

    // ---- Switches

    public void HS_MusicBtn()
    {
        Hero.PlayClickSound();
        Hero.nMusic = GetToggledSetting(Hero.nMusic);
        SaveSetting(QEL_Constants.playerPref_Music, Hero.nMusic);
        if (Hero.nMusic == (int)Toggles.Toggle_On) Hero.StopMusicWithFadeAndPlayAnother();
        else Hero.StopMusicWithFade();
        Hero.post_Analytics_Screen_Button_Datas("Settings", "Music", true);
    }

    public void HS_SoundBtn()
    {
        Hero.PlayClickSound();
        Hero.nSound = GetToggledSetting(Hero.nSound);
        SaveSetting(QEL_Constants.playerPref_Sound, Hero.nSound);
        Hero.post_Analytics_Screen_Button_Datas("Settings", "Sound", true);
    }

    public void HS_NotificationBtn()
    {
        Hero.PlayClickSound();
        Hero.nGameNotification = GetToggledSetting(Hero.nGameNotification);
        SaveSetting(QEL_Constants.playerPref_Notification, Hero.nGameNotification);
        Hero.Game_Notification();
    }

    private static int GetToggledSetting(int setting) => (int)(setting == (int)Toggles.Toggle_On ? Toggles.Toggle_Off : Toggles.Toggle_On);

    private static void SaveSetting(string key, int setting)
    {
        StoredPreferences._Set(key, setting);
        StoredPreferences._SaveAll();
    }

    // ---- Buttons that open other dialogs

    public static void HS_FB() => QEL_GameView.OpenDialog(QEL_GameView.FriendListCanvas);

    public void HS_EditNickName() => QEL_GameView.OpenDialog(QEL_GameView.EditNickNameCanvas);

    // ---- Closing

    public void HS_CloseSettings(bool sound) =>
        DialogAnimation.Close(this, Object.GetWidget("MasterObj"), closeAlertAfterTime, sound, "AlertDisappearToLeft");

    public void closeAlertAfterTime() => Object.IsActive = false;

    public override void OnHidden()
    {
        CancelCalls(nameof(closeAlertAfterTime));
        LanguageTab.IsActive = false;
    }
}
