namespace Game;

/// <summary>A street where a run can start, and which way the hero runs it.</summary>
public sealed class QEL_ZoneData(int pid, bool travRev)
{
    public int nPathID = pid;
    public bool bIsReverse = travRev;
}
