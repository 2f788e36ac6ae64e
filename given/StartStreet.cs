using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenStartStreet
{
    extension(StartStreet street)
    {
        // ---- levels/StartStreet.cs

        public ref int nPathID => ref Private.streetIndex(street);
        public ref bool bIsReverse => ref Private.isReversed(street);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref bool isReversed(StartStreet owner);
        [UnsafeAccessor(Field)] public static extern ref int streetIndex(StartStreet owner);
    }
}
