using System.Numerics;
using Engine;
using static Game.Touch_Swipe_Action;

namespace Game;

// Moves the hero, who always keeps running: along a street, across the junction at its end, and onto the next street.
public sealed partial class QEL_Hero
{
    private const float PlacementPartOfStreet = 0.2f;

    // ---- The hero's place on the current curve

    /// <summary>The hero's position on the current <see cref="Curve"/>, which leads from one waypoint to the next.</summary>
    public float fDistBw2Points;

    /// <summary>The street and the waypoint at the end of the current curve. The search for points further ahead begins there.</summary>
    public int pathIDFrFindingPosBasedGivenDist = -1, StrtPosIDFrFindingPosBasedGivenDist = -1;

    public Vector3[] NeededPos = new Vector3[6]; // the result of this search

    /// <summary>
    /// The point of the street's centre line beside the hero: two frames ago, one frame ago and now. The game itself doesn't read the first one.
    /// </summary>
    public Vector3 playerbeforePrevPos, PlayerprevPos, PlayerCurPos;

    public Vector3 movingDirOfPlayer; // the direction of the centre line
    public Vector3 crossProductVal; // the direction to its right
    public Vector3 nextExpectedPos; // the hero's position in his lane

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

    public void Movement()
    {
        if (PlayerObj.bMovingFinishdInPath)
        {
            crossJunction();
            return;
        }
        PlayerMovement();
        // If the hero has reached a junction, move him on in the same frame, otherwise he would stand still for one frame at each junction.
        if (PlayerObj.bMovingFinishdInPath) crossJunction();
        else if (bGameOver) return; // no new objects appear after the end of a run
        else if (bMissionManualEnding) closeEndGate();
        else if (nAIPlayerActionState == 0 && PartialObjPlacement_curStep < QEL_Constants.PartialObjPlacement_MaxStep && HasObjectsOnStreets)
            PartialObjPlacementTechnique();
        else PlayerObj.showMoreCoins();
    }

    private bool HasObjectsOnStreets =>
        IsChase && QEL_AIPlayer.AI_PlayerObj is { nEnergyMeter: > 0.05f }
        || OnMission && nMissionID >= Lesson.Coins && nMissionID != QEL_Constants.nBB_Demo_LevelID
        || InDailyChallenge || Racing;

    // ---- Crossing the junction between two streets

    private void crossJunction()
    {
        if (!bSelectDataFrMovingBWPath) beginCrossing();
        MovingInBetweenPath(PlayerObj._curPos, PlayerObj._nextPos, PlayerObj._prevPos, PlayerObj._nextToTarPos);
        if (!PlayerObj.bMovingFinishdInPath) enterPath();
        if (!bHeroPathSelctionUptoReachAnotherPathEndFinishd) pathSelctionUptoReachAnotherPathEnd();
    }

    private void beginCrossing()
    {
        PlayerObj.BeginCrossing(PlayerCurPos, movingDirOfPlayer);
        fDistBw2Points = 0;
        (pathIDFrFindingPosBasedGivenDist, StrtPosIDFrFindingPosBasedGivenDist) = (PlayerObj.currentPathIndex, PlayerObj.EntryWaypoint);
        bSelectDataFrMovingBWPath = true;
    }

    private void enterPath()
    {
        QEL_PathInfo p = PlayerObj;
        int path = p.currentPathIndex;
        bHeroPathSelctionUptoReachAnotherPathEndFinishd = true;
        bSelectDataFrMovingBWPath = bTurning = bSplTurning = false;
        nCoinSoundIdx = 0;
        beginPlacement();
        p.pObj.ObjListInCurPathOfHero = p.objDetInGivenPath(path);
        p.pObj.nPathID = path;
        if (nSound == 0) playStreetSound(path);

        if (!bGameOver && InLesson && nMissionID is Lesson.Throw or Lesson.Kick) p.tutorial_ObjPlacing_AdjPath(nMissionID, path, p.bTraverseReverse);
        if (Heroine is { IsVisible: true } && !IsOnMission(MissionTypes.MT_BringBackHere)) Heroine.IsActive = false;
        if (p.bTraverseReverse) turnSpeedArrows();
        storeNeighbours(nHeroAdjPath);
        if (IsChase && !bGameOver && Now - QEL_Constants.splPowers_Chase_LastPlacedTime > QEL_Constants.splPowers_Chase_Interval)
            p.splPowersInfoSelection_Chase(path);
        p.ShowGiven_Streets(path, p.bTraverseReverse, true, false);
    }

    /// <summary>Starts the placement of objects on the streets ahead. It takes place in small steps, while the hero runs the first fifth of his street.</summary>
    private void beginPlacement()
    {
        PartialObjPlacement_curStep = 0;
        PartialObjPlacement_MinDist =
            PlayerObj.pathLength[PlayerObj.currentPathIndex] * PlacementPartOfStreet / QEL_Constants.PartialObjPlacement_MaxStep;
    }

    private void storeNeighbours(List<int> into)
    {
        into.Clear();
        for (int side = 0; side < 3; side++)
            into.Add(PlayerObj.getAdjPathID(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse, side));
    }

    private void playStreetSound(int path)
    {
        (SoundIdx sound, float volume) = (LOCATIONS_TYPE)PlayerObj.pathLocation[path] switch
        {
            LOCATIONS_TYPE.LT_Forest => (SoundIdx.Sound_Forest, 1f),
            LOCATIONS_TYPE.LT_Market => (SoundIdx.Sound_Market, 0.1f),
            LOCATIONS_TYPE.LT_Bridge => (path is 16 or 20 or 24 ? SoundIdx.Sound_Wind : SoundIdx.Sound_Water, 0.2f),
            _ => (SoundIdx.Sound_None, 0f),
        };
        if (sound != SoundIdx.Sound_None)
            playEnvironmentSound((int)sound, 0, PlayerObj.Waypoint(path, PlayerObj.pointCount[path] / 2), volume,
                true, true, 8, PlayerObj.pathLength[path] * 0.5f - 2);
    }

    // The power-ups that change the speed are arrows on the street. They have to point in the hero's direction, so they are turned round if he runs
    // the street in reverse.
    private void turnSpeedArrows()
    {
        foreach (QEL_ObjInfo thing in PlayerObj.pObj.ObjListInCurPathOfHero)
        {
            if ((SplPowerId)thing.objID is not (SplPowerId.SpeedUp or SplPowerId.SpeedDown)) continue;
            SceneObject? power = QEL_ObjPlacing.splPowersInstanceList.Find(o => o.Position.NearlyEqualsFromAbove(thing.ObjPos));
            if (power is null) continue;

            Vector3 angles = power.Angles;
            power.Angles = angles with { Y = angles.Y - 180 };
            if (PlayerObj.pObj.splPowersObj_PlacedDetails.Find(o => o.ObjPos.NearlyEqualsFromAbove(power.Position)) is { } placed)
                placed.objRot.Z = angles.Y - 180;
        }
    }

    // ---- Running along a street

    public void PlayerMovement()
    {
        if (PlayerObj.bTotalTarReached) leavePath();
        else moveAlongStreet();
    }

    private void moveAlongStreet()
    {
        QEL_PathInfo p = PlayerObj;
        setControlPoints();
        MovingInPath(p._curPos, p._nextPos, p._prevPos, p._nextToTarPos);
        if (p.bTargetReached) p.PassWaypoint();
    }

    private Curve setControlPoints()
    {
        (pathIDFrFindingPosBasedGivenDist, StrtPosIDFrFindingPosBasedGivenDist) = (PlayerObj.currentPathIndex, PlayerObj.NextWaypoint);
        return PlayerObj.CurveToNextWaypoint();
    }

    /// <summary>Moves the hero on for one frame, along the curve with the control points prevpos, curpos, nextpos and endpos.</summary>
    public bool MovingInPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        storePreviousPoints();
        var stretch = new Curve(prevpos, curpos, nextpos, endpos);
        setCurvePoint(PlayerObj.Advance(ref stretch, ref fDistBw2Points, NeededPos));
        PlayerObj.fDistFrmStrtPnt += Vector3.Distance(PlayerCurPos, PlayerprevPos);
        moveModel();
        if (!PlayerObj.bTargetReached) lookAlong(stretch);
        return false;
    }

    /// <summary>
    /// Moves the hero back by a distance, but at most to the last waypoint that he has passed. Does nothing if he is between two streets.
    /// </summary>
    private void stepBack(float distance)
    {
        if (PlayerObj.bMovingFinishdInPath || PlayerObj.bTotalTarReached) return;

        float place = Math.Max(0, fDistBw2Points - distance);
        PlayerObj.fDistFrmStrtPnt -= fDistBw2Points - place;
        fDistBw2Points = place;
        Vector3 point = setControlPoints().At(place);
        PlayerprevPos = point - movingDirOfPlayer;
        setCurvePoint(point);
        player.Position = nextExpectedPos;
    }

    /// <summary>
    /// Finds the point at a distance beyond the end of the current curve and stores it in <see cref="NeededPos"/>. At the end of the street the
    /// search continues straight on, even if the player has requested a turn, because the hero looks towards this point and must not turn
    /// before the corner. Returns false if there is no such point.
    /// </summary>
    private bool findPointAhead(float distance) => PlayerObj.FindPointAhead(
        pathIDFrFindingPosBasedGivenDist, StrtPosIDFrFindingPosBasedGivenDist, distance, PlayerObj.bTraverseReverse, 0, NeededPos);

    private void storePreviousPoints() => (playerbeforePrevPos, PlayerprevPos) = (PlayerprevPos, PlayerCurPos);

    private void setCurvePoint(Vector3 point)
    {
        const float leastStep = 0.0005f;
        PlayerCurPos = point;
        // From a very short step, no exact direction can be calculated. The old direction is kept, otherwise the hero could jump out of his lane.
        if (Vector3.Distance(point, PlayerprevPos) > leastStep) movingDirOfPlayer = (point - PlayerprevPos).Normalized();
        crossProductVal = Vector3.Cross(WorldSpace.Up, movingDirOfPlayer);
        nextExpectedPos = point + crossProductVal * offset_Laneoffset;
    }

    private void moveModel()
    {
        PlayerObj.fTotDistTraveled += Vector3.Distance(player.Position, nextExpectedPos);
        player.Position = nextExpectedPos;
    }

    // Turns the hero towards a point in his lane that is always equally far ahead. Otherwise he would suddenly turn at each waypoint of a bend.
    private void lookAlong(Curve stretch)
    {
        if (bTurning || bCanTurnDisable()) return;

        float ahead = fDistBw2Points + 0.5f;
        if (stretch.Length > ahead) player.LookAt(stretch.At(ahead) + crossProductVal * offset_Laneoffset);
        else if (findPointAhead(ahead - stretch.Length)) player.LookAt(pointAhead() + laneOffsetAhead());
    }

    // Returns the point that was found and stored last, on the curve of the centre line.
    private Vector3 pointAhead() => QEL_PathInfo.CurvePoints(
        NeededPos[1], NeededPos[2], NeededPos[3], NeededPos[4], Vector3.Distance(NeededPos[0], NeededPos[2]));

    // Leads from that point into the hero's lane.
    private Vector3 laneOffsetAhead() => QEL_PathInfo.RightOf(NeededPos[3] - NeededPos[2]) * offset_Laneoffset;

    // ---- At the end of a street

    private void leavePath()
    {
        chooseSide();
        storeNeighbours(PlayerObj.nAdjpathToCurPath);
        bool refused = bCanTurnDisable();
        if (refused) bTurning = false;

        PlayerObj.RememberEnd();
        bNxtPathAvail = !IsStoppedByGate(refused, out int side) && PlayerObj.EnterNextStreet(side, true);
        if (bNxtPathAvail)
        {
            PlayerObj.bMovingFinishdInPath = true;
            // If the player hasn't requested a turn yet, he can still do so in the first half of the junction.
            if (!IsSideRequested) bHeroPathSelctionUptoReachAnotherPathEndFinishd = false;
        }
        else if (IsCatchInProgress) QEL_AnimStatesCntrler.FinalAnimation = FinalAnimation.HeroDone;
        else if (CanLose && HeroMovingInDeadEnds())
        {
            playSound(SoundIdx.Sound_HumanRoll);
            GameOver_AnimationSelection(3);
            // Use the animation in which the hero runs on into the wall, because it is still a few steps ahead.
            QEL_AnimStatesCntrler.HeroAnimator!.SetSlotClip("crash", "into_wall");
        }
        if (!refused) RequestedAction = None;
        playEnvironmentSound(0, 1, player.Position, 0.6f, false, true, 0, 0);
    }

    private void chooseSide()
    {
        if (isAIplayerAvailable && bLevelUp) followCaughtRobber();
        else if (RunsThroughObstacles && RequestedAction == None) nUserInput = selectpathNearToAI();
        if (IsProtectedByTools) nUserInput = selectpathNearToAI();
    }

    private void followCaughtRobber()
    {
        for (int draw = 0; draw <= 50; draw++)
        {
            nUserInput = QEL_GameView.RandomValueGen_Obj(
                0, 3, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_Hero, "sysRandomWithSeed_Hero");
            int next = PlayerObj.getAdjPathID(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse, nUserInput);
            if (next != -1 && next == QEL_AIPlayer.AI_PlayerObj!.currentPathIndex) return;
        }
    }

    // The gate at the end of street 17 stops the hero if he doesn't turn. If he currently runs through obstacles, he turns right instead.
    private bool IsStoppedByGate(bool refused, out int side)
    {
        side = refused ? 0 : nUserInput;
        bool atGate = !refused && PlayerObj is { currentPathIndex: 17, bTraverseReverse: false, currentPoint: 45 }
            && QEL_PathInfo.AreGatesClosed && (RequestedAction == None || RunsThroughObstacles);
        if (!atGate) return false;
        if (RunsThroughObstacles)
        {
            side = 2;
            return false;
        }
        collidedWithPathEndGate = true;
        return true;
    }

    /// <summary>Lets the player turn the hero while he is crossing a junction straight on, as long as he is in the first half of the junction.</summary>
    public void pathSelctionUptoReachAnotherPathEnd()
    {
        QEL_PathInfo p = PlayerObj;
        if (Vector3.Distance(p._curPos, PlayerCurPos) >= 0.5f * Vector3.Distance(p._curPos, p._nextPos))
        {
            bHeroPathSelctionUptoReachAnotherPathEndFinishd = true;
            return;
        }
        if (!IsSideRequested) return;
        int wanted = p.nAdjpathToCurPath[nUserInput];
        if (wanted == -1 || wanted == p.currentPathIndex || IsBlockedInLesson(wanted)) return;

        bHeroPathSelctionUptoReachAnotherPathEndFinishd = true;
        if (bCanTurnDisable())
        {
            bTurning = false;
            return;
        }
        // At the end of an alley, the search for the next street depends on whether the hero has run the alley in reverse.
        p.bTraverseReverse = p.bTravRevFrPrevPath;
        bNxtPathAvail = p.EnterNextStreet(nUserInput, true);
        RequestedAction = None;
        beginCrossing();
    }

    /// <summary>Whether the hero can't turn to the requested side now. He then changes his lane instead.</summary>
    public bool bCanTurnDisable()
    {
        int path = PlayerObj.currentPathIndex;
        bool reversed = PlayerObj.bTraverseReverse;
        if (path > QEL_Constants.singleLanePathStartID && path != 33) return false;
        if (gate1 is { IsVisible: true } && (path, reversed, RequestedAction) is (15 or 19, false, Swipe_Left) or (4, false, Swipe_Right) or (19, true, Swipe_Right)) return true;
        if (IsSideRequested && IsBlockedInLesson(NeighbourStreet(nUserInput))) return true;
        return isAIplayerAvailable && PlayerObj.HasLaneBeside(offset_Laneoffset, RequestedAction) && leadsAwayFromRobber();
    }

    // In a lesson, the hero can't turn into a street with tyres right behind the corner, because the player would see them too late.
    private bool IsBlockedInLesson(int street) => InFirstLessons && PlayerObj.IsBlockedInLesson(street);

    /// <summary>
    /// Whether the robber is on one of the streets that follow, and the requested turn leads to another one.
    /// </summary>
    private bool leadsAwayFromRobber()
    {
        int robber = QEL_AIPlayer.AI_PlayerObj!.currentPathIndex;
        if (PlayerObj.bMovingFinishdInPath) return PlayerObj.currentPathIndex == robber;

        int straight = NeighbourStreet(0), wanted = NeighbourStreet(nUserInput);
        if (straight == -1 || wanted == -1) return false;
        if (robber != straight && robber != NeighbourStreet(1) && robber != NeighbourStreet(2)) return false;
        return wanted != robber || straight == robber;
    }

    private int NeighbourStreet(int side) => PlayerObj.getAdjPathID(PlayerObj.currentPathIndex, PlayerObj.bTraverseReverse, side);

    /// <summary>
    /// Returns the side (0: straight on, 1: left, 2: right) that leads towards the robber. Without a robber, returns the first side on which a
    /// street follows.
    /// </summary>
    public int selectpathNearToAI()
    {
        QEL_PathInfo p = PlayerObj;
        if (!isAIplayerAvailable)
        {
            if (p.next(0).Exists) return 0;
            return p.next(1).Exists ? 1 : 2;
        }
        for (int side = 0; side < 3; side++)
            if (p.next(side) is { Exists: true } nextStreet && nextStreet.Path == QEL_AIPlayer.AI_PlayerObj!.currentPathIndex) return side;

        Vector3 toRobber = (QEL_AIPlayer.AI_Player!.Position - player.Position).Normalized();
        movingDirOfPlayer = (PlayerCurPos - PlayerprevPos).Normalized();
        Vector3 from = p.Waypoint(p.currentPathIndex, Math.Min(p.currentPoint, p.pointCount[p.currentPathIndex] - 1)) + movingDirOfPlayer * 0.25f;
        int best = 0;
        float smallest = float.MaxValue;
        for (int side = 0; side < 3; side++)
        {
            NextStreet nextStreet = p.next(side);
            if (!nextStreet.Exists) continue;
            float angle = toRobber.AngleTo((p.Waypoint(nextStreet.Path, nextStreet.FirstWaypoint) - from).Normalized());
            if (angle <= smallest) (best, smallest) = (side, angle);
        }
        return best;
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

    private void closeEndGate()
    {
        if ((PlayerObj.InAlley ? singleLane_missionEndWall : missionEndWall) is not { IsDestroyed: false } gate)
        {
            createEndingWall();
            return;
        }
        if (Vector3.Distance(gate.Position, player.Position) <= 3.5f) closeGate(gate);
    }

    /// <summary>Closes a gate, unless it has been closed before.</summary>
    internal void closeGate(SceneObject gate)
    {
        // AutoPlayClipName also marks a gate that has been closed.
        if (gate.FindInChildren<ClipPlayer>() is not { AutoPlayClipName: "" } shutter) return;
        shutter.Play();
        shutter.AutoPlayClipName = "close";
        playSound(SoundIdx.Sound_GateClose);
    }

    private void clearMovement()
    {
        bSelectDataFrMovingBWPath = PlayerObj.bMovingFinishdInPath = false;
        bNxtPathAvail = bHeroPathSelctionUptoReachAnotherPathEndFinishd = true;
        fprevOffet = offset_Laneoffset = fLaneTempOffset = centerOffset = fDestinationLaneOffset = fTimeOffsetChange = 0;
        bTurning = bLeftLaneShift = bRightLaneShift = bSplTurning = collidedWithPathEndGate = false;
        fDistBw2Points = PlayerObj.fTotDistTraveled = 0;
        PlayerObj.ClearHistory();
        pathIDFrFindingPosBasedGivenDist = StrtPosIDFrFindingPosBasedGivenDist = -1;
        movingDirOfPlayer = crossProductVal = Vector3.Zero;
        nCoinSoundIdx = 0;
        PlayerObj.prevPathIndex = -1;
    }
}
