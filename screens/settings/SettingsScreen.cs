/*
 * Shows the player's settings and passes each change straight to the profile. The panel keeps no
 * copy of the switch states: a toggle method changes Profile.Settings, and FrameStep reads the
 * profile again in each frame and redraws the switches and the name. A name changed in the dialog
 * that OpenNameDialog shows therefore appears here without a callback. OnCreated must find the
 * widgets first, including those of the language list, which OnClosed hides together with the
 * panel.
 */
using Engine;

namespace Game;

/// <summary>Dialog with the settings for music, sound, reminders, the player's name and the language. Changes are saved at once.</summary>
public sealed partial class SettingsScreen : PanelComponent
{
    public Picture? SwitchOnPicture, SwitchOffPicture;

    private Image musicSwitch = null!, soundSwitch = null!, remindersSwitch = null!;
    private Text playerNameText = null!;
    private SceneObject friendsHeartIcon = null!;

    public override void OnCreated()
    {
        SceneObject dialog = Object.GetWidget("MasterObj/BG"), settingRows = dialog.GetWidget("LayoutGroup");
        musicSwitch = settingRows.GetWidget<Image>("Music/Toggle");
        soundSwitch = settingRows.GetWidget<Image>("Sound/Toggle");
        remindersSwitch = settingRows.GetWidget<Image>("Notification/Toggle");
        playerNameText = settingRows.GetWidget<Text>("EditName/Nick");
        friendsHeartIcon = settingRows.GetWidget("FB/HeartIMG");
        FindLanguageWidgets();
    }

    protected override void OnOpened()
    {
        friendsHeartIcon.IsActive = false;
        HighlightSelectedLanguage();
        ShowCurrentSettings();
    }

    public override void FrameStep() => ShowCurrentSettings();

    private void ShowCurrentSettings()
    {
        playerNameText.Value = Profile.NickName.DisplayName;
        musicSwitch.Picture = GetSwitchPicture(Profile.Settings.IsMusicOn);
        soundSwitch.Picture = GetSwitchPicture(Profile.Settings.IsSoundOn);
        remindersSwitch.Picture = GetSwitchPicture(Profile.Settings.AreRemindersOn);

        Picture? GetSwitchPicture(bool isOn) => isOn ? SwitchOnPicture : SwitchOffPicture;
    }

    // ---- Switches

    public void ToggleMusic()
    {
        Profile.Settings.ToggleMusic();
        // The setting is read after it was toggled, so this is the new state: switching from off
        // to on starts the track of the screen, and switching from on to off stops the music.
        if (Profile.Settings.IsMusicOn) Sounds.Music.PlayTrackOfScreen();
        else Sounds.Music.Stop();
        Analytics.ReportButtonPress("Settings", "Music");
    }

    public void ToggleSound()
    {
        Profile.Settings.ToggleSound();
        Analytics.ReportButtonPress("Settings", "Sound");
    }

    public void ToggleReminders()
    {
        Profile.Settings.ToggleReminders();
        Online.Reminders.ReplanAll(Town.Robbers, Levels.DailyChallenges);
    }

    // ---- Buttons that open other dialogs

    public static void OpenFriendsList() => Screens.FriendListDialog.Show();

    public void OpenNameDialog() => Screens.NickNameDialog.Show();

    // ---- Closing

    public void Close() => CloseWithAnimation(Object.GetWidget("MasterObj"), Hide, "AlertDisappearToLeft");

    protected override void OnClosed()
    {
        // Close hands Hide over to be called with the closing animation. A call still waiting when
        // the panel closes is dropped here, so that it can't hide the panel after it is opened
        // again.
        CancelCalls(nameof(Hide));
        // The list has its own active state inside this panel, so it would still be open the next
        // time the settings are shown.
        languageDialog.IsActive = false;
    }
}
