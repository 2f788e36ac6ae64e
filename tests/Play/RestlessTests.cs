using System.Globalization;
using Engine;
using Game;
using static Game.ScreenModes;

namespace Tests.Play;

/// <summary>
/// Lets a simulated child play with the whole game, and sometimes kills the game. Whatever the child does, the game must continue without
/// an error, with music and with everything that the player owns, and the home screen must be reachable from everywhere. No dialog may
/// open on top of another, and no run may pay twice. `HOURS=24 ./test --filter Restless` continues with more and more children.
/// </summary>
public sealed class RestlessTests : ScreenGame
{
    private const double Visit = 100, LongestSilence = 12, LongestEnding = 10, LongestSearch = 45;

    private static readonly double hours = double.Parse(Environment.GetEnvironmentVariable("HOURS") ?? "0", CultureInfo.InvariantCulture);

    // Screens that sell something or follow a run. Only there may the player own less than before.
    private static readonly ScreenModes[] costly = [Screen_PurchaseScreen, Screen_Menu, Screen_SurviveScreen, Screen_CountDownScreen, Screen_MultiPlayer, Screen_GameOverScreen, Screen_MissionCompleted];

    private MonkeyTestBot child = null!;
    private UnreliableServer? server;
    private int number;
    private double silence;
    private int paidByRun, paidByFilm;

    private static int[] Owned =>
    [
        Wallet.GetAmount(Currency.Coin), Wallet.GetAmount(Currency.Key), Wallet.GetAmount(Currency.Life), QEL_GameView.pMapObj.getUnlockedLevel(),
        .. QEL_Constants.nUpgrade_CurState, .. QEL_GameView.ready_character_idx, Hero.nLuckyWheel_SpinCount, .. Hero.pQEL_CaughtDet.Select(static robber => robber.nCaughtCount),
    ];

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    [InlineData(4, false)]
    [InlineData(2, true)]
    [InlineData(4, true)]
    public void Game_continues_whatever_a_child_does(int seed, bool online)
    {
        double played = 0;
        string disk = PlayerFiles.FolderPath;
        do
        {
            Start.ResetGame();
            PlayerFiles.FolderPath = Directory.CreateDirectory(Path.Combine(disk, $"{seed}")).FullName;
            server = online ? new(seed) : null;
            played += PlayFor(6 * Visit, seed);
            seed += 4;
        }
        while (played < hours * 3600 / 4);
    }

    private double PlayFor(double seconds, int seed)
    {
        number = seed;
        Begin();
        if (seed % 2 == 0) UnlockMuch(seed);
        child = new(seed);
        bool leavesFilms = seed % 8 < 4; // the other children watch videos to the end
        var dice = new SeededRandom(seed);
        double played = 0;
        while (played < seconds)
        {
            SendOut(dice);
            for (double end = Clock.RealTime + (dice.Next(0, 2) == 0 ? Visit : dice.Next(1, (int)Visit) / 3.0); Clock.RealTime < end && !App.ShouldExit; played += FrameSeconds)
            {
                if (!FullScreenCover.IsShown || leavesFilms) child.PlayFrame();
                Step();
            }
            if (App.ShouldExit || dice.Next(0, 2) == 0) KillGame();
            GoHome();
            Calendar.Now += TimeSpan.FromHours(dice.Next(-30, 60));
        }
        return played;
    }

    // The open dialogs that the player hasn't requested.
    private static SceneObject[] UnrequestedDialogs
    {
        get
        {
            HomeScreenManager home = QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!;
            return
            [
                .. new[]
                {
                    QEL_GameView.RateItAlertCanvas, QEL_GameView.AchievementAlertCanvas, QEL_GameView.GameEndAlertCanvas, QEL_GameView.GameEndTypeInappCanvas,
                    QEL_GameView.StartupAlertCanvas, HomeScreenManager.UpdateAlert, HomeScreenManager.ChaseUnlockedAlert, home.Go_MultiPlayerUnlocked, home.Go_DailyChallengeUnlocked,
                }.Where(static dialog => dialog.IsVisible),
            ];
        }
    }

    private void Begin()
    {
        server?.Begin();
        if (server is not null) (Services.Adverts, ((RecordedGamePlatform)Services.GamePlatform).IsSignedIn) = (new BuiltInAdverts(), true);
        OpenHomeScreen();
        if (server is not null) QEL_GameView.rateitLevels = [.. Enumerable.Range(1, 100)]; // asks for a rating after each win
    }

    private static void UnlockMuch(int seed)
    {
        Hero.nTutorial = 1;
        QEL_GameView.pMapObj.levUnlockPoints(10 + seed % 90);
        Wallet.Add(Currency.Coin, 100_000);
        Wallet.Add(Currency.Key, 50);
        QEL_Preference.getInstance()._SaveAll();
    }

    // Starts a run or opens another screen, because the child would rarely get there by itself.
    private void SendOut(SeededRandom dice)
    {
        int where = dice.Next(0, 4);
        if (where == 0 && server is not null)
        {
            if (dice.Next(0, 2) == 0) Race();
            else Press("FB_Icon_Logged"); // the list of friends
        }
        if (where == 0) return;
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        if (where == 1) QEL_GameView.Chase_ButtonEvents();
        else if (where == 2) QEL_GameView.mission_ButtonEvents(dice.Next(0, 60));
        // The child rarely reaches the end of a run, so a good player plays it up to the result.
        else new SkilledBot(Hero, dice.Next(0, 100)).TryWinLevel(QEL_GameView.pMapObj.getUnlockedLevel() - 1, Step);
    }

    private void Race()
    {
        foreach (string button in (string[])["MultiPlayerBtn", "PLAY_Btn"])
        {
            Press(button);
            if (Scene.Find("SignInAlert") is not null) Key(global::Engine.Key.Back);
            StepSeconds(0.5);
        }
        for (double end = Clock.RealTime + LongestSearch; Clock.RealTime < end && !QEL_Hero.IsInRace;) Step(); // the child would press Cancel
    }

    private static void Press(string button)
    {
        if (Scene.Find(button)?.Get<Widget>() is { } found) Tap(found.GetScreenPosition());
        StepSeconds(1);
    }

    private void Step()
    {
        (int[] before, ScreenModes from, SceneObject? top, SceneObject[] openBefore) = (Owned, QEL_GameView.CurrentScreen, Dialogs.Topmost, UnrequestedDialogs);
        server?.Step(FrameSeconds);
        TestGame.Step();
        Holds(Errors.Count == 0, string.Join("\n", Errors.Take(3)));

        // These may be open together: home, settings, friends, adding a friend, the nickname, and the dialog about a missing network.
        Holds(Scene.RootObjects.Count(static top => top.IsVisible && top.Get<Canvas>() is { CursorPicture: not null }) <= 6, "too many panels are open");
        SceneObject[] opened = [.. UnrequestedDialogs.Except(openBefore)];
        bool covered = top is { IsVisible: true } && top != QEL_GameView.CurrentScreenProperties.GetPanel();
        Holds(opened.Length == 0 || opened.Length == 1 && !covered, $"on top of {top?.Path} opened {string.Join(" and ", opened.Select(static dialog => dialog.Path))}");
        Holds(QEL_GameView.HomeScreenCanvas.IsVisible == (QEL_GameView.CurrentScreen == Screen_HomeScreen && !QEL_GameView.bLuckyWheel), "home is on with another screen, or no screen at all");
        Holds(child.LongestWaitAfterRun < LongestEnding, "no result follows after a run");
        // The dialog before a mission has no music.
        bool quiet = App.IsInBackground || FullScreenCover.IsShown || QEL_Hero.bPauseButton || Hero.nMusic == (int)Toggles.Toggle_Off || QEL_GameView.CurrentScreen == Screen_MissionInfoScreen;
        silence = quiet || Hero._AudioSource.IsPlaying ? 0 : silence + FrameSeconds;
        Holds(silence < LongestSilence, "the music doesn't play");

        // A life may be withheld during a run, in case the player doesn't come back to it.
        int[] now = Owned;
        CountPays(now[0] - before[0]);
        Holds(costly.Contains(from) || costly.Contains(QEL_GameView.CurrentScreen) || now[0] >= before[0] && now[1] >= before[1] && (now[2] >= before[2] || QEL_GameView.CurrentScreenProperties.BelongsToRun),
            $"the player has lost something: {string.Join(' ', before)} became {string.Join(' ', now)}");
    }

    // Counts how often a run pays. The result shows the coins of the run, or twice as many after a video.
    private void CountPays(int coins)
    {
        if (Hero.Phase is RunPhase.MissionDialog or RunPhase.Robbery or RunPhase.Running) paidByRun = paidByFilm = 0;
        if (coins == 0 || !QEL_GameView.CurrentScreenProperties.IsRunResult) return;
        if (coins == QEL_Constants.nNoOfCollectedCoins) paidByRun++;
        else if (2 * coins == QEL_Constants.nNoOfCollectedCoins) paidByFilm++;
        Holds(paidByRun <= 1 && paidByFilm <= 1, $"a run pays its {coins} coins again");
    }

    private void KillGame()
    {
        (int[] before, bool gains) = (Owned, QEL_GameView.bLuckyWheel || Hero.nLuckyWheel_SpinCount < 1 || server is not null);
        server?.Reliable = true;
        Start.ResetGame();
        Begin();
        int[] now = Owned;
        // The player may own more afterwards: a prize of the wheel, a free
        // spin that became due during a long run, or rewards for new friends.
        Holds(gains ? now.Zip(before).All(static each => each.First >= each.Second) : now.SequenceEqual(before),
            $"killed with {string.Join(' ', before)}, the game restarts with {string.Join(' ', now)}");
        if (server is null) return;

        StepSeconds(5);
        Holds(Outbox.Current is { Sends: "", Asks: "", Claims: "", Removals: "" }, $"changes to the list of friends haven't arrived: {Outbox.Current.Serialize()}");
        server.Reliable = false;
    }

    // Goes home with the back key. Where that leads in a circle, presses a button that leaves or closes the screen.
    private void GoHome()
    {
        App.NotifyForeground();
        for (int i = 0; i < 60; i++)
        {
            StepSeconds(1.5);
            if (QEL_GameView.CurrentScreen == Screen_HomeScreen && Dialogs.Topmost == QEL_GameView.HomeScreenCanvas) return;
            if (Way(i % 3 == 2) is { } button) Tap(button.GetScreenPosition());
            else if (Dialogs.Topmost is null && !QEL_GameView.IsInRun) Tap(new(Screen.Width / 2f, Screen.Height / 2f));
            else Key(global::Engine.Key.Back);
        }
        Holds(false, "there is no way home");
    }

    private static Button? Way(bool closes) => Dialogs.Topmost?.FindAllInChildren<Button>().LastOrDefault(button =>
        TapDispatcher.CanTap(button) && (button.Object.Name is "QuitBtn" or "QuitOk" || closes && button.Object.Name.Contains("Close", StringComparison.Ordinal)));

    private void Holds(bool sound, string what)
    {
        if (sound) return;
        Errors.Clear();
        Assert.Fail($"child {number}{(server is null ? "" : " online")}: {what}\non {QEL_GameView.CurrentScreen} with {Dialogs.Topmost?.Path} on top, after\n{child.LastActions}");
    }
}
