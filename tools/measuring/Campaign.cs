using Engine;
using Game;

namespace Bench;

/// <summary>Simulated players who play through many levels, for example to find levels that are too hard.</summary>
internal static class Campaign
{
    private static RunStarter RunStarter => PelloranGame.Current.RunStarter;
    private static Screens Screens => PelloranGame.Current.Screens;

    private const int MaxAttempts = 5, FramesPerSecond = 60, FirstLevelWithChallenges = 12;

    private static PelloranGame Game => PelloranGame.Current;

    /// <summary>Plays the levels in order and then the daily challenges. Prints each one that isn't won in five tries.</summary>
    internal static void PlayLevels(int firstLevel, int lastLevel, int challengeCount)
    {
        var calendar = new SettableCalendar();
        Clock.TimeSource = calendar;
        Running.StartGame();
        UnlockLevel(firstLevel);
        int lostCount = 0;
        for (int level = firstLevel; level <= lastLevel; level++)
            if (!TryWin(RunKind.ForMapLevel(level))) lostCount++;

        PelloranGame.Current.Profile.MapProgress.UnlockLevelAfter(Math.Max(lastLevel, FirstLevelWithChallenges));
        for (int day = 0; day < challengeCount; day++, calendar.PassedDays++)
        {
            Game.Levels.DailyChallenges.TryLoadIfUnlocked();
            if (!TryWin(RunKind.ForDailyChallenge(day))) lostCount++;
        }
        Console.WriteLine($"{lastLevel - firstLevel + 1} levels, {challengeCount} daily challenges, {lostCount} not won");
    }

    // Unlocks a level. Also generates all levels before it, because later levels are derived from them.
    internal static void UnlockLevel(int level)
    {
        if (level >= Lesson.LessonCount)
        {
            SaveData.Set(Constants.LessonsCompletedKey, 1);
            Game.Profile.UnlockedFeatures.Load();
        }
        Game.Profile.MapProgress.UnlockLevelAfter(level);
        SaveData.SaveTogether(() =>
        {
            for (int previousLevel = Game.Levels.LevelSequence.PredefinedLevelCount; previousLevel < level; previousLevel++)
                Game.Levels.LevelGenerator.GenerateLevel(Game.Levels.LevelSequence.GetLevelKind(previousLevel));
        });
    }

    private static bool TryWin(RunKind kind)
    {
        string results = "";
        bool isWon = false;
        for (int attempt = 0; attempt < MaxAttempts && !isWon; attempt++)
        {
            double startTime = Clock.SceneTime;
            isWon = new SkilledBot(Game, kind.LevelIndex + attempt).TryWinMission(kind, Running.Step);
            results += $" {(isWon ? "won" : "lost")} after {Clock.SceneTime - startTime:0} s,";
        }
        if (!isWon || Environment.GetEnvironmentVariable("EACH") is not null)
            Console.WriteLine($"{(kind.IsDailyChallenge ? "challenge" : "level")} {kind.LevelIndex}, {Game.Run.MissionType} {Game.Run.Mission.Variant}:{results.TrimEnd(',')}");
        return isWon;
    }

    /// <summary>Lets a number of beginners play the first three lessons, and prints how many win each lesson at the first try.</summary>
    internal static void PlayLessons(int beginnerCount)
    {
        Running.StartGame();
        for (int lesson = Lesson.ChaseLevelIndex; lesson <= Lesson.KickLevelIndex; lesson++)
        {
            (double Min, double Max)[] reactionTimes = [(0.3, 2.1), (1, 4), (4, 20)];
            foreach ((double minReactionSeconds, double maxReactionSeconds) in reactionTimes)
            {
                int winCount = 0;
                for (int seed = 1; seed <= beginnerCount; seed++)
                    if (new BeginnerBot(Game, seed, minReactionSeconds, maxReactionSeconds).TryWinMission(RunKind.ForMapLevel(lesson), Running.Step))
                        winCount++;
                Console.WriteLine($"lesson {lesson}, {minReactionSeconds} to {maxReactionSeconds} s after the hand: {winCount} of {beginnerCount} won");
            }
        }
    }

    /// <summary>Plays each level several times, each time as if it were the first time. Prints how often it is won.</summary>
    internal static void TestLevels(bool isAverage, int firstLevel, int lastLevel, int runCount)
    {
        Running.StartGame();
        UnlockLevel(firstLevel);
        const StoredDataType dataType = StoredDataType.Level;
        for (int level = firstLevel; level <= lastLevel; level++)
        {
            PelloranGame.Current.Profile.MapProgress.UnlockLevelAfter(level);
            byte[]? newLevelData = null;
            List<double> winSeconds = [];
            for (int seed = 1; seed <= runCount; seed++)
            {
                double startTime = Clock.SceneTime;
                // A copy, because the encryption changes the array.
                if (newLevelData is not null)
                    Game.Levels.StoredMapLevels.UpdateRow(level, dataType, ByteObfuscation.EncodeInPlace([.. newLevelData]));
                Game.Levels.StoredMapLevels.UpdateRow(level, StoredDataType.PlacedObjects, []); // lost objects are placed again
                SkilledBot bot = isAverage ? new AverageBot(Game, 100 * level + seed) : new SkilledBot(Game, 100 * level + seed);
                if (bot.TryWinMission(RunKind.ForMapLevel(level), () =>
                {
                    newLevelData ??= Game.Levels.StoredMapLevels.FindData(level, dataType);
                    Running.Step();
                })) winSeconds.Add(Clock.SceneTime - startTime);
            }
            Console.WriteLine($"level {level}, {Game.Run.MissionType} {Game.Run.Mission.Variant}: {winSeconds.Count} of {runCount} won in {winSeconds.DefaultIfEmpty().Average():0} s, {winSeconds.DefaultIfEmpty().Max():0} s at most{(4 * winSeconds.Count < runCount ? "  <- too hard" : "")}");
            // Keeps the database small, so that the next level is as fast as for a new player.
            Game.Levels.StoredMapLevels.UpdateRow(level, dataType, []);
        }
    }

    /// <summary>Catches all ten robbers, once with hits by balls and bottles and once without, and prints how long each one takes. Nothing hurts the hero.</summary>
    internal static void MeasureChases(int chaseCount)
    {
        Running.StartGame();
        double secondsWithHits = MeasureCatches(chaseCount, canAttack: true), secondsWithoutHits = MeasureCatches(chaseCount, canAttack: false);
        Console.WriteLine($"ten robbers take {secondsWithHits:0} s, without a hit {secondsWithoutHits:0} s: {secondsWithHits / secondsWithoutHits:0.00}");
    }

    private static double MeasureCatches(int chaseCount, bool canAttack)
    {
        double[] secondsPerRobber = new double[Game.Town.Robbers.Profiles.Count];
        for (int seed = 1; seed <= chaseCount; seed++)
        {
            Screens.OpenHomeScreen();
            RunStarter.StartChase();
            var bot = new SkilledBot(Game, seed) { ShouldAttackRobber = canAttack };
            while (Screens.CurrentScreen != GameScreen.GameOver)
            {
                Running.ProtectHero();
                bot.PlayFrame();
                Running.Step();
                if (Game.Run.IsActive) secondsPerRobber[Game.Run.RobberIndex] += Clock.DeltaTime / chaseCount;
            }
        }
        Console.WriteLine($"{(canAttack ? "with hits" : "without")}: {string.Join(' ', secondsPerRobber.Select(static seconds => $"{seconds:0}"))} s");
        return secondsPerRobber.Sum();
    }

    /// <summary>Swipes and taps at random for a number of game hours, and prints errors.</summary>
    internal static void PlayRandomly(int hours)
    {
        int errorCount = 0;
        Log.LineWritten += (level, line) =>
        {
            if (level != LogLevel.Error) return;
            errorCount++;
            Console.WriteLine(line);
        };
        Running.StartGame();
        var bot = new MonkeyTestBot(seed: 1);
        for (int hour = 1; hour <= hours; hour++)
        {
            for (int frame = 0; frame < 3600 * FramesPerSecond; frame++)
            {
                bot.PlayFrame();
                Running.Step();
            }
            Console.WriteLine($"{hour} h: {errorCount} errors, {bot.LongestWaitAfterRunSeconds:0.0} s at most from the end of a run to its next screen");
        }
    }
}
