using Engine;

namespace Game;

public enum SwitchState { On, Off }

/// <summary>Dialog with the settings for music, sound, reminders, the player's name and the language. Changes are saved at once.</summary>
public sealed partial class SettingsScreenManager : Component
{
    private static QEL_Hero Hero => QEL_GameView.Hero;

    private static QEL_Preference StoredPreferences => QEL_Preference.GetInstance();

    public override void OnCreated()
    {
        SceneObject dialog = Object.GetWidget("MasterObj/BG"), settingRows = dialog.GetWidget("LayoutGroup");
        musicSwitch = settingRows.GetWidget<Image>("Music/Toggle");
        soundSwitch = settingRows.GetWidget<Image>("Sound/Toggle");
        remindersSwitch = settingRows.GetWidget<Image>("Notification/Toggle");
        PlayerNameText = settingRows.GetWidget<Text>("EditName/Nick");
        friendsHeartIcon = settingRows.GetWidget("FB/HeartIMG");
        FindLanguageWidgets();
    }

    public override void OnShown()
    {
        if (!QEL_GameView.ArePanelsLoaded) return; // the panel is still being created
        friendsHeartIcon.IsActive = false;
        HighlightSelectedLanguage();
        ShowCurrentSettings();
    }

    public override void FrameStep() => ShowCurrentSettings();

    private void ShowCurrentSettings()
    {
        PlayerNameText.Value = QEL_GameView.DisplayName;
        musicSwitch.Picture = GetSwitchPicture(Hero.MusicOff);
        soundSwitch.Picture = GetSwitchPicture(Hero.SoundOff);
        remindersSwitch.Picture = GetSwitchPicture(Hero.RemindersOff);

        Picture? GetSwitchPicture(int setting) => setting == (int)SwitchState.On ? SwitchOnPicture : SwitchOffPicture;
    }

    // ---- Switches

    public void ToggleMusic()
    {
        Hero.PlayClickSound();
        Hero.MusicOff = GetToggledSetting(Hero.MusicOff);
        SaveSetting(QEL_Constants.MusicKey, Hero.MusicOff);
        if (Hero.MusicOff == (int)SwitchState.On) Hero.StopMusicWithFadeAndPlayAnother();
        else Hero.StopMusicWithFade();
        Hero.ReportButtonPress("Settings", "Music", true);
    }

    public void ToggleSound()
    {
        Hero.PlayClickSound();
        Hero.SoundOff = GetToggledSetting(Hero.SoundOff);
        SaveSetting(QEL_Constants.SoundKey, Hero.SoundOff);
        Hero.ReportButtonPress("Settings", "Sound", true);
    }

    public void ToggleReminders()
    {
        Hero.PlayClickSound();
        Hero.RemindersOff = GetToggledSetting(Hero.RemindersOff);
        SaveSetting(QEL_Constants.RemindersKey, Hero.RemindersOff);
        Hero.UpdateReminders();
    }

    private static int GetToggledSetting(int setting) => (int)(setting == (int)SwitchState.On ? SwitchState.Off : SwitchState.On);

    private static void SaveSetting(string key, int setting)
    {
        StoredPreferences.Set(key, setting);
        StoredPreferences.Save();
    }

    // ---- Buttons that open other dialogs

    public static void OpenFriendsList() => QEL_GameView.OpenDialog(QEL_GameView.FriendListDialog);

    public void OpenNameDialog() => QEL_GameView.OpenDialog(QEL_GameView.NickNameDialog);

    // ---- Closing

    public void Close(bool sound) =>
        DialogAnimation.Close(this, Object.GetWidget("MasterObj"), Hide, sound, "AlertDisappearToLeft");

    private void Hide() => Object.IsActive = false;

    public override void OnHidden()
    {
        CancelCalls(nameof(Hide));
        LanguageDialog.IsActive = false;
    }
}
