namespace Game;

/// <summary>
/// Finds the best lanes for a bot. The three lanes ahead are divided into short steps. Useful objects increase the value of a step, and obstacles
/// reduce it. Dynamic programming finds the way with the highest total value.
/// </summary>
internal sealed class LanePlanner
{
    private const float StepDistance = 0.25f, ObstacleValue = -1000, LaneChangeBaseValue = -0.2f;
    private const int StepCount = 64, LaneCount = 3;

    // Indexed by step and lane: the value of running there, and a negative value where the hero can't change lanes.
    private readonly float[,] laneValues = new float[StepCount, LaneCount], laneChangeValues = new float[StepCount, LaneCount];

    // Indexed by step and lane: the highest total value that the hero can still collect from there on.
    private readonly float[,] bestTotalValues = new float[StepCount + 1, LaneCount];

    public const float ViewDistance = StepCount * StepDistance;

    public void ClearPlan()
    {
        Array.Clear(laneValues);
        Array.Clear(laneChangeValues);
    }

    /// <summary>Adds the value of an object to its lane. The lanes are -1 (left), 0 (middle) and 1 (right).</summary>
    public void AddObject(int lane, float distance, float value) => laneValues[GetStepIndex(distance), lane + 1] += value;

    /// <summary>Marks a part of a lane as blocked.</summary>
    public void AddObstacle(int lane, float startDistance, float endDistance) => SetObstacleValues(laneValues, lane, startDistance, endDistance);

    /// <summary>Forbids lane changes to and from a part of a lane, because the hero has to jump or slide there.</summary>
    public void ForbidLaneChange(int lane, float startDistance, float endDistance) =>
        SetObstacleValues(laneChangeValues, lane, startDistance, endDistance);

    private static void SetObstacleValues(float[,] values, int lane, float startDistance, float endDistance)
    {
        for (int step = GetStepIndex(startDistance); step <= GetStepIndex(endDistance); step++) values[step, lane + 1] = ObstacleValue;
    }

    private static int GetStepIndex(float distance) => Math.Clamp((int)(distance / StepDistance), 0, StepCount - 1);

    /// <summary>Returns the lane in which the hero should run next: the current lane or one beside it.</summary>
    /// <param name="currentLane">The current lane.</param>
    /// <param name="laneChangeDistance">The distance that the hero runs during a lane change.</param>
    /// <param name="maxChangeStartDistance">The distance within which a lane change can still begin.</param>
    public int ChooseLane(int currentLane, float laneChangeDistance, float maxChangeStartDistance)
    {
        int laneChangeSteps = (int)MathF.Ceiling(laneChangeDistance / StepDistance), bestLaneIndex = 0;
        for (int step = StepCount - 1; step >= 0; step--)
            for (int laneIndex = 0; laneIndex < LaneCount; laneIndex++)
            {
                bool canChange = step * StepDistance <= maxChangeStartDistance;
                (int nextLaneIndex, bestTotalValues[step, laneIndex]) = FindBestLane(step, laneIndex, laneChangeSteps, canChange);
                if (step == 0 && laneIndex == currentLane + 1) bestLaneIndex = nextLaneIndex;
            }
        return bestLaneIndex - 1;
    }

    // Returns the best lane after this step, and the highest total value that the hero can reach with it. Lane indices are 0 to 2.
    private (int LaneIndex, float Value) FindBestLane(int stepIndex, int laneIndex, int laneChangeSteps, bool canChangeLane)
    {
        (int LaneIndex, float Value) best = (laneIndex, laneValues[stepIndex, laneIndex] + bestTotalValues[stepIndex + 1, laneIndex]);
        if (!canChangeLane) return best;
        for (int otherLaneIndex = Math.Max(0, laneIndex - 1); otherLaneIndex <= Math.Min(LaneCount - 1, laneIndex + 1); otherLaneIndex++)
        {
            if (otherLaneIndex == laneIndex) continue;
            float value = CalculateLaneChangeValue(stepIndex, laneIndex, otherLaneIndex, laneChangeSteps);
            if (value >= best.Value) best = (otherLaneIndex, value);
        }
        return best;
    }

    private float CalculateLaneChangeValue(int stepIndex, int laneIndex, int newLaneIndex, int laneChangeSteps)
    {
        float value = LaneChangeBaseValue;
        int endStepIndex = Math.Min(StepCount, stepIndex + laneChangeSteps);
        for (; stepIndex < endStepIndex; stepIndex++)
            value += Math.Min(0, laneValues[stepIndex, laneIndex]) + Math.Min(0, laneValues[stepIndex, newLaneIndex])
                + laneChangeValues[stepIndex, laneIndex] + laneChangeValues[stepIndex, newLaneIndex];
        return value + bestTotalValues[endStepIndex, newLaneIndex];
    }
}
