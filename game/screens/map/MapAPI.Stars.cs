using Engine;
using Microsoft.Data.Sqlite;

namespace Game;

// The stars of each level, in a database of their own. They never get fewer.
public sealed partial class MapAPI
{
    public const string sDBName = "brmmapleveldata.db";

    private const string ThisLevel = "where LevelID = ?1";

    public Database sqlliteConn = null!;

    public void DBSettings(string DatabaseName) => sqlliteConn = Database.Open(DatabaseName, typeof(SQL_LevelStarCount));

    /// <summary>0 for a level that was never won, −1 for one that was skipped.</summary>
    public int getLevelStarDetails(int _levelId) => Math.Max(stars(_levelId) ?? 0, QEL_Hero.notedWin(_levelId - 1)?.nLevelStarCount ?? -1);

    /// <summary>Keeps the better result and opens the next level.</summary>
    public void insertLevelStarData(int _levelId, int _starCnt)
    {
        try
        {
            if (stars(_levelId) is not { } kept) sqlliteConn.Insert(new SQL_LevelStarCount { LevelID = _levelId, LevelStarCount = _starCnt });
            else if (kept < _starCnt) sqlliteConn.Run($"update {nameof(SQL_LevelStarCount)} set LevelStarCount = ?2 {ThisLevel}", _levelId, _starCnt);
        }
        catch (SqliteException slip) { Log.Error($"the stars of level {_levelId} cannot be stored: {slip.Message}"); }
        levUnlockPoints(_levelId);
    }

    private int? stars(int level) => sqlliteConn.Rows<SQL_LevelStarCount>(ThisLevel, level) is [var row, ..] ? row.LevelStarCount : null;
}

/// <summary>The stars that the player has earned on a level of the map.</summary>
public sealed class SQL_LevelStarCount
{
    [PrimaryKey] public int LevelID { get; set; }
    public int LevelStarCount { get; set; }

    public override string ToString() => $"[LevelID={LevelID}, LevelStarCount={LevelStarCount}]";
}
