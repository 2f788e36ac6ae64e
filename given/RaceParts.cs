/*
 * Makes RaceRanking.TopRacerNameY readable under the second name FirstRowY.
 */
using System.Numerics;
using Engine;

namespace Game;

internal static class GivenRaceRanking
{
    extension(RaceRanking ranking)
    {
        internal static int FirstRowY => RaceRanking.TopRacerNameY;
    }
}
