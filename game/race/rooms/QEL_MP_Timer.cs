using Engine;
using Wire;

namespace Game;

/// <summary>Controls one race, from the search for a room until the player leaves. Removing this component leaves the room.</summary>
public sealed partial class QEL_MP_Timer : Component, IRaceSessionEvents
{
    private const double RaceStartTimeoutSeconds = 5;

    // If the room property "dissolved" has this value, all players return to the home screen.
    private const int DissolvedAndGoHomeValue = 2;

    /// <summary>
    /// The seconds between two heartbeats of the room's master, and the seconds without a heartbeat until another player becomes the master.
    /// </summary>
    private int[] heartbeatSeconds = [1, 2];

    /// <summary>The waiting time before the start in seconds: for rooms with eight seats, and for rooms with four seats.</summary>
    private int[] waitingSeconds = [25, 20];

    private double raceStartTime;

    // What the player has paid for this race. It is refunded if the race can't begin.
    private (int Coins, bool HasUsedFreeTrial) entryPayment;

    internal RaceSession Session { get; private set; } = null!;

    /// <summary>Whether the time of the race is up.</summary>
    public bool IsTimeUp { get; private set; }

    public bool HasRaceStarted => Session.Clock.HasRaceStarted;
    public int SeatCount => Session.IsInRoom ? Rooms.MaxPlayerCount : 0;
    public int PlayerCount => Rooms.Players.Count;

    public double SecondsUntilStart => Session.Clock.SecondsUntilStart;
    public double SecondsUntilEnd => Session.Clock.SecondsUntilEnd;
    public bool IsRaceOver => Session.Clock.IsRaceOver;

    private static RaceRoomClient Rooms => QEL_MP_NetworkManager.Rooms;
    private static QEL_MultiplayerManager RaceManager => QEL_GameView.Multiplayer;
    private static MP_LeaderboardCanvasScript Lobby => RaceManager.Lobby;
    private static bool IsInLobby => QEL_GameView.CurrentScreen == GameScreen.RaceLobby;

    public override void OnCreated()
    {
        QEL_MultiplayerManager.IsStartImminent = false;
        LoadHeartbeatSeconds();
        LoadWaitingSeconds();
        Session = new(Rooms, this, QEL_GameView.RaceData.CurrentLeague, QEL_MP_NetworkManager.SeatCount,
            new(heartbeatSeconds[0], heartbeatSeconds[1], waitingSeconds[0], waitingSeconds[1]));
    }

    private void LoadHeartbeatSeconds() => heartbeatSeconds = QEL_MultiplayerData.ParseNumbers(QEL_GameView.HeartbeatSecondsSetting, heartbeatSeconds);
    private void LoadWaitingSeconds() => waitingSeconds = QEL_MultiplayerData.ParseNumbers(QEL_GameView.WaitingSecondsSetting, waitingSeconds);

    public override void OnRemoved() => Session.End();

    public override void FrameStep()
    {
        Session.UpdateSession(Clock.RealTime);
        if (IsRemoved || Session.HasEnded) return;

        QEL_MultiplayerManager.IsStartImminent = !HasRaceStarted && Session.Clock.IsStartImminent;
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
        IsTimeUp = QEL_GameView.RaceData.IsTimeUp = true;
        QEL_GameView.IsStandingsRefreshDue = false;
    }

    // Called if the race has started in the room, but this game still shows the lobby, because it couldn't start the run.
    private void RefundAndLeaveRace()
    {
        if (entryPayment.HasUsedFreeTrial) Lobby.SaveFreeTrialCount(Lobby.FreeTrialsLeft + 1);
        else QEL_Preference.GetInstance().SaveTogether(() => Wallet.Add(Currency.Coin, entryPayment.Coins));
        QEL_GameView.ShowTextToast(QEL_Constants.Disconnected);
        LeaveRace();
        QEL_GameView.OpenHomeScreen();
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
        else if (hasEntered) RaceManager.NetworkManager?.OnConnectionEvent?.Invoke(RaceConnectionEvent.RacerJoined);
        if (!IsInLobby) return;

        string name = player.IsLocal ? QEL_GameView.YouText : player.GetName();
        Lobby.AddMessage($"{name} {(hasEntered ? QEL_Constants.JoinedRace : QEL_Constants.LeftRace)}");
        Lobby.CreatePlayerCards();
        Lobby.ShowPlayerCount(Rooms.Players.Count, Rooms.MaxPlayerCount);
        Lobby.UpdateWaitingText(Rooms.Players.Count, Rooms.MaxPlayerCount);
        QEL_GameView.Hero.PlaySound(SoundEffect.PowerUp, 0.75f);
    }

    private static void ReportJoinedRoom()
    {
        QEL_MultiplayerManager.ConnectionState = RaceConnectionState.InRoom;
        RaceManager.NetworkManager?.OnConnectionEvent?.Invoke(RaceConnectionEvent.JoinedRoom);
        string leagueAndLevel = $"{QEL_GameView.RaceData.CurrentLeague}~{QEL_GameView.RaceData.CurrentLevel}";
        string roomRole = Rooms.IsLocalPlayerMaster ? "master" : "client";
        if (Rooms.IsLocalPlayerMaster) QEL_GameView.Hero.ReportRoomCreated(leagueAndLevel, Rooms.Region, Rooms.MaxPlayerCount);
        QEL_GameView.Hero.ReportRoomJoined(Rooms.Region, leagueAndLevel, Rooms.GetLeague() ?? 0, Rooms.PingMilliseconds, roomRole);
    }

    void IRaceSessionEvents.OnRaceStarted(IReadOnlyList<RoomPlayer> racers)
    {
        raceStartTime = Clock.RealTime;
        QEL_MultiplayerManager.ConnectionState = RaceConnectionState.Racing;
        RaceManager.SetRacers(racers);
        int coinsBefore = Wallet.CoinBalance;
        int trialsBefore = Lobby.FreeTrialsLeft;
        RaceManager.StartRaceFromRoom();
        entryPayment = (coinsBefore - Wallet.CoinBalance, trialsBefore > Lobby.FreeTrialsLeft);
    }

    void IRaceSessionEvents.OnRaceFailed(RaceFailure reason)
    {
        QEL_MultiplayerManager.ConnectionState = RaceConnectionState.Disconnected;
        if (reason is RaceFailure.Full or RaceFailure.Lost or RaceFailure.ThrownOut) QEL_GameView.Hero.ReportDisconnection(reason.ToString());
        if (IsTimeUp || QEL_GameView.IsRaceResultShown && RaceManager.Result.IsRankDecided)
        {
            QEL_MP_NetworkManager.UpdateStandings(); // the last known scores decide, and the player gets his reward
            return;
        }
        if (HasRaceStarted && !QEL_GameView.IsRaceResultShown)
        {
            EndRunAfterConnectionLoss();
            return;
        }
        QEL_GameView.ShowTextToast(reason switch
        {
            RaceFailure.NoRoom => QEL_Constants.CheckConnection,
            RaceFailure.Full => QEL_Constants.AllRoomsFilled,
            RaceFailure.NoOpponents => QEL_Constants.NoPlayerFound,
            _ => QEL_Constants.Disconnected,
        });
        bool wasResultShown = QEL_GameView.IsRaceResultShown;
        bool mustGoHome = Rooms.RoomProperties.GetInt(RoomPropertyKeys.IsDissolved) == DissolvedAndGoHomeValue;
        LeaveRace();
        if (mustGoHome) QEL_GameView.OpenHomeScreen();
        else if (wasResultShown) QEL_GameView.OpenRaceLobby();
    }

    private static void EndRunAfterConnectionLoss()
    {
        QEL_GameView.SetVisible(RaceManager.ConnectionLostDialog, true);
        QEL_GameView.SetVisible(QEL_GameView.MissionDialog, false);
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
        QEL_GameView.FinishRace(null, RaceEndReason.PlayerLeft);
        RaceManager.LeaveRace();
        Lobby.ResetLobby();
        QEL_GameView.OpenRaceLobby();
    }
}
