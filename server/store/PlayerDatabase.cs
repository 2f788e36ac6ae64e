using System.Collections.Concurrent;
using System.Data;
using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Serve;

/// <summary>
/// The server's database: an SQLite file, or a PostgreSQL database that several processes share. Each operation is a transaction.
/// One thread runs them in order, so a slow disk delays only the requests that need the database, and no races.
/// </summary>
internal sealed class Store : IDisposable
{
    // Error codes of SQLite for a damaged file, and for a file that is no database.
    private const int Corrupt = 11, NotADatabase = 26;

    // Limits the file to 4 GB, which is enough for ten million players, so that malicious clients can't fill the disk.
    private const int MaxPages = 1 << 20;

    private static readonly string[] tables =
    [
        """
        create table if not exists Player (
            id text primary key, secret text not null, name text not null default '',
            friends_time integer not null default 1, mail_time integer not null default 1,
            post bigint not null default 0, posted text not null default '', answer text not null default '')
        """,
        // A friendship has two rows, one for each player. When it ends, they remain with now = 0, so that nobody counts as a new friend twice.
        """
        create table if not exists Friend (
            player text not null, friend text not null, since bigint not null, now integer not null, before integer not null default 0,
            asks integer not null default 0, gifts integer not null default 0, primary key (player, friend))
        """,
        "create table if not exists Score (board text not null, player text not null, score bigint not null, at bigint not null, primary key (board, player))",
        "create unique index if not exists ScoreOrder on Score (board, score desc, at, player)",
        "create table if not exists Band (board text not null, band integer not null, players integer not null, primary key (board, band))",
        "create table if not exists Achievement (player text not null, id text not null, primary key (player, id))",
    ];

    private const int LargestCheckedFile = 32 << 20;

    // Error codes of PostgreSQL when another process changes the same data at the same moment: serialization failure, deadlock and unique violation.
    // The transaction is then repeated.
    private static readonly string[] conflictCodes = ["40001", "40P01", "23505"];
    private const int MaxTries = 20;

    // The queue can fill up while the database doesn't respond. Further requests are refused, because they would time out before their turn.
    private const int MaxQueueLength = 5000;

    private readonly BlockingCollection<Task> queue = new(MaxQueueLength);
    private readonly Thread thread;
    private readonly DbConnection connection;
    private readonly Transaction work;
    private long lastTimestamp;

    /// <param name="connection">An open connection. The store disposes it.</param>
    internal Store(DbConnection connection)
    {
        this.connection = connection;
        work = new(this, connection);
        RunWithRetries(static work =>
        {
            foreach (string table in tables) work.ExecuteText(table);
            return true;
        });
        thread = new(RunQueue) { IsBackground = true, Name = "store" };
        thread.Start();
    }

    /// <summary>Opens the file, or creates it. A damaged file is renamed, and replaced with an empty one.</summary>
    internal static Store Open(string file)
    {
        try { return OpenFile(file); }
        catch (SqliteException exception) when (exception.SqliteErrorCode is Corrupt or NotADatabase)
        {
            Console.Error.WriteLine($"The database {file} is damaged: {exception.Message}. It was renamed to {file}.damaged, and the server starts with an empty one.");
            File.Move(file, file + ".damaged", overwrite: true);
            // SQLite would apply the remaining log files to the new database.
            File.Delete(file + "-wal");
            File.Delete(file + "-shm");
            return OpenFile(file);
        }
        catch (SqliteException exception) { throw new IOException($"the database {file} can't be opened for writing: {exception.Message}", exception); }
    }

    /// <summary>
    /// Runs an operation in a transaction, isolated from all others. Calls within an operation join its transaction.
    /// </summary>
    /// <exception cref="StoreBusyException">The queue is full. The returned task fails with this exception.</exception>
    internal Task<T> RunAsync<T>(Func<Transaction, T> operation)
    {
        if (Thread.CurrentThread == thread) return Task.FromResult(operation(work));

        var task = new Task<T>(() => RunWithRetries(operation), TaskCreationOptions.RunContinuationsAsynchronously);
        return queue.TryAdd(task) ? task : Task.FromException<T>(new StoreBusyException());
    }

    public void Dispose()
    {
        queue.CompleteAdding();
        // Waiting operations are dropped, because the clients that have requested them are already disconnected.
        while (queue.TryTake(out _)) { }
        thread.Join();
        work.Dispose();
        connection.Dispose();
    }

    private static Store OpenFile(string file)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 5 }.ConnectionString);
        try
        {
            connection.Open();
            // In WAL mode no committed transaction is lost when the server is killed, and a commit doesn't wait for the disk.
            using (SqliteCommand mode = connection.CreateCommand())
            {
                mode.CommandText = "pragma journal_mode = wal; pragma synchronous = normal; pragma cache_size = -32000; pragma temp_store = memory; "
                    + $"pragma max_page_count = {MaxPages}";
                mode.ExecuteNonQuery();
            }
            // Larger files are not checked, because that would take too long. Servers of that size are expected to have backups.
            if (new FileInfo(file).Length < LargestCheckedFile)
            {
                using SqliteCommand check = connection.CreateCommand();
                check.CommandText = "pragma quick_check(1)";
                if ((string?)check.ExecuteScalar() != "ok") throw new SqliteException("the integrity check has failed", Corrupt);
            }
            // This write changes nothing, but it fails if the file isn't writable. So the owner sees the error at the start, and not the players later.
            using (var write = new SqliteCommand("pragma user_version = 0", connection)) write.ExecuteNonQuery();
            return new(connection);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private void RunQueue()
    {
        foreach (Task task in queue.GetConsumingEnumerable()) task.RunSynchronously();
    }

    // Repeats the transaction after a conflict with another process.
    private T RunWithRetries<T>(Func<Transaction, T> operation)
    {
        for (int tries = 1; ; tries++)
        {
            try { return RunTransaction(operation); }
            catch (DbException exception) when (tries < MaxTries && conflictCodes.Contains(exception.SqlState))
            {
                Thread.Sleep(Random.Shared.Next(tries));
            }
        }
    }

    private T RunTransaction<T>(Func<Transaction, T> operation)
    {
        if (connection.State == ConnectionState.Broken) connection.Close();
        if (connection.State == ConnectionState.Closed) connection.Open();
        using DbTransaction transaction = work.Current = connection.BeginTransaction(IsolationLevel.Serializable);
        try
        {
            T result = operation(work);
            transaction.Commit();
            return result;
        }
        finally { work.Current = null; }
    }

    // Each value is greater than the one before, even if the system time is set back while the server runs.
    private long GetUniqueTimestamp() => lastTimestamp = Math.Max(lastTimestamp + 1, DateTime.UtcNow.Ticks);

    /// <summary>
    /// The statements that an operation can run within its transaction. Interpolated values are passed as parameters, so SQL injection isn't
    /// possible.
    /// </summary>
    internal sealed class Transaction(Store store, DbConnection connection) : IDisposable
    {
        private readonly Dictionary<string, DbCommand> commands = [];

        internal DbTransaction? Current { get; set; }

        /// <summary>Returns a timestamp that no other transaction of this process has.</summary>
        internal long GetTimestamp() => store.GetUniqueTimestamp();

        /// <summary>Runs a statement without parameters, such as the definition of a table.</summary>
        internal void ExecuteText(string statement)
        {
            using DbCommand command = connection.CreateCommand();
            command.CommandText = statement;
            command.Transaction = Current;
            command.ExecuteNonQuery();
        }

        /// <returns>The number of changed rows.</returns>
        internal int Execute(FormattableString statement) => Command(statement).ExecuteNonQuery();

        internal long? SelectNumber(FormattableString query) =>
            Command(query).ExecuteScalar() is { } value and not DBNull ? Convert.ToInt64(value, null) : null;

        internal List<T> Select<T>(FormattableString query, Func<DbDataReader, T> row)
        {
            using DbDataReader reader = Command(query).ExecuteReader();
            List<T> rows = [];
            while (reader.Read()) rows.Add(row(reader));
            return rows;
        }

        internal T? SelectFirst<T>(FormattableString query, Func<DbDataReader, T> row) where T : class
        {
            using DbDataReader reader = Command(query).ExecuteReader();
            return reader.Read() ? row(reader) : null;
        }

        public void Dispose()
        {
            foreach (DbCommand command in commands.Values) command.Dispose();
        }

        // Returns the command for a statement, with its current parameters. Commands are created once for each statement in the code, because creating
        // them takes longer than running them.
        private DbCommand Command(FormattableString statement)
        {
            if (!commands.TryGetValue(statement.Format, out DbCommand? command))
            {
                command = connection.CreateCommand();
                command.CommandText = string.Format(null, statement.Format, [.. Enumerable.Range(0, statement.ArgumentCount).Select(static i => (object)$"@v{i}")]);
                for (int i = 0; i < statement.ArgumentCount; i++)
                {
                    DbParameter parameter = command.CreateParameter();
                    parameter.ParameterName = $"@v{i}";
                    command.Parameters.Add(parameter);
                }
                commands.Add(statement.Format, command);
            }
            command.Transaction = Current;
            for (int i = 0; i < statement.ArgumentCount; i++) command.Parameters[i].Value = statement.GetArgument(i) ?? DBNull.Value;
            return command;
        }
    }
}

/// <summary>The database has more waiting requests than it can process in time. The client can try again later.</summary>
internal sealed class StoreBusyException : Exception;
