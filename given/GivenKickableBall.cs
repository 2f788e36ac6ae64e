/*
 * Exposes private fields of KickableBall under a second set of names, so that code using those
 * names works on the ball's own values. Apart from currRot, the ref properties return references
 * obtained from the accessors in Private, so an assignment changes the field itself. The value of
 * currRot lives in a State object instead, which a weak table attaches to the ball.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenKickableBall
{
    extension(KickableBall ball)
    {
        // ---- rules/KickableBall.cs

        public ref Body Rb => ref Private.body(ball);
        public ref float fMovForce => ref Private.knockAsideSpeed(ball);
        public ref Vector3 dir => ref Private.knockAsideDirection(ball);
        public ref Vector3 vel => ref Private.kickVelocity(ball);
        public ref bool canFollow => ref Private.isFollowingRobber(ball);
        public ref bool didCollide => ref Private.isCurveFinished(ball);
        public ref bool btest => ref Private.isMoving(ball);
        public ref Vector3 source => ref Private.curveStart(ball);
        public ref Vector3 target => ref Private.curveEnd(ball);
        public ref Vector3 mid => ref Private.curveControlPoint(ball);
        public ref float currTime => ref Private.curveProgress(ball);
        public ref float speed => ref Private.curveProgressPerSecond(ball);
        // Starts at 0 for each ball, because the first access creates its State.
        public ref float currRot => ref GetState(ball).currRot;
        public ref float AI_LaneOffset => ref Private.robberLaneOffsetAtKick(ball);
        // Only the position is passed on, so neither the object's size nor the ball has any
        // influence on the result.
        public bool isTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => myCam.IsOnScreen(AiPlayeronCam.Position);
    }

    private sealed class State
    {
        public float currRot;
    }

    /// <summary>
    /// The table holds its keys weakly, so an entry doesn't keep a ball alive, and the State can be
    /// collected along with its ball.
    /// </summary>
    private static readonly ConditionalWeakTable<KickableBall, State> states = [];
    private static State GetState(KickableBall ball) => states.GetOrCreateValue(ball);

    /// <summary>
    /// Each accessor finds its field by its own method name, since no Name is given. Renaming a
    /// field in KickableBall without its accessor still compiles, but throws a
    /// MissingFieldException when the accessor is called.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Body body(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 curveControlPoint(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 curveEnd(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref float curveProgress(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref float curveProgressPerSecond(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 curveStart(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref bool isCurveFinished(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref bool isFollowingRobber(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref bool isMoving(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 kickVelocity(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 knockAsideDirection(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref float knockAsideSpeed(KickableBall owner);
        [UnsafeAccessor(Field)] public static extern ref float robberLaneOffsetAtKick(KickableBall owner);
    }
}
