/*
 * Adds further member names to RaceManager through an extension block and maps them onto the
 * manager, its race-end state, standings, racer list, race choice and the shared random
 * generators. Most of the work is translation: enums become numbers, several states are combined
 * into one flag, and private fields are handed out as refs through the accessors in Private. A few
 * values without a field on the manager live in State, one per manager. Two row measures come from
 * GivenRaceResultScreen.CurrentList instead of the manager.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRaceManager
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(RaceManager manager)
    {
        // This flag and the next two are plain storage in State. They start as false, and no other
        // member here reads them, so setting one has no effect beyond the value itself.
        public ref bool bMP_GameOverPlayBtnClicked => ref GetState(manager).bMP_GameOverPlayBtnClicked;
        public ref bool bGameOverPlayBtnClick => ref GetState(manager).bGameOverPlayBtnClick;
        public ref bool MP_bGameStart => ref GetState(manager).MP_bGameStart;

        // Null while there is no connection, so callers have to check before using the object.
        // pTimerObj behaves the same way for the controller.
        public SceneObject? pNetWorkMgrObj => Private.Connection(manager)?.Object;
        public SceneObject? pTimerObj => Private.controller(manager)?.Object;

        /// <summary>Whether the player has pressed Play and is searching for a race.</summary>
        public bool bMP_PlayBtnClicked { get => Screens.CurrentScreen == GameScreen.RaceLobby && manager.Controller is not null; set { } }

        public bool bBeforeGameFinish => manager.RaceEnd.IsPlayerRankFinal;
        public bool bMP_GameFinish => manager.RaceEnd.HaveAllRacersFinished;
        // Reads the same value as bMP_GameFinish, so the two can't differ at any one moment.
        public bool bGameDelayCallOnce => manager.RaceEnd.HaveAllRacersFinished;

        // With no panel the assignment is skipped instead of throwing, so this may be called
        // before the panel is created.
        public void setGameCanvas(bool flag) => Private.raceDisplayPanel(manager)?.IsActive = flag;
        public void destroyGameCanvas() => Private.raceDisplayPanel(manager)?.Destroy();
        // Also true if the animation hasn't been started, because the test is only that nothing is
        // playing now.
        public bool isExitAlertAnimFinished() => !Private.leaveResultDialog(manager).GetWidget<ClipPlayer>("MasterObj").IsPlaying;

        /// <summary>Creates the list of racers from the players in the room, and places their rows one below the other.</summary>
        public void MP_setGroupData()
        {
            // Has to run before the loop, which places the rows of the racers this call sets up.
            // Each row lands at its seat number times GapVal: seat 0 at 0, seat 2 at twice the
            // gap, so a free seat leaves an empty space.
            manager.SetRacers(RaceConnection.RoomClient.Players);
            foreach (Racer racer in RaceManager.Racers)
                racer.RowAnimation.PlaceAt(racer.SeatNumber * RaceConnection.GapVal);
        }

        // ---- screens/race/RaceManager.cs

        internal int ChosenKind
        {
            // The nullable cast keeps a missing choice as null, which then becomes -1. A chosen
            // kind gives its enum number, so 0 is a real choice and not the absence of one.
            get => (int?)Private.chosenRaceKind(manager.RaceChoice) ?? -1;
            // Any negative number clears the choice, so -5 reads back as -1. Numbers from 0 up are
            // cast without checking that RaceKind defines them.
            set => Private.chosenRaceKind(manager.RaceChoice) = value < 0 ? null : (RaceKind)value;
        }

        public static int nMp_CurrentState
        {
            // Reports Disconnected as soon as the room client is off, even while ConnectionState
            // still says Leaving. What is read can therefore differ from what was last written.
            get => (int)(HasLeftRoom ? RaceConnectionState.Disconnected : RaceManager.ConnectionState);
            // Writes the property's backing field directly, so any logic in a setter is bypassed,
            // and a number that RaceConnectionState doesn't define is stored as it is.
            set => Private.ConnectionState(RaceManager) = (RaceConnectionState)value;
        }
        public static ref bool bGameStartTimer => ref Private.IsRaceStartImminent(RaceManager);
        public CurrentRace pMultiplyerData => manager.CurrentRace;
        public ref RaceConnection? pNetworkManager => ref Private.Connection(manager);
        public ref SceneObject MP_Leaderboard_canvas => ref Private.lobbyPanel(manager);
        public ref SceneObject MP_Game_canvas => ref Private.raceDisplayPanel(manager);
        public ref SceneObject MP_GameOver_canvas => ref Private.resultPanel(manager);
        public ref SceneObject MP_ExitAlert_canvas => ref Private.leaveResultDialog(manager);
        public ref SceneObject MP_ConnectionLost_canvas => ref Private.connectionLostDialog(manager);
        public ref RaceLobbyScreen pMP_LeaderboardScript => ref Private.lobby(manager);
        public ref RaceResultScreen pMP_GameOverScript => ref Private.resultScreen(manager);
        public ref int _nLevelNum => ref Private.RaceLevelNumber(manager);
        public ref List<RacerGroup> PlayerGroupList => ref Private.racerGroups(manager.Standings);
        public ref List<GroupScoreDisplay> GroupRankImage => ref Private.groupScoreDisplays(manager.RacerListDisplay);
        public ref int nMP_EndlessScoreGap => ref GetState(manager).nMP_EndlessScoreGap;
        public ref int nBasePos => ref GetState(manager).nBasePos;
        public ref Color Col_MeColor => ref Private.localPlayerNameColor(manager);
        public ref Color Col_DefaulrColor => ref Private.opponentColor(manager);
        // Belongs to the result list, not to this manager: the manager is ignored and the current
        // list is used, as in fGameOverGapVal below.
        public ref float fSizeDeltaY => ref Private.rowHeight(GivenRaceResultScreen.CurrentList);
        public ref float fGameOverGapVal => ref Private.RowSpacing(GivenRaceResultScreen.CurrentList);
        // True only between two events: the rank is final but the reward is not yet paid. Before
        // the rank is final it is false, and once the reward is paid it turns false again while
        // bCanExitAlert turns true.
        public bool bGameOverDelay => manager.RaceEnd is { IsPlayerRankFinal: true, IsRewardPaid: false };
        public bool bCanExitAlert => manager.RaceEnd.IsRewardPaid;
        public bool bGameOverAnimFinished => manager.RaceEnd.HasRaceEnded;
        public void createGameCanvas() => Private.CreateRaceDisplay(manager);
        public void createMP_Manager() => manager.CreateConnection();
        public void destroyMP_Manager() => Private.DestroyConnection(manager);
        public void createTimer() => Private.CreateController(manager);
        public void destroyTimer() => manager.DestroyController();
        public void disconnect() => manager.DisconnectFromRoom();
        public void StartMP_Game()
        {
            manager.StartRaceFromRoom();
            // Comes after the start, so the flag is false on return whatever StartRaceFromRoom
            // left in it. If that call throws, the flag keeps its value.
            Private.IsRaceStartImminent(manager) = false;
        }

        public void createPlayerRaceGroupCanvas() => manager.RacerListDisplay.ShowRacerNames();
        public int MP_GameTimingVal() => manager.RaceChoice.ChooseDurationSeconds();

        // ---- foundation/RandomNumbers.cs

        public ref SeededRandom? sysRandomWithSeed => ref Private.raceGenerators(PelloranGame.RandomNumbers)[(int)RaceRandomStream.Main];
        // The ref points at one slot of the generator array, so assigning replaces the generator
        // for everyone who uses that stream, whichever manager it was called on. A slot may be
        // null. The enum's number is the index, so the array must have a slot for each stream
        // named here.
        public ref SeededRandom? sysRandomWithSeed_AISurprise => ref Private.raceGenerators(PelloranGame.RandomNumbers)[(int)RaceRandomStream.StreetSeeds];
        public ref SeededRandom? sysRandomWithSeed_Hero => ref Private.raceGenerators(PelloranGame.RandomNumbers)[(int)RaceRandomStream.StartStreets];
        public ref SeededRandom? sysRandomWithSeed_AIPathSelection =>
            ref Private.raceGenerators(PelloranGame.RandomNumbers)[(int)RaceRandomStream.RobberDirections];
        public ref SeededRandom? sysRandomWithSeed_ObjInfo => ref Private.raceGenerators(PelloranGame.RandomNumbers)[(int)RaceRandomStream.StreetObjects];
        public ref SeededRandom? sysRandomWithSeed_SplObj => ref Private.raceGenerators(PelloranGame.RandomNumbers)[(int)RaceRandomStream.PowerUps];
        public ref SeededRandom? sysRandomWithSeed_WordObj => ref Private.raceGenerators(PelloranGame.RandomNumbers)[(int)RaceRandomStream.Letters];
        public ref SeededRandom? sysRandomWithSeed_AIOffset => ref Private.raceGenerators(PelloranGame.RandomNumbers)[(int)RaceRandomStream.RobberLanes];
        public ref SeededRandom? sysRandomWithSeed_AI => ref Private.raceGenerators(PelloranGame.RandomNumbers)[(int)RaceRandomStream.RobberEnergy];
    }

    /// <summary>
    /// Covers the gap between asking to leave and the manager's state catching up: both the Leaving
    /// state and a client that is no longer connected are required.
    /// </summary>
    private static bool HasLeftRoom => RaceManager.ConnectionState == RaceConnectionState.Leaving && !RaceConnection.RoomClient.IsConnected;

    private sealed class State
    {
        public bool bMP_GameOverPlayBtnClicked, bGameOverPlayBtnClick, MP_bGameStart;
        /// <summary>
        /// Starting values copied from the shared constants. Changing them through the refs affects
        /// this manager alone and leaves the standings and the racer list untouched.
        /// </summary>
        public int nMP_EndlessScoreGap = RaceStandings.ChaseScoreRangeSize, nBasePos = RacerListDisplay.FirstRowY;
    }

    /// <summary>
    /// Tied to the manager by identity and weakly held, so a new manager starts with fresh values
    /// and an old one can be collected.
    /// </summary>
    private static readonly ConditionalWeakTable<RaceManager, State> states = [];
    private static State GetState(RaceManager manager) => states.GetOrCreateValue(manager);

    /// <summary>
    /// Names and types here must match the owners' members exactly, since a mismatch shows up when
    /// an accessor is first used and not when compiling.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref RaceKind? chosenRaceKind(RaceChoice owner);
        [UnsafeAccessor(Field, Name = "<Connection>k__BackingField")] public static extern ref RaceConnection? Connection(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject connectionLostDialog(RaceManager owner);
        [UnsafeAccessor(Field, Name = "<ConnectionState>k__BackingField")]
        public static extern ref RaceConnectionState ConnectionState(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref RaceController? controller(RaceManager owner);
        [UnsafeAccessor(Method)] public static extern void CreateController(RaceManager owner);
        [UnsafeAccessor(Method)] public static extern void CreateRaceDisplay(RaceManager owner);
        [UnsafeAccessor(Method)] public static extern void DestroyConnection(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject raceDisplayPanel(RaceManager owner);
        [UnsafeAccessor(Field, Name = "<IsRaceStartImminent>k__BackingField")] public static extern ref bool IsRaceStartImminent(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject leaveResultDialog(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref RaceLobbyScreen lobby(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject lobbyPanel(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref Color opponentColor(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref Color localPlayerNameColor(RaceManager owner);
        /// <summary>
        /// Gives the field that holds the array, not a copy of the array, so the sysRandomWithSeed
        /// members reach the live slots. A slot ref taken earlier would stay with the old array if
        /// the field got a new one.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref SeededRandom?[] raceGenerators(RandomNumbers owner);
        [UnsafeAccessor(Field, Name = "<RaceLevelNumber>k__BackingField")] public static extern ref int RaceLevelNumber(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref List<RacerGroup> racerGroups(RaceStandings owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject resultPanel(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref RaceResultScreen resultScreen(RaceManager owner);
        [UnsafeAccessor(Field)] public static extern ref float rowHeight(RaceResultList owner);
        [UnsafeAccessor(Field, Name = "<RowSpacing>k__BackingField")] public static extern ref float RowSpacing(RaceResultList owner);
        [UnsafeAccessor(Field)] public static extern ref List<GroupScoreDisplay> groupScoreDisplays(RacerListDisplay owner);
    }
}
