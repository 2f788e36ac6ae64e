using System.Numerics;
using Engine;

namespace Game;

// Prepares a run: resets everything that the last run has changed, and places the hero on the street where the new run begins.
public sealed partial class QEL_Hero
{
    // A distance between obstacles that is longer than any street.
    private const float NoObstacles = 10_000;

    /// <summary>
    /// Prepares a run. The number is the index of the level, of the daily challenge or of the
    /// race's level, or −1 for a chase. The caller has to set the kind of run before.
    /// </summary>
    public void setLevelData(int missionNum)
    {
        applyQuality(fpsOfLastRun);
        clearLastRun(missionNum);
        if (OnMission) setUpMission(missionNum);
        else setUpChase();
        restrictThrowables();
        placeAtStart();
        if (IsOnMission(MissionTypes.MT_BringBackHere)) placeHeroine();
        fillStartStreet();
        showStartStreet();
    }

    // If a challenge asks for hits with one kind of ball or bottle, only this kind is placed on the streets.
    private void restrictThrowables()
    {
        bool isChallenge = IsOnMission(MissionTypes.MT_Challenges);
        QEL_GameView.bChooseMissionBasedBottleType = isChallenge && pMissionData.nChallengesInnerItemType == (int)ChallengesTypes.CT_Throw;
        QEL_GameView.bChooseMissionBasedBallType = isChallenge && pMissionData.nChallengesInnerItemType == (int)ChallengesTypes.CT_Kick;
    }

    private void clearLastRun(int missionNum)
    {
        if (gate1 is { } first) first.IsActive = false;
        if (gate2 is { } second) second.IsActive = false;
        pQelCamControl?.pCamFollow?.ReAssignValues();
        QEL_Constants.fDiffSpd_CurVal_Mission = Racing ? 1 : 0.85f;
        QEL_Constants.fDiffSpd_MinVal_Mission = Racing ? 0.85f : 0.65f;
        QEL_Constants.fDiffSpd_MaxVal_Mission = Racing ? 1.4f : 1.25f;
        AdjustShadowPosition();
        QEL_GameView.Race.bEndlessRunModeGameover = false;
        nLastLoadedLevel = OnMap ? missionNum + 1 : 0;
        QEL_GameView.bMapButtonAnim = false;
        SaveMeScript.canShowWatchVideoOnce = true;
        if (Racing) QEL_GameView.bOutOfEnergyTextAlert = false;
        PlayerObj.clearPlacement();

        isSurpriseAiAvailable = false;
        userInputQueue.Clear();
        RequestedAction = None;
        clearPhase();
        clearIconFlights();
        clearMovement();
        clearActions();
        clearPowers();

        QEL_Constants.useKeyLifeStartTime = -100;
        bCanResume = bUseKey = bReduceAlpha = false;
        QEL_Constants.fUseKeyCountDownStrtTime = QEL_Constants.fPauseScreenStrtTime = 0;
        QEL_Constants.nNoOfKeysToRevive = 1;
        clearScores();
        player.LocalScale = Vector3.One;
        if (OnMission && nMissionID is not (Lesson.Throw or Lesson.Kick)) player.Rotation = Quaternion.Identity;

        nAIPlayerActionState = playerCollisionStates = 0;
        clearEnergy();
        stopRunSounds();
        QEL_GameView.bCatchMode_End = false;
        clearAfterRun();
        QEL_Constants.fGlobal_Spd_Multiplier = QEL_Constants.fGlobal_Spd_Multiplier_Min;
        QEL_Constants.fMission_Spd_Multiplier = 1;
        PlayerObj.DestroyAllTypesofObjects(false, false);
        QEL_ObjPlacing.forgetLastRun();
        ReducingPlayerAlphaWhileUsingUseKey(true);
        QEL_GameView.pQelDispProp.Clear();
        QEL_AnimStatesCntrler.HeroAnimator?.Speed = QEL_Constants.nAnimation_Default_Spd;
        // Skips the acceleration at the start, because the hero already runs at full speed when he comes from the home square.
        // If a mission dialog is shown, closing it starts the acceleration again.
        QEL_GameView.pAnim_MissionCompleted_star1.setAnimFinished(true);
    }

    private void setUpMission(int number)
    {
        nMissionID = number;
        QEL_GameView.pMissionInfo_TextureName = "Null";
        loadMission();
        limitHits(pMissionData);
        applyRemoteDifficulty();
        applyStartPlace();
        clearMissionCounts();
        isAIplayerAvailable = pMissionData.bIsAiPlayerNeed;
        dMissionStrtTime = Clock.SceneTime;
        if (NeedsNoRobber) DestroyAllAIPlayersUsingTags();
        pMissionData.HeroStartEnergy = Math.Max(MinStartEnergy, pMissionData.HeroStartEnergy);
        setUpMissionKind();
        setGoal();
        applySpawnSettings();
        if (bRobbingSceneFinished) standIdle();
        fTempMissionSpdStrtUpAdj = PlayerObj.speed;
    }

    private const int MinStartEnergy = 25, MaxTargetHits = 8;

    /// <summary>
    /// Limits the number of hits that a mission requires. Balls and bottles are so far apart that
    /// forty hits would take a quarter of an hour. Races have a time limit instead.
    /// </summary>
    private static void limitHits(QEL_Missions level)
    {
        if (!Racing && AsksForHits(level)) level.nTargetCount = Math.Min(MaxTargetHits, level.nTargetCount);
    }

    private static bool AsksForHits(QEL_Missions level) => level.nMissionType == (int)MissionTypes.MT_Challenges
        && (ChallengesTypes)level.nChallengesInnerItemType is ChallengesTypes.CT_Kick or ChallengesTypes.CT_Throw;

    private bool NeedsNoRobber =>
        nMissionID >= nTutorialLevelCount - 1 && Mission is not (MissionTypes.MT_Challenges or MissionTypes.MT_Catching)
        || Mission == MissionTypes.MT_Challenges && (ChallengesTypes)pMissionData.nChallengesInnerItemType is ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide;

    private void applyStartPlace()
    {
        PlayerObj.nGameStrtPath = pMissionData.nStartPathID;
        PlayerObj.nGameStrtPoint = pMissionData.nStartPointID;
        PlayerObj.bTraverseReverse = pMissionData.bTravRev;
    }

    /// <summary>
    /// Applies the level's settings for the objects on the streets: which kinds appear, and how often. Creating
    /// a robber sets the same values from his own data, so this method has to be called afterwards.
    /// </summary>
    private void applySpawnSettings()
    {
        QEL_Missions level = pMissionData;
        QEL_Constants.nValfrStaticObjEnablingInPath = level.nStaticObjEnablingInPathVal;
        Array.Fill(QEL_Constants.nValArrForEachStaticObjEnableProbability, level.StaticObjPlacingDifficulty);
        QEL_Constants.nDynamicObj_PlacingProb = level.nDynamicObjPlacingProb;
        QEL_Constants.nSurpriseAI_SelProb = level.nSurpriseplayerProb;
        QEL_Constants.nSplPowers_PlacingProb = level.nSplPowersProb;
        // In late levels this factor falls to zero, and there are no balls and bottles. Missions that require hits could not be won then.
        QEL_Constants.nKick_Throw_AdjFactor = AsksForHits(level) ? Math.Max(0.5f, level.nKickThrowAdjVal) : level.nKickThrowAdjVal;
        QEL_Constants.nSplPow_Pos_AdjFactor = level.nSpl_Pos_AdjVal;
        QEL_Constants.nSplPow_Neg_AdjFactor = level.nSpl_Neg_AdjVal;
        QEL_Constants.nCoin_PlacingProb = level.nCoinPlacingProb;
    }

    private void standIdle()
    {
        if (QEL_AnimStatesCntrler.HeroAnimator is { } body)
        {
            body.Play("Idle");
            body.Speed = QEL_Constants.nAnimation_Default_Spd;
            State = Human_Animation_Types.Human_Anim_Idle;
        }
        if (!isAIplayerAvailable || QEL_AIPlayer.pAIPlayerAnimController is not { AIHeroAnimator: { } animator } robber) return;
        animator.Play("Idle");
        robber.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Idle;
    }

    private void setUpChase()
    {
        if (!Racing) pMissionData = new(); // removes the data of the last mission
        isAIplayerAvailable = true;
        dChaseModeStrtTime = Clock.SceneTime;
        PlayerObj.nGameStrtPath = StreetMap.HomeStreet;
        PlayerObj.nGameStrtPoint = 1;
        QEL_Constants.nCoin_PlacingProb = 100;
        if (!Racing && pQEL_CaughtDet.ElementAtOrDefault(nAIPlayerIndex) is { } caught)
        {
            caught.nAttempts++;
            save_CaugthDetails();
        }
        setGoal();
    }

    internal void placeAtStart(bool? reversed = null)
    {
        QEL_PathInfo p = PlayerObj;
        bRestart = false;
        p.PathInitWithParam(p.nGameStrtPath, p.nGameStrtPoint, reversed ?? p.nGameStrtPoint >= p.pointCount[p.nGameStrtPath] / 2);
        int streetIndex = p.currentPathIndex;
        Vector3 startPosition = p.Waypoint(streetIndex, p.EntryWaypoint);
        p.fGameStrtDist = p.objDistFrmStrtPoint(streetIndex, p.EntryWaypoint, startPosition);
        nextExpectedPos = PlayerprevPos = PlayerCurPos = playerbeforePrevPos = startPosition;
        p.fDistFrmStrtPnt = p.bTraverseReverse ? p.pathLength[streetIndex] - p.fGameStrtDist : p.fGameStrtDist;

        fTimeFrObjDiffculty = Clock.SceneTime;
        int obstaclePercent = QEL_Constants.nDynamicObj_PlacingProb;
        QEL_Constants.fRandValFrObjPlacing =
            obstaclePercent == 0 ? NoObstacles : QEL_Constants.fInitRandValfrObjPlacing / obstaclePercent + QEL_Constants.nConsValFrRandValSelection;
        p.CumulativeProbCalc();
        beginPlacement();
        p.pObj.nPathID = streetIndex;
        p.pObj.ObjListInCurPathOfHero = p.objDetInGivenPath(streetIndex);
        p.nAdjpathToCurPath.Clear();
        if (!bRobbingSceneFinished) return;
        player.Position = startPosition;
        player.LookAt(p.Waypoint(streetIndex, p.bTraverseReverse ? p.currentPoint - 2 : p.currentPoint + 1));
    }

    // Places the heroine beside the hero, where she waits for the item that he brings back.
    private void placeHeroine()
    {
        if (!bRobbingSceneFinished) return;

        QEL_PathInfo p = PlayerObj;
        if (BB_CollectionItem is { } item) BB_TarAbsDistfrmStrt = Vector3.Distance(player.Position, item.Position);
        Vector3 streetBeginning = p.Waypoint(p.nGameStrtPath, p.bTraverseReverse ? p.pointCount[p.nGameStrtPath] - 1 : 0);
        Vector3 direction = (PlayerCurPos - streetBeginning).Normalized();
        Vector3 position = PlayerCurPos + 0.3f * direction + 0.25f * Vector3.Cross(WorldSpace.Up, direction);
        heroine_DataSel(position, player.Rotation);
        Heroine?.LookAt(player.Position);
        // Adds her to the placed objects, so that nothing else is placed where she stands.
        p.pObj.missionObj_PlacedDetails.Add(new()
        {
            objPlaceType = 1, nPathId = p.nGameStrtPath, fDistFrmStrtPnt = p.fDistFrmStrtPnt, fOffset = p.fTotalOffsetDeviation, ObjPos = position,
            objID = -1, objType = -1, objName = "null", fLength = 0.5f, fWidth = 0.5f, fHeight = 0.25f, fHeight1 = 0.25f,
            fObjPlacedTime = Now, fLifeTime = 10, fMinDstBwObj = 7,
        });
    }

    private void fillStartStreet()
    {
        QEL_PathInfo p = PlayerObj;
        if (InLesson) tutorial_DataSel();
        else p.placingObjAtStartPah(p.nGameStrtPath);
        if (IsChase) p.coinPlacing_In_GivenPath(p.nGameStrtPath, false);
        if (OnMission && !InLesson && !Racing && !IsBringBackLesson) p.placeItemsAtStart(p.nGameStrtPath);
        if (IsBringBackLesson) p.tutorial_ObjPlacing_atStarting(p.nGameStrtPath, nMissionID);

        // Until the robbery is over, the camera stays at the home square.
        if (!OnMission || !bRobbingSceneFinished) return;
        pQelCamControl.pCamFollow?.StandBehind(player);
        if (Mission != MissionTypes.MT_BringBackHere) QEL_GameView.show(Heroine, false);
    }

    private void showStartStreet()
    {
        if (Endless_Bag is not { IsDestroyed: false } && isAIplayerAvailable && QEL_AIPlayer.AI_Wrist is { IsDestroyed: false } wrist) giveBag(wrist);
        storeNeighbours(nHeroAdjPath);
        if (Hero_Shadow is { } shadow) shadow.IsActive = true;
        QEL_Constants.splPowers_Chase_placedObj = new float[4, 4];
        QEL_Constants.splPowers_Chase_LastPlacedTime = Now;
        QEL_Constants.Interval_Coin = 60;
        PlayerObj.ShowGiven_Streets(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse, true, true);
        nTotFps = nTotSec = 0;
        if (!Racing && QEL_GameView.Inst_Canvas) QEL_GameView.inst.fillDisplay();
        QEL_GameView.nTimeValueForTimeBasedMsn = 0;
    }

    private void giveBag(SceneObject wrist)
    {
        EndlessBag_Creation(wrist);
        if (Endless_Bag is not { } bag) return;
        bag.Position = wrist.Position + new Vector3(0.09f, -0.03f, 0);
        bag.Angles = new(0, 90, 0);
    }
}
