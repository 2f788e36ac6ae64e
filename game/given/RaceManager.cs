/*
 * Gives the race manager's panels, connection, controller, ranking and random number streams a
 * second set of names. Most members forward to a field or method of the manager; others reach into
 * Ranking, the result screen or GameView. Static members use GameView.Multiplayer, while instance
 * members work on the manager they are called on. The list of racers must be set before rows are
 * placed, which MP_setGroupData takes care of.
 */
using Engine;

namespace Game;

public sealed partial class RaceManager
{
    /// <summary>
    /// Independent flags that callers set themselves. They aren't derived from the state of the
    /// race, unlike the properties below.
    /// </summary>
    public bool bMP_GameOverPlayBtnClicked, bGameOverPlayBtnClick, MP_bGameStart;

    /// <summary>
    /// Null as long as there is no connection, so callers have to check it.
    /// </summary>
    public SceneObject? pNetWorkMgrObj => connection?.Object;
    public SceneObject? pTimerObj => controller?.Object;

    /// <summary>Whether the player has pressed Play and is searching for a race.</summary>
    public bool bMP_PlayBtnClicked { get => GameView.CurrentScreen == GameScreen.RaceLobby && Controller is not null; set { } }

    public bool bBeforeGameFinish => Result.IsRankDecided;
    public bool bMP_GameFinish => Result.HaveAllRacersFinished;
    /// <summary>
    /// Reads the same condition as bMP_GameFinish, so the two always agree.
    /// </summary>
    public bool bGameDelayCallOnce => Result.HaveAllRacersFinished;

    public void setGameCanvas(bool flag) => GameView.SetVisible(displayPanel, flag);
    public void destroyGameCanvas() => displayPanel?.Destroy();
    /// <summary>
    /// Only asks whether the clip is playing now, so it is also true before the animation has
    /// started.
    /// </summary>
    public bool isExitAlertAnimFinished() => !leaveResultDialog.GetWidget<ClipPlayer>("MasterObj").IsPlaying;

    /// <summary>Creates the list of racers from the players in the room, and places their rows one below the other.</summary>
    public void MP_setGroupData()
    {
        // Must run before the loop, which goes through the racers that this call sets.
        SetRacers(RaceConnection.Rooms.Players);
        // With the initial gap of -35, seat 0 is placed at 0, seat 1 at -35 and seat 2 at -70. The
        // gap can be changed, but rows already placed move only when this runs again.
        foreach (Racer racer in GameView.Multiplayer.Racers)
            racer.Row.PlaceAt(racer.SeatNumber * RaceConnection.GapVal);
    }

    // ---- race/rooms/RaceManager.cs

    internal ref RaceController? RaceTimer => ref controller;
    internal ref SceneObject QuitDialog => ref quitDialog;
    internal ref RaceDisplay DisplayReference => ref display;
    /// <summary>
    /// Maps "no kind chosen" to -1, because the field is nullable and an int isn't. Any negative
    /// number clears the choice; 2 stores the kind with value 2 and is read back as 2.
    /// </summary>
    internal int ChosenKind { get => (int?)chosenRaceKind ?? -1; set => chosenRaceKind = value < 0 ? null : (RaceKind)value; }

    /// <summary>
    /// Converts in both directions without a range check, so assign only numbers that
    /// RaceConnectionState defines.
    /// </summary>
    public static int nMp_CurrentState { get => (int)GameView.Multiplayer.ConnectionState; set => GameView.Multiplayer.ConnectionState = (RaceConnectionState)value; }
    public static ref bool bGameStartTimer => ref GameView.Multiplayer.isStartImminent;
    public RaceData pMultiplyerData => RaceData;
    /// <summary>
    /// Assigning here replaces the connection that pNetWorkMgrObj reads, and null means there is
    /// none.
    /// </summary>
    public ref RaceConnection? pNetworkManager => ref connection;
    public ref SceneObject MP_Leaderboard_canvas => ref lobbyPanel;
    public ref SceneObject MP_Game_canvas => ref displayPanel;
    public ref SceneObject MP_GameOver_canvas => ref resultPanel;
    public ref SceneObject MP_ExitAlert_canvas => ref leaveResultDialog;
    public ref SceneObject MP_ConnectionLost_canvas => ref connectionLostDialog;
    public ref RaceLobbyScreen pMP_LeaderboardScript => ref lobby;
    public ref RaceResultScreen pMP_GameOverScript => ref resultScreen;
    public ref int _nLevelNum => ref raceLevel;
    /// <summary>
    /// The list is owned by Ranking; replacing it here replaces it there.
    /// </summary>
    public ref List<RacerGroup> PlayerGroupList => ref Ranking.RacerGroups;
    public ref List<ScoreBar> GroupRankImage => ref Ranking.ScoreBars;
    /// <summary>
    /// Filled once when the manager is created. Changing these fields doesn't alter the values that
    /// the ranking uses.
    /// </summary>
    public int nMP_EndlessScoreGap = RaceRanking.ChaseScoreRange, nBasePos = RaceRanking.FirstRowY;
    public ref Color Col_MeColor => ref playerNameColor;
    public ref Color Col_DefaulrColor => ref opponentColor;
    /// <summary>
    /// Stored in the result screen. Before that exists, the value goes to the spare screen and
    /// isn't carried over.
    /// </summary>
    public ref float fSizeDeltaY => ref RaceResultScreen.Current.RowHeightReference;
    public ref float fGameOverGapVal => ref RaceResultScreen.Current.RowSpacingReference;
    public bool bGameOverDelay => IsRewardPending;
    public bool bCanExitAlert => CanLeaveResult;
    public bool bGameOverAnimFinished => HasRaceEnded;
    public void createGameCanvas() => CreateRaceDisplay();
    public void createMP_Manager() => CreateConnection();
    public void destroyMP_Manager() => DestroyConnection();
    public void createTimer() => CreateController();
    public void destroyTimer() => DestroyController();
    public void disconnect() => Disconnect();
    public void StartMP_Game() => StartRaceFromRoom();
    public void createPlayerRaceGroupCanvas() => Ranking.ShowRacerNames();
    public int MP_GameTimingVal() => ChooseRaceDurationSeconds();

    // ---- foundation/RandomNumbers.cs

    public ref SeededRandom? sysRandomWithSeed => ref GameView.RandomNumbers.GetStream(RaceStream.Main);
    /// <summary>
    /// Keep each name on its own stream key: with a swapped key, one feature would use up numbers
    /// meant for another. The reference lets callers replace the generator, which may be null until
    /// one is set.
    /// </summary>
    public ref SeededRandom? sysRandomWithSeed_AISurprise => ref GameView.RandomNumbers.GetStream(RaceStream.StreetSeeds);
    public ref SeededRandom? sysRandomWithSeed_Hero => ref GameView.RandomNumbers.GetStream(RaceStream.StartStreets);
    public ref SeededRandom? sysRandomWithSeed_AIPathSelection => ref GameView.RandomNumbers.GetStream(RaceStream.RobberDirections);
    public ref SeededRandom? sysRandomWithSeed_ObjInfo => ref GameView.RandomNumbers.GetStream(RaceStream.StreetObjects);
    public ref SeededRandom? sysRandomWithSeed_SplObj => ref GameView.RandomNumbers.GetStream(RaceStream.PowerUps);
    public ref SeededRandom? sysRandomWithSeed_WordObj => ref GameView.RandomNumbers.GetStream(RaceStream.Letters);
    public ref SeededRandom? sysRandomWithSeed_AIOffset => ref GameView.RandomNumbers.GetStream(RaceStream.RobberLanes);
    public ref SeededRandom? sysRandomWithSeed_AI => ref GameView.RandomNumbers.GetStream(RaceStream.RobberEnergy);
}
