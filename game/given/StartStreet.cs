namespace Game;

public partial class StartStreet
{
    // ---- levels/StartStreet.cs

    public ref int nPathID => ref streetIndex;
    public ref bool bIsReverse => ref isReversed;
}
