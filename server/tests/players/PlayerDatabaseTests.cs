using Serve;

namespace ServerTests;

public sealed class PlayerDatabaseTests
{
    [Theory]
    [InlineData(0, "its first bytes are gone")]
    [InlineData(6000, "a page within it is")]
    public async Task A_damaged_database_is_renamed_and_the_server_starts(int at, string why)
    {
        // The folder has a semicolon, which is the separator in connection strings.
        string folder = Directory.CreateTempSubdirectory("pelloran-server;-").FullName, file = Path.Combine(folder, "players.db");
        using (Store database = Store.Open(file)) await new Players(database).Authenticate("AAAAAAAAAA", "the secret of somebody");
        byte[] bytes = File.ReadAllBytes(file);
        Assert.True(bytes.Length > at + 3000, why);
        Array.Fill(bytes, (byte)0x5a, at, 3000);
        File.WriteAllBytes(file, bytes);

        using (Store database = Store.Open(file)) Assert.True(await new Players(database).Authenticate("AAAAAAAAAA", "another secret, which the new database accepts"));
        Assert.Equal(bytes, File.ReadAllBytes(file + ".damaged"));
        Directory.Delete(folder, recursive: true);
    }
}
