/*
 * Each handler checks whether its feature may be opened, then opens a screen or dialog, or
 * explains in a toast why it stays locked. Handlers that unlockable features use also record the
 * visit, and they save only after the screen was really opened. Many handlers report the tap
 * first, so a tap on a locked button is counted too.
 */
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
        ReportTap("Chase");
        // The lessons are checked before the lives, so a new player sees the toast and not the
        // lives dialog. The life check starts as soon as ChaseCount equals ChasesWithoutLifeLoss;
        // below that, a chase starts even with no life.
        if (!Profile.UnlockedFeatures.AreLessonsFinished) lockedButtonToast.Show(ScreenTexts.CompleteLevelsToUnlockChase);
        else if (Profile.Records.ChaseCount >= LifeLoss.ChasesWithoutLifeLoss && !Wallet.Lives.HasLife) LivesDialog.Open();
        else RunStarter.StartChase();
    }

    public void OpenMissions()
    {
        ReportTap("Missions");
        Screens.ChangeScreen(GameScreen.Map);
    }

    public void OpenDailyChallenges()
    {
        ReportTap("Challenges");
        // This call both tests the lock and loads the challenges, so it has to come before the
        // screen opens. If it returns false, no flag below is changed.
        if (!Levels.DailyChallenges.TryLoadIfUnlocked())
        {
            lockedButtonToast.Show(ScreenTexts.CompleteMissionsToUnlockChallenges);
            return;
        }
        DailyChallengesScreen.Open();
        Screens.IconFlights.Clear();
        SaveData.Set(ScreenConstants.DailyChallengesOpenedKey, 1);
        Profile.UnlockedFeatures.DailyChallenges.MarkAsUsed();
        Profile.UnlockedFeatures.DailyChallenges.MarkAsAnnounced();
        // Saving comes last, so that it includes the key set above.
        SaveData.Save();
    }

    public void OpenRaces()
    {
        // This runs before the checks below, so even a tap while races are locked or under
        // maintenance requests the leaderboard. The flag limits the request to the first tap on
        // this screen object.
        if (!hasRequestedRaceLeaderboard) RaceManager.GlobalLeaderboard.LoadOnFirstVisit();
        hasRequestedRaceLeaderboard = true;
        RaceManager.Lobby.AllowGameUpdateRecommendation();
        // Maintenance takes precedence over the level lock. The lock toast names the last level to
        // complete, not the one that unlocks races: if RacesUnlockLevel were 10, "99" in the
        // template would become " 9 ".
        if (!RaceManager.Settings.AreRacesAvailable) Screens.Toast.ShowText(ScreenTexts.RacesUnderMaintenance);
        else if (Profile.MapProgress.HighestUnlockedLevel < UnlockedFeatures.RacesUnlockLevel)
            lockedButtonToast.Show(ScreenTexts.CompleteMissionsToUnlockRacesTemplate.Replace(
                "99", $" {UnlockedFeatures.RacesUnlockLevel - 1} ", StringComparison.Ordinal));
        else
        {
            RaceManager.Lobby.Open();
            Profile.UnlockedFeatures.Races.MarkAsAnnounced();
            Profile.UnlockedFeatures.Races.MarkAsUsed();
            SaveData.Save();
        }
    }

    // ---- Buttons that open the shop

    public void OpenShop()
    {
        ReportTap("Shop");
        Screens.ShopScreen.Open(ShopTab.Upgrades);
    }

    public void OpenShopForCoins() => Screens.ShopScreen.OpenFreeRewards("AddCoin");

    public void OpenShopForKeys() => Screens.ShopScreen.OpenFreeRewards("AddKey");

    public void OpenShopForLives() => Screens.ShopScreen.OpenFreeRewards("FreeLives");

    public void OpenLivesDialog()
    {
        Analytics.ReportButtonPress("HomeScreen", "AddLife");
        LivesDialog.Open();
    }

    // ---- Buttons to other screens

    public void OpenLuckyWheel() => Screens.LuckyWheel.Open();

    public void OpenCharacterMenu()
    {
        ReportTap("Menu");
        CharacterMenuScreen.Open();
    }

    public void OpenSettings()
    {
        ReportTap("Settings");
        // The buttons are hidden before the settings appear, and this method doesn't show them
        // again.
        SetButtonsHidden(true);
        Screens.SettingsScreen.Show();
    }

    public void InviteFriends()
    {
        ReportTap("Addfriend");
        Screens.InviteDialog.Show();
    }

    public void OpenFriendsList()
    {
        ReportTap("Friendlist");
        Screens.FriendListDialog.Show();
    }

    public void OpenMailBox()
    {
        ReportTap("Mailbox");
        SetButtonsHidden(true);
        Screens.MailBoxDialog.Show();
    }

    public void OpenMoreGames()
    {
        // The badge counts as seen only if the page really opened; a failed attempt leaves it as
        // it was.
        if (Screens.MoreGamesPage.TryOpen("homeScr_")) Online.MoreGamesVisits.OnNewBadgeSeen();
    }

    public void OpenAchievements()
    {
        ReportTap("Achievement");
        Screens.OpenAchievements();
    }

    internal static void ReportTap(string reportedButtonName) => Analytics.ReportTap("HS", reportedButtonName);
}
