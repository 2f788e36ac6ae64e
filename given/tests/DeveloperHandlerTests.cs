using Game;

namespace Tests.Given;

/// <summary>Checks the handlers for developers that the game itself doesn't use.</summary>
public sealed class DeveloperHandlerTests : ScreenGame
{
    [Fact]
    public void Test_friends_ask_for_coins_and_send_coins()
    {
        OpenHomeScreen();
        Game.addingTestFriends();
        Assert.Equal((21, 7, 6), (Game.FriendsList_Chase.Count, Game.DataCoinRequest.Count, Game.DataClaimList.Count));
    }
}
