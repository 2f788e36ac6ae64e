using System.Globalization;
using Engine;
using Game;

namespace Bench;

/// <summary>Measures a race of eight players, compared to the same run without the others.</summary>
internal static class RaceMeasurement
{
    private static RaceManager RaceManager => PelloranGame.Current.RaceManager;
    private static Screens Screens => PelloranGame.Current.Screens;

    private const int OpponentCount = 7, JumpingRaceLevel = 9, LevelIndex = 5, RaceSeconds = 60, FrameCount = 600, FramesBeforeReturn = 200;

    private static readonly List<SimulatedRacer> opponents = [];
    private static SkilledBot bot = null!;

    /// <summary>Prints the median duration of a frame of the race, divided by that of the run alone.</summary>
    internal static void Compare()
    {
        var window = new SmallWindow(Running.StartGame);
        StartSoloRun();
        double soloSeconds = GetMedian(MeasureFrame);
        StartRace();
        double raceSeconds = GetMedian(MeasureFrame);
        Console.WriteLine((raceSeconds / soloSeconds).ToString("0.00", CultureInfo.InvariantCulture));

        double MeasureFrame() => window.MeasureFrameSeconds(Running.Step);
    }

    /// <summary>Prints the median of the bytes that are allocated in a frame. Most frames contain no reports of the other players.</summary>
    internal static void PrintBytesPerFrame()
    {
        Running.StartGame();
        StartRace();
        Console.WriteLine(GetMedian(static () => Running.MeasureAllocatedBytes()));
    }

    private static double GetMedian(Func<double> measureFrame)
    {
        double[] values = new double[FrameCount];
        for (int i = 0; i < FrameCount; i++)
        {
            // Returns to the start regularly, so that both runs pass the same houses.
            if (i % FramesBeforeReturn == 0) PelloranGame.Current.PlaceHeroOnStreet(StreetMap.HomeStreetIndex, isStreetReversed: false);
            PlayFrame();
            values[i] = measureFrame();
        }
        Array.Sort(values);
        return values[FrameCount / 2];
    }

    private static void StartSoloRun()
    {
        PelloranGame game = PelloranGame.Current;
        Mission mission = game.Levels.LevelGenerator.CreatePredefinedRaceLevel(game.Levels.LevelSequence.GetRaceLevelKind(JumpingRaceLevel));
        game.Levels.PlayedLevels.Store(LevelIndex, mission);
        game.StartMissionWithoutDialog(LevelIndex);
        bot = new(game);
    }

    internal static void StartRace()
    {
        Screens.OpenHomeScreen();
        var roomService = new LocalRoomService(static () => 1000 + Clock.RealTime);
        Server.RoomServiceOverride = roomService;
        Server.SetCurrent("http://localhost", "", isLocal: true);
        Services.GamePlatform = new RecordedGamePlatform { IsSignedIn = true };
        PelloranGame.Current.Profile.UnlockedFeatures.Races.MarkAsAnnounced();
        PelloranGame.Current.Profile.MapProgress.UnlockLevelAfter(JumpingRaceLevel);
        RemoteSettings settings = PelloranGame.Current.Online.RemoteSettings;
        settings.TryStoreAnswer("""{ "mp_room_prob": "100~0~0" }"""); // all players search for a race of eight
        RaceManager.Settings.ApplyRemoteValues(settings);
        RaceManager.RaceChoice.LoadRoomSizeChances();
        for (int i = 0; i < OpponentCount; i++)
            opponents.Add(new(roomService, new Random(i), OpponentCount + 1, RaceSeconds, $"Rival {i}") { Level = JumpingRaceLevel });
        TapWidget("MultiPlayerBtn");
        PlaySeconds(1);
        TapWidget("PLAY_Btn");
        for (int i = 0; i < 60 && !(PelloranGame.Current.Run.IsRace && PelloranGame.Current.Run.IsActive); i++) PlaySeconds(1);
        if (RaceManager.Racers.Count != OpponentCount + 1)
            throw new InvalidOperationException($"The race has {RaceManager.Racers.Count} players (screen {Screens.CurrentScreen})");
        bot = new(PelloranGame.Current);
    }

    internal static void PlayFrame()
    {
        foreach (SimulatedRacer opponent in opponents) opponent.AdvanceRaceTo(Clock.RealTime);
        if (!PelloranGame.Current.Run.IsActive) return;
        Running.ProtectHero();
        bot.PlayFrame();
    }

    private static void PlaySeconds(int seconds)
    {
        for (int frame = 0; frame < 60 * seconds; frame++)
        {
            foreach (SimulatedRacer opponent in opponents) opponent.AdvanceRaceTo(Clock.RealTime);
            Running.Step();
        }
    }

    private static void TapWidget(string name)
    {
        System.Numerics.Vector2 position = Scene.Find(name)!.Get<Widget>()!.GetScreenPosition();
        Input.AddTouch(new(0, TouchPhase.Began, position, 1));
        Running.Step();
        Input.AddTouch(new(0, TouchPhase.Ended, position, 1));
    }
}
