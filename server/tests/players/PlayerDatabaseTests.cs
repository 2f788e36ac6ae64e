using System.Data.Common;
using System.Diagnostics;
using Serve;

namespace ServerTests;

public sealed class PlayerDatabaseTests
{
    [Theory]
    [InlineData(0, "its first bytes are gone")]
    [InlineData(6000, "a page within it is")]
    public async Task A_damaged_database_is_renamed_and_the_server_starts(int damagedOffset, string damage)
    {
        // The folder has a semicolon, which is the separator in connection strings.
        string folder = Directory.CreateTempSubdirectory("pelloran-server;-").FullName, databaseFile = Path.Combine(folder, "players.db");
        using (PlayerDatabase database = PlayerDatabase.Open(databaseFile))
            await new PlayerAccounts(database).TryAuthenticate("AAAAAAAAAA", "the secret of somebody");
        byte[] damagedContent = File.ReadAllBytes(databaseFile);
        Assert.True(damagedContent.Length > damagedOffset + 3000, damage);
        Array.Fill(damagedContent, (byte)0x5a, damagedOffset, 3000);
        File.WriteAllBytes(databaseFile, damagedContent);

        using (PlayerDatabase database = PlayerDatabase.Open(databaseFile))
            Assert.True(await new PlayerAccounts(database).TryAuthenticate("AAAAAAAAAA", "another secret, which the new database accepts"));
        Assert.Equal(damagedContent, File.ReadAllBytes(databaseFile + ".damaged"));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task The_database_can_be_on_a_network_drive_without_shared_memory()
    {
        string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName, databaseFile = Path.Combine(folder, "players.db");
        Directory.CreateDirectory(databaseFile + "-shm"); // blocks the file that SQLite maps into the memory of several processes
        bool[] isSecretAccepted = new bool[2];
        for (int i = 0; i < 2; i++)
        {
            using PlayerDatabase database = PlayerDatabase.Open(databaseFile);
            isSecretAccepted[i] = await new PlayerAccounts(database).TryAuthenticate("AAAAAAAAAA", $"the secret of player {i}");
        }
        Assert.Equal([true, false], isSecretAccepted); // the second secret is refused, because the database contains the first one
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_failed_operation_does_not_undo_those_that_waited_with_it()
    {
        string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
        using (PlayerDatabase database = TestDatabase.Open(folder))
        {
            var players = new PlayerAccounts(database);
            using var areAllWaiting = new ManualResetEventSlim();
            _ = database.RunAsync(_ =>
            {
                areAllWaiting.Wait();
                return true;
            });
            Task<bool> before = players.TryAuthenticate("AAAAAAAAAA", "the secret of the first player");
            Task<bool> failed = database.RunAsync<bool>(static transaction =>
            {
                transaction.Execute($"delete from Player");
                throw new InvalidOperationException();
            });
            Task<bool> after = players.TryAuthenticate("BBBBBBBBBB", "the secret of the second player");
            areAllWaiting.Set();

            Assert.True(await before);
            await Assert.ThrowsAsync<InvalidOperationException>(() => failed);
            Assert.True(await after);
            Assert.Equal(2, await database.RunAsync(static transaction => transaction.SelectNumber($"select count(*) from Player")));
        }
        Directory.Delete(folder, recursive: true);
    }

    [PostgresFact]
    public async Task Processes_that_change_the_same_players_do_not_block_each_other()
    {
        const int operationCount = 20;
        string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
        using (PlayerDatabase database = TestDatabase.Open(folder), otherDatabase = TestDatabase.Open(folder))
        {
            string[] playerIds = ["AAAAAAAAAA", "BBBBBBBBBB"];
            foreach (string playerId in playerIds) await new PlayerAccounts(database).TryAuthenticate(playerId, $"the secret of {playerId}");
            var stopwatch = Stopwatch.StartNew();
            await Task.WhenAll(RenamePlayers(database, playerIds), RenamePlayers(otherDatabase, [.. playerIds.Reverse()]));
            Assert.InRange(stopwatch.Elapsed.TotalSeconds, 0, operationCount); // PostgreSQL would need a second to end each deadlock

            async Task RenamePlayers(PlayerDatabase usedDatabase, string[] orderedIds)
            {
                for (int i = 0; i < operationCount; i++)
                    await usedDatabase.RunAsync(transaction =>
                    {
                        foreach (string playerId in orderedIds)
                        {
                            transaction.Execute($"update Player set name = name || 'x' where id = {playerId}");
                            Thread.Sleep(5);
                        }
                        return true;
                    });
            }
        }
        Directory.Delete(folder, recursive: true);
    }

    [PostgresFact]
    public async Task Processes_that_change_different_players_do_not_wait_for_each_other()
    {
        string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
        using (PlayerDatabase slowDatabase = TestDatabase.Open(folder), database = TestDatabase.Open(folder))
        {
            using ManualResetEventSlim isRunning = new(), canContinue = new();
            Task<bool> slowOperation = slowDatabase.RunAsync(transaction =>
            {
                transaction.Execute($"insert into Player (id, secret) values ('AAAAAAAAAA', '')");
                isRunning.Set();
                return canContinue.Wait(TimeSpan.FromSeconds(4));
            });
            isRunning.Wait();
            Assert.True(await new PlayerAccounts(database).TryAuthenticate("BBBBBBBBBB", "the secret of Ben"));
            canContinue.Set();
            Assert.True(await slowOperation, "the other process has waited until the slow operation ended");
        }
        Directory.Delete(folder, recursive: true);
    }

    [PostgresFact]
    public async Task Process_that_stops_responding_during_a_transaction_does_not_stop_the_others()
    {
        string folder = Directory.CreateTempSubdirectory("pelloran-server-").FullName;
        using (PlayerDatabase stoppedDatabase = TestDatabase.Open(folder), database = TestDatabase.Open(folder))
        {
            using ManualResetEventSlim isRunning = new(), canContinue = new();
            Task<bool> stoppedOperation = stoppedDatabase.RunAsync(transaction =>
            {
                transaction.Execute($"insert into Player (id, secret) values ('AAAAAAAAAA', '')");
                isRunning.Set();
                return canContinue.Wait(TimeSpan.FromSeconds(60));
            });
            isRunning.Wait();
            Assert.True(await new PlayerAccounts(database).TryAuthenticate("AAAAAAAAAA", "the secret of Ana").WaitAsync(TimeSpan.FromSeconds(20)));
            canContinue.Set();
            await Assert.ThrowsAnyAsync<DbException>(() => stoppedOperation);
            Assert.False(await new PlayerAccounts(stoppedDatabase).TryAuthenticate("AAAAAAAAAA", "the secret of Ben"));
        }
        Directory.Delete(folder, recursive: true);
    }
}
