namespace Game;

// Start of a run: starts chases, missions and the next level. The buttons of several screens call these methods.
public sealed partial class QEL_GameView
{
    /// <summary>Starts a chase, which begins with the robbery. The caller has to check first whether the player has enough lives.</summary>
    public static void Chase_ButtonEvents()
    {
        QEL_Hero.StartRun(hasMissionDialog: false);
        ResetRobberyProgress();
        pHero.pQelCamControl?.pCamFollow?.ReAssignValues();
        pHero.nGameMode = (int)GameModeType.GMT_EndlessRun;
        pHero.ChasingMode_AIPlayerInfoSel(0, StreetMap.HomeStreetIndex, 0);
        setScreenMode(ScreenModes.Screen_None);
        pHero.pQelCamControl?.pCamFollow?.pAnim.resetAllValues();
        pHero.setLevelData(-1);
        pHero.StopMusicWithFade();
    }

    /// <summary>Starts the mission with the given index, which is counted from 0. The first three missions begin with the robbery.</summary>
    public static void mission_ButtonEvents(int buttonID)
    {
        pHero.nGameMode = (int)GameModeType.GMT_Missions;
        pHero.pQelCamControl?.pCamFollow?.ReAssignValues();
        if (bDailyChallenge || buttonID >= pHero.nTutorialLevelCount - 2) QEL_Hero.EndRobbery();
        else StartLessonRobbery(buttonID);

        pHero.setLevelData(buttonID);
        QEL_Hero.StartRun(hasMissionDialog: true);
        SetVisible(MapScreenCanvas, false);
        set_MissionInfoScreenData();
    }

    private static void StartLessonRobbery(int lessonIndex)
    {
        pHero.Chase_RobbScene_DataSel();
        ResetRobberyProgress();
        pHero.pMissionData.nMissionType = -1;
        pHero.nMissionID = lessonIndex;
        (MissionInfo, pMissionInfo_TextureName) = lessonIndex switch
        {
            Lesson.ChaseIndex => (QEL_Constants.LearnChase, "Null"),
            Lesson.ThrowIndex => (QEL_Constants.ThrowBottle, QEL_Constants._Bottle),
            _ => (QEL_Constants.KickBall, QEL_Constants._Ball),
        };
        if (lessonIndex != Lesson.ChaseIndex) pHero.pMissionData.nTargetCount = 2;
        pHero.pQelCamControl?.pCamFollow?.pAnim.resetAllValues();
        pHero.ChasingMode_AIPlayerInfoSel(pHero.nTutorialAIindex[lessonIndex], StreetMap.HomeStreetIndex, 0);
    }

    private static void ResetRobberyProgress() => QEL_Hero.fdist_robbingscene = QEL_Hero.fTime_robbScene = QEL_Hero.fTime_CamJoint = 0;

    /// <summary>Shows the dialog that explains the goal of the mission.</summary>
    public static void set_MissionInfoScreenData()
    {
        setScreenMode(ScreenModes.Screen_MissionInfoScreen);
        bShowMissionTapToContinue = false;
    }

    // ---- Going from level to level

    /// <summary>Starts the level that the player has tapped on the map. Levels are counted from 1.</summary>
    public void buttonClickPoint(int clickedLevelPoint)
    {
        pHero.playSound(SoundIdx.Sound_BallBounce, 0.5f);
        bDailyChallenge = false;
        if (WarnIfLifeMissing(clickedLevelPoint - 1) || TrySkipUnplayableLevel(clickedLevelPoint)) return;
        mission_ButtonEvents(clickedLevelPoint - 1);
        pHero.StopMusicWithFade();
    }

    // Skips a level if its last run was prepared but never ended. The level may be faulty, and the player would be stuck.
    private static bool TrySkipUnplayableLevel(int level)
    {
        if (level <= QEL_Hero.MissionsWithoutLifeLoss || pHero.nLastLoadedLevel != level) return false;
        if (pMapObj.getUnlockedLevel() == level) pMapObj.levUnlockPoints(level);
        mapBackButtonEvents();
        pHero.nLastLoadedLevel = 0;
        return true;
    }

    /// <summary>Closes the level map and opens the home screen. Does nothing while the map is showing the way to the next level.</summary>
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
        if (!WarnIfLifeMissing(pHero.nMissionID + 1)) ShowWayToNextLevel(pHero.nMissionID + 1);
    }

    /// <summary>
    /// Opens the list of daily challenges after a run, and resets the town square behind the home screen to its state before the robbery.
    /// </summary>
    internal static void OpenDailyChallenges()
    {
        homeScreenButtonEvents();
        SetVisible(HomeScreenCanvas, false);
        setScreenMode(ScreenModes.Screen_DailyChallenge);
    }
}
