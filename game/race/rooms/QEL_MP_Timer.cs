using Engine;
using Wire;

namespace Game;

/// <summary>
/// The clock of a race, from the moment when the player presses Play until he has left the race. It runs his <see cref="RaceEntry"/>
/// and shows the time. When this component is removed, everything that the race still had to do is cancelled.
/// </summary>
public sealed partial class QEL_MP_Timer : Component, IRaceGame
{
    private const double LeavesLobbyWithin = 5;
    private const int ResetAndGoHome = 2;

    /// <summary>
    /// Times in seconds. The first array: between two heartbeats, and until another player takes over the room.
    /// The second array: the waiting time in a room of eight, and in one of four.
    /// </summary>
    public int[] nMasterCheckTime = [1, 2], nRoomTime = [25, 20];

    /// <summary>The remaining seconds of the race that were last shown.</summary>
    public double nCurrentTimeSecs;

    private double startedAt;
    private (int Coins, bool Trial) paid;

    internal RaceEntry Entry { get; private set; } = null!;

    /// <summary>Whether the time of the race is up.</summary>
    public bool bGamefinish { get; private set; }

    public bool bGameStart => Entry.Clock.Started;
    public int nRoomLength => Entry.InRoom ? Rooms.Size : 0;
    public int nPlayerCount => Rooms.Players.Count;

    public double dSecondsUntilItsTime => Entry.Clock.UntilStart;
    public double dSecondsUntilItsGameTime => Entry.Clock.UntilEnd;
    public bool bIsItGameTimeYet => Entry.Clock.Over;

    private static Rooms Rooms => QEL_MP_NetworkManager.Rooms;
    private static QEL_MultiplayerManager Manager => QEL_GameView.pMultiplayerManager;
    private static MP_LeaderboardCanvasScript Lobby => Manager.pMP_LeaderboardScript;
    private static bool InLobby => QEL_GameView.OnScreen == ScreenModes.Screen_MultiPlayer;

    public override void Created()
    {
        QEL_MultiplayerManager.bGameStartTimer = false;
        App.RunsOn = true;
        AssignMasterCheckTime();
        WaitingTime();
        Entry = new(Rooms, this, QEL_GameView.Race.nCurrLeague, QEL_MP_NetworkManager.nRoomLength,
            new(nMasterCheckTime[0], nMasterCheckTime[1], nRoomTime[0], nRoomTime[1]));
    }

    public void AssignMasterCheckTime() => nMasterCheckTime = QEL_MultiplayerData.Numbers(QEL_GameView.sMastercheckTime, nMasterCheckTime);
    public void WaitingTime() => nRoomTime = QEL_MultiplayerData.Numbers(QEL_GameView.sMp_RoomWaitingTime, nRoomTime);

    public override void Removed()
    {
        App.RunsOn = false;
        Entry.End();
    }

    public override void FrameStep()
    {
        Entry.Step(Clock.Running);
        if (Gone || Entry.Ended) return;

        QEL_MultiplayerManager.bGameStartTimer = !bGameStart && Entry.Clock.Imminent;
        if (!bGameStart && !InLobby) ResetConnection();
        else if (bGameStart && InLobby && Clock.Running - startedAt > LeavesLobbyWithin) giveUpStart();
        else
        {
            if (bGameStart && bIsItGameTimeYet && !bGamefinish) endTime();
            Animation();
        }
    }

    // The run checks these values in its next frame, and ends.
    private void endTime()
    {
        bGamefinish = QEL_GameView.Race.bEndlessRunModeGameover = true;
        QEL_GameView.bUpdateInterval = false;
    }

    // The race has started, but the lobby is still open, so something has gone wrong. The player gets back what he has paid.
    private void giveUpStart()
    {
        if (paid.Trial) Lobby.setFreeTrials(Lobby.nFreeTrialCnt + 1);
        else QEL_Preference.getInstance().SaveTogether(() => Purse.Give(Currency.Coin, paid.Coins));
        QEL_GameView.Start_Toast(QEL_Constants.MP_DisconnectedPleaseCheck);
        ResetConnection();
        QEL_GameView.homeScreenButtonEvents();
    }

    /// <summary>
    /// Called when the game goes to the background. Before the start, the player leaves the room, so that the others don't wait for him.
    /// A run that has begun continues, but another player becomes the master.
    /// </summary>
    public override void AppLeft()
    {
        if (!bGameStart) ResetConnection();
        else ChangeMasterClientifAvailble();
    }

    public void ChangeMasterClientifAvailble()
    {
        if (Rooms.IsMaster && Rooms.After(Rooms.Me) is { IsLocal: false } next) Rooms.MakeMaster(next);
    }

    // ---- Events of the race entry

    void IRaceGame.ChooseRace()
    {
        Rooms.Me.setMPLevelData();
        Rooms.Me.setMPGameTime();
        Rooms.Me.setMPRoomCreationTime();
    }

    void IRaceGame.SeeGuest(RoomPlayer player, bool came)
    {
        if (player.IsLocal) tellJoined();
        else if (came) Manager.pNetworkManager?.Tell(MP_NetworkManager.PlayerConnected);
        if (!InLobby) return;

        string name = player.IsLocal ? QEL_GameView.You : player.Get_MP_PlayerName();
        Lobby.setPlayerCanvasData($"{name} {(came ? QEL_Constants.MP_Joined : QEL_Constants.MP_Left)}");
        Lobby.CreateScrollViewOfJoinedPlayers();
        Lobby.MP_OnJoinedCanvasData(Rooms.Size, (byte)Rooms.Players.Count);
        Lobby.MP_Set_CurrentPlayerCount(Rooms.Players.Count, Rooms.Size);
        QEL_GameView.pHero.playSound(SoundIdx.Sound_PowerPick, 0.75f);
    }

    private static void tellJoined()
    {
        QEL_MultiplayerManager.nMp_CurrentState = 3;
        Manager.pNetworkManager?.Tell(MP_NetworkManager.JoinedRoom);
        if (Rooms.IsMaster) QEL_GameView.pHero.post_Analytics_MP_Room_Creation(Manager.pNetworkManager!.sLeagueDetails, Rooms.Region, Rooms.Size);
        QEL_GameView.pHero.post_Analytics_MP_RoomJoining(Rooms.Region, Manager.pNetworkManager!.sLeagueDetails, Rooms.League() ?? 0, Rooms.Ping, Rooms.IsMaster ? "master" : "client");
    }

    void IRaceGame.Go(IReadOnlyList<RoomPlayer> racers)
    {
        startedAt = Clock.Running;
        QEL_MultiplayerManager.nMp_CurrentState = 4;
        Manager.MP_setGroupData(racers);
        (int coins, int trials) = (QEL_Constants.nTotNoOfCoins, Lobby.nFreeTrialCnt);
        Manager.StartMP_Game();
        paid = (coins - QEL_Constants.nTotNoOfCoins, trials > Lobby.nFreeTrialCnt);
    }

    void IRaceGame.Fail(RaceFailure reason)
    {
        QEL_MultiplayerManager.nMp_CurrentState = 7;
        if (reason is RaceFailure.Full or RaceFailure.Lost or RaceFailure.ThrownOut) QEL_GameView.pHero.post_Analytics_MP_DisconnectingCause(reason.ToString());
        if (bGamefinish || QEL_GameView.OnRaceResult && Manager.Result.Decided)
        {
            QEL_MP_NetworkManager.UpdateGamePlayerData(); // the last known scores decide, and the player gets his reward
            return;
        }
        if (bGameStart && !QEL_GameView.OnRaceResult)
        {
            loseRace();
            return;
        }
        QEL_GameView.Start_Toast(reason switch
        {
            RaceFailure.NoRoom => QEL_Constants.CheckConnection,
            RaceFailure.Full => QEL_Constants.AllRoomsFilled,
            RaceFailure.Alone => QEL_Constants.NoPlayerFound,
            _ => QEL_Constants.MP_DisconnectedPleaseCheck,
        });
        bool result = QEL_GameView.OnRaceResult, home = Rooms.Properties.Int(RoomKeys.Reset) == ResetAndGoHome;
        ResetConnection();
        if (home) QEL_GameView.homeScreenButtonEvents();
        else if (result) QEL_GameView.MultiplayerButtonEvent();
    }

    // Ends the run, because the connection was lost.
    private static void loseRace()
    {
        QEL_GameView.show(Manager.MP_ConnectionLost_canvas, true);
        QEL_GameView.show(QEL_GameView.MissionInfoCanvas, false);
        CanMpGameQuit();
    }

    // ---- Leaving

    /// <summary>Leaves the race and returns to the state before Play. The screen doesn't change.</summary>
    public void ResetConnection()
    {
        Manager.leaveRace();
        Lobby.setMP_CanvasData();
    }

    /// <summary>Leaves the race during the run.</summary>
    public static void CanMpGameQuit()
    {
        QEL_GameView.MultiplayerGameoverEvent(-1, (int)MP_GameOverOpt.Player_Left);
        Manager.leaveRace();
        Lobby.setMP_CanvasData();
        QEL_GameView.MultiplayerButtonEvent();
    }
}
