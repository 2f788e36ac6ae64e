using Engine;

namespace Game;

public sealed partial class RaceManager
{
    public bool bMP_GameOverPlayBtnClicked, bGameOverPlayBtnClick, MP_bGameStart;

    public SceneObject? pNetWorkMgrObj => NetworkManager?.Object;
    public SceneObject? pTimerObj => GameView.RaceTimer?.Object;

    /// <summary>Whether the player has pressed Play and is searching for a race.</summary>
    public bool bMP_PlayBtnClicked { get => GameView.CurrentScreen == GameScreen.RaceLobby && GameView.RaceTimer is { IsRemoved: false }; set { } }

    public bool bBeforeGameFinish => Result.IsRankDecided;
    public bool bMP_GameFinish => Result.HaveAllRacersFinished;
    public bool bGameDelayCallOnce => Result.HaveAllRacersFinished;

    public void setGameCanvas(bool flag) => GameView.SetVisible(RaceDisplayPanel, flag);
    public void destroyGameCanvas() => RaceDisplayPanel?.Destroy();
    public bool isExitAlertAnimFinished() => !LeaveResultDialog.GetWidget<ClipPlayer>("MasterObj").IsPlaying;

    /// <summary>Creates the list of racers from the players in the room, and places their rows one below the other.</summary>
    public void MP_setGroupData()
    {
        SetRacers(RaceConnection.Rooms.Players);
        foreach (Racer racer in RaceConnection.Racers)
            racer.RowPosition.Y = racer.RowTargetPosition.Y = racer.RowStartPosition.Y = racer.SeatNumber * RaceConnection.GapVal;
    }

    // ---- race/rooms/RaceManager.cs

    public static int nMp_CurrentState { get => (int)ConnectionState; set => ConnectionState = (RaceConnectionState)value; }
    public static ref bool bGameStartTimer => ref IsStartImminent;
    public RaceData pMultiplyerData => RaceData;
    public ref RaceConnection? pNetworkManager => ref NetworkManager;
    public ref SceneObject MP_Leaderboard_canvas => ref LobbyPanel;
    public ref SceneObject MP_Game_canvas => ref RaceDisplayPanel;
    public ref SceneObject MP_GameOver_canvas => ref ResultPanel;
    public ref SceneObject MP_ExitAlert_canvas => ref LeaveResultDialog;
    public ref SceneObject MP_ConnectionLost_canvas => ref ConnectionLostDialog;
    public ref RaceLobbyScreen pMP_LeaderboardScript => ref Lobby;
    public ref RaceResultScreen pMP_GameOverScript => ref ResultScreen;
    public ref int _nLevelNum => ref Level;
    public ref List<RacerGroup> PlayerGroupList => ref RacerGroups;
    public ref List<ScoreBar> GroupRankImage => ref ScoreBars;
    public int nMP_EndlessScoreGap = ChaseScoreRange, nBasePos = TopRacerNameY;
    public ref Color Col_MeColor => ref PlayerColor;
    public ref Color Col_DefaulrColor => ref OpponentColor;
    public ref float fSizeDeltaY => ref ResultRowHeight;
    public ref float fGameOverGapVal => ref ResultRowSpacing;
    public bool bGameOverDelay => IsRewardPending;
    public bool bCanExitAlert => CanLeaveResult;
    public bool bGameOverAnimFinished => HasRaceEnded;
    public void createGameCanvas() => CreateRaceDisplay();
    public void createMP_Manager() => CreateNetworkManager();
    public void destroyMP_Manager() => DestroyNetworkManager();
    public void createTimer() => CreateRaceTimer();
    public void destroyTimer() => DestroyRaceTimer();
    public void disconnect() => Disconnect();
    public void StartMP_Game() => StartRaceFromRoom();
    public void createPlayerRaceGroupCanvas() => ShowRacerNames();
    public int MP_GameTimingVal() => ChooseDurationSeconds();
    public ref SeededRandom? sysRandomWithSeed => ref MainRandom;
    public ref SeededRandom? sysRandomWithSeed_AISurprise => ref StreetSeedRandom;
    public ref SeededRandom? sysRandomWithSeed_Hero => ref StartStreetRandom;
    public ref SeededRandom? sysRandomWithSeed_AIPathSelection => ref RobberDirectionRandom;
    public ref SeededRandom? sysRandomWithSeed_ObjInfo => ref StreetObjectRandom;
    public ref SeededRandom? sysRandomWithSeed_SplObj => ref PowerUpRandom;
    public ref SeededRandom? sysRandomWithSeed_WordObj => ref LetterRandom;
    public ref SeededRandom? sysRandomWithSeed_AIOffset => ref RobberLaneRandom;
    public ref SeededRandom? sysRandomWithSeed_AI => ref RobberRandom;
}
