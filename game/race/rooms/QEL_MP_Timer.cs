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
    public int[] nMasterCheckTime = [1, 2];

    /// <summary>The waiting time before the start in seconds: for rooms with eight seats, and for rooms with four seats.</summary>
    public int[] nRoomTime = [25, 20];

    /// <summary>The displayed remaining time of the race, in seconds.</summary>
    public double nCurrentTimeSecs;

    private double raceStartTime;

    // What the player has paid for this race. It is refunded if the race can't begin.
    private (int Coins, bool HasUsedFreeTrial) entryPayment;

    internal RaceSession Session { get; private set; } = null!;

    /// <summary>Whether the time of the race is up.</summary>
    public bool bGamefinish { get; private set; }

    public bool bGameStart => Session.Clock.HasRaceStarted;
    public int nRoomLength => Session.IsInRoom ? Rooms.MaxPlayerCount : 0;
    public int nPlayerCount => Rooms.Players.Count;

    public double dSecondsUntilItsTime => Session.Clock.SecondsUntilStart;
    public double dSecondsUntilItsGameTime => Session.Clock.SecondsUntilEnd;
    public bool bIsItGameTimeYet => Session.Clock.IsRaceOver;

    private static RaceRoomClient Rooms => QEL_MP_NetworkManager.Rooms;
    private static QEL_MultiplayerManager RaceManager => QEL_GameView.pMultiplayerManager;
    private static MP_LeaderboardCanvasScript Lobby => RaceManager.pMP_LeaderboardScript;
    private static bool IsInLobby => QEL_GameView.CurrentScreen == ScreenModes.Screen_MultiPlayer;

    public override void OnCreated()
    {
        QEL_MultiplayerManager.bGameStartTimer = false;
        AssignMasterCheckTime();
        WaitingTime();
        Session = new(Rooms, this, QEL_GameView.RaceData.nCurrLeague, QEL_MP_NetworkManager.nRoomLength,
            new(nMasterCheckTime[0], nMasterCheckTime[1], nRoomTime[0], nRoomTime[1]));
    }

    public void AssignMasterCheckTime() => nMasterCheckTime = QEL_MultiplayerData.ParseNumbers(QEL_GameView.sMastercheckTime, nMasterCheckTime);
    public void WaitingTime() => nRoomTime = QEL_MultiplayerData.ParseNumbers(QEL_GameView.sMp_RoomWaitingTime, nRoomTime);

    public override void OnRemoved() => Session.End();

    public override void FrameStep()
    {
        Session.UpdateSession(Clock.RealTime);
        if (IsRemoved || Session.HasEnded) return;

        QEL_MultiplayerManager.bGameStartTimer = !bGameStart && Session.Clock.IsStartImminent;
        if (!bGameStart && !IsInLobby) ResetConnection();
        else if (bGameStart && IsInLobby && Clock.RealTime - raceStartTime > RaceStartTimeoutSeconds) RefundAndLeaveRace();
        else
        {
            if (bGameStart && bIsItGameTimeYet && !bGamefinish) EndRunInNextFrame();
            Animation();
        }
    }

    private void EndRunInNextFrame()
    {
        bGamefinish = QEL_GameView.RaceData.bEndlessRunModeGameover = true;
        QEL_GameView.bUpdateInterval = false;
    }

    // Called if the race has started in the room, but this game still shows the lobby, because it couldn't start the run.
    private void RefundAndLeaveRace()
    {
        if (entryPayment.HasUsedFreeTrial) Lobby.SaveFreeTrialCount(Lobby.nFreeTrialCnt + 1);
        else QEL_Preference.getInstance().SaveTogether(() => Wallet.Add(Currency.Coin, entryPayment.Coins));
        QEL_GameView.Start_Toast(QEL_Constants.MP_DisconnectedPleaseCheck);
        ResetConnection();
        QEL_GameView.homeScreenButtonEvents();
    }

    /// <summary>
    /// Leaves the room if the race hasn't started yet, so that the other players don't wait for this one. During the race, makes another player the
    /// master of the room.
    /// </summary>
    public override void OnAppInBackground()
    {
        if (!bGameStart) ResetConnection();
        else ChangeMasterClientifAvailble();
    }

    public void ChangeMasterClientifAvailble()
    {
        if (Rooms.IsLocalPlayerMaster && Rooms.GetNextPlayer(Rooms.LocalPlayer) is { IsLocal: false } next) Rooms.MakeMaster(next);
    }

    // ---- Events of the race session

    void IRaceSessionEvents.ChooseRace()
    {
        Rooms.LocalPlayer.setMPLevelData();
        Rooms.LocalPlayer.setMPGameTime();
        Rooms.LocalPlayer.setMPRoomCreationTime();
    }

    void IRaceSessionEvents.OnPlayersChanged(RoomPlayer player, bool hasEntered)
    {
        if (player.IsLocal) ReportJoinedRoom();
        else if (hasEntered) RaceManager.pNetworkManager?.ReportConnectionState(MP_NetworkManager.PlayerConnected);
        if (!IsInLobby) return;

        string name = player.IsLocal ? QEL_GameView.YouText : player.Get_MP_PlayerName();
        Lobby.setPlayerCanvasData($"{name} {(hasEntered ? QEL_Constants.MP_Joined : QEL_Constants.MP_Left)}");
        Lobby.CreateScrollViewOfJoinedPlayers();
        Lobby.MP_OnJoinedCanvasData(Rooms.MaxPlayerCount, (byte)Rooms.Players.Count);
        Lobby.MP_Set_CurrentPlayerCount(Rooms.Players.Count, Rooms.MaxPlayerCount);
        QEL_GameView.pHero.playSound(SoundIdx.Sound_PowerPick, 0.75f);
    }

    private static void ReportJoinedRoom()
    {
        QEL_MultiplayerManager.ConnectionState = RaceConnectionState.InRoom;
        RaceManager.pNetworkManager?.ReportConnectionState(MP_NetworkManager.JoinedRoom);
        string leagueDetails = RaceManager.pNetworkManager!.sLeagueDetails, roomRole = Rooms.IsLocalPlayerMaster ? "master" : "client";
        if (Rooms.IsLocalPlayerMaster) QEL_GameView.pHero.post_Analytics_MP_Room_Creation(leagueDetails, Rooms.Region, Rooms.MaxPlayerCount);
        QEL_GameView.pHero.post_Analytics_MP_RoomJoining(Rooms.Region, leagueDetails, Rooms.GetLeague() ?? 0, Rooms.PingMilliseconds, roomRole);
    }

    void IRaceSessionEvents.OnRaceStarted(IReadOnlyList<RoomPlayer> racers)
    {
        raceStartTime = Clock.RealTime;
        QEL_MultiplayerManager.ConnectionState = RaceConnectionState.Racing;
        RaceManager.MP_setGroupData(racers);
        int coinsBefore = QEL_Constants.nTotNoOfCoins;
        int trialsBefore = Lobby.nFreeTrialCnt;
        RaceManager.StartMP_Game();
        entryPayment = (coinsBefore - QEL_Constants.nTotNoOfCoins, trialsBefore > Lobby.nFreeTrialCnt);
    }

    void IRaceSessionEvents.OnRaceFailed(RaceFailure reason)
    {
        QEL_MultiplayerManager.ConnectionState = RaceConnectionState.Disconnected;
        if (reason is RaceFailure.Full or RaceFailure.Lost or RaceFailure.ThrownOut) QEL_GameView.pHero.post_Analytics_MP_DisconnectingCause(reason.ToString());
        if (bGamefinish || QEL_GameView.IsRaceResultShown && RaceManager.Result.IsRankDecided)
        {
            QEL_MP_NetworkManager.UpdateGamePlayerData(); // the last known scores decide, and the player gets his reward
            return;
        }
        if (bGameStart && !QEL_GameView.IsRaceResultShown)
        {
            EndRunAfterConnectionLoss();
            return;
        }
        QEL_GameView.Start_Toast(reason switch
        {
            RaceFailure.NoRoom => QEL_Constants.CheckConnection,
            RaceFailure.Full => QEL_Constants.AllRoomsFilled,
            RaceFailure.NoOpponents => QEL_Constants.NoPlayerFound,
            _ => QEL_Constants.MP_DisconnectedPleaseCheck,
        });
        bool wasResultShown = QEL_GameView.IsRaceResultShown;
        bool mustGoHome = Rooms.RoomProperties.GetInt(RoomPropertyKeys.IsDissolved) == DissolvedAndGoHomeValue;
        ResetConnection();
        if (mustGoHome) QEL_GameView.homeScreenButtonEvents();
        else if (wasResultShown) QEL_GameView.MultiplayerButtonEvent();
    }

    private static void EndRunAfterConnectionLoss()
    {
        QEL_GameView.SetVisible(RaceManager.MP_ConnectionLost_canvas, true);
        QEL_GameView.SetVisible(QEL_GameView.MissionInfoCanvas, false);
        CanMpGameQuit();
    }

    // ---- Leaving

    /// <summary>Leaves the race and resets the lobby, so that the player can press Play again. Doesn't change the screen.</summary>
    public void ResetConnection()
    {
        RaceManager.LeaveRace();
        Lobby.setMP_CanvasData();
    }

    /// <summary>Ends the run, leaves the race and opens the lobby.</summary>
    public static void CanMpGameQuit()
    {
        QEL_GameView.MultiplayerGameoverEvent(-1, (int)MP_GameOverOpt.Player_Left);
        RaceManager.LeaveRace();
        Lobby.setMP_CanvasData();
        QEL_GameView.MultiplayerButtonEvent();
    }
}
