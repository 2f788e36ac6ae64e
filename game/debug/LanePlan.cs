namespace Game;

/// <summary>The three lanes ahead in short steps, as somebody sees them who plays well: what lies there is worth something to him, or bars the way.</summary>
internal sealed class LanePlan
{
    private const float StepLength = 0.25f, Crash = -1000, Effort = -0.2f;
    private const int Steps = 64, Lanes = 3;

    // What it brings to run there, what it costs to change lane there, and what is to be had from there on.
    private readonly float[,] run = new float[Steps, Lanes], cross = new float[Steps, Lanes], best = new float[Steps + 1, Lanes];

    public const float Sight = Steps * StepLength;

    public void Clear()
    {
        Array.Clear(run);
        Array.Clear(cross);
    }

    /// <summary>Something to run through, or over. Lanes count from −1 on the left.</summary>
    public void Add(int lane, float at, float worth) => run[Step(at), lane + 1] += worth;

    public void Wall(int lane, float from, float to) => fill(run, lane, from, to);

    /// <summary>Here he must be in one lane: he has to jump or slide.</summary>
    public void KeepLane(int lane, float from, float to) => fill(cross, lane, from, to);

    private static void fill(float[,] costs, int lane, float from, float to)
    {
        for (int at = Step(from); at <= Step(to); at++) costs[at, lane + 1] = Crash;
    }

    private static int Step(float at) => Math.Clamp((int)(at / StepLength), 0, Steps - 1);

    /// <summary>The lane to be in now, one beside the present one at most. A change takes some way, and there are none beyond the last one.</summary>
    public int Next(int lane, float change, float last)
    {
        int way = (int)MathF.Ceiling(change / StepLength), next = 0;
        for (int at = Steps - 1; at >= 0; at--)
            for (int from = 0; from < Lanes; from++)
            {
                float most = run[at, from] + best[at + 1, from];
                if (at == 0 && from == lane + 1) next = from;
                for (int to = Math.Max(0, from - 1); to <= Math.Min(Lanes - 1, from + 1); to++)
                {
                    if (to == from || at * StepLength > last || Change(at, from, to, way) is var worth && worth < most) continue;
                    most = worth;
                    if (at == 0 && from == lane + 1) next = to;
                }
                best[at, from] = most;
            }
        return next - 1;
    }

    private float Change(int at, int from, int to, int way)
    {
        float worth = Effort;
        int end = Math.Min(Steps, at + way);
        for (; at < end; at++) worth += Math.Min(0, run[at, from]) + Math.Min(0, run[at, to]) + cross[at, from] + cross[at, to];
        return worth + best[end, to];
    }
}
