namespace Game;

// Handlers for the buttons of the home screen.
public sealed partial class HomeScreen
{
    // ---- Buttons that lead to a run

    /// <summary>
    /// Starts a chase, or shows a message if the player hasn't finished the lessons or has no lives left. The first few chases need no life.
    /// </summary>
    public void StartChase()
    {
        PlayClickAndReportTap("Chase");
        if (!Hero.UnlockedFeatures.AreLessonsFinished) lockedButtonToast.Show(Texts.Complete5Levels);
        else if (Hero.Records.ChaseCount >= Hero.ChasesWithoutLifeLoss && !Hero.Lives.HasLife) LivesDialog.Open();
        else
        {
            Object.IsActive = false;
            RunStarter.StartChase();
        }
    }

    public void OpenMissions()
    {
        PlayClickAndReportTap("Missions");
        Object.IsActive = false;
        LevelMap.Open();
    }

    public void OpenDailyChallenges()
    {
        PlayClickAndReportTap("Challenges");
        if (!Hero.DailyChallenges.TryLoadIfUnlocked())
        {
            lockedButtonToast.Show(Texts.Complete10Missions);
            return;
        }
        DailyChallengesScreen.Open();
        Hero.IconFlights.Clear();
        StoredPreferences.Set(Constants.DailyChallengeHandHintKey, 1);
        Hero.UnlockedFeatures.DailyChallenges.MarkAsUsed();
        Hero.UnlockedFeatures.DailyChallenges.MarkAsAnnounced();
        StoredPreferences.Save();
        Object.IsActive = false;
    }

    public void OpenRaces()
    {
        Hero.PlayClickSound();
        if (!hasRequestedRaceLeaderboard) GlobalRaceLeaderboard.LoadOnFirstVisit();
        hasRequestedRaceLeaderboard = true;
        GameView.RaceManager.Lobby.AllowUpdateRecommendation();
        if (!GameView.RaceManager.Settings.AreRacesAvailable) GameView.Toast.ShowText(Texts.RacesUnderMaintenance);
        else if (GameView.Map.GetUnlockedLevel() < LevelMap.RacesUnlockLevel)
            lockedButtonToast.Show(Texts.Complete99MissionsToRace.Replace("99", $" {LevelMap.RacesUnlockLevel - 1} ", StringComparison.Ordinal));
        else
        {
            GameView.RaceManager.Lobby.Open();
            Hero.UnlockedFeatures.Races.MarkAsAnnounced();
            Hero.UnlockedFeatures.Races.MarkAsUsed();
            StoredPreferences.Save();
            Object.IsActive = false;
        }
    }

    // ---- Buttons that open the shop

    public void OpenShop()
    {
        PlayClickAndReportTap("Shop");
        Object.IsActive = false;
        GameView.ShopScreen.Open(ShopTab.Upgrades);
    }

    public void OpenShopForCoins() => GameView.ShopScreen.OpenFreeRewards(Object, "AddCoin");

    public void OpenShopForKeys() => GameView.ShopScreen.OpenFreeRewards(Object, "AddKey");

    public void OpenShopForLives() => GameView.ShopScreen.OpenFreeRewards(Object, "FreeLives");

    public void OpenLivesDialog()
    {
        Hero.PlayClickSound();
        Analytics.ReportButtonPress("HomeScreen", "AddLife");
        LivesDialog.Open();
    }

    // ---- Buttons to other screens

    public void OpenLuckyWheel()
    {
        Hero.PlayClickSound();
        Object.IsActive = false;
        GameView.LuckyWheel.Open();
    }

    public void OpenCharacterMenu()
    {
        PlayClickAndReportTap("Menu");
        CharacterMenuScreen.Open();
        Object.IsActive = false;
    }

    public void OpenSettings()
    {
        PlayClickAndReportTap("Settings");
        SetButtonsHidden(true);
        GameView.SettingsScreen.Show();
    }

    public void InviteFriends()
    {
        PlayClickAndReportTap("Addfriend");
        GameView.InviteDialog.Show();
    }

    public void OpenFriendsList()
    {
        PlayClickAndReportTap("Friendlist");
        GameView.FriendListDialog.Show();
    }

    public void OpenMailBox()
    {
        PlayClickAndReportTap("Mailbox");
        SetButtonsHidden(true);
        GameView.MailBoxDialog.Show();
    }

    public void OpenMoreGames()
    {
        Hero.PlayClickSound();
        if (GameView.MoreGamesPage.TryOpen("homeScr_")) Hero.MoreGames.OnNewBadgeSeen();
    }

    public void OpenAchievements()
    {
        PlayClickAndReportTap("Achievement");
        GamesService.OpenAchievements();
    }

    internal static void PlayClickAndReportTap(string reportedButtonName)
    {
        Hero.PlayClickSound();
        Analytics.ReportTap("HS", reportedButtonName);
    }
}
