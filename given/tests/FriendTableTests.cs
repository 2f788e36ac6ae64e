using Engine;
using Game;

namespace Tests.Given;

/// <summary>Tests the tables of friends, which only programs that use the old names use. Their rows are numbered automatically.</summary>
public sealed class FriendTableTests : TestGame
{
    [Fact]
    public void Table_has_a_column_per_property_and_can_number_its_rows()
    {
        Database friends = Database.Open("friends.db", typeof(SQL_FBFrndTableMission));
        for (int i = 0; i < 2; i++) friends.InsertRow(new SQL_FBFrndTableMission { Name = "Zoë", isImageLoad = true, rank = 3, picData = [1, 2] });
        SQL_FBFrndTableMission second = friends.SelectRows<SQL_FBFrndTableMission>()[1];
        Assert.Equal(2, second.Id);
        Assert.Equal("Zoë", second.Name);
        Assert.True(second.isImageLoad);
        Assert.Equal(3, second.rank);
        Assert.Equal(2, second.picData!.Length);
        Assert.Null(second.UID);
        Assert.Equal(2, friends.DeleteAllRows<SQL_FBFrndTableMission>());
    }
}
