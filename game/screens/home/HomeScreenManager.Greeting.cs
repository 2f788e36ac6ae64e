using Engine;
using Wire;

namespace Game;

// Start-up: tasks after each start of the game, such as a greeting dialog and the check for a newer version.
public sealed partial class HomeScreenManager
{
    private void RunStartUpChecks()
    {
        hasRunStartUpChecks = true;
        if (QEL_GameView.CanOpenDialog && QEL_GameView.CheckGreetingDue()) ShowStartUpDialog(); // not over a dialog that announces something unlocked
        CheckForUpdate();
        QEL_GameView.AnnouncePrize(QEL_GameView.PrizeGivenAtStart);
        Hero.ShowNewFriendCode();
    }

    // Opens no dialog at the first start of the game, then the one for inviting friends, and random dialogs after that.
    private static void ShowStartUpDialog()
    {
        bool isFirstStart = StoredPreferences.Get(QEL_Constants.FirstStartDoneKey, 0) == 0;
        bool wasInvitationShown = StoredPreferences.Get(QEL_Constants.InvitationShownKey, 0) != 0;
        if (isFirstStart)
        {
            if (Hero.IsOnline()) QEL_GameView.GamesService?.SignIn();
            SetPreference(QEL_Constants.FirstStartDoneKey, 1);
        }
        else if (!wasInvitationShown && QEL_GameView.CheckAdvertsAllowed())
        {
            QEL_GameView.SetVisible(QEL_GameView.InviteDialog, true);
            SetPreference(QEL_Constants.InvitationShownKey, 1);
        }
        StoredPreferences.Save();
        if (wasInvitationShown) OpenStartUpDialog(QEL_GameView.ChooseGreeting());
    }

    private static void OpenStartUpDialog(GreetingDialog dialog)
    {
        if (!StartUpAlerts.PrepareDialog(dialog)) return;
        QEL_GameView.GreetingPanel.IsActive = true;
        Hero.ReportDialog($"Alert_{dialog}");
    }

    // ---- Newer versions of the game

    private const int DaysBetweenUpdateNotices = 7;

    /// <summary>
    /// Tells the player about a newer version of the game, at most once a week. The server's answer is only used at the next start.
    /// </summary>
    internal void CheckForUpdate()
    {
        if (Hero.IsOnline() && Server.Address is { } serverAddress)
            Coroutiner.StartCoroutine(Hero.StoreNewestVersion(Web.Get(serverAddress + ServerPaths.LatestVersion + "?src=pelloran_an")));

        string newestVersion = StoredPreferences.Get(QEL_Constants.NewestVersionKey, QEL_GameView.GameVersionText);
        if (!GameVersion.IsNewer(newestVersion, QEL_GameView.GameVersionText)) return;

        float currentTime = QEL_GameView.GetCurrentSeconds(), lastNoticeTime = StoredPreferences.Get(QEL_Constants.LastUpdateNoticeTimeKey, 0f);
        float secondsSinceNotice = StoredTime.GetElapsedTime(ref lastNoticeTime, currentTime, QEL_Constants.LastUpdateNoticeTimeKey);
        if (secondsSinceNotice <= DaysBetweenUpdateNotices * QEL_Constants.SecondsPerDay || !QEL_GameView.CanOpenDialog) return;

        backdrop.IsActive = NewVersionDialog.IsActive = true;
        StoredPreferences.Set(QEL_Constants.LastUpdateNoticeTimeKey, currentTime);
        StoredPreferences.Save();
    }

    public void OpenInstallPage()
    {
        Hero.PlayClickSound();
        QEL_GameView.OpenInstallPage();
    }

    public void CloseNewVersionDialog(bool sound) => DialogAnimation.Close(this, NewVersionDialog.GetWidget("UpdateBg"), HideNewVersionDialog, sound);

    public void HideNewVersionDialog() => backdrop.IsActive = NewVersionDialog.IsActive = false;
}

public sealed partial class QEL_Hero
{
    /// <summary>Stores the version number that the server has sent, if it is valid.</summary>
    internal IEnumerator<Wait> StoreNewestVersion(WebReply request)
    {
        yield return request.WaitUntilDone;
        string newest = request.IsSuccess && request.Text.Trim() is var text && text != "0" ? text : QEL_GameView.GameVersionText;
        if (!request.IsSuccess || GameVersion.ParseOrNull(newest) is not var (major, minor, patch)) yield break;
        QEL_Preference.GetInstance().Set(QEL_Constants.NewestVersionKey, $"{major}.{minor}.{patch}");
        QEL_Preference.GetInstance().Save();
    }
}
