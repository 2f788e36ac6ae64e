using System.Numerics;
using Engine;

namespace Game;

// Prepares a run: resets what the last run has changed, and places the hero at the new start.
public sealed partial class QEL_Hero
{
    // The distance between obstacles in a run without obstacles: longer than any street.
    private const float ObstacleFreeSpacing = 10_000;

    /// <summary>
    /// Prepares a run. <c>missionNum</c> is the index of the level, daily challenge or race level, or −1 for a chase. The caller must set the kind of
    /// run before.
    /// </summary>
    public void setLevelData(int missionNum)
    {
        ApplyQuality(lastRunFrameRate);
        ResetAfterLastRun(missionNum);
        if (IsInMission) PrepareMission(missionNum);
        else PrepareChase();
        RestrictThrowableKinds();
        PlaceHeroAtStart();
        if (IsMissionOfType(MissionTypes.MT_BringBackHere)) PlaceHeroine();
        PlaceStartStreetObjects();
        ShowStartStreet();
    }

    // Limits balls and bottles to the kind that the challenge requires.
    private void RestrictThrowableKinds()
    {
        QEL_GameView.bChooseMissionBasedBottleType = CurrentChallenge == ChallengesTypes.CT_Throw;
        QEL_GameView.bChooseMissionBasedBallType = CurrentChallenge == ChallengesTypes.CT_Kick;
    }

    private void ResetAfterLastRun(int missionNum)
    {
        if (gate1 is { } first) first.IsActive = false;
        if (gate2 is { } second) second.IsActive = false;
        pQelCamControl?.pCamFollow?.ReAssignValues();
        QEL_Constants.fDiffSpd_CurVal_Mission = IsInRace ? 1 : 0.85f;
        QEL_Constants.fDiffSpd_MinVal_Mission = IsInRace ? 0.85f : 0.65f;
        QEL_Constants.fDiffSpd_MaxVal_Mission = IsInRace ? 1.4f : 1.25f;
        AdjustShadowPosition();
        QEL_GameView.RaceData.bEndlessRunModeGameover = false;
        nLastLoadedLevel = IsInMapLevel ? missionNum + 1 : 0;
        QEL_GameView.bMapButtonAnim = false;
        SaveMeScript.canShowWatchVideoOnce = true;
        if (IsInRace) QEL_GameView.bOutOfEnergyTextAlert = false;
        PlayerObj.ResetPlacementState();

        isSurpriseAiAvailable = false;
        userInputQueue.Clear();
        RequestedAction = NoAction;
        ResetPhase();
        ClearIconFlights();
        ResetMovement();
        ResetKicksAndThrows();
        ResetPowerUps();

        QEL_Constants.useKeyLifeStartTime = -100;
        bCanResume = bUseKey = bReduceAlpha = false;
        QEL_Constants.fUseKeyCountDownStrtTime = QEL_Constants.fPauseScreenStrtTime = 0;
        QEL_Constants.nNoOfKeysToRevive = 1;
        ResetScores();
        player.LocalScale = Vector3.One;
        if (IsInMission && nMissionID is not (Lesson.ThrowIndex or Lesson.KickIndex)) player.Rotation = Quaternion.Identity;

        nAIPlayerActionState = playerCollisionStates = 0;
        ResetEnergy();
        StopRunSounds();
        QEL_GameView.bCatchMode_End = false;
        ResetBagAndReviveOffer();
        QEL_Constants.fGlobal_Spd_Multiplier = QEL_Constants.fGlobal_Spd_Multiplier_Min;
        QEL_Constants.fMission_Spd_Multiplier = 1;
        PlayerObj.DestroyAllTypesofObjects(false, false);
        QEL_ObjPlacing.ResetForNewRun();
        ReducingPlayerAlphaWhileUsingUseKey(true);
        QEL_GameView.pQelDispProp.Clear();
        QEL_AnimStatesCntrler.HeroAnimator?.Speed = QEL_Constants.nAnimation_Default_Spd;
        // The hero already runs at full speed when he comes from the home square, so skip the acceleration at the start. Closing a mission dialog
        // starts it again.
        QEL_GameView.pAnim_MissionCompleted_star1.setAnimFinished(true);
    }

    private void PrepareMission(int levelIndex)
    {
        nMissionID = levelIndex;
        QEL_GameView.pMissionInfo_TextureName = "Null";
        LoadMission();
        LimitRequiredHits(pMissionData);
        ApplyRemoteDifficulty();
        ApplyStartPosition();
        ResetMissionCounts();
        isAIplayerAvailable = pMissionData.bIsAiPlayerNeed;
        dMissionStrtTime = Clock.SceneTime;
        if (NeedsNoRobber) DestroyAllAIPlayersUsingTags();
        pMissionData.HeroStartEnergy = Math.Max(MinStartEnergyPercent, pMissionData.HeroStartEnergy);
        PrepareMissionKind();
        UpdateGoalDisplay();
        ApplySpawnSettings();
        if (bRobbingSceneFinished) PlayIdleAnimations();
        fTempMissionSpdStrtUpAdj = PlayerObj.speed;
    }

    private const int MinStartEnergyPercent = 25, MaxTargetHits = 8;

    /// <summary>
    /// Limits the number of hits that a mission requires. Forty hits would take a quarter of an hour, because balls and bottles are far apart. Races
    /// have a time limit instead.
    /// </summary>
    private static void LimitRequiredHits(QEL_Missions level)
    {
        if (!IsInRace && RequiresHits(level)) level.nTargetCount = Math.Min(MaxTargetHits, level.nTargetCount);
    }

    private static bool RequiresHits(QEL_Missions level) => level.nMissionType == (int)MissionTypes.MT_Challenges
        && (ChallengesTypes)level.nChallengesInnerItemType is ChallengesTypes.CT_Kick or ChallengesTypes.CT_Throw;

    private bool NeedsNoRobber => CurrentMissionType switch
    {
        MissionTypes.MT_Challenges => (ChallengesTypes)pMissionData.nChallengesInnerItemType is ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide,
        MissionTypes.MT_Catching => false,
        _ => nMissionID >= nTutorialLevelCount - 1,
    };

    private void ApplyStartPosition()
    {
        PlayerObj.nGameStrtPath = pMissionData.nStartPathID;
        PlayerObj.nGameStrtPoint = pMissionData.nStartPointID;
        PlayerObj.bTraverseReverse = pMissionData.bTravRev;
    }

    /// <summary>
    /// Applies the level's settings for the objects on the streets. Must be called after the creation of the robber, which changes the same settings.
    /// </summary>
    private void ApplySpawnSettings()
    {
        QEL_Missions level = pMissionData;
        QEL_Constants.nValfrStaticObjEnablingInPath = level.nStaticObjEnablingInPathVal;
        Array.Fill(QEL_Constants.nValArrForEachStaticObjEnableProbability, level.StaticObjPlacingDifficulty);
        QEL_Constants.nDynamicObj_PlacingProb = level.nDynamicObjPlacingProb;
        QEL_Constants.nSurpriseAI_SelProb = level.nSurpriseplayerProb;
        QEL_Constants.nSplPowers_PlacingProb = level.nSplPowersProb;
        // In late levels this factor falls to zero, which removes all balls and bottles. Missions that require hits couldn't be won then.
        QEL_Constants.nKick_Throw_AdjFactor = RequiresHits(level) ? Math.Max(0.5f, level.nKickThrowAdjVal) : level.nKickThrowAdjVal;
        QEL_Constants.nSplPow_Pos_AdjFactor = level.nSpl_Pos_AdjVal;
        QEL_Constants.nSplPow_Neg_AdjFactor = level.nSpl_Neg_AdjVal;
        QEL_Constants.nCoin_PlacingProb = level.nCoinPlacingProb;
    }

    private void PlayIdleAnimations()
    {
        if (QEL_AnimStatesCntrler.HeroAnimator is { } body)
        {
            body.Play("Idle");
            body.Speed = QEL_Constants.nAnimation_Default_Spd;
            AnimationState = Human_Animation_Types.Human_Anim_Idle;
        }
        if (!isAIplayerAvailable || QEL_AIPlayer.pAIPlayerAnimController is not { AIHeroAnimator: { } animator } robber) return;
        animator.Play("Idle");
        robber.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Idle;
    }

    private void PrepareChase()
    {
        if (!IsInRace) pMissionData = new(); // removes the data of the last mission
        isAIplayerAvailable = true;
        dChaseModeStrtTime = Clock.SceneTime;
        PlayerObj.nGameStrtPath = StreetMap.HomeStreetIndex;
        PlayerObj.nGameStrtPoint = 1;
        QEL_Constants.nCoin_PlacingProb = 100;
        if (!IsInRace && pQEL_CaughtDet.ElementAtOrDefault(nAIPlayerIndex) is { } caught)
        {
            caught.nAttempts++;
            save_CaugthDetails();
        }
        UpdateGoalDisplay();
    }

    internal void PlaceHeroAtStart(bool? isReversed = null)
    {
        QEL_PathInfo heroPath = PlayerObj;
        bRestart = false;
        bool startsInSecondHalf = heroPath.nGameStrtPoint >= heroPath.pointCount[heroPath.nGameStrtPath] / 2;
        heroPath.PathInitWithParam(heroPath.nGameStrtPath, heroPath.nGameStrtPoint, isReversed ?? startsInSecondHalf);
        int streetIndex = heroPath.currentPathIndex;
        Runner.PlaceAtStart();
        playerbeforePrevPos = PlayerCurPos;

        fTimeFrObjDiffculty = Clock.SceneTime;
        int obstaclePercent = QEL_Constants.nDynamicObj_PlacingProb;
        QEL_Constants.fRandValFrObjPlacing =
            obstaclePercent == 0 ? ObstacleFreeSpacing : QEL_Constants.fInitRandValfrObjPlacing / obstaclePercent + QEL_Constants.nConsValFrRandValSelection;
        heroPath.CumulativeProbCalc();
        StartObjectPlacement();
        heroPath.pObj.nPathID = streetIndex;
        heroPath.pObj.ObjListInCurPathOfHero = heroPath.objDetInGivenPath(streetIndex);
        heroPath.nAdjpathToCurPath.Clear();
        if (!bRobbingSceneFinished) return;
        player.Position = PlayerCurPos;
        player.LookAt(heroPath.GetWaypoint(streetIndex, heroPath.NextWaypointIndex));
    }

    // Places the heroine at the start, where she waits for the lost item.
    private void PlaceHeroine()
    {
        if (!bRobbingSceneFinished) return;

        QEL_PathInfo heroPath = PlayerObj;
        if (BB_CollectionItem is { } item) BB_TarAbsDistfrmStrt = Vector3.Distance(player.Position, item.Position);
        Vector3 streetBeginning = heroPath.GetWaypoint(heroPath.nGameStrtPath, heroPath.bTraverseReverse ? heroPath.pointCount[heroPath.nGameStrtPath] - 1 : 0);
        Vector3 direction = (PlayerCurPos - streetBeginning).Normalized();
        Vector3 position = PlayerCurPos + 0.3f * direction + 0.25f * Vector3.Cross(WorldSpace.Up, direction);
        heroine_DataSel(position, player.Rotation);
        Heroine?.LookAt(player.Position);
        // Reserve her place, so that no other object appears there.
        heroPath.pObj.missionObj_PlacedDetails.Add(new ItemDefinition(0.5f, 0.5f, 0.25f, 0.25f, MinLifetimeSeconds: 10, MinGap: 7).CreateStreetObject(
            heroPath.nGameStrtPath, heroPath.fDistFrmStrtPnt, heroPath.fTotalOffsetDeviation, (position, default), objectId: -1, GameTime));
    }

    private void PlaceStartStreetObjects()
    {
        QEL_PathInfo heroPath = PlayerObj;
        if (IsInLesson) tutorial_DataSel();
        else heroPath.placingObjAtStartPah(heroPath.nGameStrtPath);
        if (IsInChase) heroPath.coinPlacing_In_GivenPath(heroPath.nGameStrtPath, false);
        if (IsInMission && !IsInLesson && !IsInRace && !IsBringBackLesson) heroPath.PlaceItemsOnStartStreet(heroPath.nGameStrtPath);
        if (IsBringBackLesson) heroPath.tutorial_ObjPlacing_atStarting(heroPath.nGameStrtPath, nMissionID);

        // Keep the camera at the home square until the robbery is over.
        if (!IsInMission || !bRobbingSceneFinished) return;
        pQelCamControl.pCamFollow?.PlaceBehind(player);
        if (CurrentMissionType != MissionTypes.MT_BringBackHere) QEL_GameView.SetVisible(Heroine, false);
    }

    private void ShowStartStreet()
    {
        bool bagExists = Endless_Bag is { IsDestroyed: false };
        if (!bagExists && isAIplayerAvailable && QEL_AIPlayer.AI_Wrist is { IsDestroyed: false } wrist) GiveBagToRobber(wrist);
        PlayerObj.StoreNextStreets(nHeroAdjPath);
        if (Hero_Shadow is { } shadow) shadow.IsActive = true;
        QEL_Constants.splPowers_Chase_placedObj = new float[4, 4];
        QEL_Constants.splPowers_Chase_LastPlacedTime = GameTime;
        QEL_Constants.Interval_Coin = 60;
        PlayerObj.ShowGiven_Streets(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse, true, true);
        nTotFps = nTotSec = 0;
        if (!IsInRace && QEL_GameView.Inst_Canvas) QEL_GameView.inst.UpdateHiddenRunDisplay();
        QEL_GameView.nTimeValueForTimeBasedMsn = 0;
    }

    private void GiveBagToRobber(SceneObject robberWrist)
    {
        EndlessBag_Creation(robberWrist);
        if (Endless_Bag is not { } bag) return;
        bag.Position = robberWrist.Position + new Vector3(0.09f, -0.03f, 0);
        bag.Angles = new(0, 90, 0);
    }
}
