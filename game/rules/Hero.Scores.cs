using System.Globalization;
using System.Numerics;
using Engine;
using static Game.Constants;

namespace Game;

// Calculates the score of a chase, and the score and stars of a mission, and saves them.
public sealed partial class Hero
{
    private const float MaxScoringDistance = 30, RaceScoreSendIntervalSeconds = 3;

    /// <summary>Multiplies all points. Upgrades increase it.</summary>
    internal static int ScoreFactor = 1;

    /// <summary>The number of coins that the hero has collected in the current run.</summary>
    internal static int CollectedCoinCount;

    public int Score, StarCount = -1;
    public string DisplayedScore = "0";
    private float lastScoreDisplayTime, secondsSinceChaseScoreSent;

    /// <summary>The best score of the level before this run.</summary>
    private int previousBestScore;

    private void ResetScores()
    {
        CollectedCoinCount = Score = pendingCoinPoints = 0;
        StarCount = -1;
        lastScoreDisplayTime = 0;
        scoreDisplayIntervalSeconds = 0.25f;
        DisplayedScore = "0";
        lastPickupPosition = Vector3.Zero;
        lastPassedBoxTime = 0;
    }

    // ---- Chase

    /// <summary>Adds points for the distance that the hero runs near the robber. Later robbers give far more points.</summary>
    private void UpdateChaseScore()
    {
        if (Robber.Model is { IsDestroyed: false } && DistanceToRobber < MaxScoringDistance)
        {
            int points = (int)(HeroPath.Speed * Clock.DeltaTime * 100 * (RobberRank * RobberRank));
            Score = AddWithoutOverflow(Score, points * (IsInRace ? 1 : ScoreFactor));
            Score = AddWithoutOverflow(Score, pendingCoinPoints);
            pendingCoinPoints = 0;
            if (GameTime - lastScoreDisplayTime > scoreDisplayIntervalSeconds)
            {
                DisplayedScore = Score.ToString(CultureInfo.InvariantCulture);
                lastScoreDisplayTime = GameTime;
            }
        }
        Score = Math.Max(0, Score);
        if (!IsInRace) return;
        secondsSinceChaseScoreSent += Clock.DeltaTime;
        if (secondsSinceChaseScoreSent <= RaceScoreSendIntervalSeconds) return;
        SendRaceScore(Score);
        secondsSinceChaseScoreSent = 0;
    }

    private static int AddWithoutOverflow(int value, int addend) => (int)Math.Clamp((long)value + addend, int.MinValue, int.MaxValue);

    // ---- Saving the result of a run

    /// <summary>Saves the score and the coins of a chase, or of a mission that is lost.</summary>
    internal void SaveScoreAndCoins() => SaveRunResult(CalculateRunCoins(isWon: false));

    private void SaveRunResult(int coinCount)
    {
        SaveData preferences = SaveData.GetInstance();
        if (!IsInDailyChallenge && IsInChase)
        {
            if (preferences.Get(ChaseHighScoreKey, 0) < Score)
                SetIntPreference(ChaseHighScoreKey, ChaseHighScore = Score);
            SetIntPreference(ChaseTotalScoreKey, TotalChaseScore = AddWithoutOverflow(TotalChaseScore, Score));
            if (ChaseHighScore > 99999) AchievementReporter.ReportProgress(AchievementType.ChaseScore, ChaseHighScore);
        }
        else if (!IsInDailyChallenge && preferences.Get(MissionHighScoreKey, 0) < Score)
            SetIntPreference(MissionHighScoreKey, Score);

        AddCoinsToWallet(coinCount);
        CollectedCoinCount = coinCount; // the result screen shows this number
    }

    /// <summary>Returns how many coins the player gets for this run.</summary>
    internal int CalculateRunCoins(bool isWon) =>
        RunReward.CalculateCoins(CurrentRunKind, wasWonBefore: Mission.StarCount != -1, isWon, CollectedCoinCount, DoneCount);

    /// <summary>Adds the coins of a run to the player's coins: at the end of the run, and again if the player watches a video for it.</summary>
    internal static void AddCoinsToWallet(int coinCount)
    {
        Wallet.Add(Currency.Coin, coinCount);
        SaveData.GetInstance().Save();
    }

    private static void SetIntPreference(string key, int value) => SaveData.GetInstance().Set(key, value);

    // ---- Mission

    /// <summary>Calculates and saves the result of a won mission, and unlocks achievements for it.</summary>
    internal void SaveMissionResult()
    {
        if (IsInDailyChallenge)
        {
            FinishDailyChallenge();
            return;
        }
        int starsBefore = Mission.StarCount;
        int coinCount = CalculateRunCoins(isWon: true); // depends on whether the level had been won before, so it is calculated before the stars change
        if (CurrentRunKind.IsTutorial) GiveMaxScore();
        else CalculateMissionScore();

        SaveData.GetInstance().SaveTogether(() =>
        {
            SetIntPreference(MissionTotalScoreKey, TotalMissionScore);
            if (TotalMissionScore >= 1000000) AchievementReporter.ReportProgress(AchievementType.MissionScore, TotalMissionScore);
            SaveRunResult(coinCount);
            PlayedLevels.SaveWin(LevelIndex, Mission);
        });
        PlayedLevels.CopyWinsToDatabases();
        int level = LevelIndex + 1;
        if (IsOnline()) GameView.Rating.AskAfterMission(level);
        GameView.AskForNickName(level);
        if (level is 20 or 50 or 100 or 250 or 500) AchievementReporter.ReportProgress(AchievementType.MissionsWon, level);
        UnlockStarAchievements(starsBefore, StarCount);
        GameView.RunResultHandler?.Invoke(LevelIndex, Mission.StarCount, TotalMissionScore, 1);
    }

    private void FinishDailyChallenge()
    {
        DailyChallenges.StoreWin();
        SaveRunResult(CalculateRunCoins(isWon: true)); // saves the finished challenge too
        SetMaxScoreAndStars();
        StoredDailyLevels.StoreLevel(LevelIndex, Mission);
    }

    private void SetMaxScoreAndStars()
    {
        Score = Mission.Score = MissionScore.MaxScore;
        StarCount = Mission.StarCount = MissionScore.MaxStars;
    }

    private void GiveMaxScore()
    {
        if (Mission.Score <= 0) TotalMissionScore = AddWithoutOverflow(TotalMissionScore, MissionScore.MaxScore);
        SetMaxScoreAndStars();
    }

    /// <summary>
    /// Applies the score of a level that was won in another installation. The compiler removes the call if the game is built without game/given.
    /// </summary>
    partial void ApplyImportedScore();

    private void CalculateMissionScore()
    {
        previousBestScore = Mission.Score;
        ApplyImportedScore();
        var missionResult = new MissionResult(PassedCount, PassedLetterCount, PassedCountsUntilTarget,
            SecondsRun, DistanceRun, HeroPath.EnergyLevel, BringBackItemDistance);
        float performancePoints = MissionScore.CalculatePerformancePoints(Mission, missionResult, MissableItemFraction, MissableObstacleFraction);
        Score = MissionScore.CalculateScore(performancePoints, missionResult.SecondsRun);
        StarCount = MissionScore.GetStarCount(performancePoints);

        Mission.StarCount = Math.Max(Mission.StarCount, StarCount);
        if (Score >= previousBestScore) Mission.Score = Score;
        if (Score > previousBestScore) TotalMissionScore = AddWithoutOverflow(TotalMissionScore, Score - previousBestScore);
    }

    /// <summary>Unlocks achievements for the stars in the first levels, and for the number of levels with three stars.</summary>
    private void UnlockStarAchievements(int previousStarCount, int starCount)
    {
        const int FirstLevelCount = 10, MaxStarsInFirstLevels = FirstLevelCount * MissionScore.MaxStars;
        if (!AchievementReporter.IsUnlocked(AchievementType.Stars, MaxStarsInFirstLevels))
        {
            int totalStarCount = Enumerable.Range(0, FirstLevelCount).Sum(level => Math.Max(0, PlayedLevels.Find(level)?.StarCount ?? 0));
            if (totalStarCount == MaxStarsInFirstLevels) AchievementReporter.ReportProgress(AchievementType.Stars, MaxStarsInFirstLevels);
        }

        int levelsWithMaxStars = SaveData.GetInstance().Get(ThreeStarLevelCountKey, 0);
        if (previousStarCount < MissionScore.MaxStars && starCount == MissionScore.MaxStars)
        {
            levelsWithMaxStars++;
            SetIntPreference(ThreeStarLevelCountKey, levelsWithMaxStars);
            SaveData.GetInstance().Save();
        }
        if (levelsWithMaxStars is 25 or 100 or 200 && !AchievementReporter.IsUnlocked(AchievementType.Stars, levelsWithMaxStars))
            AchievementReporter.ReportProgress(AchievementType.Stars, levelsWithMaxStars);
    }
}
