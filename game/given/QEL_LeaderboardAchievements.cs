namespace Game;

public sealed partial class QEL_LeaderboardAchievements
{
    public const string KEY_LEADERBOARD_SIGNIN = "kleaderboardachivementsignin", KEY_GAME_LAUNCHES_GPLUS_SIGN_IN_ALERT = "kgamelunchgplusesignin";

    /// <summary>Whether the player was told that signing in at the start has failed.</summary>
    public bool isGameCenterProcessed;
}
