namespace Wire;

/// <summary>The leaderboards that the server stores. The database and the requests of the game contain these ids.</summary>
public static class LeaderboardIds
{
    public const string Chase = "board_chase", Mission = "board_mission", Race = "board_race_points";

    public static bool Contains(string? leaderboardId) => leaderboardId is Chase or Mission or Race;
}
