namespace Game;

public partial class StartStreet
{
    // ---- levels/StartStreet.cs

    public ref int nPathID => ref StreetIndex;
    public ref bool bIsReverse => ref IsReversed;
}
