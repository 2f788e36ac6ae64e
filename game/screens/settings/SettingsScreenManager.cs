using Engine;

namespace Game;

public enum Toggles { Toggle_On, Toggle_Off }

/// <summary>Dialog for music, sound, notifications, name and language. Each switch takes effect at once and is saved.</summary>
public sealed partial class SettingsScreenManager : Component
{
    private static QEL_Hero Hero => QEL_GameView.pHero;

    private static QEL_Preference Store => QEL_Preference.getInstance();

    public override void Created()
    {
        SceneObject card = Object.Widget("MasterObj/BG"), rows = card.Widget("LayoutGroup");
        currAnim = Object.Widget<ClipPlayer>("MasterObj");
        (musicImg, soundImg, notificationImg) =
            (rows.Widget<Image>("Music/Toggle"), rows.Widget<Image>("Sound/Toggle"), rows.Widget<Image>("Notification/Toggle"));
        heartImgOBJ = rows.Widget("FB/HeartIMG");
        findLanguages();
    }

    public override void Shown()
    {
        if (!QEL_GameView.Inst_Canvas) return; // the panel is still being created
        heartImgOBJ.Active = false;
        markLanguage();
        showState();
    }

    public override void FrameStep() => showState();

    private void showState()
    {
        playerName.Words = QEL_GameView.NameForOthers;
        (musicImg.Picture, soundImg.Picture, notificationImg.Picture) = (look(Hero.nMusic), look(Hero.nSound), look(Hero.nGameNotification));

        Picture? look(int setting) => setting == (int)Toggles.Toggle_On ? ToggleOnIMG : ToggleOffIMG;
    }

    // ---- Switches

    public void HS_MusicBtn()
    {
        click();
        Hero.nMusic = other(Hero.nMusic);
        keep(QEL_Constants.playerPref_Music, Hero.nMusic);
        if (Hero.nMusic == (int)Toggles.Toggle_On) Hero.StopMusicWithFadeAndPlayAnother();
        else Hero.StopMusicWithFade();
        Hero.post_Analytics_Screen_Button_Datas("Settings", "Music", true);
    }

    public void HS_SoundBtn()
    {
        click();
        Hero.nSound = other(Hero.nSound);
        keep(QEL_Constants.playerPref_Sound, Hero.nSound);
        Hero.post_Analytics_Screen_Button_Datas("Settings", "Sound", true);
    }

    public void HS_NotificationBtn()
    {
        click();
        Hero.nGameNotification = other(Hero.nGameNotification);
        keep(QEL_Constants.playerPref_Notification, Hero.nGameNotification);
        Hero.Game_Notification();
    }

    private static int other(int setting) => (int)(setting == (int)Toggles.Toggle_On ? Toggles.Toggle_Off : Toggles.Toggle_On);

    private static void keep(string key, int setting)
    {
        Store._Set(key, setting);
        Store._SaveAll();
    }

    // ---- Buttons that open other dialogs

    public static void HS_FB()
    {
        click();
        QEL_GameView.show(QEL_GameView.FriendListCanvas, true);
    }

    public void HS_EditNickName()
    {
        click();
        QEL_GameView.show(QEL_GameView.EditNickNameCanvas, true);
    }

    // ---- Closing

    public void HS_CloseSettings(bool sound)
    {
        if (Waiting(nameof(closeAlertAfterTime))) return;
        if (sound) click();
        currAnim.Play("AlertDisappearToLeft");
        After(currAnim.Left, closeAlertAfterTime);
    }

    public void closeAlertAfterTime() => Object.Active = false;

    public override void Hidden()
    {
        Cancel(nameof(closeAlertAfterTime));
        LanguageTab.Active = false;
    }

    private static void click() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
