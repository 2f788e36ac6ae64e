using Engine;

namespace Game;

/// <summary>
/// All draws of the game. In a race they come from streams that every racer has seeded alike, so that all meet the same
/// streets; alone, from the hero's own. One call draws once.
/// </summary>
public sealed partial class QEL_GameView
{
    // Outside a race, and before there is a hero, whose dice they are.
    private static Dice? early;

    private static Dice Alone => pHero?.sysRandom ?? (early ??= Dice.OfThisMoment);

    /// <summary>A whole number from the first up to, but not including, the second.</summary>
    public static int RandomValueGen(int min, int max) => MainStream().Next(min, max);

    public static float RandomValueGen(float min, float max) => (float)(min + MainStream().NextReal() * (max - min));

    /// <summary>The same from a stream of its own.</summary>
    public static int RandomValueGen_Obj(int min, int max, Dice? stream, string name) => Stream(stream, name).Next(min, max);

    private static Dice MainStream()
    {
        if (!Race.bMultiPlayerMode || pMultiplayerManager.sysRandomWithSeed is not { } stream) return Alone;
        return Drawing(stream, ref QEL_Constants.nSeed_RandGenObjCount, DrawsPerStreet, ref mainUsedUp);
    }

    private static Dice Stream(Dice? stream, string name)
    {
        if (!Race.bMultiPlayerMode || stream is null) return Alone;
        return name switch
        {
            "sysRandomWithSeed_ObjInfo" => Drawing(stream, ref QEL_Constants.nSeed_ObjCount, DrawsPerStreet, ref thingsUsedUp),
            "sysRandomWithSeed_WordObj" => Drawing(stream, ref QEL_Constants.nSeed_WordObjCount, LetterDrawsPerStreet, ref lettersUsedUp),
            _ => stream,
        };
    }

    // ---- Racers come back to a common point at every street, however much each has drawn since the last one.

    private const int DrawsPerStreet = 299, LetterDrawsPerStreet = 100;

    // The streams as they were when a street's share was used up, and one that only placement draws from.
    private static Dice? mainUsedUp, thingsUsedUp, lettersUsedUp, places;

    private static Dice Drawing(Dice stream, ref int drawn, int share, ref Dice? usedUp)
    {
        if (drawn++ == share) usedUp = stream.Copy();
        return stream;
    }

    internal static void AlignStreams(bool letters)
    {
        if (!Race.bMultiPlayerMode) return;
        align(pMultiplayerManager.sysRandomWithSeed_ObjInfo!, ref QEL_Constants.nSeed_ObjCount, DrawsPerStreet, thingsUsedUp);
        align(pMultiplayerManager.sysRandomWithSeed!, ref QEL_Constants.nSeed_RandGenObjCount, DrawsPerStreet, mainUsedUp);
        if (letters) align(pMultiplayerManager.sysRandomWithSeed_WordObj!, ref QEL_Constants.nSeed_WordObjCount, LetterDrawsPerStreet, lettersUsedUp);
        places = pMultiplayerManager.sysRandomWithSeed!.Copy();
        Dice near = pMultiplayerManager.sysRandomWithSeed_AISurprise!;
        (Strangers, Whims, Alleys) = (new(near.Next(0, int.MaxValue)), new(near.Next(0, int.MaxValue)), new(near.Next(0, int.MaxValue)));
    }

    /// <summary>
    /// What is drawn only once somebody comes near has dice of its own on each street of a race: who comes, what he does, what
    /// stands in the alleys. Whoever is there later, or has been there before, shifts nothing.
    /// </summary>
    internal static Dice? Strangers, Whims, Alleys;

    internal static int RandomNearby(Dice? own, int min, int max) => (Race.bMultiPlayerMode && own is not null ? own : Alone).Next(min, max);

    /// <summary>Until the first street the streams run as the room has seeded them.</summary>
    internal static void ForgetPlaces() => places = Strangers = Whims = Alleys = null;

    private static void align(Dice stream, ref int drawn, int share, Dice? usedUp)
    {
        if (drawn > share) stream.GoTo(usedUp!);
        for (; drawn < share; drawn++) stream.Next(0, 100);
        drawn = 0;
    }

    /// <summary>The main stream, but for what hits and sounds have drawn from it: in a race they differ.</summary>
    internal static int RandomForPlaces(int min, int max) =>
        Race.bMultiPlayerMode && places is { } own ? own.Next(min, max) : RandomValueGen(min, max);
}
