namespace Game;

// The robber's lane changes.
public sealed partial class Robber
{
    /// <summary>The minimum time between two lane changes of the robber.</summary>
    internal const double MinSecondsInLane = 30;
    private const int MaxRandomExtraSecondsInLane = 5;

    private double lastLaneChangeTime;

    internal float LaneChangeSeconds { get; } = 0.75f;
    internal LaneChange LaneChange { get; } = new();

    internal float LaneOffset => LaneChange.LaneOffset;
    internal float TargetLaneOffset => LaneChange.TargetLaneOffset;

    /// <summary>Updates the robber's lane: continues a lane change, starts one at random, or moves him to the centre line of an alley.</summary>
    private void UpdateLane()
    {
        if (Path.IsInAlley && Run.Phase != RunPhase.NextRobber) LaneChange.Start(0);
        double waitingSeconds = MinSecondsInLane + RandomStreams.RobberLanes(0, MaxRandomExtraSecondsInLane);
        bool hasWaited = Run.Time - lastLaneChangeTime > waitingSeconds;
        if (hasWaited && !Path.IsInAlley && !MustKeepLane && Obstacles.AreAllLanesFree)
            StartLaneChange(LaneChooser.GetPassingLaneOffset(0, 0, Path.IsStreetReversed));
        if (LaneOffset != TargetLaneOffset) LaneChange.Advance(LaneChangeSeconds);
    }

    /// <summary>Lets the robber keep his lane for some time.</summary>
    internal void PostponeNextLaneChange() => lastLaneChangeTime = Run.Time;

    internal void StartLaneChange(float targetLaneOffset)
    {
        LaneChange.Start(targetLaneOffset);
        PostponeNextLaneChange();
    }

    internal void RestartLaneChange(float targetLaneOffset)
    {
        LaneChange.Restart(targetLaneOffset);
        PostponeNextLaneChange();
    }

    internal void PlaceInLane(float laneOffset)
    {
        LaneChange.PlaceInLane(laneOffset);
        PostponeNextLaneChange();
    }
}
