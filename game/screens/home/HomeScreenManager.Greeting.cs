using Engine;
using Wire;

namespace Game;

// Runs once after each start of the game: shows a dialog that greets the player, and checks for a newer version.
public sealed partial class HomeScreenManager
{
    private void runStartUpChecks()
    {
        ranStartupCheck = true;
        if (QEL_GameView.CanOpenDialog && QEL_GameView.CanShowStartUpAlerts()) showGreetingDialog(); // a dialog about something that was just unlocked comes first
        checkVersionUpdate();
        QEL_GameView.announcePrize(QEL_GameView.prizePaidAtStart);
        Hero.showNewFriendCode();
    }

    // No dialog appears at the first start of the game. A later start shows the one for inviting
    // friends, and after that the dialog is chosen at random.
    private static void showGreetingDialog()
    {
        bool first = Store._Get(QEL_Constants.playerPref_GSignInOnGameFirstOpen, 0) == 0;
        bool knowsFriends = Store._Get(QEL_Constants.playerPref_FriendsUpdate, 0) != 0;
        if (first)
        {
            if (Hero.isConnectedInternet()) QEL_GameView.pLeaderBoard?.LeaderAchivLoginOnStart();
            setPreference(QEL_Constants.playerPref_GSignInOnGameFirstOpen, 1);
        }
        else if (!knowsFriends && QEL_GameView.CanIgnoreAdOnFirstInstall())
        {
            QEL_GameView.show(QEL_GameView.AllShareAlert, true);
            setPreference(QEL_Constants.playerPref_FriendsUpdate, 1);
        }
        Store._SaveAll();
        if (knowsFriends) openStartUpDialog(QEL_GameView.Select_startupAlertWinType());
    }

    private static void openStartUpDialog(int kind)
    {
        if (!StartUpAlerts.ChooseAlert(kind)) return;
        QEL_GameView.StartupAlertCanvas.IsActive = true;
        Hero.post_Analytics_Popup(((StartupAlertWin)kind).ToString());
    }

    // ---- Newer versions of the game

    private const int DaysBetweenNotices = 7;

    /// <summary>
    /// Requests the number of the newest version. Also tells the player about a newer version that was found after an earlier start.
    /// </summary>
    public void checkVersionUpdate()
    {
        if (Hero.isConnectedInternet() && Server.Address is { } server)
            Coroutiner.StartCoroutine(Hero.get_GameVersion_fromPHP(Web.Get(server + Paths.Version + "?src=pelloran_an")));

        float now = QEL_GameView.currentTimeSecs(), last = Store._Get(QEL_Constants.playerPref_Game_Updatae_LastShownTime, 0f);
        if (!GameVersion.IsNewer(Store._Get(QEL_Constants.playerPref_Game_Version_Php, QEL_GameView.Version), QEL_GameView.Version)
            || StoredTime.GetElapsed(ref last, now, QEL_Constants.playerPref_Game_Updatae_LastShownTime) <= DaysBetweenNotices * QEL_Constants.SECONDS_PER_DAY
            || !QEL_GameView.CanOpenDialog) return;

        LeaderBoardTint.IsActive = UpdateAlert.IsActive = true;
        Store._Set(QEL_Constants.playerPref_Game_Updatae_LastShownTime, now);
        Store._SaveAll();
    }

    public void HS_Update()
    {
        playClickSound();
        QEL_GameView.showInstallPage();
    }

    public void HS_UpdateAlertClose(bool sound) => closeDialog(UpdateAlert.GetWidget("UpdateBg"), "AlertDisappearToRight", UpdateAlertClose, sound);

    public void UpdateAlertClose() => LeaderBoardTint.IsActive = UpdateAlert.IsActive = false;
}

public sealed partial class QEL_Hero
{
    /// <summary>Stores the received version number for the next start of the game, if it is valid.</summary>
    public IEnumerator<Wait> get_GameVersion_fromPHP(WebReply request)
    {
        yield return request.WaitUntilDone;
        string newest = request.IsSuccess && request.Text.Trim() is var text && text != "0" ? text : QEL_GameView.Version;
        if (!request.IsSuccess || GameVersion.Read(newest) is not var (major, minor, patch)) yield break;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_Game_Version_Php, $"{major}.{minor}.{patch}");
        QEL_Preference.getInstance()._SaveAll();
    }
}
