using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The state of the connection to the race rooms. There is no state 5.</summary>
internal enum RaceConnectionState { NeverConnected, Connecting, SearchingRoom, InRoom, Racing, Leaving = 6, Disconnected }

/// <summary>Manages the races: their panels, the connection to the race rooms, and the start of each race.</summary>
public sealed partial class QEL_MultiplayerManager
{
    private const int TopRacerNameY = -30, ChaseScoreRangeSize = 5000;

    public static int nMp_CurrentState;

    internal static RaceConnectionState ConnectionState
    {
        get => (RaceConnectionState)nMp_CurrentState;
        set => nMp_CurrentState = (int)value;
    }

    /// <summary>Whether the race starts within five seconds. The back button of the lobby is then disabled.</summary>
    public static bool bGameStartTimer;

    public readonly QEL_MultiplayerData pMultiplyerData = new();

    public QEL_MP_NetworkManager? pNetworkManager;

#nullable disable annotations
    public SceneObject MP_Leaderboard_canvas, MP_Game_canvas, MP_GameOver_canvas, MP_ExitAlert_canvas, MP_ConnectionLost_canvas;
    public MP_LeaderboardCanvasScript pMP_LeaderboardScript;
    public MP_GameOverCanvasScript pMP_GameOverScript;
#nullable restore annotations

    public int _nLevelNum = -1;
    public List<MP_RaceGroups> PlayerGroupList = [];
    public List<MP_PlayerGroupRank> GroupRankImage = [];

    /// <summary>In a chase, racers form a group if their scores are in the same range. This is the size of the ranges.</summary>
    public int nMP_EndlessScoreGap = ChaseScoreRangeSize;

    public int nBasePos = TopRacerNameY;
    public Color Col_MeColor = new(1, 1, 0), Col_DefaulrColor = Color.White;
    public float fSizeDeltaY, fGameOverGapVal;

    // ---- The result

    /// <summary>Decides when the player's result in the current race is final.</summary>
    internal RaceResult Result { get; private set; } = new();

    public bool bGameOverDelay => Result is { IsRankDecided: true, IsRewardPaid: false };

    /// <summary>Whether the player has received the reward and may leave the result screen.</summary>
    public bool bCanExitAlert => Result.IsRewardPaid;

    public bool bGameOverAnimFinished => Result.HasRaceEnded;

    // ---- Panels

    internal void LoadRacePanels()
    {
        MP_Leaderboard_canvas = LoadRacePanel("MP_Canvas", "Multiplayer_Leaderboard");
        pMP_LeaderboardScript = MP_Leaderboard_canvas.Get<MP_LeaderboardCanvasScript>();
        createGameCanvas();
        MP_GameOver_canvas = LoadRacePanel("MP_Gameover_Canvas", "Multiplayer_GameOver_canvas");
        pMP_GameOverScript = MP_GameOver_canvas.Get<MP_GameOverCanvasScript>();
        MP_ExitAlert_canvas = LoadRacePanel("MP_ExitAlert", "Multiplayer_ExitAlert");
        MP_ConnectionLost_canvas = LoadRacePanel("MultiPlayerConnectionLost", "MultiPlayerConnectionLost");
    }

    private static SceneObject LoadRacePanel(string fileName, string objectName)
    {
        SceneObject panel = Panel.Load("MP_CanvasPrefabs/" + fileName);
        panel.Name = objectName;
        return panel;
    }

    public void createGameCanvas()
    {
        MP_Game_canvas = LoadRacePanel("MP_Game_Canvas", "Multiplayer_GameScreen");
        QEL_GameView.pHero.pMP_GameCanvasData = new(MP_Game_canvas);
        // The fifth entry isn't used. It is there because the array for missions also has five.
        QEL_GameView.MP_WordFindingPickupText = [.. Enumerable.Range(0, 4).Select(letter => MP_Game_canvas.GetWidget($"Char_{letter}")), null!];
    }

    // ---- Connection to the race rooms

    private static SceneObject PlayerObject => Scene.FindTagged(QEL_Constants.Tag_Player) ?? QEL_GameView.inst.Object;

    public void createMP_Manager()
    {
        if (pNetworkManager is { IsRemoved: false }) return;
        pNetworkManager = PlayerObject.Add<QEL_MP_NetworkManager>();
    }

    public void destroyMP_Manager()
    {
        pNetworkManager?.Remove();
        pNetworkManager = null;
    }

    /// <summary>Creates the component that controls a race, unless it exists already.</summary>
    public void createTimer()
    {
        if (QEL_GameView.pMP_timer is { IsRemoved: false }) return;
        QEL_GameView.pMP_timer = PlayerObject.Add<QEL_MP_Timer>();
    }

    public void destroyTimer()
    {
        QEL_GameView.pMP_timer?.Remove();
        QEL_GameView.pMP_timer = null;
    }

    public void disconnect()
    {
        if (!QEL_MP_NetworkManager.Rooms.IsConnected) return;
        ConnectionState = RaceConnectionState.Leaving;
        QEL_MP_NetworkManager.Rooms.Disconnect();
    }

    /// <summary>Leaves the current race, if there is one, and prepares for the next race.</summary>
    internal void LeaveRace()
    {
        bGameStartTimer = false;
        disconnect();
        destroyTimer();
        destroyMP_Manager();
        QEL_MP_NetworkManager.players.Clear();
        createMP_Manager();
        Result = new();
    }

    // ---- Start of the race

    /// <summary>Starts the race. Its level and random seed come from the room, so that all racers get the same streets.</summary>
    public void StartMP_Game()
    {
        RoomPlayer me = QEL_MP_NetworkManager.Rooms.LocalPlayer;
        _nLevelNum = me.getMPLevelData();
        pMultiplyerData.dRoomCreationTime = me.getMPRoomCreationTime();
        PayEntryFee();
        BeginRace((int)pMultiplyerData.dRoomCreationTime);
    }

    /// <summary>Begins the run of a race. <see cref="MP_setGroupData"/> has to set the racers before.</summary>
    internal void BeginRace(int seed)
    {
        PrepareRace(seed);
        StartRaceLevel();
    }

    private void PrepareRace(int seed)
    {
        QEL_MultiplayerData raceData = pMultiplyerData;
        raceData.MP_PlayerScore = 0;
        raceData.nWordFindScore = 0;
        Array.Clear(raceData.bFindWordSuess);
        raceData.bMultiPlayerMode = true;
        SeedRandomStreams(seed);
    }

    private void StartRaceLevel()
    {
        QEL_GameView.SetVisible(MP_Leaderboard_canvas, false);
        QEL_MP_CanvasManager.Canvas_Game_Clear();
        createPlayerRaceGroupCanvas();
        QEL_GameView.MP_mission_ButtonEvents(_nLevelNum);
        for (int groupIndex = 0; groupIndex < GroupRankImage.Count; groupIndex++)
        {
            SceneObject scoreBarObject = QEL_GameView.GetGroupScoreWidget(groupIndex);
            Widget widget = scoreBarObject.Get<Widget>()!;
            widget.AnchoredPosition = new(0, nBasePos + Standings.ScoreBarOffsetY);
            widget.Alpha = 1;
            scoreBarObject.IsActive = groupIndex == 0;
        }
        QEL_GameView.GetGroupScoreWidget(0).GetWidget<Text>("score").Value = pMultiplyerData.bEndlessRunMode ? "0+" : "0";
        nMP_EndlessScoreGap = ChaseScoreRangeSize;
        bGameStartTimer = false;
    }

    // A race costs one free trial if the player has any left, otherwise coins.
    private void PayEntryFee()
    {
        if (pMP_LeaderboardScript.nFreeTrialCnt > 0) pMP_LeaderboardScript.SaveFreeTrialCount(pMP_LeaderboardScript.nFreeTrialCnt - 1);
        else QEL_GameView.Decrease_Coin_SavePref();
    }

    /// <summary>Creates the list of racers from the players in the room.</summary>
    internal void MP_setGroupData(IReadOnlyList<RoomPlayer> racers)
    {
        List<playerInfo> players = QEL_MP_NetworkManager.players;
        players.Clear();
        foreach (RoomPlayer racer in racers)
        {
            int seat = players.Count + 1;
            Vector3 position = new(0, seat * QEL_MP_NetworkManager.GapVal, 0);
            players.Add(new()
            {
                RoomPlayer = racer, isLocalPlayer = racer.IsLocal, name = racer.Properties.GetValueOrDefault(PlayerPropertyNames.PlayerNameProp).Text ?? "",
                nPlayerIndex = seat, nPlayer_PreRank = seat, nPlayerRank = seat, nPlayerTempRank = seat,
                Player_CurrPos = position, Player_NextPos = position, Player_PrevPos = position, bIsPlaying = true,
            });
            if (racer.IsLocal) racer.Set_MP_PlayerLocalId(seat);
        }
        PlayerGroupList = [new() { strPlayerName = players.ToDictionary(static player => player.nPlayerIndex, static player => player.name) }];
        GroupRankImage = [.. Enumerable.Range(0, 8).Select(static _ => new MP_PlayerGroupRank())];
    }

    /// <summary>Shows the racers' names at the left edge, one below the other.</summary>
    public void createPlayerRaceGroupCanvas()
    {
        nBasePos = TopRacerNameY;
        IReadOnlyList<SceneObject> nameLines = MP_Game_canvas.GetWidget("playerlist").Children;
        int lineIndex = 0;
        foreach (int seat in PlayerGroupList.SelectMany(static group => group.strPlayerName.Keys))
        {
            playerInfo player = QEL_MP_NetworkManager.players[seat - 1];
            float y = nBasePos - Standings.RacerRowHeight * lineIndex;
            player.Player_PrevPos.Y = player.Player_CurrPos.Y = player.Player_NextPos.Y = y;
            SceneObject nameLine = nameLines[lineIndex++];
            nameLine.Name = player.nPlayerIndex.ToString(CultureInfo.InvariantCulture);
            Text text = nameLine.Get<Text>()!;
            text.Value = player.name.ToLower(CultureInfo.CurrentCulture);
            text.AnchoredPosition = new(QEL_GameView.RacerRowX, y);
            text.Color = player.isLocalPlayer ? Col_MeColor : Col_DefaulrColor;
            nameLine.IsActive = true;
        }
    }

    /// <summary>Returns a random duration in seconds for the race in a new room. Coin races are shorter.</summary>
    public int MP_GameTimingVal()
    {
        int[] percentages = QEL_MultiplayerData.ParseNumbers(QEL_GameView.sMP_GameTimeProb, [35, 50, 15]);
        int[] raceDurations = QEL_GameView.nMP_ModeGameType == (int)MP_Modes.Coin_Mode
            ? QEL_MultiplayerData.ParseNumbers(QEL_GameView.sMP_Coin_GameTime, [60, 90, 120], 1, RoomPropertyReader.MaxRaceDurationSeconds)
            : QEL_MultiplayerData.ParseNumbers(QEL_GameView.sMP_GameTime, [90, 120, 180], 1, RoomPropertyReader.MaxRaceDurationSeconds);
        return raceDurations[WeightedChoice.FindIndex(percentages, QEL_GameView.RandomValueGen(0, 100))];
    }

    // ---- Random numbers

    // Random number generators that return the same numbers for all racers. Each subject has its own, such as the robber's route, so that an
    // additional number for one subject doesn't change the others. Null before the first race.
    public SeededRandom? sysRandomWithSeed;
    public SeededRandom? sysRandomWithSeed_AISurprise;
    public SeededRandom? sysRandomWithSeed_Hero;
    public SeededRandom? sysRandomWithSeed_AIPathSelection;
    public SeededRandom? sysRandomWithSeed_ObjInfo;
    public SeededRandom? sysRandomWithSeed_SplObj;
    public SeededRandom? sysRandomWithSeed_WordObj;
    public SeededRandom? sysRandomWithSeed_AIOffset;
    public SeededRandom? sysRandomWithSeed_AI; // not used by the game itself

    /// <summary>Creates all shared random number generators. The seed is the same for all racers.</summary>
    public void SeedRandomStreams(int seed)
    {
        sysRandomWithSeed = new(seed);
        sysRandomWithSeed_AISurprise = new(seed);
        sysRandomWithSeed_Hero = new(seed);
        sysRandomWithSeed_AIPathSelection = new(seed);
        sysRandomWithSeed_ObjInfo = new(seed);
        sysRandomWithSeed_SplObj = new(seed);
        sysRandomWithSeed_WordObj = new(seed);
        sysRandomWithSeed_AIOffset = new(seed);
        sysRandomWithSeed_AI = new(seed);
    }
}
