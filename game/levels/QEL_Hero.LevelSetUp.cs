using System.Numerics;
using Engine;

namespace Game;

// Prepares a run: clears what the last one left, and puts the hero on the street where it begins.
public sealed partial class QEL_Hero
{
    public int nScore_Current, nStar_Current = -1;
    public float fCurVelocity;
    public int nMinFrameCount;
    public float fAvgSpdFluctuation;

    public void setLevelData(int missionNum)
    {
        clearLastRun(missionNum);
        chooseLevel(missionNum);
        standAtStart();
        if (nGameMode != 0)
        {
            fillStartStreet();
            pQelCamControl.pCamFollow?.StandBehind(player);
        }
        showStart();
    }

    private void clearLastRun(int missionNum)
    {
        if (gate1 is { } first) first.Active = false;
        if (gate2 is { } second) second.Active = false;
        pQelCamControl?.pCamFollow?.ReAssignValues();
        bool race = QEL_GameView.Race.bMultiPlayerMode;
        (QEL_Constants.fDiffSpd_CurVal_Mission, QEL_Constants.fDiffSpd_MinVal_Mission, QEL_Constants.fDiffSpd_MaxVal_Mission) =
            race ? (1, 0.85f, 1.4f) : (0.85f, 0.65f, 1.25f);
        AdjustShadowPosition();
        QEL_GameView.Race.bEndlessRunModeGameover = false;
        nLastLoadedLevel = missionNum + 1;
        QEL_GameView.bMapButtonAnim = false;
        SaveMeScript.canShowWatchVideoOnce = true;
        if (race) QEL_GameView.bOutOfEnergyTextAlert = false;
        QEL_PathInfo.Fresh();

        isSurpriseAiAvailable = false;
        userInputQueue.Clear();
        nUserInput = 0;
        bPauseButton = bGameOver = false;
        clearFlights();
        clearMovement();
        clearActions();
        clearPowers();

        QEL_Constants.useKeyLifeStartTime = -100;
        bCanResume = bUseKey = bReduceAlpha = false;
        QEL_Constants.fResumeCountDownStartTime = QEL_Constants.fUseKeyCountDownStrtTime = QEL_Constants.fPauseScreenStrtTime = 0;
        QEL_Constants.nNoOfKeysToRevive = 1;
        clearScores();
        player.LocalScale = Vector3.One;
        if (nGameMode != 0 && nMissionID is not (1 or 2)) player.Rotation = Quaternion.Identity;

        nAIPlayerActionState = QEL_AnimStatesCntrler.nGameOverAnimFinshd = 0;
        fillEnergy();
        PlayerObj.collItemPlacdTimeInPath = new float[PlayerObj.PathCount];
        bMissionCompleted = bMissionManualEnding = QEL_GameView.bCatchMode_End = false;
        fEndlessBag_offset_inPicking = fAvgSpdFluctuation = 0;
        nMinFrameCount = 100;
        QEL_Constants.fGlobal_Spd_Multiplier = QEL_Constants.fGlobal_Spd_Multiplier_Min;
        QEL_Constants.fMission_Spd_Multiplier = 1;
        PlayerObj.DestroyAllTypesofObjects(false, false);
        ReducingPlayerAlphaWhileUsingUseKey(true);
        QEL_GameView.pQelDispProp.Clear();
        if (QEL_AnimStatesCntrler.HeroAnimator is { } body) (body.Speed, body.Held) = (QEL_Constants.nAnimation_Default_Spd, false);
        if (isAIplayerAvailable && QEL_AIPlayer.pAIPlayerAnimController?.AIHeroAnimator is { } robber) robber.Held = false;
    }

    private void clearFlights()
    {
        removeCoinAnimationDatas();
        bEnergyItemsAnimation = false;
        pBezierAnimation.Clear();
        pBezierAnimation_Group.Clear();
        nBezierAnimUIelementCount = 0;
        fBezierGroupAnimTime = fGameoverAnimTime = 0;
    }

    private void clearScores()
    {
        QEL_Constants.nNoOfCollectedCoins = nScore_Current = nScore_Coin_Chase = 0;
        nStar_Current = -1;
        (fDispChaseScoreTime, fDispChaseScoreTotTime, sDispChaseScore) = (0, 0.25f, "0");
        lastCollidedCoinPosition = Vector3.Zero;
        lastCollidedTime = 0;
    }

    private void fillEnergy()
    {
        QEL_PathInfo p = PlayerObj;
        p.nEnergyMeter = p.nEnergyMeterPrev = p.nEnergyMeterNext = QEL_GameView.nHealth_hero = 1;
        p.bEnergyMeterChangesinBezier = QEL_GameView.bLowEnergy_Hero = QEL_GameView.bDirMapBlink = false;
        p.fTimeForEnergyMeterChanges = QEL_GameView.fLowEnergy_Hero_StrtTime = QEL_GameView.fDirMapBlink_StartTime = 0;
    }

    private void clearMovement()
    {
        bSelectDataFrMovingBWPath = PlayerObj.bMovingFinishdInPath = false;
        bNxtPathAvail = bHeroPathSelctionUptoReachAnotherPathEndFinishd = true;
        fprevOffet = offset_Laneoffset = fLaneTempOffset = centerOffset = fDestinationLaneOffset = fTimeOffsetChange = 0;
        initAccDiff = 10000;
        bAcceleroMeterEnabled = false;
        fMinAccRange = fInitAccAngle = fMaxAccRange = 0;
        bTurning = bLeftLaneShift = bRightLaneShift = bSplTurning = collidedWithPathEndGate = false;
        fDistBw2Points = PlayerObj.fTotDistTraveled = 0;
        nCoinSoundIdx = 0;
    }

    private void clearActions()
    {
        PlayerObj.pObj.kickObjId = PlayerObj.pObj.PickObjId = -1;
        QEL_Objects.Fresh();
        bkickObjFly = bKickObjMoving = bKickWithinAnimRange = bKickAnimCanEnable = bKickAnimMissed = false;
        bLevelUp = bThrwObjPicked = bPickdObjCanThrow = bThrowObjMoving = bPickObjSelected = false;
        bKickobjCanMove = bThrowObjCanMove = true;
    }

    private void clearPowers()
    {
        bInvisibleMode = bSpdInc = bSpdDec = bSplPowersActivated = bMagnet = bCoin_2x = bCoin_3x = false;
        bSpeedIncCnt = bSpeedDecCnt = 0;
        fSpd_Dec_PrevSpd = fSpd_Inc_PrevSpd = PlayerObj.speed;
        if (_Go_Smoke is { } smoke) smoke.Active = false;
    }

    internal void standAtStart()
    {
        QEL_PathInfo p = PlayerObj;
        bRestart = false;
        p.PathInit(p.nGameStrtPath, p.nGameStrtPoint);
        int path = p.currentPathIndex, at = p.bTraverseReverse ? p.currentPoint - 1 : p.currentPoint;
        Vector3 start = p.Waypoint(path, at);
        (p.animPointX, p.animPointY, p.animPointZ) = (start.X, start.Y, start.Z);
        p.fGameStrtDist = p.objDistFrmStrtPoint(p.nGameStrtPath, p.nGameStrtPoint, start);
        nextExpectedPos = animPointVec_Spline = PlayerprevPos = PlayerCurPos = playerbeforePrevPos = start;
        float along = p.objDistFrmStrtPoint(path, at, start);
        p.fDistFrmStrtPnt = p.bTraverseReverse ? p.pathLength[path] - along : along;

        fTimeFrObjDiffculty = Clock.Now;
        QEL_Constants.fRandValFrObjPlacing =
            QEL_Constants.fInitRandValfrObjPlacing / QEL_Constants.nDynamicObj_PlacingProb + QEL_Constants.nConsValFrRandValSelection;
        p.CumulativeProbCalc();
        beginPlacement();
        p.pObj.ObjListInCurPathOfHero = p.objDetInGivenPath(path);
        p.nAdjpathToCurPath.Clear();
        if (!bRobbingSceneFinished) return;
        player.Position = start;
        player.LookAt(p.Waypoint(path, p.bTraverseReverse ? p.currentPoint - 2 : p.currentPoint + 1));
    }

    private void showStart()
    {
        lookAtNeighbours(nHeroAdjPath);
        if (Hero_Shadow is { } shadow) shadow.Active = true;
        QEL_Constants.splPowers_Chase_placedObj = new float[4, 4];
        QEL_Constants.splPowers_Chase_LastPlacedTime = Now;
        QEL_Constants.Interval_Coin = 60;
        PlayerObj.ShowGiven_Streets(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse, true, true);
        nTotFps = nTotSec = 0;
        b10thEnemyCaught = false;
        bool challenge = nGameMode == 1 && pMissionData.nMissionType == 1;
        QEL_GameView.bChooseMissionBasedBottleType = challenge && pMissionData.nChallengesInnerItemType == 1;
        QEL_GameView.bChooseMissionBasedBallType = challenge && pMissionData.nChallengesInnerItemType == 0;
        if (nGameMode == 1) QEL_GameView.bShowfeedStoryOnFirstMsnSuccess = pMissionData.nLevelStarCount == -1;
        QEL_GameView.nTimeValueForTimeBasedMsn = 0;
    }
}
