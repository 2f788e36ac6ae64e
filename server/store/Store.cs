using System.Collections.Concurrent;
using System.Data;
using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Serve;

/// <summary>
/// All that the server keeps: in one file, or in a database that several processes share. What belongs together is written in one step, or not at all.
/// One thread does the steps in their order. So a slow disk holds up those who wait for it, and nobody who races.
/// </summary>
internal sealed class Store : IDisposable
{
    private const int Damaged = 11, Foreign = 26;

    // 4 GB, enough for ten million players: whatever somebody tries, the disk stays free for others.
    private const int MostPages = 1 << 20;

    private static readonly string[] tables =
    [
        """
        create table if not exists Player (
            id text primary key, secret text not null, name text not null default '',
            friends_time integer not null default 1, mail_time integer not null default 1,
            post bigint not null default 0, posted text not null default '', answer text not null default '')
        """,
        // Each of two friends has a row of his own. It outlives the friendship, so that nobody is a new friend twice.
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

    private const int LargestChecked = 32 << 20;

    // Another process has changed the same at the same moment: 40001 and 40P01 by what it read, 23505 by a row that is there already.
    private static readonly string[] crossed = ["40001", "40P01", "23505"];
    private const int MostTries = 20;

    // A crowd that comes at once after an outage. Whoever would stand behind it has given up before it is his turn.
    private const int MostWaiting = 5000;

    private readonly BlockingCollection<Task> waiting = new(MostWaiting);
    private readonly Thread hand;
    private readonly DbConnection connection;
    private readonly Work work;
    private long lastMoment;

    /// <param name="connection">An open one, which is the store's from now on.</param>
    internal Store(DbConnection connection)
    {
        this.connection = connection;
        work = new(this, connection);
        StepOnAndOn(static work =>
        {
            foreach (string table in tables) work.Make(table);
            return true;
        });
        hand = new(DoSteps) { IsBackground = true, Name = "store" };
        hand.Start();
    }

    /// <summary>A damaged file is set aside, and an empty one takes its place.</summary>
    internal static Store Open(string file)
    {
        try { return OpenFile(file); }
        catch (SqliteException slip) when (slip.SqliteErrorCode is Damaged or Foreign)
        {
            Console.Error.WriteLine($"{file} cannot be read and is now {file}.damaged: {slip.Message}");
            File.Move(file, file + ".damaged", overwrite: true);
            // What is left of its log would be taken for the new file's own.
            File.Delete(file + "-wal");
            File.Delete(file + "-shm");
            return OpenFile(file);
        }
        catch (SqliteException slip) { throw new IOException($"{file} can't be opened, or not be written: {slip.Message}", slip); }
    }

    /// <summary>
    /// Does several things in one step, as if nobody else did anything meanwhile. What is begun within a step belongs to it.
    /// </summary>
    /// <exception cref="StoreBusyException">Too many others wait already.</exception>
    internal Task<T> Do<T>(Func<Work, T> what)
    {
        if (Thread.CurrentThread == hand) return Task.FromResult(what(work));

        var step = new Task<T>(() => StepOnAndOn(what), TaskCreationOptions.RunContinuationsAsynchronously);
        return waiting.TryAdd(step) ? step : Task.FromException<T>(new StoreBusyException());
    }

    public void Dispose()
    {
        waiting.CompleteAdding();
        // Nobody is connected any more who could hear of these.
        while (waiting.TryTake(out _)) { }
        hand.Join();
        work.Dispose();
        connection.Dispose();
    }

    private static Store OpenFile(string file)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 5 }.ConnectionString);
        try
        {
            connection.Open();
            // With a log beside the file nothing that was answered is lost when the server is killed, and answering never waits for the disk.
            using (SqliteCommand mode = connection.CreateCommand())
            {
                mode.CommandText = $"pragma journal_mode = wal; pragma synchronous = normal; pragma cache_size = -32000; pragma temp_store = memory; pragma max_page_count = {MostPages}";
                mode.ExecuteNonQuery();
            }
            // A large file would take too long; whoever has one keeps copies of it.
            if (new FileInfo(file).Length < LargestChecked)
            {
                using SqliteCommand check = connection.CreateCommand();
                check.CommandText = "pragma quick_check(1)";
                if ((string?)check.ExecuteScalar() != "ok") throw new SqliteException("its pages contradict each other", Damaged);
            }
            // Says nothing, but has to be written: where that can't be done, whoever starts the server hears it, and not each player.
            using (var write = new SqliteCommand("pragma user_version = 0", connection)) write.ExecuteNonQuery();
            return new(connection);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private void DoSteps()
    {
        foreach (Task step in waiting.GetConsumingEnumerable()) step.RunSynchronously();
    }

    // Where another process was in the way, the step begins anew.
    private T StepOnAndOn<T>(Func<Work, T> what)
    {
        for (int tries = 1; ; tries++)
            try { return Step(what); }
            catch (DbException slip) when (tries < MostTries && crossed.Contains(slip.SqlState)) { Thread.Sleep(Random.Shared.Next(tries)); }
    }

    private T Step<T>(Func<Work, T> what)
    {
        if (connection.State == ConnectionState.Broken) connection.Close();
        if (connection.State == ConnectionState.Closed) connection.Open();
        using DbTransaction step = work.Step = connection.BeginTransaction(IsolationLevel.Serializable);
        try
        {
            T answer = what(work);
            step.Commit();
            return answer;
        }
        finally { work.Step = null; }
    }

    // Later is always more, even if the clock is set back while the server runs.
    private long Moment() => lastMoment = Math.Max(lastMoment + 1, DateTime.UtcNow.Ticks);

    /// <summary>What can be done within one step. Values in a statement are never part of its text.</summary>
    internal sealed class Work(Store store, DbConnection connection) : IDisposable
    {
        private readonly Dictionary<string, DbCommand> commands = [];

        internal DbTransaction? Step { get; set; }

        /// <summary>A moment that no other step has.</summary>
        internal long Moment() => store.Moment();

        internal void Make(string statement)
        {
            using DbCommand command = connection.CreateCommand();
            (command.CommandText, command.Transaction) = (statement, Step);
            command.ExecuteNonQuery();
        }

        /// <returns>How many rows have changed.</returns>
        internal int Run(FormattableString statement) => Command(statement).ExecuteNonQuery();

        internal long? Number(FormattableString question) => Command(question).ExecuteScalar() is { } value and not DBNull ? Convert.ToInt64(value, null) : null;

        internal List<T> All<T>(FormattableString question, Func<DbDataReader, T> row)
        {
            using DbDataReader reader = Command(question).ExecuteReader();
            List<T> rows = [];
            while (reader.Read()) rows.Add(row(reader));
            return rows;
        }

        internal T? First<T>(FormattableString question, Func<DbDataReader, T> row) where T : class
        {
            using DbDataReader reader = Command(question).ExecuteReader();
            return reader.Read() ? row(reader) : null;
        }

        public void Dispose()
        {
            foreach (DbCommand command in commands.Values) command.Dispose();
        }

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
            command.Transaction = Step;
            for (int i = 0; i < statement.ArgumentCount; i++) command.Parameters[i].Value = statement.GetArgument(i) ?? DBNull.Value;
            return command;
        }
    }
}

/// <summary>The store is slower than those who ask. Who asks again later is served.</summary>
internal sealed class StoreBusyException : Exception;
