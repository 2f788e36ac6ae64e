using Engine;
using Microsoft.Data.Sqlite;

namespace Game;

/// <summary>
/// The player's progress on the level map: the unlocked levels, and the stars that he has earned on each. Levels are counted from 1, as on the map.
/// </summary>
internal sealed class MapProgress
{
    internal const string HighestUnlockedLevelKey = "unlocklevelpointkey", ChosenLevelKey = "kcurrentcameraposindex";
    internal const string StarDatabaseFileName = "brmmapleveldata.db";

    private const string LevelSqlCondition = "where LevelID = ?1";

    internal Database StarDatabase => field ??= Database.Open(StarDatabaseFileName, typeof(SQL_LevelStarCount));

    // ---- Unlocked levels

    /// <summary>The highest unlocked level.</summary>
    public int HighestUnlockedLevel => SaveData.Get(HighestUnlockedLevelKey, 1);

    /// <summary>The level at which the map opens: the one that the player chose last, or 0 if he hasn't chosen any.</summary>
    public int LastChosenLevel
    {
        get => SaveData.Get(ChosenLevelKey, 0);
        set => SaveData.Set(ChosenLevelKey, value);
    }

    /// <summary>Unlocks the next level after a level was won or skipped, and lets the map open there.</summary>
    public void UnlockLevelAfter(int completedLevelNumber)
    {
        if (completedLevelNumber >= HighestUnlockedLevel) SaveData.Set(HighestUnlockedLevelKey, completedLevelNumber + 1);
        LastChosenLevel = completedLevelNumber + 1;
    }

    // ---- Stars

    /// <summary>
    /// Returns the number of stars that the player has earned on a level: 0 if the level was never won or the stars can't be read, and -1 if it was
    /// skipped.
    /// </summary>
    public int GetStarCount(int levelNumber)
    {
        try { return ReadStarCount(levelNumber); }
        catch (SqliteException exception)
        {
            Log.Error($"Can't read the stars of level {levelNumber}: {exception.Message}");
            return 0;
        }
    }

    /// <summary>Like <see cref="GetStarCount"/>, but throws an exception if the stars can't be read.</summary>
    internal int ReadStarCount(int levelNumber) =>
        Math.Max(FindStoredStarCount(levelNumber) ?? 0, PlayedLevels.FindUnstoredWonLevel(levelNumber - 1)?.StarCount ?? -1);

    /// <summary>
    /// Stores the number of stars of a level if it has increased, and unlocks the next level. A skipped level has -1 stars. Returns false if the stars
    /// can't be stored.
    /// </summary>
    public bool StoreStarCount(int levelNumber, int starCount)
    {
        UnlockLevelAfter(levelNumber);
        try
        {
            int? storedStarCount = FindStoredStarCount(levelNumber);
            if (storedStarCount is null) StarDatabase.InsertRow(new SQL_LevelStarCount { LevelID = levelNumber, LevelStarCount = starCount });
            else if (storedStarCount < starCount)
                StarDatabase.ExecuteStatement($"update {nameof(SQL_LevelStarCount)} set LevelStarCount = ?2 {LevelSqlCondition}", levelNumber, starCount);
            return true;
        }
        catch (SqliteException exception)
        {
            Log.Error($"Can't store the stars of level {levelNumber}: {exception.Message}");
            return false;
        }
    }

    private int? FindStoredStarCount(int levelNumber) =>
        StarDatabase.SelectRows<SQL_LevelStarCount>(LevelSqlCondition, levelNumber) is [var row, ..] ? row.LevelStarCount : null;
}

/// <summary>The stars that the player has earned on a level of the map.</summary>
public sealed class SQL_LevelStarCount
{
    [PrimaryKey] public int LevelID { get; set; }
    public int LevelStarCount { get; set; }

    public override string ToString() => $"[LevelID={LevelID}, LevelStarCount={LevelStarCount}]";
}
