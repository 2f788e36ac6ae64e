using System.Globalization;
using Engine;
using static Game.Constants;

namespace Game;

/// <summary>The points, stars and coins of a run, which are saved at its end. Each run has its own instance.</summary>
internal sealed class RunScore(Run run)
{
    private const int PointsPerCoin = 250;
    private const float MaxScoringDistanceToRobber = 30;

    /// <summary>The points for the last coin in a chase, which haven't been added to the score yet.</summary>
    private int pendingCoinPoints;

    /// <summary>The fraction of a point that hasn't been added to the score of a chase yet, because the score is an integer.</summary>
    private float pointFraction;

    private float lastDisplayUpdateTime;
    private readonly float displayUpdateIntervalSeconds = 0.25f; // a field because programs that use the old names (given/) change it

    /// <summary>
    /// The player's best score in this level, without the current run. A field because programs that use the old names (given/) read it.
    /// </summary>
    private int previousBestScore;

    public int Points { get; private set; }

    /// <summary>The stars for a won mission. −1 before the end of the run.</summary>
    public int StarCount { get; private set; } = -1;

    /// <summary>The number of coins that the hero has collected in this run.</summary>
    public int CoinCount { get; private set; }

    /// <summary>The points of a chase as text. It changes only a few times per second, so that the player can read it.</summary>
    public string DisplayedPoints { get; private set; } = "0";

    /// <summary>Whether the display is due to show a new score and the new distance of the robber.</summary>
    public bool IsDisplayUpdateDue => run.TimeAsFloat - lastDisplayUpdateTime > displayUpdateIntervalSeconds;

    public void AddPickedUpCoin(int coinValue)
    {
        CoinCount += coinValue;
        pendingCoinPoints = PointsPerCoin * coinValue * run.RobberNumber * run.RobberNumber;
    }

    // ---- Chase

    /// <summary>Adds points for the distance that the hero runs near the robber. Later robbers give far more points.</summary>
    public void AddChasePoints()
    {
        if (run.Robber.Model is { IsDestroyed: false } && run.Robber.DistanceToHero < MaxScoringDistanceToRobber)
        {
            // Rounds the points for a frame at 60 frames per second. Rounding the points for the actual frame would give slow computers a higher score.
            int pointsPerReferenceFrame = (int)(run.Hero.Path.Speed * ReferenceFrameSeconds * 100 * (run.RobberNumber * run.RobberNumber));
            pointFraction += pointsPerReferenceFrame * (Clock.DeltaTime / ReferenceFrameSeconds);
            int newPoints = (int)pointFraction;
            pointFraction -= newPoints;
            Points = AddWithoutOverflow(Points, newPoints * (run.IsRace ? 1 : run.Profile.OwnedUpgrades.ChaseScoreFactor));
            Points = AddWithoutOverflow(Points, pendingCoinPoints);
            pendingCoinPoints = 0;
            if (IsDisplayUpdateDue)
            {
                DisplayedPoints = Points.ToString(CultureInfo.InvariantCulture);
                lastDisplayUpdateTime = run.TimeAsFloat;
            }
        }
        Points = Math.Max(0, Points);
    }

    internal static int AddWithoutOverflow(int value, int addend) => (int)Math.Clamp((long)value + addend, int.MinValue, int.MaxValue);

    // ---- Coins

    /// <summary>Returns how many coins the player gets for this run.</summary>
    private int CalculateEarnedCoins(bool isRunWon) =>
        RunReward.CalculateCoins(
            run.Kind, wasLevelWonBefore: run.Mission.StarCount != -1, isRunWon, CoinCount, run.MissionProgress.ProgressTowardsTarget);

    private static void PayCoins(int coinCount)
    {
        Wallet.Add(Currency.Coin, coinCount);
        SaveData.Save();
    }

    /// <summary>Pays the coins of the run a second time, because the player has watched a video for it.</summary>
    public void PayCoinsAgain()
    {
        PayCoins(CoinCount);
        CoinCount *= 2;
    }

    /// <summary>Pays the coins of a race, and resets their number, so that they are paid only once.</summary>
    public void PayRaceCoins()
    {
        PayCoins(CalculateEarnedCoins(isRunWon: false));
        CoinCount = 0;
        run.MissionProgress.ResetPaidCoins();
    }

    // ---- Saving the result of a run. The game also calls these methods when it closes, so they must not ask the player anything.

    /// <summary>Whether the result of a won mission is saved.</summary>
    public bool IsWinSaved { get; private set; }

    /// <summary>Saves the score and the coins of a chase, or of a mission that is lost.</summary>
    public void SaveScoreAndCoins() => SaveScoreAndPayCoins(CalculateEarnedCoins(isRunWon: false));

    private void SaveScoreAndPayCoins(int earnedCoinCount)
    {
        if (run.IsChase) run.Profile.Records.AddChaseScore(Points);
        else if (!run.IsDailyChallenge && SaveData.Get(MissionHighScoreKey, 0) < Points) SaveData.Set(MissionHighScoreKey, Points);

        PayCoins(earnedCoinCount);
        CoinCount = earnedCoinCount; // the result screen shows this number
    }

    /// <summary>Calculates and saves the result of a won mission, and unlocks achievements for it.</summary>
    public void SaveWonMission()
    {
        if (run.IsDailyChallenge) SaveWonDailyChallenge();
        else SaveWonLevel();
        IsWinSaved = true;
    }

    private void SaveWonLevel()
    {
        Mission mission = run.Mission;
        int starsBefore = mission.StarCount;
        // Calculated before the stars change, because it depends on whether the level had been won before.
        int payment = CalculateEarnedCoins(isRunWon: true);
        if (run.Kind.IsTutorial) GiveMaxTutorialScore();
        else CalculateMissionScore();

        SaveData.SaveTogether(() =>
        {
            run.Profile.Records.SaveMissionScore();
            SaveScoreAndPayCoins(payment);
            run.RemoteLevelAdjustment.RevertAdjustment(run.LevelIndex, mission);
            run.Levels.PlayedLevels.SaveWonLevel(run.LevelIndex, mission);
        });
        run.Levels.PlayedLevels.CopyWonLevelsToDatabases();
        AchievementReporter.ReportProgress(AchievementType.MissionsWon, run.LevelIndex + 1);
        UnlockStarAchievements(starsBefore, StarCount);
        RunResults.SaveStarsAndReportScore(run, mission.StarCount, run.Profile.Records.TotalMissionScore);
    }

    private void SaveWonDailyChallenge()
    {
        run.Levels.DailyChallenges.MarkPlayedChallengeAsWon();
        SaveScoreAndPayCoins(CalculateEarnedCoins(isRunWon: true)); // saves the finished challenge too
        SetMaxScoreAndStars();
        run.Levels.StoredDailyLevels.StoreLevel(run.LevelIndex, run.Mission);
    }

    private void SetMaxScoreAndStars()
    {
        Points = run.Mission.Score = MissionScore.MaxScore;
        StarCount = run.Mission.StarCount = MissionScore.MaxStars;
    }

    private void GiveMaxTutorialScore()
    {
        if (run.Mission.Score <= 0) run.Profile.Records.AddMissionScore(MissionScore.MaxScore);
        SetMaxScoreAndStars();
    }

    private void CalculateMissionScore()
    {
        Mission mission = run.Mission;
        previousBestScore = Math.Max(mission.Score, ExternalControl.ImportedScoreReader?.Invoke(run.LevelIndex) ?? 0);
        float performancePoints = run.MissionProgress.CalculatePerformancePoints();
        Points = MissionScore.CalculateScore(performancePoints, run.ElapsedRunSeconds);
        StarCount = MissionScore.GetStarCount(performancePoints);

        mission.StarCount = Math.Max(mission.StarCount, StarCount);
        if (Points >= previousBestScore) mission.Score = Points;
        if (Points > previousBestScore) run.Profile.Records.AddMissionScore(Points - previousBestScore);
    }

    /// <summary>Unlocks achievements for the stars in the first levels, and for the number of levels with three stars.</summary>
    private void UnlockStarAchievements(int previousStarCount, int newStarCount)
    {
        const int FirstLevelCount = 10, MaxStarsInFirstLevels = FirstLevelCount * MissionScore.MaxStars;
        if (!AchievementReporter.IsUnlocked(AchievementType.Stars, MaxStarsInFirstLevels))
        {
            int totalStarCount = Enumerable.Range(0, FirstLevelCount).Sum(level => Math.Max(0, run.Levels.PlayedLevels.Find(level)?.StarCount ?? 0));
            if (totalStarCount == MaxStarsInFirstLevels) AchievementReporter.ReportProgress(AchievementType.Stars, MaxStarsInFirstLevels);
        }

        int levelsWithMaxStars = SaveData.Get(ThreeStarLevelCountKey, 0);
        if (previousStarCount < MissionScore.MaxStars && newStarCount == MissionScore.MaxStars)
        {
            levelsWithMaxStars++;
            SaveData.Set(ThreeStarLevelCountKey, levelsWithMaxStars);
            SaveData.Save();
        }
        if (levelsWithMaxStars is 25 or 100 or 200) AchievementReporter.ReportProgress(AchievementType.Stars, levelsWithMaxStars);
    }
}
