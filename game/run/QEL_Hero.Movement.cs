using System.Numerics;
using Engine;
using static Game.Touch_Swipe_Action;

namespace Game;

// Moves the hero along the streets and across the junctions.
public sealed partial class QEL_Hero
{
    private const float PlacementFractionOfStreet = 0.2f;

    // ---- The hero's place on the current curve

    /// <summary>The hero's position on the current <see cref="Curve"/>, which leads from one waypoint to the next.</summary>
    public float fDistBw2Points;

    /// <summary>
    /// The point of the street's centre line beside the hero: two frames ago, one frame ago and now. The game itself doesn't read the first one.
    /// </summary>
    public Vector3 playerbeforePrevPos, PlayerprevPos, PlayerCurPos;

    public Vector3 movingDirOfPlayer; // the direction of the centre line
    public Vector3 nextExpectedPos; // the hero's position in his lane

    private StreetRunner Runner => new()
    {
        Path = PlayerObj, Model = player, LaneOffset = offset_Laneoffset, CurvePosition = ref fDistBw2Points, HasJunctionCurve = ref bSelectDataFrMovingBWPath,
        CenterLinePoint = ref PlayerCurPos, PreviousCenterLinePoint = ref PlayerprevPos, Direction = ref movingDirOfPlayer, LanePosition = ref nextExpectedPos,
    };

    // ---- Turns and the next street

    public bool bTurning; // the end of the street is near, so that a swipe to the side requests a turn
    public bool bSplTurning; // the game itself never sets this
    public bool bNxtPathAvail; // a street follows on the requested side
    public bool collidedWithPathEndGate; // a closed gate has stopped the hero
    public bool bSelectDataFrMovingBWPath; // the curve across the junction has been calculated
    public bool bHeroPathSelctionUptoReachAnotherPathEndFinishd = true; // it is too late to turn at the junction that the hero is crossing
    public List<int> nHeroAdjPath = []; // the indices of the streets that follow: straight on, left and right, or -1

    // ---- Objects that are placed when the hero enters a street

    public int PartialObjPlacement_curStep; // the next step of the placement
    public float PartialObjPlacement_MinDist; // the distance that the hero runs between two steps
    public SceneObject? missionEndWall, singleLane_missionEndWall;
    public int nCoinSoundIdx;

    /// <summary>Moves the hero on for one frame. On a street, also places objects on the next streets.</summary>
    public void Movement()
    {
        playerbeforePrevPos = PlayerprevPos;
        if (!PlayerObj.bMovingFinishdInPath) PlayerMovement();
        // Begin to cross a junction in the frame in which the hero leaves his street, otherwise he would stop for one frame.
        if (PlayerObj.bMovingFinishdInPath) UpdateJunctionCrossing();
        else if (bGameOver) return; // no new objects appear after the end of a run
        else if (bMissionManualEnding) CloseGateAtMissionEnd();
        else if (CatchState == ActionState_AI.ActionState_None
            && PartialObjPlacement_curStep < QEL_Constants.PartialObjPlacement_MaxStep && ShouldPlaceStreetObjects)
            PartialObjPlacementTechnique();
        else PlayerObj.ShowHiddenCoins();
    }

    private bool ShouldPlaceStreetObjects =>
        IsInChase && QEL_AIPlayer.AI_PlayerObj is { nEnergyMeter: > 0.05f }
        || IsInMission && nMissionID >= Lesson.CoinsIndex && nMissionID != QEL_Constants.nBB_Demo_LevelID
        || IsInDailyChallenge || IsInRace;

    // ---- Crossing the junction between two streets

    private void UpdateJunctionCrossing()
    {
        if (Runner.CrossJunction()) EnterStreet();
        if (!bHeroPathSelctionUptoReachAnotherPathEndFinishd) pathSelctionUptoReachAnotherPathEnd();
    }

    private void EnterStreet()
    {
        QEL_PathInfo heroPath = PlayerObj;
        int streetIndex = heroPath.currentPathIndex;
        bHeroPathSelctionUptoReachAnotherPathEndFinishd = true;
        bTurning = bSplTurning = false;
        nCoinSoundIdx = 0;
        StartObjectPlacement();
        heroPath.pObj.ObjListInCurPathOfHero = heroPath.objDetInGivenPath(streetIndex);
        heroPath.pObj.nPathID = streetIndex;
        if (IsSoundOn) PlayStreetSound(streetIndex);

        if (!bGameOver && IsInLesson && nMissionID is Lesson.ThrowIndex or Lesson.KickIndex)
            heroPath.tutorial_ObjPlacing_AdjPath(nMissionID, streetIndex, heroPath.bTraverseReverse);
        if (Heroine is { IsVisible: true } && !IsMissionOfType(MissionTypes.MT_BringBackHere)) Heroine.IsActive = false;
        if (heroPath.bTraverseReverse) TurnSpeedArrows();
        heroPath.StoreNextStreets(nHeroAdjPath);
        if (IsInChase && !bGameOver && GameTime - QEL_Constants.splPowers_Chase_LastPlacedTime > QEL_Constants.splPowers_Chase_Interval)
            heroPath.splPowersInfoSelection_Chase(streetIndex);
        heroPath.ShowGiven_Streets(streetIndex, heroPath.bTraverseReverse, true, false);
    }

    /// <summary>Starts to place objects on the next streets. This is spread over the first fifth of the hero's current street.</summary>
    private void StartObjectPlacement()
    {
        PartialObjPlacement_curStep = 0;
        PartialObjPlacement_MinDist =
            PlayerObj.pathLength[PlayerObj.currentPathIndex] * PlacementFractionOfStreet / QEL_Constants.PartialObjPlacement_MaxStep;
    }

    private void PlayStreetSound(int streetIndex)
    {
        (SoundIdx sound, float volume) = (LOCATIONS_TYPE)PlayerObj.pathLocation[streetIndex] switch
        {
            LOCATIONS_TYPE.LT_Forest => (SoundIdx.Sound_Forest, 1f),
            LOCATIONS_TYPE.LT_Market => (SoundIdx.Sound_Market, 0.1f),
            LOCATIONS_TYPE.LT_Bridge => (streetIndex is 16 or 20 or 24 ? SoundIdx.Sound_Wind : SoundIdx.Sound_Water, 0.2f),
            _ => (SoundIdx.Sound_None, 0f),
        };
        if (sound != SoundIdx.Sound_None)
            playEnvironmentSound((int)sound, 0, PlayerObj.GetWaypoint(streetIndex, PlayerObj.pointCount[streetIndex] / 2), volume,
                true, true, 8, PlayerObj.pathLength[streetIndex] * 0.5f - 2);
    }

    // Turns the speed power-ups, which are arrows on the street, in the hero's direction.
    private void TurnSpeedArrows()
    {
        foreach (QEL_ObjInfo streetObject in PlayerObj.pObj.ObjListInCurPathOfHero)
        {
            if ((SplPowerId)streetObject.objID is not (SplPowerId.SpeedUp or SplPowerId.SpeedDown)) continue;
            SceneObject? arrow = QEL_ObjPlacing.splPowersInstanceList.Find(o => o.Position.NearlyEqualsIgnoringHeight(streetObject.ObjPos));
            if (arrow is null) continue;

            Vector3 angles = arrow.Angles;
            arrow.Angles = angles with { Y = angles.Y - 180 };
            if (PlayerObj.pObj.splPowersObj_PlacedDetails.Find(o => o.ObjPos.NearlyEqualsIgnoringHeight(arrow.Position)) is { } arrowRecord)
                arrowRecord.objRot.Z = angles.Y - 180;
        }
    }

    // ---- Running along a street

    /// <summary>Moves the hero on for one frame along his street. At its end, chooses the next street.</summary>
    public void PlayerMovement()
    {
        if (PlayerObj.bTotalTarReached) LeaveStreet();
        else Runner.MoveAlongStreet(looksAhead: !bTurning && !bCanTurnDisable());
    }

    /// <summary>Moves the hero back, but at most to the last waypoint. Does nothing while he crosses a junction.</summary>
    private void MoveHeroBack(float distance)
    {
        if (PlayerObj.bMovingFinishdInPath || PlayerObj.bTotalTarReached) return;

        float curvePosition = Math.Max(0, fDistBw2Points - distance);
        PlayerObj.fDistFrmStrtPnt -= fDistBw2Points - curvePosition;
        fDistBw2Points = curvePosition;
        Vector3 point = PlayerObj.CalculateCurveToNextWaypoint().GetPoint(curvePosition);
        PlayerprevPos = point - movingDirOfPlayer;
        Runner.SetCenterLinePoint(point);
        player.Position = nextExpectedPos;
    }

    // ---- At the end of a street

    private void LeaveStreet()
    {
        ChooseNextSide();
        bool isTurnRefused = bCanTurnDisable();
        if (isTurnRefused) bTurning = false;

        PlayerObj.StoreStreetEnd();
        bNxtPathAvail = !IsStoppedByGate(isTurnRefused, out int side) && PlayerObj.TryEnterNextStreet(side, true);
        if (bNxtPathAvail)
        {
            // The player can still request a turn in the first half of the junction.
            if (!IsSideSwipeRequested) bHeroPathSelctionUptoReachAnotherPathEndFinishd = false;
        }
        else if (IsCatchInProgress) QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.HeroFinished;
        else if (CanLoseRun && HeroMovingInDeadEnds())
        {
            playSound(SoundIdx.Sound_HumanRoll);
            GameOver_AnimationSelection(3);
            // The wall is still a few steps ahead, so use the animation in which the hero runs on first.
            BodyAnimator.SetSlotClip("crash", "into_wall");
        }
        if (!isTurnRefused) RequestedAction = NoAction;
        StopEnvironmentSound();
    }

    private void ChooseNextSide()
    {
        if (isAIplayerAvailable && bLevelUp) TurnTowardsCaughtRobber();
        else if (CanRunThroughObstacles && RequestedAction == NoAction) nUserInput = selectpathNearToAI();
        if (IsProtectedByDevTools) nUserInput = selectpathNearToAI();
    }

    private void TurnTowardsCaughtRobber()
    {
        for (int attempt = 0; attempt <= 50; attempt++)
        {
            nUserInput = RandomStreams.StartStreetsAndChallenges(0, Side.Count);
            int nextStreetIndex = PlayerObj.getAdjPathID(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse, nUserInput);
            if (nextStreetIndex != -1 && nextStreetIndex == QEL_AIPlayer.AI_PlayerObj!.currentPathIndex) return;
        }
    }

    // The gate at the end of street 17 stops the hero if he doesn't turn. If he currently runs through obstacles, he turns right instead.
    private bool IsStoppedByGate(bool isTurnRefused, out int side)
    {
        side = isTurnRefused ? Side.Straight : nUserInput;
        bool isAtGate = !isTurnRefused && PlayerObj is { currentPathIndex: 17, bTraverseReverse: false, currentPoint: 45 }
            && QEL_PathInfo.IsAnyGateClosed && (RequestedAction == NoAction || CanRunThroughObstacles);
        if (!isAtGate) return false;
        if (CanRunThroughObstacles)
        {
            side = Side.Right;
            return false;
        }
        collidedWithPathEndGate = true;
        return true;
    }

    /// <summary>Lets the player turn the hero in the first half of a junction that he crosses straight on.</summary>
    public void pathSelctionUptoReachAnotherPathEnd()
    {
        QEL_PathInfo heroPath = PlayerObj;
        if (Vector3.Distance(heroPath._curPos, PlayerCurPos) >= 0.5f * Vector3.Distance(heroPath._curPos, heroPath._nextPos))
        {
            bHeroPathSelctionUptoReachAnotherPathEndFinishd = true;
            return;
        }
        if (!IsSideSwipeRequested) return;
        int wantedStreetIndex = heroPath.nAdjpathToCurPath[nUserInput];
        if (wantedStreetIndex == -1 || wantedStreetIndex == heroPath.currentPathIndex || IsStreetBlockedInLesson(wantedStreetIndex)) return;

        bHeroPathSelctionUptoReachAnotherPathEndFinishd = true;
        if (bCanTurnDisable())
        {
            bTurning = false;
            return;
        }
        bNxtPathAvail = heroPath.TryEnterNextStreet(nUserInput, true);
        RequestedAction = NoAction;
        Runner.StartJunction();
    }

    /// <summary>Whether the hero can't turn to the requested side now, and changes lanes instead.</summary>
    public bool bCanTurnDisable()
    {
        int streetIndex = PlayerObj.currentPathIndex;
        bool isReversed = PlayerObj.bTraverseReverse;
        if (streetIndex > QEL_Constants.singleLanePathStartID && streetIndex != 33) return false;
        bool isTurnTowardsGate =
            (streetIndex, isReversed, RequestedAction) is (15 or 19, false, Swipe_Left) or (4, false, Swipe_Right) or (19, true, Swipe_Right);
        if (isTurnTowardsGate && gate1 is { IsVisible: true }) return true;
        if (IsSideSwipeRequested && IsStreetBlockedInLesson(GetNextStreetIndex(nUserInput))) return true;
        return isAIplayerAvailable && PlayerObj.HasLaneBeside(offset_Laneoffset, RequestedAction) && DoesTurnLeadAwayFromRobber();
    }

    /// <summary>Whether a turn is postponed, because the hero is still changing lanes and the turn would lead away from the robber.</summary>
    public bool canPreventCameraJerk()
    {
        float outerLane = PlayerObj.fTotalOffsetDeviation;
        bool isChangingLane = RequestedAction == Swipe_Left && offset_Laneoffset < 0 && offset_Laneoffset != -outerLane
            || RequestedAction == Swipe_Right && offset_Laneoffset > 0 && offset_Laneoffset != outerLane;
        return isAIplayerAvailable && isChangingLane && DoesTurnLeadAwayFromRobber();
    }

    // In a lesson, the hero can't turn into a street with tyres right behind the corner, because the player would see them too late.
    private bool IsStreetBlockedInLesson(int streetIndex) => IsInFirstLessons && PlayerObj.IsBlockedInLesson(streetIndex);

    private bool DoesTurnLeadAwayFromRobber()
    {
        int robberStreetIndex = QEL_AIPlayer.AI_PlayerObj!.currentPathIndex;
        if (PlayerObj.bMovingFinishdInPath) return PlayerObj.currentPathIndex == robberStreetIndex;

        int straightStreetIndex = GetNextStreetIndex(Side.Straight), wantedStreetIndex = GetNextStreetIndex(nUserInput);
        if (straightStreetIndex == -1 || wantedStreetIndex == -1) return false;
        if (robberStreetIndex != straightStreetIndex && robberStreetIndex != GetNextStreetIndex(Side.Left)
            && robberStreetIndex != GetNextStreetIndex(Side.Right)) return false;
        return wantedStreetIndex != robberStreetIndex || straightStreetIndex == robberStreetIndex;
    }

    private int GetNextStreetIndex(int side) => PlayerObj.getAdjPathID(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse, side);

    /// <summary>Returns the <see cref="Side"/> that leads towards the robber. Without a robber, returns the first side with a street.</summary>
    public int selectpathNearToAI()
    {
        QEL_PathInfo heroPath = PlayerObj;
        if (!isAIplayerAvailable)
        {
            if (heroPath.GetNextStreet(Side.Straight).Exists) return Side.Straight;
            return heroPath.GetNextStreet(Side.Left).Exists ? Side.Left : Side.Right;
        }
        for (int side = 0; side < Side.Count; side++)
        {
            NextStreet nextStreet = heroPath.GetNextStreet(side);
            if (nextStreet.Exists && nextStreet.StreetIndex == QEL_AIPlayer.AI_PlayerObj!.currentPathIndex) return side;
        }

        Vector3 toRobber = (QEL_AIPlayer.AI_Player!.Position - player.Position).Normalized();
        movingDirOfPlayer = (PlayerCurPos - PlayerprevPos).Normalized();
        int waypointIndex = Math.Min(heroPath.currentPoint, heroPath.pointCount[heroPath.currentPathIndex] - 1);
        Vector3 referencePoint = heroPath.GetWaypoint(heroPath.currentPathIndex, waypointIndex) + movingDirOfPlayer * 0.25f;
        int bestSide = Side.Straight;
        float smallestAngle = float.MaxValue;
        for (int side = 0; side < Side.Count; side++)
        {
            NextStreet nextStreet = heroPath.GetNextStreet(side);
            if (!nextStreet.Exists) continue;
            float angle = toRobber.AngleTo((heroPath.GetWaypoint(nextStreet.StreetIndex, nextStreet.FirstWaypointIndex) - referencePoint).Normalized());
            if (angle <= smallestAngle) (bestSide, smallestAngle) = (side, angle);
        }
        return bestSide;
    }

    // ---- Placing objects on the street

    public void PartialObjPlacementTechnique()
    {
        int steps = QEL_Constants.PartialObjPlacement_MaxStep;
        float distance = PlayerObj.fDistFrmStrtPnt;
        if (distance > PartialObjPlacement_MinDist * steps)
        {
            while (PartialObjPlacement_curStep < steps) PlayerObj.objplaceInfo(PartialObjPlacement_curStep++);
        }
        else if (distance >= PartialObjPlacement_MinDist * PartialObjPlacement_curStep)
            PlayerObj.objplaceInfo(PartialObjPlacement_curStep++);
    }

    private void CloseGateAtMissionEnd()
    {
        if ((PlayerObj.IsInAlley ? singleLane_missionEndWall : missionEndWall) is not { IsDestroyed: false } gate)
        {
            createEndingWall();
            return;
        }
        if (Vector3.Distance(gate.Position, player.Position) <= 3.5f) CloseGate(gate);
    }

    /// <summary>Closes a gate if it is open.</summary>
    internal void CloseGate(SceneObject gate)
    {
        // "close" in AutoPlayClipName marks a closed gate.
        if (gate.FindInChildren<ClipPlayer>() is not { AutoPlayClipName: "" } gateClip) return;
        gateClip.Play();
        gateClip.AutoPlayClipName = "close";
        playSound(SoundIdx.Sound_GateClose);
    }

    private void ResetMovement()
    {
        bNxtPathAvail = bHeroPathSelctionUptoReachAnotherPathEndFinishd = true;
        LaneChange.PlaceInLane(0);
        fLaneTempOffset = centerOffset = 0;
        bTurning = bLeftLaneShift = bRightLaneShift = bSplTurning = collidedWithPathEndGate = false;
        PlayerObj.fTotDistTraveled = 0;
        PlayerObj.ClearPreviousStreet();
        nCoinSoundIdx = 0;
    }
}
