namespace Game;

/// <summary>Returns a random whole number that is at least <c>min</c> and less than <c>limit</c>.</summary>
public delegate int RandomInRange(int min, int limit);

/// <summary>
/// The sources of random numbers, one for each purpose. In a race, each source gives all racers the same numbers. They also have to take them
/// in the same order, otherwise they would see different objects on the streets. Code that needs random numbers receives one of these
/// functions as a parameter, so that a test can pass its own function.
/// </summary>
internal static class RandomStreams
{
    public static readonly RandomInRange MainStream = QEL_GameView.RandomValueGen;

    /// <summary>For the placement of objects. In a race, the numbers come from a copy of the main stream.</summary>
    public static readonly RandomInRange ObjectPlacement = QEL_GameView.GetPlacementRandomNumber;

    /// <summary>For the street on which a run starts, and for the daily challenges and their prizes.</summary>
    public static readonly RandomInRange StartStreetsAndChallenges = static (min, limit) =>
        QEL_GameView.RandomValueGen_Obj(min, limit, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_Hero, "sysRandomWithSeed_Hero");

    /// <summary>For obstacles, coins and items on the streets.</summary>
    public static readonly RandomInRange StreetObjects = static (min, limit) =>
        QEL_GameView.RandomValueGen_Obj(min, limit, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_ObjInfo, "sysRandomWithSeed_ObjInfo");

    public static readonly RandomInRange MissionLetters = static (min, limit) =>
        QEL_GameView.RandomValueGen_Obj(min, limit, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_WordObj, "sysRandomWithSeed_WordObj");

    public static readonly RandomInRange PowerUps = static (min, limit) =>
        QEL_GameView.RandomValueGen_Obj(min, limit, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_SplObj, "sysRandomWithSeed_SplObj");

    /// <summary>For the decision whether an attacker appears, and which one.</summary>
    public static readonly RandomInRange AttackerChoice = static (min, limit) => QEL_GameView.GetStreetRandomNumber(QEL_GameView.AttackerRandom, min, limit);

    /// <summary>For what an attacker does.</summary>
    public static readonly RandomInRange AttackerActions = static (min, limit) =>
        QEL_GameView.GetStreetRandomNumber(QEL_GameView.AttackerActionRandom, min, limit);

    /// <summary>For the objects and people in the alleys.</summary>
    public static readonly RandomInRange AlleyObjects = static (min, limit) => QEL_GameView.GetStreetRandomNumber(QEL_GameView.AlleyRandom, min, limit);

    // For the streets and lanes that the robber chooses. Each racer chases a robber of his own, so the racers needn't take the same numbers here.

    public static readonly RandomInRange RobberDirections = static (min, limit) =>
        QEL_GameView.RandomValueGen_Obj(min, limit, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_AIPathSelection, "sysRandomWithSeed_AIPathSelection");

    public static readonly RandomInRange RobberLanes = static (min, limit) =>
        QEL_GameView.RandomValueGen_Obj(min, limit, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_AIOffset, "sysRandomWithSeed_AIOffset");

    /// <summary>Returns a random fractional number that is at least <c>min</c> and less than <c>limit</c>. It takes one number from the source.</summary>
    public static float NextFloat(this RandomInRange randomInRange, float min, float limit) =>
        min + (limit - min) * randomInRange(0, 1 << 24) / (1 << 24);
}
