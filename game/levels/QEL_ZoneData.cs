namespace Game;

/// <summary>A street on which a run can start, and whether the hero runs from its end to its start.</summary>
public sealed partial class QEL_ZoneData(int pid, bool travRev)
{
    public int StreetIndex = pid;
    public bool IsReversed = travRev;
}
