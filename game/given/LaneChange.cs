namespace Game;

// The state to which the given members of the hero, the robber and the attacker forward.
internal sealed partial class LaneChange
{
    internal ref float OffsetState => ref currentLaneOffset;
    internal ref float StartOffsetState => ref startLaneOffset;
    internal ref float TargetOffsetState => ref targetLaneOffset;
    internal ref float ElapsedSecondsState => ref elapsedSeconds;
}
