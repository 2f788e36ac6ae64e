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
}
