using System.Text;
using Game;

namespace Tests.Levels;

public sealed class StoredLevelTests : TestGame
{
    private static readonly QEL_Missions twoKinds = new()
    {
        nMissionType = 5, spdFactor = 1, nNumOfMultipleCollection = 2, nMultipleCollectionDatas = new[,] { { 3, 30, 5, 2, 60 }, { 7, 30, 6, 2, 60 }, { 9, 9, 9, 9, 9 } },
    };

    [Fact]
    public void Level_is_read_back_as_it_was_stored()
    {
        byte[] stored = LevelSerializer.Serialize(twoKinds);
        using var text = System.Text.Json.JsonDocument.Parse(stored);
        string[] fields = [.. typeof(QEL_Missions).GetFields().Select(static field => field.Name)];
        Assert.Equal(46, fields.Length);
        Assert.Equal(fields.Where(static name => name != nameof(QEL_Missions.nMultipleCollectionDatas)), text.RootElement.EnumerateObject().Select(static member => member.Name));

        QEL_Missions back = LevelSerializer.DeserializeLevel(stored)!;
        Assert.Equal("3-30-5-2-60-7-30-6-2-60-", back.pMultipleCollectionDatasString);
        Assert.Equal(new[,] { { 3, 30, 5, 2, 60 }, { 7, 30, 6, 2, 60 }, { 0, 0, 0, 0, 0 } }, back.nMultipleCollectionDatas);
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("60-7", "60x7")] // one number less
    [InlineData("\"nNumOfMultipleCollection\":2", "\"nNumOfMultipleCollection\":9")]
    [InlineData("\"nMissionType\":5", "\"nMissionType\":77")]
    [InlineData("\"nStartPathID\":0", "\"nStartPathID\":64")]
    [InlineData("\"spdFactor\":1", "\"spdFactor\":\"NaN\"")]
    [InlineData("\"spdFactor\":1", "\"spdFactor\":0")]
    [InlineData("\"spdFactor\":1", "\"spdFactor\":50")]
    [InlineData("\"nDynamicObjPlacingProb\":0", "\"nDynamicObjPlacingProb\":-1")]
    [InlineData("3-30-5-2-60", "3-30-5-2-0")]
    [InlineData("\"WordTobeFind\":\"\"", "\"WordTobeFind\":null,\"nMissionType\":3")]
    [InlineData("[\"\",\"\",\"\",\"\",\"\"]", "null")]
    public void Damaged_level_counts_as_missing(string sound, string damaged)
    {
        string text = Encoding.UTF8.GetString(LevelSerializer.Serialize(twoKinds));
        Assert.Contains(sound, text);
        Assert.Null(LevelSerializer.DeserializeLevel(Encoding.UTF8.GetBytes(sound.Length == 0 ? text[..^9] : text.Replace(sound, damaged, StringComparison.Ordinal))));
    }

    [Fact]
    public void Positions_of_items_keep_their_order()
    {
        byte[] stored = LevelSerializer.Serialize([new() { nPathId = 7, ObjPos = new(1, 2, 3) }, new() { nPathId = 2 }]);
        Assert.Equal([7, 2], LevelSerializer.DeserializeObjects(stored)!.Select(static thing => thing.nPathId));
        Assert.Equal(new(1, 2, 3), LevelSerializer.DeserializeObjects(stored)![0].ObjPos);
        Assert.Null(LevelSerializer.DeserializeObjects(stored[..^20]));
        Assert.Empty(LevelSerializer.DeserializeObjects(LevelSerializer.Serialize(new List<QEL_ObjInfo>()))!);
    }
}
