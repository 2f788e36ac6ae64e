using Engine;

namespace Game;

/// <summary>
/// The random numbers of the game. In a race they come from generators that have the same seed for all racers, so that all of them
/// see the same objects on the streets. These shared generators are called streams. Outside races, the numbers come from the hero's
/// own generator. Each call takes exactly one number from its generator.
/// </summary>
public sealed partial class QEL_GameView
{
    // The generator that is used until the hero exists. After that, the hero's own generator is used.
    private static SeededRandom? randomBeforeHero;

    private static SeededRandom HeroRandom => pHero?.sysRandom ?? (randomBeforeHero ??= SeededRandom.Unpredictable);

    /// <summary>Returns a random whole number that is at least <c>min</c> and less than <c>max</c>.</summary>
    public static int RandomValueGen(int min, int max) => GetMainRandom().Next(min, max);

    public static float RandomValueGen(float min, float max) => (float)(min + GetMainRandom().NextDouble() * (max - min));

    /// <summary>
    /// Returns a random whole number that is at least <c>min</c> and less than <c>max</c>. In a race it comes from the given stream,
    /// otherwise from the hero's own generator.
    /// </summary>
    public static int RandomValueGen_Obj(int min, int max, SeededRandom? sharedStream, string name) =>
        GetSharedOrHeroRandom(sharedStream, name).Next(min, max);

    private static SeededRandom GetMainRandom()
    {
        if (!RaceData.bMultiPlayerMode || pMultiplayerManager.sysRandomWithSeed is not { } stream) return HeroRandom;
        CountTakenRandom(stream, ref QEL_Constants.nSeed_RandGenObjCount, ReservedRandomsPerStreet, ref mainStreamAtLimit);
        return stream;
    }

    private static SeededRandom GetSharedOrHeroRandom(SeededRandom? sharedStream, string streamName)
    {
        if (!RaceData.bMultiPlayerMode || sharedStream is null) return HeroRandom;
        if (streamName == "sysRandomWithSeed_ObjInfo")
            CountTakenRandom(sharedStream, ref QEL_Constants.nSeed_ObjCount, ReservedRandomsPerStreet, ref objectStreamAtLimit);
        if (streamName == "sysRandomWithSeed_WordObj")
            CountTakenRandom(sharedStream, ref QEL_Constants.nSeed_WordObjCount, ReservedLetterRandomsPerStreet, ref letterStreamAtLimit);
        return sharedStream;
    }

    // ---- Alignment of the streams. On the same street, one racer may take more numbers from a stream than another, for example because he
    // hits more obstacles. Therefore each stream reserves a fixed quantity of numbers for every street. When a racer enters the next street,
    // his streams continue behind this quantity, however many numbers he has taken.

    private const int ReservedRandomsPerStreet = 299, ReservedLetterRandomsPerStreet = 100;

    // A copy of each stream as it was when the racer had taken all numbers that are reserved for his street.
    private static SeededRandom? mainStreamAtLimit, objectStreamAtLimit, letterStreamAtLimit;

    // A copy of the main stream, used only to place objects.
    private static SeededRandom? placementStreamCopy;

    private static void CountTakenRandom(SeededRandom stream, ref int takenNumberCount, int reservedNumberCount, ref SeededRandom? streamAtLimit)
    {
        if (takenNumberCount == reservedNumberCount) streamAtLimit = stream.Copy();
        takenNumberCount++;
    }

    /// <summary>Prepares the streams of a racer who enters a street, so that they give him the same numbers as all other racers on this street.</summary>
    internal static void AlignRandomStreams(bool includesLetters)
    {
        if (!RaceData.bMultiPlayerMode) return;
        AlignRandomStream(pMultiplayerManager.sysRandomWithSeed_ObjInfo!, ref QEL_Constants.nSeed_ObjCount, ReservedRandomsPerStreet, objectStreamAtLimit);
        AlignRandomStream(pMultiplayerManager.sysRandomWithSeed!, ref QEL_Constants.nSeed_RandGenObjCount, ReservedRandomsPerStreet, mainStreamAtLimit);
        if (includesLetters)
        {
            AlignRandomStream(
                pMultiplayerManager.sysRandomWithSeed_WordObj!, ref QEL_Constants.nSeed_WordObjCount, ReservedLetterRandomsPerStreet, letterStreamAtLimit);
        }
        placementStreamCopy = pMultiplayerManager.sysRandomWithSeed!.Copy();
        SeededRandom seeds = pMultiplayerManager.sysRandomWithSeed_AISurprise!;
        AttackerRandom = new(seeds.Next(0, int.MaxValue));
        AttackerActionRandom = new(seeds.Next(0, int.MaxValue));
        AlleyRandom = new(seeds.Next(0, int.MaxValue));
    }

    /// <summary>
    /// Generators for everything that is decided only when the hero comes near: which attacker appears, what he does, and which objects
    /// are in the alleys. Racers come there at different times, and some more than once. Each street of a race therefore has new
    /// generators for these decisions, otherwise the other streams would no longer give all racers the same numbers.
    /// </summary>
    internal static SeededRandom? AttackerRandom, AttackerActionRandom, AlleyRandom;

    internal static int GetStreetRandomNumber(SeededRandom? streetRandom, int min, int max) =>
        (RaceData.bMultiPlayerMode && streetRandom is not null ? streetRandom : HeroRandom).Next(min, max);

    /// <summary>
    /// Discards the generators of the last street. Until the next call of <see cref="AlignRandomStreams"/>, objects are placed with the main stream.
    /// </summary>
    internal static void DiscardStreetRandoms() => placementStreamCopy = AttackerRandom = AttackerActionRandom = AlleyRandom = null;

    private static void AlignRandomStream(SeededRandom stream, ref int takenNumberCount, int reservedNumberCount, SeededRandom? streamAtLimit)
    {
        if (takenNumberCount > reservedNumberCount) stream.CopyStateFrom(streamAtLimit!);
        for (; takenNumberCount < reservedNumberCount; takenNumberCount++) stream.Next(0, 100);
        takenNumberCount = 0;
    }

    /// <summary>
    /// Returns a random whole number for the placement of objects. In a race it comes from a copy of the main stream, because hits and
    /// sounds take numbers from the main stream itself, and how many differs from racer to racer.
    /// </summary>
    internal static int GetPlacementRandomNumber(int min, int max) =>
        RaceData.bMultiPlayerMode && placementStreamCopy is { } random ? random.Next(min, max) : RandomValueGen(min, max);
}
