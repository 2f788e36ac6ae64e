namespace Game;

public enum AchievementType
{
    None, MissionsWon, ChaseScore, MissionScore, RobbersCaught, Stars, ThrowsAndKicks,
    Upgrades = 8,
}

/// <summary>
/// Reports each achievement once to the games service. If the player isn't signed in, an achievement is only reported when the game checks its
/// condition again.
/// </summary>
public static class AchievementReporter
{
    /// <summary>All achievements in the order of their display.</summary>
    internal static readonly Achievement[] AllAchievements =
    [
        new(AchievementType.MissionsWon, 20, "Complete20Missions"),
        new(AchievementType.MissionsWon, 50, "Complete50Missions"),
        new(AchievementType.MissionsWon, 100, "Complete100Missions"),
        new(AchievementType.MissionsWon, 250, "Complete250Missions"),
        new(AchievementType.MissionsWon, 500, "Complete500Missions"),
        new(AchievementType.ChaseScore, 100_000, "Cross_100K_Chase"),
        new(AchievementType.ChaseScore, 500_000, "Cross_500K_Chase"),
        new(AchievementType.ChaseScore, 1_000_000, "Cross_1M_Chase"),
        new(AchievementType.ChaseScore, 2_000_000, "Cross_2M_Chase"),
        new(AchievementType.ChaseScore, 5_000_000, "Cross_5M_Chase"),
        new(AchievementType.ChaseScore, 10_000_000, "Cross_10M_Chase"),
        new(AchievementType.MissionScore, 1_000_000, "Cross_1M_Mission"),
        new(AchievementType.MissionScore, 5_000_000, "Cross_5M_Mission"),
        new(AchievementType.MissionScore, 15_000_000, "Cross_15M_Mission"),
        new(AchievementType.RobbersCaught, 1, "Catch_firstRobber"),
        new(AchievementType.RobbersCaught, 3, "Catch_thirdRobber"),
        new(AchievementType.RobbersCaught, 6, "Catch_sixthRobber"),
        new(AchievementType.RobbersCaught, 8, "Catch_eighthRobber"),
        new(AchievementType.RobbersCaught, 10, "Catch_tenthRobber"),
        new(AchievementType.Stars, 25, "25ThreeStar_Mission"),
        new(AchievementType.Stars, 30, "AllStars_first10Missions"),
        new(AchievementType.Stars, 100, "100ThreeStar_Mission"),
        new(AchievementType.Stars, 200, "200ThreeStar_Mission"),
        new(AchievementType.ThrowsAndKicks, 50, "Throws_50", StreetObjectKind.Bottle) { Id = "ach_throw_50" },
        new(AchievementType.ThrowsAndKicks, 300, "Throws_300", StreetObjectKind.Bottle) { Id = "ach_throw_300" },
        new(AchievementType.ThrowsAndKicks, 100, "Kicks_100", StreetObjectKind.Ball) { Id = "ach_kick_100" },
        new(AchievementType.ThrowsAndKicks, 500, "Kicks_500", StreetObjectKind.Ball) { Id = "ach_kick_500" },
        new(AchievementType.Upgrades, 1, "Upgrade_Magnet_Level1"),
        new(AchievementType.Upgrades, 2, "Upgrade_ScoreMultiplier_Level2"),
        new(AchievementType.Upgrades, 3, "Upgrade_BottleAvails_Level3"),
        new(AchievementType.Upgrades, 5, "Upgrade_HealthBoost_Level5"),
    ];

    /// <summary>
    /// Reports the new achievements that the player has reached with this value. A dialog announces the highest one, except for throws and kicks.
    /// </summary>
    /// <param name="type">What the player has done.</param>
    /// <param name="reachedValue">The player's score, number or level.</param>
    /// <param name="usedObject">The kind of object that the player has used, if the achievement depends on it.</param>
    internal static void ReportProgress(AchievementType type, int reachedValue, StreetObjectKind? usedObject = null)
    {
        if (!GamesService.IsSignedIn()) return;
        Achievement[] newAchievements = [.. FindReachedAchievements(type, reachedValue, usedObject).Where(static achievement => !IsUnlocked(achievement))];
        foreach (Achievement achievement in newAchievements) UnlockAchievement(achievement);
        if (newAchievements is [var highest, ..] && highest.Type != AchievementType.ThrowsAndKicks)
            GameWorld.Current.Profile.AchievementAnnouncements.Add(highest.Type, highest.Text);
    }

    /// <summary>
    /// Returns the achievements for this value, highest first. Scores also reach all lower achievements. Other values have to match exactly.
    /// </summary>
    internal static IEnumerable<Achievement> FindReachedAchievements(AchievementType type, int reachedValue, StreetObjectKind? usedObject = null)
    {
        bool isScore = type is AchievementType.ChaseScore or AchievementType.MissionScore;
        return AllAchievements.Where(achievement => achievement.Type == type && IsReached(achievement.RequiredValue))
            .Where(achievement => achievement.UsedObject is null || achievement.UsedObject == usedObject)
            .OrderByDescending(static achievement => achievement.RequiredValue);

        bool IsReached(int requiredValue) => isScore ? reachedValue >= requiredValue : reachedValue == requiredValue;
    }

    internal static bool IsUnlocked(Achievement achievement) => SaveData.Get(achievement.Id, 0) != 0;

    internal static bool IsUnlocked(AchievementType type, int requiredValue) =>
        AllAchievements.Any(achievement => achievement.Type == type && achievement.RequiredValue == requiredValue && IsUnlocked(achievement));

    private static void UnlockAchievement(Achievement achievement)
    {
        GamesService.ReportAchievement(achievement.Id, 100);
        SaveData.Set(achievement.Id, 1);
    }
}

/// <summary>An achievement, such as "complete 20 missions".</summary>
/// <param name="Type">What the player has to do.</param>
/// <param name="RequiredValue">The score, number or level that the player has to reach.</param>
/// <param name="TextKey">The key of the achievement's text in the translations.</param>
/// <param name="UsedObject">The kind of object that the player has to use, or null if this doesn't matter.</param>
internal sealed record Achievement(AchievementType Type, int RequiredValue, string TextKey, StreetObjectKind? UsedObject = null)
{
    /// <summary>The name of the achievement for the games service and in the player's files.</summary>
    public string Id { get; init; } = "ach_" + TextKey.ToLowerInvariant();

    public string Text => Texts.Get(TextKey);
}
