using Engine;

namespace Game;

/// <summary>
/// The random numbers of the game. In a race, all racers use generators with the same seed (streams), so that they see the same objects. Each call
/// takes exactly one number from its generator.
/// </summary>
public sealed partial class GameView
{
    // Used until the hero exists, who has a generator of his own.
    private static SeededRandom? randomBeforeHero;

    private static SeededRandom HeroRandom => Hero?.Random ?? (randomBeforeHero ??= SeededRandom.WithRandomSeed);

    /// <summary>Returns a random whole number that is at least <c>min</c> and less than <c>max</c>.</summary>
    internal static int GetRandomNumber(int min, int max) => GetMainRandom().Next(min, max);

    internal static float GetRandomNumber(float min, float max) => (float)(min + GetMainRandom().NextDouble() * (max - min));

    /// <summary>
    /// Returns a random whole number that is at least <c>min</c> and less than <c>max</c>. In a race it comes from the given stream,
    /// otherwise from the hero's own generator.
    /// </summary>
    internal static int GetSharedRandomNumber(int min, int max, SeededRandom? sharedStream) => GetSharedOrHeroRandom(sharedStream).Next(min, max);

    private static SeededRandom GetMainRandom()
    {
        if (!RaceData.IsInRace || Multiplayer.MainRandom is not { } stream) return HeroRandom;
        MainStreamBudget.CountNumber(stream);
        return stream;
    }

    private static SeededRandom GetSharedOrHeroRandom(SeededRandom? sharedStream)
    {
        if (!RaceData.IsInRace || sharedStream is null) return HeroRandom;
        if (sharedStream == Multiplayer.StreetObjectRandom) ObjectStreamBudget.CountNumber(sharedStream);
        if (sharedStream == Multiplayer.LetterRandom) LetterStreamBudget.CountNumber(sharedStream);
        return sharedStream;
    }

    // ---- The same numbers for all racers on each street

    internal static StreamBudget MainStreamBudget = new(299), ObjectStreamBudget = new(299), LetterStreamBudget = new(100);

    // A copy of the main stream that is only used to place objects.
    private static SeededRandom? placementStreamCopy;

    internal static void ResetStreamBudgets() => MainStreamBudget.TakenCount = ObjectStreamBudget.TakenCount = LetterStreamBudget.TakenCount = 0;

    /// <summary>Synchronises the streams when a racer enters a street, so that all racers get the same numbers there.</summary>
    internal static void AlignRandomStreams(bool includesLetters)
    {
        if (!RaceData.IsInRace) return;
        ObjectStreamBudget.BeginNextStreet(Multiplayer.StreetObjectRandom!);
        MainStreamBudget.BeginNextStreet(Multiplayer.MainRandom!);
        if (includesLetters) LetterStreamBudget.BeginNextStreet(Multiplayer.LetterRandom!);
        placementStreamCopy = Multiplayer.MainRandom!.Copy();
        SeededRandom seeds = Multiplayer.StreetSeedRandom!;
        AttackerRandom = new(seeds.Next(0, int.MaxValue));
        AttackerActionRandom = new(seeds.Next(0, int.MaxValue));
        AlleyRandom = new(seeds.Next(0, int.MaxValue));
    }

    /// <summary>
    /// Generators for attackers and for the objects in alleys, which are created only when the hero comes near. How many numbers this takes differs
    /// from racer to racer. Each street of a race therefore has new generators, otherwise the racers would get different numbers on later streets.
    /// </summary>
    internal static SeededRandom? AttackerRandom, AttackerActionRandom, AlleyRandom;

    internal static int GetStreetRandomNumber(SeededRandom? streetRandom, int min, int max) =>
        (RaceData.IsInRace && streetRandom is not null ? streetRandom : HeroRandom).Next(min, max);

    /// <summary>
    /// Discards the generators of the last street. Objects are then placed with the main stream until the next call of <see
    /// cref="AlignRandomStreams"/>.
    /// </summary>
    internal static void DiscardStreetRandoms() => placementStreamCopy = AttackerRandom = AttackerActionRandom = AlleyRandom = null;

    /// <summary>
    /// Returns a random whole number for the placement of objects. In a race it comes from a copy of the main stream that is used for nothing else,
    /// so that all racers get the same number.
    /// </summary>
    internal static int GetPlacementRandomNumber(int min, int max) =>
        RaceData.IsInRace && placementStreamCopy is { } random ? random.Next(min, max) : GetRandomNumber(min, max);
}
