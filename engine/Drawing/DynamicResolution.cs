namespace Engine;

/// <summary>
/// Dynamic resolution for machines on which the processor draws: the town is drawn with as many pixels as the requested frame rate allows.
/// It begins with the fewest, because the game judges the machine by its first second, and would leave out details before the resolution is reduced.
/// </summary>
public sealed class DynamicResolution
{
    // Fractions of the window's width and height.
    private static readonly float[] steps = [0.65f, 0.8f, 1];

    // In frames. A single slow frame changes nothing. After each reduction it takes longer until the resolution rises again, so that it doesn't alternate.
    private const int FramesToFall = 10, FirstPatience = 15, LongestPatience = 1200;

    // A frame contains other work too, so its duration grows less than the number of pixels, which grows with the square.
    private const double Growth = 1.5, Spare = 0.95;

    private int step, slowFrames, fastFrames, framesToRise = FirstPatience;
    private double lastAllowed;

    public float Share => steps[step];

    /// <param name="seconds">The duration of the last frame.</param>
    /// <param name="allowed">The duration that a frame may have.</param>
    public void AddFrame(double seconds, double allowed)
    {
        if (lastAllowed != allowed) (lastAllowed, framesToRise) = (allowed, FirstPatience);
        slowFrames = seconds > allowed ? slowFrames + 1 : Math.Max(0, slowFrames - 1);
        fastFrames = step + 1 < steps.Length && seconds * Math.Pow(steps[step + 1] / Share, Growth) < allowed * Spare ? fastFrames + 1 : Math.Max(0, fastFrames - 1);
        if (slowFrames >= FramesToFall && step > 0)
        {
            step--;
            framesToRise = Math.Min(2 * framesToRise, LongestPatience);
        }
        else if (fastFrames >= framesToRise) step++;
        else return;
        (slowFrames, fastFrames) = (0, 0);
    }
}
