using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>
/// Continues a chase after a catch: the caught robber throws the bag back, and the next robber comes from behind and picks it up. Each run has its
/// own instance.
/// </summary>
internal sealed class BagReturn(Run run)
{
    internal const float NextRobberHeadStartDistance = 4;
    private const float CameraDistanceBehindHero = 2.2f, BagFlightProgressPerSecond = 1.5f, CaughtRobberVisibleSeconds = 5;

    /// <summary>How far ahead of the hero the bag lands. The next robber comes from behind and needs room to overtake the hero.</summary>
    private const float BagLandingDistanceAheadOfHero = 1.35f;

    private FlightCurve? bagFlight;
    private float bagLandingLaneOffset;

    /// <summary>The direction from the next robber to the hero, when the robber started to run to the bag.</summary>
    private Vector3 initialDirectionFromNextRobberToHero;

    private Robber Robber => run.Robber;
    private RunnerPath RobberPath => Robber.Path;
    private RunnerPath HeroPath => run.Hero.Path;

    /// <summary>Whether the caught robber has thrown the bag back, and nobody has picked it up yet.</summary>
    internal bool IsBagThrownBack { get; private set; }

    private float lastChaseContinuedTime;

    /// <summary>How long ago the player continued the chase after a catch.</summary>
    internal float SecondsSinceChaseContinued => run.TimeAsFloat - lastChaseContinuedTime;

    internal void OnChaseContinued() => lastChaseContinuedTime = run.TimeAsFloat;

    internal void OnBagCaughtByNextRobber() => IsBagThrownBack = false;

    // ---- The bag flies back

    /// <summary>Throws the bag when the caught robber is ready, and moves it while it flies. When it has landed, the next robber comes.</summary>
    internal void Update()
    {
        if (run.RunEnd.FinalAnimation == FinalAnimationState.RobberFinished) ThrowBagBack();
        else if (IsBagThrownBack) MoveFlyingBag();
    }

    private void ThrowBagBack()
    {
        (int streetIndex, bool isStreetReversed, int waypointIndex) = GetLastPassedWaypoint();
        var side = Side.Straight;
        while (side < Side.Right && HeroPath.GetNextStreetIndex(streetIndex, isStreetReversed, side) == -1) side++;

        Vector3 waypoint = HeroPath.GetWaypoint(streetIndex, waypointIndex);
        float distanceAfterWaypoint = Vector3.Dot(run.Runner.CenterLinePoint - waypoint, run.Runner.Direction);
        Vector3 highestPoint = FindPointOnStreet(BagLandingDistanceAheadOfHero / 2).Point;
        bagLandingLaneOffset = GetBagLandingLaneOffset();
        Vector3 landingPosition = FindPointOnStreet(BagLandingDistanceAheadOfHero).GetPositionInLane(bagLandingLaneOffset) + 0.1f * WorldSpace.Up;

        bagFlight = new(Robber.LeftHand!.Position, highestPoint + 0.85f * WorldSpace.Up, landingPosition, 0);
        Robber.AnimationState = Catch;
        run.RunEnd.SetFinalAnimationPending();
        IsBagThrownBack = true;

        PointAhead FindPointOnStreet(float distanceAhead) =>
            HeroPath.FindThrowTarget(streetIndex, waypointIndex, distanceAfterWaypoint + distanceAhead, isStreetReversed, side);
    }

    // Returns the last waypoint that the hero has passed, but never the last one of a street.
    private (int StreetIndex, bool IsStreetReversed, int WaypointIndex) GetLastPassedWaypoint()
    {
        if (HeroPath.IsInJunction)
        {
            int previousStreetIndex = HeroPath.PreviousStreetIndex;
            bool wasReversed = HeroPath.WasPreviousStreetReversed;
            return (previousStreetIndex, wasReversed, wasReversed ? 1 : HeroPath.WaypointCounts[previousStreetIndex] - 2);
        }
        int streetIndex = HeroPath.CurrentStreetIndex;
        if (HeroPath.IsStreetReversed) return (streetIndex, true, Math.Max(HeroPath.WaypointNumber - 1, 1));
        return (streetIndex, false, Math.Min(HeroPath.WaypointNumber, HeroPath.WaypointCounts[streetIndex] - 2));
    }

    private void MoveFlyingBag()
    {
        if (bagFlight is not { } flight) return;
        run.Town.StolenBag.Model?.Position = flight.Position;
        if (!flight.HasArrived)
        {
            flight.AdvanceOneFrame(BagFlightProgressPerSecond);
            return;
        }
        bagFlight = null;
        ReplaceCaughtRobber();
        if (!run.IsRace) run.Town.Robbers.CountChase(run.RobberIndex);
    }

    /// <summary>Returns the lane offset at which the bag lands: beside the hero, on the side without the robber.</summary>
    private float GetBagLandingLaneOffsetOnStreet()
    {
        float robberOffset = Robber.LaneOffset;
        if (robberOffset < 0) return run.Lanes.LaneOffset > Lane.Left / 2 ? Lane.Right : Lane.Middle;
        if (robberOffset > 0) return run.Lanes.LaneOffset < 0 ? Lane.Middle : Lane.Left;
        if (HeroPath.IsInAlley) return Lane.Middle;
        return run.Lanes.LaneOffset < Lane.Left / 2 ? Lane.Right : Lane.Left;
    }

    // ---- The next robber

    /// <summary>Removes the caught robber, and lets the next one run from behind the hero to the bag.</summary>
    private void ReplaceCaughtRobber()
    {
        float laneOffset = GetBagLandingLaneOffset();
        RemoveCaughtRobber();
        (int streetIndex, int waypointIndex, bool isStreetReversed) = FindWaypointBehindHero();
        Vector3 startPosition = HeroPath.GetWaypoint(streetIndex, waypointIndex);
        run.CreateNextRobber(streetIndex, waypointIndex);
        run.Report(RunEvent.NextRobberComes);
        Robber.PlaceOnStreet(streetIndex, waypointIndex, isStreetReversed, laneOffset);

        run.Hero.Animator.Speed = Constants.DefaultCharacterAnimationSpeed;
        run.Hero.Animator.Play("TurnsRound");
        run.Hero.Shadows.SetHeroShadowVisible(true);
        run.RequestedAction.Clear();
        run.SendNextRobber();
        initialDirectionFromNextRobberToHero = (run.Hero.Model.Position - startPosition).Normalized();
    }

    /// <summary>Returns a waypoint a little behind the hero, on his current or previous street, and whether he ran there in reverse.</summary>
    private (int StreetIndex, int WaypointIndex, bool IsStreetReversed) FindWaypointBehindHero()
    {
        int streetIndex = HeroPath.CurrentStreetIndex,
            waypoint = HeroPath.IsStreetReversed ? HeroPath.WaypointNumber + 3 : HeroPath.WaypointNumber - 3;
        if (!HeroPath.IsInJunction && waypoint >= 1 && waypoint < HeroPath.WaypointCounts[streetIndex])
            return (streetIndex, waypoint, HeroPath.IsStreetReversed);
        if (HeroPath.PreviousStreetIndex < 0)
            return (streetIndex, HeroPath.IsStreetReversed ? HeroPath.WaypointCounts[streetIndex] - 1 : 0, HeroPath.IsStreetReversed);
        int lastWaypoint = HeroPath.WaypointCounts[HeroPath.PreviousStreetIndex] - 1;
        int previousWaypoint = HeroPath.WasPreviousStreetReversed ? Math.Min(3, lastWaypoint) : Math.Max(lastWaypoint - 1, 0);
        return (HeroPath.PreviousStreetIndex, previousWaypoint, HeroPath.WasPreviousStreetReversed);
    }

    /// <summary>Returns the lane offset at which the bag lands. In an alley, it lands on the side where the caught robber isn't kneeling.</summary>
    private float GetBagLandingLaneOffset()
    {
        const float SidewaysDistance = 0.3f;
        if (!HeroPath.IsInAlley) return GetBagLandingLaneOffsetOnStreet();
        return Vector3.Dot(Robber.Model!.Position - run.Hero.Model.Position, run.Hero.Model.Right) > 0 ? -SidewaysDistance : SidewaysDistance;
    }

    private void RemoveCaughtRobber()
    {
        if (Robber.Model is not { IsDestroyed: false } caughtRobber) return;
        caughtRobber.Get<Robber>()?.Remove();
        caughtRobber.Get<RobberAnimationControl>()?.Remove();
        caughtRobber.Get<RunnerLean>()?.Remove();
        caughtRobber.Get<BoxCollider>()?.Remove();
        caughtRobber.Tag = "Untagged";
        caughtRobber.Destroy(CaughtRobberVisibleSeconds);
    }

    internal void MoveNextRobberToBag()
    {
        Vector3 robberPosition = Robber.Model!.Position;
        bool isBehindHero = Vector3.Dot(initialDirectionFromNextRobberToHero, (run.Hero.Model.Position - robberPosition).Normalized()) > 0;
        if (isBehindHero)
        {
            // Behind the camera, the robber runs four times as fast, so that the player doesn't have to wait for him.
            bool isBehindCamera = Vector3.Distance(run.Hero.Model.Position, robberPosition) > CameraDistanceBehindHero;
            Robber.Pace.SetSpeed(RobberPath.MaxSpeed * (isBehindCamera ? 4 : 1));
            return;
        }
        Robber.Pace.SetSpeed(RobberPath.BaseSpeed);
        if (run.Hero.Animator.IsInState("Idle")) run.Hero.Animator.Play("Startled");

        if (IsBagThrownBack && run.Town.StolenBag.Model is { } bag && Vector3.Distance(bag.Position, robberPosition) < 1
            && Robber.AnimationState != PickingUp)
        {
            Robber.AnimationState = PickingUp;
            Robber.RestartLaneChange(bagLandingLaneOffset);
        }
        else if (Vector3.Distance(run.Hero.Model.Position, robberPosition) > NextRobberHeadStartDistance) ContinueChase();
    }

    private void ContinueChase()
    {
        IsBagThrownBack = false;
        run.ChaseNextRobber();
        run.RobberCatch.EndCatch();
        run.Report(RunEvent.ChaseContinued);
        run.Lanes.ContinueLaneChangeAfterCatch();
        run.Hero.AnimateRunningStart();
    }
}
