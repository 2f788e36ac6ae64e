using System.Reflection;
using Microsoft.Data.Sqlite;

namespace Engine;

/// <summary>A local SQLite database. Each record type becomes a table with the same name, and with one column for each property.</summary>
public sealed class Database : IDisposable
{
    // Error codes of SQLite.
    private const int CorruptFileErrorCode = 11, NotADatabaseErrorCode = 26;

    private const string InMemoryDataSource = ":memory:";

    private static readonly List<Database> openDatabases = [];

    private readonly SqliteConnection connection;

    private Database(string dataSource, ReadOnlySpan<Type> tableTypes, string? fileToCopy = null, string lockingMode = "normal")
    {
        IsStoredOnDisk = dataSource != InMemoryDataSource;
        connection = new(new SqliteConnectionStringBuilder { DataSource = dataSource, Pooling = false, DefaultTimeout = 2 }.ConnectionString);
        try
        {
            connection.Open();
            if (fileToCopy is not null) CopyFromFile(fileToCopy);
            ExecuteStatement($"pragma locking_mode = {lockingMode}");
            // A write-ahead log loses no data if the game is killed, and doesn't wait for the disk.
            ExecuteStatement("pragma journal_mode = wal");
            ExecuteStatement("pragma synchronous = off"); // until the end of this constructor, so that the start of the game doesn't wait either
            if ((string?)QuerySingleValue("pragma quick_check(1)") != "ok")
                throw new SqliteException("its pages contradict each other", CorruptFileErrorCode);
            foreach (Type tableType in tableTypes) CreateTable(tableType);
            // This write changes nothing, but it fails on a full disk. The caller then keeps the data in memory.
            ExecuteStatement("pragma user_version = 0");
            ExecuteStatement("pragma synchronous = normal");
        }
        catch
        {
            connection.Dispose();
            throw;
        }
        openDatabases.Add(this);
    }

    /// <summary>Whether the data is kept on the disk. False if the file couldn't be opened or written.</summary>
    public bool IsStoredOnDisk { get; }

    /// <summary>
    /// Opens one of the player's databases. A missing file is created as a copy of the packaged file with the same name, if there is one. A file that
    /// is damaged or has tables with other columns is renamed, and replaced in the same way. If nothing can be written, the data is only kept in
    /// memory.
    /// </summary>
    public static Database Open(string fileName, params ReadOnlySpan<Type> tableTypes)
    {
        string filePath = Path.Combine(PlayerFiles.FolderPath, fileName);
        try
        {
            if (!AtomicFile.Exists(filePath)) CopyPackagedFile(fileName, filePath);
            try { return OpenFile(filePath, tableTypes); }
            catch (SqliteException exception) when (exception.SqliteErrorCode is CorruptFileErrorCode or NotADatabaseErrorCode)
            {
                AtomicFile.RenameDamagedFile(filePath, exception);
                // Deletes the log of the old file, which SQLite would otherwise apply to the new one.
                File.Delete(filePath + "-wal");
                File.Delete(filePath + "-shm");
                CopyPackagedFile(fileName, filePath);
                return OpenFile(filePath, tableTypes);
            }
        }
        catch (Exception exception) when (exception is SqliteException || AtomicFile.IsFileAccessError(exception))
        {
            Log.Error($"{filePath} cannot be used, so it is kept in memory only: {exception.Message}");
            return OpenInMemory(filePath, tableTypes);
        }
    }

    private static Database OpenFile(string filePath, ReadOnlySpan<Type> tableTypes)
    {
        try { return new(filePath, tableTypes); }
        // Many network drives don't support the shared memory that SQLite needs unless it locks the file exclusively.
        catch (SqliteException exception) when (exception.SqliteErrorCode is not (CorruptFileErrorCode or NotADatabaseErrorCode))
        {
            return new(filePath, tableTypes, lockingMode: "exclusive");
        }
    }

    private static Database OpenInMemory(string fileToCopy, ReadOnlySpan<Type> tableTypes)
    {
        try { if (File.Exists(fileToCopy)) return new(InMemoryDataSource, tableTypes, fileToCopy); }
        catch (SqliteException exception) { Log.Error($"{fileToCopy} cannot even be read: {exception.Message}"); }
        return new(InMemoryDataSource, tableTypes);
    }

    public void InsertRow<T>(T row) where T : notnull
    {
        PropertyInfo[] columns = [.. GetColumnProperties(typeof(T)).Where(static c => !IsAutoIncrement(c))];
        string placeholders = string.Join(", ", columns.Select(static (_, i) => $"?{i + 1}"));
        ExecuteStatement($"insert into {typeof(T).Name} ({JoinColumnNames(columns)}) values ({placeholders})", Array.ConvertAll(columns, c => c.GetValue(row)));
    }

    /// <summary>Returns rows in the order in which they were inserted. A condition such as "where LevelID = ?1" selects some of them.</summary>
    public List<T> SelectRows<T>(string whereClause = "", params object?[] parameterValues) where T : new()
    {
        PropertyInfo[] columns = GetColumnProperties(typeof(T));
        using SqliteCommand command = CreateCommand($"select {JoinColumnNames(columns)} from {typeof(T).Name} {whereClause} order by rowid", parameterValues);
        using SqliteDataReader reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
        {
            try { rows.Add(ReadRow<T>(reader, columns)); }
            catch (OverflowException) { Log.Warning($"a row of {typeof(T).Name} is skipped: it holds a number that is too large"); }
        }
        return rows;
    }

    /// <summary>Runs an SQL statement with the parameters ?1, ?2 … Returns the number of changed rows.</summary>
    public int ExecuteStatement(string statement, params object?[] parameterValues)
    {
        using SqliteCommand command = CreateCommand(statement, parameterValues);
        return command.ExecuteNonQuery();
    }

    public int DeleteAllRows<T>() => ExecuteStatement($"delete from {typeof(T).Name}");

    public void DropTable<T>() => ExecuteStatement($"drop table {typeof(T).Name}");

    /// <summary>
    /// Creates the table if it is missing, and adds missing columns. Throws if the table has other columns instead, because another program has then
    /// created it.
    /// </summary>
    public void CreateTable(Type tableType)
    {
        PropertyInfo[] columns = GetColumnProperties(tableType);
        ExecuteStatement($"create table if not exists {tableType.Name} ({string.Join(", ", columns.Select(GetColumnDefinition))})");
        string[] existingColumnNames =
            ((string)QuerySingleValue($"select group_concat(name) from pragma_table_info('{tableType.Name}')")!).Split(',');
        PropertyInfo[] missingColumns = [.. columns.Where(column => !existingColumnNames.Contains(column.Name, StringComparer.OrdinalIgnoreCase))];
        if (missingColumns.Length == 0) return;
        bool hasOtherColumns = existingColumnNames.Length + missingColumns.Length > columns.Length || missingColumns.Any(IsPrimaryKey);
        if (hasOtherColumns) throw new SqliteException($"{tableType.Name} has other columns", NotADatabaseErrorCode);
        foreach (PropertyInfo column in missingColumns) ExecuteStatement($"alter table {tableType.Name} add column {GetColumnDefinition(column)}");
    }

    public void Dispose()
    {
        connection.Dispose();
        openDatabases.Remove(this);
    }

    /// <summary>Closes all databases at the end of the game, so that each file contains all its rows without a separate log.</summary>
    public static void CloseAll()
    {
        while (openDatabases.Count > 0) openDatabases[^1].Dispose();
    }

    private static void CopyPackagedFile(string fileName, string targetPath) =>
        AtomicFile.Write(targetPath, Content.FindFile(fileName, "") is { } packagedPath ? File.ReadAllBytes(packagedPath) : []);

    // Locks the file exclusively, because SQLite would otherwise write other files beside it, which fails on a full disk. If the lock fails, opens
    // the file as immutable. Rows that a killed game has left in the write-ahead log are then missing.
    private void CopyFromFile(string filePath)
    {
        try { CopyFrom(filePath, SqliteOpenMode.ReadWrite); }
        catch (SqliteException) { CopyFrom(new Uri(filePath).AbsoluteUri + "?immutable=1", SqliteOpenMode.ReadOnly); }

        void CopyFrom(string dataSource, SqliteOpenMode mode)
        {
            var settings = new SqliteConnectionStringBuilder { DataSource = dataSource, Mode = mode, Pooling = false };
            using var connectionToFile = new SqliteConnection(settings.ConnectionString);
            connectionToFile.Open();
            using (SqliteCommand pragma = connectionToFile.CreateCommand())
            {
                pragma.CommandText = "pragma locking_mode = exclusive";
                pragma.ExecuteNonQuery();
            }
            connectionToFile.BackupDatabase(connection);
        }
    }

    private static T ReadRow<T>(SqliteDataReader reader, PropertyInfo[] columns) where T : new()
    {
        object row = new T();
        for (int i = 0; i < columns.Length; i++)
            if (!reader.IsDBNull(i)) columns[i].SetValue(row, ReadValue(reader, i, columns[i].PropertyType));
        return (T)row;
    }

    private object? QuerySingleValue(string query)
    {
        using SqliteCommand command = CreateCommand(query);
        return command.ExecuteScalar();
    }

    private SqliteCommand CreateCommand(string sql, params ReadOnlySpan<object?> parameterValues)
    {
        SqliteCommand command = connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < parameterValues.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", parameterValues[i] ?? DBNull.Value);
        return command;
    }

    private static PropertyInfo[] GetColumnProperties(Type tableType) => [.. tableType.GetProperties().OrderBy(static p => p.MetadataToken)];

    private static string JoinColumnNames(PropertyInfo[] columns) => string.Join(", ", columns.Select(static c => c.Name));

    private static string GetColumnDefinition(PropertyInfo column)
    {
        string type = column.PropertyType switch
        {
            var t when t == typeof(string) => "text",
            var t when t == typeof(byte[]) => "blob",
            var t when t == typeof(float) || t == typeof(double) => "real",
            _ => "integer",
        };
        string primaryKey = IsPrimaryKey(column) ? " primary key" : "";
        string autoIncrement = IsAutoIncrement(column) ? " autoincrement" : "";
        return $"{column.Name} {type}{primaryKey}{autoIncrement}";
    }

    private static bool IsPrimaryKey(PropertyInfo column) => column.GetCustomAttribute<PrimaryKeyAttribute>() is not null;

    private static bool IsAutoIncrement(PropertyInfo column) => column.GetCustomAttribute<PrimaryKeyAttribute>() is { AutoIncrement: true };

    private static object ReadValue(SqliteDataReader reader, int columnIndex, Type type) => type switch
    {
        _ when type == typeof(int) => checked((int)reader.GetInt64(columnIndex)),
        _ when type == typeof(bool) => reader.GetBoolean(columnIndex),
        _ when type == typeof(string) => reader.GetString(columnIndex),
        _ when type == typeof(byte[]) => reader.GetFieldValue<byte[]>(columnIndex),
        _ when type == typeof(float) => reader.GetFloat(columnIndex),
        _ when type == typeof(double) => reader.GetDouble(columnIndex),
        _ => reader.GetInt64(columnIndex),
    };
}

/// <summary>Marks the primary key of a table.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PrimaryKeyAttribute : Attribute
{
    /// <summary>Whether the database assigns the numbers itself (autoincrement).</summary>
    public bool AutoIncrement { get; init; }
}
