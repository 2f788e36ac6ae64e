using Engine;
using Microsoft.Data.Sqlite;

namespace Game;

/// <summary>
/// The player's progress on the level map: the unlocked levels, and the stars that he has earned on each. Levels are counted from 1, as on the map.
/// </summary>
internal sealed partial class MapProgress
{
    internal const string UnlockedLevelKey = "unlocklevelpointkey", ChosenLevelKey = "kcurrentcameraposindex";
    internal const string StarDatabaseFileName = "brmmapleveldata.db";

    private const string LevelSqlCondition = "where LevelID = ?1";

    internal Database StarDatabase => field ??= Database.Open(StarDatabaseFileName, typeof(SQL_LevelStarCount));

    // ---- Unlocked levels

    /// <summary>The highest unlocked level.</summary>
    public int UnlockedLevel => SaveData.Get(UnlockedLevelKey, 1);

    /// <summary>The level at which the map opens: the one that the player chose last, or 0 if he hasn't chosen any.</summary>
    public int LastChosenLevel
    {
        get => SaveData.Get(ChosenLevelKey, 0);
        set => SaveData.Set(ChosenLevelKey, value);
    }

    /// <summary>Unlocks the next level after a level was won or skipped, and lets the map open there.</summary>
    public void UnlockLevelAfter(int level)
    {
        if (level >= UnlockedLevel) SaveData.Set(UnlockedLevelKey, level + 1);
        LastChosenLevel = level + 1;
    }

    // ---- Stars

    /// <summary>Returns the number of stars that the player has earned on a level: 0 if the level was never won, and -1 if it was skipped.</summary>
    public int GetStarCount(int level) =>
        Math.Max(FindStoredStarCount(level) ?? 0, PlayedLevels.FindUnstoredWin(level - 1)?.StarCount ?? -1);

    /// <summary>Stores the number of stars of a level if it has increased, and unlocks the next level. A skipped level has -1 stars.</summary>
    public void StoreStarCount(int level, int starCount)
    {
        try
        {
            int? storedStarCount = FindStoredStarCount(level);
            if (storedStarCount is null) StarDatabase.InsertRow(new SQL_LevelStarCount { LevelID = level, LevelStarCount = starCount });
            else if (storedStarCount < starCount)
                StarDatabase.ExecuteStatement($"update {nameof(SQL_LevelStarCount)} set LevelStarCount = ?2 {LevelSqlCondition}", level, starCount);
        }
        catch (SqliteException exception) { Log.Error($"Can't store the stars of level {level}: {exception.Message}"); }
        UnlockLevelAfter(level);
    }

    private int? FindStoredStarCount(int level) =>
        StarDatabase.SelectRows<SQL_LevelStarCount>(LevelSqlCondition, level) is [var row, ..] ? row.LevelStarCount : null;
}

/// <summary>The stars that the player has earned on a level of the map.</summary>
public sealed class SQL_LevelStarCount
{
    [PrimaryKey] public int LevelID { get; set; }
    public int LevelStarCount { get; set; }

    public override string ToString() => $"[LevelID={LevelID}, LevelStarCount={LevelStarCount}]";
}
