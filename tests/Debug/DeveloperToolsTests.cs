using Engine;
using Game;

namespace Tests.Debug;

public sealed class DeveloperToolsTests : ScreenGame
{
    private static void OpenDeveloperTools()
    {
        OpenHomeScreen();
        DeveloperToolsPanel.ToggleTools();
        StepFrames();
    }

    [Theory]
    [InlineData("3", 6)]
    [InlineData("", 6)]
    [InlineData("fast", 6)]
    [InlineData("7", 7)]
    public void Test_race_runs_with_simulated_racers_and_costs_nothing(string levelText, int expectedLevel)
    {
        OpenDeveloperTools();
        int coins = Wallet.CoinBalance, freeTrials = RaceManager.Lobby.FreeRacesLeft;
        RaceManager.Lobby.Open();
        RaceManager.Lobby.Object.GetWidget<InputField>("forTesting/InputField").Value = levelText;
        Screens.StartTestRace();

        Assert.Equal(expectedLevel, RaceManager.RaceLevelNumber);
        Assert.Equal([6], RaceManager.Racers.Where(static racer => racer.IsLocal).Select(static racer => racer.SeatNumber));
        var bot = new SkilledBot(Game);
        for (int frame = 0; frame < 1500; frame++)
        {
            bot.PlayFrame();
            StepFrames();
        }
        Assert.Equal(GameScreen.InRun, Screens.CurrentScreen);
        Screens.AddScoreToRacer2();
        Assert.Equal(Run.IsChase ? 1000 : 1, RaceManager.Racers[1].ScoreForRanking);
        Assert.Equal(coins, Wallet.CoinBalance);
        Assert.Equal(freeTrials, RaceManager.Lobby.FreeRacesLeft);
    }

    [Fact]
    public void Test_races_always_use_the_same_random_numbers()
    {
        OpenHomeScreen();
        Screens.TestRaceLevel = -1; // otherwise, StartTestRace() would also start the race
        (int, int)[] randomNumbers = [.. Enumerable.Range(0, 2).Select(static _ =>
        {
            RaceManager.StartTestRace();
            return (PelloranGame.RandomNumbers.GetStream(RaceRandomStream.Main)!.Next(0, 1000), PelloranGame.RandomNumbers.GetStream(RaceRandomStream.StartStreets)!.Next(0, 1000));
        })];
        Assert.Equal(randomNumbers[0], randomNumbers[1]);
        Assert.Equal(new SeededRandom(123450).Next(0, 1000), randomNumbers[0].Item2);
        Assert.Equal(GameScreen.Home, Screens.CurrentScreen);
    }

    [Fact]
    public void Test_result_shows_simulated_racers()
    {
        OpenDeveloperTools();
        CreateComponent<DeveloperToolsPanel>().EndRace();
        Assert.Equal(GameScreen.Home, Screens.CurrentScreen); // there is no race that could end
        Screens.ShowTestRaceResult();
        StepSeconds(3);
        Assert.Equal(8, RaceManager.ResultScreen.Object.GetWidget("MasterObj/playerscorelist_Gameover").Children.Count(static row => row.IsVisible));
    }

    [Fact]
    public void Deleting_the_players_progress_deletes_only_files_of_the_game()
    {
        OpenHomeScreen();
        string preferencesPath = Path.Combine(PlayerFiles.FolderPath, "preferences.json"), foreignPath = Path.Combine(PlayerFiles.FolderPath, "thesis.txt");
        Profile.MapProgress.StoreStarCount(1, 3);
        SaveData.Save();
        File.WriteAllText(foreignPath, "mine");
        Assert.True(File.Exists(preferencesPath));
        Screens.DeletePlayerData();
        Assert.Equal([foreignPath], Directory.GetFileSystemEntries(PlayerFiles.FolderPath));

        Start.ResetGame();
        OpenHomeScreen();
        Assert.Equal(0, Profile.MapProgress.GetStarCount(1));
    }

    [Fact]
    public void Testers_get_coins_and_keys_from_the_About_button()
    {
        OpenHomeScreen();
        int coins = Wallet.CoinBalance;
        int keys = Wallet.KeyBalance;
        Screens.HS_MenuAboutBtn();
        Assert.Equal(coins, Wallet.CoinBalance);
        Assert.Equal(keys, Wallet.KeyBalance);
        Game.GrantsDeveloperCoins = true;
        Screens.HS_MenuAboutBtn();
        Screens.HS_MenuAboutBtn();
        Assert.Equal(coins + 2_000_000, Wallet.CoinBalance);
        Assert.Equal(keys + 200, Wallet.KeyBalance);
    }

    [Fact]
    public void Created_friend_codes_have_ten_characters()
    {
        OpenHomeScreen();
        var tools = CreateComponent<DeveloperToolsPanel>();
        for (int i = 0; i < 1000; i++) tools.CreateFriendCode();
        Assert.NotEmpty(tools.FriendCodeCounts);
        Assert.All(tools.FriendCodeCounts.Keys, static code => Assert.Matches("^[1-9A-NP-Z]{10}$", code));
    }
}
