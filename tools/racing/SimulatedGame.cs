using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;
using Game;
using Wire;

namespace Racing;

/// <summary>
/// The whole game without a window, in its own process and in real time. A simulated player who plays well starts one race after another.
/// </summary>
internal sealed class SimulatedGame(int gameIndex, int racerCount, int raceSeconds)
{
    private static Screens Screens => PelloranGame.Current.Screens;

    // Each player has other settings. None of them may change the objects on the streets of a race. The game chooses the graphics quality from the
    // frame rate.
    private static readonly (double FrameRate, int Width, int Height, string LanguageCode)[] gameSettings =
    [
        (60, 640, 960, "en"), (30, 320, 480, "de"), (45, 810, 1080, "fr"), (24, 405, 720, "ja"),
        (60, 480, 800, "es"), (37, 640, 960, "pt"), (50, 360, 640, "en"), (28, 720, 960, "de"),
    ];

    private const double MaxWaitSeconds = 120;

    private readonly (double FrameRate, int Width, int Height, string LanguageCode) settings = gameSettings[gameIndex % gameSettings.Length];
    private readonly Stopwatch stopwatch = Stopwatch.StartNew();
    private RecordingBot? bot;
    private double lastFrameTime;

    private static PelloranGame Game => PelloranGame.Current;
    private static RaceManager RaceManager => PelloranGame.Current.RaceManager;

    /// <summary>Runs one race for each of these <see cref="RaceKind"/>, and prints the objects on its streets and the result.</summary>
    internal void RunRaces(string address, IEnumerable<int> raceModes)
    {
        OpenGame(address);
        PrepareHomeScreen();
        StepUntil("the lobby", static () => Screens.CurrentScreen == GameScreen.RaceLobby, EnterLobby);
        foreach (int raceMode in raceModes) RunRace(raceMode);
    }

    private void OpenGame(string address)
    {
        Screen.SetSize(settings.Width, settings.Height);
        Device.SetLanguageFromCode(settings.LanguageCode);
        Log.LineWritten += static (level, line) =>
        {
            if (level == LogLevel.Error) Console.Error.WriteLine(line);
        };
        Start.ResetGame();
        Server.SetCurrent(ServerAddress.Parse(address)!);
        Services.GamePlatform = new ServerGamePlatform(static _ => { }, static () => { });
        foreach (Upgrade upgrade in Upgrade.All) SaveData.Set(upgrade.LevelKey, gameIndex % 6);
        Scene.LoadWithoutModels("Game");
    }

    private void PrepareHomeScreen()
    {
        StepUntil("the town", static () => PelloranGame.Current?.Town.CameraControl?.FollowCamera?.IntroCameraTarget is not null);
        Game.Town.CameraControl.FollowCamera!.IntroCameraTarget!.Get<GameIntro>()!.Path.Speed = 1e5f; // skips the camera flight at the start
        StepUntil("home", static () => GameIntro.IsOver);
        // Otherwise the server's settings would arrive later and replace the changed ones.
        StepUntil("the server's settings", static () => Game.Online.RemoteSettings.AreReceived);
        ChangeRemoteSettings();
        StepSeconds(2);
        Game.Profile.UnlockedFeatures.Races.MarkAsAnnounced();
        PelloranGame.Current.Profile.MapProgress.UnlockLevelAfter(9);
        Game.Profile.NickName.SaveChosenName($"Racer {gameIndex + 1}");
        Game.Hero.Characters.ChooseCharacter(gameIndex % Game.Hero.Characters.Profiles.Count);
        Wallet.Add(Currency.Coin, 100_000);
    }

    // All players search for the smallest room in which they have a seat. The speed factor of the chase is different for each player, because it must not
    // have an effect in races.
    private void ChangeRemoteSettings()
    {
        string seatCountChances = racerCount switch { > 4 => "100~0~0", > 2 => "0~100~0", _ => "0~0~100" }; // eight, four or two seats
        RemoteSettings remoteSettings = Game.Online.RemoteSettings;
        remoteSettings.TryStoreAnswer($$"""{ "mp_room_prob": "{{seatCountChances}}", "chase_factor": "1.{{gameIndex}}" }""");
        Game.Levels.RemoteDifficulty.ReadChaseFactors(remoteSettings.GetText("chase_factor"));
        RaceManager.Settings.ApplyRemoteValues(remoteSettings);
        RaceManager.RaceChoice.LoadRoomSizeChances();
    }

    // A dialog may be open, because the items that the player gets at the start are worth an achievement.
    private static void EnterLobby()
    {
        if (Screens.AchievementDialog is { IsVisible: true }) PressKey(Key.Enter);
        else TapWidget("MultiPlayerBtn");
    }

    private void RunRace(int raceMode)
    {
        int[,] levelsByMode = RaceManager.RaceChoice.LevelNumbersByRaceKind;
        int[] levels = [.. Enumerable.Range(0, levelsByMode.GetLength(1)).Select(i => levelsByMode[raceMode, i])];
        int level = levels[Random.Shared.Next(levels.Length)];
        StepUntil("the search", static () => Screens.CurrentScreen == GameScreen.RaceLobby && RaceManager.Controller is not null,
            static () => PressKey(Key.Enter));
        StepUntil("the race", static () => RaceManager.CurrentRace.IsInRace, () => ChooseRaceAsMaster(level));
        if (!levels.Contains(RaceManager.RaceLevelNumber))
            throw new InvalidDataException($"racer {gameIndex + 1} races in level {RaceManager.RaceLevelNumber}, which is no {(RaceKind)raceMode}");
        bot = new(Game, RaceManager.RaceLevelNumber);
        StepUntil("the result", static () => Screens.CurrentScreen == GameScreen.RaceOver);
        foreach (string street in bot.StreetObjectRecords) PrintRecord(raceMode, "met", street);
        bot = null;
        StepUntil("the last score", static () => RaceManager.RaceEnd.HasRaceEnded);
        PrintRecord(raceMode, "ended",
            $"level {RaceManager.RaceLevelNumber}: " + string.Join(" ", RaceManager.Racers
            .Select(static racer => $"{racer.Name} {racer.RankWithTies}/{racer.LatestScore}").Order(StringComparer.Ordinal)));
        StepSeconds(3);
    }

    // The master of the room decides about the race. This replaces the random race that the game has chosen.
    private void ChooseRaceAsMaster(int level)
    {
        RaceRoomClient room = RaceConnection.RoomClient;
        if (room is { IsInRoom: true, IsLocalPlayerMaster: true })
            room.SetRoomProperties((RoomPropertyKeys.RaceLevelNumber, level), (RoomPropertyKeys.RaceDurationSeconds, raceSeconds));
    }

    private static void PrintRecord(int raceMode, string recordType, string text) => Console.WriteLine($"{raceMode}|{recordType}|{text}");

    // ---- Frames in real time

    private void StepInRealTime()
    {
        double nextFrameTime = lastFrameTime + 1 / settings.FrameRate;
        if (stopwatch.Elapsed.TotalSeconds < nextFrameTime) Thread.Sleep(TimeSpan.FromSeconds(nextFrameTime - stopwatch.Elapsed.TotalSeconds));
        double now = stopwatch.Elapsed.TotalSeconds, frameSeconds = now - lastFrameTime;
        lastFrameTime = now;
        if (bot is not null && Game.Run.IsActive) bot.PlayFrame();
        Frame.Step((float)frameSeconds);
        Frame.DrawOverlay();
        bot?.RecordNewObjects();
    }

    private void StepSeconds(double seconds)
    {
        for (double endTime = stopwatch.Elapsed.TotalSeconds + seconds; stopwatch.Elapsed.TotalSeconds < endTime;) StepInRealTime();
    }

    private void StepUntil(string description, Func<bool> condition, Action? action = null)
    {
        double latestTime = stopwatch.Elapsed.TotalSeconds + MaxWaitSeconds + raceSeconds, nextAction = 0;
        while (!condition())
        {
            double now = stopwatch.Elapsed.TotalSeconds;
            if (now > latestTime)
            {
                throw new TimeoutException(string.Create(CultureInfo.InvariantCulture, $"racer {gameIndex + 1} has waited too long for {description} ")
                    + $"(screen {Screens.CurrentScreen}, top dialog {Dialogs.Topmost?.Name})");
            }
            if (action is not null && now > nextAction)
            {
                nextAction = now + 1.5;
                action();
            }
            StepInRealTime();
        }
    }

    private static void PressKey(Key key)
    {
        Input.PressKey(key);
        Input.ReleaseKey(key);
    }

    private static void TapWidget(string name)
    {
        if (Scene.Find(name)?.Get<Widget>() is not { } widget) return;
        Vector2 position = widget.GetScreenPosition();
        Input.AddTouch(new(0, TouchPhase.Began, position, 1));
        Input.AddTouch(new(0, TouchPhase.Ended, position, 1));
    }
}
