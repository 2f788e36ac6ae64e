/*
 * Plays one run twice and compares what each frame looked and sounded like. The first recording
 * follows a won mission, a lost chase, an abandoned race and a mission quit in pause; the second
 * follows a reset of the game. Both start from the same player files, because these are copied
 * after the earlier runs and before the first recording. Recording turns a frame into sorted lines
 * of text about the hero, the audible sounds and, at intervals, the visible scene. A bot plays all
 * runs through the same frame loop, which also moves the simulated race opponents.
 */
using System.Globalization;
using Engine;
using Game;
using static Game.GameScreen;

namespace Tests.Play;

/// <summary>
/// Checks that a run doesn't depend on the runs before it. With the same files and
/// random numbers, it must look, sound and end as after a restart of the game.
/// </summary>
public sealed class NextRunTests : ScreenGame
{
    /// <summary>
    /// A run that is still going after this time is compared up to here, plus the short recording
    /// that follows.
    /// </summary>
    private const double MaxRecordedSeconds = 100;
    /// <summary>
    /// The hero and the sounds are recorded in every frame, but the scene just in frames 0, 15, 30
    /// and so on.
    /// </summary>
    private const int FramesBetweenSceneRecords = 15;

    // These parts may differ: people and pigeons gather where the hero has been, the music alternates, leaderboards wait for the
    // network, and the companion with the bag has been animated since the home screen opened. The first robber has no shadow
    // in a town without houses, and a race without opponents shows neither a clock nor ranks.
    private static readonly string[] ignoredLineParts =
        ["Townspeople", "Pigeons", "sound bravo", "sound bg_", "sound town", "ResultBoard", "Heroine", "AI_Shadow", "Multiplayer_GameScreen"];

    /// <summary>
    /// The lambda reads the game clock at each call, so the service's time advances with the
    /// simulated frames and not with the computer's clock.
    /// </summary>
    private readonly LocalRoomService roomService = new(static () => 1000 + Clock.RealTime);
    /// <summary>
    /// Filled just while a race is played before the compared run. Play moves these racers in every
    /// frame, so they must be removed once that race is left.
    /// </summary>
    private readonly List<SimulatedRacer> opponents = [];

    /// <summary>
    /// The level means something else for each kind: a chase ignores it, a daily challenge takes it
    /// as the number passed to its start, and a race uses it as the test level.
    /// </summary>
    [Theory]
    [InlineData("chase", 0)]
    [InlineData("lesson", 3)]
    [InlineData("catch", 6)]
    [InlineData("hit", 7)]
    [InlineData("collect", 8)]
    [InlineData("daily", 0)]
    [InlineData("race", 5)]
    public void Run_is_the_same_after_other_runs_as_after_a_restart(string runKind, int level)
    {
        string originalFolder = PlayerFiles.FolderPath, folderAfterRuns = Path.Combine(originalFolder, "later"), folderAfterRestart = Path.Combine(originalFolder, "anew");
        PlayerFiles.FolderPath = Directory.CreateDirectory(folderAfterRuns).FullName;
        OpenGame();
        UnlockAllKindsOfRuns();
        UnlockLevel(41);
        WinMission();
        LoseChase();
        LeaveRace();
        QuitMissionInPause();
        // Saving must come before the copying, so that the copied files contain what the four runs
        // have changed. Copying must come before the recording, so that nothing the recorded run
        // writes gets into the second game.
        SaveData.Save();
        foreach (string file in Directory.EnumerateFiles(folderAfterRuns, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folderAfterRestart, Path.GetRelativePath(folderAfterRuns, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        double startTime = Clock.SceneTime;
        List<string[]> framesAfterRuns = RecordRun(runKind, level);

        Start.ResetGame();
        PlayerFiles.FolderPath = folderAfterRestart;
        OpenGame();
        while (Clock.SceneTime < startTime) StepFrames(); // starts at the same time, so that all times are rounded in the same way
        List<string[]> framesAfterRestart = RecordRun(runKind, level);
        PlayerFiles.FolderPath = originalFolder;

        // Compares the common frames first, so that a failure names the time of the first
        // difference and the lines found on one side alone. The lengths are checked afterwards,
        // which catches a run that ended sooner but was equal until then.
        for (int frame = 0; frame < Math.Min(framesAfterRestart.Count, framesAfterRuns.Count); frame++)
            Assert.True(framesAfterRestart[frame].SequenceEqual(framesAfterRuns[frame]), string.Join('\n',
                [$"{frame * FrameSeconds:0.0} s after the start, in a game after a restart:", .. framesAfterRestart[frame].Except(framesAfterRuns[frame]), "in a game after other runs:", .. framesAfterRuns[frame].Except(framesAfterRestart[frame])]));
        Assert.Equal(framesAfterRestart.Count, framesAfterRuns.Count);
    }

    /// <summary>
    /// Serves both starts, so that the two games get the same room service, server, sign-in and
    /// announced races.
    /// </summary>
    private void OpenGame()
    {
        Server.RoomServiceOverride = roomService;
        Server.SetCurrent("http://localhost", "", isLocal: true);
        OpenHomeScreen();
        GamePlatform.IsSignedIn = true;
        Profile.UnlockedFeatures.Races.MarkAsAnnounced();
    }

    // ---- The runs before the compared run

    private void WinMission()
    {
        BeginRun("collect", 8);
        Play(300, static () => Screens.CurrentScreen == MissionWon);
        GoHome();
    }

    /// <summary>
    /// Lets the bot run for 20 seconds, then forces a fall, because a skilled bot can't be relied
    /// on to lose. The result must appear within another 20 seconds.
    /// </summary>
    private void LoseChase()
    {
        BeginRun("chase", 0);
        Play(20);
        Run.Falls.LoseRunByFall(FallAnimation.Bumping);
        Play(20, static () => Screens.CurrentScreen == GameOver);
        GoHome();
    }

    private void LeaveRace()
    {
        SetRemoteSetting("mp_room_prob", "100~0~0"); // only rooms of the first size
        RaceManager.Settings.ApplyRemoteValues(Online.RemoteSettings);
        RaceManager.RaceChoice.LoadRoomSizeChances();
        opponents.Add(new(roomService, new(1), 8, 60, "Rival") { Level = 5 });
        TapWidget("MultiPlayerBtn");
        Play(1);
        TapWidget("PLAY_Btn");
        Play(60, static () => Game.Run.IsRace && Screens.CurrentScreen == InRun);
        Play(6);
        PressKey(Key.Back);
        Play(1);
        TapWidget("QuitOk");
        Play(5);
        // From here on, Play must not advance the rival of a race that the player has left.
        opponents.Clear();
        GoHome();
    }

    private void QuitMissionInPause()
    {
        BeginRun("catch", 6);
        Play(12);
        PressKey(Key.Back);
        Play(1);
        TapWidget("QuitBtn");
        GoHome();
    }

    /// <summary>
    /// Presses Back up to 30 times with a second of play after each, and not at all if home is
    /// already open. The final check stops the test if a run is still marked as started, since the
    /// next run must begin from home.
    /// </summary>
    private void GoHome()
    {
        for (int i = 0; i < 30 && !IsHomeScreenOpen; i++)
        {
            PressKey(Key.Back);
            Play(1);
        }
        Play(2);
        Assert.Equal((Home, false), (Screens.CurrentScreen, Run.HasStarted));
    }

    // ---- The compared run

    private static void BeginRun(string runKind, int level)
    {
        if (runKind == "race")
        {
            RaceManager.Lobby.Open();
            Screens.TestRaceLevel = level;
            // The lobby must be open and the level set before this call.
            RaceManager.StartTestRace();
        }
        else if (runKind == "chase") RunStarter.StartChase();
        else if (runKind == "daily" && Levels.DailyChallenges.TryLoadIfUnlocked()) RunStarter.StartDailyChallenge(level);
        else RunStarter.StartMission(level);
    }

    /// <summary>
    /// Plays until the condition holds or the time is over. The condition is checked before each
    /// frame, so no frame is played if it already holds.
    /// </summary>
    private void Play(double seconds, Func<bool>? isFinished = null, Action? onFrame = null)
    {
        var bot = new SkilledBot(Game);
        for (int frame = 0; frame < seconds / FrameSeconds && isFinished?.Invoke() != true; frame++)
        {
            foreach (SimulatedRacer opponent in opponents) opponent.AdvanceRaceTo(Clock.RealTime);
            bot.PlayFrame();
            StepFrames();
            onFrame?.Invoke();
        }
        // Without a condition the value is null, which passes; false means that the time ran out
        // and fails. Recordings skip this check, because they may end at their time limit.
        if (onFrame is null) Assert.NotEqual(false, isFinished?.Invoke());
    }

    private List<string[]> RecordRun(string runKind, int level)
    {
        PelloranGame.RandomNumbers.ReseedDefaultGenerator(); // the same each time, because the seed depends on the time of day
        List<string[]> frames = [];
        BeginRun(runKind, level);
        Play(MaxRecordedSeconds, static () => Screens.CurrentScreen is MissionWon or GameOver, RecordFrame);
        // Goes on after the end of the run, so that the result screen is compared too.
        Play(3, onFrame: RecordFrame);
        return frames;

        void RecordFrame()
        {
            IEnumerable<string> lines = [DescribeHero(), .. DescribeSounds()];
            if (frames.Count % FramesBetweenSceneRecords == 0)
                lines = lines.Concat(Scene.RootObjects.Where(static top => top.IsVisible).SelectMany(static top => top.FindAllInChildren<Component>())
                    .Select(DescribeComponent).OfType<string>());
            // Sorting makes the order in which objects and sounds are listed irrelevant. The lines
            // are evaluated here, within the frame that they describe.
            frames.Add([.. lines.Where(static line => !Array.Exists(ignoredLineParts, line.Contains)).Order(StringComparer.Ordinal)]);
        }
    }

    private static string DescribeHero()
    {
        Animator animator = Hero.AnimationControl.Animator!;
        Camera camera = Camera.Main!;
        // Rounding sets the tolerance: positions of 1.2341 and 1.2344 both become 1.234 and count
        // as equal.
        return FormatInvariant($"{Screens.CurrentScreen} {Run.Phase}: {Hero.Model.Position:0.000} {animator.CurrentStateName} {animator.StateProgress:0.00} {animator.Speed:0.00}, seen from {camera.Object.Position:0.00} {camera.FieldOfView:0}; {Wallet.GetAmount(Currency.Coin)} coins, {Run.Score.Points} points");
    }

    private static IEnumerable<string> DescribeSounds() =>
        SoundInstance.StartedSounds.Where(static sound => !sound.HasEnded && !sound.IsPaused && sound.VolumeAtListener > 0)
            .Select(static sound => FormatInvariant($"sound {sound.Clip.Name} {sound.VolumeAtListener:0.00} {sound.Pitch:0.00}"));

    // Describes a visible component. Digits are left out, because it doesn't matter
    // which of several equal objects is used. Pooled objects are far below the town.
    private static string? DescribeComponent(Component component)
    {
        if (component.Object.Position.Y < -50) return null;
        // For example, "Town/Coin(Clone)12" becomes "Town/Coin".
        string path = string.Concat(component.Object.Path.Where(static letter => !char.IsAsciiDigit(letter))).Replace("(Clone)", "", StringComparison.Ordinal);
        // Other components, and disabled texts and images, give null, which the caller filters
        // out.
        return component switch
        {
            MeshRenderer mesh => FormatInvariant($"{path} {component.Object.Position:0.0} {component.Object.LocalScale:0.0} {mesh.Material.Name} {mesh.Material.Color.RgbaBytes:x} {mesh.OutlineColor.RgbaBytes:x}"),
            Animator animator => FormatInvariant($"{path} {animator.CurrentStateName} {animator.StateProgress:0.0} {animator.Speed:0.00}"),
            Text { IsEnabled: true } text => FormatInvariant($"{path} '{text.Value}' {text.Color.RgbaBytes:x} {text.Alpha:0.0} {text.AnchoredPosition:0}"),
            Image { IsEnabled: true } image => FormatInvariant($"{path} {image.Color.RgbaBytes:x} {image.Alpha:0.0} {image.FillAmount:0.00} {image.AnchoredPosition:0}"),
            _ => null,
        };
    }

    /// <summary>
    /// Taking a FormattableString delays the formatting until the culture is chosen, so 0.5 isn't
    /// written as "0,5" on some computers.
    /// </summary>
    private static string FormatInvariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
