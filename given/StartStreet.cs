/*
 * Lets callers read and overwrite the street index and the reverse flag of a StartStreet. The refs
 * lead to the fields behind its auto-properties, so no setter runs and the properties show a write
 * at once.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenStartStreet
{
    extension(StartStreet street)
    {
        // ---- levels/StartStreet.cs

        public ref int nPathID => ref Private.StreetIndex(street);
        public ref bool bIsReverse => ref Private.IsRunInReverse(street);
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<IsRunInReverse>k__BackingField")] public static extern ref bool IsRunInReverse(StartStreet owner);
        [UnsafeAccessor(Field, Name = "<StreetIndex>k__BackingField")] public static extern ref int StreetIndex(StartStreet owner);
    }
}
