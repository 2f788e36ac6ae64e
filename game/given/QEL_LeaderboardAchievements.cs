namespace Game;

public sealed partial class QEL_LeaderboardAchievements
{
    public const string KEY_LEADERBOARD_SIGNIN = "kleaderboardachivementsignin", KEY_GAME_LAUNCHES_GPLUS_SIGN_IN_ALERT = "kgamelunchgplusesignin";

    /// <summary>When the sign-in at the start began, and whether he was told that it failed.</summary>
    public double gameCenterProcessStartTime;
    public bool isGameCenterProcessed;
}
