using System.Numerics;
using Engine;
using Game;

namespace Tests.Play;

public sealed class StartUpTests : ScreenGame
{
    [Fact]
    public void First_start_stores_the_initial_values()
    {
        OpenHomeScreen();
        Assert.Matches("^Gamer[0-9]{5}$", SaveData.Get(Constants.DefaultPlayerNameKey, ""));
        Assert.Equal(CurrentTime.GetSecondsSince2017(), SaveData.Get(ScreenConstants.LastActivitySuggestionTimeKey, 0f), 100d); // stored in seven digits
        Assert.Equal(0, SaveData.Get(ScreenConstants.LastRewardedVideoTimeKey, 7));
        Assert.True(RaceManager.Settings.MustMatchRaceVersion);
    }

    [Fact]
    public void Companion_already_holds_her_bag_when_the_home_screen_appears()
    {
        OpenHomeScreen();
        Assert.InRange(Vector3.Distance(Town.StolenBag.Model!.Position, Town.Companion.RightHand!.Position), 0, 0.01f);
    }

    [Fact]
    public void Game_closes_if_the_town_is_incomplete()
    {
        OpenScene(Scene.LoadWithoutModels("Game"));
        Scene.Find("Terrian")!.Destroy();
        StepFrames(2);
        Assert.True(App.ShouldExit);
        Assert.True(App.HasFailedToStart);
        Assert.Contains(LoggedErrors, static line => line.StartsWith("The game can't start", StringComparison.Ordinal));
        LoggedErrors.Clear();
    }

    [Fact]
    public void Only_a_name_that_the_player_has_chosen_is_loaded_at_the_next_start()
    {
        Assert.True(new NickName().TryUseDefaultName());
        Assert.Equal("", LoadChosenName());
        new NickName().SaveChosenName("Zoë");
        Assert.Equal("Zoë", LoadChosenName());

        static string LoadChosenName()
        {
            var nickName = new NickName();
            nickName.LoadChosenName();
            return nickName.ChosenName;
        }
    }
}
