/*
 * Presents the Attacker and the helpers that move it, its StreetRunner, LaneChange and path, under
 * one set of names. Instance members act on the given attacker. Static members have no such
 * argument and mostly go to Current, the latest attacker of the town, so their target changes when
 * another attacker becomes the latest. Values that the game doesn't hold are kept in a State per
 * attacker or, for centerOffset, in one static field.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenAttacker
{
    extension(Attacker attacker)
    {
        // ---- characters/Attacker.Bottle.cs

        public void surprisePlayerThrowobj() => Private.ThrowBottle(attacker);

        // ---- characters/Attacker.Movement.cs, town/StreetRunner.cs, LaneChange.cs

        public static ref float offset_Laneoffset => ref Private.LaneOffset(Current.LaneChange);
        // Static, unlike fTimeOffsetChange: with several attackers, the two can refer to different
        // lane changes.
        public static ref float fDestinationLaneOffset => ref Private.TargetLaneOffset(Current.LaneChange);
        public static ref float fprevOffet => ref Private.startLaneOffset(Current.LaneChange);
        // The runner's own field, open to assignment; AI_prevAnimpointVec reads the same one but
        // returns a copy.
        public static ref Vector3 AI_PlayerprevPos => ref Private.previousCenterLinePoint(Private.get_Runner(Current));
        public static ref Vector3 AI_PlayerCurPos => ref Private.CenterLinePoint(Private.get_Runner(Current));
        public ref float fTimeOffsetChange => ref Private.ElapsedSeconds(attacker.LaneChange);
        public ref float AI_fDistBw2Points => ref Private.DistanceOnCurve(Private.get_Runner(attacker));
        public ref Vector3 AI_movingDirOfPlayer => ref Private.Direction(Private.get_Runner(attacker));
        public ref Vector3 AI_movOffset => ref Private.LanePosition(Private.get_Runner(attacker));
        public ref bool AI_bSelectDataFrMovingBWPath => ref Private.hasJunctionCurve(Private.get_Runner(attacker));
        public ref int nInputFrAIPlayer => ref GetState(attacker).nInputFrAIPlayer;
        public ref List<StreetObject> ObjListInCurPathOfAIPlayer => ref Private.streetObjects(attacker);
        public void SlideTacklingWithRunnigAction() => Private.RunAndAvoidObstacles(attacker);
        // Leaves the choice of a move to Robber and passes a distance reduced by
        // ObstacleLookAheadDistance: at 50 with a look-ahead of, say, 8, it gets 42. The lane
        // offset goes by reference, so the search can change it, and the lambda lets it ask for a
        // jump or slide when it needs that. The arguments playerPos, TotPathLength and playerSpd
        // are ignored.
        public int AI_CheckCollisions(float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int AIPlayerPathID) =>
            Robber.FindRequiredMoveAt(attacker.Path, ref Private.LaneOffset(attacker.LaneChange), PlayerdistFrmStrtPnt - Attacker.ObstacleLookAheadDistance, offset, TravRev, AIPlayerPathID,
                () => Private.FindRequiredJumpOrSlide(attacker));
        public void Movement_AiPlayer() => Private.Move(attacker);
        public void AI_PlayerMovement() => Private.MoveAlongStreet(attacker);
        public int selectpathNearToAI() => (int)Private.FindSideTowardsHero(attacker);
        public static ref float centerOffset => ref centerOffset;
        public static Vector3 AI_prevAnimpointVec => Private.previousCenterLinePoint(Private.get_Runner(Current));
        public Vector3 AI_animPointVec => Private.get_Runner(attacker).CenterLinePoint;
        public Vector3 AI_animPointVec_Spline => Private.get_Runner(attacker).CenterLinePoint;
        // Perpendicular to both the up axis and the running direction, so it points sideways
        // across the street. Swapping the operands would flip the side.
        public Vector3 AI_crossProductVal => Vector3.Cross(WorldSpace.Up, Private.get_Runner(attacker).Direction);
        // Here and in the next member, -1 stands for an attacker without a path, so check for it
        // before using the number as an index.
        public int AI_pathIDFrFindingPosBasedGivenDist => attacker.Path?.CurrentStreetIndex ?? -1;
        public int AI_StrtPosIDFrFindingPosBasedGivenDist => attacker.Path?.CurveEndWaypointIndex ?? -1;
        public ref Vector3[] NeededPos => ref GetState(attacker).NeededPos;

        public bool MovingInPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
        {
            // Curve takes the points in the order previous, current, next, end, unlike this
            // method's parameters; passing them on in the order received would give another curve.
            Private.get_Runner(attacker).MoveAlongStreet(new Curve(prevpos, curpos, nextpos, endpos));
            // A fixed result: it says nothing about whether the end of the curve was reached.
            return false;
        }

        public bool MovingInBetweenPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
        {
            // Uses the same point order as MovingInPath_AIPlayer, but for a junction, and without
            // the faster speed in turns.
            Private.get_Runner(attacker).MoveAcrossJunction(new(prevpos, curpos, nextpos, endpos), isFasterInTurns: false);
            return false;
        }

        // Depends on the object's offset and length and on the direction alone; the attacker and
        // curOff don't influence it.
        public float FindDestinationOffset(float curOff, float objOff, float objLen, bool TravRev) =>
            LaneChooser.GetPassingLaneOffset(objOff, objLen, TravRev);

        // ---- characters/Attacker.cs

        public void EndOfAnimCheck(int value) => attacker.OnAnimationEvent(value);
        public static ref Animator? surpriseAIAnimController => ref Private.Animator(Current);
        public static ref SceneObject? SurpriseAI => ref Private.Model(Current);
        public static ref bool bCanStart => ref Private.hasStartedAttack(Current);
        public static ref int nCurPathID => ref Private.StartStreetIndex(Current);
        // Reading uses the property, writing its backing field. The number is cast without a
        // check, so it must be one of AttackKind.
        public static int playerAction { get => (int)Current.AttackKind; set => Private.AttackKind(Current) = (AttackKind)value; }
        // Goes through the property's setter, so whatever the setter does besides storing the
        // value happens too, unlike with a write to a backing field.
        public static void setSurprisePlayerAction(int action) => Private.set_AnimationState(Current, (CharacterAnimation)action);
        public static ref RunnerPath Surprise_PlayerObj => ref Private.Path(Current);
        // Calculated by the path, hence 0 without one and no effect on assignment.
        public static float fDistfrmStart { get => Current.Path?.DistanceOnStreet ?? 0; set { } }
        public PelloranGame phero { get => PelloranGame.Current; set { } }
        public Vector3 Standing_Pos { get => attacker.Object.Position; set => attacker.Object.Position = value; }
        public ref SceneObject? Wrist => ref Private.rightHand(attacker);
        public ref SceneObject? ThrwObj => ref Private.HeldBottle(attacker);
        public float[] offsetRange
        {
            // Until an array is assigned, each read builds a new one from Lane.All, so a change to
            // an element of the result is lost; assign a whole array to keep it. An attacker
            // without an object gets an empty array.
            get => GetState(attacker).offsetRange ?? (attacker.Object is null ? [] : [.. Lane.All]);
            set => GetState(attacker).offsetRange = value;
        }
        public int playerActionSel() => (int)Private.ChooseAttackKind(null);
        public bool idle_StandingPos_Selection() => Private.TryPlaceOnHerosNextStreet(attacker);
        public float DistanceSel() => Private.FindFreeDistanceFromStreetStart(attacker);
        public bool bCanAttack() => Private.CanStrike(attacker);
        public bool bCanThrow() => Private.CanThrowBottle(attacker);
        public ref int[] nxtPathDet => ref GetState(attacker).nxtPathDet;

        public static Animator? surpriseAIAnimator => Current.Animator;
    }

    /// <summary>The attacker to whose state the static members forward.</summary>
    private static Attacker Current => Private.latestAttacker(PelloranGame.CurrentOrUnused.Town.Attackers);
    /// <summary>
    /// One value for all attackers, unlike the members kept in State.
    /// </summary>
    private static float centerOffset;

    private sealed class State
    {
        public int nInputFrAIPlayer;
        /// <summary>
        /// Has six elements from the start, so indices 0 to 5 can be written before an array is
        /// assigned; the same goes for nxtPathDet.
        /// </summary>
        public Vector3[] NeededPos = new Vector3[6];
        public float[]? offsetRange;
        public int[] nxtPathDet = new int[6];
    }

    /// <summary>
    /// Keyed weakly by the attacker object: a removed attacker can be collected along with its
    /// State, and a new attacker starts with fresh values.
    /// </summary>
    private static readonly ConditionalWeakTable<Attacker, State> states = [];
    private static State GetState(Attacker attacker) => states.GetOrCreateValue(attacker);

    /// <summary>
    /// Bindings are resolved by name at run time, so a renamed or retyped member of Attacker,
    /// StreetRunner, LaneChange or Attackers shows up as an exception on first use, not as a build
    /// error. Field accessors return references, which lets the members above hand out assignable
    /// values.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<Animator>k__BackingField")] public static extern ref Animator? Animator(Attacker owner);
        [UnsafeAccessor(Field, Name = "<AttackKind>k__BackingField")] public static extern ref AttackKind AttackKind(Attacker owner);
        [UnsafeAccessor(Method)] public static extern bool CanStrike(Attacker owner);
        [UnsafeAccessor(Method)] public static extern bool CanThrowBottle(Attacker owner);
        [UnsafeAccessor(Field, Name = "<CenterLinePoint>k__BackingField")] public static extern ref Vector3 CenterLinePoint(StreetRunner owner);
        /// <summary>
        /// Static in Attacker, so the parameter merely names the type and null is passed.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern AttackKind ChooseAttackKind(Attacker? type);
        [UnsafeAccessor(Field, Name = "<LaneOffset>k__BackingField")] public static extern ref float LaneOffset(LaneChange owner);
        [UnsafeAccessor(Field, Name = "<DistanceOnCurve>k__BackingField")] public static extern ref float DistanceOnCurve(StreetRunner owner);
        [UnsafeAccessor(Field, Name = "<Direction>k__BackingField")] public static extern ref Vector3 Direction(StreetRunner owner);
        [UnsafeAccessor(Field, Name = "<ElapsedSeconds>k__BackingField")] public static extern ref float ElapsedSeconds(LaneChange owner);
        [UnsafeAccessor(Method)] public static extern CharacterAnimation? FindRequiredJumpOrSlide(Attacker owner);
        [UnsafeAccessor(Method)] public static extern Side FindSideTowardsHero(Attacker owner);
        [UnsafeAccessor(Method)] public static extern float FindFreeDistanceFromStreetStart(Attacker owner);
        /// <summary>
        /// Calls the getter and returns the runner object itself, so references to its fields can
        /// then be taken.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern StreetRunner get_Runner(Attacker owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasJunctionCurve(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasStartedAttack(Attacker owner);
        [UnsafeAccessor(Field, Name = "<HeldBottle>k__BackingField")] public static extern ref SceneObject? HeldBottle(Attacker owner);
        [UnsafeAccessor(Field, Name = "<LanePosition>k__BackingField")] public static extern ref Vector3 LanePosition(StreetRunner owner);
        /// <summary>
        /// The source of Current. It is read anew on each access, so no static member holds on to
        /// an earlier attacker.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref Attacker latestAttacker(Attackers owner);
        [UnsafeAccessor(Field, Name = "<Model>k__BackingField")] public static extern ref SceneObject? Model(Attacker owner);
        [UnsafeAccessor(Method)] public static extern void Move(Attacker owner);
        [UnsafeAccessor(Method)] public static extern void MoveAlongStreet(Attacker owner);
        [UnsafeAccessor(Field, Name = "<Path>k__BackingField")] public static extern ref RunnerPath Path(Attacker owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 previousCenterLinePoint(StreetRunner owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject? rightHand(Attacker owner);
        [UnsafeAccessor(Method)] public static extern void RunAndAvoidObstacles(Attacker owner);
        [UnsafeAccessor(Method)] public static extern void set_AnimationState(Attacker owner, CharacterAnimation value);
        [UnsafeAccessor(Field)] public static extern ref float startLaneOffset(LaneChange owner);
        [UnsafeAccessor(Field, Name = "<StartStreetIndex>k__BackingField")] public static extern ref int StartStreetIndex(Attacker owner);
        [UnsafeAccessor(Field)] public static extern ref List<StreetObject> streetObjects(Attacker owner);
        [UnsafeAccessor(Field, Name = "<TargetLaneOffset>k__BackingField")] public static extern ref float TargetLaneOffset(LaneChange owner);
        [UnsafeAccessor(Method)] public static extern void ThrowBottle(Attacker owner);
        [UnsafeAccessor(Method)] public static extern bool TryPlaceOnHerosNextStreet(Attacker owner);
    }
}
