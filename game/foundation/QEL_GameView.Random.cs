using Engine;

namespace Game;

/// <summary>
/// All draws of the game. In a race they come from streams that every racer has seeded alike, so that all meet the same
/// streets; alone, from the hero's own. One call draws once.
/// </summary>
public sealed partial class QEL_GameView
{
    // Outside a race, and before there is a hero, whose dice they are.
    private static readonly Dice early = new(Environment.TickCount);

    private static Dice Alone => pHero?.sysRandom ?? early;

    /// <summary>A whole number from the first up to, but not including, the second.</summary>
    public static int RandomValueGen(int min, int max) => MainStream().Next(min, max);

    public static float RandomValueGen(float min, float max) => (float)(min + MainStream().NextReal() * (max - min));

    /// <summary>The same from a stream of its own.</summary>
    public static int RandomValueGen_Obj(int min, int max, Dice? stream, string name) => Stream(stream, name).Next(min, max);

    public static float RandomValueGen_Obj(double min, double max, Dice? stream, string name) =>
        (float)(min + (max - min) * Stream(stream, name).NextReal());

    private static Dice MainStream()
    {
        if (!Race.bMultiPlayerMode) return Alone;
        QEL_Constants.nSeed_RandGenObjCount++;
        return pMultiplayerManager.sysRandomWithSeed!;
    }

    // Placement brings two streams back to a common point at every street, so it has to know how far each has run.
    private static Dice Stream(Dice? stream, string name)
    {
        if (!Race.bMultiPlayerMode || stream is null) return Alone;
        if (name == "sysRandomWithSeed_ObjInfo") QEL_Constants.nSeed_ObjCount++;
        else if (name == "sysRandomWithSeed_WordObj") QEL_Constants.nSeed_WordObjCount++;
        return stream;
    }
}
