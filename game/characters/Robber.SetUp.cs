using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

// Creates a robber and places him on a street.
public sealed partial class Robber
{
    private static readonly Vector3 wristOffsetInHand = new(0, 0.00059f, 0);

    /// <summary>Puts a new robber on a street, ready to run.</summary>
    internal void PrepareForRun(int streetIndex, int waypointNumber)
    {
        PrepareModel();
        RobberPath = new();
        PlaceAtWaypoint(streetIndex, waypointNumber);
        Model!.Position = CenterLinePoint;
    }

    /// <summary>Prepares a new robber who snatches the bag before he runs away. His model isn't moved.</summary>
    internal void PrepareForRobbery(int streetIndex, int waypointNumber)
    {
        PrepareModel();
        RobberPath = new();
        PlaceAtWaypoint(streetIndex, waypointNumber);
        Hero.SetRobberFleeing(false);
    }

    /// <summary>Places the robber at a waypoint, in the given lane and direction.</summary>
    internal static void PlaceOnStreet(int streetIndex, int waypointIndex, bool isReversed, float laneOffset)
    {
        PlaceAtWaypoint(streetIndex, isReversed ? waypointIndex + 1 : waypointIndex, isReversed);
        PlaceInLane(laneOffset);
        Model!.Position = CenterLinePoint + RunnerPath.GetRightDirection(Direction) * laneOffset;
        BodyAnimator.Play("Idle");
        AnimationState = Running;
    }

    /// <summary>Places the current robber on a street again. A chase restarts with the first robber.</summary>
    internal static void Restart(int streetIndex, int waypointNumber)
    {
        if (Hero.IsInChase && Hero.RobberIndex != 0) Hero.ReplaceRobber(0);
        else if (Model is not { IsDestroyed: false }) PrepareModel();
        PlaceAtWaypoint(streetIndex, waypointNumber);
        Model!.Position = CenterLinePoint;
        BodyAnimator.Play("Idle");
        AnimationState = Running;
    }

    /// <summary>Finds the current robber's model in the scene, and adds the components that he needs.</summary>
    internal static void PrepareModel()
    {
        SceneObject robber = Model = Scene.FindTagged(Constants.RobberNamePrefix + Hero.RobberIndex)
            ?? throw new InvalidOperationException($"there is no robber {Hero.RobberIndex}");
        SceneObject hand = robber.FindChild(Constants.LeftHandBonePath)!;
        LeftHand = hand.FindChild(Constants.WristName) ?? new(Constants.WristName, hand) { LocalPosition = wristOffsetInHand };
        Head = robber.FindChild(Constants.HeadEndBonePath);

        AnimationControl = robber.GetOrAdd<RobberAnimationControl>();
        Animator animator = robber.GetOrAdd<Animator>();
        animator.ControllerPath = Constants.RobberControllerPath;
        animator.HasRootMotion = true;
        animator.PausesWithPhysics = true;
        animator.Speed = Constants.DefaultAnimationSpeed;
        AnimationControl.Animator = animator;
        AnimationState = Idle;
        if (robber.Get<CornerLean>() is null)
            robber.Add(new CornerLean(static () => RobberPath.IsInJunction && AnimationState == Running));
        robber.FindInChildren<MeshRenderer>(includeHidden: true)?.CastsShadow = true;
        if (robber.Get<BoxCollider>() is null) Log.Warning($"Add box collider to the AiPlayer {Hero.RobberIndex} for checking  the collisions");
        Hero.AddRobberShadow();
    }

    // Places the robber at a waypoint, and clears the static state of the previous robber.
    private static void PlaceAtWaypoint(int streetIndex, int waypointNumber, bool? isReversed = null)
    {
        RunnerPath robberPath = RobberPath;
        robberPath.StartStreetIndex = streetIndex;
        robberPath.StartWaypointNumber = waypointNumber;
        robberPath.EnterStreetInDirection(streetIndex, waypointNumber, isReversed ?? waypointNumber >= robberPath.WaypointCounts[streetIndex] / 2);
        Runner.PlaceAtStart();
        robberPath.DistanceRun = robberPath.DistanceOnStreet;
        robberPath.DistanceRunAtLastPullDown = 0;

        PlaceInLane(Lane.Middle);
        hasNextStreet = true;
        nextSide = -1;
        isPaused = IsMakingUTurn = IsTurning = false;
        StreetObjects = Hero.HeroPath.GetRemainingObjects(streetIndex);
        ResetEnergy();
        ResetHitState();
        BodyAnimator.Speed = Constants.DefaultAnimationSpeed;
    }

    internal void ShiftTimers(float pauseSeconds)
    {
        LastLaneChangeTime += pauseSeconds;
        LastHitTime += pauseSeconds;
        highSpeedStartTime += pauseSeconds;
        lastForcedUTurnTime += pauseSeconds;
        lastTurnTime += pauseSeconds;
    }
}
