using Engine;

namespace Game;

// Leaderboards: their dialog, and their rows on the result screens.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    internal static SceneObject LeaderboardDialog;
    internal static QEL_LeaderboardAchievements GamesService;
    internal static List<QEL_ScrollData> ChaseFriendRows, ChaseGlobalRows, MissionFriendRows;
    internal static List<QEL_ScrollData> MissionGlobalRows;

    private static void ResetLeaderboards()
    {
        ChaseFriendRows = [];
        ChaseGlobalRows = [];
        MissionFriendRows = [];
        MissionGlobalRows = [];
    }
}
