/*
 * Eases values over time, and computes points on Bézier curves and a picture's drop with a wobble
 * at the end. The eased values rest on the clock of this tween, which the wobble complements with
 * its own time and start flag. Call `resetAllValues` before the same tween plays again.
 */
using Engine;
using System.Numerics;

namespace Game;

public sealed partial class Tween
{
    public float fAnimStartTime => (float)animationStartTime;

    /// <summary>Whether <see cref="easeFunctions"/> goes from the end to the start.</summary>
    public bool isReverse;
    public bool getIsReverse() => isReverse;
    public void setIsReverse(bool reverse) => isReverse = reverse;

    /// <summary>
    /// Limits the time to 1, so the point stays at the target afterwards; the 3D version passes on
    /// its total time instead.
    /// </summary>
    public Vector2 Bezier_2D(Vector2 srcPos, Vector2 cenPos, Vector2 tarPos, float curTime) =>
        EasingFunctions.GetBezierPoint(srcPos, cenPos, tarPos, Math.Min(curTime, 1));
    public static Vector3 Bezier_3D(Vector3 strt, Vector3 centre, Vector3 endpos, float curTime, float totTime) =>
        EasingFunctions.GetBezierPoint(strt, centre, endpos, curTime, totTime);

    // ---- shell/Tween.cs

    public ref float fAnimCurTime => ref elapsedSeconds;
    public ref bool bAnimFinished => ref hasFinished;
    public bool isAnimFinished() => hasFinished;
    public void setAnimFinished(bool finished) => hasFinished = finished;

    /// <summary>
    /// Also clears the direction, so call `setIsReverse` after this, not before.
    /// </summary>
    public void resetAllValues()
    {
        Restart();
        fEndAnimCurTime = 0;
        bEndingAnimStart = isReverse = false;
    }

    public float easeFunctions(float strt, float end, float fTotDuration, int EaseType)
    {
        // A number that `Easing` doesn't define gives linear easing instead of an exception.
        Easing easing = Enum.IsDefined((Easing)EaseType) ? (Easing)EaseType : Easing.Linear;
        return isReverse ? GetEasedValue(end, strt, fTotDuration, easing) : GetEasedValue(strt, end, fTotDuration, easing);
    }

    // ---- A picture that falls into its position from above, and wobbles when it lands

    public float fEndAnimCurTime;
    public bool bEndingAnimStart;

    public Rect comingfrm_Top(Rect originalDimension, float srcY, float fTotDuration, float fAmplitude, float fFrequency, float fDecay)
    {
        Rect area = originalDimension;
        float y = GetEasedValue(srcY, area.Y, fTotDuration, Easing.OutBounce);
        if (bAnimFinished) return area;
        // With Y 100 and height 40, the wobble begins once y reaches 60. The flag then stays set,
        // so a bounce back above 60 doesn't stop it.
        if (y >= area.Y - area.Height) bEndingAnimStart = true;
        if (!bEndingAnimStart) return area with { Y = y };

        float wobble = EasingFunctions.GetDampedOscillation(fEndAnimCurTime, fAmplitude, fFrequency, fDecay);
        fEndAnimCurTime += Clock.DeltaTime;
        // A wobble of 8 moves the left edge by 4 while the right edge stays, and stretches the
        // height by 4, half of it upwards and half downwards.
        return new(area.X + wobble / 2, y - wobble / 4, area.Width - wobble / 2, area.Height + wobble / 2);
    }
}
