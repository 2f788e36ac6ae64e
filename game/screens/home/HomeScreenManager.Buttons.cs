namespace Game;

// The buttons of the home screen.
public sealed partial class HomeScreenManager
{
    // ---- Buttons that lead to a run

    /// <summary>Starts a chase. The lessons have to be finished, and after some free chases each one needs a life.</summary>
    public void HS_ChaseBtn()
    {
        tap("Chase");
        if (Hero.nTutorial != 1) tellLocked(QEL_Constants.Complete5Levels);
        else if (Hero.nChaseTotAttemps >= QEL_Hero.FreeChases && !QEL_GameView.canPlayGameUsingLife()) QEL_GameView.NoMoLiveAlertScreen();
        else
        {
            Object.Active = false;
            QEL_GameView.Chase_ButtonEvents();
        }
    }

    public void HS_Missions()
    {
        tap("Missions");
        Object.Active = false;
        QEL_GameView.openMap();
    }

    public void HS_dailyCHallenge()
    {
        tap("Challenges");
        if (!Hero.bCanPlayDailyChallenges())
        {
            tellLocked(QEL_Constants.Complete10Mission);
            return;
        }
        DailyChallengeScreenEvents.prevSceneObjNo = 0;
        QEL_GameView.setScreenMode(ScreenModes.Screen_DailyChallenge);
        Hero.pBezierAnimation.Clear();
        keep(QEL_Constants.playerPref_DailyChallenge_HandAnim, 1);
        keep(QEL_Constants.playerPref_DailyChallengeNewbadge, Hero.nDcNewBadge = 1);
        forgetChallengesCard();
        Store._SaveAll();
        Object.Active = false;
    }

    public void HS_MultiplayerBtnEvent()
    {
        click();
        if (!bFetchData) QEL_GameView.Startup_Leaderboard_FetchData();
        bFetchData = QEL_GameView.bUpdateAlertOnce = true;
        if (QEL_GameView.nMp_ButtonState != 1) QEL_GameView.Start_Toast(QEL_Constants.MP_ServiceUnderMaintenance);
        else if (QEL_GameView.pMapObj.getUnlockedLevel() < MapAPI.RacesOpenAt)
            tellLocked(QEL_GameView.ReplaceWord(QEL_Constants.Complete99MissionToPlayMP, "99", $" {MapAPI.RacesOpenAt - 1} "));
        else
        {
            QEL_GameView.MultiplayerButtonEvent();
            forgetRacesCard();
            keep(QEL_Constants.playerPref_MultiPlayerNewbadge, Hero.nMpNewBadge = 1);
            Store._SaveAll();
            Object.Active = false;
        }
    }

    // ---- Buttons that open the shop

    public void HS_ShopBtn()
    {
        tap("Shop");
        Object.Active = false;
        ShopScreenManager.open(ShopScreenTab.BOOSTTAB);
    }

    public void HS_CoinAdd() => addFree("AddCoin");

    public void HS_KeyAdd() => addFree("AddKey");

    public void HS_FreeLives() => addFree("FreeLives");

    public void HS_AddLife()
    {
        click();
        Hero.post_Analytics_Screen_Button_Datas("HomeScreen", "AddLife", true);
        QEL_GameView.NoMoLiveAlertScreen();
    }

    // Opens the tab of the shop in which the player can get coins, keys and lives for free.
    private void addFree(string button)
    {
        click();
        Hero.post_Analytics_Screen_Button_Datas("HomeScreen", button, true);
        Object.Active = false;
        ShopScreenManager.open(ShopScreenTab.FREETAB);
    }

    // ---- Buttons to other screens

    public void HS_LuckyWheel()
    {
        click();
        Object.Active = false;
        QEL_GameView.openLuckyWheel();
    }

    public void HS_MenuBtn()
    {
        tap("Menu");
        QEL_GameView.openMenu();
        Object.Active = false;
    }

    public void HS_SettingsBtn()
    {
        tap("Settings");
        Hide8Buttons(true);
        QEL_GameView.show(QEL_GameView.SettingsCanvas, true);
    }

    public void HS_AllShare()
    {
        tap("Addfriend");
        QEL_GameView.show(QEL_GameView.AllShareAlert, true);
    }

    public void HS_SendLifeBtn()
    {
        tap("Friendlist");
        QEL_GameView.show(QEL_GameView.FriendListCanvas, true);
    }

    public void HS_MailBoxBtn()
    {
        tap("Mailbox");
        Hide8Buttons(true);
        QEL_GameView.show(QEL_GameView.MailBoxCanvas, true);
    }

    public void HS_MoreGames()
    {
        click();
        if (QEL_GameView.openMoreGames("homeScr_") && QEL_GameView.bNewBadgeInMoreGames)
        {
            Store._Set(QEL_Constants.playerPref_NewBadgeMoreGamesHomeScreen_Time, (float)QEL_GameView.currentTimeSecs());
            keep(QEL_Constants.playerPref_isNewBadgeMoreGamesHomeScreenShown, 1);
            Store._SaveAll();
            QEL_GameView.bNewBadgeInMoreGames = false;
        }
    }

    public void HS_Achievement()
    {
        tap("Achievement");
        QEL_GameView.openAchievements();
    }

    // ---- Leaderboards: a choice between the global ones and those of friends

    public void HS_LeaderBoard()
    {
        tap("Leaderboard");
        LeaderBoardTint.Active = LeaderBoardAnimOBJ.Active = true;
    }

    public void HS_LeaderBoardClose(bool sound) => closeCard(LeaderBoardAnimOBJ, "BobbleReverseEffect", ForceCloseLeaderBoard, sound);

    public void ForceCloseLeaderBoard() => LeaderBoardTint.Active = LeaderBoardAnimOBJ.Active = false;

    public void HS_GoogleLeaderBoard()
    {
        click();
        QEL_GameView.openWorldBoards();
    }

    public void HS_FBLeaderboardBtn()
    {
        click();
        QEL_GameView.show(QEL_GameView.LeaderBoardCanvasAlert, true);
    }

    private static void tap(string button)
    {
        click();
        Hero.post_Analytics_GameUI_Tap("HS", button);
    }
}
