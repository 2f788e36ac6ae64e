namespace Game;

// Handlers for the buttons of the home screen.
public sealed partial class HomeScreenManager
{
    // ---- Buttons that lead to a run

    /// <summary>
    /// Starts a chase, or shows a message if the player hasn't finished the lessons or has no lives left. The first few chases need no life.
    /// </summary>
    public void HS_ChaseBtn()
    {
        PlayClickAndReportTap("Chase");
        if (Hero.nTutorial != 1) ShowLockedMessage(QEL_Constants.Complete5Levels);
        else if (Hero.nChaseTotAttemps >= QEL_Hero.ChasesWithoutLifeLoss && !QEL_GameView.canPlayGameUsingLife()) QEL_GameView.NoMoLiveAlertScreen();
        else
        {
            Object.IsActive = false;
            QEL_GameView.Chase_ButtonEvents();
        }
    }

    public void HS_Missions()
    {
        PlayClickAndReportTap("Missions");
        Object.IsActive = false;
        QEL_GameView.OpenLevelMap();
    }

    public void HS_dailyCHallenge()
    {
        PlayClickAndReportTap("Challenges");
        if (!Hero.bCanPlayDailyChallenges())
        {
            ShowLockedMessage(QEL_Constants.Complete10Mission);
            return;
        }
        DailyChallengeScreenEvents.prevSceneObjNo = 0;
        QEL_GameView.setScreenMode(ScreenModes.Screen_DailyChallenge);
        Hero.pBezierAnimation.Clear();
        SetPreference(QEL_Constants.playerPref_DailyChallenge_HandAnim, 1);
        SetPreference(QEL_Constants.playerPref_DailyChallengeNewbadge, Hero.nDcNewBadge = 1);
        MarkChallengesAsAnnounced();
        StoredPreferences._SaveAll();
        Object.IsActive = false;
    }

    public void HS_MultiplayerBtnEvent()
    {
        Hero.PlayClickSound();
        if (!bFetchData) QEL_GameView.Startup_Leaderboard_FetchData();
        bFetchData = QEL_GameView.bUpdateAlertOnce = true;
        if (QEL_GameView.nMp_ButtonState != 1) QEL_GameView.Start_Toast(QEL_Constants.MP_ServiceUnderMaintenance);
        else if (QEL_GameView.pMapObj.getUnlockedLevel() < MapAPI.RacesUnlockLevel)
            ShowLockedMessage(QEL_GameView.ReplaceWord(QEL_Constants.Complete99MissionToPlayMP, "99", $" {MapAPI.RacesUnlockLevel - 1} "));
        else
        {
            QEL_GameView.MultiplayerButtonEvent();
            MarkRacesAsAnnounced();
            SetPreference(QEL_Constants.playerPref_MultiPlayerNewbadge, Hero.nMpNewBadge = 1);
            StoredPreferences._SaveAll();
            Object.IsActive = false;
        }
    }

    // ---- Buttons that open the shop

    public void HS_ShopBtn()
    {
        PlayClickAndReportTap("Shop");
        Object.IsActive = false;
        ShopScreenManager.OpenShop(ShopScreenTab.BOOSTTAB);
    }

    public void HS_CoinAdd() => ShopScreenManager.OpenFreeRewards(Object, "AddCoin");

    public void HS_KeyAdd() => ShopScreenManager.OpenFreeRewards(Object, "AddKey");

    public void HS_FreeLives() => ShopScreenManager.OpenFreeRewards(Object, "FreeLives");

    public void HS_AddLife()
    {
        Hero.PlayClickSound();
        Hero.post_Analytics_Screen_Button_Datas("HomeScreen", "AddLife", true);
        QEL_GameView.NoMoLiveAlertScreen();
    }

    // ---- Buttons to other screens

    public void HS_LuckyWheel()
    {
        Hero.PlayClickSound();
        Object.IsActive = false;
        QEL_GameView.OpenLuckyWheel();
    }

    public void HS_MenuBtn()
    {
        PlayClickAndReportTap("Menu");
        QEL_GameView.OpenCharacterMenu();
        Object.IsActive = false;
    }

    public void HS_SettingsBtn()
    {
        PlayClickAndReportTap("Settings");
        Hide8Buttons(true);
        QEL_GameView.SetVisible(QEL_GameView.SettingsCanvas, true);
    }

    public void HS_AllShare()
    {
        PlayClickAndReportTap("Addfriend");
        QEL_GameView.SetVisible(QEL_GameView.AllShareAlert, true);
    }

    public void HS_SendLifeBtn()
    {
        PlayClickAndReportTap("Friendlist");
        QEL_GameView.SetVisible(QEL_GameView.FriendListCanvas, true);
    }

    public void HS_MailBoxBtn()
    {
        PlayClickAndReportTap("Mailbox");
        Hide8Buttons(true);
        QEL_GameView.SetVisible(QEL_GameView.MailBoxCanvas, true);
    }

    public void HS_MoreGames()
    {
        Hero.PlayClickSound();
        if (QEL_GameView.TryOpenMoreGamesPage("homeScr_") && QEL_GameView.bNewBadgeInMoreGames)
        {
            StoredPreferences._Set(QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time, (float)QEL_GameView.currentTimeSecs());
            SetPreference(QEL_Constants.playerPref_isNewBadgeMoreGamesHomeScreenShown, 1);
            StoredPreferences._SaveAll();
            QEL_GameView.bNewBadgeInMoreGames = false;
        }
    }

    public void HS_Achievement()
    {
        PlayClickAndReportTap("Achievement");
        QEL_GameView.OpenAchievements();
    }

    // ---- Leaderboards: a dialog in which the player chooses between the global leaderboards and those of his friends

    public void HS_LeaderBoard()
    {
        PlayClickAndReportTap("Leaderboard");
        LeaderBoardTint.IsActive = LeaderBoardAnimOBJ.IsActive = true;
    }

    public void HS_LeaderBoardClose(bool sound) => DialogAnimation.Close(this, LeaderBoardAnimOBJ, ForceCloseLeaderBoard, sound, "BobbleReverseEffect");

    public void ForceCloseLeaderBoard() => LeaderBoardTint.IsActive = LeaderBoardAnimOBJ.IsActive = false;

    public void HS_GoogleLeaderBoard()
    {
        Hero.PlayClickSound();
        QEL_GameView.OpenLeaderboards();
    }

    public void HS_FBLeaderboardBtn() => QEL_GameView.OpenDialog(QEL_GameView.LeaderBoardCanvasAlert);

    private static void PlayClickAndReportTap(string reportedButtonName)
    {
        Hero.PlayClickSound();
        Hero.post_Analytics_GameUI_Tap("HS", reportedButtonName);
    }
}
