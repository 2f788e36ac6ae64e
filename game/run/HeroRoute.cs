using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves the hero along the streets and across the junctions. Each run has its own instance.</summary>
internal sealed class HeroRoute(Hero hero)
{
    private const float TurnDistance = 2, StreetOutsideReach = 99;

    private bool isTurnBlocked;
    private bool hasNextStreet = true; // on the requested side
    private bool isTooLateToTurn = true; // at the junction that the hero is crossing
    private List<int> nextStreetIndices = [];

    internal TurnChoice Turns { get; } = new(hero);

    private RunnerPath HeroPath => hero.HeroPath;

    /// <summary>Whether the end of the street is near, so that a swipe to the side requests a turn.</summary>
    public bool CanTurn { get; private set; }

    public bool WasStoppedByGate { get; private set; }

    /// <summary>The indices of the streets that follow: straight on, left and right, or -1.</summary>
    public IReadOnlyList<int> NextStreetIndices => nextStreetIndices;

    /// <summary>Moves the hero on for one frame. On a street, also places objects on the next streets.</summary>
    public void Move()
    {
        if (!HeroPath.IsInJunction) MoveAlongStreet();
        // Begin to cross a junction in the frame in which the hero leaves his street, otherwise he would stop for one frame.
        if (HeroPath.IsInJunction) UpdateJunctionCrossing();
        else if (hero.IsRunOver) return; // no new objects appear after the end of a run
        else if (hero.CurrentRun.IsLostByRules) hero.EndGates.StopHero();
        else if (hero.RobberCatch.State == CatchState.None && hero.StreetFiller.HasNextStep && ShouldPlaceObjectsOnNextStreets)
            hero.StreetFiller.TakeStepIfDue();
        else hero.StreetFiller.ShowHiddenCoins();
    }

    private bool ShouldPlaceObjectsOnNextStreets =>
        hero.IsInChase && hero.Robber.EnergyLevel > 0.05f
        || hero.IsInMission && hero.LevelIndex >= Lesson.CoinsIndex && hero.LevelIndex != Constants.BringBackLessonIndex
        || hero.IsInDailyChallenge || Hero.IsInRace;

    /// <summary>Finds the streets that follow the current one.</summary>
    public void FindNextStreets() => HeroPath.StoreNextStreets(nextStreetIndices);

    /// <summary>Marks that the gate doesn't stop the hero any more, because he has turned or runs on.</summary>
    public void ForgetGate() => WasStoppedByGate = false;

    /// <summary>Allows the hero to turn if the end of his street is near.</summary>
    public void AllowTurnNearStreetEnd()
    {
        int streetIndex = HeroPath.CurrentStreetIndex;
        float turnDistance = streetIndex == StreetMap.HomeStreetIndex && HeroPath.IsReversed ? 3 : TurnDistance;
        if (HeroPath.DistanceOnStreet < HeroPath.StreetLengths[streetIndex] - turnDistance || isTurnBlocked || Turns.IsTurnPostponed()) return;

        CanTurn = true;
        hero.StreetModels.ShowSideStreets(streetIndex, HeroPath.IsReversed);
    }

    // ---- Running along a street

    /// <summary>Moves the hero on for one frame along his street. At its end, chooses the next street.</summary>
    internal void MoveAlongStreet()
    {
        if (HeroPath.HasReachedStreetEnd) LeaveStreet();
        else hero.Runner.MoveAlongStreet(looksAhead: !CanTurn && !Turns.IsTurnRefused());
    }

    private void LeaveStreet()
    {
        Turns.ChooseNextSide();
        bool isTurnRefused = Turns.IsTurnRefused();
        if (isTurnRefused) CanTurn = false;

        HeroPath.StoreStreetEnd();
        hasNextStreet = !IsStoppedByGate(isTurnRefused, out int side) && TryEnterNextStreet(side);
        if (hasNextStreet)
        {
            // The player can still request a turn in the first half of the junction.
            if (!hero.RequestedAction.IsSideSwipe) isTooLateToTurn = false;
        }
        else if (hero.RobberCatch.IsInProgress) hero.AnimationControl.EndFinalAnimation();
        else if (hero.Protection.CanLoseRun && hero.Runner.MoveInDeadEnd(GetDistanceToWall(HeroPath.CurrentStreetIndex)))
        {
            hero.PlaySound(SoundEffect.Tumble);
            hero.Falls.LoseRunByFall(HeroFallKind.Bumping);
            // The wall is still a few steps ahead, so use the animation in which the hero runs on first.
            hero.BodyAnimator.SetSlotClip("crash", "into_wall");
        }
        if (!isTurnRefused) hero.RequestedAction.Clear();
        hero.Sounds.StopEnvironmentSound();
    }

    // The gate at the end of the street with the lanterns stops the hero if he doesn't turn. If he currently runs through obstacles, he turns right instead.
    private bool IsStoppedByGate(bool isTurnRefused, out int side)
    {
        side = isTurnRefused ? Side.Straight : hero.RequestedAction.Side;
        bool isAtGate = !isTurnRefused && HeroPath is { CurrentStreetIndex: StreetMap.LanternStreetIndex, IsReversed: false }
            && HeroPath.WaypointNumber == HeroPath.WaypointCounts[StreetMap.LanternStreetIndex] - 1
            && RunnerPath.IsAnyGateClosed && (hero.RequestedAction.Kind == RequestedAction.None || hero.Protection.CanRunThroughObstacles);
        if (!isAtGate) return false;
        if (hero.Protection.CanRunThroughObstacles)
        {
            side = Side.Right;
            return false;
        }
        WasStoppedByGate = true;
        return true;
    }

    // ---- Crossing the junction between two streets

    private void UpdateJunctionCrossing()
    {
        if (hero.Runner.CrossJunction()) EnterStreet();
        if (!isTooLateToTurn) AllowLateTurn();
    }

    private void EnterStreet()
    {
        int streetIndex = HeroPath.CurrentStreetIndex;
        isTooLateToTurn = true;
        CanTurn = isTurnBlocked = false;
        hero.PickUps.ResetCoinSoundPitch();
        hero.StreetFiller.OnHeroEnteredStreet();
        if (hero.Settings.IsSoundOn) PlayStreetSound(streetIndex);

        if (!hero.IsRunOver && hero.IsInLesson && hero.LevelIndex is Lesson.ThrowIndex or Lesson.KickIndex)
            hero.StreetFiller.PlaceLessonObjectsAhead(hero.LevelIndex, streetIndex, HeroPath.IsReversed);
        if (!hero.IsMissionOfType(MissionType.BringBack)) hero.Companion.Model?.IsActive = false;
        if (HeroPath.IsReversed) hero.ShownPickups.TurnSpeedArrows();
        FindNextStreets();
        if (hero.IsInChase && !hero.IsRunOver && hero.StreetFiller.PowerUps.IsChasePowerUpDue) hero.StreetFiller.PlaceChasePowerUp(streetIndex);
        hero.StreetModels.ShowStreetsAround(streetIndex, HeroPath.IsReversed);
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
        hero.Sounds.PlayEnvironmentSound(sound, volume, streetCenter, fullVolumeDistance: 8, silentDistance);
    }

    private bool TryEnterNextStreet(int side)
    {
        if (!HeroPath.TryEnterNextStreet(side)) return false;
        hero.StreetFiller.PostponeNextHealthItem();
        return true;
    }

    /// <summary>Lets the player turn the hero in the first half of a junction that he crosses straight on.</summary>
    internal void AllowLateTurn()
    {
        Curve junctionCurve = HeroPath.CurrentCurve;
        if (Vector3.Distance(junctionCurve.Start, hero.Runner.CenterLinePoint) >= 0.5f * junctionCurve.Length)
        {
            isTooLateToTurn = true;
            return;
        }
        if (!hero.RequestedAction.IsSideSwipe) return;
        int wantedStreetIndex = HeroPath.JunctionStreetIndices[hero.RequestedAction.Side];
        if (wantedStreetIndex == -1 || wantedStreetIndex == HeroPath.CurrentStreetIndex || Turns.IsStreetBlockedInLesson(wantedStreetIndex)) return;

        isTooLateToTurn = true;
        if (Turns.IsTurnRefused())
        {
            CanTurn = false;
            return;
        }
        hasNextStreet = TryEnterNextStreet(hero.RequestedAction.Side);
        hero.RequestedAction.Clear();
        hero.Runner.StartJunction();
    }

    // ---- Dead ends

    /// <summary>
    /// If the hero is in a dead end, moves him on for one frame and returns his distance from a point a little beyond the street. Otherwise returns a
    /// large distance.
    /// </summary>
    public float MoveTowardsDeadEnd() =>
        !HeroPath.HasReachedStreetEnd || !CanTurn || hasNextStreet || hero.CurrentRun.IsRobberCaught ? StreetOutsideReach : hero.Runner.MoveTowardsDeadEnd();

    private float GetDistanceToWall(int streetIndex) => streetIndex switch
    {
        >= StreetMap.FirstVaultIndex => 0.8f,
        >= StreetMap.FirstAlleyIndex => 1,
        StreetMap.NorthBridgeIndex or StreetMap.LanternStreetIndex when hero.FirstGate is not { IsVisible: true } => 1,
        _ => 1.7f,
    };

    /// <summary>If the hero is revived at the end of a street, puts him on the next street in the robber's direction.</summary>
    public void EnterNextStreetAfterRevive()
    {
        if (!HeroPath.HasReachedStreetEnd) return;

        hero.RequestedAction.ChooseSide(Turns.FindSideTowardsRobber());
        HeroPath.StoreStreetEnd();
        hero.Runner.MoveBackToStreetEnd();
        hasNextStreet = TryEnterNextStreet(hero.RequestedAction.Side);
        hero.RequestedAction.Clear();
    }
}
