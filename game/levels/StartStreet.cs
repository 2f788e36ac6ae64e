namespace Game;

/// <summary>A street on which a run can start, and whether the hero runs from its end to its start.</summary>
public sealed class StartStreet(int streetIndex, bool isReversed)
{
    public int StreetIndex { get; } = streetIndex;
    public bool IsReversed { get; } = isReversed;
}
