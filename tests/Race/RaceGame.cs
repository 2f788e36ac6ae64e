using System.Text.Json;
using Engine;
using Game;
using Wire;
using static Game.GameScreen;

namespace Tests.Race;

/// <summary>Base class of tests that play races against simulated opponents in the same process.</summary>
public abstract class RaceGame : ScreenGame
{
    private protected List<SimulatedRacer> Opponents { get; } = [];
    private protected LocalRoomService RoomService { get; } = new(static () => 1000 + Clock.RealTime);
    private protected InterruptibleRooms Connection { get; private set; } = null!;

    /// <summary>The remote settings that the server sends when the game starts. All others keep their default values.</summary>
    protected Dictionary<string, string> ServerSettings { get; } = new() { ["mp_room_prob"] = "100~0~0" }; // only rooms with eight seats

    protected static bool IsOnScreen(GameScreen screen) => Screens.CurrentScreen == screen;

    /// <summary>Opens the home screen of a player who can join races. The opponents wait for a race with this level and duration.</summary>
    protected void PrepareRace(int opponentCount, int raceLevel, int raceSeconds)
    {
        Server.RoomServiceOverride = Connection = new(RoomService);
        Server.SetCurrent("http://localhost", "", isLocal: true);
        Web.NetworkOverride = (address, _, _) =>
            address.EndsWith(ServerPaths.RemoteSettings, StringComparison.Ordinal) ? JsonSerializer.Serialize(ServerSettings) : null;
        OpenHomeScreen();
        GamePlatform.IsSignedIn = true;
        Profile.UnlockedFeatures.Races.MarkAsAnnounced();
        UnlockLevel(10);
        for (int i = 0; i < opponentCount; i++) Opponents.Add(new(RoomService, new Random(i), 8, raceSeconds, $"Rival {i}") { Level = raceLevel });
    }

    /// <summary>Gives the player this progress in the leagues, as if it had been loaded at the start of the game.</summary>
    private protected static void SetLeagueProgress(LeagueProgress progress)
    {
        SaveData.Set(Constants.CurrentLeagueKey, progress.LeagueIndex);
        SaveData.Set(Constants.PreviousLeagueKey, progress.LeagueIndex);
        SaveData.Set(Constants.CurrentLeagueLevelKey, progress.Level);
        SaveData.Set(Constants.PointsTowardsNextLeagueLevelKey, progress.Points);
        RaceManager.PlayerLeague.LoadStoredProgress();
    }

    protected void OpenLobby()
    {
        TapWidget("MultiPlayerBtn");
        PlayRace(1);
    }

    /// <summary>Opens the lobby and presses "Play".</summary>
    protected void StartSearch()
    {
        OpenLobby();
        TapWidget("PLAY_Btn");
    }

    /// <summary>Starts a race, and plays until the hero runs.</summary>
    protected void StartRace(int opponentCount, int raceLevel, int raceSeconds)
    {
        PrepareRace(opponentCount, raceLevel, raceSeconds);
        StartSearch();
        PlayRace(60, static () => Game.Run.IsRace && IsOnScreen(InRun));
    }

    /// <summary>Plays for some seconds or until a condition is met, and checks that no text on the screen is cut off.</summary>
    protected void PlayRace(double seconds, Func<bool>? isFinished = null)
    {
        var bot = new SkilledBot(Game);
        double nextTextCheck = 0;
        for (double endTime = Clock.RealTime + seconds; Clock.RealTime < endTime && isFinished?.Invoke() != true;)
        {
            foreach (SimulatedRacer opponent in Opponents) opponent.AdvanceRaceTo(Clock.RealTime);
            if (Run.IsActive) bot.PlayFrame();
            StepFrames();
            if (Clock.RealTime < nextTextCheck) continue;
            nextTextCheck = Clock.RealTime + 0.5;
            AssertNoTextIsCutOff($"{Screens.CurrentScreen}");
        }
        if (isFinished is not null)
            Assert.True(isFinished(), $"the expected state was not reached, on {Screens.CurrentScreen}, with {TopmostDialog?.Name} on top");
    }

    /// <summary>Whether the race is over and its result is about to appear.</summary>
    protected static bool IsTimeUp() =>
        RaceManager.RaceRun.IsResultPending;

    /// <summary>The player's connection to the race rooms, which a test can interrupt.</summary>
    private protected sealed class InterruptibleRooms(IRoomService rooms) : IRoomService
    {
        private Action? onLost;

        public void Disconnect() => onLost!();

        public Task<IRoomConnection> Connect(IRoomReports reportReceiver, Action lost)
        {
            onLost = lost;
            return rooms.Connect(reportReceiver, lost);
        }
    }
}
