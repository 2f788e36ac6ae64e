using System.Globalization;
using System.Text;
using Engine;
using Game;

namespace Tests.Foundation;

public sealed class PreferenceTests : TestGame
{
    private static readonly QEL_Preference store = QEL_Preference.getInstance();

    private string File => Path.Combine(PlayerFiles.FolderPath, "preferences.json");

    /// <summary>Ends the game and starts it again.</summary>
    private static void Restart() => Start.ResetGame();

    public static TheoryData<object, object> Values => new()
    {
        { 0, 0 }, { -1, -1 }, { 20, 20 }, { 400, 400 }, { 8000, 8000 }, { int.MaxValue, int.MaxValue }, { int.MinValue, int.MinValue },
        { 0f, 0f }, { 7f, 7f }, { 400f, 400f }, { 0.5f, 0.5f }, { -12.75f, -12.75f },
        { 0.00001f, 0.00001f }, { 3e9f, 3e9f }, { float.MaxValue, 3.402823e38f }, { float.Epsilon, float.Epsilon },
        { 1234567.9f, 1234568f }, { 297475200f, 297475200f }, { 297475232f, 297475200f }, // only 7 digits are stored
        { 297475232.123456, 297475232.123456 }, { -1e-300, -1e-300 },
        { "", "" }, { "one~two@3 \"four\"", "one~two@3 \"four\"" }, { "泥棒を捕まえろ! 🏃👜 and a long tail to mix", "泥棒を捕まえろ! 🏃👜 and a long tail to mix" },
    };

    [Theory, MemberData(nameof(Values))]
    public void Saved_values_are_read_back_under_any_language(object value, object read)
    {
        CultureInfo own = CultureInfo.CurrentCulture;
        var comma = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        comma.NumberFormat.NumberDecimalSeparator = ",";
        comma.NumberFormat.NegativeSign = "−";
        CultureInfo.CurrentCulture = comma;
        try
        {
            switch (value)
            {
                case int whole: Check(whole); break;
                case float real: Check(real); break;
                case double real: Check(real); break;
                case string text: Check(text); break;
            }
        }
        finally { CultureInfo.CurrentCulture = own; }

        void Check<T>(T written) where T : notnull
        {
            store._Set("value", written);
            store._SaveAll();
            Restart();
            Assert.Equal(read, store._Get("value", (T)Convert.ChangeType("1", typeof(T), CultureInfo.InvariantCulture)));
        }
    }

    [Theory]
    [InlineData("@", "")]        // no checksum left
    [InlineData("k@", "l@")]     // another value
    [InlineData("@", "@1")]      // another checksum
    [InlineData("-", "")]        // another sign
    public void Edited_value_is_read_as_the_default_and_stays_in_the_file(string from, string to)
    {
        store._Set("coins", -400);
        store._SaveAll();
        string edited = System.IO.File.ReadAllText(File).Replace(from, to, StringComparison.Ordinal);
        System.IO.File.WriteAllText(File, edited);
        Restart();

        Assert.Equal(5, store._Get("coins", 5));
        Assert.True(store._isKey_AlreadyPresent("coins"));
        store._SaveAll();
        Assert.Equal(edited, System.IO.File.ReadAllText(File));
    }

    [Fact]
    public void Plain_and_encoded_values_share_their_names()
    {
        Preferences.Set("name", "Ana");
        Preferences.Set("adverts", 3);
        Preferences.Save();
        Restart();
        Assert.Equal(("Ana", 3), (Preferences.GetText("name", ""), Preferences.GetNumber("adverts", 0)));
        Assert.True(store._isKey_AlreadyPresent("adverts"));
        Assert.Equal("nobody", store._Get("name", "nobody"));
        Assert.Equal(9, store._Get("adverts", 9));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"coins\": \"4")]
    [InlineData("[1, 2]")]
    public void Damaged_file_is_kept_aside_and_replaced_by_the_last_good_copy(string damaged)
    {
        store._Set("coins", 400);
        store._SaveAll();
        Restart();
        store._Set("coins", store._Get("coins", 0) + 1);
        store._SaveAll();
        System.IO.File.WriteAllText(File, damaged);
        Restart();

        Assert.Equal(400, store._Get("coins", 0));
        Assert.Equal(damaged, System.IO.File.ReadAllText(File + ".damaged"));
        Assert.Contains("damaged", Assert.Single(Errors), StringComparison.Ordinal);
        Errors.Clear();

        Restart(); // nothing has been saved before this restart
        Assert.Equal(400, store._Get("coins", 0));
    }

    [Theory]
    [InlineData("99999999999")]
    [InlineData("true")]
    [InlineData("{}")]
    [InlineData("1.5")]
    [InlineData("\"\\ud83d\"")] // half of a surrogate pair
    public void Invalid_value_is_read_as_its_default_and_the_others_stay(string odd)
    {
        System.IO.File.WriteAllText(File, $$"""{"adverts": {{odd}}, "name": "Ana"}""", new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
        Restart();
        Assert.Equal((5, "nobody", "Ana"), (Preferences.GetNumber("adverts", 5), Preferences.GetText("adverts", "nobody"), Preferences.GetText("name", "")));
    }

    [Fact]
    public void Damaged_name_loses_only_its_own_value()
    {
        byte[] text = Encoding.UTF8.GetBytes("""{"adverts": 3, "name": "Ana"}""");
        text[3] |= 0x80; // changes one bit
        System.IO.File.WriteAllBytes(File, text);
        Restart();
        Assert.Equal((5, "Ana"), (Preferences.GetNumber("adverts", 5), Preferences.GetText("name", "")));
    }

    [Fact]
    public async Task Game_waits_for_a_file_that_another_program_has_locked()
    {
        store._Set("coins", 400);
        store._SaveAll();
        Restart();
        store._Set("coins", store._Get("coins", 0) + 500);
        store._SaveAll();
        Restart();

        var scanner = new FileStream(File, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Task moment = Task.Run(async () =>
        {
            await Task.Delay(150);
            await scanner.DisposeAsync();
        });
        Assert.Equal(900, store._Get("coins", 0));
        await moment;
    }

    [Fact]
    public void Failure_to_write_the_backup_harms_neither_the_file_nor_the_game()
    {
        store._Set("coins", 400);
        store._SaveAll();
        Restart();
        Assert.Equal(400, store._Get("coins", 0));
        string spare = System.IO.File.ReadAllText(File + ".spare");
        store._Set("coins", 900);
        store._SaveAll();
        Directory.CreateDirectory(File + ".spare.new"); // blocks the name under which the next backup is written

        // The log can't be written either, because the disk is full.
        static void Full(LogLevel level, string line) => throw new IOException("No space left on device");
        Log.LineWritten += Full;
        try
        {
            Restart();
            Assert.Equal(900, store._Get("coins", 0));
        }
        finally { Log.LineWritten -= Full; }
        Assert.Equal((spare, false), (System.IO.File.ReadAllText(File + ".spare"), System.IO.File.Exists(File + ".damaged")));
    }

    [Fact]
    public void Missing_file_is_restored_from_the_last_good_copy()
    {
        store._Set("coins", 400);
        store._SaveAll();
        Restart();
        Assert.Equal(400, store._Get("coins", 0));
        System.IO.File.Delete(File);
        for (int start = 0; start < 2; start++)
        {
            Restart();
            Assert.Equal(400, store._Get("coins", 0));
        }
    }

    [Fact]
    public void Last_value_counts_if_a_name_occurs_twice()
    {
        System.IO.File.WriteAllText(File, """{"adverts": 1, "adverts": 2}""");
        Restart();
        Assert.Equal(2, Preferences.GetNumber("adverts", 0));
    }

    [Fact]
    public void Failed_save_keeps_the_old_file_and_the_game_continues()
    {
        store._Set("coins", 1);
        store._SaveAll();
        Directory.CreateDirectory(File + ".new"); // blocks the name under which the next file is written
        store._Set("coins", 2);
        store._SaveAll();
        Assert.Contains("cannot be saved", Assert.Single(Errors), StringComparison.Ordinal);
        Errors.Clear();
        Assert.Equal(2, store._Get("coins", 0));

        Directory.Delete(File + ".new");
        store._SaveAll();
        Restart();
        Assert.Equal(2, store._Get("coins", 0));
    }
}
