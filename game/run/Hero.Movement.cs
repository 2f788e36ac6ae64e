using System.Numerics;
using Engine;
using static Game.PlayerAction;

namespace Game;

// Moves the hero along the streets and across the junctions.
public sealed partial class Hero
{

    // ---- The hero's place on the current curve

    /// <summary>The hero's position on the current <see cref="Curve"/>, which leads from one waypoint to the next.</summary>
    public float CurvePosition;

    /// <summary>The point of the street's centre line beside the hero, in the previous frame and now.</summary>
    public Vector3 PreviousCenterLinePoint, CenterLinePoint;

    public Vector3 Direction; // the direction of the centre line
    public Vector3 LanePosition; // the hero's position in his lane

    private StreetRunner Runner => new()
    {
        Path = HeroPath, Model = Model, LaneOffset = LaneOffset, CurvePosition = ref CurvePosition, HasJunctionCurve = ref HasJunctionCurve,
        CenterLinePoint = ref CenterLinePoint, PreviousCenterLinePoint = ref PreviousCenterLinePoint,
        Direction = ref Direction, LanePosition = ref LanePosition,
    };

    // ---- Turns and the next street

    public bool CanTurn; // the end of the street is near, so that a swipe to the side requests a turn
    public bool IsTurnBlocked; // the game itself never sets this
    private bool hasNextStreet; // on the requested side
    public bool WasStoppedByGate;
    public bool HasJunctionCurve; // the hero's way across the junction has been calculated
    private bool isTooLateToTurn = true; // at the junction that the hero is crossing
    public List<int> NextStreetIndices = []; // the indices of the streets that follow: straight on, left and right, or -1

    // ---- Objects on the street

    public SceneObject? EndGate, AlleyEndGate;

    /// <summary>Moves the hero on for one frame. On a street, also places objects on the next streets.</summary>
    internal void Move()
    {
        if (!HeroPath.IsInJunction) MoveAlongStreet();
        // Begin to cross a junction in the frame in which the hero leaves his street, otherwise he would stop for one frame.
        if (HeroPath.IsInJunction) UpdateJunctionCrossing();
        else if (IsRunOver) return; // no new objects appear after the end of a run
        else if (IsLostByRules) CloseGateAtMissionEnd();
        else if (RobberCatch.State == CatchState.None && StreetFiller.HasNextStep && ShouldPlaceStreetObjects) StreetFiller.Update();
        else StreetFiller.ShowHiddenCoins();
    }

    private bool ShouldPlaceStreetObjects =>
        IsInChase && Robber.RobberPath is { EnergyLevel: > 0.05f }
        || IsInMission && LevelIndex >= Lesson.CoinsIndex && LevelIndex != Constants.BringBackLessonIndex
        || IsInDailyChallenge || IsInRace;

    // ---- Crossing the junction between two streets

    private void UpdateJunctionCrossing()
    {
        if (Runner.CrossJunction()) EnterStreet();
        if (!isTooLateToTurn) AllowLateTurn();
    }

    private void EnterStreet()
    {
        RunnerPath heroPath = HeroPath;
        int streetIndex = heroPath.CurrentStreetIndex;
        isTooLateToTurn = true;
        CanTurn = IsTurnBlocked = false;
        PickUps.StartNewStreet();
        StreetFiller.EnterStreet();
        if (IsSoundOn) PlayStreetSound(streetIndex);

        if (!IsRunOver && IsInLesson && LevelIndex is Lesson.ThrowIndex or Lesson.KickIndex)
            StreetFiller.PlaceLessonObjectsAhead(LevelIndex, streetIndex, heroPath.IsReversed);
        if (!IsMissionOfType(MissionType.BringBack)) GameView.SetVisible(Companion.Model, false);
        if (heroPath.IsReversed) ShownPickups.TurnSpeedArrows();
        heroPath.StoreNextStreets(NextStreetIndices);
        if (IsInChase && !IsRunOver && StreetFiller.PowerUps.IsChasePowerUpDue) StreetFiller.PlaceChasePowerUp(streetIndex);
        StreetModels.ShowStreetsAround(streetIndex, heroPath.IsReversed);
    }

    private void PlayStreetSound(int streetIndex)
    {
        (SoundEffect sound, float volume) = HeroPath.LocationTypes[streetIndex] switch
        {
            LocationType.Forest => (SoundEffect.Forest, 1f),
            LocationType.Market => (SoundEffect.Market, 0.1f),
            LocationType.Bridge => (streetIndex is 16 or 20 or 24 ? SoundEffect.Wind : SoundEffect.Water, 0.2f),
            _ => (SoundEffect.None, 0f),
        };
        if (sound == SoundEffect.None) return;
        Vector3 streetCenter = HeroPath.GetWaypoint(streetIndex, HeroPath.WaypointCounts[streetIndex] / 2);
        Sounds.PlayEnvironmentSound(sound, volume, streetCenter, fullVolumeDistance: 8, silentDistance: HeroPath.StreetLengths[streetIndex] / 2 - 2);
    }

    // ---- Running along a street

    /// <summary>Moves the hero on for one frame along his street. At its end, chooses the next street.</summary>
    private void MoveAlongStreet()
    {
        if (HeroPath.HasReachedStreetEnd) LeaveStreet();
        else Runner.MoveAlongStreet(looksAhead: !CanTurn && !IsTurnRefused());
    }

    /// <summary>Moves the hero back, but at most to the last waypoint. Does nothing while he crosses a junction.</summary>
    private void MoveHeroBack(float distance)
    {
        if (HeroPath.IsInJunction || HeroPath.HasReachedStreetEnd) return;

        float curvePosition = Math.Max(0, CurvePosition - distance);
        HeroPath.DistanceOnStreet -= CurvePosition - curvePosition;
        CurvePosition = curvePosition;
        Vector3 point = HeroPath.CalculateCurveToNextWaypoint().GetPoint(curvePosition);
        PreviousCenterLinePoint = point - Direction;
        Runner.SetCenterLinePoint(point);
        Model.Position = LanePosition;
    }

    // ---- At the end of a street

    private void LeaveStreet()
    {
        ChooseNextSide();
        bool isTurnRefused = IsTurnRefused();
        if (isTurnRefused) CanTurn = false;

        HeroPath.StoreStreetEnd();
        hasNextStreet = !IsStoppedByGate(isTurnRefused, out int side) && TryEnterNextStreet(side);
        if (hasNextStreet)
        {
            // The player can still request a turn in the first half of the junction.
            if (!IsSideSwipeRequested) isTooLateToTurn = false;
        }
        else if (RobberCatch.IsInProgress) AnimationControl.EndFinalAnimation();
        else if (Protection.CanLoseRun && MoveInDeadEnd())
        {
            PlaySound(SoundEffect.Tumble);
            Falls.LoseRunByFall(HeroFallKind.Bumping);
            // The wall is still a few steps ahead, so use the animation in which the hero runs on first.
            BodyAnimator.SetSlotClip("crash", "into_wall");
        }
        if (!isTurnRefused) RequestedAction = NoAction;
        Sounds.StopEnvironmentSound();
    }

    private void ChooseNextSide()
    {
        if (HasRobber && IsRobberCaught) TurnTowardsCaughtRobber();
        else if (Protection.CanRunThroughObstacles && RequestedAction == NoAction) RequestedSide = FindSideTowardsRobber();
        if (IsProtectedByDevTools) RequestedSide = FindSideTowardsRobber();
    }

    private void TurnTowardsCaughtRobber()
    {
        for (int attempt = 0; attempt <= 50; attempt++)
        {
            RequestedSide = RandomStreams.StartStreetsAndChallenges(0, Side.Count);
            int nextStreetIndex = HeroPath.GetNextStreetIndex(HeroPath.CurrentStreetIndex, HeroPath.IsReversed, RequestedSide);
            if (nextStreetIndex != -1 && nextStreetIndex == Robber.RobberPath.CurrentStreetIndex) return;
        }
    }

    // The gate at the end of street 17 stops the hero if he doesn't turn. If he currently runs through obstacles, he turns right instead.
    private bool IsStoppedByGate(bool isTurnRefused, out int side)
    {
        side = isTurnRefused ? Side.Straight : RequestedSide;
        bool isAtGate = !isTurnRefused && HeroPath is { CurrentStreetIndex: 17, IsReversed: false, WaypointNumber: 45 }
            && RunnerPath.IsAnyGateClosed && (RequestedAction == NoAction || Protection.CanRunThroughObstacles);
        if (!isAtGate) return false;
        if (Protection.CanRunThroughObstacles)
        {
            side = Side.Right;
            return false;
        }
        WasStoppedByGate = true;
        return true;
    }

    private bool TryEnterNextStreet(int side)
    {
        if (!HeroPath.TryEnterNextStreet(side)) return false;
        StreetFiller.PostponeNextHealthItem();
        return true;
    }

    /// <summary>Lets the player turn the hero in the first half of a junction that he crosses straight on.</summary>
    private void AllowLateTurn()
    {
        RunnerPath heroPath = HeroPath;
        Curve junctionCurve = heroPath.CurrentCurve;
        if (Vector3.Distance(junctionCurve.Start, CenterLinePoint) >= 0.5f * junctionCurve.Length)
        {
            isTooLateToTurn = true;
            return;
        }
        if (!IsSideSwipeRequested) return;
        int wantedStreetIndex = heroPath.NextStreetIndices[RequestedSide];
        if (wantedStreetIndex == -1 || wantedStreetIndex == heroPath.CurrentStreetIndex || IsStreetBlockedInLesson(wantedStreetIndex)) return;

        isTooLateToTurn = true;
        if (IsTurnRefused())
        {
            CanTurn = false;
            return;
        }
        hasNextStreet = TryEnterNextStreet(RequestedSide);
        RequestedAction = NoAction;
        Runner.StartJunction();
    }

    /// <summary>Whether the hero can't turn to the requested side now, and changes lanes instead.</summary>
    private bool IsTurnRefused()
    {
        int streetIndex = HeroPath.CurrentStreetIndex;
        bool isReversed = HeroPath.IsReversed;
        if (streetIndex > StreetMap.FirstAlleyIndex && streetIndex != 33) return false;
        bool isTurnTowardsGate =
            (streetIndex, isReversed, RequestedAction) is (15 or 19, false, Left) or (4, false, Right) or (19, true, Right);
        if (isTurnTowardsGate && FirstGate is { IsVisible: true }) return true;
        if (IsSideSwipeRequested && IsStreetBlockedInLesson(GetNextStreetIndex(RequestedSide))) return true;
        return HasRobber && RunnerPath.HasLaneBeside(LaneOffset, RequestedAction) && DoesTurnLeadAwayFromRobber();
    }

    /// <summary>Whether a turn is postponed, because the hero is still changing lanes and the turn would lead away from the robber.</summary>
    private bool IsTurnPostponed()
    {
        bool isChangingLane = RequestedAction == Left && LaneOffset < 0 && LaneOffset != Lane.Left
            || RequestedAction == Right && LaneOffset > 0 && LaneOffset != Lane.Right;
        return HasRobber && isChangingLane && DoesTurnLeadAwayFromRobber();
    }

    // In a lesson, the hero can't turn into a street with tyres right behind the corner, because the player would see them too late.
    private bool IsStreetBlockedInLesson(int streetIndex) => IsInFirstLessons && LessonObject.IsStreetBlocked(streetIndex);

    private bool DoesTurnLeadAwayFromRobber()
    {
        int robberStreetIndex = Robber.RobberPath.CurrentStreetIndex;
        if (HeroPath.IsInJunction) return HeroPath.CurrentStreetIndex == robberStreetIndex;

        int straightStreetIndex = GetNextStreetIndex(Side.Straight), wantedStreetIndex = GetNextStreetIndex(RequestedSide);
        if (straightStreetIndex == -1 || wantedStreetIndex == -1) return false;
        if (robberStreetIndex != straightStreetIndex && robberStreetIndex != GetNextStreetIndex(Side.Left)
            && robberStreetIndex != GetNextStreetIndex(Side.Right)) return false;
        return wantedStreetIndex != robberStreetIndex || straightStreetIndex == robberStreetIndex;
    }

    private int GetNextStreetIndex(int side) => HeroPath.GetNextStreetIndex(HeroPath.CurrentStreetIndex, HeroPath.IsReversed, side);

    /// <summary>Returns the <see cref="Side"/> that leads towards the robber. Without a robber, returns the first side with a street.</summary>
    private int FindSideTowardsRobber()
    {
        RunnerPath heroPath = HeroPath;
        if (!HasRobber)
        {
            if (heroPath.GetNextStreet(Side.Straight).Exists) return Side.Straight;
            return heroPath.GetNextStreet(Side.Left).Exists ? Side.Left : Side.Right;
        }
        for (int side = 0; side < Side.Count; side++)
        {
            NextStreet nextStreet = heroPath.GetNextStreet(side);
            if (nextStreet.Exists && nextStreet.StreetIndex == Robber.RobberPath.CurrentStreetIndex) return side;
        }

        Vector3 toRobber = (Robber.Model!.Position - Model.Position).Normalized();
        Direction = (CenterLinePoint - PreviousCenterLinePoint).Normalized();
        int waypointIndex = Math.Min(heroPath.WaypointNumber, heroPath.WaypointCounts[heroPath.CurrentStreetIndex] - 1);
        Vector3 referencePoint = heroPath.GetWaypoint(heroPath.CurrentStreetIndex, waypointIndex) + Direction * 0.25f;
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

    // ---- The gate at which a lost mission ends

    private void CloseGateAtMissionEnd()
    {
        if ((HeroPath.IsInAlley ? AlleyEndGate : EndGate) is not { IsDestroyed: false } gate)
        {
            CreateEndGate();
            return;
        }
        if (Vector3.Distance(gate.Position, Model.Position) <= 3.5f) CloseGate(gate);
    }

    /// <summary>Closes a gate if it is open.</summary>
    internal void CloseGate(SceneObject gate)
    {
        // "close" in AutoPlayClipName marks a closed gate.
        if (gate.FindInChildren<ClipPlayer>() is not { AutoPlayClipName: "" } gateClip) return;
        gateClip.Play();
        gateClip.AutoPlayClipName = "close";
        PlaySound(SoundEffect.GateClose);
    }

    private void ResetMovement()
    {
        hasNextStreet = isTooLateToTurn = true;
        LaneChange.PlaceInLane(Lane.Middle);
        LaneChangeOffset = Lane.Middle;
        CanTurn = IsChangingLaneLeft = IsChangingLaneRight = IsTurnBlocked = WasStoppedByGate = false;
        HeroPath.DistanceRun = 0;
        HeroPath.ClearPreviousStreet();
        PickUps.StartNewStreet();
    }
}
