using Engine;
using Wire;

namespace Game;

// Start-up: tasks after each start of the game, such as a greeting dialog and the check for a newer version.
public sealed partial class HomeScreenManager
{
    private void RunStartUpChecks()
    {
        ranStartupCheck = true;
        if (QEL_GameView.CanOpenDialog && QEL_GameView.CanShowStartUpAlerts()) ShowStartUpDialog(); // not over a dialog that announces something unlocked
        checkVersionUpdate();
        QEL_GameView.AnnouncePrize(QEL_GameView.PrizeGivenAtStart);
        Hero.ShowNewFriendCode();
    }

    // Opens no dialog at the first start of the game, then the one for inviting friends, and random dialogs after that.
    private static void ShowStartUpDialog()
    {
        bool isFirstStart = StoredPreferences._Get(QEL_Constants.playerPref_GSignInOnGameFirstOpen, 0) == 0;
        bool wasInvitationShown = StoredPreferences._Get(QEL_Constants.playerPref_FriendsUpdate, 0) != 0;
        if (isFirstStart)
        {
            if (Hero.isConnectedInternet()) QEL_GameView.pLeaderBoard?.LeaderAchivLoginOnStart();
            SetPreference(QEL_Constants.playerPref_GSignInOnGameFirstOpen, 1);
        }
        else if (!wasInvitationShown && QEL_GameView.CanIgnoreAdOnFirstInstall())
        {
            QEL_GameView.SetVisible(QEL_GameView.AllShareAlert, true);
            SetPreference(QEL_Constants.playerPref_FriendsUpdate, 1);
        }
        StoredPreferences._SaveAll();
        if (wasInvitationShown) OpenStartUpDialog(QEL_GameView.Select_startupAlertWinType());
    }

    private static void OpenStartUpDialog(int dialogType)
    {
        if (!StartUpAlerts.ChooseAlert(dialogType)) return;
        QEL_GameView.StartupAlertCanvas.IsActive = true;
        Hero.post_Analytics_Popup(((StartupAlertWin)dialogType).ToString());
    }

    // ---- Newer versions of the game

    private const int DaysBetweenUpdateNotices = 7;

    /// <summary>
    /// Tells the player about a newer version of the game, at most once a week. The server's answer is only used at the next start.
    /// </summary>
    public void checkVersionUpdate()
    {
        if (Hero.isConnectedInternet() && Server.Address is { } serverAddress)
            Coroutiner.StartCoroutine(Hero.get_GameVersion_fromPHP(Web.Get(serverAddress + ServerPaths.LatestVersion + "?src=pelloran_an")));

        string newestVersion = StoredPreferences._Get(QEL_Constants.playerPref_Game_Version_Php, QEL_GameView.GameVersionText);
        if (!GameVersion.IsNewer(newestVersion, QEL_GameView.GameVersionText)) return;

        float currentTime = QEL_GameView.currentTimeSecs(), lastNoticeTime = StoredPreferences._Get(QEL_Constants.playerPref_Game_Updatae_LastShownTime, 0f);
        float secondsSinceNotice = StoredTime.GetElapsedTime(ref lastNoticeTime, currentTime, QEL_Constants.playerPref_Game_Updatae_LastShownTime);
        if (secondsSinceNotice <= DaysBetweenUpdateNotices * QEL_Constants.SECONDS_PER_DAY || !QEL_GameView.CanOpenDialog) return;

        LeaderBoardTint.IsActive = UpdateAlert.IsActive = true;
        StoredPreferences._Set(QEL_Constants.playerPref_Game_Updatae_LastShownTime, currentTime);
        StoredPreferences._SaveAll();
    }

    public void HS_Update()
    {
        Hero.PlayClickSound();
        QEL_GameView.OpenInstallPage();
    }

    public void HS_UpdateAlertClose(bool sound) => DialogAnimation.Close(this, UpdateAlert.GetWidget("UpdateBg"), UpdateAlertClose, sound);

    public void UpdateAlertClose() => LeaderBoardTint.IsActive = UpdateAlert.IsActive = false;
}

public sealed partial class QEL_Hero
{
    /// <summary>Stores the version number that the server has sent, if it is valid.</summary>
    public IEnumerator<Wait> get_GameVersion_fromPHP(WebReply request)
    {
        yield return request.WaitUntilDone;
        string newest = request.IsSuccess && request.Text.Trim() is var text && text != "0" ? text : QEL_GameView.GameVersionText;
        if (!request.IsSuccess || GameVersion.ParseOrNull(newest) is not var (major, minor, patch)) yield break;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_Game_Version_Php, $"{major}.{minor}.{patch}");
        QEL_Preference.getInstance()._SaveAll();
    }
}
