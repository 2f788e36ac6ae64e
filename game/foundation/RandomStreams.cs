namespace Game;

/// <summary>Returns a random whole number from the first bound up to, but not including, the second.</summary>
public delegate int Draw(int from, int below);

/// <summary>
/// The random number streams of the game. The racers of a race share them and have to draw the same numbers in the same order, otherwise
/// they would meet different streets. Code that draws receives its stream as a <see cref="Draw"/>, so that a test can count the draws.
/// </summary>
internal static class RandomStreams
{
    public static readonly Draw Main = QEL_GameView.RandomValueGen;

    /// <summary>The placement of objects, as far as it uses the main stream.</summary>
    public static readonly Draw Placement = QEL_GameView.RandomForPlacement;

    /// <summary>The place where the hero starts, and the daily challenges with their prizes.</summary>
    public static readonly Draw Hero = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_Hero, "sysRandomWithSeed_Hero");

    /// <summary>Obstacles, coins and items.</summary>
    public static readonly Draw Objects = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_ObjInfo, "sysRandomWithSeed_ObjInfo");

    public static readonly Draw Letters = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_WordObj, "sysRandomWithSeed_WordObj");

    public static readonly Draw Powers = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_SplObj, "sysRandomWithSeed_SplObj");

    /// <summary>Whether an attacker appears, and which one.</summary>
    public static readonly Draw Attackers = static (from, below) => QEL_GameView.RandomFromStreet(QEL_GameView.AttackerStream, from, below);

    /// <summary>What an attacker does.</summary>
    public static readonly Draw AttackerActions = static (from, below) => QEL_GameView.RandomFromStreet(QEL_GameView.AttackerActionStream, from, below);

    /// <summary>The objects and people in the alleys.</summary>
    public static readonly Draw Alleys = static (from, below) => QEL_GameView.RandomFromStreet(QEL_GameView.AlleyStream, from, below);

    // The decisions of the robber. Each racer has a robber of his own, so the racers may draw differently from these two.

    public static readonly Draw RobberDirections = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_AIPathSelection, "sysRandomWithSeed_AIPathSelection");

    public static readonly Draw RobberLanes = static (from, below) =>
        QEL_GameView.RandomValueGen_Obj(from, below, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_AIOffset, "sysRandomWithSeed_AIOffset");

    /// <summary>Returns a random number between the bounds, with a single draw.</summary>
    public static float NextFloat(this Draw draw, float from, float below) => from + (below - from) * draw(0, 1 << 24) / (1 << 24);
}
