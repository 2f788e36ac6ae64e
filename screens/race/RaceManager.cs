using Engine;
using Wire;

namespace Game;

/// <summary>The state of the connection to the race rooms. There is no state 5.</summary>
internal enum RaceConnectionState { NeverConnected, Connecting, SearchingRoom, InRoom, Racing, Leaving = 6, Disconnected }

/// <summary>Manages the races: their panels, the connection to the race rooms, and the start and the end of each race.</summary>
public sealed partial class RaceManager
{
    private readonly Screens screens;
    private readonly RunStarter runStarter;
    private readonly Sounds sounds;
    private readonly Func<Run> getCurrentRun;

    public readonly CurrentRace CurrentRace;
    public readonly PlayerLeague PlayerLeague = new();

#nullable disable annotations
    private SceneObject lobbyPanel, raceDisplayPanel, resultPanel, leaveResultDialog, connectionLostDialog;
    private RaceLobbyScreen lobby;
    private RaceResultScreen resultScreen;
    private RaceDisplay display;
#nullable restore annotations
    private RaceController? controller;

    private readonly Color localPlayerNameColor = new(1, 1, 0), opponentColor = Color.White;

    internal RaceManager(CurrentRace currentRace, Screens screens, RunStarter runStarter, Sounds sounds, Func<Run> getCurrentRun)
    {
        CurrentRace = currentRace;
        (this.screens, this.runStarter, this.sounds, this.getCurrentRun) = (screens, runStarter, sounds, getCurrentRun);
        PlayerCharacter = new(screens.ResultScreenCharacters);
        RacerListDisplay = new(this, screens);
        Standings = new(this, screens);
        RaceChoice = new(Settings);
        RaceEnd = CreateRaceEnd();
    }

    /// <summary>The current run of the player.</summary>
    internal Run Run => getCurrentRun();

    /// <inheritdoc cref="Game.RaceRun"/>
    internal RaceRun RaceRun { get; private set; } = null!;

    /// <summary>Whether the player is running a race in which everybody chases robbers.</summary>
    internal bool IsChaseRace => CurrentRace.IsInRace && Run.IsChase;

    internal RaceSettings Settings { get; } = new();
    internal RaceChoice RaceChoice { get; }
    internal RacerListDisplay RacerListDisplay { get; }
    internal RaceStandings Standings { get; }
    internal GlobalRaceLeaderboard GlobalLeaderboard => field ??= new(this, screens);

    /// <summary>The racers in the order in which they have entered the room.</summary>
    internal List<Racer> Racers { get; } = [];

    /// <summary>The player of this game, or null outside of a race.</summary>
    internal Racer? LocalRacer => Racers.Find(static racer => racer.IsLocal);

    /// <summary>The player's character on the race screens.</summary>
    internal RaceScreenCharacter PlayerCharacter { get; }

    /// <summary>The number of the current race level, or −1 if unknown.</summary>
    internal int RaceLevelNumber { get; private set; } = -1;

    /// <summary>Applies the entry fees from the settings. If these are invalid, the fees don't change.</summary>
    internal void LoadEntryFees() => PlayerLeague.EntryFeesByLeague = Settings.GetEntryFeesByLeague(PlayerLeague.EntryFeesByLeague);

    internal Color GetRacerNameColor(Racer racer) => racer.IsLocal ? localPlayerNameColor : opponentColor;

    /// <summary>Lets a new <see cref="Game.RaceRun"/> follow the run.</summary>
    internal void ConnectRun(Run run)
    {
        RaceRun = new(run, this, screens);
        run.ObjectCollected += RaceRun.OnObjectCollected;
        run.EventHappened += RaceRun.OnRunEvent;
    }

    // ---- Panels

    internal RaceLobbyScreen Lobby => lobby;
    internal RaceResultScreen ResultScreen => resultScreen;
    internal RaceDisplay Display => display;

    internal void LoadRacePanels()
    {
        lobbyPanel = LoadRacePanel("MP_Canvas", "Multiplayer_Leaderboard");
        lobby = lobbyPanel.Get<RaceLobbyScreen>();
        CreateRaceDisplay();
        resultPanel = LoadRacePanel("MP_Gameover_Canvas", "Multiplayer_GameOver_canvas");
        resultScreen = resultPanel.Get<RaceResultScreen>();
        leaveResultDialog = LoadRacePanel("MP_ExitAlert", "Multiplayer_ExitAlert");
        connectionLostDialog = LoadRacePanel("MultiPlayerConnectionLost", "MultiPlayerConnectionLost");
    }

    private static SceneObject LoadRacePanel(string fileName, string objectName)
    {
        SceneObject panel = Panel.Load("MP_CanvasPrefabs/" + fileName);
        panel.Name = objectName;
        return panel;
    }

    private void CreateRaceDisplay()
    {
        raceDisplayPanel = LoadRacePanel("MP_Game_Canvas", "Multiplayer_GameScreen");
        display = new(raceDisplayPanel, this);
    }

    internal void ShowConnectionLostDialog() => connectionLostDialog.IsActive = true;

    /// <summary>Shows or hides the dialog that asks whether to leave the result and lose the reward.</summary>
    internal void SetLeaveResultDialogVisible(bool isVisible) => leaveResultDialog.IsActive = isVisible;

    /// <summary>Shows the race panels of this screen, and hides the other race panels.</summary>
    internal void ShowPanelsOfScreen(GameScreen screen)
    {
        bool isResultScreen = screen == GameScreen.RaceOver;
        lobbyPanel.IsActive = screen == GameScreen.RaceLobby;
        resultPanel.IsActive = isResultScreen;
        if (!isResultScreen) SetLeaveResultDialogVisible(false);
        if (CurrentRace.IsInRace) raceDisplayPanel.IsActive = screen == GameScreen.InRun;
    }

    /// <summary>Whether the race replaces the usual panels of this screen.</summary>
    internal bool ReplacesPanelsOfScreen(GameScreen screen) => CurrentRace.IsInRace && screen == GameScreen.InRun;

    /// <summary>Updates the standings and the race screens in each frame.</summary>
    internal void UpdateRaceScreens()
    {
        if (screens.CurrentScreen == GameScreen.InRun && CurrentRace.IsInRace)
        {
            RaceRun.SendScoreIfDue();
            display.Update();
            if (!Standings.UpdateIfDue()) RacerListDisplay.MoveNamesAndGroupScores(); // new ranks begin to move the names in the next frame
        }
        else if (screens.IsRaceResultShown && RacerListDisplay.AreRowsDropping) RacerListDisplay.DropRows();
        else if (screens.IsRaceResultShown && Controller is not null) // otherwise the race has ended for all racers
        {
            Standings.UpdateIfDue();
            RacerListDisplay.MoveRacerRows();
        }
        PlayerCharacter.PlaceCharacterBetweenMarkers();
    }

    // ---- Connection to the race rooms

    /// <summary>
    /// For programs that use the old names (given/). The game itself only reads whether the player is leaving. <see cref="RaceConnection.RoomClient"/>
    /// says whether he is in a room.
    /// </summary>
    internal RaceConnectionState ConnectionState { get; private set; }

    internal RaceConnection? Connection { get; private set; }

    /// <summary>Controls the current race, or the search for one. Null if there is none.</summary>
    internal RaceController? Controller => controller is { IsRemoved: false } ? controller : null;

    /// <summary>Whether the race ends within three seconds, which is too late for a revive.</summary>
    internal bool IsRaceNearlyOver => CurrentRace.IsInRace && Controller is { HasRaceStarted: true } && CurrentRace.SecondsLeft <= 3;

    /// <summary>Whether the race starts within five seconds. The back button of the lobby is then disabled.</summary>
    internal bool IsRaceStartImminent { get; private set; }

    internal void OnConnectionStateChanged(RaceConnectionState state) => ConnectionState = state;

    internal void SetRaceStartImminent(bool isImminent) => IsRaceStartImminent = isImminent;

    private SceneObject RaceComponentOwner => Scene.FindTagged(Constants.PlayerTag) ?? screens.Object;

    internal void CreateConnection()
    {
        if (Connection is { IsRemoved: false }) return;
        Connection = RaceComponentOwner.Add<RaceConnection>();
    }

    private void DestroyConnection()
    {
        Connection?.Remove();
        Connection = null;
    }

    /// <summary>
    /// Begins to search for a room with this number of seats. The <see cref="RaceSession"/> of the controller joins or creates the room, and later lets the
    /// controller start the race.
    /// </summary>
    internal void BeginRoomSearch(int seatCount)
    {
        Connection?.RequestRoomSearch(seatCount);
        CreateController();
    }

    private void CreateController()
    {
        if (Controller is null) controller = RaceComponentOwner.Add<RaceController>();
    }

    internal void DestroyController()
    {
        controller?.Remove();
        controller = null;
    }

    internal void DisconnectFromRoom()
    {
        if (!RaceConnection.RoomClient.IsConnected) return;
        ConnectionState = RaceConnectionState.Leaving;
        RaceConnection.RoomClient.Disconnect();
    }

    /// <summary>Leaves the current race, if there is one, and prepares for the next race.</summary>
    internal void LeaveRace()
    {
        IsRaceStartImminent = false;
        DisconnectFromRoom();
        DestroyController();
        DestroyConnection();
        Racers.Clear();
        CreateConnection();
        RaceEnd = CreateRaceEnd();
    }

    // ---- Start of the race

    /// <summary>Starts the race. Its level and random seed come from the room, so that all racers get the same streets.</summary>
    internal void StartRaceFromRoom()
    {
        RaceRoomClient room = RaceConnection.RoomClient;
        RaceLevelNumber = room.GetLevelNumber() ?? 0;
        PlayerLeague.PayForRace();
        PrepareRace(room.GetStreetSeed() ?? 0);
        StartRaceLevel();
    }

    private void PrepareRace(int streetSeed)
    {
        CurrentRace.BeginRace(streetSeed);
        PelloranGame.RandomNumbers.SeedRaceGenerators(streetSeed);
    }

    private void StartRaceLevel()
    {
        display.HideRacerNames();
        RacerListDisplay.ShowRacerNames();
        runStarter.StartRaceLevel(RaceLevelNumber);
        RacerListDisplay.ShowInitialGroupScore();
    }

    /// <summary>Creates the list of racers from the players in the room.</summary>
    internal void SetRacers(IReadOnlyList<RoomPlayer> players)
    {
        Racers.Clear();
        foreach (RoomPlayer player in players)
        {
            int seat = Racers.Count + 1;
            string playerName = player.Properties.GetValueOrDefault(RoomPropertyKeys.PlayerName).AsText ?? "";
            Racers.Add(new(seat, playerName, player.IsLocal) { RoomPlayer = player });
            if (player.IsLocal) player.SetSeatNumber(seat);
        }
        Standings.ResetRacerGroups();
    }

    // ---- End of the race

    /// <summary>
    /// Ends the player's run in the race, sends the last score to the room and opens the result. <see cref="RaceEnd"/> decides when the player gets the
    /// reward.
    /// </summary>
    /// <param name="finalScore">The player's final score, or null to keep the current one.</param>
    /// <param name="reason">Why the race has ended for the player.</param>
    internal void FinishRace(int? finalScore, RaceEndReason reason)
    {
        RoomPlayer me = RaceConnection.RoomClient.LocalPlayer;
        Standings.LimitUpdateRate();
        RaceRun.CancelScheduledResult();
        PlayerLeague.CountFinishedRace();

        if (finalScore is { } score) Standings.UpdateAndSendPlayerScore(score);
        else if (Run.IsCoinMission) RaceRun.SendCoinScore();
        me.SetFailed(reason == RaceEndReason.MissionLost);
        Run.Score.PayRaceCoins();
        Run.StreetFiller.RemoveObjects();
        sounds.StopRunSounds();

        screens.ChangeScreen(GameScreen.RaceOver);
        me.SetPlaying(true);
        me.SetFinished(reason != RaceEndReason.PlayerLeft);
        Standings.UpdateAndCheckResult();
        RacerListDisplay.ShowResultRows();
        CurrentRace.EndRace();
        screens.ResetTownSquare();
        resultScreen.AdaptToList(); // before the first picture, because it stays visible while it fades out
    }
}
