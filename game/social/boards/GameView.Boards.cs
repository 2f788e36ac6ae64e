using Engine;

namespace Game;

// Leaderboards: their dialog, and their rows on the result screens.
public sealed partial class GameView
{
#nullable disable annotations
    internal static SceneObject LeaderboardDialog;
    internal static GamesService GamesService;
    internal static List<ScoreRow> ChaseFriendRows, ChaseGlobalRows, MissionFriendRows;
    internal static List<ScoreRow> MissionGlobalRows;

    private static void ResetLeaderboards()
    {
        ChaseFriendRows = [];
        ChaseGlobalRows = [];
        MissionFriendRows = [];
        MissionGlobalRows = [];
    }
}
