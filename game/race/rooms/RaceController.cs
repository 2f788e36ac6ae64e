using Engine;
using Wire;

namespace Game;

/// <summary>Controls one race, from the search for a room until the player leaves. Removing this component leaves the room.</summary>
public sealed partial class RaceController : Component, IRaceSessionEvents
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

    private static RaceRoomClient Rooms => RaceConnection.Rooms;
    private static RaceManager RaceManager => GameView.Multiplayer;
    private static RaceLobbyScreen Lobby => RaceManager.Lobby;
    private static bool IsInLobby => GameView.CurrentScreen == GameScreen.RaceLobby;

    public override void OnCreated()
    {
        RaceManager.IsStartImminent = false;
        LoadHeartbeatSeconds();
        LoadWaitingSeconds();
        Session = new(Rooms, this, GameView.RaceData.CurrentLeague, RaceConnection.SeatCount,
            new(heartbeatSeconds[0], heartbeatSeconds[1], waitingSeconds[0], waitingSeconds[1]));
    }

    private void LoadHeartbeatSeconds() => heartbeatSeconds = RaceData.ParseNumbers(GameView.HeartbeatSecondsSetting, heartbeatSeconds);
    private void LoadWaitingSeconds() => waitingSeconds = RaceData.ParseNumbers(GameView.WaitingSecondsSetting, waitingSeconds);

    public override void OnRemoved() => Session.End();

    public override void FrameStep()
    {
        Session.UpdateSession(Clock.RealTime);
        if (IsRemoved || Session.HasEnded) return;

        RaceManager.IsStartImminent = !HasRaceStarted && Session.Clock.IsStartImminent;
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
        IsTimeUp = GameView.RaceData.IsTimeUp = true;
        GameView.IsStandingsRefreshDue = false;
    }

    // Called if the race has started in the room, but this game still shows the lobby, because it couldn't start the run.
    private void RefundAndLeaveRace()
    {
        if (entryPayment.HasUsedFreeTrial) Lobby.SaveFreeTrialCount(Lobby.FreeTrialsLeft + 1);
        else SaveData.GetInstance().SaveTogether(() => Wallet.Add(Currency.Coin, entryPayment.Coins));
        GameView.ShowTextToast(Constants.Disconnected);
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
        else if (hasEntered) RaceManager.NetworkManager?.OnConnectionEvent?.Invoke(RaceConnectionEvent.RacerJoined);
        if (!IsInLobby) return;

        string name = player.IsLocal ? GameView.YouText : player.GetName();
        Lobby.AddMessage($"{name} {(hasEntered ? Constants.JoinedRace : Constants.LeftRace)}");
        Lobby.CreatePlayerCards();
        Lobby.ShowPlayerCount(Rooms.Players.Count, Rooms.MaxPlayerCount);
        Lobby.UpdateWaitingText(Rooms.Players.Count, Rooms.MaxPlayerCount);
        GameView.Hero.PlaySound(SoundEffect.PowerUp, 0.75f);
    }

    private static void ReportJoinedRoom()
    {
        RaceManager.ConnectionState = RaceConnectionState.InRoom;
        RaceManager.NetworkManager?.OnConnectionEvent?.Invoke(RaceConnectionEvent.JoinedRoom);
        string leagueAndLevel = $"{GameView.RaceData.CurrentLeague}~{GameView.RaceData.CurrentLevel}";
        string roomRole = Rooms.IsLocalPlayerMaster ? "master" : "client";
        if (Rooms.IsLocalPlayerMaster) GameView.Hero.ReportRoomCreated(leagueAndLevel, Rooms.Region, Rooms.MaxPlayerCount);
        GameView.Hero.ReportRoomJoined(Rooms.Region, leagueAndLevel, Rooms.GetLeague() ?? 0, Rooms.PingMilliseconds, roomRole);
    }

    void IRaceSessionEvents.OnRaceStarted(IReadOnlyList<RoomPlayer> racers)
    {
        raceStartTime = Clock.RealTime;
        RaceManager.ConnectionState = RaceConnectionState.Racing;
        RaceManager.SetRacers(racers);
        int coinsBefore = Wallet.CoinBalance;
        int trialsBefore = Lobby.FreeTrialsLeft;
        RaceManager.StartRaceFromRoom();
        entryPayment = (coinsBefore - Wallet.CoinBalance, trialsBefore > Lobby.FreeTrialsLeft);
    }

    void IRaceSessionEvents.OnRaceFailed(RaceFailure reason)
    {
        RaceManager.ConnectionState = RaceConnectionState.Disconnected;
        if (reason is RaceFailure.Full or RaceFailure.Lost or RaceFailure.ThrownOut) GameView.Hero.ReportDisconnection(reason.ToString());
        if (IsTimeUp || GameView.IsRaceResultShown && RaceManager.Result.IsRankDecided)
        {
            RaceConnection.UpdateStandings(); // the last known scores decide, and the player gets his reward
            return;
        }
        if (HasRaceStarted && !GameView.IsRaceResultShown)
        {
            EndRunAfterConnectionLoss();
            return;
        }
        GameView.ShowTextToast(reason switch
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
        else if (wasResultShown) GameView.OpenRaceLobby();
    }

    private static void EndRunAfterConnectionLoss()
    {
        GameView.SetVisible(RaceManager.ConnectionLostDialog, true);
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
        GameView.FinishRace(null, RaceEndReason.PlayerLeft);
        RaceManager.LeaveRace();
        Lobby.ResetLobby();
        GameView.OpenRaceLobby();
    }
}
