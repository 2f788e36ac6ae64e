/*
 * Exposes the counters and generators of the random streams that a race shares, and picks the
 * generator for a caller by the name of its stream.
 */
using Engine;

namespace Game;

// The state to which the given members of GameView and Constants forward.
internal sealed partial class RandomNumbers
{
    internal ref int MainCount => ref mainStreamSynchronizer.TakenNumberCount;
    internal ref int ObjectCount => ref objectStreamSynchronizer.TakenNumberCount;
    internal ref int LetterCount => ref letterStreamSynchronizer.TakenNumberCount;

    /// <summary>
    /// Returns the array element itself, so a caller can replace the generator of a stream.
    /// </summary>
    internal ref SeededRandom? GetStream(RaceStream stream) => ref raceGenerators[(int)stream];

    internal SeededRandom GetGenerator(SeededRandom? sharedStream, string name)
    {
        // Outside a race, or without a shared stream, the hero's generator serves and nothing is
        // counted.
        if (!IsInRace || sharedStream is null) return HeroGenerator;
        // One call counts as one taken number, so a caller should ask again for each number it
        // draws.
        if (name == "sysRandomWithSeed_ObjInfo") objectStreamSynchronizer.CountTakenNumber(sharedStream);
        if (name == "sysRandomWithSeed_WordObj") letterStreamSynchronizer.CountTakenNumber(sharedStream);
        return sharedStream;
    }
}
