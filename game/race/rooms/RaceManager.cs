using System.Globalization;
using Engine;
using Wire;

namespace Game;

/// <summary>The state of the connection to the race rooms. There is no state 5.</summary>
internal enum RaceConnectionState { NeverConnected, Connecting, SearchingRoom, InRoom, Racing, Leaving = 6, Disconnected }

/// <summary>Manages the races: their panels, the connection to the race rooms, and the start of each race.</summary>
public sealed partial class RaceManager
{
    private const int TopRacerNameY = -30;

    /// <summary>In a chase, racers form a group if their scores are in the same range. This is the size of the ranges.</summary>
    internal const int ChaseScoreRange = 5000;

    internal static RaceConnectionState ConnectionState;

    /// <summary>Whether the race starts within five seconds. The back button of the lobby is then disabled.</summary>
    internal static bool IsStartImminent;

    public readonly RaceData RaceData = new();

    public RaceConnection? NetworkManager;

#nullable disable annotations
    public SceneObject LobbyPanel, RaceDisplayPanel, ResultPanel, LeaveResultDialog, ConnectionLostDialog;
    public RaceLobbyScreen Lobby;
    public RaceResultScreen ResultScreen;
#nullable restore annotations

    public int Level = -1;
    public List<RacerGroup> RacerGroups = [];
    public List<ScoreBar> ScoreBars = [];

    public Color PlayerColor = new(1, 1, 0), OpponentColor = Color.White;
    public float ResultRowHeight, ResultRowSpacing;

    // ---- The result

    /// <summary>Decides when the player's result in the current race is final.</summary>
    internal RaceResult Result { get; private set; } = new();

    public bool IsRewardPending => Result is { IsRankDecided: true, IsRewardPaid: false };

    /// <summary>Whether the player has received the reward and may leave the result screen.</summary>
    public bool CanLeaveResult => Result.IsRewardPaid;

    public bool HasRaceEnded => Result.HasRaceEnded;

    // ---- Panels

    internal void LoadRacePanels()
    {
        LobbyPanel = LoadRacePanel("MP_Canvas", "Multiplayer_Leaderboard");
        Lobby = LobbyPanel.Get<RaceLobbyScreen>();
        CreateRaceDisplay();
        ResultPanel = LoadRacePanel("MP_Gameover_Canvas", "Multiplayer_GameOver_canvas");
        ResultScreen = ResultPanel.Get<RaceResultScreen>();
        LeaveResultDialog = LoadRacePanel("MP_ExitAlert", "Multiplayer_ExitAlert");
        ConnectionLostDialog = LoadRacePanel("MultiPlayerConnectionLost", "MultiPlayerConnectionLost");
    }

    private static SceneObject LoadRacePanel(string fileName, string objectName)
    {
        SceneObject panel = Panel.Load("MP_CanvasPrefabs/" + fileName);
        panel.Name = objectName;
        return panel;
    }

    private void CreateRaceDisplay()
    {
        RaceDisplayPanel = LoadRacePanel("MP_Game_Canvas", "Multiplayer_GameScreen");
        GameView.Hero.RaceDisplay = new(RaceDisplayPanel);
        // The fifth entry isn't used. It is there because the array for missions also has five.
        GameView.RaceFlyingLetters = [.. Enumerable.Range(0, 4).Select(letter => RaceDisplayPanel.GetWidget($"Char_{letter}")), null!];
    }

    // ---- Connection to the race rooms

    private static SceneObject PlayerObject => Scene.FindTagged(Constants.PlayerTag) ?? GameView.Instance.Object;

    internal void CreateNetworkManager()
    {
        if (NetworkManager is { IsRemoved: false }) return;
        NetworkManager = PlayerObject.Add<RaceConnection>();
    }

    private void DestroyNetworkManager()
    {
        NetworkManager?.Remove();
        NetworkManager = null;
    }

    /// <summary>Creates the component that controls a race, unless it exists already.</summary>
    internal void CreateRaceTimer()
    {
        if (GameView.RaceTimer is { IsRemoved: false }) return;
        GameView.RaceTimer = PlayerObject.Add<RaceController>();
    }

    internal void DestroyRaceTimer()
    {
        GameView.RaceTimer?.Remove();
        GameView.RaceTimer = null;
    }

    internal void Disconnect()
    {
        if (!RaceConnection.Rooms.IsConnected) return;
        ConnectionState = RaceConnectionState.Leaving;
        RaceConnection.Rooms.Disconnect();
    }

    /// <summary>Leaves the current race, if there is one, and prepares for the next race.</summary>
    internal void LeaveRace()
    {
        IsStartImminent = false;
        Disconnect();
        DestroyRaceTimer();
        DestroyNetworkManager();
        RaceConnection.Racers.Clear();
        CreateNetworkManager();
        Result = new();
    }

    // ---- Start of the race

    /// <summary>Starts the race. Its level and random seed come from the room, so that all racers get the same streets.</summary>
    internal void StartRaceFromRoom()
    {
        RoomPlayer me = RaceConnection.Rooms.LocalPlayer;
        Level = me.GetRoomLevel();
        RaceData.StreetSeed = me.GetRoomSeed();
        PayEntryFee();
        BeginRace((int)RaceData.StreetSeed);
    }

    /// <summary>Begins the run of a race. <see cref="SetRacers"/> has to set the racers before.</summary>
    internal void BeginRace(int seed)
    {
        PrepareRace(seed);
        StartRaceLevel();
    }

    private void PrepareRace(int seed)
    {
        RaceData raceData = RaceData;
        raceData.Score = 0;
        raceData.FoundLetterCount = 0;
        Array.Clear(raceData.IsWordFound);
        raceData.IsInRace = true;
        SeedRandomStreams(seed);
    }

    private void StartRaceLevel()
    {
        GameView.SetVisible(LobbyPanel, false);
        RacerLists.ClearRacerList();
        ShowRacerNames();
        GameView.StartRaceLevel(Level);
        for (int groupIndex = 0; groupIndex < ScoreBars.Count; groupIndex++)
        {
            SceneObject scoreBarObject = GameView.GetGroupScoreWidget(groupIndex);
            Widget widget = scoreBarObject.Get<Widget>()!;
            widget.AnchoredPosition = new(0, TopRacerNameY + Standings.ScoreBarOffsetY);
            widget.Alpha = 1;
            scoreBarObject.IsActive = groupIndex == 0;
        }
        GameView.GetGroupScoreWidget(0).GetWidget<Text>("score").Value = RaceData.IsChase ? "0+" : "0";
        IsStartImminent = false;
    }

    // A race costs one free trial if the player has any left, otherwise coins.
    private void PayEntryFee()
    {
        if (Lobby.FreeTrialsLeft > 0) Lobby.SaveFreeTrialCount(Lobby.FreeTrialsLeft - 1);
        else GameView.PayEntryFee();
    }

    /// <summary>Creates the list of racers from the players in the room.</summary>
    internal void SetRacers(IReadOnlyList<RoomPlayer> racers)
    {
        List<Racer> players = RaceConnection.Racers;
        players.Clear();
        foreach (RoomPlayer racer in racers)
        {
            int seat = players.Count + 1;
            players.Add(new()
            {
                RoomPlayer = racer, IsLocal = racer.IsLocal, Name = racer.Properties.GetValueOrDefault(RoomPropertyKeys.PlayerName).Text ?? "",
                SeatNumber = seat, PreviousPositionInList = seat, UniqueRank = seat, PositionInList = seat,
            });
            if (racer.IsLocal) racer.SetSeatNumber(seat);
        }
        RacerGroups = [new() { RacerNames = players.ToDictionary(static player => player.SeatNumber, static player => player.Name) }];
        ScoreBars = [.. Enumerable.Range(0, 8).Select(static _ => new ScoreBar())];
    }

    /// <summary>Shows the racers' names at the left edge, one below the other.</summary>
    internal void ShowRacerNames()
    {
        IReadOnlyList<SceneObject> nameLines = RaceDisplayPanel.GetWidget("playerlist").Children;
        int lineIndex = 0;
        foreach (int seat in RacerGroups.SelectMany(static group => group.RacerNames.Keys))
        {
            Racer player = RaceConnection.Racers[seat - 1];
            float y = TopRacerNameY - Standings.RacerRowHeight * lineIndex;
            player.RowStartPosition.Y = player.RowPosition.Y = player.RowTargetPosition.Y = y;
            SceneObject nameLine = nameLines[lineIndex++];
            nameLine.Name = player.SeatNumber.ToString(CultureInfo.InvariantCulture);
            Text text = nameLine.Get<Text>()!;
            text.Value = player.Name.ToLower(CultureInfo.CurrentCulture);
            text.AnchoredPosition = new(GameView.RacerRowX, y);
            text.Color = player.IsLocal ? PlayerColor : OpponentColor;
            nameLine.IsActive = true;
        }
    }

    /// <summary>Returns a random duration in seconds for the race in a new room. Coin races are shorter.</summary>
    internal int ChooseDurationSeconds()
    {
        int[] percentages = RaceData.ParseNumbers(GameView.RaceDurationPercentagesSetting, [35, 50, 15]);
        int[] raceDurations = GameView.ChosenRaceKind == RaceKind.Coin
            ? RaceData.ParseNumbers(GameView.CoinRaceDurationsSetting, [60, 90, 120], 1, RoomPropertyReader.MaxRaceDurationSeconds)
            : RaceData.ParseNumbers(GameView.RaceDurationsSetting, [90, 120, 180], 1, RoomPropertyReader.MaxRaceDurationSeconds);
        return raceDurations[WeightedChoice.FindIndex(percentages, GameView.RandomNumbers.Next(0, 100))];
    }

    // ---- Random numbers

    // Random number generators that return the same numbers for all racers. Each subject has its own, such as the robber's route, so that an
    // additional number for one subject doesn't change the others. Null before the first race.
    public SeededRandom? MainRandom;
    public SeededRandom? StreetSeedRandom;
    public SeededRandom? StartStreetRandom;
    public SeededRandom? RobberDirectionRandom;
    public SeededRandom? StreetObjectRandom;
    public SeededRandom? PowerUpRandom;
    public SeededRandom? LetterRandom;
    public SeededRandom? RobberLaneRandom;
    public SeededRandom? RobberRandom; // not used by the game itself

    /// <summary>Creates all shared random number generators. The seed is the same for all racers.</summary>
    public void SeedRandomStreams(int seed)
    {
        MainRandom = new(seed);
        StreetSeedRandom = new(seed);
        StartStreetRandom = new(seed);
        RobberDirectionRandom = new(seed);
        StreetObjectRandom = new(seed);
        PowerUpRandom = new(seed);
        LetterRandom = new(seed);
        RobberLaneRandom = new(seed);
        RobberRandom = new(seed);
    }
}
