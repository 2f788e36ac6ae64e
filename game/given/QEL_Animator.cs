/*
 * Exposes the animator's timing, its finished and reversed flags, and its easing and curve
 * calculations under a second set of names. The flags and elapsed times are references to the
 * animator's own variables, so setting one affects the running animation. The calculations return
 * their result to the caller, who has to apply it.
 */
using Engine;
using System.Numerics;

namespace Game;

public sealed partial class QEL_Animator
{
    /// <summary>
    /// A read-only copy converted to float; unlike the elapsed times below, it can't be assigned.
    /// </summary>
    public float fAnimStartTime => (float)animationStartTime;
    public bool getIsReverse() => IsReversed;
    public void setIsReverse(bool reverse) => IsReversed = reverse;

    /// <summary>
    /// Here curTime is already a fraction of the way, not seconds. It is capped at 1, so 1.3 gives
    /// the same point as 1 and the curve isn't overshot. There is no lower cap. Bezier_3D takes a
    /// total time as well.
    /// </summary>
    public Vector2 Bezier_2D(Vector2 srcPos, Vector2 cenPos, Vector2 tarPos, float curTime) =>
        QEL_EaseFunction.GetBezierPoint(srcPos, cenPos, tarPos, Math.Min(curTime, 1));

    // ---- shell/QEL_Animator.cs

    public ref float fAnimCurTime => ref ElapsedSeconds;
    public ref float fEndAnimCurTime => ref EndAnimationSeconds;
    public ref bool bEndingAnimStart => ref HasEndAnimationStarted;
    public ref bool bAnimFinished => ref HasFinished;
    public ref bool isReverse => ref IsReversed;
    /// <summary>
    /// Goes through Restart, whereas assigning fAnimCurTime changes the elapsed time only.
    /// </summary>
    public void resetAllValues() => Restart();
    public bool isAnimFinished() => IsFinished();
    public void setAnimFinished(bool finished) => SetFinished(finished);
    public float easeFunctions(float strt, float end, float fTotDuration, int EaseType) => GetEasedValue(strt, end, fTotDuration, EaseType);
    public Rect comingfrm_Top(Rect originalDimension, float srcY, float fTotDuration, float fAmplitude, float fFrequency, float fDecay) =>
        GetFallingArea(originalDimension, srcY, fTotDuration, fAmplitude, fFrequency, fDecay);
    public static Vector3 Bezier_3D(Vector3 strt, Vector3 centre, Vector3 endpos, float curTime, float totTime) =>
        GetBezierPoint3D(strt, centre, endpos, curTime, totTime);
}
