/*
 * Loads saved progress through the old names, then opens the lobby and checks that league and
 * lives are there at once, without the text that announces a promotion.
 */
using Engine;
using Game;

namespace Tests.Given;

public sealed class ImportedLeagueTests : ScreenGame
{
    [Fact]
    public void Leagues_won_in_another_installation_count_at_once_in_the_lobby_and_are_not_celebrated()
    {
        OpenHomeScreen();
        CloudData.LoadedDataSplit("12?7?0?0?0?5000?7?0?4?5?40");
        HomeScreen.HS_CloudData_Retrive();
        RaceManager.Lobby.Open();
        StepSeconds(1);
        Assert.Equal((new LeagueProgress(5, 4, 40), 7), (RaceManager.PlayerLeague.LeagueProgress, Wallet.GetAmount(Currency.Life)));
        Assert.Null(Scene.Find("StageUPText"));
    }
}
