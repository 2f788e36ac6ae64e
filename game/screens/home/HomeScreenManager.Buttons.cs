namespace Game;

// Handlers for the buttons of the home screen.
public sealed partial class HomeScreenManager
{
    // ---- Buttons that lead to a run

    /// <summary>
    /// Starts a chase, or shows a message if the player hasn't finished the lessons or has no lives left. The first few chases need no life.
    /// </summary>
    public void StartChase()
    {
        PlayClickAndReportTap("Chase");
        if (!Hero.AreLessonsFinished) ShowLockedMessage(QEL_Constants.Complete5Levels);
        else if (Hero.ChaseCount >= QEL_Hero.ChasesWithoutLifeLoss && !QEL_GameView.HasLife()) QEL_GameView.OpenLivesDialog();
        else
        {
            Object.IsActive = false;
            QEL_GameView.StartChase();
        }
    }

    public void OpenMissions()
    {
        PlayClickAndReportTap("Missions");
        Object.IsActive = false;
        QEL_GameView.OpenLevelMap();
    }

    public void OpenDailyChallenges()
    {
        PlayClickAndReportTap("Challenges");
        if (!Hero.TryLoadDailyChallenges())
        {
            ShowLockedMessage(QEL_Constants.Complete10Missions);
            return;
        }
        DailyChallengeScreenEvents.LastTappedIndex = 0;
        QEL_GameView.ChangeScreen(GameScreen.DailyChallenges);
        Hero.IconFlights.Clear();
        SetPreference(QEL_Constants.DailyChallengeHandHintKey, 1);
        Hero.AreDailyChallengesNew = false;
        SetPreference(QEL_Constants.DailyChallengeBadgeKey, 1);
        MarkChallengesAsAnnounced();
        StoredPreferences.Save();
        Object.IsActive = false;
    }

    public void OpenRaces()
    {
        Hero.PlayClickSound();
        if (!hasRequestedRaceLeaderboard) QEL_GameView.InitializeRaceLeaderboard();
        hasRequestedRaceLeaderboard = QEL_GameView.CanRecommendUpdate = true;
        if (!QEL_GameView.AreRacesAvailable) QEL_GameView.ShowTextToast(QEL_Constants.RacesUnderMaintenance);
        else if (QEL_GameView.Map.GetUnlockedLevel() < MapAPI.RacesUnlockLevel)
            ShowLockedMessage(QEL_GameView.ReplaceWord(QEL_Constants.Complete99MissionsToRace, "99", $" {MapAPI.RacesUnlockLevel - 1} "));
        else
        {
            QEL_GameView.OpenRaceLobby();
            MarkRacesAsAnnounced();
            Hero.AreRacesNew = false;
            SetPreference(QEL_Constants.RaceBadgeKey, 1);
            StoredPreferences.Save();
            Object.IsActive = false;
        }
    }

    // ---- Buttons that open the shop

    public void OpenShop()
    {
        PlayClickAndReportTap("Shop");
        Object.IsActive = false;
        ShopScreenManager.OpenShop(ShopTab.Upgrades);
    }

    public void OpenShopForCoins() => ShopScreenManager.OpenFreeRewards(Object, "AddCoin");

    public void OpenShopForKeys() => ShopScreenManager.OpenFreeRewards(Object, "AddKey");

    public void OpenShopForLives() => ShopScreenManager.OpenFreeRewards(Object, "FreeLives");

    public void OpenLivesDialog()
    {
        Hero.PlayClickSound();
        Hero.ReportButtonPress("HomeScreen", "AddLife");
        QEL_GameView.OpenLivesDialog();
    }

    // ---- Buttons to other screens

    public void OpenLuckyWheel()
    {
        Hero.PlayClickSound();
        Object.IsActive = false;
        QEL_GameView.OpenLuckyWheel();
    }

    public void OpenCharacterMenu()
    {
        PlayClickAndReportTap("Menu");
        QEL_GameView.OpenCharacterMenu();
        Object.IsActive = false;
    }

    public void OpenSettings()
    {
        PlayClickAndReportTap("Settings");
        SetButtonsHidden(true);
        QEL_GameView.SetVisible(QEL_GameView.SettingsDialog, true);
    }

    public void InviteFriends()
    {
        PlayClickAndReportTap("Addfriend");
        QEL_GameView.SetVisible(QEL_GameView.InviteDialog, true);
    }

    public void OpenFriendsList()
    {
        PlayClickAndReportTap("Friendlist");
        QEL_GameView.SetVisible(QEL_GameView.FriendListDialog, true);
    }

    public void OpenMailBox()
    {
        PlayClickAndReportTap("Mailbox");
        SetButtonsHidden(true);
        QEL_GameView.SetVisible(QEL_GameView.MailBoxDialog, true);
    }

    public void OpenMoreGames()
    {
        Hero.PlayClickSound();
        if (QEL_GameView.TryOpenMoreGamesPage("homeScr_") && QEL_GameView.HasMoreGamesBadge)
        {
            StoredPreferences.Set(QEL_Constants.LastMoreGamesBadgeTimeKey, (float)QEL_GameView.GetCurrentSeconds());
            SetPreference(QEL_Constants.MoreGamesBadgeSeenKey, 1);
            StoredPreferences.Save();
            QEL_GameView.HasMoreGamesBadge = false;
        }
    }

    public void OpenAchievements()
    {
        PlayClickAndReportTap("Achievement");
        QEL_GameView.OpenAchievements();
    }

    // ---- Leaderboards: a dialog in which the player chooses between the global leaderboards and those of his friends

    public void OpenLeaderboardDialog()
    {
        PlayClickAndReportTap("Leaderboard");
        backdrop.IsActive = LeaderboardDialog.IsActive = true;
    }

    public void CloseLeaderboardDialog(bool sound) => DialogAnimation.Close(this, LeaderboardDialog, HideLeaderboardDialog, sound, "BobbleReverseEffect");

    private void HideLeaderboardDialog() => backdrop.IsActive = LeaderboardDialog.IsActive = false;

    public void OpenGlobalLeaderboards()
    {
        Hero.PlayClickSound();
        QEL_GameView.OpenLeaderboards();
    }

    public void OpenFriendLeaderboards() => QEL_GameView.OpenDialog(QEL_GameView.LeaderboardDialog);

    private static void PlayClickAndReportTap(string reportedButtonName)
    {
        Hero.PlayClickSound();
        Hero.ReportTap("HS", reportedButtonName);
    }
}
