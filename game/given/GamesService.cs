/*
 * Forwards leaderboard, achievement and sign-in calls to differently named methods and fields of
 * the same class, so both sets of names work on one shared state. The ref properties hand out the
 * field itself, so an assignment through them replaces the stored value, while the plain ones only
 * return the current value.
 */
using Engine;
namespace Game;

public sealed partial class GamesService
{
    public const string KEY_LEADERBOARD_SIGNIN = "kleaderboardachivementsignin", KEY_GAME_LAUNCHES_GPLUS_SIGN_IN_ALERT = "kgamelunchgplusesignin";

    /// <summary>Whether the player was told that signing in at the start has failed.</summary>
    public bool isGameCenterProcessed;

    // ---- social/boards/GamesService.Scores.cs

    public ref OrderedDictionary<string, LeaderboardEntry> pUsersInfoData => ref shownPlayers;
    public LeaderboardEntry pMeUsersInfoData => OwnEntry;
    /// <summary>
    /// Being a ref to the delegate field, this lets a caller assign, add or clear the callback; a
    /// plain assignment drops handlers already added.
    /// </summary>
    public ref Action? pFetchDataCompleted => ref onPlayersLoaded;
    /// <summary>
    /// Reads loadedPlayers, whereas the name without the underscore refers to shownPlayers, so the
    /// two can hold different entries.
    /// </summary>
    public OrderedDictionary<string, LeaderboardEntry> _pUsersInfoData => loadedPlayers;
    public List<string> usersID => loadedPlayerIds;
    public void LoadUserData(string leaderboardId) => LoadPlayers(leaderboardId);
    public void GetMeData_Android(string leaderboardId) => LoadOwnEntry(leaderboardId);
    public void LoadUserTopData_Android(string leaderboardId) => LoadBestPlayers(leaderboardId);
    public void LoadUserMeData_Android(string leaderboardId) => LoadNearbyPlayers(leaderboardId);
    public void LoadUserNameData_Android() => LoadPlayerNames();
    public void GetMeAdj2Data_Android(LeaderboardRow row) => AddLoadedPlayer(row);
    public void SortedData1() => ApplyLoadedPlayers();

    // ---- social/boards/GamesService.cs

    public static ref GamesService? pLeaderBoardObj => ref instance;
    public double gameCenterProcessStartTime;
    public static GamesService getInstance() => GetInstance();
    public bool isLogInSucess() => IsSignedIn();
    public void LeaderAchivLogin() => SignIn();
    public void LeaderAchivLoginOnStart()
    {
        // Stamped before SignIn so that the start time is already set while sign-in runs;
        // LeaderAchivLogin leaves it unchanged.
        gameCenterProcessStartTime = Clock.SceneTime;
        SignIn();
    }

    public void OnShowLeaderBoard(string? sLeaderboard) => ShowLeaderboard(sLeaderboard);
    public void OnShowAchievements() => ShowAchievements();
    public void OnCompleteAchievements(string achivmentId, double progress) => ReportAchievement(achivmentId, progress);
    public void OnAddScoreToLeaderBorad(string leaderboardId, long score) => ReportScore(leaderboardId, score);
}
