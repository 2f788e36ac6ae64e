using Engine;
using Microsoft.Data.Sqlite;

namespace Game;

/// <summary>The types of data in the level databases.</summary>
public enum StoredDataType { PlacedObjects, Level }

/// <summary>
/// Database of the levels that the player has played, so that each level is the same the next time. The contents are obfuscated, so that the player
/// can't easily edit them.
/// </summary>
public abstract class LevelStore
{
    internal const string SqlLevelAndTypeCondition = "where LevelID = ?1 and Type = ?2";

    private readonly string fileName;

    internal Database Database { get; }

    protected LevelStore(string fileName)
    {
        this.fileName = fileName;
        Database = Database.Open(fileName, typeof(SQL_ByteArrayTab));
        // Without an index, each search would read the whole file, which has 20 MB after 20,000 levels.
        RunAndLogDatabaseErrors(() => Database.ExecuteStatement($"create index if not exists LevelIndex on {nameof(SQL_ByteArrayTab)} (LevelID, Type)"));
    }

    // ---- Levels and the objects that were placed in them

    internal void StoreLevel(int levelIndex, Mission level) => StoreData(levelIndex, StoredDataType.Level, LevelSerializer.Serialize(level));

    internal Mission? FindLevel(int levelIndex) =>
        FindData(levelIndex, StoredDataType.Level) is { } data ? LevelSerializer.DeserializeLevel(data) : null;

    internal void StoreStreetObjects(int levelIndex, List<StreetObject> streetObjects) =>
        StoreData(levelIndex, StoredDataType.PlacedObjects, LevelSerializer.Serialize(streetObjects));

    internal List<StreetObject>? FindStreetObjects(int levelIndex) =>
        FindData(levelIndex, StoredDataType.PlacedObjects) is { } data ? LevelSerializer.DeserializeStreetObjects(data) : null;

    /// <summary>Deletes the stored positions of a lost item, because a new level has another item.</summary>
    internal void DeleteStreetObjects(int levelIndex) => UpdateRow(levelIndex, StoredDataType.PlacedObjects, []);

    // ---- The rows of the database

    /// <summary>Stores data, and replaces earlier data of the same level and type.</summary>
    internal void StoreData(int levelIndex, StoredDataType type, byte[] data)
    {
        byte[] obfuscated = ByteObfuscation.EncodeInPlace(data);
        if (FindRows(SqlLevelAndTypeCondition, levelIndex, (int)type).Count > 0) UpdateRow(levelIndex, type, obfuscated);
        else InsertRow(levelIndex, type, obfuscated);
    }

    /// <summary>Returns the latest stored data of a level and type, or null if there is none.</summary>
    internal byte[]? FindData(int levelIndex, StoredDataType type) =>
        FindRows(SqlLevelAndTypeCondition, levelIndex, (int)type) is [.., { byteArray: { } data }] ? ByteObfuscation.DecodeInPlace(data) : null;

    internal void InsertRow(int levelIndex, StoredDataType type, byte[] obfuscatedData) =>
        RunAndLogDatabaseErrors(() =>
            Database.InsertRow(new SQL_ByteArrayTab { LevelID = levelIndex, Type = (int)type, byteArray = obfuscatedData }));

    internal void UpdateRow(int levelIndex, StoredDataType type, byte[] obfuscatedData) =>
        RunAndLogDatabaseErrors(() => Database.ExecuteStatement(
            $"update {nameof(SQL_ByteArrayTab)} set byteArray = ?3 {SqlLevelAndTypeCondition}", levelIndex, (int)type, obfuscatedData));

    internal void DropTable() => RunAndLogDatabaseErrors(Database.DropTable<SQL_ByteArrayTab>);

    private List<SQL_ByteArrayTab> FindRows(string sqlCondition, params object[] values)
    {
        List<SQL_ByteArrayTab> rows = [];
        RunAndLogDatabaseErrors(() => rows = Database.SelectRows<SQL_ByteArrayTab>(sqlCondition, values));
        return rows;
    }

    // Logs errors of the database and continues. A level that can't be read is generated again.
    private void RunAndLogDatabaseErrors(Action databaseAction)
    {
        try { databaseAction(); }
        catch (SqliteException exception) { Log.Error($"{fileName}: {exception.Message}"); }
    }
}

/// <summary>The database of the levels on the map.</summary>
public sealed class MapLevelStore() : LevelStore("LevelInfo.db");

/// <summary>The database of the levels that belong to daily challenges.</summary>
public sealed class DailyLevelStore() : LevelStore("DCinfo.db");

/// <summary>A row in a level database. <see cref="Type"/> is the number of a <see cref="StoredDataType"/>.</summary>
public sealed class SQL_ByteArrayTab
{
    public int LevelID { get; set; }
    public int Type { get; set; }
    public byte[]? byteArray { get; set; }

    public override string ToString() => $"[LevelID={LevelID},Type={Type}, byteArray={byteArray}]";
}
