using System.Globalization;
using Engine;
using Game;

namespace Bench;

/// <summary>Measures a race of eight players, compared to the same run without the others.</summary>
internal static class Races
{
    private const int Rivals = 7, Jumping = 9, Level = 5, Seconds = 60, Frames = 600, FramesOnStreet = 200;

    private static readonly List<SimulatedRacer> rivals = [];
    private static SkilledBot player = null!;

    /// <summary>Prints the median duration of a frame of the race, divided by that of the run alone.</summary>
    internal static void Compare()
    {
        var window = new SmallWindow(Running.Begin);
        RunAlone();
        double alone = Middle(Frame);
        Race();
        double race = Middle(Frame);
        Console.WriteLine((race / alone).ToString("0.00", CultureInfo.InvariantCulture));

        double Frame() => window.Time(Running.Step);
    }

    /// <summary>Prints the median of the bytes that are allocated in a frame. Most frames contain no reports of the other players.</summary>
    internal static void CountBytes()
    {
        Running.Begin();
        Race();
        Console.WriteLine(Middle(static () =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Running.Step();
            Display.UpdateQuadLists();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }));
    }

    private static double Middle(Func<double> frame)
    {
        double[] all = new double[Frames];
        for (int i = 0; i < Frames; i++)
        {
            // Returns to the start regularly, so that both runs pass the same houses.
            if (i % FramesOnStreet == 0) QEL_GameView.pHero.PlaceHeroOnStreet(StreetMap.HomeStreetIndex, isReversed: false);
            Play();
            all[i] = frame();
        }
        Array.Sort(all);
        return all[Frames / 2];
    }

    private static void RunAlone()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        int[,] races = hero.nPreDefinedMultiplayerLevelInfo;
        QEL_Missions run = hero.pQEL_LevGenerator.StarterLevelDatas_Multiplayer(Jumping, races[Jumping, 0], races[Jumping, 1]);
        hero.Save_LevelData(Level, (int)SavingDataType.SDT_LevelInfo, run, false);
        hero.StartMissionWithoutDialog(Level);
        player = new(hero);
    }

    private static void Race()
    {
        QEL_GameView.homeScreenButtonEvents();
        var here = new LocalRoomService(static () => 1000 + Clock.RealTime);
        Server.RoomServiceOverride = here;
        Server.SetCurrent("http://localhost", "", isLocal: true);
        Services.GamePlatform = new RecordedGamePlatform { IsSignedIn = true };
        QEL_GameView.pHero.nMpUnlockAlert = 0;
        QEL_GameView.pMapObj.levUnlockPoints(Jumping);
        QEL_GameView.sMP_RoomProb = "100~0~0"; // all players search for a race of eight
        QEL_GameView.RaceData.MP_League_RemoteConfigData();
        for (int i = 0; i < Rivals; i++) rivals.Add(new(here, new Random(i), Rivals + 1, Seconds, $"Rival {i}") { Level = Jumping });
        Tap("MultiPlayerBtn");
        Wait(1);
        Tap("PLAY_Btn");
        for (int i = 0; i < 60 && !(QEL_Hero.IsInRace && QEL_Hero.IsRunActive); i++) Wait(1);
        if (QEL_MP_NetworkManager.players.Count != Rivals + 1) throw new InvalidOperationException($"The race has {QEL_MP_NetworkManager.players.Count} players (screen {QEL_GameView.CurrentScreen})");
        player = new(QEL_GameView.pHero);
    }

    private static void Play()
    {
        foreach (SimulatedRacer rival in rivals) rival.StepRace(Clock.RealTime);
        if (!QEL_Hero.IsRunActive) return;
        QEL_GameView.pHero.bInvisibleMode = true;
        player.PlayFrame();
    }

    private static void Wait(int seconds)
    {
        for (int frame = 0; frame < 60 * seconds; frame++)
        {
            foreach (SimulatedRacer rival in rivals) rival.StepRace(Clock.RealTime);
            Running.Step();
        }
    }

    private static void Tap(string widget)
    {
        System.Numerics.Vector2 at = Scene.Find(widget)!.Get<Widget>()!.GetScreenPosition();
        Input.AddTouch(new(0, TouchPhase.Began, at, 1));
        Running.Step();
        Input.AddTouch(new(0, TouchPhase.Ended, at, 1));
    }
}
