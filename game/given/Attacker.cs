/*
 * Maps a second set of names onto the attacker's state for running, changing lanes and attacking.
 * The static members work on Current, the latest attacker of the current hero, while the instance
 * members work on their own object, so the two can concern different attackers. Positions come
 * from Runner, offsets from LaneChange and street indices from Path. Kinds of attack and
 * animations are passed as the numbers of their enums.
 */
using Engine;
using System.Numerics;

namespace Game;

public sealed partial class Attacker
{
    /// <summary>The attacker to whose state the static members forward.</summary>
    private static Attacker Current => Hero.Current.Attackers.Latest;

    // ---- characters/Attacker.Bottle.cs

    public void surprisePlayerThrowobj() => ThrowBottle();

    // ---- characters/Attacker.Movement.cs, run/StreetRunner.cs, LaneChange.cs

    public static ref float offset_Laneoffset => ref Current.LaneChange.OffsetState;
    /// <summary>
    /// Current is evaluated at each access. A reference that is kept longer still points to the
    /// attacker that was the latest when it was taken.
    /// </summary>
    public static ref float fDestinationLaneOffset => ref Current.LaneChange.TargetOffsetState;
    public static ref float fprevOffet => ref Current.LaneChange.StartOffsetState;
    public static ref Vector3 AI_PlayerprevPos => ref Current.Runner.PreviousCenterLinePoint;
    public static ref Vector3 AI_PlayerCurPos => ref Current.Runner.CenterLinePointState;
    public ref float fTimeOffsetChange => ref LaneChange.ElapsedSecondsState;
    public ref float AI_fDistBw2Points => ref Runner.CurvePositionState;
    public ref Vector3 AI_movingDirOfPlayer => ref Runner.DirectionState;
    public ref Vector3 AI_movOffset => ref Runner.LanePositionState;
    public ref bool AI_bSelectDataFrMovingBWPath => ref Runner.HasJunctionCurve;
    public int nInputFrAIPlayer;
    public ref List<StreetObject> ObjListInCurPathOfAIPlayer => ref streetObjects;
    public void SlideTacklingWithRunnigAction() => RunAndAvoidObstacles();
    /// <summary>
    /// The search starts ObstacleLookAheadDistance before the given distance. The lane offset is
    /// passed by reference, so the search can also change the lane, and FindRequiredJumpOrSlide is
    /// handed over for the decision between the moves.
    /// </summary>
    public int AI_CheckCollisions(float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID) =>
        Robber.FindRequiredMoveAt(Path, ref LaneChange.OffsetState, PlayerdistFrmStrtPnt - ObstacleLookAheadDistance, offset, TravRev, AIPlayerPathID,
            FindRequiredJumpOrSlide);
    public void Movement_AiPlayer() => Move();
    public void AI_PlayerMovement() => MoveAlongStreet();
    public int selectpathNearToAI() => FindSideTowardsHero();

    public static float centerOffset;
    public static Vector3 AI_prevAnimpointVec => Current.Runner.PreviousCenterLinePoint;
    public Vector3 AI_animPointVec => Runner.CenterLinePoint;
    public Vector3 AI_animPointVec_Spline => Runner.CenterLinePoint;
    /// <summary>
    /// A vector across the running direction: with up as (0, 1, 0) and the direction (0, 0, 1), it
    /// is (1, 0, 0).
    /// </summary>
    public Vector3 AI_crossProductVal => Vector3.Cross(WorldSpace.Up, Runner.Direction);
    /// <summary>
    /// Without a path the index is -1, which can't be confused with the valid index 0.
    /// </summary>
    public int AI_pathIDFrFindingPosBasedGivenDist => Path?.CurrentStreetIndex ?? -1;
    public int AI_StrtPosIDFrFindingPosBasedGivenDist => Path?.CurveEndWaypointIndex ?? -1;
    public Vector3[] NeededPos = new Vector3[6];

    public bool MovingInPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        // The curve takes its points in the order in which they are passed, with prevpos before
        // curpos, unlike the parameters. The result is false after each call.
        Runner.MoveAlongStreet(new Curve(prevpos, curpos, nextpos, endpos));
        return false;
    }

    public bool MovingInBetweenPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        // The points are reordered as in MovingInPath_AIPlayer, but the runner crosses a junction
        // here and doesn't speed up in turns.
        Runner.MoveAcrossJunction(new(prevpos, curpos, nextpos, endpos), isFasterInTurns: false);
        return false;
    }

    /// <summary>
    /// The result depends on the object's offset and length and on the direction of travel, not on
    /// the current offset.
    /// </summary>
    public float FindDestinationOffset(float curOff, float objOff, float objLen, bool TravRev) =>
        LaneChooser.GetPassingLaneOffset(objOff, objLen, TravRev);

    // ---- characters/Attacker.cs

    public void EndOfAnimCheck(int value) => OnAnimationEvent(value);
    public static ref Animator? surpriseAIAnimController => ref Current.animator;
    public static ref SceneObject? SurpriseAI => ref Current.model;
    public static ref bool bCanStart => ref Current.hasStartedAttack;
    public static ref int nCurPathID => ref Current.startStreetIndex;
    public static int playerAction { get => (int)Current.AttackKind; set => Current.attackKind = (AttackKind)value; }
    public static void setSurprisePlayerAction(int action) => Current.AnimationState = (CharacterAnimation)action;
    public static ref RunnerPath Surprise_PlayerObj => ref Current.path;
    /// <summary>
    /// The distance belongs to the path, so an assignment is ignored. Without a path it is 0.
    /// </summary>
    public static float fDistfrmStart { get => Current.Path?.DistanceOnStreet ?? 0; set { } }
    public Hero phero { get => Hero; set { } }
    public Vector3 Standing_Pos { get => Object.Position; set => Object.Position = value; }
    public ref SceneObject? Wrist => ref rightHand;
    public ref SceneObject? ThrwObj => ref heldBottle;
    /// <summary>
    /// Until an array is assigned, each read creates a new copy of all lanes, or an empty array
    /// while there is no Object. Changes to the elements of such a copy are lost at the next read.
    /// </summary>
    public float[] offsetRange { get => field ?? (Object is null ? [] : [.. Lane.All]); set; }
    public int playerActionSel() => (int)ChooseAttack();
    public bool idle_StandingPos_Selection() => TryStandOnNextStreet();
    public float DistanceSel() => FindStandingDistance();
    public bool bCanAttack() => CanStrike();
    public bool bCanThrow() => CanThrow();

    public int[] nxtPathDet = new int[6];

    public static Animator? surpriseAIAnimator => Current.Animator;
}
