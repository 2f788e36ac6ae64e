namespace Game;

/// <summary>A street on which a run can start, and whether the hero runs from its end to its start.</summary>
public sealed class StartStreet(int streetIndex, bool isRunInReverse)
{
    public int StreetIndex { get; } = streetIndex;
    public bool IsRunInReverse { get; } = isRunInReverse;
}
