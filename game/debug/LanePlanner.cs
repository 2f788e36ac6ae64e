namespace Game;

/// <summary>
/// Plans the lane changes of a bot that plays well. The three lanes ahead are divided into short steps. Objects add to the value of a step, and
/// obstacles reduce it. The bot takes the way with the highest total value.
/// </summary>
internal sealed class LanePlanner
{
    private const float StepLength = 0.25f, ObstacleValue = -1000, LaneChangeBaseValue = -0.2f;
    private const int StepCount = 64, LaneCount = 3;

    // For each step and lane: the value of running there, and a negative value if the hero can't change lanes there.
    private readonly float[,] runValue = new float[StepCount, LaneCount], laneChangeValue = new float[StepCount, LaneCount];

    // For each step and lane: the total value of the best way that leads on from there.
    private readonly float[,] bestValue = new float[StepCount + 1, LaneCount];

    public const float ViewDistance = StepCount * StepLength;

    public void ClearPlan()
    {
        Array.Clear(runValue);
        Array.Clear(laneChangeValue);
    }

    /// <summary>Adds the value of an object to its lane. The lanes are -1 (left), 0 (middle) and 1 (right).</summary>
    public void AddObject(int lane, float distance, float value) => runValue[GetStepIndex(distance), lane + 1] += value;

    /// <summary>Marks a part of a lane that the hero can't pass.</summary>
    public void AddObstacle(int lane, float startDistance, float endDistance) => MarkSteps(runValue, lane, startDistance, endDistance);

    /// <summary>Forbids lane changes to and from a part of a lane, because the hero has to jump or slide there.</summary>
    public void ForbidLaneChange(int lane, float startDistance, float endDistance) => MarkSteps(laneChangeValue, lane, startDistance, endDistance);

    private static void MarkSteps(float[,] values, int lane, float startDistance, float endDistance)
    {
        for (int step = GetStepIndex(startDistance); step <= GetStepIndex(endDistance); step++) values[step, lane + 1] = ObstacleValue;
    }

    private static int GetStepIndex(float distance) => Math.Clamp((int)(distance / StepLength), 0, StepCount - 1);

    /// <summary>
    /// Returns the lane in which the hero should run next: his current one or one beside it.
    /// </summary>
    /// <param name="currentLane">The current lane.</param>
    /// <param name="laneChangeDistance">The distance that the hero runs during a lane change.</param>
    /// <param name="maxStartDistance">The distance within which a lane change can still begin.</param>
    public int ChooseLane(int currentLane, float laneChangeDistance, float maxStartDistance)
    {
        int changeSteps = (int)MathF.Ceiling(laneChangeDistance / StepLength), bestLane = 0;
        for (int step = StepCount - 1; step >= 0; step--)
            for (int laneIndex = 0; laneIndex < LaneCount; laneIndex++)
            {
                bool canChange = step * StepLength <= maxStartDistance;
                (int nextLane, bestValue[step, laneIndex]) = FindBestLane(step, laneIndex, changeSteps, canChange);
                if (step == 0 && laneIndex == currentLane + 1) bestLane = nextLane;
            }
        return bestLane - 1;
    }

    // Returns the lane that is best for the hero after this step, and the total value that he can reach with it. Lane indices are 0 to 2.
    private (int LaneIndex, float Value) FindBestLane(int step, int currentLane, int changeSteps, bool canChange)
    {
        (int LaneIndex, float Value) best = (currentLane, runValue[step, currentLane] + bestValue[step + 1, currentLane]);
        if (!canChange) return best;
        for (int otherLane = Math.Max(0, currentLane - 1); otherLane <= Math.Min(LaneCount - 1, currentLane + 1); otherLane++)
        {
            if (otherLane == currentLane) continue;
            float value = GetLaneChangeValue(step, currentLane, otherLane, changeSteps);
            if (value >= best.Value) best = (otherLane, value);
        }
        return best;
    }

    private float GetLaneChangeValue(int step, int currentLane, int newLane, int changeSteps)
    {
        float value = LaneChangeBaseValue;
        int endStep = Math.Min(StepCount, step + changeSteps);
        for (; step < endStep; step++)
            value += Math.Min(0, runValue[step, currentLane]) + Math.Min(0, runValue[step, newLane])
                + laneChangeValue[step, currentLane] + laneChangeValue[step, newLane];
        return value + bestValue[endStep, newLane];
    }
}
