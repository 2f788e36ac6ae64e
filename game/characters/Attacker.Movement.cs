using static Game.StreetObjectKind;
using static Game.CharacterAnimation;

namespace Game;

// The attacker who runs towards the hero along the streets.
public sealed partial class Attacker
{
    private const float RunSpeed = 1.75f, LaneChangeSeconds = 0.25f;

    // Distances in scene units. The attacker looks for obstacles around the point that lies ObstacleLookAheadDistance ahead of him. He jumps or
    // slides when an obstacle begins within MaxJumpOrSlideReactionDistance.
    internal const float ObstacleLookAheadDistance = 1.2f, MaxJumpOrSlideReactionDistance = 0.5f;

    private const int StartDistanceFromJunctionInWaypoints = 3;

    internal LaneChange LaneChange { get; } = new();

    /// <summary>The attacker's distance from the centre line of the street. Positive means to his right.</summary>
    internal float LaneOffset => LaneChange.LaneOffset;

    internal float TargetLaneOffset => LaneChange.TargetLaneOffset;

    private StreetRunner Runner => field ??= new(() => Path, () => Object, LaneChange);

    private List<StreetObject> streetObjects = [];

    private readonly LaneObstacles laneObstacles = [];

    // Places the attacker on the street that continues straight on from the hero's street. He starts a few waypoints from the junction and runs
    // towards it.
    private void PlaceOnStreetAhead()
    {
        RunnerPath path = Path;
        NextStreet street = Hero.Path.GetNextStreet(Side.Straight);
        StartStreetIndex = street.StreetIndex;
        path.EnterStreet(StartStreetIndex,
            street.IsStreetReversed ? path.WaypointCounts[StartStreetIndex] - StartDistanceFromJunctionInWaypoints
                : StartDistanceFromJunctionInWaypoints);
        path.TurnRoundAndGetDistanceOnCurve(0);
        Runner.PlaceAtStart();
        LaneChange.PlaceInLane(0);
        Object.Position = Runner.CenterLinePoint;
        Object.LookAt(path.GetWaypoint(StartStreetIndex, path.NextWaypointIndex));
        path.Speed = RunSpeed;
        UpdateStreetObjects();
    }

    private void UpdateStreetObjects() => streetObjects = Run.PlacedObjects.CopyObjectsNotPassed(Path.CurrentStreetIndex);

    /// <summary>Moves the attacker on for one frame.</summary>
    private void RunAndAvoidObstacles()
    {
        if (LaneOffset != TargetLaneOffset) LaneChange.Advance(LaneChangeSeconds);
        Move();
        if (FindRequiredJumpOrSlide() is { } jumpOrSlide) AnimationState = jumpOrSlide;
    }

    // ---- Lanes

    // Changes to this lane, unless an obstacle blocks it.
    private void ChangeLaneIfFree(float laneOffset)
    {
        if (laneOffset == TargetLaneOffset || Avoidance.FindObstacleAhead(laneOffset, DistanceRunDuringLaneChange) is not null) return;
        LaneChange.Start(laneOffset);
    }

    private ObstacleAvoidance Avoidance => new(laneObstacles, Path.DistanceOnStreet, LaneOffset);

    private static float DistanceRunDuringLaneChange => RunSpeed * LaneChangeSeconds;

    /// <summary>
    /// Starts a lane change if the attacker needs one. Returns whether he has to jump or slide now, or null if neither is necessary.
    /// </summary>
    private CharacterAnimation? FindRequiredJumpOrSlide()
    {
        RunnerPath path = Path;
        laneObstacles.CollectObstacles(streetObjects, path);
        if (Avoidance.FindRequiredLane(TargetLaneOffset, DistanceRunDuringLaneChange, path.IsStreetReversed) is var (requiredLane, _)
            && requiredLane != TargetLaneOffset)
            LaneChange.Start(requiredLane);

        foreach (StreetObject streetObject in streetObjects)
        {
            if (streetObject.StreetIndex != path.CurrentStreetIndex) continue;
            float distanceAhead =
                path.GetDistanceFromStreetEntry(streetObject, path.IsStreetReversed) - (path.DistanceOnStreet + ObstacleLookAheadDistance);
            float sidewaysDistance = path.GetSidewaysDistance(streetObject, LaneOffset);
            if (!streetObject.IsPlacedDuringRun)
            {
                bool isInPitLane = streetObject is { Kind: Pit, LaneOffset: 0 } && sidewaysDistance <= Constants.RobberWidth / 3;
                if (isInPitLane && MathF.Abs(distanceAhead) <= streetObject.SizeAlongStreet / 2) return Jumping;
                continue;
            }
            bool isHurdle = streetObject.Kind is JumpObstacle or SlideObstacle;
            bool isNear = distanceAhead >= 0 && distanceAhead - streetObject.SizeAlongStreet / 2 <= MaxJumpOrSlideReactionDistance;
            if (isHurdle && isNear && sidewaysDistance <= 0) return streetObject.Kind == JumpObstacle ? Jumping : Sliding;
        }
        return null;
    }

    // ---- Running along the streets

    /// <summary>Moves the attacker on for one frame along the streets. Jumps and lane changes are separate.</summary>
    private void Move()
    {
        if (!Path.IsInJunction) MoveAlongStreet();
        if (Path.IsInJunction && Runner.CrossJunction(isFasterInTurns: false)) UpdateStreetObjects();
    }

    /// <summary>Moves the attacker on for one frame along his street. At its end, chooses the next street.</summary>
    private void MoveAlongStreet()
    {
        if (Path.HasReachedStreetEnd) Runner.LeaveStreet(FindSideTowardsHero(), Run);
        else Runner.MoveAlongStreet();
    }

    /// <summary>Returns the side that leads to the hero's street, or else in the hero's direction.</summary>
    private Side FindSideTowardsHero() =>
        JunctionChoice.Create(Path, Object.Position, Hero.Model.Position, RandomStreams.AttackerActions)
            .FindSideTowardsHero(Hero.Path.CurrentStreetIndex);
}
