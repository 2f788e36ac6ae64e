using Engine;
using Wire;

namespace Game;

/// <summary>Controls one race, from the search for a room until the player leaves. Removing this component leaves the room.</summary>
public sealed class RaceController : Component, IRaceSessionEvents
{
    internal const int FinalCountdownSeconds = 5;

    private const double RaceStartTimeoutSeconds = 5;

    // If the room property "dissolved" has this value, all players return to the home screen.
    private const int DissolvedAndGoHomeValue = 2;

    private double raceStartTime;

    internal RaceSession Session { get; private set; } = null!;

    /// <summary>Whether the time of the race is up.</summary>
    public bool IsTimeUp { get; private set; }

    public bool HasRaceStarted => Session.Clock.HasRaceStarted;
    public int SeatCount => Session.IsInRoom ? Rooms.MaxPlayerCount : 0;
    public int PlayerCount => Rooms.Players.Count;

    public double SecondsUntilStart => Session.Clock.SecondsUntilStart;
    public double SecondsUntilEnd => Session.Clock.SecondsUntilEnd;
    public bool IsRaceOver => Session.Clock.IsRaceOver;

    private static RaceRoomClient Rooms => RaceConnection.Rooms;
    private static RaceManager RaceManager => GameView.Multiplayer;
    private static RaceLobbyScreen Lobby => RaceManager.Lobby;
    private static bool IsInLobby => GameView.CurrentScreen == GameScreen.RaceLobby;

    public override void OnCreated()
    {
        int seatCount = RaceManager.Connection?.SeatCount ?? 0;
        Session = new(Rooms, this, GameView.RaceData.CurrentLeague, seatCount, RaceManager.Settings.RoomTimes);
    }

    public override void OnRemoved() => Session.End();

    public override void FrameStep()
    {
        Session.UpdateSession(Clock.RealTime);
        if (IsRemoved || Session.HasEnded) return;

        RaceManager.ReportCountdown(!HasRaceStarted && Session.Clock.IsStartImminent);
        if (!HasRaceStarted && !IsInLobby) LeaveRace();
        else if (HasRaceStarted && IsInLobby && Clock.RealTime - raceStartTime > RaceStartTimeoutSeconds) RefundAndLeaveRace();
        else
        {
            if (HasRaceStarted && IsRaceOver && !IsTimeUp) EndRunInNextFrame();
            UpdateCountdowns();
        }
    }

    private void EndRunInNextFrame()
    {
        IsTimeUp = true;
        GameView.RaceData.OnTimeUp();
    }

    private void UpdateCountdowns()
    {
        if (HasRaceStarted && !IsRaceOver) RaceManager.Display.ShowSecondsLeft((int)SecondsUntilEnd);
        if (IsInLobby && Session.IsInRoom) Lobby.UpdateCountdown(PlayerCount, SeatCount, (int)SecondsUntilStart);
    }

    // Called if the race has started in the room, but this game still shows the lobby, because it couldn't start the run.
    private void RefundAndLeaveRace()
    {
        Lobby.RefundRace();
        GameView.Toast.ShowText(Constants.Disconnected);
        LeaveRace();
        GameView.OpenHomeScreen();
    }

    /// <summary>
    /// Leaves the room if the race hasn't started yet, so that the other players don't wait for this one. During the race, makes another player the
    /// master of the room.
    /// </summary>
    public override void OnAppInBackground()
    {
        if (!HasRaceStarted) LeaveRace();
        else MakeNextPlayerMaster();
    }

    private void MakeNextPlayerMaster()
    {
        if (Rooms.IsLocalPlayerMaster && Rooms.GetNextPlayer(Rooms.LocalPlayer) is { IsLocal: false } next) Rooms.MakeMaster(next);
    }

    // ---- Events of the race session

    void IRaceSessionEvents.ChooseRace()
    {
        Rooms.LocalPlayer.SetRoomLevel();
        Rooms.LocalPlayer.SetRoomDuration();
        Rooms.LocalPlayer.SetRoomSeed();
    }

    void IRaceSessionEvents.OnPlayersChanged(RoomPlayer player, bool hasEntered)
    {
        if (player.IsLocal) ReportJoinedRoom();
        else if (hasEntered) RaceManager.Connection?.Report(RaceConnectionEvent.RacerJoined);
        if (IsInLobby) Lobby.OnPlayersChanged(player.IsLocal ? DisplayText.You : player.GetName(), hasEntered);
    }

    private static void ReportJoinedRoom()
    {
        RaceManager.OnConnectionChanged(RaceConnectionState.InRoom);
        RaceManager.Connection?.Report(RaceConnectionEvent.JoinedRoom);
        string leagueAndLevel = $"{GameView.RaceData.CurrentLeague}~{GameView.RaceData.CurrentLeagueLevel}";
        string roomRole = Rooms.IsLocalPlayerMaster ? "master" : "client";
        if (Rooms.IsLocalPlayerMaster) Analytics.ReportRoomCreated(leagueAndLevel, Rooms.Region, Rooms.MaxPlayerCount);
        Analytics.ReportRoomJoined(Rooms.Region, leagueAndLevel, Rooms.GetLeague() ?? 0, Rooms.PingMilliseconds, roomRole);
    }

    void IRaceSessionEvents.OnRaceStarted(IReadOnlyList<RoomPlayer> racers)
    {
        raceStartTime = Clock.RealTime;
        RaceManager.OnConnectionChanged(RaceConnectionState.Racing);
        RaceManager.SetRacers(racers);
        RaceManager.StartRaceFromRoom();
    }

    void IRaceSessionEvents.OnRaceFailed(RaceFailure reason)
    {
        RaceManager.OnConnectionChanged(RaceConnectionState.Disconnected);
        if (reason is RaceFailure.Full or RaceFailure.Lost or RaceFailure.ThrownOut) Analytics.ReportDisconnection(reason.ToString());
        if (IsTimeUp || GameView.IsRaceResultShown && RaceManager.Completion.IsRankDecided)
        {
            RaceManager.Standings.UpdateAndCheckCompletion(); // the last known scores decide, and the player gets his reward
            return;
        }
        if (HasRaceStarted && !GameView.IsRaceResultShown)
        {
            EndRunAfterConnectionLoss();
            return;
        }
        GameView.Toast.ShowText(reason switch
        {
            RaceFailure.NoRoom => Constants.CheckConnection,
            RaceFailure.Full => Constants.AllRoomsFilled,
            RaceFailure.NoOpponents => Constants.NoPlayerFound,
            _ => Constants.Disconnected,
        });
        bool wasResultShown = GameView.IsRaceResultShown;
        bool mustGoHome = Rooms.RoomProperties.GetInt(RoomPropertyKeys.IsDissolved) == DissolvedAndGoHomeValue;
        LeaveRace();
        if (mustGoHome) GameView.OpenHomeScreen();
        else if (wasResultShown) Lobby.Open();
    }

    private static void EndRunAfterConnectionLoss()
    {
        RaceManager.ShowConnectionLost();
        GameView.SetVisible(GameView.MissionDialog, false);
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
