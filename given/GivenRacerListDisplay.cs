/*
 * Offers RacerListDisplay.TopRacerNameY under the name FirstRowY, as a static member.
 */
using System.Numerics;
using Engine;

namespace Game;

internal static class GivenRacerListDisplay
{
    extension(RacerListDisplay list)
    {
        internal static int FirstRowY => RacerListDisplay.TopRacerNameY;
    }
}
