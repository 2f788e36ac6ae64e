using Engine;
using Wire;

namespace Game;

/// <summary>Controls one race, from the search for a room until the player leaves. Removing this component leaves the room.</summary>
public sealed class RaceController : ScreenComponent, IRaceSessionEvents
{
    internal const int FinalCountdownSeconds = 5;

    private const double RaceStartTimeoutSeconds = 5;

    // If the room property "dissolved" has this value, all players return to the home screen.
    private const int DissolvedGoHomePropertyValue = 2;

    private double raceStartTime;

    internal RaceSession Session { get; private set; } = null!;

    /// <summary>
    /// Whether the time of the race is up. Unlike <see cref="CurrentRace.IsTimeUp"/>, it stays true while the result is shown: if the connection is
    /// lost then, the player still gets the reward.
    /// </summary>
    public bool IsTimeUp { get; private set; }

    public bool HasRaceStarted => Session.Schedule.HasRaceStarted;
    public int SeatCount => Session.IsInRoom ? RoomClient.MaxPlayerCount : 0;
    public int PlayerCount => RoomClient.Players.Count;

    public double SecondsUntilStart => Session.Schedule.SecondsUntilStart;
    public double SecondsUntilEnd => Session.Schedule.SecondsUntilEnd;
    public bool IsRaceOver => Session.Schedule.IsRaceOver;

    private static RaceRoomClient RoomClient => RaceConnection.RoomClient;
    private static RaceLobbyScreen Lobby => RaceManager.Lobby;
    private static bool IsInLobby => Screens.CurrentScreen == GameScreen.RaceLobby;

    public override void OnCreated()
    {
        int seatCount = RaceManager.Connection?.RequestedSeatCount ?? 0;
        Session = new(RoomClient, this, RaceManager.PlayerLeague.CurrentLeagueIndex, seatCount, RaceManager.Settings.RoomTimeSettings);
    }

    public override void OnRemoved() => Session.EndSession();

    public override void FrameStep()
    {
        Session.UpdateSession(Clock.RealTime);
        RaceManager.CurrentRace.SecondsLeft = (int)SecondsUntilEnd;
        if (IsRemoved || Session.HasEnded) return;

        RaceManager.SetRaceStartImminent(!HasRaceStarted && Session.Schedule.IsStartImminent);
        if (!HasRaceStarted && !IsInLobby) LeaveRace();
        else if (HasRaceStarted && IsInLobby && Clock.RealTime - raceStartTime > RaceStartTimeoutSeconds) RefundAndLeaveRace();
        else
        {
            if (HasRaceStarted && IsRaceOver && !IsTimeUp) EndRunInNextFrame();
            UpdateCountdowns();
        }
    }

    // The run reports its end to RaceRun, which opens the result.
    private void EndRunInNextFrame()
    {
        IsTimeUp = true;
        RaceManager.CurrentRace.OnTimeUp();
    }

    private void UpdateCountdowns()
    {
        if (HasRaceStarted && !IsRaceOver) RaceManager.Display.ShowSecondsLeft((int)SecondsUntilEnd);
        if (IsInLobby && Session.IsInRoom) Lobby.UpdateRaceStartCountdown(PlayerCount, SeatCount, (int)SecondsUntilStart);
    }

    // Called if the race has started in the room, but this game still shows the lobby, because it couldn't start the run.
    private void RefundAndLeaveRace()
    {
        RaceManager.PlayerLeague.RefundRace();
        Screens.Toast.ShowText(ScreenTexts.Disconnected);
        LeaveRace();
        Screens.OpenHomeScreen();
    }

    /// <summary>
    /// Leaves the room if the race hasn't started yet, so that the other players don't wait for this one. During the race, makes another player the
    /// master of the room.
    /// </summary>
    public override void OnAppInBackground()
    {
        if (!HasRaceStarted) LeaveRace();
        else MakeNextPlayerRoomMaster();
    }

    private void MakeNextPlayerRoomMaster()
    {
        if (RoomClient.IsLocalPlayerMaster && RoomClient.GetNextPlayer(RoomClient.LocalPlayer) is { IsLocal: false } next) RoomClient.MakeMaster(next);
    }

    // ---- Events of the race session

    void IRaceSessionEvents.ChooseRace() => RaceManager.RaceChoice.ChooseRaceForRoom(RoomClient);

    void IRaceSessionEvents.OnPlayerEnteredOrLeft(RoomPlayer player, bool hasEntered)
    {
        if (player.IsLocal) ReportJoinedRoom();
        if (IsInLobby) Lobby.OnPlayerEnteredOrLeft(player.IsLocal ? Texts.You : player.GetName(), hasEntered);
    }

    private static void ReportJoinedRoom()
    {
        RaceManager.OnConnectionStateChanged(RaceConnectionState.InRoom);
        string leagueAndLevel = $"{RaceManager.PlayerLeague.CurrentLeagueIndex}~{RaceManager.PlayerLeague.CurrentLeagueLevel}";
        string roomRole = RoomClient.IsLocalPlayerMaster ? "master" : "client";
        if (RoomClient.IsLocalPlayerMaster) Analytics.ReportRoomCreated(leagueAndLevel, RoomClient.ServerRegion, RoomClient.MaxPlayerCount);
        Analytics.ReportRoomJoined(RoomClient.ServerRegion, leagueAndLevel, RoomClient.GetLeagueIndex() ?? 0, RoomClient.PingMilliseconds, roomRole);
    }

    void IRaceSessionEvents.OnRaceStarted(IReadOnlyList<RoomPlayer> racers)
    {
        raceStartTime = Clock.RealTime;
        RaceManager.OnConnectionStateChanged(RaceConnectionState.Racing);
        RaceManager.SetRacers(racers);
        RaceManager.StartRaceFromRoom();
    }

    void IRaceSessionEvents.OnRaceFailed(RaceFailure reason)
    {
        RaceManager.OnConnectionStateChanged(RaceConnectionState.Disconnected);
        if (GetAnalyticsName(reason) is { } reportedName) Analytics.ReportDisconnection(reportedName);
        if (IsTimeUp || Screens.IsRaceResultShown && RaceManager.RaceEnd.IsPlayerRankFinal)
        {
            RaceManager.Standings.UpdateAndCheckResult(); // the last known scores decide, and the player gets his reward
            return;
        }
        if (HasRaceStarted && !Screens.IsRaceResultShown)
        {
            EndRunAfterConnectionLoss();
            return;
        }
        Screens.Toast.ShowText(reason switch
        {
            RaceFailure.NoRoom => ScreenTexts.CheckConnection,
            RaceFailure.ServerFull => ScreenTexts.AllRoomsFilled,
            RaceFailure.NoOpponents => ScreenTexts.NoPlayerFound,
            _ => ScreenTexts.Disconnected,
        });
        bool wasResultShown = Screens.IsRaceResultShown;
        bool mustGoHome = RoomClient.RoomProperties.GetInt(RoomPropertyKeys.RoomDissolution) == DissolvedGoHomePropertyValue;
        LeaveRace();
        if (mustGoHome) Screens.OpenHomeScreen();
        else if (wasResultShown) Lobby.Open();
    }

    // Returns the name of a failure in the usage statistics, or null if it isn't reported. The server's statistics contain these names.
    private static string? GetAnalyticsName(RaceFailure reason) => reason switch
    {
        RaceFailure.ServerFull => "Full",
        RaceFailure.ConnectionLost => "Lost",
        RaceFailure.RemovedByMaster => "ThrownOut",
        _ => null,
    };

    private static void EndRunAfterConnectionLoss()
    {
        RaceManager.ShowConnectionLostDialog();
        QuitToLobby();
    }

    // ---- Leaving

    /// <summary>Leaves the race and resets the lobby, so that the player can press Play again. Doesn't change the screen.</summary>
    private void LeaveRace()
    {
        RaceManager.LeaveRace();
        Lobby.ResetLobby();
    }

    /// <summary>Ends the run, leaves the race and opens the lobby.</summary>
    internal static void QuitToLobby()
    {
        RaceManager.FinishRace(null, RaceEndReason.PlayerLeft);
        RaceManager.LeaveRace();
        Lobby.ResetLobby();
        Lobby.Open();
    }
}
