using Engine;

namespace Game;

// The state to which the given members of GameView and Constants forward.
internal sealed partial class RandomNumbers
{
    internal ref int MainCount => ref mainBudget.TakenCount;
    internal ref int ObjectCount => ref objectBudget.TakenCount;
    internal ref int LetterCount => ref letterBudget.TakenCount;

    internal ref SeededRandom? GetStream(RaceStream stream) => ref raceGenerators[(int)stream];

    internal SeededRandom GetGenerator(SeededRandom? sharedStream, string name)
    {
        if (!IsInRace || sharedStream is null) return HeroGenerator;
        if (name == "sysRandomWithSeed_ObjInfo") objectBudget.CountNumber(sharedStream);
        if (name == "sysRandomWithSeed_WordObj") letterBudget.CountNumber(sharedStream);
        return sharedStream;
    }
}
