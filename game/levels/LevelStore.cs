using Engine;
using Microsoft.Data.Sqlite;

namespace Game;

/// <summary>
/// Database of the levels that the player has played, so that each level is the same the next time. The contents are obfuscated, so that the player
/// can't easily edit them.
/// </summary>
public abstract partial class LevelStore
{
    private const string SqlLevelAndTypeCondition = "where LevelID = ?1 and Type = ?2";

    protected LevelStore(string dbName)
    {
        this.FileName = dbName;
        Database = Database.Open(dbName, typeof(SQL_ByteArrayTab));
    }

    public readonly string FileName;

    protected Database Database { get; }

    internal void Insert(int _leveID, int _type, byte[] _byteData) =>
        RunAndLogErrors(() => Database.InsertRow(new SQL_ByteArrayTab { LevelID = _leveID, Type = _type, byteArray = _byteData }));

    internal void Update(int _leveID, int _type, byte[] _byteData) =>
        RunAndLogErrors(() => Database.ExecuteStatement(
            $"update {nameof(SQL_ByteArrayTab)} set byteArray = ?3 {SqlLevelAndTypeCondition}", _leveID, _type, _byteData));

    internal bool Contains(int _leveID, int _type) => FindRows(SqlLevelAndTypeCondition, _leveID, _type).Count > 0;

    /// <summary>Returns the latest stored data of a level and type, or null if there is none.</summary>
    internal byte[]? FindData(int _leveID, int _type) =>
        FindRows(SqlLevelAndTypeCondition, _leveID, _type) is [.., { byteArray: { } storedData }] ? QEL_EncodeDecode.Decode(storedData) : null;

    internal void DropTable() => RunAndLogErrors(Database.DropTable<SQL_ByteArrayTab>);

    private List<SQL_ByteArrayTab> FindRows(string sqlCondition, params object[] values)
    {
        List<SQL_ByteArrayTab> rows = [];
        RunAndLogErrors(() => rows = Database.SelectRows<SQL_ByteArrayTab>(sqlCondition, values));
        return rows;
    }

    // Logs errors of the database and continues. A level that can't be read is generated again.
    private void RunAndLogErrors(Action databaseAction)
    {
        try { databaseAction(); }
        catch (SqliteException exception) { Log.Error($"{FileName}: {exception.Message}"); }
    }
}

/// <summary>The database of the levels on the map.</summary>
public sealed class QEL_saveLevelData() : LevelStore("LevelInfo.db")
{
    public Database sqlliteConn => Database;
}

/// <summary>The database of the levels that belong to daily challenges.</summary>
public sealed class QEL_SaveDailyChallengesDatas() : LevelStore("DCinfo.db")
{
    public Database pSql => Database;
}

/// <summary>A row in a level database. <see cref="Type"/> is a value of <see cref="StoredDataType"/>.</summary>
public sealed class SQL_ByteArrayTab
{
    public int LevelID { get; set; }
    public int Type { get; set; }
    public byte[]? byteArray { get; set; }

    public override string ToString() => $"[LevelID={LevelID},Type={Type}, byteArray={byteArray}]";
}
