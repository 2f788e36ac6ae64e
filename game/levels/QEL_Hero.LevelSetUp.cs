using System.Numerics;
using Engine;

namespace Game;

// Prepares a run: clears what the last one left, and puts the hero on the street where it begins.
public sealed partial class QEL_Hero
{
    public int nScore_Current, nStar_Current = -1;
    public float fCurVelocity;

    public void setLevelData(int missionNum)
    {
        clearLastRun(missionNum);
        chooseLevel(missionNum);
        standAtStart();
        showStart();
    }

    private void clearLastRun(int missionNum)
    {
        if (gate1 is { } first) first.Active = false;
        if (gate2 is { } second) second.Active = false;
        pQelCamControl?.pCamFollow?.ReAssignValues();
        AdjustShadowPosition();
        QEL_GameView.Race.bEndlessRunModeGameover = false;
        nLastLoadedLevel = missionNum + 1;
        QEL_GameView.bMapButtonAnim = false;
        QEL_PathInfo.lastPlacedHealthDist = 1;

        isSurpriseAiAvailable = false;
        userInputQueue.Clear();
        nUserInput = 0;
        bPauseButton = bGameOver = false;
        clearMovement();
        clearActions();
        clearPowers();

        QEL_Constants.useKeyLifeStartTime = -100;
        bCanResume = bUseKey = bReduceAlpha = false;
        QEL_Constants.fResumeCountDownStartTime = QEL_Constants.fUseKeyCountDownStrtTime = QEL_Constants.fPauseScreenStrtTime = 0;
        QEL_Constants.nNoOfKeysToRevive = 1;
        QEL_Constants.nNoOfCollectedCoins = nScore_Current = 0;
        nStar_Current = -1;
        fDispChaseScoreTotTime = 0.25f;
        player.LocalScale = Vector3.One;
        if (nGameMode != 0 && nMissionID is not (1 or 2)) player.Rotation = Quaternion.Identity;

        nAIPlayerActionState = QEL_AnimStatesCntrler.nGameOverAnimFinshd = 0;
        PlayerObj.nEnergyMeter = PlayerObj.nEnergyMeterPrev = PlayerObj.nEnergyMeterNext = QEL_GameView.nHealth_hero = 1;
        PlayerObj.collItemPlacdTimeInPath = new float[PlayerObj.PathCount];
        bMissionCompleted = bMissionManualEnding = false;
        PlayerObj.DestroyAllTypesofObjects(false, false);
        ReducingPlayerAlphaWhileUsingUseKey(true);
        QEL_GameView.pQelDispProp.Clear();
        if (QEL_AnimStatesCntrler.HeroAnimator is { } body) (body.Speed, body.Held) = (QEL_Constants.nAnimation_Default_Spd, false);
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

    private void clearPowers() =>
        bInvisibleMode = bSpdInc = bSpdDec = bSplPowersActivated = bMagnet = bCoin_2x = bCoin_3x = false;

    private void standAtStart()
    {
        QEL_PathInfo p = PlayerObj;
        p.PathInit(p.nGameStrtPath, p.nGameStrtPoint);
        int path = p.currentPathIndex;
        Vector3 start = p.Waypoint(path, p.bTraverseReverse ? p.currentPoint - 1 : p.currentPoint);
        (p.animPointX, p.animPointY, p.animPointZ) = (start.X, start.Y, start.Z);
        p.fGameStrtDist = p.objDistFrmStrtPoint(p.nGameStrtPath, p.nGameStrtPoint, start);
        nextExpectedPos = animPointVec_Spline = PlayerprevPos = PlayerCurPos = playerbeforePrevPos = start;
        float along = p.objDistFrmStrtPoint(path, Math.Min(p.currentPoint, p.pointCount[path] - 1), start);
        p.fDistFrmStrtPnt = p.bTraverseReverse ? p.pathLength[path] - along : along;

        fTimeFrObjDiffculty = Clock.Now;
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
        QEL_Constants.splPowers_Chase_LastPlacedTime = Now;
        PlayerObj.ShowGiven_Streets(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse, true, true);
        nTotFps = nTotSec = 0;
        QEL_GameView.nTimeValueForTimeBasedMsn = 0;
    }
}
