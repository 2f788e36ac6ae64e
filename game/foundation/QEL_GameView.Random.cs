using Engine;

namespace Game;

/// <summary>
/// The random numbers of the game. In a race, all racers use generators with the same seed (streams), so that they see the same objects. Each call
/// takes exactly one number from its generator.
/// </summary>
public sealed partial class QEL_GameView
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
    internal static int GetSharedRandomNumber(int min, int max, SeededRandom? sharedStream, string name) =>
        GetSharedOrHeroRandom(sharedStream, name).Next(min, max);

    private static SeededRandom GetMainRandom()
    {
        if (!RaceData.IsInRace || Multiplayer.MainRandom is not { } stream) return HeroRandom;
        CountTakenNumber(stream, ref QEL_Constants.MainRandomCount, ReservedRandomsPerStreet, ref mainStreamAtLimit);
        return stream;
    }

    private static SeededRandom GetSharedOrHeroRandom(SeededRandom? sharedStream, string streamName)
    {
        if (!RaceData.IsInRace || sharedStream is null) return HeroRandom;
        if (streamName == "sysRandomWithSeed_ObjInfo")
            CountTakenNumber(sharedStream, ref QEL_Constants.StreetObjectRandomCount, ReservedRandomsPerStreet, ref objectStreamAtLimit);
        if (streamName == "sysRandomWithSeed_WordObj")
            CountTakenNumber(sharedStream, ref QEL_Constants.LetterRandomCount, ReservedLetterRandomsPerStreet, ref letterStreamAtLimit);
        return sharedStream;
    }

    // ---- Synchronising the streams. A racer who hits more obstacles takes more numbers from a stream than the others. Each street therefore has a
    // fixed quantity of reserved numbers. On the next street, the stream continues behind this quantity for all racers.

    private const int ReservedRandomsPerStreet = 299, ReservedLetterRandomsPerStreet = 100;

    // Copies of the streams, made when the racer had taken all numbers that are reserved for the street.
    private static SeededRandom? mainStreamAtLimit, objectStreamAtLimit, letterStreamAtLimit;

    // A copy of the main stream that is only used to place objects.
    private static SeededRandom? placementStreamCopy;

    private static void CountTakenNumber(SeededRandom stream, ref int takenNumberCount, int reservedNumberCount, ref SeededRandom? streamAtLimit)
    {
        if (takenNumberCount == reservedNumberCount) streamAtLimit = stream.Copy();
        takenNumberCount++;
    }

    /// <summary>Synchronises the streams when a racer enters a street, so that all racers get the same numbers there.</summary>
    internal static void AlignRandomStreams(bool includesLetters)
    {
        if (!RaceData.IsInRace) return;
        AlignRandomStream(Multiplayer.StreetObjectRandom!, ref QEL_Constants.StreetObjectRandomCount, ReservedRandomsPerStreet, objectStreamAtLimit);
        AlignRandomStream(Multiplayer.MainRandom!, ref QEL_Constants.MainRandomCount, ReservedRandomsPerStreet, mainStreamAtLimit);
        if (includesLetters)
        {
            AlignRandomStream(
                Multiplayer.LetterRandom!, ref QEL_Constants.LetterRandomCount, ReservedLetterRandomsPerStreet, letterStreamAtLimit);
        }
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

    private static void AlignRandomStream(SeededRandom stream, ref int takenNumberCount, int reservedNumberCount, SeededRandom? streamAtLimit)
    {
        if (takenNumberCount > reservedNumberCount) stream.CopyStateFrom(streamAtLimit!);
        for (; takenNumberCount < reservedNumberCount; takenNumberCount++) stream.Next(0, 100);
        takenNumberCount = 0;
    }

    /// <summary>
    /// Returns a random whole number for the placement of objects. In a race it comes from a copy of the main stream that is used for nothing else,
    /// so that all racers get the same number.
    /// </summary>
    internal static int GetPlacementRandomNumber(int min, int max) =>
        RaceData.IsInRace && placementStreamCopy is { } random ? random.Next(min, max) : GetRandomNumber(min, max);
}
