namespace Game;

/// <summary>
/// Plans the lane changes of a good player. The three lanes ahead are divided into short steps, in which there are useful objects or obstacles.
/// </summary>
internal sealed class LanePlanner
{
    private const float StepLength = 0.25f, CrashValue = -1000, LaneChangeValue = -0.2f;
    private const int Steps = 64, Lanes = 3;

    // For each step and lane: the value of running there, the cost of changing lanes there, and the best total value from there on.
    private readonly float[,] run = new float[Steps, Lanes], laneChangeCost = new float[Steps, Lanes], bestValue = new float[Steps + 1, Lanes];

    public const float ViewDistance = Steps * StepLength;

    public void Clear()
    {
        Array.Clear(run);
        Array.Clear(laneChangeCost);
    }

    /// <summary>Adds an object to run through or to jump over. Lanes are −1 on the left, 0 and 1.</summary>
    public void Add(int lane, float distance, float worth) => run[StepAt(distance), lane + 1] += worth;

    public void AddObstacle(int lane, float from, float to) => fill(run, lane, from, to);

    /// <summary>Marks a part in which the hero must stay in one lane, because he has to jump or slide.</summary>
    public void KeepLane(int lane, float from, float to) => fill(laneChangeCost, lane, from, to);

    private static void fill(float[,] costs, int lane, float from, float to)
    {
        for (int step = StepAt(from); step <= StepAt(to); step++) costs[step, lane + 1] = CrashValue;
    }

    private static int StepAt(float distance) => Math.Clamp((int)(distance / StepLength), 0, Steps - 1);

    /// <summary>
    /// Returns the best lane for the next moment, which is the current one or one beside
    /// it. A lane change takes the given distance, and none begins beyond the last one.
    /// </summary>
    public int ChooseLane(int lane, float change, float last)
    {
        int changeSteps = (int)MathF.Ceiling(change / StepLength), next = 0;
        for (int step = Steps - 1; step >= 0; step--)
            for (int from = 0; from < Lanes; from++)
            {
                float bestValue = run[step, from] + this.bestValue[step + 1, from];
                if (step == 0 && from == lane + 1) next = from;
                for (int to = Math.Max(0, from - 1); to <= Math.Min(Lanes - 1, from + 1); to++)
                {
                    if (to == from || step * StepLength > last || ValueOfChange(step, from, to, changeSteps) is var worth && worth < bestValue) continue;
                    bestValue = worth;
                    if (step == 0 && from == lane + 1) next = to;
                }
                this.bestValue[step, from] = bestValue;
            }
        return next - 1;
    }

    private float ValueOfChange(int step, int from, int to, int changeSteps)
    {
        float worth = LaneChangeValue;
        int end = Math.Min(Steps, step + changeSteps);
        for (; step < end; step++) worth += Math.Min(0, run[step, from]) + Math.Min(0, run[step, to]) + laneChangeCost[step, from] + laneChangeCost[step, to];
        return worth + bestValue[end, to];
    }
}
