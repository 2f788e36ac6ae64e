namespace Serve;

/// <summary>The tables and triggers of the server's database. Each server updates them when it starts.</summary>
internal static class DatabaseSchema
{
    // Each entry changes the database to its next version. To change a table, add an entry at the end, and never change an older one.
    // The machines of a server are updated one after another, so older servers still use the changed database for a while. Therefore, keep all columns that
    // they use, and give new columns a default value.
    private static readonly string[] migrations =
    [
        // The first servers stored no version. Their databases already have these tables.
        """
        create table if not exists Player (
            id text primary key, secret text not null, name text not null default '',
            friends_time integer not null default 1, mail_time integer not null default 1,
            post bigint not null default 0, posted text not null default '', answer text not null default '');
        -- A friendship has two rows, one for each player. When it ends, they remain with now = 0, so that nobody counts as a new friend twice.
        create table if not exists Friend (
            player text not null, friend text not null, since bigint not null, now integer not null, before integer not null default 0,
            asks integer not null default 0, gifts integer not null default 0, primary key (player, friend));
        create table if not exists Score (board text not null, player text not null, score bigint not null, at bigint not null, primary key (board, player));
        create unique index if not exists ScoreOrder on Score (board, score desc, at, player);
        create table if not exists Band (board text not null, band integer not null, players integer not null, primary key (board, band));
        create table if not exists Achievement (player text not null, id text not null, primary key (player, id));
        """,
        // 1 if the friend has added the player, 0 if the player has added the friend.
        "alter table Friend add column added_by_friend integer not null default 0",
    ];

    // The server itself deletes no players or scores, but its owner may do so with SQL. For each deleted row, which is called `old`, the database then runs
    // these statements. A table has one trigger at most. Changed and removed triggers need no migration.
    private static readonly (string TableName, string Statements)[] deletionTriggers =
    [
        // Deletes everything that belongs to the player. The new values of friends_time and mail_time let the friends' games load their lists again. The
        // subqueries let the database use its indexes. Otherwise it would read all friendships and scores for each deleted player, and the server's
        // requests would wait meanwhile.
        ("Player", """
            update Player set friends_time = friends_time + 1, mail_time = mail_time + 1 where id in (select friend from Friend where player = old.id);
            delete from Friend where friend = old.id and player in (select friend from Friend where player = old.id);
            delete from Friend where player = old.id;
            delete from Achievement where player = old.id;
            delete from Score where player = old.id and board in (select board from Band);
            """),
        // Corrects the number of players in the score's band, which is calculated as in Leaderboards.GetScoreBand.
        ("Score", """
            update Band set players = players - 1 where board = old.board
                and (band < 64 and band = old.score or band >= 64 and band % 64 + 64 = old.score >> (band / 64 - 1));
            """),
    ];

    /// <summary>Creates the tables and triggers, or updates those of an older server.</summary>
    /// <param name="transaction">
    /// A transaction with the isolation level "read committed". In PostgreSQL, it would otherwise not see what another process has changed while this one
    /// waited for the lock.
    /// </param>
    /// <exception cref="IOException">A newer server has changed the database.</exception>
    internal static void Update(PlayerDatabase.DatabaseTransaction transaction, bool isPostgres)
    {
        // Several processes may start at the same time, so each waits for a lock, which ends with the transaction. No table can be changed while a backup is
        // being made, and the requests of other processes would wait together with this transaction. So it fails after a second, and is repeated later.
        if (isPostgres) transaction.ExecuteWithoutParameters("set local lock_timeout = '1s'; select pg_advisory_xact_lock(4711)");
        transaction.ExecuteWithoutParameters("create table if not exists SchemaVersion (version integer not null)");
        if (isPostgres) WaitForOtherProcesses(transaction);
        int version = (int)(transaction.SelectNumber($"select version from SchemaVersion") ?? 0);
        if (version > migrations.Length)
            throw new IOException($"a newer server has changed the database to version {version}, but this server only supports version {migrations.Length}. "
                + "Update this server, or restore a backup from before the newer one");

        foreach (string migration in migrations.Skip(version)) transaction.ExecuteWithoutParameters(migration);
        transaction.Execute($"delete from SchemaVersion");
        transaction.Execute($"insert into SchemaVersion (version) values ({migrations.Length})");
        UpdateTriggers(transaction, isPostgres);
    }

    /// <summary>
    /// Lets a transaction fail if it waits too long for rows that another process is changing. Call this before any other statement of the transaction.
    /// </summary>
    // Two processes can wait for each other's rows. PostgreSQL notices this only after a second, and the requests of both processes would wait meanwhile. The
    // other time-out ends the transaction of a machine that has stopped responding. Otherwise, the other machines would wait for its rows.
    internal static void LimitWaitingTime(PlayerDatabase.DatabaseTransaction transaction) =>
        transaction.Execute($"set local idle_in_transaction_session_timeout = '5s'; set local lock_timeout = '300ms'");

    /// <summary>
    /// Lets the transactions of several processes run one after another, so that they can't wait for each other's rows. Call this before any other statement
    /// of a transaction. Only use it for transactions that are repeated after a conflict, because all processes together would otherwise be no faster than one.
    /// </summary>
    // Backups can still read the locked table.
    internal static void WaitForOtherProcesses(PlayerDatabase.DatabaseTransaction transaction) =>
        transaction.Execute($"set local idle_in_transaction_session_timeout = '5s'; lock table SchemaVersion in exclusive mode");

    // In PostgreSQL, each trigger calls a function with the same name. Only the function is replaced. Replacing the trigger would lock its table, and all
    // requests would wait if a backup of the database is being made.
    private static void UpdateTriggers(PlayerDatabase.DatabaseTransaction transaction, bool isPostgres)
    {
        List<string> tablesWithTrigger = transaction.Select(
            isPostgres
                ? $"""
                select relname from pg_trigger join pg_class on pg_class.oid = tgrelid
                where relnamespace = current_schema()::regnamespace and tgname = relname || 'deleted'
                """
                : (FormattableString)$"select tbl_name from sqlite_master where type = 'trigger' and name = tbl_name || 'Deleted'",
            static row => row.GetString(0));
        foreach (string tableName in tablesWithTrigger)
            if (!isPostgres) transaction.ExecuteWithoutParameters($"drop trigger {tableName}Deleted");
            else if (!deletionTriggers.Any(trigger => IsSameTable(trigger.TableName, tableName)))
                transaction.ExecuteWithoutParameters($"drop function {tableName}Deleted cascade");

        foreach ((string tableName, string statements) in deletionTriggers)
        {
            string trigger = $"create trigger {tableName}Deleted after delete on {tableName}";
            if (!isPostgres)
            {
                transaction.ExecuteWithoutParameters($"{trigger} begin {statements} end");
                continue;
            }
            transaction.ExecuteWithoutParameters(
                $"create or replace function {tableName}Deleted() returns trigger language plpgsql as $$ begin {statements} return null; end $$");
            if (!tablesWithTrigger.Exists(existingName => IsSameTable(existingName, tableName)))
                transaction.ExecuteWithoutParameters($"{trigger} for each row execute function {tableName}Deleted()");
        }
    }

    // PostgreSQL stores names in lower case.
    private static bool IsSameTable(string tableName, string otherTableName) => tableName.Equals(otherTableName, StringComparison.OrdinalIgnoreCase);
}
