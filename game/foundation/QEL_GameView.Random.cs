using Engine;

namespace Game;

/// <summary>
/// The random numbers of the game. In a race they come from streams with the same seed for all racers, so that all meet
/// the same streets. Otherwise they come from the hero's own generator. Each call draws exactly one number.
/// </summary>
public sealed partial class QEL_GameView
{
    // Used outside races until the hero exists, who has a generator of his own.
    private static SeededRandom? earlyRandom;

    private static SeededRandom LocalRandom => pHero?.sysRandom ?? (earlyRandom ??= SeededRandom.Unpredictable);

    /// <summary>Returns a whole number from the first bound up to, but not including, the second.</summary>
    public static int RandomValueGen(int min, int max) => GetMainStream().Next(min, max);

    public static float RandomValueGen(float min, float max) => (float)(min + GetMainStream().NextDouble() * (max - min));

    /// <summary>The same, from the given stream. Outside races, the hero's own generator is used instead.</summary>
    public static int RandomValueGen_Obj(int min, int max, SeededRandom? stream, string name) => GetStream(stream, name).Next(min, max);

    private static SeededRandom GetMainStream()
    {
        if (!Race.bMultiPlayerMode || pMultiplayerManager.sysRandomWithSeed is not { } stream) return LocalRandom;
        return CountDraw(stream, ref QEL_Constants.nSeed_RandGenObjCount, DrawsPerStreet, ref mainAtLimit);
    }

    private static SeededRandom GetStream(SeededRandom? stream, string name)
    {
        if (!Race.bMultiPlayerMode || stream is null) return LocalRandom;
        return name switch
        {
            "sysRandomWithSeed_ObjInfo" => CountDraw(stream, ref QEL_Constants.nSeed_ObjCount, DrawsPerStreet, ref objectsAtLimit),
            "sysRandomWithSeed_WordObj" => CountDraw(stream, ref QEL_Constants.nSeed_WordObjCount, LetterDrawsPerStreet, ref lettersAtLimit),
            _ => stream,
        };
    }

    // ---- Alignment of the racers: at the start of each street, the shared streams are set to the same position for all racers,
    // however many numbers each has drawn on the last one.

    private const int DrawsPerStreet = 299, LetterDrawsPerStreet = 100;

    // Copies of the streams, made when all draws planned for a street were used up, and a stream that only placement draws from.
    private static SeededRandom? mainAtLimit, objectsAtLimit, lettersAtLimit, placementStream;

    private static SeededRandom CountDraw(SeededRandom stream, ref int drawn, int share, ref SeededRandom? usedUp)
    {
        if (drawn++ == share) usedUp = stream.Copy();
        return stream;
    }

    internal static void AlignStreams(bool letters)
    {
        if (!Race.bMultiPlayerMode) return;
        alignStream(pMultiplayerManager.sysRandomWithSeed_ObjInfo!, ref QEL_Constants.nSeed_ObjCount, DrawsPerStreet, objectsAtLimit);
        alignStream(pMultiplayerManager.sysRandomWithSeed!, ref QEL_Constants.nSeed_RandGenObjCount, DrawsPerStreet, mainAtLimit);
        if (letters) alignStream(pMultiplayerManager.sysRandomWithSeed_WordObj!, ref QEL_Constants.nSeed_WordObjCount, LetterDrawsPerStreet, lettersAtLimit);
        placementStream = pMultiplayerManager.sysRandomWithSeed!.Copy();
        SeededRandom near = pMultiplayerManager.sysRandomWithSeed_AISurprise!;
        (AttackerStream, AttackerActionStream, AlleyStream) = (new(near.Next(0, int.MaxValue)), new(near.Next(0, int.MaxValue)), new(near.Next(0, int.MaxValue)));
    }

    /// <summary>
    /// Streams for things that are only drawn when the hero comes near: which attacker appears, what he does, and what stands in
    /// the alleys. The racers come there at different times, and some more than once. So that this doesn't shift the shared
    /// streams, each street of a race has new streams for them.
    /// </summary>
    internal static SeededRandom? AttackerStream, AttackerActionStream, AlleyStream;

    internal static int RandomFromStreet(SeededRandom? own, int min, int max) => (Race.bMultiPlayerMode && own is not null ? own : LocalRandom).Next(min, max);

    /// <summary>Discards the streams of the last street. Until the next one begins, placement uses the main stream.</summary>
    internal static void ResetStreetStreams() => placementStream = AttackerStream = AttackerActionStream = AlleyStream = null;

    private static void alignStream(SeededRandom stream, ref int drawn, int share, SeededRandom? usedUp)
    {
        if (drawn > share) stream.CopyStateFrom(usedUp!);
        for (; drawn < share; drawn++) stream.Next(0, 100);
        drawn = 0;
    }

    /// <summary>
    /// Returns a number for the placement of objects. In a race it comes from a copy of the main stream, because hits and sounds
    /// also draw from the main stream, and they differ from racer to racer.
    /// </summary>
    internal static int RandomForPlacement(int min, int max) =>
        Race.bMultiPlayerMode && placementStream is { } own ? own.Next(min, max) : RandomValueGen(min, max);
}
