using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Runs of simulated players, with the same random numbers each time. They only change if the game changes, so <see cref="Comparison"/> plays them with
/// two versions of the game.
/// </summary>
internal static class RecordedRuns
{
    private const int FramesPerSecond = 60, FramesBetweenReports = 10;
    private const int LessonSeconds = 40, MaxSecondsWithoutPlayer = 200, ChaseSeconds = 420, RaceSeconds = 60, RandomTapsSeconds = 300;

    private static readonly SettableCalendar calendar = new();

    private static PelloranGame Game => PelloranGame.Current;

    /// <summary>All runs by their names. Long ones come first, so that at the end all processors have something to do.</summary>
    internal static readonly Dictionary<string, Action> All = new()
    {
        ["chase 1"] = static () => PlayChase(1),
        ["chase 2"] = static () => PlayChase(2),
        ["chase 3"] = static () => PlayChase(3, hasPowerUps: true),
        ["levels 5 to 9"] = static () => PlayLevels(5, 9),
        ["levels 10 to 14"] = static () => PlayLevels(10, 14),
        ["levels 15 to 19"] = static () => PlayLevels(15, 19),
        ["levels 20 to 24"] = static () => PlayLevels(20, 24),
        ["levels 25 to 29"] = static () => PlayLevels(25, 29),
        ["levels 30 to 34"] = static () => PlayLevels(30, 34),
        ["levels 100 to 104"] = static () => PlayLevels(100, 104),
        ["without player 1"] = static () => PlayWithoutPlayer(6, 10, 21),
        ["without player 2"] = static () => PlayWithoutPlayer(8, 18, 24, 25),
        ["daily challenges"] = PlayDailyChallenges,
        ["races"] = PlayRaces,
        ["race with opponents"] = PlayRaceWithOpponents,
        ["random taps 1"] = static () => TapRandomly(1),
        ["random taps 2"] = static () => TapRandomly(2),
        ["random taps 3"] = static () => TapRandomly(3),
        ["lessons"] = PlayLessons,
    };

    /// <summary>Plays a run, and reports the state of the game to <see cref="Comparison"/> several times per second.</summary>
    internal static void Play(string name)
    {
        if (!All.TryGetValue(name, out Action? play)) return; // the run is new in the other version
        calendar.PassedDays = name.Sum(static character => character); // each run has other random numbers, because they depend on the date
        Clock.TimeSource = calendar;
        Running.StartGame();
        play();
    }

    // ---- The runs

    private static void PlayLessons()
    {
        for (int seed = 1; seed <= 4; seed++)
            for (int lesson = 0; lesson < Lesson.LessonCount; lesson++)
            {
                Game.RunStarter.StartMission(lesson);
                PlaySeconds(LessonSeconds, new BeginnerBot(Game, seed, mistakeCount: seed % 3).PlayFrame);
            }
    }

    private static void PlayLevels(int firstLevel, int lastLevel)
    {
        Campaign.UnlockLevel(firstLevel);
        for (int level = firstLevel; level <= lastLevel; level++) PlayMission(RunKind.ForMapLevel(level));
    }

    private static void PlayDailyChallenges()
    {
        Campaign.UnlockLevel(UnlockedFeatures.ChallengesUnlockLevel);
        for (int day = 0; day < 8; day++, calendar.PassedDays++)
        {
            Game.Levels.DailyChallenges.TryLoadIfUnlocked();
            PlayMission(RunKind.ForDailyChallenge(day));
        }
    }

    private static void PlayMission(RunKind kind)
    {
        CreateBot(kind.LevelIndex).TryWinMission(kind, Step);
        PlaySeconds(4); // the result
    }

    // Plays missions that are lost because their time or distance is over. The hero follows the robber and nothing hurts him, but he does nothing else, and
    // the robber never gets tired.
    private static void PlayWithoutPlayer(params int[] levels)
    {
        Campaign.UnlockLevel(30);
        Game.IsAutoSteering = true;
        foreach (int level in levels)
        {
            Game.StartMissionWithoutDialog(level);
            for (int second = 0; second < MaxSecondsWithoutPlayer && !Game.Run.IsOver; second++)
            {
                PlaySeconds(1);
                if (Game.Run.HasRobber) Game.Run.Robber.Pace.RestoreFullEnergy();
            }
            PlaySeconds(8); // the result
        }
    }

    private static void PlayChase(int seed, bool hasPowerUps = false)
    {
        Campaign.UnlockLevel(30);
        Screens.GrantCoinsAndKeys();
        SkilledBot bot = CreateBot(seed);
        PowerUpKind nextPowerUp = PowerUpKind.Magnet;
        PlaySeconds(ChaseSeconds, () =>
        {
            bot.PlayFrame();
            if (Clock.FrameCount % (5 * FramesPerSecond) != 0) return;
            if (Game.Screens.CurrentScreen is GameScreen.Home or GameScreen.GameOver) Game.RunStarter.StartChase();
            else if (Game.Screens.CurrentScreen == GameScreen.Revive) Game.Screens.ReviveOfferDialog.ReviveWithKeys();
            else if (hasPowerUps && Game.Run.IsActive)
            {
                do nextPowerUp = nextPowerUp == PowerUpKind.SlowDown ? PowerUpKind.Magnet : nextPowerUp + 1;
                while (PowerUp.All[nextPowerUp - PowerUpKind.Magnet].GetDurationSeconds(Game.Profile.OwnedUpgrades) == 0);
                Game.Run.ActivePowerUps.Start(nextPowerUp);
            }
        });
    }

    private static void PlayRaces()
    {
        Campaign.UnlockLevel(30);
        foreach (int level in (int[])[5, 6, 7, 8, 9, 10, 11, 12, 20])
        {
            Game.Screens.OpenHomeScreen();
            Game.Screens.TestRaceLevel = level;
            Game.RaceManager.StartTestRace();
            PlaySeconds(RaceSeconds, new SkilledBot(Game, level).PlayFrame);
        }
    }

    private static void PlayRaceWithOpponents()
    {
        RaceMeasurement.StartRace();
        PlaySeconds(RaceSeconds + 30, RaceMeasurement.PlayFrame);
    }

    private static void TapRandomly(int seed)
    {
        if (seed > 1) Campaign.UnlockLevel(30);
        PlaySeconds(RandomTapsSeconds, new MonkeyTestBot(seed).PlayFrame);
    }

    private static SkilledBot CreateBot(int seed) => seed % 2 == 0 ? new AverageBot(Game, seed) : new SkilledBot(Game, seed);

    private static void PlaySeconds(int seconds, Action? controlHero = null)
    {
        for (int frame = 0; frame < seconds * FramesPerSecond && !App.ShouldExit; frame++)
        {
            controlHero?.Invoke();
            Step();
        }
    }

    // ---- The reports

    private static void Step()
    {
        Running.Step();
        if (Clock.FrameCount % FramesBetweenReports != 0) return;

        // Usually reports only checksums, because the descriptions are long. If a checksum differs, the comparison requests the description by its index.
        string[] descriptions = [DescribeRun(), DescribeScene()];
        Console.WriteLine($"{Clock.RealTime:0.0} {string.Join(' ', descriptions.Select(CalculateChecksum))}");
        while (Console.ReadLine() is { Length: > 0 } requestedIndex) Console.WriteLine(descriptions[requestedIndex[0] - '0'] + "\n");
    }

    private static string CalculateChecksum(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    // Describes everything that decides how the run continues, with one line for each subject.
    private static string DescribeRun()
    {
        Run run = Game.Run;
        (MissionProgress mission, RunScore score, PlacedObjects placed) = (run.MissionProgress, run.Score, run.PlacedObjects);
        List<string> lines =
        [
            $"screen {Game.Screens.CurrentScreen}, phase of the run {run.Phase}",
            $"hero {DescribeRunner(run.HeroPath, run.Lanes.LaneOffset)}, energy {run.Energy.Level:0.###}, {Game.Hero.AnimationState}",
            $"mission {mission.ProgressTowardsTarget} done, {mission.PassedObjectCount} objects passed",
            $"score {score.Points}, {score.CoinCount} coins",
            $"player {string.Join(", ", Enum.GetValues<Currency>().Select(static currency => $"{currency} {Wallet.GetAmount(currency)}"))}",
        ];
        if (run.HasRobber && run.Robber is { Path: { } robberPath } robber)
            lines.Add($"robber {DescribeRunner(robberPath, robber.LaneOffset)}, energy {robber.EnergyLevel:0.###}, {robber.AnimationControl?.AnimationState}");
        if (Game.Town.Attackers.Current is { Path: { } attackerPath } attacker)
            lines.Add($"attacker {DescribeRunner(attackerPath, 0)}, {attacker.AttackKind}");
        List<StreetObject>[] objectLists = [placed.PitsAndBuildingSites, placed.Obstacles, placed.Coins, placed.MissionItems, placed.PowerUps];
        lines.AddRange(objectLists.SelectMany(static list => list).Select(DescribeStreetObject).Order(StringComparer.Ordinal));
        return string.Join('\n', lines);
    }

    private static string DescribeRunner(RunnerPath path, float laneOffset) =>
        $"on street {path.CurrentStreetIndex}{(path.IsStreetReversed ? " reversed" : "")} at {path.DistanceOnStreet:0.###}, lane {laneOffset:0.###}, speed {path.Speed:0.###}";

    private static string DescribeStreetObject(StreetObject item) =>
        $"{item.Kind} {item.Id} on street {item.StreetIndex} at {item.DistanceFromStreetStart:0.###}, lane {item.LaneOffset:0.###}{(item.IsPassed ? ", passed" : "")}";

    // Describes everything that the player sees and hears. The lines are sorted, because the order in which objects were created doesn't matter.
    private static string DescribeScene()
    {
        IEnumerable<string> sounds = SoundInstance.StartedSounds.Where(static sound => !sound.HasEnded)
            .Select(static sound => $"sound {sound.Clip.Name}, volume {sound.VolumeAtListener:0.##}");
        IEnumerable<string> objects = Scene.RootObjects.SelectMany(static root => DescribeObject(root, root.Name));
        return string.Join('\n', objects.Concat(sounds).Order(StringComparer.Ordinal));
    }

    private static IEnumerable<string> DescribeObject(SceneObject sceneObject, string path)
    {
        if (!sceneObject.IsActive) return [];
        IEnumerable<string> lines = sceneObject.Components.Select(DescribeComponent).OfType<string>()
            .Append($"position {Format(sceneObject.LocalPosition)}, rotation {Format(sceneObject.LocalEulerAngles)}, size {Format(sceneObject.LocalScale)}");
        return lines.Select(line => $"{path}: {line}").Concat(sceneObject.Children.SelectMany(child => DescribeObject(child, $"{path}/{child.Name}")));
    }

    private static string Format(Vector3 vector)
    {
        vector = Vector3.Round(vector * 1000) / 1000 + Vector3.Zero; // the sum turns -0 into 0
        return $"{vector.X:0.###} {vector.Y:0.###} {vector.Z:0.###}";
    }

    private static string Format(Color color) => $"{color.R:0.##} {color.G:0.##} {color.B:0.##} {color.A:0.##}";

    private static string? DescribeComponent(Component component) => component switch
    {
        Text text => $"text '{text.Value.ReplaceLineEndings(" ")}', colour {Format(text.Color)}{(text.IsEnabled ? "" : ", off")}",
        Image image => $"picture {image.Picture?.Name}, filled {image.FillAmount:0.##}, colour {Format(image.Color)}{(image.IsEnabled ? "" : ", off")}",
        Animator animator => $"animation {animator.CurrentStateName} {animator.StateProgress:0.##}, speed {animator.Speed:0.##}",
        MeshRenderer { Material.Color: var color } when color != Color.White => $"colour {Format(color)}",
        Camera camera => $"field of view {camera.FieldOfView:0.##}",
        _ => null,
    };
}
