using Engine;

namespace Game;

// The robber's lane changes.
public sealed partial class Robber
{
    /// <summary>The robber keeps his lane at least this long.</summary>
    internal const double MinLaneSeconds = 30;
    private const int MaxLaneChangeDelaySeconds = 5;

    internal double LastLaneChangeTime;

    /// <summary>The robber's current lane offset, and those at the end and at the start of a lane change.</summary>
    internal float LaneOffset, TargetLaneOffset, PreviousLaneOffset;

    /// <summary>The elapsed seconds of the current lane change, and its total duration.</summary>
    private float laneChangeElapsedSeconds, laneChangeSeconds = 0.75f;

    private LaneChange LaneChange => new()
    {
        LaneOffset = ref LaneOffset, StartOffset = ref PreviousLaneOffset, EndOffset = ref TargetLaneOffset, ElapsedSeconds = ref laneChangeElapsedSeconds,
    };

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
