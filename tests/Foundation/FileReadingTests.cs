/*
 * Checks the reader of the object table, first with the shipped file and then with small texts
 * written into the player's folder.
 */
using Engine;
using Game;

namespace Tests.Foundation;

public sealed class FileReadingTests : TestGame
{
    [Fact]
    public void Shipped_object_table_has_all_sections()
    {
        GameTables.Load();
        Assert.NotEmpty(GameTables.ObjectRows);
        Assert.Equal(10, GameTables.RobberCount);
        Assert.Equal(13, GameTables.HeroCount);
        Assert.NotEmpty(GameTables.FreeRewardRows);
        Assert.All(GameTables.ObjectRows.Concat(GameTables.FreeRewardRows), static row => Assert.Contains('~', row));
    }

    /// <summary>
    /// Each section begins with its number of rows. In the first text 2 announces a and b, 0 an
    /// empty section, 1 the hero c, then come two empty sections and 1 announces d. An indented "//
    /// b" is a row, not a comment.
    /// </summary>
    [Theory]
    [InlineData("2\na\nb\n0\n1\nc\n0\n0\n1\nd", "a b|c|d", 1)]
    [InlineData("// objects\r\n\r\n 2 \r\n// one\r\na\r\n\r\n  // b\r\n0\r\n1\r\nc\r\n0\r\n0\r\n1\r\nd\r\nunread", "a   // b|c|d", 1)]
    [InlineData("1\na\n0\n3\nb\nc", "a|b c |", 2)] // too short: missing rows and sections are ignored
    public void Object_table_may_contain_comments_and_empty_lines_anywhere(string text, string expectedRows, int expectedHeroCount)
    {
        string packagedContentPath = Content.FolderPath;
        try
        {
            Content.FolderPath = PlayerFiles.FolderPath;
            Directory.CreateDirectory(Path.Combine(PlayerFiles.FolderPath, "Info"));
            File.WriteAllText(Path.Combine(PlayerFiles.FolderPath, "Info", "objDetails.txt"), text);
            // The folder is static, so it is put back even if loading throws.
            GameTables.Load();
        }
        finally { Content.FolderPath = packagedContentPath; }

        string readRows = string.Join('|', new[] { GameTables.ObjectRows, GameTables.HeroRows, GameTables.FreeRewardRows }
            .Select(static section => string.Join(' ', section)));
        Assert.Equal(expectedRows, readRows);
        // Rows that were read are counted: the last text announces 3 heroes but has 2.
        Assert.Equal(expectedHeroCount, GameTables.HeroCount);
    }
}
