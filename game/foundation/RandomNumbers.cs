using Engine;

namespace Game;

/// <summary>
/// The random numbers of the game. In a race, all racers use generators with the same seed (streams), so that they see the same objects. Each call
/// takes exactly one number from its generator.
/// </summary>
internal sealed partial class RandomNumbers
{
    private StreamBudget mainBudget = new(299), objectBudget = new(299), letterBudget = new(100);

    /// <summary>The generators for the street of a race on which the hero runs. Null at the start of a run and outside of races.</summary>
    private StreetGenerators? streetGenerators;

    // Used until the hero exists, who has a generator of his own.
    private SeededRandom? generatorBeforeHero;

    private SeededRandom HeroGenerator => GameView.Hero?.Random ?? (generatorBeforeHero ??= SeededRandom.WithRandomSeed);

    private static bool IsInRace => GameView.RaceData.IsInRace;

    // ---- Random numbers

    /// <summary>Returns a random whole number that is at least <c>min</c> and less than <c>limit</c>.</summary>
    public int Next(int min, int limit) => GetMainGenerator().Next(min, limit);

    public float Next(float min, float limit) => (float)(min + GetMainGenerator().NextDouble() * (limit - min));

    /// <summary>Returns a random number from the given stream of the race. Outside of a race, it comes from the hero's own generator.</summary>
    public int NextShared(int min, int limit, SeededRandom? sharedStream)
    {
        if (!IsInRace || sharedStream is null) return HeroGenerator.Next(min, limit);
        if (sharedStream == GameView.Multiplayer.StreetObjectRandom) objectBudget.CountNumber(sharedStream);
        if (sharedStream == GameView.Multiplayer.LetterRandom) letterBudget.CountNumber(sharedStream);
        return sharedStream.Next(min, limit);
    }

    /// <summary>
    /// Returns a random number for the placement of objects. In a race, it comes from a copy of the main stream that is used for nothing else, so that
    /// all racers get the same number.
    /// </summary>
    public int NextForPlacement(int min, int limit) =>
        IsInRace && streetGenerators is { } generators ? generators.Placement.Next(min, limit) : Next(min, limit);

    public int NextForAttackerChoice(int min, int limit) => GetStreetGenerator(streetGenerators?.AttackerChoice).Next(min, limit);
    public int NextForAttackerActions(int min, int limit) => GetStreetGenerator(streetGenerators?.AttackerActions).Next(min, limit);
    public int NextForAlleyObjects(int min, int limit) => GetStreetGenerator(streetGenerators?.AlleyObjects).Next(min, limit);

    private SeededRandom GetMainGenerator()
    {
        if (!IsInRace || GameView.Multiplayer.MainRandom is not { } stream) return HeroGenerator;
        mainBudget.CountNumber(stream);
        return stream;
    }

    private SeededRandom GetStreetGenerator(SeededRandom? generator) => IsInRace && generator is not null ? generator : HeroGenerator;

    // ---- The same numbers for all racers on each street

    public void BeginRace() => mainBudget.TakenCount = objectBudget.TakenCount = letterBudget.TakenCount = 0;

    /// <summary>Discards the generators of the last street. Objects are then placed with the main stream until the hero enters a street.</summary>
    public void BeginRun() => streetGenerators = null;

    /// <summary>Synchronises the streams when a racer enters a street, so that all racers get the same numbers there.</summary>
    public void EnterStreet(bool hasLetters)
    {
        if (!IsInRace) return;
        RaceManager race = GameView.Multiplayer;
        objectBudget.BeginNextStreet(race.StreetObjectRandom!);
        mainBudget.BeginNextStreet(race.MainRandom!);
        if (hasLetters) letterBudget.BeginNextStreet(race.LetterRandom!);
        streetGenerators = new(race.MainRandom!, race.StreetSeedRandom!);
    }

    /// <summary>
    /// Generators for one street of a race. Attackers and the objects in alleys are created only when the hero comes near, and how many numbers this
    /// takes differs from racer to racer. Therefore each street has new generators, otherwise the racers would get different numbers on later streets.
    /// </summary>
    private sealed class StreetGenerators(SeededRandom mainStream, SeededRandom seeds)
    {
        public SeededRandom Placement { get; } = mainStream.Copy();
        public SeededRandom AttackerChoice { get; } = new(seeds.Next(0, int.MaxValue));
        public SeededRandom AttackerActions { get; } = new(seeds.Next(0, int.MaxValue));
        public SeededRandom AlleyObjects { get; } = new(seeds.Next(0, int.MaxValue));
    }
}
