using Engine;
using Microsoft.Data.Sqlite;

namespace Game;

/// <summary>
/// The levels that the player has met, so that he meets each of them again as it was. What a row holds is told apart
/// by its type and is stored scrambled.
/// </summary>
public abstract partial class LevelStore
{
    private const string ThisPair = "where LevelID = ?1 and Type = ?2";

    protected LevelStore(string dbName)
    {
        this.dbName = dbName;
        Database = Database.Open(dbName, typeof(SQL_ByteArrayTab));
    }

    public readonly string dbName;

    protected Database Database { get; }

    public void insertTableInfo(int _leveID, int _type, byte[] _byteData) =>
        Try(() => Database.Insert(new SQL_ByteArrayTab { LevelID = _leveID, Type = _type, byteArray = _byteData }));

    public void updateTableInfo(int _leveID, int _type, byte[] _byteData) =>
        Try(() => Database.Run($"update {nameof(SQL_ByteArrayTab)} set byteArray = ?3 {ThisPair}", _leveID, _type, _byteData));

    public bool isAlreadyPresent(int _leveID, int _type) => Rows(ThisPair, _leveID, _type).Count > 0;

    /// <summary>What was stored last for that level and type, unscrambled.</summary>
    public byte[]? getTableData(int _leveID, int _type) =>
        Rows(ThisPair, _leveID, _type) is [.., { byteArray: { } last }] ? QEL_EncodeDecode.decrypt(last) : null;

    public void dropTable() => Try(Database.Drop<SQL_ByteArrayTab>);

    private List<SQL_ByteArrayTab> Rows(string condition, params object[] values)
    {
        List<SQL_ByteArrayTab> rows = [];
        Try(() => rows = Database.Rows<SQL_ByteArrayTab>(condition, values));
        return rows;
    }

    // A level that cannot be stored or read is built anew; the run goes on.
    private void Try(Action work)
    {
        try { work(); }
        catch (SqliteException slip) { Log.Error($"{dbName}: {slip.Message}"); }
    }
}

/// <summary>The missions that the player has met.</summary>
public sealed class QEL_saveLevelData() : LevelStore("LevelInfo.db")
{
    public Database sqlliteConn => Database;
}

/// <summary>The daily challenges that the player has met.</summary>
public sealed class QEL_SaveDailyChallengesDatas() : LevelStore("DCinfo.db")
{
    public Database pSql => Database;
}

/// <summary>Something that belongs to a level: the type tells what.</summary>
public sealed class SQL_ByteArrayTab
{
    public int LevelID { get; set; }
    public int Type { get; set; }
    public byte[]? byteArray { get; set; }

    public override string ToString() => $"[LevelID={LevelID},Type={Type}, byteArray={byteArray}]";
}
