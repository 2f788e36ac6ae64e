using System.Reflection;
using System.Text.Json.Serialization;
using System.Text;
using Game;

namespace Tests.Levels;

public sealed class StoredLevelTests : TestGame
{
    private static readonly Mission levelWithTwoItemKinds = new()
    {
        Type = MissionType.MultipleCollection, SpeedFactor = 1, ItemKindCount = 2,
        ItemDetails = new[,] { { 3, 30, 5, 2, 60 }, { 7, 30, 6, 2, 60 }, { 9, 9, 9, 9, 9 } },
    };

    [Fact]
    public void Level_is_read_back_as_it_was_stored()
    {
        byte[] levelBytes = LevelSerializer.Serialize(levelWithTwoItemKinds);
        using var document = System.Text.Json.JsonDocument.Parse(levelBytes);
        string[] fieldNames = [.. typeof(Mission).GetFields().Select(static field => field.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? field.Name)];
        Assert.Equal(46, fieldNames.Length);
        Assert.Equal(fieldNames.Where(static name => name != nameof(Mission.ItemDetails)),
            document.RootElement.EnumerateObject().Select(static property => property.Name));

        Mission readLevel = LevelSerializer.DeserializeLevel(levelBytes)!;
        Assert.Equal("3-30-5-2-60-7-30-6-2-60-", readLevel.ItemDetailsText);
        Assert.Equal(new[,] { { 3, 30, 5, 2, 60 }, { 7, 30, 6, 2, 60 }, { 0, 0, 0, 0, 0 } }, readLevel.ItemDetails);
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
    public void Damaged_level_counts_as_missing(string validText, string damagedText)
    {
        string levelText = Encoding.UTF8.GetString(LevelSerializer.Serialize(levelWithTwoItemKinds));
        Assert.Contains(validText, levelText);
        Assert.Null(LevelSerializer.DeserializeLevel(Encoding.UTF8.GetBytes(validText.Length == 0 ? levelText[..^9]
            : levelText.Replace(validText, damagedText, StringComparison.Ordinal))));
    }

    [Fact]
    public void Format_of_stored_objects_never_changes()
    {
        const string expectedNames = "objPlaceType nPathId fDistFrmStrtPnt fOffset ObjPos objRot objID objType objName fLength fWidth fHeight fHeight1 bplyrCrsd "
            + "fObjPlacedTime fLifeTime fMinDstBwObj fVechicleSpeed bvehicleMoveEnabled bvehicleReachd bdataInit bTravRev CurPointID NextPointID NoOfTarReached "
            + "VehicleDestPos VehicleAnimPoint VehicleReachTime VehicleDestPathID VehicleDestPathCurPointID VehicleDestPathNextPntID bVehicleDestPathTravRev "
            + "bVehicleCrossedCurPath fdistBtw2points placedDist bDisabled";
        byte[] objectBytes = LevelSerializer.Serialize([new() { Placement = PlacementKind.Dynamic, Kind = StreetObjectKind.MissionItem }]);
        using var document = System.Text.Json.JsonDocument.Parse(objectBytes.AsMemory(0, objectBytes.Length - 1));
        Assert.Equal(expectedNames, string.Join(' ', document.RootElement.EnumerateObject().Select(static property => property.Name)));
        Assert.Equal((1, -1), (document.RootElement.GetProperty("objPlaceType").GetInt32(), document.RootElement.GetProperty("objType").GetInt32()));
    }

    [Fact]
    public void Positions_of_items_keep_their_order()
    {
        byte[] objectBytes = LevelSerializer.Serialize([new() { StreetIndex = 7, Position = new(1, 2, 3) }, new() { StreetIndex = 2 }]);
        Assert.Equal([7, 2], LevelSerializer.DeserializeStreetObjects(objectBytes)!.Select(static streetObject => streetObject.StreetIndex));
        Assert.Equal(new(1, 2, 3), LevelSerializer.DeserializeStreetObjects(objectBytes)![0].Position);
        Assert.Null(LevelSerializer.DeserializeStreetObjects(objectBytes[..^20]));
        Assert.Empty(LevelSerializer.DeserializeStreetObjects(LevelSerializer.Serialize(new List<StreetObject>()))!);
    }
}
