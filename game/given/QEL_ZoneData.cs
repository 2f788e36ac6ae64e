/*
 * Exposes two zone fields by reference, so a write here changes StreetIndex or IsReversed itself.
 */
namespace Game;

public partial class QEL_ZoneData
{
    // ---- levels/QEL_ZoneData.cs

    public ref int nPathID => ref StreetIndex;
    public ref bool bIsReverse => ref IsReversed;
}
