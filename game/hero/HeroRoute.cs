using System.Numerics;

namespace Game;

/// <summary>Moves the hero along the streets and across the junctions. Each run has its own instance.</summary>
internal sealed class HeroRoute(Run run)
{
    private const float MaxStreetEndDistanceToTurn = 2, DistanceWithoutDeadEnd = 99;
    private const float SecondsUntilWallHit = 0.2f; // in the animation of the hero who runs into the wall of a dead end

    private bool isTurnBlocked; // only set to true by programs that use the old names (given/)
    private bool hasNextStreet = true; // on the requested side
    private bool isTooLateToTurn = true; // at the junction that the hero is crossing
    private readonly List<int> nextStreetIndices = []; // straight on, left and right, or -1

    internal TurnChoice Turns { get; } = new(run);

    private RunnerPath HeroPath => run.Hero.Path;

    /// <summary>Whether the end of the street is near, so that a swipe to the side requests a turn.</summary>
    public bool CanTurn { get; private set; }

    public bool WasStoppedByGate { get; private set; }

    /// <summary>Returns the index of the street that follows on the given side, or -1.</summary>
    public int GetNextStreetIndex(Side side) => nextStreetIndices[(int)side];

    /// <summary>Moves the hero on for one frame. On a street, also places objects on the next streets.</summary>
    public void MoveHero()
    {
        if (!HeroPath.IsInJunction) MoveAlongStreet();
        // Begin to cross a junction in the frame in which the hero leaves his street, otherwise he would stop for one frame.
        if (HeroPath.IsInJunction) MoveAcrossJunction();
        else if (run.IsOver) return; // no new objects appear after the end of a run
        else if (run.IsGoalUnreachable) run.EndGates.StopHeroByGate();
        else if (run.RobberCatch.State == CatchState.None && run.StreetFiller.HasNextPlacementStep && ShouldPlaceObjectsOnNextStreets)
            run.StreetFiller.TakePlacementStepIfDue();
        else run.StreetFiller.ShowHiddenCoins();
    }

    private bool ShouldPlaceObjectsOnNextStreets =>
        run.IsChase && run.Robber.EnergyLevel > 0.05f
        || run.IsMission && run.LevelIndex >= Lesson.CoinsLevelIndex && run.LevelIndex != Constants.BringBackLessonLevelIndex
        || run.IsDailyChallenge || run.IsRace;

    /// <summary>Finds the streets that follow the current one.</summary>
    public void UpdateNextStreetIndices() => HeroPath.StoreNextStreets(nextStreetIndices);

    /// <summary>Marks that the gate doesn't stop the hero any more, because he has turned or runs on.</summary>
    public void ClearStoppedByGate() => WasStoppedByGate = false;

    /// <summary>Allows the hero to turn if the end of his street is near.</summary>
    public void AllowTurnNearStreetEnd()
    {
        int streetIndex = HeroPath.CurrentStreetIndex;
        float turnDistance = streetIndex == StreetMap.HomeStreetIndex && HeroPath.IsStreetReversed ? 3 : MaxStreetEndDistanceToTurn;
        if (HeroPath.DistanceOnStreet < HeroPath.StreetLengths[streetIndex] - turnDistance || isTurnBlocked || Turns.IsTurnPostponed()) return;

        CanTurn = true;
        run.Town.StreetModels.ShowSideStreets(streetIndex, HeroPath.IsStreetReversed);
    }

    // ---- Running along a street

    /// <summary>Moves the hero on for one frame along his street. At its end, chooses the next street.</summary>
    internal void MoveAlongStreet()
    {
        if (HeroPath.HasReachedStreetEnd) LeaveStreet();
        else run.Runner.MoveAlongStreet(looksAhead: !CanTurn && !Turns.IsTurnRefused());
    }

    private void LeaveStreet()
    {
        Turns.ChooseTurnSideWithoutPlayer();
        bool isTurnRefused = Turns.IsTurnRefused();
        if (isTurnRefused) CanTurn = false;

        HeroPath.StorePreviousStreet();
        hasNextStreet = !IsStoppedByGate(isTurnRefused, out Side side) && TryEnterNextStreet(side);
        if (hasNextStreet)
        {
            // The player can still request a turn in the first half of the junction.
            if (!run.RequestedAction.IsSideSwipe) isTooLateToTurn = false;
        }
        else if (run.RobberCatch.IsInProgress) run.RunEnd.MarkFinalAnimationEnded();
        else if (run.Protection.CanLoseRun && run.Runner.MoveTowardsDeadEndWall(GetDistanceToDeadEndWall(HeroPath.CurrentStreetIndex)))
        {
            run.Falls.LoseRunByFall(FallAnimation.Bumping);
            // The wall is still a few steps ahead, so use the animation in which the hero runs on first.
            run.Hero.Animator.SetSlotClip("crash", "into_wall");
            run.Hero.Animator.CallAfter(SecondsUntilWallHit, () => run.Sounds.Play(SoundEffect.Tumble));
        }
        if (!isTurnRefused && run.RequestedAction.IsSideSwipe) run.RequestedAction.Clear();
        run.Sounds.StopEnvironmentSound();
    }

    // The gate at the end of the street with the lanterns stops the hero if he doesn't turn. If he currently runs through obstacles, he turns right
    // instead.
    private bool IsStoppedByGate(bool isTurnRefused, out Side turnSide)
    {
        turnSide = isTurnRefused ? Side.Straight : run.RequestedAction.Side;
        bool isAtGate = !isTurnRefused && HeroPath is { CurrentStreetIndex: StreetMap.LanternStreetIndex, IsStreetReversed: false }
            && HeroPath.WaypointNumber == HeroPath.WaypointCounts[StreetMap.LanternStreetIndex] - 1
            && run.Town.AreAlleysClosed && (run.RequestedAction.Kind is null || run.Protection.CanRunThroughObstacles);
        if (!isAtGate) return false;
        if (run.Protection.CanRunThroughObstacles)
        {
            turnSide = Side.Right;
            return false;
        }
        WasStoppedByGate = true;
        return true;
    }

    // ---- Crossing the junction between two streets

    private void MoveAcrossJunction()
    {
        if (run.Runner.CrossJunction()) OnStreetEntered();
        if (!isTooLateToTurn) TurnLateIfRequested();
    }

    private void OnStreetEntered()
    {
        int streetIndex = HeroPath.CurrentStreetIndex;
        isTooLateToTurn = true;
        CanTurn = isTurnBlocked = false;
        run.PickUps.ResetCoinSoundPitch();
        run.StreetFiller.OnHeroEnteredStreet();
        if (run.Profile.Settings.IsSoundOn) PlayStreetSound(streetIndex);

        if (!run.IsOver && run.IsHitLesson)
            run.StreetFiller.PlaceLessonObjectsAhead(run.LevelIndex, streetIndex, HeroPath.IsStreetReversed);
        if (!run.IsMissionOfType(MissionType.BringBack)) run.Town.Companion.Model?.IsActive = false;
        if (HeroPath.IsStreetReversed) run.Town.ShownPickups.TurnSpeedArrows(run.ObjectsAhead.StreetObjects);
        UpdateNextStreetIndices();
        if (run.IsChase && !run.IsOver && run.StreetFiller.PowerUps.IsChasePowerUpDue) run.StreetFiller.PlaceChasePowerUp(streetIndex);
        run.Town.StreetModels.ShowStreetsAround(streetIndex, HeroPath.IsStreetReversed);
    }

    private void PlayStreetSound(int streetIndex)
    {
        (SoundEffect sound, float volume) = HeroPath.LocationTypes[streetIndex] switch
        {
            LocationType.Forest => (SoundEffect.Forest, 1f),
            LocationType.Market => (SoundEffect.Market, 0.1f),
            LocationType.Bridge => (StreetMap.IsStoneBridge(streetIndex) ? SoundEffect.Wind : SoundEffect.Water, 0.2f),
            _ => (SoundEffect.None, 0f),
        };
        if (sound == SoundEffect.None) return;
        Vector3 streetCenter = HeroPath.GetWaypoint(streetIndex, HeroPath.WaypointCounts[streetIndex] / 2);
        float silentDistance = HeroPath.StreetLengths[streetIndex] / 2 - 2;
        run.Sounds.PlayEnvironmentSound(sound, volume, streetCenter, fullVolumeDistance: 8, silentDistance);
    }

    private bool TryEnterNextStreet(Side turnSide)
    {
        if (!HeroPath.TryEnterNextStreet(turnSide)) return false;
        run.StreetFiller.PostponeNextHealthItem();
        return true;
    }

    /// <summary>Lets the player turn the hero in the first half of a junction that he crosses straight on.</summary>
    internal void TurnLateIfRequested()
    {
        Curve junctionCurve = HeroPath.CurrentCurve;
        if (Vector3.Distance(junctionCurve.Start, run.Runner.CenterLinePoint) >= 0.5f * junctionCurve.Length)
        {
            isTooLateToTurn = true;
            return;
        }
        if (!run.RequestedAction.IsSideSwipe) return;
        int wantedStreetIndex = HeroPath.GetJunctionStreetIndex(run.RequestedAction.Side);
        if (wantedStreetIndex == -1 || wantedStreetIndex == HeroPath.CurrentStreetIndex || Turns.IsStreetBlockedInLesson(wantedStreetIndex)) return;

        isTooLateToTurn = true;
        if (Turns.IsTurnRefused())
        {
            CanTurn = false;
            return;
        }
        hasNextStreet = TryEnterNextStreet(run.RequestedAction.Side);
        run.RequestedAction.Clear();
        run.Runner.StartCrossingJunction();
    }

    // ---- Dead ends

    /// <summary>
    /// If the hero is in a dead end, moves him on for one frame and returns his distance from a point a little beyond the street. Otherwise returns a
    /// large distance.
    /// </summary>
    public float MoveTowardsDeadEndAndGetDistance() =>
        !HeroPath.HasReachedStreetEnd || !CanTurn || hasNextStreet || run.IsRobberCaught
            ? DistanceWithoutDeadEnd : run.Runner.MoveTowardsDeadEndAndGetDistance();

    private float GetDistanceToDeadEndWall(int streetIndex) => streetIndex switch
    {
        >= StreetMap.FirstVaultIndex => 0.8f,
        >= StreetMap.FirstAlleyIndex => 1,
        StreetMap.NorthBridgeIndex or StreetMap.LanternStreetIndex when run.Town.FirstAlleyGate is not { IsVisible: true } => 1,
        _ => 1.7f,
    };

    /// <summary>If the hero is revived at the end of a street, puts him on the next street in the robber's direction.</summary>
    public void EnterNextStreetAfterRevive()
    {
        if (!HeroPath.HasReachedStreetEnd) return;

        run.RequestedAction.SetSide(Turns.FindSideTowardsRobber());
        HeroPath.StorePreviousStreet();
        run.Runner.MoveBackToStreetEnd();
        hasNextStreet = TryEnterNextStreet(run.RequestedAction.Side);
        run.RequestedAction.Clear();
    }
}
