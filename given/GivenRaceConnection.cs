/*
 * Forwards a second set of names for online races to RaceManager, its standings, race end and
 * result screen, and to RaceConnection and its room client. Static members work on the current
 * RaceManager, or on Latest where they need a connection. Values without a counterpart in the game
 * live in a State for each connection or in static fields here. Room events reach a caller's
 * callback through a RoomEventReporter, which networkManagerDelegate registers and removes.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRaceConnection
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    extension(RaceConnection connection)
    {
        // ---- screens/race/RaceStandings.cs

        public static void UpdateLocalPlayerScore(int score) => RaceManager.Standings.UpdateAndSendPlayerScore(score);
        public static void UpdateGamePlayerData() => RaceManager.Standings.UpdateAndCheckResult();
        public static void checkPlayerStatus() => Private.CheckResult(RaceManager.Standings);
        public static void finalUpdateGameOverData() => Private.ReadRacerStatesFromRoom(RaceManager.Standings);
        public static void UpdateGameLocalPlayerRank() => RaceManager.Standings.UpdateGlobalRanks();

        // ---- screens/race/RaceManager.RaceEnd.cs, screens/race/result/RaceResultScreen.cs

        public void setGameOverBeforTime()
        {
            // The payment runs first and the mark follows, so code called during the payment still
            // sees the earlier value of IsRewardPaid.
            MP_Player_GameOverPoints();
            Private.IsRewardPaid(RaceManager.RaceEnd) = true;
        }

        public void setGameOverDelay()
        {
            // Settles the reward before the end of the race is announced, so RewardPaid, if it is
            // raised, comes before RaceEnded.
            connection.setGameOverBeforTime();
            updateGameOverStatus();
        }

        public static void updateGameOverStatus()
        {
            // Set before the event, so that whatever handles the event already finds the race
            // ended.
            Private.HasRaceEnded(RaceManager.RaceEnd) = true;
            Private.OnRaceEndEvent(RaceManager, RaceEndEvent.RaceEnded);
        }

        public static void MP_Player_GameOverPoints()
        {
            // Without the result screen, nothing is paid and no event is raised.
            if (!PelloranGame.CurrentOrUnused.Screens.IsRaceResultShown) return;
            // A local racer who has not finished gets the default reward first, because the
            // payment below uses what has been calculated by then.
            if (RaceManager.LocalRacer is { HasFinished: false } me) me.UpdateReward(default);
            Private.PayCalculatedReward(RaceManager);
            Private.OnRaceEndEvent(RaceManager, RaceEndEvent.RewardPaid);
        }

        public void WinnerTxtAnim() => Private.ShowRankBanner(RaceManager.ResultScreen);

        public static void MP_disconnectAllPlayersLocally()
        {
            // Changes only the local racer objects; nothing is sent to the room here.
            foreach (Racer player in RaceManager.Racers) player.bIsPlaying = player.bIsGameCompleted = true;
        }

        // ---- screens/race/rooms/RaceConnection.cs, screens/race/RaceManager.cs, race/CurrentRace.cs

        public static List<Racer> players => RaceManager.Racers;
        public static ref int nRoomLength => ref Private.RequestedSeatCount(Latest);
        public static ref bool ConnectInUpdate => ref Private.isRoomSearchRequested(Latest);
        // Refers to the private field of the same name in this class, not to the property itself.
        public static ref float GapVal => ref GapVal;
        public ref bool AutoConnect => ref GetState(connection).AutoConnect;
        public ref int nCurrentLeague => ref GetState(connection).nCurrentLeague;
        public ref int nCurrentLevel => ref GetState(connection).nCurrentLevel;
        public ref string sLeagueDetails => ref GetState(connection).sLeagueDetails;

        public Action<int>? networkManagerDelegate
        {
            // Without a reporter this returns an action that does nothing, so the caller can
            // invoke it without a null check.
            get => GetState(connection).eventReporter?.Callback ?? (static _ => { });
            set
            {
                // A ref to the field in the state, so the assignment below stores the new reporter
                // there.
                ref RoomEventReporter? reporter = ref GetState(connection).eventReporter;
                // The old reporter must leave before it is replaced, as the reference to it is
                // then lost. Otherwise the old callback would still get each event. Setting null
                // only removes.
                if (reporter is not null) RaceConnection.RoomClient.RemoveListener(reporter);
                reporter = value is null ? null : new(value);
                if (reporter is not null) RaceConnection.RoomClient.AddListener(reporter);
            }
        }

        public bool isConnectedInternet() => Web.IsConnected;
        public static ref int nConnectionRetryCount => ref nConnectionRetryCount;
        public static ref int MP_PlayerCount => ref MP_PlayerCount;

        // Null until the player opens the races, unlike Latest, which then gives the spare
        // connection.
        public static RaceConnection? inst => RaceManager.Connection;

        /// <summary>Whether the player is searching for a race or is in one. Setting it has no effect.</summary>
        public static bool playBtnClicked { get => RaceManager.Controller is not null; set { } }

        // The filters for rooms, in the order in which the search tries them.
        public ref string filter => ref GetState(connection).filter;
        // Entries 1 to 3 of the search's filters. The filter property is a separate text and does
        // not change with them.
        public string filter_1 => GetState(connection).roomFilters[1];
        public string filter_2 => GetState(connection).roomFilters[2];
        public string filter_3 => GetState(connection).roomFilters[3];

        public void AssignFilter()
        {
            // Uses the league stored in nCurrentLeague, so set that first. Both ends are included:
            // with a LeagueCount of 5, leagues 0 to 5 build new filters, while -1 and 6 keep the
            // present ones.
            int league = connection.nCurrentLeague;
            if (league >= 0 && league <= League.LeagueCount) GetState(connection).roomFilters = new RoomSearch(league).RoomFilters;
        }

        /// <summary>Whether the race is over for all players.</summary>
        public static bool bIsAllPlayerComplete => RaceManager.RaceEnd.HasRaceEnded;

        /// <summary>Returns 0, because there is only one platform.</summary>
        public int GetCurrentPlatform() => 0;

        // Does nothing while there is no race controller.
        public void CreateRoom() => RaceManager.Controller?.Session.CreateRoom();
        public void leaveRoom() => RaceConnection.RoomClient.LeaveRoom();
        public static List<QEL_MP_PlayerDetails> getPlayerDetails() => PelloranGame.List_MP_PlayerDetails;
        public void setDelegate(Action<int> callback) => connection.networkManagerDelegate = callback;
    }

    // The state of the current connection, or of an unused one before the player opens the races.
    private static RaceConnection Latest => RaceManager.Connection ?? (unusedConnection ??= new());
    /// <summary>
    /// Kept once created, so values written before a connection exists can be read back. They are
    /// not carried over to the real connection.
    /// </summary>
    private static RaceConnection? unusedConnection;
    private static float GapVal = -35;
    private static int nConnectionRetryCount, MP_PlayerCount;

    /// <summary>
    /// The league values are taken when a connection's state is first needed. A later change of the
    /// player's league does not reach them.
    /// </summary>
    private sealed class State
    {
        public bool AutoConnect = true;
        public int nCurrentLeague = RaceManager.PlayerLeague.CurrentLeagueIndex, nCurrentLevel = RaceManager.PlayerLeague.CurrentLeagueLevel;
        /// <summary>
        /// League and level joined by a tilde, such as 2~3 for league 2 at level 3.
        /// </summary>
        public string sLeagueDetails = $"{RaceManager.PlayerLeague.CurrentLeagueIndex}~{RaceManager.PlayerLeague.CurrentLeagueLevel}";
        public RoomEventReporter? eventReporter;
        public string filter = "C1=1";
        public IReadOnlyList<string> roomFilters = new RoomSearch(RaceManager.PlayerLeague.CurrentLeagueIndex).RoomFilters;
    }

    /// <summary>Calls a method of a program that uses the old names when something happens in the room.</summary>
    private sealed class RoomEventReporter(Action<int> callback) : IRoomListener
    {
        /// <summary>
        /// Lets the getter of networkManagerDelegate return the very action that was set.
        /// </summary>
        public Action<int> Callback => callback;

        /// <summary>
        /// The callback gets only the number of the event. Who entered the room is not passed on.
        /// </summary>
        public void OnConnected() => callback((int)MP_NetworkManager.ConnectedToMaster);
        public void OnRoomJoined() => callback((int)MP_NetworkManager.JoinedRoom);
        public void OnPlayerEntered(RoomPlayer player) => callback((int)MP_NetworkManager.PlayerConnected);
    }

    /// <summary>
    /// Holds connections weakly, so a state goes away with its connection.
    /// </summary>
    private static readonly ConditionalWeakTable<RaceConnection, State> states = [];
    private static State GetState(RaceConnection connection) => states.GetOrCreateValue(connection);

    private static class Private
    {
        /// <summary>
        /// Matched by name and signature at run time, so a renamed member or changed parameter
        /// shows up only as an exception at the first call.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void CheckResult(RaceStandings owner);
        [UnsafeAccessor(Field, Name = "<HasRaceEnded>k__BackingField")] public static extern ref bool HasRaceEnded(RaceEnd owner);
        [UnsafeAccessor(Field, Name = "<IsRewardPaid>k__BackingField")] public static extern ref bool IsRewardPaid(RaceEnd owner);
        [UnsafeAccessor(Field)] public static extern ref bool isRoomSearchRequested(RaceConnection owner);
        [UnsafeAccessor(Method)] public static extern void OnRaceEndEvent(RaceManager owner, RaceEndEvent endEvent);
        [UnsafeAccessor(Method)] public static extern void PayCalculatedReward(RaceManager owner);
        [UnsafeAccessor(Method)] public static extern void ReadRacerStatesFromRoom(RaceStandings owner);
        [UnsafeAccessor(Field, Name = "<RequestedSeatCount>k__BackingField")] public static extern ref int RequestedSeatCount(RaceConnection owner);
        [UnsafeAccessor(Method)] public static extern void ShowRankBanner(RaceResultScreen owner);
    }
}
