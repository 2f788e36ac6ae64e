namespace Game;

/// <summary>A street where a run can start, and the direction in which the hero runs it.</summary>
public sealed class QEL_ZoneData(int pid, bool travRev)
{
    public int nPathID = pid;
    public bool bIsReverse = travRev;
}
