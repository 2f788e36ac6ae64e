using System.Reflection;
using Microsoft.Data.Sqlite;

namespace Engine;

/// <summary>
/// A local SQLite database. Its tables are derived from record types: a table has the name of the type, and a column for each property in their
/// order.
/// </summary>
public sealed class Database : IDisposable
{
    // Error codes of SQLite.
    private const int Corrupt = 11, NotADatabase = 26;

    private const string InMemorySource = ":memory:";

    private static readonly List<Database> openDatabases = [];

    private readonly SqliteConnection connection;

    private Database(string source, ReadOnlySpan<Type> tables, string? copiedFile = null)
    {
        IsPersistent = source != InMemorySource;
        connection = new(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false, DefaultTimeout = 2 }.ConnectionString);
        try
        {
            connection.Open();
            if (copiedFile is not null) CopyFromFile(copiedFile);
            // With a write-ahead log, no stored data is lost if the game is killed, and storing doesn't wait for the disk.
            ExecuteStatement("pragma journal_mode = wal");
            ExecuteStatement("pragma synchronous = normal");
            if ((string?)QueryValue("pragma quick_check(1)") != "ok") throw new SqliteException("its pages contradict each other", Corrupt);
            foreach (Type table in tables) CreateTable(table);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
        openDatabases.Add(this);
    }

    /// <summary>Whether the data is kept when the game ends. False if the file couldn't be opened or written.</summary>
    public bool IsPersistent { get; }

    /// <summary>
    /// Opens one of the player's databases. At the first start it is created as a copy of the packaged file with this name, if there is one. A file
    /// that is damaged or has other tables is renamed, and replaced in the same way. If nothing can be written, the data is kept in memory until the
    /// game ends.
    /// </summary>
    public static Database Open(string name, params ReadOnlySpan<Type> tables)
    {
        string file = Path.Combine(PlayerFiles.FolderPath, name);
        try
        {
            if (!File.Exists(file)) CopyPackagedFile(name, file);
            try { return new(file, tables); }
            catch (SqliteException exception) when (exception.SqliteErrorCode is Corrupt or NotADatabase)
            {
                AtomicFile.RenameDamaged(file, exception);
                // Otherwise SQLite would apply the remaining log of the old file to the new one.
                File.Delete(file + "-wal");
                File.Delete(file + "-shm");
                CopyPackagedFile(name, file);
                return new(file, tables);
            }
        }
        catch (Exception exception) when (exception is SqliteException || AtomicFile.IsAccessError(exception))
        {
            Log.Error($"{file} cannot be used, so it is kept in memory only: {exception.Message}");
            return OpenInMemory(file, tables);
        }
    }

    private static Database OpenInMemory(string file, ReadOnlySpan<Type> tables)
    {
        try { if (File.Exists(file)) return new(InMemorySource, tables, file); }
        catch (SqliteException exception) { Log.Error($"{file} cannot even be read: {exception.Message}"); }
        return new(InMemorySource, tables);
    }

    public void InsertRow<T>(T row) where T : notnull
    {
        PropertyInfo[] columns = [.. GetColumns(typeof(T)).Where(static c => !IsAutoIncrement(c))];
        string places = string.Join(", ", columns.Select(static (_, i) => $"?{i + 1}"));
        ExecuteStatement($"insert into {typeof(T).Name} ({JoinNames(columns)}) values ({places})", Array.ConvertAll(columns, c => c.GetValue(row)));
    }

    /// <summary>Returns rows in the order in which they were inserted: all of them, or those that meet a condition ("where LevelID = ?1").</summary>
    public List<T> SelectRows<T>(string condition = "", params object?[] values) where T : new()
    {
        PropertyInfo[] columns = GetColumns(typeof(T));
        using SqliteCommand command = CreateCommand($"select {JoinNames(columns)} from {typeof(T).Name} {condition} order by rowid", values);
        using SqliteDataReader reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
        {
            try { rows.Add(ReadRow<T>(reader, columns)); }
            catch (OverflowException) { Log.Warning($"a row of {typeof(T).Name} is skipped: it holds a number that is too large"); }
        }
        return rows;
    }

    /// <summary>Runs a statement, in which ?1, ?2 … stand for the values. Returns the number of changed rows.</summary>
    public int ExecuteStatement(string statement, params object?[] values)
    {
        using SqliteCommand command = CreateCommand(statement, values);
        return command.ExecuteNonQuery();
    }

    public int DeleteAllRows<T>() => ExecuteStatement($"delete from {typeof(T).Name}");

    public void Drop<T>() => ExecuteStatement($"drop table {typeof(T).Name}");

    /// <summary>
    /// Creates the table if it is missing, and adds the columns that an earlier version of the game didn't have. Throws if the table has other
    /// columns instead, because then it was created by another program.
    /// </summary>
    public void CreateTable(Type table)
    {
        PropertyInfo[] columns = GetColumns(table);
        ExecuteStatement($"create table if not exists {table.Name} ({string.Join(", ", columns.Select(GetDefinition))})");
        string[] existing = ((string)QueryValue($"select group_concat(name) from pragma_table_info('{table.Name}')")!).Split(',');
        PropertyInfo[] missing = [.. columns.Where(column => !existing.Contains(column.Name, StringComparer.OrdinalIgnoreCase))];
        if (missing.Length == 0) return;
        bool hasOtherColumns = existing.Length + missing.Length > columns.Length || missing.Any(IsPrimaryKey);
        if (hasOtherColumns) throw new SqliteException($"{table.Name} has other columns", NotADatabase);
        foreach (PropertyInfo column in missing) ExecuteStatement($"alter table {table.Name} add column {GetDefinition(column)}");
    }

    public void Dispose()
    {
        connection.Dispose();
        openDatabases.Remove(this);
    }

    /// <summary>Closes all databases at the end of the game. Each file then contains all its rows, without a log beside it.</summary>
    public static void CloseAll()
    {
        while (openDatabases.Count > 0) openDatabases[^1].Dispose();
    }

    private static void CopyPackagedFile(string name, string file) =>
        AtomicFile.Write(file, Content.FindFile(name, "") is { } packaged ? File.ReadAllBytes(packaged) : []);

    // Without an exclusive lock, SQLite would have to write other files beside this one, which fails on a full disk. If the file can't be locked, it
    // is opened as immutable. Then the latest rows are missing if a killed game has left them in the write-ahead log.
    private void CopyFromFile(string file)
    {
        try { Copy(file, SqliteOpenMode.ReadWrite); }
        catch (SqliteException) { Copy(new Uri(file).AbsoluteUri + "?immutable=1", SqliteOpenMode.ReadOnly); }

        void Copy(string source, SqliteOpenMode mode)
        {
            var settings = new SqliteConnectionStringBuilder { DataSource = source, Mode = mode, Pooling = false };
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
            if (!reader.IsDBNull(i)) columns[i].SetValue(row, Value(reader, i, columns[i].PropertyType));
        return (T)row;
    }

    private object? QueryValue(string query)
    {
        using SqliteCommand command = CreateCommand(query);
        return command.ExecuteScalar();
    }

    private SqliteCommand CreateCommand(string text, params ReadOnlySpan<object?> values)
    {
        SqliteCommand command = connection.CreateCommand();
        command.CommandText = text;
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", values[i] ?? DBNull.Value);
        return command;
    }

    private static PropertyInfo[] GetColumns(Type table) => [.. table.GetProperties().OrderBy(static p => p.MetadataToken)];

    private static string JoinNames(PropertyInfo[] columns) => string.Join(", ", columns.Select(static c => c.Name));

    private static string GetDefinition(PropertyInfo column)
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

    private static object Value(SqliteDataReader reader, int index, Type type) => type switch
    {
        _ when type == typeof(int) => checked((int)reader.GetInt64(index)),
        _ when type == typeof(bool) => reader.GetBoolean(index),
        _ when type == typeof(string) => reader.GetString(index),
        _ when type == typeof(byte[]) => reader.GetFieldValue<byte[]>(index),
        _ when type == typeof(float) => reader.GetFloat(index),
        _ when type == typeof(double) => reader.GetDouble(index),
        _ => reader.GetInt64(index),
    };
}

/// <summary>Marks the primary key of a table.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PrimaryKeyAttribute : Attribute
{
    /// <summary>Whether the database assigns the numbers itself (autoincrement).</summary>
    public bool AutoIncrement { get; init; }
}
