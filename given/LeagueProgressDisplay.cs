/*
 * Exposes the private currentPointsText field of LeagueProgressDisplay by reference, so assigning
 * to CurrentPoints replaces the Text that the display itself holds.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenLeagueProgressDisplay
{
    extension(LeagueProgressDisplay display)
    {
        internal ref Text CurrentPoints => ref Private.currentPointsText(display);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Text currentPointsText(LeagueProgressDisplay owner);
    }
}
