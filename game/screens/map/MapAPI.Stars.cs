using Engine;
using Microsoft.Data.Sqlite;

namespace Game;

// Stars: stores in a database how many the player has earned on each level. The number never decreases.
public sealed partial class MapAPI
{
    public const string sDBName = "brmmapleveldata.db";

    private const string LevelSqlCondition = "where LevelID = ?1";

    public Database sqlliteConn = null!;

    public void DBSettings(string DatabaseName) => sqlliteConn = Database.Open(DatabaseName, typeof(SQL_LevelStarCount));

    /// <summary>Returns the number of stars that the player has earned on a level: 0 if the level was never won, and -1 if it was skipped.</summary>
    public int getLevelStarDetails(int _levelId) => Math.Max(FindStoredStarCount(_levelId) ?? 0, QEL_Hero.FindUnstoredWin(_levelId - 1)?.nLevelStarCount ?? -1);

    /// <summary>Stores the number of stars of a level if it has increased, and unlocks the next level. A skipped level has -1 stars.</summary>
    public void insertLevelStarData(int _levelId, int _starCnt)
    {
        try
        {
            int? storedStarCount = FindStoredStarCount(_levelId);
            if (storedStarCount is null) sqlliteConn.InsertRow(new SQL_LevelStarCount { LevelID = _levelId, LevelStarCount = _starCnt });
            else if (storedStarCount < _starCnt)
                sqlliteConn.ExecuteStatement($"update {nameof(SQL_LevelStarCount)} set LevelStarCount = ?2 {LevelSqlCondition}", _levelId, _starCnt);
        }
        catch (SqliteException exception) { Log.Error($"the stars of level {_levelId} cannot be stored: {exception.Message}"); }
        levUnlockPoints(_levelId);
    }

    private int? FindStoredStarCount(int level) =>
        sqlliteConn.SelectRows<SQL_LevelStarCount>(LevelSqlCondition, level) is [var row, ..] ? row.LevelStarCount : null;
}

/// <summary>The stars that the player has earned on a level of the map.</summary>
public sealed class SQL_LevelStarCount
{
    [PrimaryKey] public int LevelID { get; set; }
    public int LevelStarCount { get; set; }

    public override string ToString() => $"[LevelID={LevelID}, LevelStarCount={LevelStarCount}]";
}
