namespace Game;

public enum RaceLeague { Rookie, SemiPro, Pro, Stage4, Stage5, Veteran, Master, Legend, WorldChampion }

/// <summary>A player's progress in the leagues.</summary>
/// <param name="LeagueIndex">The player's league from 0, or 9 after winning all leagues.</param>
/// <param name="Level">The player's level in this league, from 0.</param>
/// <param name="Points">The points that the player has won towards the next level.</param>
internal readonly record struct LeagueProgress(int LeagueIndex, int Level, int Points)
{
    public bool HasWonAllLeagues => LeagueIndex >= League.LeagueCount;
}

/// <summary>The nine leagues of the races: their levels, and the points that each level requires. <see cref="RaceReward"/> gives these points.</summary>
internal static class League
{
    public static readonly int LeagueCount = Enum.GetValues<RaceLeague>().Length;

    /// <summary>The levels of each league: their number, the points for the first level, and the increase for each further level.</summary>
    public static readonly int[,] LevelRulesByLeague =
    {
        { 3, 100, 50 }, { 5, 250, 50 }, { 7, 600, 50 }, { 10, 1000, 100 }, { 10, 2500, 100 },
        { 15, 5000, 250 }, { 20, 10000, 500 }, { 30, 25000, 1000 }, { 50, 100000, 2000 },
    };

    /// <summary>Returns the league whose fees and rewards apply to the player. After winning all leagues, it is the last one.</summary>
    public static int GetLeagueIndexForFeesAndRewards(int leagueIndex) => Math.Clamp(leagueIndex, 0, LeagueCount - 1);

    /// <summary>Returns the title of a player in the given league: the name of the last league that the player has won, or "Qualifying".</summary>
    public static string GetPlayerTitle(int leagueIndex) => leagueIndex == 0 ? Texts.QualifyingPlayerTitle : Texts.LeagueNames[leagueIndex - 1];

    // ---- Progress through the leagues

    /// <summary>Returns the points that the player needs to complete a level.</summary>
    public static int GetPointsToCompleteLevel(int leagueIndex, int level) => LevelRulesByLeague[leagueIndex, 1] + level * LevelRulesByLeague[leagueIndex, 2];

    /// <summary>
    /// Returns the progress after moving up by one level or league, or the same progress if the player has too few points. Surplus points are lost.
    /// </summary>
    public static LeagueProgress AdvanceIfLevelCompleted(LeagueProgress progress)
    {
        if (progress.HasWonAllLeagues || progress.Points < GetPointsToCompleteLevel(progress.LeagueIndex, progress.Level)) return progress;
        return progress.Level + 1 < LevelRulesByLeague[progress.LeagueIndex, 0]
            ? new(progress.LeagueIndex, progress.Level + 1, 0) : new(progress.LeagueIndex + 1, 0, 0);
    }

    /// <summary>Returns the points of all completed levels, plus those towards the next level.</summary>
    public static int GetTotalPoints(LeagueProgress progress)
    {
        int sum = progress.Points;
        for (int league = 0; league < Math.Min(progress.LeagueIndex, LeagueCount); league++)
            for (int level = 0; level < LevelRulesByLeague[league, 0]; level++) sum += GetPointsToCompleteLevel(league, level);
        for (int level = 0; level < progress.Level && !progress.HasWonAllLeagues; level++) sum += GetPointsToCompleteLevel(progress.LeagueIndex, level);
        return sum;
    }

    /// <summary>Returns the player's progress through all leagues, from 0 to 1.</summary>
    public static float GetOverallProgress(LeagueProgress progress)
    {
        if (progress.HasWonAllLeagues) return 1;

        float completedPartOfLeague = (float)progress.Level / LevelRulesByLeague[progress.LeagueIndex, 0];
        return (progress.LeagueIndex + completedPartOfLeague) * OverallProgressPerLeague;
    }

    /// <summary>The part of the overall progress that belongs to one league.</summary>
    public const float OverallProgressPerLeague = 0.11f;
}
