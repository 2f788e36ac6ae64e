using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

// The catch: the hero grabs the tired robber. In a chase, the caught robber then throws the bag back, and the next robber comes for it.
public sealed partial class Hero
{
    /// <summary>The distances within which the hero reaches for the robber, and within which he can catch him.</summary>
    internal const float CatchAttemptDistance = 0.75f, CatchDistance = 0.5f;

    /// <summary>The distance between the hero and the robber during the grab.</summary>
    internal const float GrabDistance = 0.4f;
    private const float TiredRobberEnergy = 0.02f, CaughtRobberVisibleSeconds = 5;

    /// <summary>The direction from the next robber to the hero, when the robber started to run to the bag.</summary>
    private Vector3 initialDirectionFromNextRobber;

    private RunnerPath ChasedRobberPath => Robber.RobberPath;

    /// <summary>Whether a catch is in progress, from the grab until the chase continues. The run can't be lost meanwhile.</summary>
    internal bool IsCatchInProgress => CatchState == CatchState.Caught || IsRobberCaught || IsNextRobberComing;

    internal CatchState CatchState;

    internal float DistanceToRobber => Vector3.Distance(Model.Position, Robber.Model!.Position);

    private bool IsOnRobbersStreet =>
        HeroPath.CurrentStreetIndex == ChasedRobberPath.CurrentStreetIndex && HeroPath.IsReversed == ChasedRobberPath.IsReversed
        && HeroPath.DistanceOnStreet != 0 && ChasedRobberPath.DistanceOnStreet != 0;

    private bool IsGrabbing => AnimationState is Catch or Walking;

    // ---- The hero comes closer

    /// <summary>
    /// Lets the hero grab the robber when both run on the same street in the same direction, the robber is tired, and there is room.
    /// </summary>
    private void GrabRobberIfTired()
    {
        if (IsMissionOfType(MissionType.Challenge)) return;

        float streetDistance = ChasedRobberPath.DistanceOnStreet - HeroPath.DistanceOnStreet, straightDistance = DistanceToRobber;
        if (CatchState != CatchState.Caught && !IsRobberCaught && IsOnRobbersStreet && !IsGrabbing)
        {
            bool isNear = CatchState == CatchState.Catching || Math.Min(streetDistance, straightDistance) < CatchAttemptDistance;
            CatchState = isNear ? CatchState.Catching : CatchState.None;
            if (isNear) TireRobber(streetDistance, straightDistance);
        }
        if (!IsGrabbing && IsAboutToOvertake(streetDistance, straightDistance)) ChasedRobberPath.Speed = HeroPath.Speed + 0.8f;

        bool hasLostRobber = CatchState != CatchState.None && straightDistance > 2 * CatchAttemptDistance;
        if (!hasLostRobber) return;
        CancelCatch();
        CatchState = CatchState.None;
    }

    /// <summary>Whether the hero is so near that he might overtake the robber.</summary>
    private bool IsAboutToOvertake(float streetDistance, float straightDistance) => IsOnRobbersStreet && streetDistance < 0.2f
        || HeroPath.IsInJunction && straightDistance < (Robber.LaneOffset == LaneOffset ? 0.25f : 0.35f);

    /// <summary>Tires the robber while the hero is near, and lets the hero grab him when he is tired enough.</summary>
    /// <param name="streetDistance">The distance between the hero and the robber along the street.</param>
    /// <param name="straightDistance">Their distance in a straight line.</param>
    private void TireRobber(float streetDistance, float straightDistance)
    {
        float robberEnergy = ChasedRobberPath.EnergyLevel <= TiredRobberEnergy ? TiredRobberEnergy
            : ChasedRobberPath.EnergyLevel - 2 * ChasedRobberPath.EnergyLossPerSecond * Clock.DeltaTime;
        ChasedRobberPath.Energy = ChasedRobberPath.Energy with { Level = robberEnergy, StartLevel = robberEnergy };
        GameView.RobberEnergy = robberEnergy;

        const float GrabReach = CatchDistance;
        bool isStreetEmpty = PlacedObjects.HeroStreetObjects.Count == 0;
        if (streetDistance >= GrabReach && straightDistance >= GrabReach && !isStreetEmpty) return;
        ChasedRobberPath.Speed = 0.1f * HeroPath.Speed + 0.9f * ChasedRobberPath.Speed;
        if (robberEnergy > TiredRobberEnergy) return;
        bool hasRoom = isStreetEmpty && HeroPath.DistanceOnStreet > 1.5f || HasRoomForCatch();
        if (!hasRoom) return;

        ChangeToRobbersLane();
        if (straightDistance > GrabReach)
        {
            ChasedRobberPath.Speed = 0.75f * HeroPath.Speed;
            ChasedRobberPath.EnergyLevel = 0;
        }
        else GrabRobber();
    }

    private void GrabRobber()
    {
        StartGrab();
        AlleyObjects.HideObjectsInHeroAlley();
        ChasedRobberPath.Speed *= 0.85f;
        Protection.EndProtectedLook();
        RemovePowerUpsForCatch();
    }

    private void StartGrab()
    {
        Throws.DropHeldObject(); // the catch takes both hands
        MoveToSameLane();
        AnimationState = Catch;
        BodyAnimator.SetParameter("FromRight", Robber.LaneOffset < 0);
        BodyAnimator.Play("GameOverHit", 1);
        CatchState = CatchState.Caught;
        GameView.SetVisible(EndGate ?? AlleyEndGate, false);
    }

    /// <summary>Moves the hero and the robber to the same lane offset. A robber between two lanes stays there.</summary>
    private void MoveToSameLane()
    {
        float robberLaneOffset = Robber.LaneOffset;
        Robber.PlaceInLane(robberLaneOffset);
        if (robberLaneOffset != LaneOffset) StartLaneChange(robberLaneOffset);
    }

    /// <summary>Adapts the robber's speed so that the hero never runs through him.</summary>
    private void KeepRobberAhead()
    {
        const float MinSpeedDifference = -0.5f, MaxSpeedDifference = 0.8f, SpeedPerDistance = 4;
        float wantedDistance = CatchState == CatchState.Caught ? GrabDistance : CatchAttemptDistance;
        float robberDistance = Vector3.Dot(Robber.Model!.Position - Model.Position, Model.Forward);
        ChasedRobberPath.Speed = HeroPath.Speed + Math.Clamp(SpeedPerDistance * (wantedDistance - robberDistance), MinSpeedDifference, MaxSpeedDifference);
    }

    /// <summary>Removes bombs and traps from the street, and power-ups that would hide the cheering hero's face.</summary>
    private void RemovePowerUpsForCatch()
    {
        const float maxStoppingDistance = 4;
        PlacedObjects.PowerUps.RemoveAll(powerUp => powerUp.StreetIndex == HeroPath.CurrentStreetIndex
            && ((PowerUpKind)powerUp.Id is PowerUpKind.Bomb or PowerUpKind.Trap || HeroPath.GetDistanceAhead(powerUp) < maxStoppingDistance));
        StreetObjectPool.ShowPowerUps(PlacedObjects.PowerUps);
    }

    /// <summary>
    /// Whether the hero has room to grab the robber here: no attacker is near, and <see cref="CatchSpace"/> finds no object in the way.
    /// </summary>
    private bool HasRoomForCatch()
    {
        return !IsAttackerNear && CatchSpace.HasSpaceForCatch(HeroPath.DistanceOnStreet, HeroPath.StreetLengths[HeroPath.CurrentStreetIndex],
            PlacedObjects.GetObjectsOnStreet(HeroPath.CurrentStreetIndex)
                .Select(streetObject => (HeroPath.GetDistanceAhead(streetObject), streetObject.SizeAlongStreet, IsHarmless(streetObject))));

        static bool IsHarmless(StreetObject streetObject) => streetObject.Kind is StreetObjectKind.Ball
            or StreetObjectKind.Bottle or StreetObjectKind.PowerUp;
    }

    private bool IsAttackerNear => Attackers.Current is { Model: { IsDestroyed: false } model } attacker && attacker.AttackKind != AttackKind.SlideTackle
        && attacker.AttackerPath.CurrentStreetIndex == HeroPath.CurrentStreetIndex && Vector3.Distance(model.Position, Model.Position) < 8;

    /// <summary>Lets the hero catch the robber in a lesson as soon as he is close to him.</summary>
    private void GrabRobberIfNear()
    {
        if (!IsRobberCaught && CatchState != CatchState.Caught && !IsGrabbing && DistanceToRobber < CatchAttemptDistance)
        {
            ChangeToRobbersLane();
            StartGrab();
        }
        if (LevelIndex != Lesson.CatchRobberIndex) return;
        if (ChasedRobberPath.CurrentStreetIndex == 13 && Robber.LaneOffset != Lane.Middle)
            Robber.StartLaneChange(Lane.Middle);
        if (HeroPath.CurrentStreetIndex is not (29 or 13)) HeroPath.EnergyLossPerSecond = 0.075f;
    }

    /// <summary>Moves the hero into the robber's lane, unless one of them is between two lanes.</summary>
    private void ChangeToRobbersLane()
    {
        Robber.LastLaneChangeTime = Clock.SceneTime;
        float robberLaneOffset = Robber.LaneOffset;
        bool isAnyBetweenLanes = !Lane.IsLane(robberLaneOffset) || !Lane.IsLane(LaneOffset);
        if (!isAnyBetweenLanes && robberLaneOffset != LaneOffset) StartLaneChange(robberLaneOffset);
    }

    // ---- The robber is caught

    internal void OnRobberCaught()
    {
        EndRunWithCatch();
        Throws.DropHeldObject();
        // Hide this shadow, because the animation moves the hero's body away from it. Another shadow follows the body.
        GameView.SetVisible(HeroShadow, false);
        GameView.ChangeScreen(GameScreen.None);
        CatchTime = GameTime;
        if (!HeroPath.IsInAlley) StartLaneChange(Robber.LaneOffset == Lane.Middle ? Lane.Left : Lane.Middle);

        FlyingCoins.Clear();
        ChaseSpeedMultiplier = RunSpeed.MinChaseSpeedMultiplier;
        EndPowerUps();
        Protection.EndProtectedLook();
    }

    /// <summary>Returns the lane offset at which the bag lands: beside the hero, on the side without the robber.</summary>
    private float GetBagLaneOffsetOnStreet()
    {
        float robberOffset = Robber.LaneOffset;
        if (robberOffset < 0) return LaneOffset > Lane.Left / 2 ? Lane.Right : Lane.Middle;
        if (robberOffset > 0) return LaneOffset < 0 ? Lane.Middle : Lane.Left;
        if (HeroPath.IsInAlley) return Lane.Middle;
        return LaneOffset < Lane.Left / 2 ? Lane.Right : Lane.Left;
    }

    /// <summary>Moves the flying bag for one frame. When it has landed, the next robber comes.</summary>
    private void MoveFlyingBag()
    {
        if (!FlyingCoins.TryLandBag()) return;

        ReplaceCaughtRobber();
        if (IsInRace || RobberStatistics.ElementAtOrDefault(RobberIndex) is not { } robberStatistics) return;
        robberStatistics.ChaseCount++;
        SaveRobberStatistics();
    }

    // ---- The next robber

    /// <summary>Removes the caught robber, and lets the next one run from behind the hero to the bag.</summary>
    private void ReplaceCaughtRobber()
    {
        float bagLaneOffset = GetBagLaneOffset();
        RemoveCaughtRobber();
        (int streetIndex, int waypoint, bool isReversed) = FindWaypointBehindHero();
        RobberIndex = (RobberIndex + 1) % GameTables.RobberCount;
        Vector3 startPosition = HeroPath.GetWaypoint(streetIndex, waypoint);
        CreateNextRobber(streetIndex, waypoint, startPosition);
        Robber.PlaceOnStreet(streetIndex, waypoint, isReversed, bagLaneOffset);
        ChasedRobberPath.EnergyLevel = GameView.RobberEnergy = 1;

        ApplyRobberData(appliesToStreets: !IsInRace);
        BodyAnimator.Play("TurnsRound");
        GameView.SetVisible(HeroShadow, true);
        RequestedAction = PlayerAction.Straight;
        SendNextRobber();
        initialDirectionFromNextRobber = (Model.Position - startPosition).Normalized();
        if (GameView.RobberFaceImage is { } faceImage) faceImage.Picture = RobberFaces.ElementAtOrDefault(RobberIndex);
    }

    /// <summary>Returns a waypoint a little behind the hero, on his current or previous street, and whether he ran there in reverse.</summary>
    private (int StreetIndex, int Waypoint, bool IsReversed) FindWaypointBehindHero()
    {
        RunnerPath heroPath = HeroPath;
        int streetIndex = heroPath.CurrentStreetIndex, waypoint = heroPath.IsReversed ? heroPath.WaypointNumber + 3 : heroPath.WaypointNumber - 3;
        if (!heroPath.IsInJunction && waypoint >= 1 && waypoint < heroPath.WaypointCounts[streetIndex])
            return (streetIndex, waypoint, heroPath.IsReversed);
        if (heroPath.PreviousStreetIndex < 0)
            return (streetIndex, heroPath.IsReversed ? heroPath.WaypointCounts[streetIndex] - 1 : 0, heroPath.IsReversed);
        int lastWaypoint = heroPath.WaypointCounts[heroPath.PreviousStreetIndex] - 1;
        int previousWaypoint = heroPath.WasPreviousStreetReversed ? Math.Min(3, lastWaypoint) : Math.Max(lastWaypoint - 1, 0);
        return (heroPath.PreviousStreetIndex, previousWaypoint, heroPath.WasPreviousStreetReversed);
    }

    /// <summary>Returns the lane offset at which the bag lands. In an alley, it lands on the side where the caught robber isn't kneeling.</summary>
    private float GetBagLaneOffset()
    {
        const float SidewaysDistance = 0.3f;
        if (!HeroPath.IsInAlley) return GetBagLaneOffsetOnStreet();
        return Vector3.Dot(Robber.Model!.Position - Model.Position, Model.Right) > 0 ? -SidewaysDistance : SidewaysDistance;
    }

    private void RemoveCaughtRobber()
    {
        if (Robber.Model is not { IsDestroyed: false } caughtRobber) return;
        caughtRobber.Get<Robber>()?.Remove();
        caughtRobber.Get<RobberAnimationControl>()?.Remove();
        caughtRobber.Get<CornerLean>()?.Remove();
        caughtRobber.Get<BoxCollider>()?.Remove();
        caughtRobber.Tag = "Untagged";
        caughtRobber.Destroy(CaughtRobberVisibleSeconds);
    }
}
