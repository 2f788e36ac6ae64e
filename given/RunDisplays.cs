/*
 * Gives access by item kind to the parts of a CollectionDisplay's counters, and passes on a
 * constant of SmallMap under another name.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenCollectionDisplay
{
    extension(CollectionDisplay display)
    {
        // An index outside the array, negative ones included, or an empty slot yields a new
        // counter instead of an exception. That counter belongs to no display, so what is written
        // to its refs does not reach the screen.
        private CollectionDisplay.ItemCounter GetCounter(int itemKindIndex) => Private.counters(display).ElementAtOrDefault(itemKindIndex) ?? new();
        internal ref Text GetText(int itemKindIndex) => ref display.GetCounter(itemKindIndex).Text;
        internal ref Image GetPicture(int itemKindIndex) => ref display.GetCounter(itemKindIndex).Icon;
        internal Image GetTick(int itemKindIndex) => display.GetCounter(itemKindIndex).TickMark!;
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref CollectionDisplay.ItemCounter[] counters(CollectionDisplay owner);
    }
}

internal static class GivenSmallMap
{
    extension(SmallMap)
    {
        internal static float RadiansPerDegreeOnMap => SmallMap.RadiansPerDegree;
    }
}
