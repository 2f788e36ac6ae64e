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

    /// <summary>Plays each level several times, each time as if it were the first time. Prints a row of results for each level.</summary>
    internal static void TestLevels(bool isAverage, int firstLevel, int lastLevel, int runCount)
    {
        Running.StartGame();
        UnlockLevelWithResults(firstLevel);
        RunStatistics.PrintHeader();
        for (int level = firstLevel; level <= lastLevel; level++)
        {
            Mission newLevel = Game.Levels.PlayedLevels.GetOrCreate(level);
            var statistics = new RunStatistics($"mission {level + 1}, {GetName(newLevel.Kind)}");
            for (int seed = 1; seed <= runCount; seed++)
            {
                Game.Levels.StartStreets.ChooseStreetFor(newLevel);
                Game.Levels.PlayedLevels.Store(level, newLevel);
                Game.Levels.StoredMapLevels.DeleteStreetObjects(level); // a lost item is placed again
                bool isWon = CreateBot(isAverage, 100 * level + seed).TryWinMission(RunKind.ForMapLevel(level), Running.Step);
                statistics.Add(Game.Run, isWon, Game.Run.ElapsedRunSeconds);
            }
            statistics.PrintRow();
            StoreWinAtSecondTry(level);
        }
    }

    /// <summary>Plays a new daily challenge each day. Prints a row of results for each kind of challenge.</summary>
    internal static void TestDailyChallenges(bool isAverage, int dayCount)
    {
        var calendar = new SettableCalendar();
        Clock.TimeSource = calendar;
        Running.StartGame();
        UnlockLevelWithResults(FirstLevelWithChallenges);
        SortedDictionary<string, RunStatistics> statisticsByKind = [];
        for (int day = 0; day < dayCount; day++, calendar.PassedDays++)
        {
            Game.Levels.DailyChallenges.TryLoadIfUnlocked();
            bool isWon = CreateBot(isAverage, day).TryWinMission(RunKind.ForDailyChallenge(day), Running.Step);
            string name = GetName(Game.Run.Mission.Kind);
            statisticsByKind.TryAdd(name, new(name));
            statisticsByKind[name].Add(Game.Run, isWon, Game.Run.ElapsedRunSeconds);
        }
        RunStatistics.PrintHeader();
        foreach (RunStatistics statistics in statisticsByKind.Values) statistics.PrintRow();
    }

    /// <summary>Plays chases until the hero falls or gets tired. Prints a row of results for each robber.</summary>
    internal static void TestChases(bool isAverage, int chaseCount)
    {
        Running.StartGame();
        RunStatistics[] statisticsByRobber = [.. Game.Town.Robbers.Profiles.Select(static (_, index) => new RunStatistics($"robber {index + 1}"))];
        for (int seed = 1; seed <= chaseCount; seed++)
        {
            Screens.OpenHomeScreen();
            RunStarter.StartChase();
            Run run = Game.Run;
            double seconds = 0;
            run.EventHappened += runEvent =>
            {
                if (runEvent != RunEvent.RobberCaught) return;
                statisticsByRobber[run.RobberIndex].Add(run, isWon: true, seconds);
                seconds = 0;
            };
            for (SkilledBot bot = CreateBot(isAverage, seed); Screens.CurrentScreen != GameScreen.GameOver; Running.Step())
            {
                bot.PlayFrame();
                if (run.IsActive) seconds += Clock.DeltaTime;
            }
            if (!run.IsLastRobberCaught) statisticsByRobber[run.RobberIndex].Add(run, isWon: false, seconds);
        }
        RunStatistics.PrintHeader();
        foreach (RunStatistics statistics in statisticsByRobber) statistics.PrintRow();
    }

    private static SkilledBot CreateBot(bool isAverage, int seed) => isAverage ? new AverageBot(Game, seed) : new SkilledBot(Game, seed);

    // The section of LevelTables.txt that contains the values of a mission.
    private static string GetName(LevelKind kind) => $"{kind.Type} {kind.Variant}";

    // Unlocks a level for a player who has needed two tries for each level before it, because the hero's speed depends on the player's results.
    private static void UnlockLevelWithResults(int level)
    {
        UnlockLevel(Lesson.LessonCount);
        SaveData.SaveTogether(() =>
        {
            for (int previousLevel = Lesson.LessonCount; previousLevel < level; previousLevel++) StoreWinAtSecondTry(previousLevel);
        });
    }

    private static void StoreWinAtSecondTry(int levelIndex)
    {
        Mission level = Game.Levels.PlayedLevels.GetOrCreate(levelIndex);
        (level.FailedRunCount, level.StarCount) = (1, 1);
        Game.Levels.PlayedLevels.Store(levelIndex, level);
        Game.Profile.MapProgress.UnlockLevelAfter(levelIndex + 1);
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

    /// <summary>Swipes and taps at random for a number of game hours, or until the first error.</summary>
    internal static void PlayRandomly(int hours)
    {
        Running.StartGame();
        UnlockLevel(30); // otherwise the bot would hardly ever get beyond the first lesson
        var bot = new MonkeyTestBot(seed: 1);
        for (int hour = 1; hour <= hours; hour++)
        {
            for (int frame = 0; frame < 3600 * FramesPerSecond; frame++)
            {
                bot.PlayFrame();
                Running.Step();
            }
            Console.WriteLine($"{hour} h without errors, {bot.LongestWaitAfterRunSeconds:0.0} s at most from the end of a run to its next screen");
        }
    }
}
