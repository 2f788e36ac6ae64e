using Engine;
using Wire;

namespace Game;

/// <summary>The small dialogs of the home screen: what the player has unlocked, leaderboards, a newer version of the game, and quitting.</summary>
public sealed class HomeScreenDialogs : PanelComponent
{
    private const int DaysBetweenUpdateNotices = 7;

#nullable disable annotations
    private SceneObject backdrop, leaderboardDialog, newVersionDialog, quitDialog;
    private SceneObject chaseUnlockedDialog, racesUnlockedDialog, challengesUnlockedDialog;
#nullable restore annotations

    public override void OnCreated()
    {
        backdrop = Object.GetWidget("LeaderBoardTint");
        leaderboardDialog = Object.GetWidget("LeaderBoardAnimObj");
        newVersionDialog = Object.GetWidget("UpdateAlert");
        quitDialog = Object.GetWidget("ExitAlert");
        chaseUnlockedDialog = Object.GetWidget("ChaseUnlockedAlert");
        racesUnlockedDialog = Object.GetWidget("MultiPlayerUnlockedAlert");
        challengesUnlockedDialog = Object.GetWidget("DailyChallengeUnlockedAlert");
    }

    protected override void OnClosed() => CancelAllCalls();

    // ---- What the player has unlocked: the chase, the races or the daily challenges

    /// <summary>Announces one unlocked part of the game when the home screen opens.</summary>
    internal void AnnounceUnlockedFeature()
    {
        UnlockedFeatures features = Profile.UnlockedFeatures;
        chaseUnlockedDialog.IsActive = features.AreLessonsFinished && features.Chase.IsNotYetAnnounced;
        racesUnlockedDialog.IsActive = !chaseUnlockedDialog.IsActive && features.Races.CanBeAnnounced;
        challengesUnlockedDialog.IsActive = !chaseUnlockedDialog.IsActive && !racesUnlockedDialog.IsActive && features.DailyChallenges.CanBeAnnounced;
        backdrop.IsActive = chaseUnlockedDialog.IsActive || racesUnlockedDialog.IsActive || challengesUnlockedDialog.IsActive;
        if (!chaseUnlockedDialog.IsActive) return;
        features.Chase.MarkAsAnnounced();
        SaveData.Save();
    }

    public void CloseChaseUnlockedDialog() => backdrop.IsActive = chaseUnlockedDialog.IsActive = false;

    /// <summary>Closes the dialog that announces the chase, and starts a chase.</summary>
    public void StartUnlockedChase()
    {
        CloseChaseUnlockedDialog();
        Object.Get<HomeScreen>()!.StartChase();
    }

    public void CloseRacesUnlockedDialog()
    {
        backdrop.IsActive = racesUnlockedDialog.IsActive = false;
        Profile.UnlockedFeatures.Races.MarkAsAnnounced();
        SaveData.Save();
    }

    public void CloseChallengesUnlockedDialog()
    {
        backdrop.IsActive = challengesUnlockedDialog.IsActive = false;
        Profile.UnlockedFeatures.DailyChallenges.MarkAsAnnounced();
        SaveData.Save();
    }

    // ---- Leaderboards: a dialog in which the player chooses between the global leaderboards and those of his friends

    public void OpenLeaderboardDialog()
    {
        HomeScreen.ReportTap("Leaderboard");
        backdrop.IsActive = leaderboardDialog.IsActive = true;
    }

    public void CloseLeaderboardDialog() => CloseWithAnimation(leaderboardDialog, HideLeaderboardDialog, "BobbleReverseEffect");

    private void HideLeaderboardDialog() => backdrop.IsActive = leaderboardDialog.IsActive = false;

    public void OpenGlobalLeaderboards() => Screens.OpenLeaderboard(null);

    public void OpenFriendLeaderboards() => Screens.LeaderboardDialog.Show();

    // ---- Newer versions of the game

    /// <summary>
    /// Tells the player about a newer version of the game, at most once a week. The server's answer is only used at the next start.
    /// </summary>
    internal void AnnounceNewerGameVersion()
    {
        if (Web.IsConnected && Server.Address is { } serverAddress)
            CoroutineRunner.StartCoroutine(GameVersion.StoreNewestVersion(Web.Get(serverAddress + ServerPaths.LatestVersion + "?src=pelloran_an")));

        string newestVersion = SaveData.Get(ScreenConstants.NewestGameVersionKey, GameVersion.InstalledVersionText);
        if (!GameVersion.IsNewer(newestVersion, GameVersion.InstalledVersionText)) return;

        float currentTime = CurrentTime.GetSecondsSince2017(), lastNoticeTime = SaveData.Get(ScreenConstants.LastGameUpdateNoticeTimeKey, 0f);
        float secondsSinceNotice = StoredTime.GetElapsedTime(ref lastNoticeTime, currentTime, ScreenConstants.LastGameUpdateNoticeTimeKey);
        if (secondsSinceNotice <= DaysBetweenUpdateNotices * Constants.SecondsPerDay || !Screens.CanOpenUnrequestedDialog) return;

        backdrop.IsActive = newVersionDialog.IsActive = true;
        SaveData.Set(ScreenConstants.LastGameUpdateNoticeTimeKey, currentTime);
        SaveData.Save();
    }

    public void OpenInstallPage() => ExternalLinks.OpenInstallPage();

    public void CloseNewVersionDialog() => CloseWithAnimation(newVersionDialog.GetWidget("UpdateBg"), HideNewVersionDialog);

    public void HideNewVersionDialog() => backdrop.IsActive = newVersionDialog.IsActive = false;

    // ---- The back key, if there is no open dialog that it could close: minimises the game, or asks whether to quit

    // The remote setting for the back key: 0 minimises the game, 1 and 2 open a dialog that asks whether to quit.
    private static int BackKeyBehaviorSetting => Online.RemoteSettings.GetInt("back_method");

    public void AskToQuit()
    {
        if (BackKeyBehaviorSetting == 0) App.RequestMinimize();
        else if (BackKeyBehaviorSetting > 0) backdrop.IsActive = quitDialog.IsActive = true;
    }

    public void ConfirmQuit()
    {
        if (BackKeyBehaviorSetting is 1 or 2) App.Quit();
        else if (BackKeyBehaviorSetting == 0)
        {
            App.RequestMinimize();
            HideQuitDialog();
        }
    }

    public void CloseQuitDialog() => CloseWithAnimation(quitDialog, HideQuitDialog, "AlertDisappearToBottom");

    private void HideQuitDialog() => backdrop.IsActive = quitDialog.IsActive = false;
}
