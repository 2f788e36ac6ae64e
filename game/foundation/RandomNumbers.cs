using Engine;

namespace Game;

/// <summary>
/// The random numbers of a race come from several streams, so that an additional random number for one subject, such as letters, doesn't change the
/// other subjects. All racers have the same streams.
/// </summary>
internal enum RaceRandomStream
{
    Main, StreetSeeds, StartStreets, RobberDirections, StreetObjects, PowerUps, Letters, RobberLanes,
    RobberEnergy, // not used by the game itself
}

/// <summary>
/// The random numbers of the game. In a race, they come from streams that are the same for all racers, otherwise from one generator with a random
/// seed. Each call takes exactly one number from its generator.
/// </summary>
internal sealed class RandomNumbers
{
    /// <summary>The generator of each stream. Null before the first race.</summary>
    private readonly SeededRandom?[] raceGenerators = new SeededRandom?[Enum.GetValues<RaceRandomStream>().Length];

    private RandomStreamSynchronizer mainStreamSynchronizer = new(299), objectStreamSynchronizer = new(299), letterStreamSynchronizer = new(100);

    /// <summary>The generators for the street of a race on which the hero runs. Null at the start of a run and outside of races.</summary>
    private StreetRandomStreams? streetRandomStreams;

    /// <summary>The generator for everything outside of races.</summary>
    private SeededRandom DefaultGenerator { get => field ??= SeededRandom.WithRandomSeed; set; }

    /// <summary>The state of the races in the running game. Null until the game starts.</summary>
    internal CurrentRace? CurrentRace { private get; set; }

    private bool IsInRace => CurrentRace is { IsInRace: true };

    /// <summary>Begins with other random numbers. Called when the game starts.</summary>
    public void ReseedDefaultGenerator() => DefaultGenerator = SeededRandom.WithRandomSeed;

    // ---- Random numbers

    /// <summary>Returns a random whole number that is at least <c>min</c> and less than <c>exclusiveMax</c>.</summary>
    public int Next(int min, int exclusiveMax) => Next(RaceRandomStream.Main, min, exclusiveMax);

    public float Next(float min, float exclusiveMax) => (float)(min + GetGenerator(RaceRandomStream.Main).NextDouble() * (exclusiveMax - min));

    /// <summary>Returns a random number. In a race, it comes from the given stream.</summary>
    public int Next(RaceRandomStream stream, int min, int exclusiveMax) => GetGenerator(stream).Next(min, exclusiveMax);

    /// <summary>
    /// Returns a random number for the placement of objects. In a race, it comes from a copy of the main stream that is used for nothing else, so that
    /// all racers get the same number.
    /// </summary>
    public int NextForObjectPlacement(int min, int exclusiveMax) =>
        IsInRace && streetRandomStreams is { } generators ? generators.ObjectPlacement.Next(min, exclusiveMax) : Next(min, exclusiveMax);

    public int NextForAttackerChoice(int min, int exclusiveMax) =>
        GetStreetGeneratorOrDefault(streetRandomStreams?.AttackerChoice).Next(min, exclusiveMax);
    public int NextForAttackerActions(int min, int exclusiveMax) =>
        GetStreetGeneratorOrDefault(streetRandomStreams?.AttackerActions).Next(min, exclusiveMax);
    public int NextForAlleyObjects(int min, int exclusiveMax) =>
        GetStreetGeneratorOrDefault(streetRandomStreams?.AlleyObjects).Next(min, exclusiveMax);

    private SeededRandom GetGenerator(RaceRandomStream stream)
    {
        if (!IsInRace || raceGenerators[(int)stream] is not { } generator) return DefaultGenerator;
        switch (stream)
        {
            case RaceRandomStream.Main: mainStreamSynchronizer.CountTakenNumber(generator); break;
            case RaceRandomStream.StreetObjects: objectStreamSynchronizer.CountTakenNumber(generator); break;
            case RaceRandomStream.Letters: letterStreamSynchronizer.CountTakenNumber(generator); break;
        }
        return generator;
    }

    private SeededRandom GetStreetGeneratorOrDefault(SeededRandom? streetGenerator) =>
        IsInRace && streetGenerator is not null ? streetGenerator : DefaultGenerator;

    // ---- The same numbers for all racers

    /// <summary>Creates the streams of a race. The seed is the same for all racers.</summary>
    public void SeedRaceGenerators(int seed)
    {
        for (int i = 0; i < raceGenerators.Length; i++) raceGenerators[i] = new(seed);
    }

    /// <summary>
    /// Counts the taken numbers from 0 again, and discards the generators of the last street. Objects are then placed with the main stream until the hero
    /// enters a street.
    /// </summary>
    public void PrepareForRun()
    {
        mainStreamSynchronizer.TakenNumberCountOnStreet = 0;
        objectStreamSynchronizer.TakenNumberCountOnStreet = 0;
        letterStreamSynchronizer.TakenNumberCountOnStreet = 0;
        streetRandomStreams = null;
    }

    /// <summary>Synchronises the streams when a racer enters a street, so that all racers get the same numbers there.</summary>
    public void SynchronizeRaceStreamsForNewStreet(bool streetHasLetters)
    {
        if (!IsInRace) return;
        SeededRandom mainGenerator = raceGenerators[(int)RaceRandomStream.Main]!;
        objectStreamSynchronizer.SkipToNextStreet(raceGenerators[(int)RaceRandomStream.StreetObjects]!);
        mainStreamSynchronizer.SkipToNextStreet(mainGenerator);
        if (streetHasLetters) letterStreamSynchronizer.SkipToNextStreet(raceGenerators[(int)RaceRandomStream.Letters]!);
        streetRandomStreams = new(mainGenerator, raceGenerators[(int)RaceRandomStream.StreetSeeds]!);
    }

    /// <summary>
    /// Generators for one street of a race. Attackers and the objects in alleys are created only when the hero comes near, and how many numbers this
    /// takes differs from racer to racer. Therefore each street has new generators, otherwise the racers would get different numbers on later streets.
    /// </summary>
    private sealed class StreetRandomStreams(SeededRandom mainStream, SeededRandom seedStream)
    {
        public SeededRandom ObjectPlacement { get; } = mainStream.Copy();
        public SeededRandom AttackerChoice { get; } = new(seedStream.Next(0, int.MaxValue));
        public SeededRandom AttackerActions { get; } = new(seedStream.Next(0, int.MaxValue));
        public SeededRandom AlleyObjects { get; } = new(seedStream.Next(0, int.MaxValue));
    }
}
