using Engine;

namespace Game;

/// <summary>
/// The random numbers of the game. In a race they come from generators that have the same seed for all racers, so that all of them
/// see the same objects on the streets. These shared generators are called streams. Outside races, the numbers come from the hero's
/// own generator. Each call takes exactly one number.
/// </summary>
public sealed partial class QEL_GameView
{
    // Used as long as the hero doesn't exist yet, whose generator is used later.
    private static SeededRandom? earlyRandom;

    private static SeededRandom LocalRandom => pHero?.sysRandom ?? (earlyRandom ??= SeededRandom.Unpredictable);

    /// <summary>Returns a random whole number that is at least <c>min</c> and less than <c>max</c>.</summary>
    public static int RandomValueGen(int min, int max) => GetMainStream().Next(min, max);

    public static float RandomValueGen(float min, float max) => (float)(min + GetMainStream().NextDouble() * (max - min));

    /// <summary>
    /// Returns a random whole number that is at least <c>min</c> and less than <c>max</c>. In a race it comes from the given stream,
    /// otherwise from the hero's own generator.
    /// </summary>
    public static int RandomValueGen_Obj(int min, int max, SeededRandom? stream, string name) => GetStream(stream, name).Next(min, max);

    private static SeededRandom GetMainStream()
    {
        if (!Race.bMultiPlayerMode || pMultiplayerManager.sysRandomWithSeed is not { } stream) return LocalRandom;
        CountDraw(stream, ref QEL_Constants.nSeed_RandGenObjCount, DrawsPerStreet, ref mainAtLimit);
        return stream;
    }

    private static SeededRandom GetStream(SeededRandom? stream, string name)
    {
        if (!Race.bMultiPlayerMode || stream is null) return LocalRandom;
        if (name == "sysRandomWithSeed_ObjInfo") CountDraw(stream, ref QEL_Constants.nSeed_ObjCount, DrawsPerStreet, ref objectsAtLimit);
        if (name == "sysRandomWithSeed_WordObj") CountDraw(stream, ref QEL_Constants.nSeed_WordObjCount, LetterDrawsPerStreet, ref lettersAtLimit);
        return stream;
    }

    // ---- Alignment of the streams. On the same street, one racer may take more numbers from a stream than another, for example because he
    // hits more obstacles. Therefore each stream reserves a fixed quantity of numbers for every street. When a racer enters the next street,
    // his streams continue behind this quantity, however many numbers he has taken.

    private const int DrawsPerStreet = 299, LetterDrawsPerStreet = 100;

    // Copies of the streams, made when all numbers reserved for the street had been taken.
    private static SeededRandom? mainAtLimit, objectsAtLimit, lettersAtLimit;

    // A copy of the main stream, used only to place objects.
    private static SeededRandom? placementStream;

    private static void CountDraw(SeededRandom stream, ref int taken, int reserved, ref SeededRandom? atLimit)
    {
        if (taken == reserved) atLimit = stream.Copy();
        taken++;
    }

    /// <summary>Called when a racer enters a street. From then on, his streams give the same numbers as those of all other racers on this street.</summary>
    internal static void AlignStreams(bool letters)
    {
        if (!Race.bMultiPlayerMode) return;
        alignStream(pMultiplayerManager.sysRandomWithSeed_ObjInfo!, ref QEL_Constants.nSeed_ObjCount, DrawsPerStreet, objectsAtLimit);
        alignStream(pMultiplayerManager.sysRandomWithSeed!, ref QEL_Constants.nSeed_RandGenObjCount, DrawsPerStreet, mainAtLimit);
        if (letters) alignStream(pMultiplayerManager.sysRandomWithSeed_WordObj!, ref QEL_Constants.nSeed_WordObjCount, LetterDrawsPerStreet, lettersAtLimit);
        placementStream = pMultiplayerManager.sysRandomWithSeed!.Copy();
        SeededRandom seeds = pMultiplayerManager.sysRandomWithSeed_AISurprise!;
        AttackerStream = new(seeds.Next(0, int.MaxValue));
        AttackerActionStream = new(seeds.Next(0, int.MaxValue));
        AlleyStream = new(seeds.Next(0, int.MaxValue));
    }

    /// <summary>
    /// Generators for everything that is decided only when the hero comes near: which attacker appears, what he does, and which objects
    /// are in the alleys. Racers come there at different times, and some more than once. Each street of a race therefore has new
    /// generators for these decisions, otherwise the other streams would no longer give all racers the same numbers.
    /// </summary>
    internal static SeededRandom? AttackerStream, AttackerActionStream, AlleyStream;

    internal static int RandomFromStreet(SeededRandom? own, int min, int max) => (Race.bMultiPlayerMode && own is not null ? own : LocalRandom).Next(min, max);

    /// <summary>Discards the generators of the last street. Until the next call of <see cref="AlignStreams"/>, objects are placed with the main stream.</summary>
    internal static void ResetStreetStreams() => placementStream = AttackerStream = AttackerActionStream = AlleyStream = null;

    private static void alignStream(SeededRandom stream, ref int taken, int reserved, SeededRandom? atLimit)
    {
        if (taken > reserved) stream.CopyStateFrom(atLimit!);
        for (; taken < reserved; taken++) stream.Next(0, 100);
        taken = 0;
    }

    /// <summary>
    /// Returns a random whole number for the placement of objects. In a race it comes from a copy of the main stream, because hits and
    /// sounds take numbers from the main stream itself, and how many differs from racer to racer.
    /// </summary>
    internal static int RandomForPlacement(int min, int max) =>
        Race.bMultiPlayerMode && placementStream is { } own ? own.Next(min, max) : RandomValueGen(min, max);
}
