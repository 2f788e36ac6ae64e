using System.Data.Common;
using System.Diagnostics;
using Serve;
using Wire;

namespace ServerTests;

public sealed class DatabaseSchemaTests : IDisposable
{
    private const string Ana = "AAAAAAAAAA", Ben = "BBBBBBBBBB";

    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task Database_of_the_first_servers_is_updated_without_loss()
    {
        CreateFirstDatabase();
        for (int start = 0; start < 2; start++)
        {
            using PlayerDatabase database = TestDatabase.Open(folder);
            var players = new PlayerAccounts(database);
            Assert.Equal((true, false), (await players.TryAuthenticate(Ana, $"the secret of {Ana}"), await players.TryAuthenticate(Ben, "another secret")));
            FriendsReply friends = await players.GetFriendsAndMail(Ana);
            Assert.Equal((Ben, $"\"{Ben}\""), (friends.FriendIds, friends.CoinSenderIds));
            Assert.Equal([new(Ana, 500, 1, "Ana")], await new Leaderboards(database).GetWorldLeaderboard(LeaderboardIds.Chase, Ben));
            Assert.Equal(["ach_stars_30"], await new Achievements(database).AddAndGetAchievements(Ana, ""));
            Assert.Equal(AddFriendResult.AddedAgain, await players.AddFriend(Ben, "CCCCCCCCCC"));
            await players.ProcessPendingActions(Ben, 2 + start, new("", "", "", "CCCCCCCCCC"));
        }
    }

    [Fact]
    public async Task Changed_and_removed_triggers_are_replaced()
    {
        CreateFirstDatabase();
        TestDatabase.Execute(folder, TestDatabase.IsPostgres
            ? """
            create or replace function PlayerDeleted() returns trigger language plpgsql as $$ begin delete from Band; return null; end $$;
            create function AchievementDeleted() returns trigger language plpgsql as $$ begin delete from Friend; return null; end $$;
            create trigger AchievementDeleted after delete on Achievement for each row execute function AchievementDeleted();
            """
            : """
            drop trigger PlayerDeleted;
            create trigger PlayerDeleted after delete on Player begin delete from Band; end;
            create trigger AchievementDeleted after delete on Achievement begin delete from Friend; end;
            """);

        using PlayerDatabase database = TestDatabase.Open(folder);
        await database.RunAsync(static transaction => transaction.Execute($"delete from Player where id = {Ana}"));
        Assert.Equal((1, 0, 2), await database.RunAsync(static transaction => (
            transaction.SelectNumber($"select count(*) from Band"), transaction.SelectNumber($"select count(*) from Achievement"),
            transaction.SelectNumber($"select count(*) from Friend"))));
    }

    [Fact]
    public void Older_server_refuses_the_database_of_a_newer_one()
    {
        TestDatabase.Open(folder).Dispose();
        TestDatabase.Execute(folder, "update SchemaVersion set version = 1000");
        for (int start = 0; start < 2; start++)
            Assert.Contains("newer server has changed the database", Assert.Throws<IOException>(() => TestDatabase.Open(folder)).Message);
    }

    // As if all machines of a server were updated at the same time.
    [PostgresFact]
    public async Task Several_processes_can_update_their_shared_database_at_the_same_time()
    {
        foreach (bool isNew in new[] { false, true })
        {
            if (isNew) TestDatabase.Execute(folder, "drop table Player, Friend, Score, Band, Achievement, SchemaVersion; drop function PlayerDeleted, ScoreDeleted");
            else CreateFirstDatabase();
            using var start = new Barrier(8);
            await Task.WhenAll(Enumerable.Range(0, start.ParticipantCount).Select(_ => Task.Factory.StartNew(
                () =>
                {
                    start.SignalAndWait();
                    TestDatabase.Open(folder).Dispose();
                },
                CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default)));
        }
    }

    [PostgresFact]
    public async Task Requests_to_older_servers_continue_while_a_backup_delays_the_update()
    {
        CreateFirstDatabase();
        using DbConnection backup = TestDatabase.OpenPostgresConnection(folder), olderServer = TestDatabase.OpenPostgresConnection(folder);
        DbTransaction backupTransaction = backup.BeginTransaction();
        CountFriends(backup);
        var update = Task.Run(() => TestDatabase.Open(folder).Dispose());
        var requestTime = Stopwatch.StartNew();
        for (int request = 0; request < 20; request++, await Task.Delay(50)) CountFriends(olderServer);
        Assert.False(update.IsCompleted);
        Assert.InRange(requestTime.Elapsed.TotalSeconds, 0, 12); // some requests wait for a second, but not all of them
        backupTransaction.Commit();
        await update;

        static void CountFriends(DbConnection connection)
        {
            using DbCommand command = connection.CreateCommand();
            (command.CommandText, command.CommandTimeout) = ("select count(*) from Friend", 5);
            command.ExecuteScalar();
        }
    }

    private void CreateFirstDatabase()
    {
        string resourceName = TestDatabase.IsPostgres ? "first-database.postgres.sql" : "first-database.sqlite.sql";
        using var reader = new StreamReader(typeof(DatabaseSchemaTests).Assembly.GetManifestResourceStream(resourceName)!);
        TestDatabase.Execute(folder, reader.ReadToEnd());
    }
}
