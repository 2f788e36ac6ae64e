using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;
using static Game.ScreenModes;

namespace Game;

// What follows when a run is over: the robber is caught, the mission is won, or the player may go on once more.
public sealed partial class QEL_Hero
{
    private const int RobbersBadge = 4;
    private const float SlowestRollOut = 0.005f, FrameOfRollOut = 1 / 60f, BehindCamera = 2.2f;

    public float fGameoverAnimTime, fEndlessBag_offset_inPicking;
    public bool b10thEnemyCaught, bRestart;

    private static ScreenModes OnScreen => QEL_GameView.OnScreen;

    private static bool MotionIsOver => QEL_AnimStatesCntrler.End == EndMotion.HeroDone;

    private void clearAfterRun()
    {
        bLevelFailed = b10thEnemyCaught = false;
        fEndlessBag_offset_inPicking = QEL_Constants.fSurviveScreenStrtTime = 0;
    }

    private void endOfRun()
    {
        if (OnScreen == Screen_GameScreen) QEL_GameView.setScreenMode(Screen_None);
        if (pCoinObj.Count > 0 && !bLevelUpButtonPressed) CoinAnimation();
        rollOut();

        if (isAIplayerAvailable && bLevelUp) finishCatch();
        else if (OnMission && bMissionCompleted) finishMission();
        else finishFailure();
    }

    // ---- He runs out while he cheers or gives up

    private void rollOut()
    {
        bool cheers = Figure.Is("MissionSuccess");
        if (!cheers && !Figure.Is("looser")) return;
        if (cheers && !ResultIsOn) QEL_GameView.show(QEL_GameView.Cheer, true);

        float part = Figure.Progress, speed = PlayerObj.speed;
        speed -= part * speed * (cheers ? 0.05f : 0.08f) * Clock.Frame / FrameOfRollOut;
        PlayerObj.speed = part >= 0.9f ? SlowestRollOut : Math.Max(speed, SlowestRollOut);
        turnAtDeadEnd();
        if (offset_Laneoffset != fDestinationLaneOffset) easeLane();
        CamFollow camera = pQelCamControl.pCamFollow!;
        if (part > 0.2f) camera.CamdistFrmTarget = Math.Max(camera.CamdistFrmTarget, Math.Min(cheers ? 1.5f : 1.2f, camera.CamdistFrmTarget + Clock.Frame * 0.5f));
        AnimationSpeedCalc();
        if (part < (cheers ? 0.9f : 0.8f)) Movement();
        PlayerObj.Show_AdjStreets(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse);
        openTurnWindow();
    }

    private void turnAtDeadEnd()
    {
        if (nHeroAdjPath[0] == -1) Asked = nHeroAdjPath[1] != -1 ? Touch_Swipe_Action.Swipe_Left
            : nHeroAdjPath[2] != -1 ? Touch_Swipe_Action.Swipe_Right : Asked;
        bool intoAlley = AsksAside && StreetMap.Alley(nHeroAdjPath[nUserInput]);
        if (intoAlley && MathF.Abs(offset_Laneoffset) == PlayerObj.fTotalOffsetDeviation) goToLane(centerOffset);
    }

    // ---- The robber is caught

    private void finishCatch()
    {
        if (Racing && QEL_GameView.Race.bEndlessRunModeGameover)
        {
            endRace(nScore_Current, failed: false);
            return;
        }
        if (bLevelUpButtonPressed)
        {
            if (QEL_AnimStatesCntrler.End == EndMotion.RobberDone) throwBagBack();
            else if (bBagMovingInCurve && pCoinObj.Count > 0) BagMovementinCurveShape();
            return;
        }
        if (OnScreen is Screen_LevelupScreen or Screen_GameOverScreen) return;

        // Between them the street may bend, and if he has overtaken him, the robber tumbles past.
        AIplayerToHeroStrtVecInGameLevelUpScreen = player.Ahead;
        AIplayerToHeroCurVecInGameLevelUpScreen = (QEL_AIPlayer.AI_Player!.Position - player.Position).Normalized();
        float towards = Vector3.Dot(AIplayerToHeroStrtVecInGameLevelUpScreen, AIplayerToHeroCurVecInGameLevelUpScreen);
        bool reached = WayToRobber <= QEL_Constants.fLevelUpOuterRadius || towards <= 0.35f
            || Now - QEL_Constants.fLevelUpStartTime > QEL_Constants.fLevelUpAnimTotTime;
        if (MotionIsOver && reached) completeCatch();
        else if (towards > 0.15f) walkToRobber();
    }

    private void walkToRobber()
    {
        if (!PlayerObj.InAlley) OffsetFixing(0.5f);
        if (!Figure.Is("MissionSuccess") && !Figure.Is("looser")) Movement();
    }

    private void completeCatch()
    {
        QEL_AIPlayer.pAIPlayerAnimController!.nHeroAnimState = (int)Human_Anim_LevelUp;
        State = Human_Anim_Idle;
        if (Chasing) countCatch();
        else if ((Mission == MissionTypes.MT_Catching || nMissionID < nTutorialLevelCount) && !ResultIsOn) cheerThenFinish();
        else if (Mission == MissionTypes.MT_Challenges && bMissionManualEnding)
        {
            bLevelFailed = true;
            bLevelUp = false;
            PlayerObj.DestroyAllTypesofObjects(true, false);
        }
    }

    private static bool ResultIsOn => OnScreen is Screen_PurchaseScreen or Screen_MapScreen or Screen_MissionCompleted;

    private void cheerThenFinish()
    {
        if (Figure.Is("MissionSuccess"))
        {
            MissionEndManager.showCoinIcon = !(OnScreen == Screen_GameOverScreen && pMissionData.nLevelStarCount != -1);
            closeRun();
            showMissionResult();
            return;
        }
        State = Human_Anim_MissionSucces;
        cheer(withRobber: true);
        QEL_AnimStatesCntrler.End = EndMotion.Cheers;
        playSound(SoundIdx.Sound_LevelUp, 0.35f);
    }

    /// <summary>Won: he leaps round to the player. A robber whom he has caught skids along with him first.</summary>
    internal static void cheer(bool withRobber)
    {
        Figure.Replace("won", withRobber ? "haul" : "success");
        if (!withRobber) Figure.Set("FromRight", false);
        Figure.Play("MissionSuccess");
        TownSound.Here?.Cheer();
    }

    private void countCatch()
    {
        Figure.Play("Triumph");
        TownSound.Here?.Cheer();
        playSound(SoundIdx.Sound_LevelUp, 0.35f);
        b10thEnemyCaught = ChasesLastRobber;
        if (b10thEnemyCaught)
        {
            if (pQEL_CaughtDet[nAIPlayerIndex].nCaughtCount == 1)
            {
                post_Analytics_Screen_Button_Datas("EndlessRunFinished", "", false);
                if (isConnectedInternet()) QEL_GameView.pRateit.ForceShowRateitAlert();
            }
            HighScore_calc(); // the result shows it
            QEL_GameView.pMissionLevelComplitedInfo?.Invoke(nAIPlayerIndex, 0, nHigh_Score_Chase, 0);
        }
        QEL_GameView.setScreenMode(b10thEnemyCaught ? Screen_GameOverScreen : Screen_LevelupScreen);
        _AudioSource3.Stop();
        if (!Racing)
        {
            pQEL_CaughtDet[nAIPlayerIndex].nCaughtCount++;
            save_CaugthDetails();
            QEL_Achivements.completeAchivements(RobbersBadge, nAIPlayerIndex + 1, -1);
        }
        letRatingPromptBe();
    }

    private static void letRatingPromptBe()
    {
        if (QEL_GameView.pRateit.bShowRateItAlert) QEL_GameView.bAchievementAlert = false;
    }

    // ---- The bag flies back, and the next robber takes it

    private void throwBagBack()
    {
        QEL_PathInfo p = PlayerObj;
        bool crossing = p.bMovingFinishdInPath;
        (int path, bool reversed) = crossing ? (p.prevPathIndex, p.bTravRevFrPrevPath) : (p.currentPathIndex, p.bTraverseReverse);
        int last = p.pointCount[path] - 1, at = crossing ? (reversed ? 1 : last - 1)
            : reversed ? Math.Max(p.currentPoint - 1, 1) : Math.Min(p.currentPoint, last - 1);
        int side = p.getAdjPathID(path, reversed, 0) != -1 ? 0 : p.getAdjPathID(path, reversed, 1) != -1 ? 1 : 2;
        Vector3 middle = p.TarPosFindngfrKickThrowObjBasedDist(path, at, crossing ? 2 : 1, reversed, side)[0];
        Vector3[] end = p.TarPosFindngfrKickThrowObjBasedDist(path, at, crossing ? 3.5f : 2.5f, reversed, side);
        fEndlessBag_offset_inPicking = findOffsetforPurseandAIinLevelup();
        Vector3 comesDown = end[0] + 0.1f * Space.Up + QEL_PathInfo.RightOf(end[0] - end[2]) * fEndlessBag_offset_inPicking;

        pCoinAnim.Add(new(QEL_AIPlayer.AI_Wrist!.Position, middle + 0.85f * Space.Up, comesDown, 0));
        pCoinObj.Add(Endless_Bag!);
        QEL_AIPlayer.pAIPlayerAnimController!.nHeroAnimState = (int)Human_Anim_LevelUp;
        QEL_AnimStatesCntrler.End = EndMotion.Pending;
        bBagMovingInCurve = true;
    }

    private void nextRobberPicksBag()
    {
        Vector3 robber = QEL_AIPlayer.AI_Player!.Position;
        PlayerToAICurVecwhileGonnaPickPurse = (player.Position - robber).Normalized();
        bool comes = Vector3.Dot(PlayerToAIStrtVecwhileGonnaPickPurse, PlayerToAICurVecwhileGonnaPickPurse) > 0;
        // The player waits for him: where no camera sees him, he flies.
        bool unseen = comes && Vector3.Distance(player.Position, robber) > BehindCamera;
        Chased.speed = comes ? Chased.MaxSpeed * (unseen ? 4 : 1) : Chased.BaseSpeed;
        if (comes) return;
        if (Figure.Is("Idle")) Figure.Play("Startled");

        QEL_AIPlayerAnimStateCtrl body = QEL_AIPlayer.pAIPlayerAnimController!;
        if (bBagMovingInCurve && Endless_Bag is { Gone: false } bag && Vector3.Distance(bag.Position, robber) < 1
            && body.nHeroAnimState != (int)Human_Anim_Picking)
        {
            body.nHeroAnimState = (int)Human_Anim_Picking;
            QEL_AIPlayer.GoToLane(fEndlessBag_offset_inPicking);
        }
        else if (Vector3.Distance(player.Position, robber) > QEL_Constants.fRadius_heroStrtToChaseNewAiPlayer) goOnChasing();
    }

    private void goOnChasing()
    {
        bNextAIPlayerGonnaPickPurse = bBagMovingInCurve = false;
        Catching = ActionState_AI.None;
        QEL_GameView.setScreenMode(Screen_GameScreen);
        Figure.Play("IdleToRun", 0, 0.35f);
        State = Human_Anim_Running;
    }

    // ---- A mission is won

    /// <summary>He still cheers: what he has won is not counted yet.</summary>
    private bool WinAwaitsResult => OnMission && !Racing && bStrtButton && bGameOver && !ResultIsOn
        && (bMissionCompleted || bLevelUp && (Mission == MissionTypes.MT_Catching || InLesson));

    private void finishMission()
    {
        if (Racing) endRace(nScore_Current, failed: false);
        else if (MotionIsOver && !ResultIsOn)
        {
            Figure.Play("Idle");
            State = Human_Anim_Idle;
            closeRun();
            showMissionResult();
        }
    }

    private void closeRun()
    {
        nLastLoadedLevel = 0;
        _AudioSource3.Stop();
        PlayerObj.DestroyAllTypesofObjects(false, false);
    }

    private void showMissionResult()
    {
        if (CollectsCoins && pMissionData.nLevelStarCount != -1 && nCollectedItemCount >= 1) QEL_GameView.bCoinWatchVideoEnable = false;
        ScoreCalc_Missions();
        QEL_GameView.setScreenMode(Screen_MissionCompleted);
    }

    // ---- He has crashed, or can't go on

    private void finishFailure()
    {
        if (State == Human_Anim_Pit && !bUseKey) sinkIntoPit();
        bool offered = OnScreen is Screen_SurviveScreen or Screen_NotEnoughKeys;
        if (!bLevelUp && MotionIsOver && !QEL_GameView.bOutOfEnergyTextAlert && !bUseKey && !offered) offerToGoOn();
        else if (bUseKey) return;
        else if (OnScreen == Screen_SurviveScreen && MotionIsOver && Now - QEL_Constants.useKeyLifeStartTime > QEL_Constants.useKeyTotLifeTime)
            QEL_GameView.surviveCloseButEvents();
        else if (bLevelFailed) finishFailedRun();
    }

    private void sinkIntoPit()
    {
        player.LocalScale = QEL_PathInfo.ScaleDownObject(player.LocalScale, new(QEL_Constants.HeroMinimumScale), 0.5f);
        ScaleDownObjectHeight();
    }

    private void offerToGoOn()
    {
        if (OnMap && (InLesson || nMissionID == QEL_Constants.nBB_Demo_LevelID))
        {
            countFailure();
            QEL_GameView.mission_ButtonEvents(nMissionID);
            playSound(SoundIdx.Sound_PowerPick);
        }
        else if (!bMissionManualEnding && WorthGoingOn)
        {
            QEL_GameView.setScreenMode(Screen_SurviveScreen);
            QEL_Constants.useKeyLifeStartTime = QEL_Constants.fSurviveScreenStrtTime = Now;
            QEL_GameView.fSaveMeTextFillingCurTime = 0;
        }
        else QEL_GameView.surviveCloseButEvents();
        removeCoinAnimationDatas();
    }

    // With two seconds left a key would be wasted.
    private bool WorthGoingOn => Racing ? SecondsOfRaceLeft > 5 : Chasing || Mission switch
    {
        MissionTypes.MT_WordFinding or MissionTypes.MT_BringBackHere => QEL_GameView.nTimeValueForTimeBasedMsn > 2,
        MissionTypes.MT_Catching => pMissionData.nCatchingInnerItemType != (int)CatchingModeTypes.CT_Time || QEL_GameView.nTimeValueForTimeBasedMsn > 2,
        _ => true,
    };

    private void finishFailedRun()
    {
        bLevelFailed = false;
        if (Racing) endRace(Chasing ? nScore_Current : -1, failed: true);
        else
        {
            QEL_GameView.show(QEL_GameView.SaveMeAlertCanvas, false);
            bool newRobber = Chasing && !InDailyChallenge && pQEL_CaughtDet.Take(nAIPlayerIndex).Any(static robber => robber.nCaughtCount == 1);
            if (newRobber && isConnectedInternet()) QEL_GameView.pRateit.ForceShowRateitAlert();
            HighScore_calc();
            if (!InDailyChallenge) canDecrease_Life();
            if (OnMission) countFailure();
            else
            {
                QEL_GameView.pMissionLevelComplitedInfo?.Invoke(nAIPlayerIndex, 0, nHigh_Score_Chase, 0);
                post_Analytics_EndlessRun(nAIPlayerIndex);
            }
            letRatingPromptBe();
            QEL_GameView.setScreenMode(Screen_GameOverScreen);
        }
        closeRun();
        _AudioSource2.Stop();
    }

    // A level that has never been won gets easier with the failures. The number of a daily challenge is no level's.
    private void countFailure()
    {
        if (!OnMap || pMissionData.nLevelStarCount != -1) return;
        pMissionData.nRetryCount++;
        Save_LevelData(nMissionID, 1, pMissionData, true);
    }
}
