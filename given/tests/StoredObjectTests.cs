/*
 * Checks how records become JSON lists and how they are stored as files in the player's folder.
 * JsonHelper wraps a list in an object with the field "Items" and returns null for a reply without
 * such a list. The local store keeps one file per name, reports failed writes in the log and
 * throws for names that lead out of its folder.
 */
using System.Numerics;
using Engine;
using Game;

namespace Tests.Given;

public sealed class StoredObjectTests : TestGame
{
    private sealed class Friend
    {
        public string id = "";
        public int Score;
        public float[] laps = [];
        /// <summary>
        /// Must be missing from the JSON, as must the null nick and the property Double.
        /// </summary>
        public int[,] table = new int[2, 2];
        public Vector3 place;
        public string? nick;
        public int Double => Score * 2;
    }

    [Fact]
    public void Records_are_written_as_JSON_with_their_public_fields()
    {
        // Covers quotes, a letter outside ASCII, an infinite number, which is written as a string,
        // and a nested vector.
        string json = JsonHelper.ToJson([new Friend { id = "Zoë \"Z\"", Score = 3, laps = [1.5f, float.PositiveInfinity], place = new(0, 0.1f, 2),
            nick = null }]);
        Assert.Equal("""{"Items":[{"id":"Zoë \"Z\"","Score":3,"laps":[1.5,"Infinity"],"place":{"x":0,"y":0.1,"z":2}}]}""", json);
        Friend readFriend = Assert.Single(JsonHelper.FromJson<Friend>(json)!);
        Assert.Equal("Zoë \"Z\"", readFriend.id);
        Assert.Equal(3, readFriend.Score);
        Assert.Equal(1.5f, readFriend.laps[0]);
        Assert.Equal(new Vector3(0, 0.1f, 2), readFriend.place);
        Assert.Equal(0, JsonHelper.FromJson<Friend>("""{"Items":[{"score":3}]}""")![0].Score); // the name differs in case
    }

    [Theory]
    [InlineData("")]
    [InlineData("<html>Bad gateway</html>")]
    [InlineData("""{"Items":5}""")]
    [InlineData("{}")]
    public void Reply_without_a_list_returns_null(string reply) => Assert.Null(JsonHelper.FromJson<Friend>(reply));

    [Fact]
    public void Record_is_stored_in_its_own_file()
    {
        Assert.Null(qel_SerializerLocalStore.Load<Friend>("friend.json"));
        qel_SerializerLocalStore.Save("friend.json", new Friend { Score = 4 });
        Assert.Equal(4, qel_SerializerLocalStore.Load<Friend>("friend.json")!.Score);
        qel_SerializerLocalStore.delete("friend.json");
        // Deleting a file that no longer exists must do nothing.
        qel_SerializerLocalStore.delete("friend.json");
        Assert.Null(qel_SerializerLocalStore.Load<Friend>("friend.json"));

        // A folder with the name of the file makes the write fail. Save must log this instead of
        // throwing.
        Directory.CreateDirectory(Path.Combine(PlayerFiles.FolderPath, "friend.json"));
        qel_SerializerLocalStore.Save("friend.json", new Friend());
        Assert.Contains("friend.json cannot be written", Assert.Single(LoggedErrors), StringComparison.Ordinal);
        LoggedErrors.Clear();
    }

    [Theory]
    [InlineData("../preferences.json")]
    [InlineData("..")]
    [InlineData("/etc/passwd")]
    [InlineData("a\\b")]
    [InlineData("C:x")]
    [InlineData("")]
    public void File_name_outside_the_folder_is_rejected(string name)
    {
        Assert.Throws<ArgumentException>(() => qel_SerializerLocalStore.Save(name, 1));
        Assert.Throws<ArgumentException>(() => qel_SerializerLocalStore.delete(name));
    }
}
