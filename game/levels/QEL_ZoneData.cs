namespace Game;

/// <summary>A street on which a run can start, and whether the hero runs from its end to its start.</summary>
public sealed class QEL_ZoneData(int pid, bool travRev)
{
    public int nPathID = pid;
    public bool bIsReverse = travRev;
}
