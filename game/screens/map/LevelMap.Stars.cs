using Engine;
using Microsoft.Data.Sqlite;

namespace Game;

// Stars: stores in a database how many the player has earned on each level. The number never decreases.
public sealed partial class LevelMap
{
    internal const string StarDatabaseFileName = "brmmapleveldata.db";

    private const string LevelSqlCondition = "where LevelID = ?1";

    internal Database StarDatabase { get; private set; } = null!;

    private void OpenStarDatabase(string fileName) => StarDatabase = Database.Open(fileName, typeof(SQL_LevelStarCount));

    /// <summary>Returns the number of stars that the player has earned on a level: 0 if the level was never won, and -1 if it was skipped.</summary>
    internal int GetStarCount(int level) =>
        Math.Max(FindStoredStarCount(level) ?? 0, PlayedLevels.FindUnstoredWin(level - 1)?.StarCount ?? -1);

    /// <summary>Stores the number of stars of a level if it has increased, and unlocks the next level. A skipped level has -1 stars.</summary>
    internal void StoreStarCount(int level, int starCount)
    {
        try
        {
            int? storedStarCount = FindStoredStarCount(level);
            if (storedStarCount is null) StarDatabase.InsertRow(new SQL_LevelStarCount { LevelID = level, LevelStarCount = starCount });
            else if (storedStarCount < starCount)
                StarDatabase.ExecuteStatement($"update {nameof(SQL_LevelStarCount)} set LevelStarCount = ?2 {LevelSqlCondition}", level, starCount);
        }
        catch (SqliteException exception) { Log.Error($"the stars of level {level} cannot be stored: {exception.Message}"); }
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
