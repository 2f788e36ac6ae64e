/*
 * Adds easing, curves and a falling picture to Tween. A program calls easeFunctions or
 * comingfrm_Top once per frame; both go through GetEasedValue, which lets the tween advance its
 * own clock and then applies an easing function to the time. The direction and the timer of the
 * wobble aren't part of Tween, so they are kept in a State object for each tween. resetAllValues
 * has to run before a tween is used again, because it clears both kinds of state.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenTween
{
    extension(Tween tween)
    {
        public float fAnimStartTime => (float)Private.animationStartTime(tween);

        /// <summary>Whether <see cref="easeFunctions"/> goes from the end to the start.</summary>
        public ref bool isReverse => ref GetState(tween).isReverse;
        public bool getIsReverse() => tween.isReverse;
        public void setIsReverse(bool reverse) => tween.isReverse = reverse;

        // Times after the end count as 1, so the point rests at tarPos: 1.4 gives the same point
        // as 1. Negative times aren't limited.
        public Vector2 Bezier_2D(Vector2 srcPos, Vector2 cenPos, Vector2 tarPos, float curTime) =>
            EasingFunctions.GetBezierPoint(srcPos, cenPos, tarPos, Math.Min(curTime, 1));
        public static Vector3 Bezier_3D(Vector3 strt, Vector3 centre, Vector3 endpos, float curTime, float totTime) =>
            EasingFunctions.GetBezierPoint(strt, centre, endpos, curTime, totTime);

        // ---- foundation/Tween.cs

        public ref float fAnimCurTime => ref Private.elapsedSeconds(tween);
        public ref bool bAnimFinished => ref Private.HasFinished(tween);
        public bool isAnimFinished() => Private.HasFinished(tween);
        public void setAnimFinished(bool finished) => Private.HasFinished(tween) = finished;

        public void resetAllValues()
        {
            // Restart resets what the tween itself stores. The two lines after it clear the values
            // in State, without which the next picture would begin in the middle of its wobble.
            tween.Restart();
            tween.fEndAnimCurTime = 0;
            tween.bEndingAnimStart = tween.isReverse = false;
        }

        public float easeFunctions(float strt, float end, float fTotDuration, int EaseType)
        {
            // The table has the entries 0 to 30. For any other number, such as 31 or -1,
            // ElementAtOrDefault returns null and the linear function is used.
            Func<float, float, float, float, float> easingFunction = easingFunctions.ElementAtOrDefault(EaseType) ?? easingFunctions[0];
            // Reversing swaps the two ends, not the time: from 0 to 100 becomes from 100 to 0,
            // with the same easing at the start of the movement.
            return tween.isReverse ? tween.GetEasedValue(end, strt, fTotDuration, easingFunction) : tween.GetEasedValue(strt, end, fTotDuration, easingFunction);
        }

        private float GetEasedValue(float start, float end, float duration, Func<float, float, float, float, float> easingFunction)
        {
            // The time is read before GetValue advances it, so a frame shows the value for the
            // time reached in the frame before, and the first frame shows the time 0.
            float elapsedSeconds = tween.fAnimCurTime;
            tween.GetValue(start, end, duration); // updates the time
            // Beyond the duration the exact end is returned, because an easing function needn't
            // stay there. At exactly the duration the function still decides.
            return elapsedSeconds > duration ? end : easingFunction(elapsedSeconds, start, end, duration);
        }

        // ---- A picture that falls into its position from above, and wobbles when it lands

        public ref float fEndAnimCurTime => ref GetState(tween).fEndAnimCurTime;
        public ref bool bEndingAnimStart => ref GetState(tween).bEndingAnimStart;

        public Rect comingfrm_Top(Rect originalDimension, float srcY, float fTotDuration, float fAmplitude, float fFrequency, float fDecay)
        {
            Rect area = originalDimension;
            float y = tween.GetEasedValue(srcY, area.Y, fTotDuration, EasingFunctions.EaseOutBounce);
            // Once the tween has finished, the picture lies exactly in its area, whatever the
            // wobble was at that moment.
            if (tween.bAnimFinished) return area;
            // The wobble begins when the picture is at most its own height above its place, for
            // example from y = 60 on for a Y of 100 and a height of 40. The flag stays set, so a
            // bounce back up doesn't stop the wobble.
            if (y >= area.Y - area.Height) tween.bEndingAnimStart = true;
            if (!tween.bEndingAnimStart) return area with { Y = y };

            float wobble = EasingFunctions.GetDampedOscillation(tween.fEndAnimCurTime, fAmplitude, fFrequency, fDecay);
            // The wobble has its own clock, which starts at the landing. It advances after its
            // use, so the first wobble is calculated for time 0.
            tween.fEndAnimCurTime += Clock.DeltaTime;
            // A wobble of 8 moves the picture by 4 to the right and 2 up, and makes it 4 narrower
            // and 4 higher.
            return new(area.X + wobble / 2, y - wobble / 4, area.Width - wobble / 2, area.Height + wobble / 2);
        }
    }

    // In the order of EASE_ANIMATION_TYPES.
    private static readonly Func<float, float, float, float, float>[] easingFunctions =
    [
        EasingFunctions.Linear_ease,
        EasingFunctions.Cubic_easeIn, EasingFunctions.Cubic_easeOut, EasingFunctions.Cubic_easeInOut,
        EasingFunctions.Expo_easeIn, EasingFunctions.Expo_easeOut, EasingFunctions.Expo_easeInOut,
        EasingFunctions.Circle_easeIn, EasingFunctions.Circle_easeOut, EasingFunctions.Circle_easeInOut,
        EasingFunctions.Quad_easeIn, EasingFunctions.Quad_easeOut, EasingFunctions.Quad_easeInOut,
        EasingFunctions.Bounce_easeIn, EasingFunctions.Bounce_easeOut, EasingFunctions.Bounce_easeInOut,
        EasingFunctions.Elastic_easeIn, EasingFunctions.Elastic_easeOut, EasingFunctions.Elastic_easeInOut,
        EasingFunctions.Quart_easeIn, EasingFunctions.Quart_easeOut, EasingFunctions.Quart_easeInOut,
        EasingFunctions.Quint_easeIn, EasingFunctions.Quint_easeOut, EasingFunctions.Quint_easeInOut,
        EasingFunctions.Sine_easeIn, EasingFunctions.Sine_easeOut, EasingFunctions.Sine_easeInOut,
        EasingFunctions.Back_easeIn, EasingFunctions.Back_easeOut, EasingFunctions.Back_easeInOut,
    ];

    private sealed class State
    {
        public bool isReverse;
        public float fEndAnimCurTime;
        public bool bEndingAnimStart;
    }

    /// <summary>
    /// The keys are weak, so the extra state of a tween disappears together with the tween.
    /// </summary>
    private static readonly ConditionalWeakTable<Tween, State> states = [];
    private static State GetState(Tween tween) => states.GetOrCreateValue(tween);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref double animationStartTime(Tween owner);
        [UnsafeAccessor(Field)] public static extern ref float elapsedSeconds(Tween owner);
        [UnsafeAccessor(Field, Name = "<HasFinished>k__BackingField")] public static extern ref bool HasFinished(Tween owner);
    }
}
