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
        Path = Town.CreateRunnerPath();
        PlaceAtWaypoint(streetIndex, waypointNumber);
        Model!.Position = Runner.CenterLinePoint;
        Model.LookAt(Model.Position + Runner.Direction);
    }

    /// <summary>Prepares a new robber who snatches the bag before he runs away. He first waits in another street.</summary>
    internal void PrepareForRobbery(int streetIndex, int waypointNumber)
    {
        PrepareForRun(streetIndex, waypointNumber);
        Model!.Position = Path.GetWaypoint(StreetMap.WestOfHomeStreetIndex, 1);
    }

    /// <summary>Gives the robber the abilities of his profile. He is as fast as the hero.</summary>
    internal void ApplyProfile(RobberProfile robberProfile, HeroProfile heroProfile)
    {
        IntelligencePercent = robberProfile.IntelligencePercent;
        Pace.ApplyProfile(robberProfile, heroProfile);
    }

    /// <summary>Places the robber at a waypoint, in the given lane and direction.</summary>
    internal void PlaceOnStreet(int streetIndex, int waypointIndex, bool isStreetReversed, float laneOffset)
    {
        PlaceAtWaypoint(streetIndex, isStreetReversed ? waypointIndex + 1 : waypointIndex, isStreetReversed);
        PlaceInLane(laneOffset);
        Model!.Position = Runner.CenterLinePoint + RunnerPath.GetRightDirection(Runner.Direction) * laneOffset;
        BodyAnimator.Play("Idle");
        AnimationState = Running;
    }

    /// <summary>Adds the components that the robber's model needs.</summary>
    private void PrepareModel()
    {
        SceneObject robber = Model = Object;
        SceneObject hand = robber.FindChild(Constants.LeftHandBonePath)!;
        LeftHand = hand.FindChild(Constants.WristObjectName) ?? new(Constants.WristObjectName, hand) { LocalPosition = wristOffsetInHand };
        Head = robber.FindChild(Constants.HeadTopBonePath);

        AnimationControl = robber.GetOrAdd<RobberAnimationControl>();
        Animator animator = robber.GetOrAdd<Animator>();
        animator.ControllerPath = Constants.RobberAnimationControllerPath;
        animator.AppliesRootMotion = true;
        animator.PausesWithPhysics = true;
        animator.Speed = Constants.DefaultCharacterAnimationSpeed;
        AnimationControl.UseAnimator(animator);
        AnimationState = Idle;
        robber.FindInChildren<MeshRenderer>(includeHidden: true)?.CastsShadow = true;
        if (robber.Get<BoxCollider>() is null) Log.Warning($"Add box collider to the AiPlayer {Run.RobberIndex} for checking  the collisions");
        Hero.Shadows.AddRobberShadow(robber);
    }

    // Places the robber at a waypoint, and resets his movement as if he had just appeared.
    private void PlaceAtWaypoint(int streetIndex, int waypointNumber, bool? isStreetReversed = null)
    {
        RunnerPath robberPath = Path;
        robberPath.SetStart(streetIndex, waypointNumber);
        robberPath.EnterStreetInDirection(streetIndex, waypointNumber,
            isStreetReversed ?? waypointNumber >= robberPath.WaypointCounts[streetIndex] / 2);
        Runner.PlaceAtStart();
        robberPath.SetDistanceRun(robberPath.DistanceOnStreet);

        PlaceInLane(Lane.Middle);
        isPaused = false;
        Turns.PrepareForStart();
        Obstacles.UpdateStreetObjects();
        Pace.RestoreFullEnergy();
        Hits.ForgetLastHit();
        Traps.ForgetPulledObject();
        BodyAnimator.Speed = Constants.DefaultCharacterAnimationSpeed;
    }
}
