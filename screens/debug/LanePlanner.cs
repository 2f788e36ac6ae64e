namespace Game;

/// <summary>
/// Finds the best lanes for a bot. The three lanes ahead are divided into short steps. Useful objects increase the value of a step, and obstacles
/// reduce it. Dynamic programming finds the way with the highest total value.
/// </summary>
internal sealed class LanePlanner
{
    private const float StepLength = 0.25f, ObstacleValue = -1000, LaneChangeBaseValue = -0.2f;
    private const int StepCount = 64, LaneCount = 3;

    // Indexed by step and lane: the value of running there, and a negative value where the hero can't change lanes.
    private readonly float[,] valuesByStepAndLane = new float[StepCount, LaneCount], laneChangeValuesByStepAndLane = new float[StepCount, LaneCount];

    // Indexed by step and lane: the highest total value that the hero can still collect from there on.
    private readonly float[,] bestRemainingValuesByStepAndLane = new float[StepCount + 1, LaneCount];

    public const float MaxPlannedDistanceAhead = StepCount * StepLength;

    public void ClearPlan()
    {
        Array.Clear(valuesByStepAndLane);
        Array.Clear(laneChangeValuesByStepAndLane);
    }

    /// <summary>Adds the value of an object to its lane. The lanes are -1 (left), 0 (middle) and 1 (right).</summary>
    public void AddObjectValue(int lane, float distanceAhead, float value) => valuesByStepAndLane[GetStepIndex(distanceAhead), lane + 1] += value;

    /// <summary>Marks a part of a lane as blocked.</summary>
    public void AddObstacle(int lane, float startDistanceAhead, float endDistanceAhead) =>
        SetObstacleValues(valuesByStepAndLane, lane, startDistanceAhead, endDistanceAhead);

    /// <summary>Forbids lane changes to and from a part of a lane, because the hero has to jump or slide there.</summary>
    public void ForbidLaneChange(int lane, float startDistanceAhead, float endDistanceAhead) =>
        SetObstacleValues(laneChangeValuesByStepAndLane, lane, startDistanceAhead, endDistanceAhead);

    private static void SetObstacleValues(float[,] laneValues, int lane, float startDistanceAhead, float endDistanceAhead)
    {
        for (int step = GetStepIndex(startDistanceAhead); step <= GetStepIndex(endDistanceAhead); step++)
            laneValues[step, lane + 1] = ObstacleValue;
    }

    private static int GetStepIndex(float distanceAhead) => Math.Clamp((int)(distanceAhead / StepLength), 0, StepCount - 1);

    /// <summary>Returns the lane in which the hero should run next: the current lane or one beside it.</summary>
    /// <param name="currentLane">The current lane.</param>
    /// <param name="laneChangeLength">The distance that the hero runs during a lane change.</param>
    /// <param name="maxDistanceToLaneChangeStart">The distance within which a lane change can still begin.</param>
    public int ChooseLane(int currentLane, float laneChangeLength, float maxDistanceToLaneChangeStart)
    {
        int laneChangeSteps = (int)MathF.Ceiling(laneChangeLength / StepLength), bestLaneIndex = 0;
        for (int step = StepCount - 1; step >= 0; step--)
            for (int laneIndex = 0; laneIndex < LaneCount; laneIndex++)
            {
                bool canChange = step * StepLength <= maxDistanceToLaneChangeStart;
                (int nextLaneIndex, bestRemainingValuesByStepAndLane[step, laneIndex]) = FindBestLane(step, laneIndex, laneChangeSteps, canChange);
                if (step == 0 && laneIndex == currentLane + 1) bestLaneIndex = nextLaneIndex;
            }
        return bestLaneIndex - 1;
    }

    // Returns the best lane after this step, and the highest total value that the hero can reach with it. Lane indices are 0 to 2.
    private (int LaneIndex, float Value) FindBestLane(int stepIndex, int laneIndex, int laneChangeStepCount, bool canChangeLane)
    {
        (int LaneIndex, float Value) best =
            (laneIndex, valuesByStepAndLane[stepIndex, laneIndex] + bestRemainingValuesByStepAndLane[stepIndex + 1, laneIndex]);
        if (!canChangeLane) return best;
        for (int otherLaneIndex = Math.Max(0, laneIndex - 1); otherLaneIndex <= Math.Min(LaneCount - 1, laneIndex + 1); otherLaneIndex++)
        {
            if (otherLaneIndex == laneIndex) continue;
            float value = CalculateLaneChangeValue(stepIndex, laneIndex, otherLaneIndex, laneChangeStepCount);
            if (value >= best.Value) best = (otherLaneIndex, value);
        }
        return best;
    }

    private float CalculateLaneChangeValue(int stepIndex, int laneIndex, int newLaneIndex, int laneChangeStepCount)
    {
        float value = LaneChangeBaseValue;
        int endStepIndex = Math.Min(StepCount, stepIndex + laneChangeStepCount);
        for (; stepIndex < endStepIndex; stepIndex++)
            value += Math.Min(0, valuesByStepAndLane[stepIndex, laneIndex]) + Math.Min(0, valuesByStepAndLane[stepIndex, newLaneIndex])
                + laneChangeValuesByStepAndLane[stepIndex, laneIndex] + laneChangeValuesByStepAndLane[stepIndex, newLaneIndex];
        return value + bestRemainingValuesByStepAndLane[endStepIndex, newLaneIndex];
    }
}
