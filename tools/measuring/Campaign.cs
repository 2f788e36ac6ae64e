using Engine;
using Game;

namespace Bench;

/// <summary>Simulated players who play through many levels, for example to find levels that are too hard.</summary>
internal static class Campaign
{
    private const int Tries = 5, FramesPerSecond = 60, FirstWithChallenges = 12;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    /// <summary>Plays the levels in order and then the daily challenges. Prints each one that isn't won in five tries.</summary>
    internal static void Play(int from, int to, int challenges)
    {
        var days = new Days();
        Clock.TimeSource = days;
        Running.Begin();
        Reach(from);
        int lost = 0;
        for (int level = from; level <= to; level++)
            if (!Wins(level)) lost++;

        QEL_GameView.bDailyChallenge = challenges > 0;
        QEL_GameView.pMapObj.levUnlockPoints(Math.Max(to, FirstWithChallenges));
        for (int day = 0; day < challenges; day++, days.Passed++)
        {
            Hero.bCanPlayDailyChallenges();
            QEL_GameView.nDailyChallengeCurIndex = day;
            if (!Wins(day)) lost++;
        }
        Console.WriteLine($"{to - from + 1} levels, {challenges} daily challenges, {lost} not won");
    }

    // Generates all previous levels, because later levels are derived from them.
    private static void Reach(int level)
    {
        if (level >= Hero.nTutorialLevelCount) Hero.nTutorial = 1;
        QEL_GameView.pMapObj.levUnlockPoints(level);
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            for (int before = Hero.nPreDefinedMissionLevelInfo.GetLength(0); before < level; before++)
            {
                (int kind, int variant) = Hero.GetMissionKind(before);
                Hero.pQEL_LevGenerator.LevelGenerationDatas(before, kind, variant);
            }
        });
    }

    private static bool Wins(int level)
    {
        string runs = "";
        for (int failed = 0; failed < Tries; failed++)
        {
            double began = Clock.SceneTime;
            bool won = new SkilledBot(Hero, level + failed).TryWinLevel(level, Running.Step);
            runs += $" {(won ? "won" : "lost")} after {Clock.SceneTime - began:0} s,";
            if (won) break;
        }
        bool wins = runs.Contains("won", StringComparison.Ordinal);
        if (!wins || Environment.GetEnvironmentVariable("EACH") is not null)
            Console.WriteLine($"{(QEL_GameView.bDailyChallenge ? "challenge" : "level")} {level}, {Hero.CurrentMissionType} {Hero.pMissionData.nBaseLevelIdx}:{runs.TrimEnd(',')}");
        return wins;
    }

    /// <summary>Lets a number of beginners play the first three lessons, and prints how many win each lesson at the first try.</summary>
    internal static void PlayLessons(int beginners)
    {
        Running.Begin();
        for (int lesson = Lesson.Chase; lesson <= Lesson.Kick; lesson++)
        {
            (double quickest, double slowest)[] kinds = [(0.3, 2.1), (1, 4), (4, 20)];
            foreach ((double quickest, double slowest) in kinds)
            {
                int won = 0;
                for (int seed = 1; seed <= beginners; seed++)
                    if (new BeginnerBot(Hero, seed, quickest, slowest).TryWinLevel(lesson, Running.Step)) won++;
                Console.WriteLine($"lesson {lesson}, {quickest} to {slowest} s after the hand: {won} of {beginners} won");
            }
        }
    }

    /// <summary>Plays each level several times, each time as if it were the first time. Prints how often it is won.</summary>
    internal static void TestLevels(bool ordinary, int from, int to, int tries)
    {
        Running.Begin();
        Reach(from);
        const int type = (int)SavingDataType.SDT_LevelInfo;
        for (int level = from; level <= to; level++)
        {
            QEL_GameView.pMapObj.levUnlockPoints(level);
            byte[]? fresh = null;
            List<double> wins = [];
            for (int seed = 1; seed <= tries; seed++)
            {
                double began = Clock.SceneTime;
                if (fresh is not null) Hero.pQelSavelevelData.updateTableInfo(level, type, QEL_EncodeDecode.encrypt([.. fresh])); // the method changes the array
                Hero.pQelSavelevelData.updateTableInfo(level, (int)SavingDataType.SDT_ObjPlacedInfo, []); // lost objects are placed again
                SkilledBot player = ordinary ? new AverageBot(Hero, 100 * level + seed) : new SkilledBot(Hero, 100 * level + seed);
                if (player.TryWinLevel(level, () =>
                {
                    fresh ??= Hero.pQelSavelevelData.getTableData(level, type);
                    Running.Step();
                })) wins.Add(Clock.SceneTime - began);
            }
            Console.WriteLine($"level {level}, {Hero.CurrentMissionType} {Hero.pMissionData.nBaseLevelIdx}: {wins.Count} of {tries} won in {wins.DefaultIfEmpty().Average():0} s, {wins.DefaultIfEmpty().Max():0} s at most{(4 * wins.Count < tries ? "  <- too hard" : "")}");
            Hero.pQelSavelevelData.updateTableInfo(level, type, []); // keeps the database small, so that the next level is as fast as for a new player
        }
    }

    /// <summary>Catches all ten robbers, with and without hits, and prints how long each one takes. Nothing hurts the hero.</summary>
    internal static void Chase(int chases)
    {
        Running.Begin();
        double with = CatchAll(chases, hits: true), without = CatchAll(chases, hits: false);
        Console.WriteLine($"ten robbers take {with:0} s, without a hit {without:0} s: {with / without:0.00}");
    }

    private static double CatchAll(int chases, bool hits)
    {
        double[] seconds = new double[Hero.pAIPlayerData.Count];
        for (int seed = 1; seed <= chases; seed++)
        {
            QEL_GameView.homeScreenButtonEvents();
            QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
            QEL_GameView.SetVisible(QEL_GameView.ChaseEndCanvas, false);
            QEL_GameView.Chase_ButtonEvents();
            var player = new SkilledBot(Hero, seed) { CanAttack = hits };
            while (QEL_GameView.CurrentScreen != ScreenModes.Screen_GameOverScreen)
            {
                Hero.bInvisibleMode = true;
                Hero.PlayerObj.nEnergyMeter = 1;
                player.PlayFrame();
                Running.Step();
                if (QEL_Hero.IsRunActive) seconds[Hero.nAIPlayerIndex] += Clock.DeltaTime / chases;
            }
        }
        Console.WriteLine($"{(hits ? "with hits" : "without")}: {string.Join(' ', seconds.Select(static each => $"{each:0}"))} s");
        return seconds.Sum();
    }

    /// <summary>Swipes and taps at random for a number of game hours, and prints errors.</summary>
    internal static void PlayRandomly(int hours)
    {
        int errors = 0;
        Log.LineWritten += (level, line) =>
        {
            if (level != LogLevel.Error) return;
            errors++;
            Console.WriteLine(line);
        };
        Running.Begin();
        var player = new MonkeyTestBot(seed: 1);
        for (int hour = 1; hour <= hours; hour++)
        {
            for (int frame = 0; frame < 3600 * FramesPerSecond; frame++)
            {
                player.PlayFrame();
                Running.Step();
            }
            Console.WriteLine($"{hour} h: {errors} errors, {player.LongestWaitAfterRun:0.0} s at most from the end of a run to its next screen");
        }
    }

    private sealed class Days : TimeProvider
    {
        public int Passed { get; set; }

        public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero).AddDays(Passed * 1.01);
    }
}
