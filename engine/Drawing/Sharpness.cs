namespace Engine;

/// <summary>
/// How many points of the town a processor draws (dynamic resolution): as many as it manages at the pace that the game asks for.
/// It begins with the fewest: the game judges the machine by its first second, and would leave out details before it saves points.
/// </summary>
public sealed class Sharpness
{
    // Of the window's width, and of its height.
    private static readonly float[] steps = [0.65f, 0.8f, 1];

    // A single slow frame means nothing, and each fall makes it more patient: the picture must not go to and fro.
    private const int FramesToFall = 10, FirstPatience = 15, LongestPatience = 1200;

    // A frame takes other things than points too, so it grows less than their number, which goes by the square.
    private const double Growth = 1.5, Spare = 0.95;

    private int step, slow, quick, patience = FirstPatience;
    private double pace;

    public float Share => steps[step];

    /// <param name="seconds">So long the last frame took.</param>
    /// <param name="allowed">So long it may take.</param>
    public void Note(double seconds, double allowed)
    {
        if (pace != allowed) (pace, patience) = (allowed, FirstPatience);
        slow = seconds > allowed ? slow + 1 : Math.Max(0, slow - 1);
        quick = step + 1 < steps.Length && seconds * Math.Pow(steps[step + 1] / Share, Growth) < allowed * Spare ? quick + 1 : Math.Max(0, quick - 1);
        if (slow >= FramesToFall && step > 0)
        {
            step--;
            patience = Math.Min(2 * patience, LongestPatience);
        }
        else if (quick >= patience) step++;
        else return;
        (slow, quick) = (0, 0);
    }
}
