using System.Numerics;
using Engine;

namespace Game;

// Prepares a run: clears what the last one left, and puts the hero on the street where it begins.
public sealed partial class QEL_Hero
{
    public float fCurVelocity;
    public int nMinFrameCount;
    public float fAvgSpdFluctuation;

    public void setLevelData(int missionNum)
    {
        takeUpQuality(fpsOfLastRun);
        clearLastRun(missionNum);
        chooseLevel(missionNum);
        standAtStart();
        if (OnMission)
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
        (QEL_Constants.fDiffSpd_CurVal_Mission, QEL_Constants.fDiffSpd_MinVal_Mission, QEL_Constants.fDiffSpd_MaxVal_Mission) =
            Racing ? (1, 0.85f, 1.4f) : (0.85f, 0.65f, 1.25f);
        AdjustShadowPosition();
        QEL_GameView.Race.bEndlessRunModeGameover = false;
        nLastLoadedLevel = missionNum + 1;
        QEL_GameView.bMapButtonAnim = false;
        SaveMeScript.canShowWatchVideoOnce = true;
        if (Racing) QEL_GameView.bOutOfEnergyTextAlert = false;
        PlayerObj.clearPlacement();

        isSurpriseAiAvailable = false;
        userInputQueue.Clear();
        Asked = None;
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
        if (OnMission && nMissionID is not (1 or 2)) player.Rotation = Quaternion.Identity;

        nAIPlayerActionState = QEL_AnimStatesCntrler.nGameOverAnimFinshd = 0;
        clearEnergy();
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

    internal void standAtStart()
    {
        QEL_PathInfo p = PlayerObj;
        bRestart = false;
        p.PathInit(p.nGameStrtPath, p.nGameStrtPoint);
        int path = p.currentPathIndex;
        Vector3 start = p.Waypoint(path, p.EntryWaypoint);
        (p.animPointX, p.animPointY, p.animPointZ) = (start.X, start.Y, start.Z);
        p.fGameStrtDist = p.objDistFrmStrtPoint(path, p.EntryWaypoint, start);
        nextExpectedPos = animPointVec_Spline = PlayerprevPos = PlayerCurPos = playerbeforePrevPos = start;
        p.fDistFrmStrtPnt = p.bTraverseReverse ? p.pathLength[path] - p.fGameStrtDist : p.fGameStrtDist;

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
        bool challenge = Doing(MissionTypes.MT_Challenges);
        QEL_GameView.bChooseMissionBasedBottleType = challenge && pMissionData.nChallengesInnerItemType == 1;
        QEL_GameView.bChooseMissionBasedBallType = challenge && pMissionData.nChallengesInnerItemType == 0;
        if (OnMission) QEL_GameView.bShowfeedStoryOnFirstMsnSuccess = pMissionData.nLevelStarCount == -1;
        QEL_GameView.nTimeValueForTimeBasedMsn = 0;
    }
}
