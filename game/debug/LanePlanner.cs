namespace Game;

/// <summary>
/// Plans the lane changes of a bot that plays well. The three lanes ahead are divided into short steps. Objects add to the value of a step, and
/// obstacles reduce it. The bot takes the way with the highest total value.
/// </summary>
internal sealed class LanePlanner
{
    private const float StepLength = 0.25f, CrashValue = -1000, LaneChangeValue = -0.2f;
    private const int Steps = 64, Lanes = 3;

    // For each step and lane: the value of running there, the (negative) value of changing lanes there, and the total value of the best way from there on.
    private readonly float[,] run = new float[Steps, Lanes], laneChangeCost = new float[Steps, Lanes], bestValue = new float[Steps + 1, Lanes];

    public const float ViewDistance = Steps * StepLength;

    public void Clear()
    {
        Array.Clear(run);
        Array.Clear(laneChangeCost);
    }

    /// <summary>Adds the value of an object. Lanes are -1 on the left, 0 in the middle and 1 on the right.</summary>
    public void Add(int lane, float distance, float worth) => run[StepAt(distance), lane + 1] += worth;

    /// <summary>Marks a part of a lane that the hero can't pass.</summary>
    public void AddObstacle(int lane, float from, float to) => fill(run, lane, from, to);

    /// <summary>Marks a part of a lane in which the hero can't change to or from this lane, because he has to jump or slide there.</summary>
    public void KeepLane(int lane, float from, float to) => fill(laneChangeCost, lane, from, to);

    private static void fill(float[,] costs, int lane, float from, float to)
    {
        for (int step = StepAt(from); step <= StepAt(to); step++) costs[step, lane + 1] = CrashValue;
    }

    private static int StepAt(float distance) => Math.Clamp((int)(distance / StepLength), 0, Steps - 1);

    /// <summary>
    /// Returns the lane in which the hero should run next: his current one or one beside it.
    /// </summary>
    /// <param name="lane">The current lane.</param>
    /// <param name="change">The distance that the hero runs during a lane change.</param>
    /// <param name="last">The distance within which a lane change can still begin.</param>
    public int ChooseLane(int lane, float change, float last)
    {
        int changeSteps = (int)MathF.Ceiling(change / StepLength), next = 0;
        for (int step = Steps - 1; step >= 0; step--)
            for (int from = 0; from < Lanes; from++)
            {
                (int to, bestValue[step, from]) = FindBestLane(step, from, changeSteps, canChange: step * StepLength <= last);
                if (step == 0 && from == lane + 1) next = to;
            }
        return next - 1;
    }

    // Finds out whether it is best to stay in the lane in this step or to change to a neighbouring one.
    private (int Lane, float Value) FindBestLane(int step, int from, int changeSteps, bool canChange)
    {
        (int Lane, float Value) best = (from, run[step, from] + bestValue[step + 1, from]);
        if (!canChange) return best;
        for (int to = Math.Max(0, from - 1); to <= Math.Min(Lanes - 1, from + 1); to++)
        {
            if (to == from) continue;
            float value = ValueOfChange(step, from, to, changeSteps);
            if (value >= best.Value) best = (to, value);
        }
        return best;
    }

    private float ValueOfChange(int step, int from, int to, int changeSteps)
    {
        float worth = LaneChangeValue;
        int end = Math.Min(Steps, step + changeSteps);
        for (; step < end; step++) worth += Math.Min(0, run[step, from]) + Math.Min(0, run[step, to]) + laneChangeCost[step, from] + laneChangeCost[step, to];
        return worth + bestValue[end, to];
    }
}
