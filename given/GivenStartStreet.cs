/*
 * Gives programs the names nPathID and bIsReverse for the street index and the direction of a
 * StartStreet. Both are references into its fields, which Private looks up.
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
        public ref bool bIsReverse => ref Private.IsStreetReversed(street);
    }

    private static class Private
    {
        /// <summary>
        /// IsStreetReversed is an automatic property, so the accessor has to name the field that
        /// the compiler generates for it.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<IsStreetReversed>k__BackingField")] public static extern ref bool IsStreetReversed(StartStreet owner);
        [UnsafeAccessor(Field, Name = "<StreetIndex>k__BackingField")] public static extern ref int StreetIndex(StartStreet owner);
    }
}
