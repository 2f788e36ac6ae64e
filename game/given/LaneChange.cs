namespace Game;

// The state to which the given members of the hero, the robber and the attacker forward.
internal sealed partial class LaneChange
{
    internal ref float OffsetState => ref offset;
    internal ref float StartOffsetState => ref startOffset;
    internal ref float TargetOffsetState => ref targetOffset;
    internal ref float ElapsedSecondsState => ref elapsedSeconds;
}
