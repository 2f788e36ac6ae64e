using static Game.Constants;

namespace Game;

/// <summary>The player's scores and the numbers of hits and chases, over all runs. They are stored in the player's files.</summary>
internal sealed partial class PlayerRecords
{
    private int chaseHighScore, totalChaseScore, totalMissionScore, kickHitCount, throwHitCount, chaseCount;

    public int ChaseHighScore => chaseHighScore;
    public int TotalChaseScore => totalChaseScore;
    public int TotalMissionScore => totalMissionScore;
    public int KickHitCount => kickHitCount;
    public int ThrowHitCount => throwHitCount;
    public int ChaseCount => chaseCount;

    /// <summary>Loads all values. Missing ones are stored as 0.</summary>
    public void Load()
    {
        LoadScores();
        totalChaseScore = ReadNumber(ChaseTotalScoreKey);
        kickHitCount = ReadNumber(BallHitCountKey);
        throwHitCount = ReadNumber(BottleHitCountKey);
        chaseCount = ReadNumber(ChaseCountKey);
    }

    /// <summary>Loads the highest score of the chase and the total score of all missions. If one is missing, the current value is stored.</summary>
    public void LoadScores()
    {
        chaseHighScore = ReadNumber(ChaseHighScoreKey, chaseHighScore);
        totalMissionScore = ReadNumber(MissionTotalScoreKey, totalMissionScore);
    }

    private static int ReadNumber(string key, int valueIfMissing = 0) => SaveData.GetInstance().GetOrAdd(key, valueIfMissing);

    /// <summary>Adds and stores the score of a chase.</summary>
    public void AddChaseScore(int points)
    {
        SaveData preferences = SaveData.GetInstance();
        if (preferences.Get(ChaseHighScoreKey, 0) < points) preferences.Set(ChaseHighScoreKey, chaseHighScore = points);
        preferences.Set(ChaseTotalScoreKey, totalChaseScore = RunScore.AddWithoutOverflow(totalChaseScore, points));
        if (chaseHighScore > 99999) AchievementReporter.ReportProgress(AchievementType.ChaseScore, chaseHighScore);
    }

    /// <summary>Adds the score of a won mission. <see cref="SaveMissionScore"/> stores it together with the rest of the result.</summary>
    public void AddMissionScore(int points) => totalMissionScore = RunScore.AddWithoutOverflow(totalMissionScore, points);

    public void SaveMissionScore()
    {
        SaveData.GetInstance().Set(MissionTotalScoreKey, totalMissionScore);
        if (totalMissionScore >= 1000000) AchievementReporter.ReportProgress(AchievementType.MissionScore, totalMissionScore);
    }

    public void CountKickHit() => CountHit(ref kickHitCount, BallHitCountKey, StreetObjectKind.Ball);

    public void CountThrowHit() => CountHit(ref throwHitCount, BottleHitCountKey, StreetObjectKind.Bottle);

    private static void CountHit(ref int hitCount, string storageKey, StreetObjectKind usedObject)
    {
        hitCount++;
        SaveData.GetInstance().Set(storageKey, hitCount);
        AchievementReporter.ReportProgress(AchievementType.Hits, hitCount, usedObject);
    }

    public void CountChase() => SaveData.GetInstance().Set(ChaseCountKey, ++chaseCount);
}
