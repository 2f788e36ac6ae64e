namespace Game;

/// <summary>Draws a whole number from the first up to, but not including, the second.</summary>
public delegate int Draw(int from, int below);

/// <summary>
/// The streams that all racers share. Number and order of draws are a contract between them, so what draws takes its stream
/// as a <see cref="Draw"/>, and a test can count.
/// </summary>
internal static class Draws
{
    public static readonly Draw Main = QEL_GameView.RandomValueGen;

    /// <summary>What lies where, as far as it comes from the main stream.</summary>
    public static readonly Draw Places = QEL_GameView.RandomForPlaces;

    /// <summary>Where he starts, and the prizes of the day.</summary>
    public static readonly Draw Hero = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_Hero, "sysRandomWithSeed_Hero");

    /// <summary>Obstacles, coins and items.</summary>
    public static readonly Draw Things = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_ObjInfo, "sysRandomWithSeed_ObjInfo");

    public static readonly Draw Letters = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_WordObj, "sysRandomWithSeed_WordObj");

    public static readonly Draw Powers = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_SplObj, "sysRandomWithSeed_SplObj");

    /// <summary>Which stranger comes.</summary>
    public static readonly Draw Strangers = static (from, below) => QEL_GameView.RandomNearby(QEL_GameView.Strangers, from, below);

    /// <summary>What a stranger does.</summary>
    public static readonly Draw Whims = static (from, below) => QEL_GameView.RandomNearby(QEL_GameView.Whims, from, below);

    /// <summary>What stands in the alleys.</summary>
    public static readonly Draw Alleys = static (from, below) => QEL_GameView.RandomNearby(QEL_GameView.Alleys, from, below);

    // A robber's whims. Each racer has a robber of his own.

    public static readonly Draw Sides = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_AIPathSelection, "sysRandomWithSeed_AIPathSelection");

    public static readonly Draw Lanes = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_AIOffset, "sysRandomWithSeed_AIOffset");

    /// <summary>Any number from the first up to the second, in one draw.</summary>
    public static float Real(this Draw draw, float from, float below) => from + (below - from) * draw(0, 1 << 24) / (1 << 24);
}
