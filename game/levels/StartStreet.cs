namespace Game;

/// <summary>A street on which a run can start, and whether the hero runs from its end to its start.</summary>
public sealed partial class StartStreet(int streetIndex, bool isReversed)
{
    private int streetIndex = streetIndex;
    private bool isReversed = isReversed;

    public int StreetIndex => streetIndex;
    public bool IsReversed => isReversed;
}
