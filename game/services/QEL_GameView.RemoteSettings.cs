using Engine;

namespace Game;

// What settings from afar replace. Those of one subject alone stand with it.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static bool firebaseFetched, FireBaseStarted;
    public static Dictionary<string, object> FirebaseDefaults;
    public static float chaseSpeedFactor = 1, chaseObstacleFactor = 1, chaseBallBottleDistFactor = 1;
    public static int chaseAdditionBallBottle = 2;
    public static List<int> difficultyLevels, difficultyFactor, rateitLevels;
    public static int nReviewDefault;

    private static void resetRemoteSettings()
    {
        (difficultyLevels, difficultyFactor, rateitLevels) = ([], [], []);
        FirebaseDefaults = new() { ["chase_factor"] = "1~1~1~2", ["mission_difficulty"] = "" };
        nReviewDefault = 0;
    }
}
