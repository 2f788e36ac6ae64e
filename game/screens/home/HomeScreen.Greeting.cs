using Engine;
using Wire;

namespace Game;

// Start-up: tasks after each start of the game, such as a greeting dialog and the check for a newer version.
public sealed partial class HomeScreen
{
    private void RunStartUpChecks()
    {
        hasRunStartUpChecks = true;
        if (GameView.CanOpenDialog && GameView.CheckGreetingDue()) ShowStartUpDialog(); // not over a dialog that announces something unlocked
        CheckForUpdate();
        GameView.AnnouncePrize(GameView.PrizeGivenAtStart);
        Hero.Identity.ShowNewFriendCode();
    }

    // Opens no dialog at the first start of the game, then the one for inviting friends, and random dialogs after that.
    private static void ShowStartUpDialog()
    {
        bool isFirstStart = StoredPreferences.Get(Constants.FirstStartDoneKey, 0) == 0;
        bool wasInvitationShown = StoredPreferences.Get(Constants.InvitationShownKey, 0) != 0;
        if (isFirstStart)
        {
            if (Web.IsConnected) GameView.GamesService?.SignIn();
            StoredPreferences.Set(Constants.FirstStartDoneKey, 1);
        }
        else if (!wasInvitationShown && AdvertRules.CheckAdvertsAllowed())
        {
            GameView.SetVisible(GameView.InviteDialog, true);
            StoredPreferences.Set(Constants.InvitationShownKey, 1);
        }
        StoredPreferences.Save();
        if (wasInvitationShown) OpenStartUpDialog(GameView.ChooseGreeting());
    }

    private static void OpenStartUpDialog(GreetingDialog dialog)
    {
        if (!GameView.Greetings.PrepareDialog(dialog)) return;
        GameView.GreetingPanel.IsActive = true;
        Analytics.ReportDialog($"Alert_{dialog}");
    }

    // ---- Newer versions of the game

    private const int DaysBetweenUpdateNotices = 7;

    /// <summary>
    /// Tells the player about a newer version of the game, at most once a week. The server's answer is only used at the next start.
    /// </summary>
    internal void CheckForUpdate()
    {
        if (Web.IsConnected && Server.Address is { } serverAddress)
            CoroutineRunner.StartCoroutine(GameVersion.StoreNewest(Web.Get(serverAddress + ServerPaths.LatestVersion + "?src=pelloran_an")));

        string newestVersion = StoredPreferences.Get(Constants.NewestVersionKey, GameView.GameVersionText);
        if (!GameVersion.IsNewer(newestVersion, GameView.GameVersionText)) return;

        float currentTime = CurrentTime.GetSeconds(), lastNoticeTime = StoredPreferences.Get(Constants.LastUpdateNoticeTimeKey, 0f);
        float secondsSinceNotice = StoredTime.GetElapsedTime(ref lastNoticeTime, currentTime, Constants.LastUpdateNoticeTimeKey);
        if (secondsSinceNotice <= DaysBetweenUpdateNotices * Constants.SecondsPerDay || !GameView.CanOpenDialog) return;

        backdrop.IsActive = newVersionDialog.IsActive = true;
        StoredPreferences.Set(Constants.LastUpdateNoticeTimeKey, currentTime);
        StoredPreferences.Save();
    }

    public void OpenInstallPage()
    {
        Hero.PlayClickSound();
        ExternalLinks.OpenInstallPage();
    }

    public void CloseNewVersionDialog(bool sound) => DialogAnimation.Close(this, newVersionDialog.GetWidget("UpdateBg"), HideNewVersionDialog, sound);

    public void HideNewVersionDialog() => backdrop.IsActive = newVersionDialog.IsActive = false;
}
