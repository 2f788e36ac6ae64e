namespace Game;

// The commands of the buttons: starting a run, going to the next one, and going home.
public sealed partial class QEL_GameView
{
    /// <summary>Starts a chase, which begins with the robbery. The caller must have checked that the player has enough lives.</summary>
    public static void Chase_ButtonEvents()
    {
        QEL_Hero.start(card: false);
        restartRobbery();
        pHero.pQelCamControl?.pCamFollow?.ReAssignValues();
        pHero.nGameMode = (int)GameModeType.GMT_EndlessRun;
        pHero.ChasingMode_AIPlayerInfoSel(0, StreetMap.HomeStreet, 0);
        setScreenMode(ScreenModes.Screen_None);
        pHero.pQelCamControl?.pCamFollow?.pAnim.resetAllValues();
        pHero.setLevelData(-1);
        pHero.StopMusicWithFade();
    }

    /// <summary>Starts a mission. The first one has the number 0. The first three lessons begin with the robbery.</summary>
    public static void mission_ButtonEvents(int buttonID)
    {
        pHero.nGameMode = (int)GameModeType.GMT_Missions;
        pHero.pQelCamControl?.pCamFollow?.ReAssignValues();
        if (bDailyChallenge || buttonID >= pHero.nTutorialLevelCount - 2) QEL_Hero.endRobbery();
        else beginLessonRobbery(buttonID);

        pHero.setLevelData(buttonID);
        QEL_Hero.start(card: true);
        show(MapScreenCanvas, false);
        set_MissionInfoScreenData();
    }

    private static void beginLessonRobbery(int lesson)
    {
        pHero.Chase_RobbScene_DataSel();
        restartRobbery();
        pHero.pMissionData.nMissionType = -1;
        pHero.nMissionID = lesson;
        (MissionInfo, pMissionInfo_TextureName) = lesson switch
        {
            Lesson.Chase => (QEL_Constants.LearnChase, "Null"),
            Lesson.Throw => (QEL_Constants.ThrowBottle, QEL_Constants._Bottle),
            _ => (QEL_Constants.KickBall, QEL_Constants._Ball),
        };
        if (lesson != Lesson.Chase) pHero.pMissionData.nTargetCount = 2;
        pHero.pQelCamControl?.pCamFollow?.pAnim.resetAllValues();
        pHero.ChasingMode_AIPlayerInfoSel(pHero.nTutorialAIindex[lesson], StreetMap.HomeStreet, 0);
    }

    private static void restartRobbery() => QEL_Hero.fdist_robbingscene = QEL_Hero.fTime_robbScene = QEL_Hero.fTime_CamJoint = 0;

    /// <summary>Shows the dialog with the task of the mission.</summary>
    public static void set_MissionInfoScreenData()
    {
        setScreenMode(ScreenModes.Screen_MissionInfoScreen);
        bShowMissionTapToContinue = false;
    }

    // ---- Going from level to level

    /// <summary>Called when the player taps on a level on the map. The first level has the number 1.</summary>
    public void buttonClickPoint(int clickedLevelPoint)
    {
        pHero.playSound(SoundIdx.Sound_BallBounce, 0.5f);
        bDailyChallenge = false;
        if (warnIfLifeMissing(clickedLevelPoint - 1) || trySkipUnplayableLevel(clickedLevelPoint)) return;
        mission_ButtonEvents(clickedLevelPoint - 1);
        pHero.StopMusicWithFade();
    }

    // Whether a level is skipped. If its run was set up but never came to an end, it can't be played, so the next level is unlocked without it.
    private static bool trySkipUnplayableLevel(int level)
    {
        if (level <= QEL_Hero.FreeMissions || pHero.nLastLoadedLevel != level) return false;
        if (pMapObj.getUnlockedLevel() == level) pMapObj.levUnlockPoints(level);
        mapBackButtonEvents();
        pHero.nLastLoadedLevel = 0;
        return true;
    }

    /// <summary>Goes home from the map, unless the map is just showing the way to the next level.</summary>
    public static void mapBackButtonEvents()
    {
        if (!bMapButtonAnim) homeScreenButtonEvents();
    }

    public static void Msn_NextBtnEvent()
    {
        if (bDailyChallenge)
        {
            pHero.Chase_RobbScene_DataSel();
            setScreenMode(ScreenModes.Screen_DailyChallenge);
        }
        else Msn_SkipBtnEvent();
    }

    public static void Msn_SkipBtnEvent()
    {
        if (!warnIfLifeMissing(pHero.nMissionID + 1)) showNextLevel(pHero.nMissionID + 1);
    }

    /// <summary>Goes to the list of daily challenges. The square is as it was before the robbery.</summary>
    internal static void openDailyChallenges()
    {
        homeScreenButtonEvents();
        show(HomeScreenCanvas, false);
        setScreenMode(ScreenModes.Screen_DailyChallenge);
    }
}
