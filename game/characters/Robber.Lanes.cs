using Engine;

namespace Game;

// The robber's lane changes.
public sealed partial class Robber
{
    /// <summary>The robber keeps his lane at least this long.</summary>
    internal const double MinLaneSeconds = 30;
    private const int MaxLaneChangeDelaySeconds = 5;

    internal double LastLaneChangeTime;

    private float laneChangeSeconds = 0.75f;

    internal LaneChange LaneChange { get; } = new();

    internal float LaneOffset => LaneChange.Offset;
    internal float TargetLaneOffset => LaneChange.TargetOffset;

    /// <summary>Updates the robber's lane: continues a lane change, starts one at random, or moves him to the centre line of an alley.</summary>
    private void UpdateLane()
    {
        if (RobberPath.IsInAlley && !Hero.IsNextRobberComing) LaneChange.Start(0);
        double waitingSeconds = MinLaneSeconds + RandomStreams.RobberLanes(0, MaxLaneChangeDelaySeconds);
        bool hasWaited = Clock.SceneTime - LastLaneChangeTime > waitingSeconds;
        if (hasWaited && !RobberPath.IsInAlley && !MustKeepLane && Avoidance.AreAllLanesFree(LaneChangeDistance))
            StartLaneChange(LaneChooser.GetPassingLaneOffset(0, 0, RobberPath.IsReversed));
        if (LaneOffset != TargetLaneOffset) LaneChange.Advance(laneChangeSeconds);
    }

    internal void StartLaneChange(float laneOffset)
    {
        LaneChange.Start(laneOffset);
        LastLaneChangeTime = Clock.SceneTime;
    }

    internal void RestartLaneChange(float laneOffset)
    {
        LaneChange.Restart(laneOffset);
        LastLaneChangeTime = Clock.SceneTime;
    }

    internal void PlaceInLane(float laneOffset)
    {
        LaneChange.PlaceInLane(laneOffset);
        LastLaneChangeTime = Clock.SceneTime;
    }
}
