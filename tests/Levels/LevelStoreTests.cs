using System.Text;
using Engine;
using Game;
using static Game.StoredDataType;

namespace Tests.Levels;

public sealed class LevelStoreTests : TestGame
{
    private static string FilePath => Path.Combine(PlayerFiles.FolderPath, "LevelInfo.db");

    private static byte[] Encrypt(string text) => ByteObfuscation.EncodeInPlace(Encoding.UTF8.GetBytes(text));

    private static string? ReadText(LevelStore store, int levelIndex, StoredDataType dataType) =>
        store.FindData(levelIndex, dataType) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    private static int CountRows(LevelStore store) => store.Database.SelectRows<SQL_ByteArrayTab>().Count;

    [Fact]
    public void Level_is_read_back_as_it_was_stored()
    {
        var levelData = new MapLevelStore();
        Assert.Null(levelData.FindData(7, Level));

        levelData.InsertRow(7, Level, Encrypt("record"));
        levelData.InsertRow(7, StoredDataType.PlacedObjects, Encrypt("objects"));
        levelData.InsertRow(7, Level, Encrypt("the last of two"));
        Assert.Equal("the last of two", ReadText(levelData, 7, Level));

        levelData.UpdateRow(7, Level, Encrypt("a longer record than the stride of twenty"));
        Start.ResetGame();
        levelData = new MapLevelStore();
        Assert.Equal("a longer record than the stride of twenty", ReadText(levelData, 7, Level));
        Assert.Equal("objects", ReadText(levelData, 7, StoredDataType.PlacedObjects));
        Assert.Equal(3, CountRows(levelData));
        Assert.Null(new DailyLevelStore().FindData(7, Level));
    }

    public static TheoryData<string, Action<string>> DamageCases => new()
    {
        { "torn", static filePath => { using FileStream stream = File.OpenWrite(filePath); stream.SetLength(5000); } },
        { "foreign", static filePath => File.WriteAllText(filePath, "Dear diary, today I caught a robber.") },
        { "overwritten", static filePath =>
            {
                using FileStream stream = File.OpenWrite(filePath);
                stream.Position = 4096;
                stream.Write(Enumerable.Repeat((byte)0xEE, 4096).ToArray());
            }
        },
        { "other table", static filePath =>
            {
                File.Delete(filePath);
                Database.Open("LevelInfo.db").ExecuteStatement("create table SQL_ByteArrayTab (something int)");
                Start.ResetGame();
            }
        },
    };

    [Theory, MemberData(nameof(DamageCases), DisableDiscoveryEnumeration = true)]
    public void Damaged_level_file_is_kept_aside_and_levels_can_be_stored_again(string description, Action<string> damage)
    {
        var store = new MapLevelStore();
        for (int i = 0; i < 20; i++) store.InsertRow(i, Level, Encrypt(new string('x', 3000)));
        Start.ResetGame();
        damage(FilePath);

        store = new MapLevelStore();
        Assert.True(File.Exists(FilePath + ".damaged"), description);
        Assert.Contains("damaged", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();
        Assert.Equal(0, CountRows(store));
        store.InsertRow(3, Level, Encrypt("new"));
        Start.ResetGame();
        Assert.Equal("new", ReadText(new MapLevelStore(), 3, Level));
    }

    [Fact]
    public void Levels_last_until_the_game_ends_if_nothing_can_be_written()
    {
        File.WriteAllText(FilePath, "");
        PlayerFiles.FolderPath = FilePath; // the folder can't be used, because it is a file
        var store = new MapLevelStore();
        store.InsertRow(3, Level, Encrypt("kept"));
        Assert.Equal("kept", ReadText(store, 3, Level));
        Assert.Contains("memory", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();
    }

    [Fact]
    public void Levels_are_stored_on_a_network_drive_without_shared_memory()
    {
        Directory.CreateDirectory(FilePath + "-shm"); // blocks the file that SQLite maps into the memory of several processes
        new MapLevelStore().InsertRow(3, Level, Encrypt("kept"));
        Start.ResetGame();
        Assert.Equal("kept", ReadText(new MapLevelStore(), 3, Level));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the stored level is only in the write-ahead log
    public void Stored_levels_remain_readable_on_a_full_disk(bool isKilled)
    {
        new MapLevelStore().InsertRow(3, Level, Encrypt("kept"));
        byte[][] savedFiles = [File.ReadAllBytes(FilePath), File.ReadAllBytes(FilePath + "-wal")];
        Start.ResetGame();
        string blockedFilePath = FilePath + (isKilled ? "-shm" : "-wal");
        if (isKilled)
        {
            File.WriteAllBytes(FilePath, savedFiles[0]);
            File.WriteAllBytes(FilePath + "-wal", savedFiles[1]);
        }
        File.CreateSymbolicLink(blockedFilePath, Path.Combine("no", "room")); // simulates a full disk: the file can't be created
        var store = new MapLevelStore();
        Assert.Equal("kept", ReadText(store, 3, Level));
        store.InsertRow(4, Level, Encrypt("new"));
        Assert.Equal("new", ReadText(store, 4, Level));
        // After a kill, the log exists already, so no file has to be created.
        if (!isKilled) Assert.Contains("memory", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();

        Start.ResetGame();
        File.Delete(blockedFilePath);
        Assert.Equal("kept", ReadText(new MapLevelStore(), 3, Level));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(20)]
    [InlineData(21)]
    [InlineData(41)]
    public void Scrambling_changes_the_array_in_place_and_can_be_undone(int length)
    {
        byte[] plain = [.. Enumerable.Range(1, length).Select(static i => (byte)i)];
        byte[] bytes = [.. plain];
        Assert.Same(bytes, ByteObfuscation.EncodeInPlace(bytes));
        if (length == 21) Assert.Equal((1, 21), (bytes[0], bytes[20])); // all bytes are reversed, except the first and the last one
        else Assert.Equal(plain.Reverse().Take(Math.Max(0, 20 - length)), bytes.Take(Math.Max(0, 20 - length)));
        Assert.Equal(plain, ByteObfuscation.DecodeInPlace(bytes));
    }

    [Fact]
    public void Level_has_only_one_row_of_stars()
    {
        Database starDatabase = Database.Open("stars.db", typeof(SQL_LevelStarCount));
        starDatabase.InsertRow(new SQL_LevelStarCount { LevelID = 7, LevelStarCount = 2 });
        Assert.ThrowsAny<Exception>(() => starDatabase.InsertRow(new SQL_LevelStarCount { LevelID = 7, LevelStarCount = 3 }));
        starDatabase.ExecuteStatement("update SQL_LevelStarCount set LevelStarCount = ?2 where LevelID = ?1", 7, 3);
        Assert.Equal("[LevelID=7, LevelStarCount=3]", Assert.Single(starDatabase.SelectRows<SQL_LevelStarCount>()).ToString());
    }

    // A file of a version without star counts, and one of a later version with more columns.
    [Theory]
    [InlineData("LevelID integer primary key", 0)]
    [InlineData("LevelID integer primary key, LevelStarCount integer default 2, Later text", 2)]
    public void Stars_stored_by_another_version_are_kept(string columnDefinitions, int expectedStars)
    {
        Database database = Database.Open("stars.db");
        database.ExecuteStatement($"create table SQL_LevelStarCount ({columnDefinitions})");
        database.ExecuteStatement("insert into SQL_LevelStarCount (LevelID) values (7)");
        Start.ResetGame();

        database = Database.Open("stars.db", typeof(SQL_LevelStarCount));
        database.InsertRow(new SQL_LevelStarCount { LevelID = 8, LevelStarCount = 3 });
        Assert.Equal([(7, expectedStars), (8, 3)], database.SelectRows<SQL_LevelStarCount>().Select(static row => (row.LevelID, row.LevelStarCount)));
    }

    [Fact]
    public void Row_with_a_number_out_of_range_is_skipped()
    {
        Database starDatabase = Database.Open("stars.db", typeof(SQL_LevelStarCount));
        for (int level = 1; level < 4; level++) starDatabase.InsertRow(new SQL_LevelStarCount { LevelID = level, LevelStarCount = level });
        starDatabase.ExecuteStatement("update SQL_LevelStarCount set LevelStarCount = 99999999999 where LevelID = 2");
        Assert.Equal([1, 3], starDatabase.SelectRows<SQL_LevelStarCount>().Select(static row => row.LevelID));
    }
}
