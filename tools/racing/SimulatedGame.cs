using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;
using Game;

namespace Racing;

/// <summary>
/// The whole game without a window, in its own process and in real time. A simulated player who plays well starts one race after another.
/// </summary>
internal sealed class SimulatedGame(int number, int racers, int seconds)
{
    // Each player has other settings. None of them may change the objects on the streets of a race.
    private static readonly (double Frames, int Width, int Height, string Speaks, Game3dModelUsageMode Looks)[] manners =
    [
        (60, 640, 960, "en", Game3dModelUsageMode.High), (30, 320, 480, "de", Game3dModelUsageMode.Low), (45, 810, 1080, "fr", Game3dModelUsageMode.Medium),
        (24, 405, 720, "ja", Game3dModelUsageMode.Low), (60, 480, 800, "es", Game3dModelUsageMode.High), (37, 640, 960, "pt", Game3dModelUsageMode.Medium),
        (50, 360, 640, "en", Game3dModelUsageMode.Low), (28, 720, 960, "de", Game3dModelUsageMode.High),
    ];

    private const double Patience = 120;

    private readonly (double Frames, int Width, int Height, string Speaks, Game3dModelUsageMode Looks) manner = manners[number % manners.Length];
    private readonly Stopwatch time = Stopwatch.StartNew();
    private RecordingBot? player;
    private double last;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static QEL_MultiplayerManager Race => QEL_GameView.pMultiplayerManager;

    /// <summary>Runs one race for each of these <see cref="MP_Modes"/>, and prints the objects on its streets and the result.</summary>
    internal void Play(string address, IEnumerable<int> kinds)
    {
        Open(address);
        ComeHome();
        Until("the lobby", static () => QEL_GameView.CurrentScreen == ScreenModes.Screen_MultiPlayer, EnterLobby);
        foreach (int kind in kinds) Run(kind);
    }

    private void Open(string address)
    {
        Screen.SetSize(manner.Width, manner.Height);
        Device.SetLanguageFromCode(manner.Speaks);
        Log.LineWritten += static (level, line) =>
        {
            if (level == LogLevel.Error) Console.Error.WriteLine(line);
        };
        Start.ResetGame();
        Server.SetCurrent(ServerAddress.Parse(address)!);
        Services.GamePlatform = new ServerGamePlatform(static _ => { }, static () => { });
        foreach (string upgrade in QEL_Constants.UpgradeStateKeys) QEL_Preference.getInstance()._Set(upgrade, number % 6);
        Scene.LoadWithoutModels("Game");
    }

    private void ComeHome()
    {
        Until("the town", static () => QEL_GameView.pHero?.pQelCamControl?.pCamFollow?._Go_CamIntro is not null);
        Hero.pQelCamControl.pCamFollow!._Go_CamIntro!.Get<GameIntro>()!.pPathinfo.speed = 1e5f; // skips the camera flight at the start
        Until("home", static () => GameIntro.bIntroOver);
        Until("the server's settings", static () => QEL_GameView.firebaseFetched); // otherwise they would arrive later and replace the settings of the first race
        Wait(2);
        Hero.nMpUnlockAlert = 0;
        QEL_GameView.pMapObj.levUnlockPoints(9);
        QEL_GameView.strNickName = $"Racer {number + 1}";
        QEL_GameView.chaseSpeedFactor = 1 + 0.1f * number;
        (Hero.n3dModelUsageMode, Atmosphere.DetailReduction) = ((int)manner.Looks, (int)manner.Looks);
        Hero.changeCharacter(number % Hero.pHeroData.Count);
        Wallet.Add(Currency.Coin, 100_000);
    }

    // A dialog may be open, because the items that the player gets at the start are worth an achievement.
    private static void EnterLobby()
    {
        if (QEL_GameView.AchievementAlertCanvas is { IsVisible: true }) Press(Key.Enter);
        else Tap("MultiPlayerBtn");
    }

    // The player who creates the room chooses the race. So all players have the same settings for it.
    private void Run(int kind)
    {
        QEL_GameView.sMP_RoomProb = racers > 4 ? "100~0~0" : racers > 2 ? "0~100~0" : "0~0~100";
        QEL_GameView.sMP_GameTime = QEL_GameView.sMP_Coin_GameTime = $"{seconds}~{seconds}~{seconds}";
        QEL_GameView.sMp_ModeProbData = string.Join('~', Enumerable.Range(0, 8).Select(mode => mode == kind ? 100 : 0));
        Race.pMultiplyerData.MP_League_RemoteConfigData();

        Until("the search", static () => Race.bMP_PlayBtnClicked, static () => Press(Key.Enter));
        Until("the race", static () => QEL_Hero.IsInRace);
        int[,] levels = Race.pMultiplyerData.MP_ModeLevelData;
        if (!Enumerable.Range(0, levels.GetLength(1)).Any(level => levels[kind, level] == Race._nLevelNum))
            throw new InvalidDataException($"racer {number + 1} races in level {Race._nLevelNum}, which is no {(MP_Modes)kind}");
        player = new(Hero, Race._nLevelNum);
        Until("the result", static () => QEL_GameView.CurrentScreen == ScreenModes.Screen_MultiPlayerGameOver);
        foreach (string street in player.StreetRecords) Tell(kind, "met", street);
        player = null;
        Until("the last score", static () => Race.bGameOverAnimFinished);
        Tell(kind, "ended", $"level {Race._nLevelNum}: " + string.Join(" ", QEL_MP_NetworkManager.players.OrderBy(static racer => racer.PlayerID)
            .Select(static racer => $"{racer.name} {racer.playerGroupRank}/{racer.nNextScore}").Order(StringComparer.Ordinal)));
        Wait(3);
    }

    private static void Tell(int kind, string what, string words) => Console.WriteLine($"{kind}|{what}|{words}");

    // ---- Frames in real time

    private void Step()
    {
        double next = last + 1 / manner.Frames;
        if (time.Elapsed.TotalSeconds < next) Thread.Sleep(TimeSpan.FromSeconds(next - time.Elapsed.TotalSeconds));
        double now = time.Elapsed.TotalSeconds, frame = now - last;
        last = now;
        if (QEL_Hero.IsRunActive) player?.PlayFrame();
        Frame.Step((float)frame);
        Frame.DrawOverlay();
        player?.RecordNewObjects();
    }

    private void Wait(double seconds)
    {
        for (double end = time.Elapsed.TotalSeconds + seconds; time.Elapsed.TotalSeconds < end;) Step();
    }

    private void Until(string description, Func<bool> condition, Action? action = null)
    {
        double end = time.Elapsed.TotalSeconds + Patience + seconds, nextAction = 0;
        while (!condition())
        {
            double now = time.Elapsed.TotalSeconds;
            if (now > end) throw new TimeoutException(string.Create(CultureInfo.InvariantCulture, $"racer {number + 1} has waited too long for {description} (screen {QEL_GameView.CurrentScreen}, top dialog {Dialogs.Topmost?.Name})"));
            if (action is not null && now > nextAction)
            {
                nextAction = now + 1.5;
                action();
            }
            Step();
        }
    }

    private static void Press(Key key)
    {
        Input.PressKey(key);
        Input.ReleaseKey(key);
    }

    private static void Tap(string widget)
    {
        if (Scene.Find(widget)?.Get<Widget>() is not { } found) return;
        Vector2 at = found.GetScreenPosition();
        Input.AddTouch(new(0, TouchPhase.Began, at, 1));
        Input.AddTouch(new(0, TouchPhase.Ended, at, 1));
    }
}
