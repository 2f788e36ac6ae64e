/*
 * Checks that saved values survive restarts, edits, damage, locked files and failed writes.
 * SaveData and Preferences share one file, but SaveData adds a checksum to its values and
 * Preferences stores them plainly. A new version is first written as ".new", the last good copy is
 * kept as ".spare" and an unreadable file is put aside as ".damaged". Most tests save something,
 * tamper with one of these files, call Restart so that the next read comes from the disk, and
 * compare. Tests that provoke errors check them and then clear LoggedErrors.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text;
using Engine;
using Game;

namespace Tests.Foundation;

public sealed class PreferenceTests : TestGame
{
    private string FilePath => Path.Combine(PlayerFiles.FolderPath, "preferences.json");

    /// <summary>Ends the game and starts it again.</summary>
    private static void Restart() => Start.ResetGame();

    /// <summary>
    /// Pairs of a written value and the one expected after a restart. They differ just for floats
    /// with more than 7 digits, such as 1234567.9, which returns as 1234568. A double keeps its
    /// digits.
    /// </summary>
    public static TheoryData<object, object> StoredValues => new()
    {
        { 0, 0 }, { -1, -1 }, { 20, 20 }, { 400, 400 }, { 8000, 8000 }, { int.MaxValue, int.MaxValue }, { int.MinValue, int.MinValue },
        { 0f, 0f }, { 7f, 7f }, { 400f, 400f }, { 0.5f, 0.5f }, { -12.75f, -12.75f },
        { 0.00001f, 0.00001f }, { 3e9f, 3e9f }, { float.MaxValue, 3.402823e38f }, { float.Epsilon, float.Epsilon },
        { 1234567.9f, 1234568f }, { 297475200f, 297475200f }, { 297475232f, 297475200f }, // only 7 digits are stored
        { 297475232.123456, 297475232.123456 }, { -1e-300, -1e-300 },
        { "", "" }, { "one~two@3 \"four\"", "one~two@3 \"four\"" }, { "泥棒を捕まえろ! 🏃👜 and a long tail to mix", "泥棒を捕まえろ! 🏃👜 and a long tail to mix" },
    };

    [Theory, MemberData(nameof(StoredValues))]
    public void Saved_values_are_read_back_under_any_language(object value, object expectedValue)
    {
        CultureInfo previousCulture = CultureInfo.CurrentCulture;
        // A culture with a decimal comma and a minus sign other than the ASCII one. Numbers
        // written or read by the rules of the current culture would fail here.
        var commaCulture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        commaCulture.NumberFormat.NumberDecimalSeparator = ",";
        commaCulture.NumberFormat.NegativeSign = "−";
        CultureInfo.CurrentCulture = commaCulture;
        try
        {
            // Unpacks the boxed value, so that SaveData is called with the real type and not with
            // object.
            switch (value)
            {
                case int integer: AssertReadBack(integer); break;
                case float number: AssertReadBack(number); break;
                case double real: AssertReadBack(real); break;
                case string text: AssertReadBack(text); break;
            }
        }
        finally { CultureInfo.CurrentCulture = previousCulture; }

        void AssertReadBack<T>(T writtenValue) where T : notnull
        {
            SaveData.Set("value", writtenValue);
            SaveData.Save();
            Restart();
            // The default is 1 in each type. No stored value equals it, so a silent fall back to
            // the default would be noticed.
            Assert.Equal(expectedValue, SaveData.Get("value", (T)Convert.ChangeType("1", typeof(T), CultureInfo.InvariantCulture)));
        }
    }

    /// <summary>
    /// The "@" stands between the encoded value and its checksum. Each case changes one side of it
    /// or removes it, and the checksum then no longer fits.
    /// </summary>
    [Theory]
    [InlineData("@", "")]        // no checksum left
    [InlineData("k@", "l@")]     // another value
    [InlineData("@", "@1")]      // another checksum
    [InlineData("-", "")]        // another sign
    public void Edited_value_is_read_as_the_default_and_stays_in_the_file(string originalText, string replacement)
    {
        SaveData.Set("coins", -400);
        SaveData.Save();
        string editedFile = File.ReadAllText(FilePath).Replace(originalText, replacement, StringComparison.Ordinal);
        File.WriteAllText(FilePath, editedFile);
        Restart();

        // The name still counts as present although its value is rejected.
        Assert.Equal(5, SaveData.Get("coins", 5));
        Assert.True(SaveData.HasValue("coins"));
        // Saving must leave the rejected entry as it stands, so the file keeps the same text.
        SaveData.Save();
        Assert.Equal(editedFile, File.ReadAllText(FilePath));
    }

    [Fact]
    public void Plain_and_encoded_values_share_their_names()
    {
        Preferences.Set("name", "Ana");
        Preferences.Set("adverts", 3);
        Preferences.Save();
        Restart();
        Assert.Equal("Ana", Preferences.GetText("name", ""));
        Assert.Equal(3, Preferences.GetNumber("adverts", 0));
        Assert.True(SaveData.HasValue("adverts"));
        // A plain value has no checksum, so SaveData returns its default even though the name
        // exists.
        Assert.Equal("nobody", SaveData.Get("name", "nobody"));
        Assert.Equal(9, SaveData.Get("adverts", 9));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"coins\": \"4")]
    [InlineData("[1, 2]")]
    public void Damaged_file_is_kept_aside_and_replaced_by_the_last_good_copy(string damagedText)
    {
        SaveData.Set("coins", 400);
        SaveData.Save();
        Restart();
        // This read after the restart finds a good file and makes the copy with 400. The 401 saved
        // next exists just in the file that is damaged below, so 400 is what can be recovered.
        SaveData.Set("coins", SaveData.Get("coins", 0) + 1);
        SaveData.Save();
        File.WriteAllText(FilePath, damagedText);
        Restart();

        Assert.Equal(400, SaveData.Get("coins", 0));
        Assert.Equal(damagedText, File.ReadAllText(FilePath + ".damaged"));
        Assert.Contains("damaged", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();

        Restart(); // nothing has been saved before this restart
        // The recovered value must be found on the disk again, not merely have been held in
        // memory.
        Assert.Equal(400, SaveData.Get("coins", 0));
    }

    /// <summary>
    /// The file as a whole is valid JSON in these cases, so the damage must stay limited to one
    /// value. 99999999999, for example, doesn't fit into an int.
    /// </summary>
    [Theory]
    [InlineData("99999999999")]
    [InlineData("true")]
    [InlineData("{}")]
    [InlineData("1.5")]
    [InlineData("\"\\ud83d\"")] // half of a surrogate pair
    public void Invalid_value_is_read_as_its_default_and_the_others_stay(string invalidJson)
    {
        // The file begins with a byte order mark, which the reader has to accept.
        File.WriteAllText(FilePath, $$"""{"adverts": {{invalidJson}}, "name": "Ana"}""", new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
        Restart();
        Assert.Equal(5, Preferences.GetNumber("adverts", 5));
        Assert.Equal("nobody", Preferences.GetText("adverts", "nobody"));
        Assert.Equal("Ana", Preferences.GetText("name", ""));
    }

    [Fact]
    public void Damaged_name_loses_only_its_own_value()
    {
        byte[] fileBytes = Encoding.UTF8.GetBytes("""{"adverts": 3, "name": "Ana"}""");
        // Byte 3 is the "d" of "adverts". With its top bit set it is no longer valid UTF-8, so
        // this name is lost, but the rest must still be read.
        fileBytes[3] |= 0x80; // changes one bit
        File.WriteAllBytes(FilePath, fileBytes);
        Restart();
        Assert.Equal(5, Preferences.GetNumber("adverts", 5));
        Assert.Equal("Ana", Preferences.GetText("name", ""));
    }

    [Fact]
    public async Task Game_waits_for_a_file_that_another_program_has_locked()
    {
        SaveData.Set("coins", 900);
        SaveData.Save();
        Restart();
        // FileShare.None makes other attempts to open the file fail until the stream is disposed.
        var lockedFile = new FileStream(FilePath, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Task unlocking = Task.Run(async () =>
        {
            await Task.Delay(1200); // some virus scanners need a second
            await lockedFile.DisposeAsync();
        });
        // The read has to wait for the lock to end. Giving up early would return 0, as if the
        // player had no coins.
        Assert.Equal(900, SaveData.Get("coins", 0));
        // Awaited so that an exception in the task fails the test.
        await unlocking;
    }

    [Fact]
    public async Task Save_succeeds_while_a_virus_scanner_examines_the_new_file()
    {
        SaveData.Set("coins", 400);
        // Occupies the name under which Save writes the new file. The lock ends after 150
        // milliseconds, so Save has to try again instead of failing at the first attempt.
        var scannedFile = new FileStream(FilePath + ".new", FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        Task scanning = Task.Run(async () =>
        {
            await Task.Delay(150);
            await scannedFile.DisposeAsync();
        });
        SaveData.Save();
        await scanning;
        Restart();
        Assert.Equal(400, SaveData.Get("coins", 0));
    }

    [Fact]
    public void Game_stands_still_only_once_if_another_program_keeps_the_file_locked()
    {
        SaveData.Set("coins", 400);
        var stopwatch = new Stopwatch();
        for (int attempt = 0; attempt < 2; attempt++)
        {
            using var lockedFile = new FileStream(FilePath + ".new", FileMode.Create, FileAccess.ReadWrite, FileShare.None);
            // Restarted in each pass, so the time measured at the end is that of the second
            // attempt alone. It must give up sooner than the first, or the game would stand still
            // at each save.
            stopwatch.Restart();
            SaveData.Save();
        }
        Assert.InRange(stopwatch.Elapsed.TotalSeconds, 0, 2.5); // the first attempt takes three seconds
        // Both attempts fail and both have to be reported, even the one that hardly waits.
        Assert.Equal(2, LoggedErrors.Count);
        LoggedErrors.Clear();
    }

    [Fact]
    public void Nothing_is_lost_if_a_network_drive_does_not_respond_while_the_game_starts()
    {
        SaveData.Set("coins", 900);
        SaveData.Save();
        new MapLevelStore().StoreData(3, StoredDataType.Level, [7]);
        Restart();
        MapLevelStore? levelStore = null;
        // Both stores make their first access while the folder can't be reached. They get nothing,
        // which must not be mistaken for a player without progress.
        RunWithoutConnectionToPlayerFiles(() =>
        {
            Assert.Equal(0, SaveData.Get("coins", 0));
            levelStore = new();
        });
        // The folder can be reached again, but the old values were never read. Saving now would
        // replace 900 by 1, so the write has to be withheld, and the level store must likewise
        // keep [7].
        SaveData.Set("coins", 1);
        SaveData.Save();
        levelStore!.StoreData(3, StoredDataType.Level, [8]);
        LoggedErrors.Clear();
        Restart();
        Assert.Equal(900, SaveData.Get("coins", 0));
        Assert.Equal([7], new MapLevelStore().FindData(3, StoredDataType.Level));
    }

    [Fact]
    public void Progress_from_another_computer_is_not_overwritten_but_older_progress_is()
    {
        SaveData.Set("coins", 400);
        SaveData.Save();
        string olderProgress = File.ReadAllText(FilePath);
        SaveData.Set("coins", 900);
        SaveData.Save();
        // The file now differs from the last save, but it equals an earlier one of this game. It
        // holds nothing new, so 901 may replace it.
        File.WriteAllText(FilePath, olderProgress); // a cloud service restores the previous version
        SaveData.Set("coins", 901);
        SaveData.Save();
        Restart();
        Assert.Equal(901, SaveData.Get("coins", 0));

        const string OtherProgress = """{"level": 30}""";
        // This text was never written by this game. Overwriting it would destroy progress made
        // elsewhere, so the save is refused and logged, and the next start reads the level 30.
        File.WriteAllText(FilePath, OtherProgress);
        SaveData.Set("coins", 902);
        SaveData.Save();
        Assert.Contains("another computer", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();
        Assert.Equal(OtherProgress, File.ReadAllText(FilePath));
        Restart();
        Assert.Equal(30, Preferences.GetNumber("level", 0));
    }

    [Fact]
    public void Failure_to_write_the_backup_harms_neither_the_file_nor_the_game()
    {
        SaveData.Set("coins", 400);
        SaveData.Save();
        Restart();
        // This read makes the copy whose text is remembered in the next line.
        Assert.Equal(400, SaveData.Get("coins", 0));
        string backupBefore = File.ReadAllText(FilePath + ".spare");
        SaveData.Set("coins", 900);
        SaveData.Save();
        Directory.CreateDirectory(FilePath + ".spare.new"); // blocks the name under which the next backup is written

        // The log can't be written either, because the disk is full.
        static void ThrowDiskFull(LogLevel level, string line) => throw new IOException("No space left on device");
        // Log is static, so the handler has to be removed in any case, or it would throw in later
        // tests too.
        Log.LineWritten += ThrowDiskFull;
        try
        {
            Restart();
            // The backup is written while the file is read. Neither that failure nor the exception
            // from the log may reach the caller or hide the value 900.
            Assert.Equal(900, SaveData.Get("coins", 0));
        }
        finally { Log.LineWritten -= ThrowDiskFull; }
        Assert.Equal(backupBefore, File.ReadAllText(FilePath + ".spare"));
        // A backup that can't be written says nothing about the file itself, which must not be put
        // aside as damaged.
        Assert.False(File.Exists(FilePath + ".damaged"));
    }

    [Fact]
    public void Missing_file_is_restored_from_the_last_good_copy()
    {
        SaveData.Set("coins", 400);
        SaveData.Save();
        Restart();
        // More than a check: the read after the restart creates the copy from which the deleted
        // file is restored.
        Assert.Equal(400, SaveData.Get("coins", 0));
        File.Delete(FilePath);
        // The second start shows that the value can still be found although nothing was saved
        // after the first.
        for (int startIndex = 0; startIndex < 2; startIndex++)
        {
            Restart();
            Assert.Equal(400, SaveData.Get("coins", 0));
        }
    }

    [Fact]
    public void Last_value_counts_if_a_name_occurs_twice()
    {
        File.WriteAllText(FilePath, """{"adverts": 1, "adverts": 2}""");
        Restart();
        Assert.Equal(2, Preferences.GetNumber("adverts", 0));
    }

    [Fact]
    public void Failed_save_keeps_the_old_file_and_the_game_continues()
    {
        SaveData.Set("coins", 1);
        SaveData.Save();
        // A directory can't be opened as a file, so this save fails for good and not just for a
        // moment.
        Directory.CreateDirectory(FilePath + ".new"); // blocks the name under which the next file is written
        SaveData.Set("coins", 2);
        SaveData.Save();
        Assert.Contains("cannot be saved", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();
        // The new value still counts in memory although it couldn't be written.
        Assert.Equal(2, SaveData.Get("coins", 0));

        Directory.Delete(FilePath + ".new");
        // Nothing was set since the failed save, so the change must still be regarded as unsaved,
        // or this call would write nothing and the restart would bring back 1.
        SaveData.Save();
        Restart();
        Assert.Equal(2, SaveData.Get("coins", 0));
    }
}
