namespace Game;

/// <summary>A street on which a run can start, and whether the hero runs from its end to its start.</summary>
public sealed class StartStreet(int streetIndex, bool isStreetReversed)
{
    public int StreetIndex { get; } = streetIndex;
    public bool IsStreetReversed { get; } = isStreetReversed;
}
