/*
 * Computes a movement that overshoots its target and swings around it ever less.
 */
namespace Game;

public static partial class QEL_EaseFunction
{
    public static float easeOutElastic(float t, float fBeginPos, float fTargetPos, float fDuration, float fAmplitude, float fPeriod)
    {
        if (fDuration <= 0 || t / fDuration == 1) return fTargetPos;
        if (t == 0) return fBeginPos;

        // The shift makes the wave begin at fBeginPos: from 0 to 10 with amplitude 5, time 0 gives
        // 10 - 10 = 0.
        float period = 0.3f * fDuration, change = fTargetPos - fBeginPos;
        (float width, float shift) = MathF.Abs(change) > fAmplitude
            ? (change, period / 4)
            : (fAmplitude, period / FullTurnRadians * MathF.Asin(change / fAmplitude));
        return fTargetPos + width * MathF.Pow(2, -10 * t / fDuration) * MathF.Sin((t - shift) * FullTurnRadians / period);
    }
}
