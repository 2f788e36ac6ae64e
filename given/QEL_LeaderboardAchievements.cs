/*
 * Passes sign-in, score and achievement calls on to GamesService and the player lists on to
 * RaceLeaderboard, keeping only a flag and a start time in the object itself. Some static members
 * of those classes are reached through the accessors in the nested class Private, which the
 * runtime binds by name. The object is created on demand by getInstance or pLeaderBoardObj, and
 * ScreensInstance keeps a second reference to it.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

/// <summary>Access to the games service: sign-in, leaderboards and achievements.</summary>
public sealed class QEL_LeaderboardAchievements
{
    /// <summary>
    /// Both are handed out by reference, so a caller can clear or replace one of them while the
    /// other keeps its object.
    /// </summary>
    private static QEL_LeaderboardAchievements? instance, screensInstance;

    public static string KEY_LEADERBOARD_SIGNIN => "kleaderboardachivementsignin";
    public static string KEY_GAME_LAUNCHES_GPLUS_SIGN_IN_ALERT => "kgamelunchgplusesignin";

    /// <summary>Whether the player was told that signing in at the start has failed.</summary>
    public bool isGameCenterProcessed;

    public double gameCenterProcessStartTime;

    /// <summary>The service as the screens know it. Null until the home screen has been open for a second.</summary>
    internal static ref QEL_LeaderboardAchievements? ScreensInstance
    {
        get
        {
            // Once set, the field keeps its object even if IsActivated turns false again. Filling
            // it goes through getInstance, so the first read after activation also runs the
            // sign-in check.
            if (GamesService.IsActivated) screensInstance ??= getInstance();
            return ref screensInstance;
        }
    }

    // ---- screens/race/RaceLeaderboard.cs

    public ref OrderedDictionary<string, LeaderboardEntry> pUsersInfoData => ref Private.shownPlayersById();
    public LeaderboardEntry pMeUsersInfoData => RaceLeaderboard.OwnLeaderboardEntry;
    public ref Action? pFetchDataCompleted => ref Private.onPlayersLoaded();
    /// <summary>
    /// Returned by value, unlike pUsersInfoData: callers can change the entries of the dictionary,
    /// but can't put another dictionary in its place.
    /// </summary>
    public OrderedDictionary<string, LeaderboardEntry> _pUsersInfoData => Private.loadedPlayersById();
    public List<string> usersID => Private.loadedPlayerIds();
    public void LoadUserData(string leaderboardId) => RaceLeaderboard.LoadLeaderboardPlayers(leaderboardId);
    /// <summary>
    /// The null only fills the parameter that tells the accessor which class to search; a static
    /// method needs no object.
    /// </summary>
    public void GetMeData_Android(string leaderboardId) => Private.LoadOwnLeaderboardEntry(null, leaderboardId);
    public void LoadUserTopData_Android(string leaderboardId) => Private.LoadBestPlayers(null, leaderboardId);
    public void LoadUserMeData_Android(string leaderboardId) => Private.LoadNearbyPlayers(null, leaderboardId);
    public void LoadUserNameData_Android() => Private.LoadPlayerNames();
    public void GetMeAdj2Data_Android(LeaderboardRow row) => Private.AddLoadedPlayer(null, row);
    public void SortedData1() => Private.ShowLoadedPlayers();

    // ---- foundation/GamesService.cs

    public static ref QEL_LeaderboardAchievements? pLeaderBoardObj
    {
        get
        {
            // Doesn't call IsSignedIn, so reading this property starts no sign-in. Before the
            // first attempt it returns the field as it is, which may be null.
            if (Private.wasSignInAttempted()) instance ??= new();
            return ref instance;
        }
    }

    public static QEL_LeaderboardAchievements getInstance()
    {
        GamesService.IsSignedIn(); // the first call signs the player in
        return instance ??= new();
    }

    public bool isLogInSucess() => GamesService.IsSignedIn();
    public void LeaderAchivLogin() => GamesService.SignIn();
    public void LeaderAchivLoginOnStart()
    {
        // Taken before the call, so that the time spent inside SignIn counts too.
        gameCenterProcessStartTime = Clock.SceneTime;
        GamesService.SignIn();
    }

    public void OnShowLeaderBoard(string? sLeaderboard) => GamesService.ShowLeaderboard(sLeaderboard);
    public void OnShowAchievements() => GamesService.ShowAchievements();
    public void OnCompleteAchievements(string achivmentId, double progress) => GamesService.ReportAchievement(achivmentId, progress);
    public void OnAddScoreToLeaderBorad(string leaderboardId, long score)
    {
        // Race scores take their own path, which needs no leaderboard id; other ids are passed on
        // with the score.
        if (leaderboardId == Wire.LeaderboardIds.Race) RaceLeaderboard.ReportScore(score);
        else GamesService.ReportScore(leaderboardId, score);
    }

    private static class Private
    {
        /// <summary>
        /// Class and assembly names are plain strings that are resolved at run time. After a
        /// renaming or a move to another assembly the code still compiles, but the accessors fail
        /// when called.
        /// </summary>
        private const string ServiceType = "Game.GamesService, Game", LeaderboardType = "Game.RaceLeaderboard, Screens";

        /// <summary>
        /// Without an explicit name, an accessor looks for a member with its own name, so these
        /// names and signatures must match their targets exactly.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern void AddLoadedPlayer([UnsafeAccessorType(LeaderboardType)] object? type, LeaderboardRow row);
        [UnsafeAccessor(StaticMethod)] public static extern void ShowLoadedPlayers([UnsafeAccessorType(LeaderboardType)] object? type = null);
        [UnsafeAccessor(StaticMethod)] public static extern void LoadBestPlayers([UnsafeAccessorType(LeaderboardType)] object? type, string leaderboardId);
        /// <summary>
        /// Field accessors return a reference to the field itself, so an assignment through it
        /// changes the other class.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref List<string> loadedPlayerIds([UnsafeAccessorType(LeaderboardType)] object? type = null);
        [UnsafeAccessor(StaticField)] public static extern ref OrderedDictionary<string, LeaderboardEntry> loadedPlayersById([UnsafeAccessorType(LeaderboardType)] object? type = null);
        [UnsafeAccessor(StaticMethod)] public static extern void LoadNearbyPlayers([UnsafeAccessorType(LeaderboardType)] object? type, string leaderboardId);
        [UnsafeAccessor(StaticMethod)] public static extern void LoadOwnLeaderboardEntry([UnsafeAccessorType(LeaderboardType)] object? type, string leaderboardId);
        [UnsafeAccessor(StaticMethod)] public static extern void LoadPlayerNames([UnsafeAccessorType(LeaderboardType)] object? type = null);
        [UnsafeAccessor(StaticField)] public static extern ref Action? onPlayersLoaded([UnsafeAccessorType(LeaderboardType)] object? type = null);
        [UnsafeAccessor(StaticField)] public static extern ref OrderedDictionary<string, LeaderboardEntry> shownPlayersById([UnsafeAccessorType(LeaderboardType)] object? type = null);
        [UnsafeAccessor(StaticField)] public static extern ref bool wasSignInAttempted([UnsafeAccessorType(ServiceType)] object? type = null);
    }
}
