/*
 * Lets other code use GamesService under a second set of member names, including some of its
 * private fields and methods. Most members forward straight to the service, either through its own
 * accessible members or through the accessors in Private. Two values have no field in the service,
 * so they live in a State object that a weak table attaches to each instance. Sign-in at the start
 * is the one call with a step of its own: it records the time before it signs in.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenGamesService
{
    extension(GamesService service)
    {
        // The text itself is the key, so changing even one letter makes it a different key.
        public static string KEY_LEADERBOARD_SIGNIN => "kleaderboardachivementsignin";
        public static string KEY_GAME_LAUNCHES_GPLUS_SIGN_IN_ALERT => "kgamelunchgplusesignin";

        /// <summary>Whether the player was told that signing in at the start has failed.</summary>
        public ref bool isGameCenterProcessed => ref GetState(service).isGameCenterProcessed;

        // ---- online/boards/GamesService.Scores.cs

        public ref OrderedDictionary<string, LeaderboardEntry> pUsersInfoData => ref Private.shownPlayers(service);
        // Read-only, unlike the reference properties around it, because it goes through the
        // service's own property and not its field.
        public LeaderboardEntry pMeUsersInfoData => service.OwnLeaderboardEntry;
        // Refers to the callback field itself: plain assignment replaces whatever was set before,
        // += adds to it, and null clears it.
        public ref Action? pFetchDataCompleted => ref Private.onPlayersLoaded(service);
        // The players loaded so far, kept apart from the shown ones in pUsersInfoData. Callers can
        // change the contents of this dictionary but cannot put another in its place.
        public OrderedDictionary<string, LeaderboardEntry> _pUsersInfoData => Private.loadedPlayers(service);
        public List<string> usersID => Private.loadedPlayerIds(service);
        // Goes through the service's own entry point for loading, while the methods below call
        // single private steps of it. Code that calls those steps itself is responsible for their
        // order.
        public void LoadUserData(string leaderboardId) => service.LoadLeaderboardPlayers(leaderboardId);
        public void GetMeData_Android(string leaderboardId) => Private.LoadOwnEntry(service, leaderboardId);
        public void LoadUserTopData_Android(string leaderboardId) => Private.LoadBestPlayers(service, leaderboardId);
        public void LoadUserMeData_Android(string leaderboardId) => Private.LoadNearbyPlayers(service, leaderboardId);
        public void LoadUserNameData_Android() => Private.LoadPlayerNames(service);
        public void GetMeAdj2Data_Android(LeaderboardRow row) => Private.AddLoadedPlayer(service, row);
        // Calls ApplyLoadedPlayers, so despite its name it does more than sort and belongs after
        // the loading steps.
        public void SortedData1() => Private.ApplyLoadedPlayers(service);

        // ---- online/boards/GamesService.cs

        public static ref GamesService? pLeaderBoardObj => ref Private.instance();
        public ref double gameCenterProcessStartTime => ref GetState(service).gameCenterProcessStartTime;
        public static GamesService getInstance() => GamesService.GetInstance();
        public bool isLogInSucess() => service.IsSignedIn();
        public void LeaderAchivLogin() => service.SignIn();
        public void LeaderAchivLoginOnStart()
        {
            // The time is stored before signing in, so anything that SignIn sets off already sees
            // the new start time and not that of an earlier attempt.
            service.gameCenterProcessStartTime = Clock.SceneTime;
            service.SignIn();
        }

        // A null name is allowed and is passed on as it is.
        public void OnShowLeaderBoard(string? sLeaderboard) => service.ShowLeaderboard(sLeaderboard);
        public void OnShowAchievements() => service.ShowAchievements();
        public void OnCompleteAchievements(string achivmentId, double progress) => service.ReportAchievement(achivmentId, progress);
        public void OnAddScoreToLeaderBorad(string leaderboardId, long score) => service.ReportScore(leaderboardId, score);
    }

    /// <summary>
    /// Holds the values that extension members cannot store themselves. A new one starts with false
    /// and 0, and it needs a parameterless constructor because the table creates it.
    /// </summary>
    private sealed class State
    {
        public bool isGameCenterProcessed;
        public double gameCenterProcessStartTime;
    }

    /// <summary>
    /// Keys are compared by reference and held weakly, so an entry does not keep its service alive
    /// and goes away with it.
    /// </summary>
    private static readonly ConditionalWeakTable<GamesService, State> states = [];
    /// <summary>
    /// Creates the state on first use and returns the same object afterwards, which is what lets
    /// the properties above hand out lasting references into it.
    /// </summary>
    private static State GetState(GamesService service) => states.GetOrCreateValue(service);

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void AddLoadedPlayer(GamesService owner, LeaderboardRow row);
        [UnsafeAccessor(Method)] public static extern void ApplyLoadedPlayers(GamesService owner);
        /// <summary>
        /// The parameter only names the type that owns the static field, so callers leave it null.
        /// GamesService can serve as a parameter type directly, so no type string is needed as for
        /// Wallet.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref GamesService? instance(GamesService? type = null);
        [UnsafeAccessor(Method)] public static extern void LoadBestPlayers(GamesService owner, string leaderboardId);
        [UnsafeAccessor(Field)] public static extern ref List<string> loadedPlayerIds(GamesService owner);
        [UnsafeAccessor(Field)] public static extern ref OrderedDictionary<string, LeaderboardEntry> loadedPlayers(GamesService owner);
        [UnsafeAccessor(Method)] public static extern void LoadNearbyPlayers(GamesService owner, string leaderboardId);
        [UnsafeAccessor(Method)] public static extern void LoadOwnEntry(GamesService owner, string leaderboardId);
        /// <summary>
        /// Method accessors must match the private method in name, parameters and return type; a
        /// mismatch shows up only when the accessor is called.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void LoadPlayerNames(GamesService owner);
        [UnsafeAccessor(Field)] public static extern ref Action? onPlayersLoaded(GamesService owner);
        [UnsafeAccessor(Field)] public static extern ref OrderedDictionary<string, LeaderboardEntry> shownPlayers(GamesService owner);
    }
}
