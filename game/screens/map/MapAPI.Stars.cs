using Engine;
using Microsoft.Data.Sqlite;

namespace Game;

// Stars: stores in a database how many the player has earned on each level. The number never decreases.
public sealed partial class MapAPI
{
    internal const string DatabaseFileName = "brmmapleveldata.db";

    private const string LevelSqlCondition = "where LevelID = ?1";

    public Database Database = null!;

    private void OpenDatabase(string DatabaseName) => Database = Database.Open(DatabaseName, typeof(SQL_LevelStarCount));

    /// <summary>Returns the number of stars that the player has earned on a level: 0 if the level was never won, and -1 if it was skipped.</summary>
    internal int GetStarCount(int _levelId) => Math.Max(FindStoredStarCount(_levelId) ?? 0, QEL_Hero.FindUnstoredWin(_levelId - 1)?.StarCount ?? -1);

    /// <summary>Stores the number of stars of a level if it has increased, and unlocks the next level. A skipped level has -1 stars.</summary>
    internal void StoreStarCount(int _levelId, int _starCnt)
    {
        try
        {
            int? storedStarCount = FindStoredStarCount(_levelId);
            if (storedStarCount is null) Database.InsertRow(new SQL_LevelStarCount { LevelID = _levelId, LevelStarCount = _starCnt });
            else if (storedStarCount < _starCnt)
                Database.ExecuteStatement($"update {nameof(SQL_LevelStarCount)} set LevelStarCount = ?2 {LevelSqlCondition}", _levelId, _starCnt);
        }
        catch (SqliteException exception) { Log.Error($"the stars of level {_levelId} cannot be stored: {exception.Message}"); }
        UnlockLevelAfter(_levelId);
    }

    private int? FindStoredStarCount(int level) =>
        Database.SelectRows<SQL_LevelStarCount>(LevelSqlCondition, level) is [var row, ..] ? row.LevelStarCount : null;
}

/// <summary>The stars that the player has earned on a level of the map.</summary>
public sealed class SQL_LevelStarCount
{
    [PrimaryKey] public int LevelID { get; set; }
    public int LevelStarCount { get; set; }

    public override string ToString() => $"[LevelID={LevelID}, LevelStarCount={LevelStarCount}]";
}
