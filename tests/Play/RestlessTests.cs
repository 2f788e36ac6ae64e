using System.Globalization;
using Engine;
using Game;
using static Game.GameScreen;

namespace Tests.Play;

/// <summary>
/// Lets a simulated child play with the whole game, and sometimes kills the game. Whatever the child does, the game must continue without
/// an error, with music and with everything that the player owns, and the home screen must be reachable from everywhere. No dialog may
/// open on top of another, and no run may pay twice. `HOURS=24 ./test --filter Restless` continues with more and more children.
/// </summary>
public sealed class RestlessTests : ScreenGame
{
    private const double MaxVisitSeconds = 100, MaxSilentSeconds = 12, MaxSecondsToResult = 10, MaxSearchSeconds = 45;

    private static readonly double hoursToPlay = double.Parse(Environment.GetEnvironmentVariable("HOURS") ?? "0", CultureInfo.InvariantCulture);

    // Screens that sell something or follow a run. Only there may the player own less than before.
    private static readonly GameScreen[] screensWithPossibleLoss =
    [
        GameScreen.Shop, CharacterMenu, Revive, Countdown, RaceLobby, GameOver,
        MissionWon,
    ];

    private MonkeyTestBot childBot = null!;
    private UnreliableServer? server;
    private int childSeed;
    private double silentSeconds;
    private int runPaymentCount, videoPaymentCount;

    // Everything that the player owns, as numbers. The first three are coins, keys and lives.
    private static int[] OwnedAmounts =>
    [
        Wallet.GetAmount(Currency.Coin), Wallet.GetAmount(Currency.Key), Wallet.GetAmount(Currency.Life), Profile.MapProgress.HighestUnlockedLevel,
        .. Enum.GetValues<UpgradeKind>().Select(Profile.OwnedUpgrades.GetLevel),
        .. PlayableCharacter.All.Select(static (_, characterIndex) => Profile.OwnedCharacters.Contains(characterIndex) ? 1 : 0),
        Profile.WheelSpins.Count,
        .. Town.Robbers.Statistics.Select(static robber => robber.CatchCount),
    ];

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    [InlineData(4, false)]
    [InlineData(2, true)]
    [InlineData(4, true)]
    public void Game_continues_whatever_a_child_does(int seed, bool isOnline)
    {
        double playedSeconds = 0;
        string playerFolder = PlayerFiles.FolderPath;
        do
        {
            Start.ResetGame();
            PlayerFiles.FolderPath = Directory.CreateDirectory(Path.Combine(playerFolder, $"{seed}")).FullName;
            server = isOnline ? new(seed) : null;
            playedSeconds += PlayFor(6 * MaxVisitSeconds, seed);
            seed += 4;
        }
        while (playedSeconds < hoursToPlay * 3600 / 4);
    }

    // Lets the child play, visit by visit. Between two visits, the game is often killed and the date changes. Returns the seconds played.
    private double PlayFor(double seconds, int seed)
    {
        childSeed = seed;
        StartGame();
        if (seed % 2 == 0) UnlockLevelsAndAddMoney(seed);
        childBot = new(seed);
        bool skipsVideos = seed % 8 < 4; // the other children watch videos to the end
        var random = new SeededRandom(seed);
        double playedSeconds = 0;
        while (playedSeconds < seconds)
        {
            OpenRandomScreen(random);
            double visitSeconds = random.Next(0, 2) == 0 ? MaxVisitSeconds : random.Next(1, (int)MaxVisitSeconds) / 3.0;
            double visitEnd = Clock.RealTime + visitSeconds;
            while (Clock.RealTime < visitEnd && !App.ShouldExit)
            {
                if (!FullScreenCover.IsShown || skipsVideos) childBot.PlayFrame();
                StepAndCheck();
                playedSeconds += FrameSeconds;
            }
            if (App.ShouldExit || random.Next(0, 2) == 0) KillAndRestartGame();
            GoHome();
            SystemTime.Now += TimeSpan.FromHours(random.Next(-30, 60));
        }
        return playedSeconds;
    }

    // The open dialogs that the player hasn't requested.
    private static SceneObject[] UnrequestedDialogs
    {
        get
        {
            return
            [
                .. new[]
                {
                    Screens.RatingDialog.Object, Screens.AchievementDialog.Object, Screens.ActivitySuggestionDialog.Object, Screens.UpgradeSuggestionDialog.Object,
                    Screens.GreetingScreen.Object, HomeScreen.Object.GetWidget("UpdateAlert"), HomeScreen.Object.GetWidget("ChaseUnlockedAlert"),
                    HomeScreen.Object.GetWidget("MultiPlayerUnlockedAlert"), HomeScreen.Object.GetWidget("DailyChallengeUnlockedAlert"),
                }.Where(static dialog => dialog.IsVisible),
            ];
        }
    }

    private void StartGame()
    {
        server?.PrepareGameStart();
        if (server is not null)
        {
            Services.Adverts = new BuiltInAdverts();
            GamePlatform.IsSignedIn = true;
        }
        OpenHomeScreen();
        if (server is null) return;
        SetRemoteSetting("rateit_levels", string.Join('~', Enumerable.Range(1, 100))); // asks for a rating after each win
        Screens.RatingRequest.ApplyRemoteSettings(Online.RemoteSettings);
    }

    private static void UnlockLevelsAndAddMoney(int seed)
    {
        UnlockAllKindsOfRuns();
        UnlockLevel(11 + seed % 90);
        Wallet.Add(Currency.Coin, 100_000);
        Wallet.Add(Currency.Key, 50);
        SaveData.Save();
    }

    // Starts a run or opens another screen, because the child would rarely get there by itself.
    private void OpenRandomScreen(SeededRandom random)
    {
        int choice = random.Next(0, 4);
        if (choice == 0)
        {
            if (server is null) return;
            if (random.Next(0, 2) == 0) StartRace();
            else PressButton("FB_Icon_Logged"); // the list of friends
            return;
        }
        if (choice == 1) RunStarter.StartChase();
        else if (choice == 2) RunStarter.StartMission(random.Next(0, 60));
        // The child rarely reaches the end of a run, so a good player plays it up to the result.
        else new SkilledBot(Game, random.Next(0, 100)).TryWinMission(RunKind.ForMapLevel(Profile.MapProgress.HighestUnlockedLevel - 1), StepAndCheck);
    }

    private void StartRace()
    {
        foreach (string buttonName in (string[])["MultiPlayerBtn", "PLAY_Btn"])
        {
            PressButton(buttonName);
            if (Scene.Find("SignInAlert") is not null) PressKey(Key.Back);
            StepSeconds(0.5);
        }
        for (double latestStart = Clock.RealTime + MaxSearchSeconds; Clock.RealTime < latestStart && !RaceManager.CurrentRace.IsInRace;)
            StepAndCheck(); // the child would press Cancel
    }

    private static void PressButton(string name)
    {
        if (Scene.Find(name) is { } widget) TapWidget(widget);
        StepSeconds(1);
    }

    private void StepAndCheck()
    {
        int[] ownedBefore = OwnedAmounts;
        GameScreen screenBefore = Screens.CurrentScreen;
        SceneObject? dialogBefore = TopmostDialog;
        SceneObject[] unrequestedBefore = UnrequestedDialogs;
        server?.Step(FrameSeconds);
        TestGame.StepFrames();
        AssertHolds(LoggedErrors.Count == 0, string.Join("\n", LoggedErrors.Take(3)));
        CheckDialogs(dialogBefore, unrequestedBefore);
        AssertHolds(childBot.LongestWaitAfterRunSeconds < MaxSecondsToResult, "no result follows after a run");
        CheckMusic();
        CheckPossessions(ownedBefore, screenBefore);
    }

    private void CheckDialogs(SceneObject? dialogBefore, SceneObject[] unrequestedBefore)
    {
        // These may be open together: home, settings, friends, adding a friend, the nickname, and the dialog about a missing network.
        AssertHolds(Scene.RootObjects.Count(static top => top.IsVisible && top.Get<Canvas>() is { KeyboardCursorPicture: not null }) <= 6,
            "too many panels are open");
        SceneObject[] newDialogs = [.. UnrequestedDialogs.Except(unrequestedBefore)];
        bool wasDialogOpen = dialogBefore is { IsVisible: true } && dialogBefore != Screens.CurrentScreenProperties.GetPanel(Screens)?.Object;
        AssertHolds(newDialogs.Length == 0 || newDialogs.Length == 1 && !wasDialogOpen,
            $"on top of {dialogBefore?.Path} opened {string.Join(" and ", newDialogs.Select(static dialog => dialog.Path))}");
        AssertHolds(Screens.HomeScreen.IsVisible == (Screens.CurrentScreen == Home && !Screens.LuckyWheel.IsOpen),
            "home is on with another screen, or no screen at all");
    }

    private void CheckMusic()
    {
        // The dialog before a mission has no music.
        bool mayBeSilent = App.IsInBackground || FullScreenCover.IsShown || Game.Run.IsPaused || !Profile.Settings.IsMusicOn
            || Screens.CurrentScreen == MissionInfo;
        silentSeconds = mayBeSilent || Sounds.Music.Source.IsPlaying ? 0 : silentSeconds + FrameSeconds;
        AssertHolds(silentSeconds < MaxSilentSeconds, "the music doesn't play");
    }

    // Checks that the player still owns everything, except on screens on which the player can pay or lose something.
    private void CheckPossessions(int[] ownedBefore, GameScreen screenBefore)
    {
        int[] ownedNow = OwnedAmounts;
        CountRunPayments(ownedNow[0] - ownedBefore[0]);
        if (screensWithPossibleLoss.Contains(screenBefore) || screensWithPossibleLoss.Contains(Screens.CurrentScreen)) return;

        bool hasCoins = ownedNow[0] >= ownedBefore[0];
        bool hasKeys = ownedNow[1] >= ownedBefore[1];
        // A life may be withheld during a run, in case the player doesn't come back to it.
        bool hasLives = ownedNow[2] >= ownedBefore[2] || Screens.CurrentScreenProperties.BelongsToRun;
        AssertHolds(hasCoins && hasKeys && hasLives,
            $"the player has lost something: {string.Join(' ', ownedBefore)} became {string.Join(' ', ownedNow)}");
    }

    // Counts how often a run pays. The result shows the coins of the run, or twice as many after a video.
    private void CountRunPayments(int addedCoins)
    {
        if (Run.Phase is RunPhase.MissionDialog or RunPhase.Robbery or RunPhase.Running) runPaymentCount = videoPaymentCount = 0;
        if (addedCoins == 0 || !Screens.CurrentScreenProperties.ShowsRunResult) return;
        if (addedCoins == Run.Score.CoinCount) runPaymentCount++;
        else if (2 * addedCoins == Run.Score.CoinCount) videoPaymentCount++;
        AssertHolds(runPaymentCount <= 1 && videoPaymentCount <= 1, $"a run pays its {addedCoins} coins again");
    }

    private void KillAndRestartGame()
    {
        int[] ownedBefore = OwnedAmounts;
        bool mayGain = Screens.LuckyWheel.IsOpen || Profile.WheelSpins.Count < 1 || server is not null;
        server?.IsReliable = true;
        Start.ResetGame();
        StartGame();
        int[] ownedNow = OwnedAmounts;
        // The player may own more afterwards: a prize of the wheel, a free
        // spin that became due during a long run, or rewards for new friends.
        AssertHolds(mayGain ? ownedNow.Zip(ownedBefore).All(static amounts => amounts.First >= amounts.Second) : ownedNow.SequenceEqual(ownedBefore),
            $"killed with {string.Join(' ', ownedBefore)}, the game restarts with {string.Join(' ', ownedNow)}");
        if (server is null) return;

        StepSeconds(5);
        AssertHolds(Online.Outbox is { GiftReceiverIds: [], AskedFriendIds: [], ClaimedGiftSenderIds: [], RemovedFriendIds: [] },
            $"changes to the list of friends haven't arrived: {Online.Outbox.Serialize()}");
        server.IsReliable = false;
    }

    // Goes home with the back key. Where that leads in a circle, presses a button that leaves or closes the screen.
    private void GoHome()
    {
        App.NotifyEnteredForeground();
        for (int i = 0; i < 60; i++)
        {
            StepSeconds(1.5);
            if (IsHomeScreenOpen) return;
            if (FindExitButton(i % 3 == 2) is { } button) TapWidget(button.Object);
            else if (TopmostDialog is null && !Screens.IsInRun) Tap(new(Screen.Width / 2f, Screen.Height / 2f));
            else PressKey(Key.Back);
        }
        AssertHolds(false, "there is no way home");
    }

    private static Button? FindExitButton(bool includesCloseButtons) => TopmostDialog?.FindAllInChildren<Button>().LastOrDefault(button =>
        TapDispatcher.CanTap(button) && (button.Object.Name is "QuitBtn" or "QuitOk" || includesCloseButtons && button.Object.Name.Contains("Close", StringComparison.Ordinal)));

    private void AssertHolds(bool isValid, string problem)
    {
        if (isValid) return;
        LoggedErrors.Clear();
        Assert.Fail($"child {childSeed}{(server is null ? "" : " online")}: {problem}\non {Screens.CurrentScreen} with {TopmostDialog?.Path} on top, after\n{childBot.LastActionsText}");
    }
}
