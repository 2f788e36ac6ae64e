using System.Collections.Concurrent;
using System.Data;
using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Serve;

/// <summary>
/// The server's database: an SQLite file, or a PostgreSQL database that several processes share. The effect of an operation is on the disk before its
/// caller receives the result. One thread runs all operations in order, so a slow disk delays only the requests that need the database, and no races.
/// </summary>
internal sealed class PlayerDatabase : IDisposable
{
    // Error codes of SQLite for a damaged file, and for a file that is no database.
    private const int CorruptFileErrorCode = 11, NoDatabaseErrorCode = 26;

    // Limits the file to 4 GB, which is enough for two million players, so that malicious clients can't fill the disk.
    private const int MaxDatabasePageCount = 1 << 20;

    private const int MaxFileBytesForIntegrityCheck = 32 << 20;

    // PostgreSQL's error code if a transaction has waited too long for a lock.
    private const string LockTimeoutErrorCode = "55P03";

    // PostgreSQL's error codes for a conflict with another process: serialization failure, deadlock, unique violation, "already exists" for a table that
    // both processes create at the same time, and a lock that isn't available. The transaction is then repeated.
    private static readonly string[] conflictErrorCodes = ["40001", "40P01", "23505", "42P07", LockTimeoutErrorCode];
    private const int MaxTransactionAttempts = 20;

    // While this process waits to update the tables, the requests of other processes wait too. This pause before the next attempt lets them continue.
    private const int MillisecondsAfterLockTimeout = 2000;

    // While the database doesn't respond, the queue fills up. Further operations are refused, because they would time out before their turn.
    private const int MaxWaitingOperations = 5000;

    // Limits the work that has to be repeated if one of the operations fails.
    private const int MaxOperationsPerTransaction = 100;

    private readonly BlockingCollection<WaitingOperation> waitingOperations = new(MaxWaitingOperations);
    private readonly Thread databaseThread;
    private readonly DbConnection connection;
    private readonly DatabaseTransaction transaction;
    private long lastUniqueTimestamp;

    /// <param name="connection">An open connection. This class disposes it.</param>
    internal PlayerDatabase(DbConnection connection)
    {
        this.connection = connection;
        transaction = new(this, connection);
        RunWithRetries(
            transaction =>
            {
                DatabaseSchema.Update(transaction, isPostgres: connection is not SqliteConnection);
                return true;
            },
            isSchemaUpdate: true);
        databaseThread = new(RunWaitingOperations) { IsBackground = true, Name = "store" };
        databaseThread.Start();
    }

    /// <summary>Opens the file, or creates it. A damaged file is renamed, and replaced with an empty one.</summary>
    internal static PlayerDatabase Open(string databaseFile)
    {
        try { return OpenFile(databaseFile); }
        catch (SqliteException exception) when (exception.SqliteErrorCode is CorruptFileErrorCode or NoDatabaseErrorCode)
        {
            Console.Error.WriteLine($"The database {databaseFile} is damaged: {exception.Message} "
                + $"It was renamed to {databaseFile}.damaged, and the server starts with an empty one.");
            File.Move(databaseFile, databaseFile + ".damaged", overwrite: true);
            // Otherwise SQLite would apply the log files of the damaged database to the new one.
            File.Delete(databaseFile + "-wal");
            File.Delete(databaseFile + "-shm");
            return OpenFile(databaseFile);
        }
        catch (SqliteException exception) { throw new IOException($"the database {databaseFile} can't be opened for writing: {exception.Message}", exception); }
    }

    /// <summary>Runs an operation completely or not at all, isolated from all others. It may be run several times until its transaction succeeds.</summary>
    /// <exception cref="DatabaseBusyException">The queue is full. The returned task fails with this exception.</exception>
    internal Task<T> RunAsync<T>(Func<DatabaseTransaction, T> operation)
    {
        var completion = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        var waitingOperation = new WaitingOperation(
            transaction =>
            {
                T result = operation(transaction);
                return () => completion.SetResult(result);
            },
            completion.SetException);
        return waitingOperations.TryAdd(waitingOperation) ? completion.Task : Task.FromException<T>(new DatabaseBusyException());
    }

    public void Dispose()
    {
        waitingOperations.CompleteAdding();
        // Waiting operations are dropped, because the clients that have requested them are already disconnected.
        while (waitingOperations.TryTake(out _)) { }
        databaseThread.Join();
        transaction.Dispose();
        connection.Dispose();
    }

    private static PlayerDatabase OpenFile(string databaseFile)
    {
        try { return OpenFile(databaseFile, lockingMode: "normal"); }
        // Many network drives don't support the shared memory that SQLite needs unless it locks the file exclusively.
        catch (SqliteException exception) when (exception.SqliteErrorCode is not (CorruptFileErrorCode or NoDatabaseErrorCode))
        {
            return OpenFile(databaseFile, lockingMode: "exclusive");
        }
    }

    private static PlayerDatabase OpenFile(string databaseFile, string lockingMode)
    {
        var connectionString = new SqliteConnectionStringBuilder { DataSource = databaseFile, Pooling = false, DefaultTimeout = 5 };
        var connection = new SqliteConnection(connectionString.ConnectionString);
        try
        {
            connection.Open();
            // With "synchronous = full", a commit waits for the disk. Otherwise, a power failure could undo an operation whose result the game has already
            // received, and a gift would be lost or arrive twice.
            using (SqliteCommand modeCommand = connection.CreateCommand())
            {
                modeCommand.CommandText = $"pragma locking_mode = {lockingMode}; pragma journal_mode = wal; pragma synchronous = full; "
                    + $"pragma cache_size = -32000; pragma temp_store = memory; pragma max_page_count = {MaxDatabasePageCount}";
                modeCommand.ExecuteNonQuery();
            }
            // Larger files aren't checked for damage, because that would take too long.
            if (new FileInfo(databaseFile).Length < MaxFileBytesForIntegrityCheck)
            {
                using SqliteCommand checkCommand = connection.CreateCommand();
                checkCommand.CommandText = "pragma quick_check(1)";
                if ((string?)checkCommand.ExecuteScalar() != "ok") throw new SqliteException("the integrity check has failed.", CorruptFileErrorCode);
            }
            return new(connection);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    // Group commit: all operations that are waiting share a transaction, because each commit waits for the disk.
    private void RunWaitingOperations()
    {
        foreach (WaitingOperation firstOperation in waitingOperations.GetConsumingEnumerable())
        {
            List<WaitingOperation> operations = [firstOperation];
            while (operations.Count < MaxOperationsPerTransaction && waitingOperations.TryTake(out WaitingOperation? operation)) operations.Add(operation);
            RunInOneTransaction(operations);
        }
    }

    private void RunInOneTransaction(List<WaitingOperation> operations)
    {
        try
        {
            bool isRepeated = false;
            List<Action> resultReports = RunWithRetries(transaction =>
            {
                if (connection is not SqliteConnection && isRepeated) DatabaseSchema.WaitForOtherProcesses(transaction);
                else if (connection is not SqliteConnection) DatabaseSchema.LimitWaitingTime(transaction);
                isRepeated = true;
                return operations.ConvertAll(operation => operation.Run(transaction));
            });
            resultReports.ForEach(static reportResult => reportResult());
        }
        catch (Exception exception) when (operations.Count == 1) { operations[0].ReportError(exception); }
        // The failed operation has undone the others too, so each one gets a transaction of its own.
        catch { operations.ForEach(operation => RunInOneTransaction([operation])); }
    }

    // Repeats the transaction after a conflict with another process.
    private T RunWithRetries<T>(Func<DatabaseTransaction, T> operation, bool isSchemaUpdate = false)
    {
        for (int attempt = 1; ; attempt++)
        {
            try { return RunTransaction(operation, isSchemaUpdate ? IsolationLevel.ReadCommitted : IsolationLevel.Serializable); }
            catch (DbException exception) when (attempt < MaxTransactionAttempts && conflictErrorCodes.Contains(exception.SqlState))
            {
                bool hasBlockedOthers = isSchemaUpdate && exception.SqlState == LockTimeoutErrorCode;
                Thread.Sleep(hasBlockedOthers ? MillisecondsAfterLockTimeout : Random.Shared.Next(attempt));
            }
        }
    }

    private T RunTransaction<T>(Func<DatabaseTransaction, T> operation, IsolationLevel isolationLevel)
    {
        if (connection.State == ConnectionState.Broken) connection.Close();
        if (connection.State == ConnectionState.Closed) connection.Open();
        using DbTransaction dbTransaction = transaction.CurrentTransaction = connection.BeginTransaction(isolationLevel);
        try
        {
            T result = operation(transaction);
            dbTransaction.Commit();
            return result;
        }
        finally { transaction.CurrentTransaction = null; }
    }

    // Each value is greater than the one before, even if the system time is set back while the server runs.
    private long GetUniqueTimestamp() => lastUniqueTimestamp = Math.Max(lastUniqueTimestamp + 1, DateTime.UtcNow.Ticks);

    /// <param name="Run">Runs the operation, and returns an action that reports its result to the caller. It may only be called after the commit.</param>
    private sealed record WaitingOperation(Func<DatabaseTransaction, Action> Run, Action<Exception> ReportError);

    /// <summary>
    /// The statements that an operation can run within its transaction. Interpolated values are passed as parameters, so SQL injection isn't
    /// possible.
    /// </summary>
    internal sealed class DatabaseTransaction(PlayerDatabase database, DbConnection connection) : IDisposable
    {
        private readonly Dictionary<string, DbCommand> commandsByStatement = [];

        internal DbTransaction? CurrentTransaction { get; set; }

        /// <summary>Returns a timestamp that no other transaction of this process has.</summary>
        internal long GetUniqueTimestamp() => database.GetUniqueTimestamp();

        /// <summary>Runs a statement without parameters, such as the definition of a table.</summary>
        internal void ExecuteWithoutParameters(string statement)
        {
            using DbCommand command = connection.CreateCommand();
            command.CommandText = statement;
            command.Transaction = CurrentTransaction;
            command.ExecuteNonQuery();
        }

        /// <returns>The number of changed rows.</returns>
        internal int Execute(FormattableString statement) => GetCommand(statement).ExecuteNonQuery();

        internal long? SelectNumber(FormattableString query) =>
            GetCommand(query).ExecuteScalar() is { } value and not DBNull ? Convert.ToInt64(value, null) : null;

        internal List<T> Select<T>(FormattableString query, Func<DbDataReader, T> rowReader)
        {
            using DbDataReader reader = GetCommand(query).ExecuteReader();
            List<T> rows = [];
            while (reader.Read()) rows.Add(rowReader(reader));
            return rows;
        }

        internal T? SelectFirst<T>(FormattableString query, Func<DbDataReader, T> rowReader) where T : class
        {
            using DbDataReader reader = GetCommand(query).ExecuteReader();
            return reader.Read() ? rowReader(reader) : null;
        }

        public void Dispose()
        {
            foreach (DbCommand command in commandsByStatement.Values) command.Dispose();
        }

        // Returns the command for a statement, with its current parameters. Commands are cached, because creating them takes longer than running
        // them.
        private DbCommand GetCommand(FormattableString statement)
        {
            if (!commandsByStatement.TryGetValue(statement.Format, out DbCommand? command))
            {
                command = connection.CreateCommand();
                IEnumerable<object> parameterNames = Enumerable.Range(0, statement.ArgumentCount).Select(static i => $"@v{i}");
                command.CommandText = string.Format(null, statement.Format, [.. parameterNames]);
                for (int i = 0; i < statement.ArgumentCount; i++)
                {
                    DbParameter parameter = command.CreateParameter();
                    parameter.ParameterName = $"@v{i}";
                    command.Parameters.Add(parameter);
                }
                commandsByStatement.Add(statement.Format, command);
            }
            command.Transaction = CurrentTransaction;
            for (int i = 0; i < statement.ArgumentCount; i++) command.Parameters[i].Value = statement.GetArgument(i) ?? DBNull.Value;
            return command;
        }
    }
}

/// <summary>Thrown if the database has too many waiting operations. The client can try again later.</summary>
internal sealed class DatabaseBusyException() : Exception("too many operations are waiting for the database");
