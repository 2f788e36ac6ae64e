using static Game.Constants;

namespace Game;

/// <summary>The player's scores and the numbers of hits and chases, over all runs. They are stored in the player's files.</summary>
internal sealed class PlayerRecords
{
    private int kickHitCount, throwHitCount;

    public int ChaseHighScore { get; private set; }
    public int TotalChaseScore { get; private set; }
    public int TotalMissionScore { get; private set; }
    public int KickHitCount => kickHitCount;
    public int ThrowHitCount => throwHitCount;
    public int ChaseCount { get; private set; }

    /// <summary>Loads all values. Missing ones are stored as 0.</summary>
    public void Load()
    {
        ChaseHighScore = TotalMissionScore = 0;
        LoadScores();
        TotalChaseScore = LoadNumber(TotalChaseScoreKey);
        kickHitCount = LoadNumber(BallHitCountKey);
        throwHitCount = LoadNumber(BottleHitCountKey);
        ChaseCount = LoadNumber(ChaseCountKey);
    }

    /// <summary>Loads the highest score of the chase and the total score of all missions. If one is missing, the current value is stored.</summary>
    public void LoadScores()
    {
        ChaseHighScore = LoadNumber(ChaseHighScoreKey, ChaseHighScore);
        TotalMissionScore = LoadNumber(TotalMissionScoreKey, TotalMissionScore);
    }

    private static int LoadNumber(string key, int valueIfMissing = 0) => SaveData.GetOrAdd(key, valueIfMissing);

    /// <summary>Adds and stores the score of a chase.</summary>
    public void AddChaseScore(int points)
    {
        if (SaveData.Get(ChaseHighScoreKey, 0) < points) SaveData.Set(ChaseHighScoreKey, ChaseHighScore = points);
        SaveData.Set(TotalChaseScoreKey, TotalChaseScore = RunScore.AddWithoutOverflow(TotalChaseScore, points));
        AchievementReporter.ReportProgress(AchievementType.ChaseScore, ChaseHighScore);
    }

    /// <summary>Adds the score of a won mission. <see cref="SaveMissionScore"/> stores it together with the rest of the result.</summary>
    public void AddMissionScore(int points) => TotalMissionScore = RunScore.AddWithoutOverflow(TotalMissionScore, points);

    public void SaveMissionScore()
    {
        SaveData.Set(TotalMissionScoreKey, TotalMissionScore);
        AchievementReporter.ReportProgress(AchievementType.MissionScore, TotalMissionScore);
    }

    public void CountKickHit() => CountHit(ref kickHitCount, BallHitCountKey, StreetObjectKind.Ball);

    public void CountThrowHit() => CountHit(ref throwHitCount, BottleHitCountKey, StreetObjectKind.Bottle);

    private static void CountHit(ref int hitCount, string storageKey, StreetObjectKind usedObject)
    {
        hitCount++;
        SaveData.Set(storageKey, hitCount);
        AchievementReporter.ReportProgress(AchievementType.ThrowsAndKicks, hitCount, usedObject);
    }

    public void CountChase() => SaveData.Set(ChaseCountKey, ++ChaseCount);
}
