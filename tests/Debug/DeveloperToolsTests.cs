using Engine;
using Game;

namespace Tests.Debug;

public sealed class DeveloperToolsTests : ScreenGame
{
    private static QEL_MultiplayerManager RaceManager => QEL_GameView.Multiplayer;

    private static void OpenDeveloperTools()
    {
        OpenHomeScreen();
        TestingScript.ToggleTools();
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
        int coins = Wallet.CoinBalance, freeTrials = RaceManager.Lobby.FreeTrialsLeft;
        QEL_GameView.OpenRaceLobby();
        RaceManager.LobbyPanel.GetWidget<InputField>("forTesting/InputField").Value = levelText;
        QEL_GameView.Instance.StartTestRace();

        Assert.Equal(expectedLevel, RaceManager.Level);
        Assert.Equal([6], QEL_MP_NetworkManager.Racers.Where(static racer => racer.IsLocal).Select(static racer => racer.SeatNumber));
        var bot = new SkilledBot(Hero);
        for (int frame = 0; frame < 1500; frame++)
        {
            bot.PlayFrame();
            StepFrames();
        }
        Assert.Equal(GameScreen.InRun, QEL_GameView.CurrentScreen);
        QEL_GameView.AddScoreToRacer2();
        Assert.Equal(Hero.IsInChase ? 1000 : 1, QEL_MP_NetworkManager.Racers[1].Score);
        Assert.Equal(coins, Wallet.CoinBalance);
        Assert.Equal(freeTrials, RaceManager.Lobby.FreeTrialsLeft);
    }

    [Fact]
    public void Test_races_always_use_the_same_random_numbers()
    {
        OpenHomeScreen();
        QEL_GameView.TestRaceLevel = -1; // otherwise, StartTestRace() would also start the race
        (int, int)[] randomNumbers = [.. Enumerable.Range(0, 2).Select(static _ =>
        {
            RaceManager.StartTestRace();
            return (RaceManager.MainRandom!.Next(0, 1000), RaceManager.StartStreetRandom!.Next(0, 1000));
        })];
        Assert.Equal(randomNumbers[0], randomNumbers[1]);
        Assert.Equal(new SeededRandom(123450).Next(0, 1000), randomNumbers[0].Item2);
        Assert.Equal(GameScreen.Home, QEL_GameView.CurrentScreen);
    }

    [Fact]
    public void Test_result_shows_simulated_racers()
    {
        OpenDeveloperTools();
        CreateComponent<TestingScript>().EndRace();
        Assert.Equal(GameScreen.Home, QEL_GameView.CurrentScreen); // there is no race that could end
        QEL_GameView.ShowTestRaceResult();
        StepSeconds(3);
        Assert.Equal(8, RaceManager.ResultPanel.GetWidget("MasterObj/playerscorelist_Gameover").Children.Count(static row => row.IsVisible));
    }

    [Fact]
    public void Deleting_the_players_progress_deletes_only_files_of_the_game()
    {
        OpenHomeScreen();
        string preferencesPath = Path.Combine(PlayerFiles.FolderPath, "preferences.json"), foreignPath = Path.Combine(PlayerFiles.FolderPath, "thesis.txt");
        QEL_GameView.Map.StoreStarCount(1, 3);
        QEL_Preference.GetInstance().Save();
        File.WriteAllText(foreignPath, "mine");
        Assert.True(File.Exists(preferencesPath));
        QEL_GameView.DeletePlayerData();
        Assert.Equal([foreignPath], Directory.GetFileSystemEntries(PlayerFiles.FolderPath));

        Start.ResetGame();
        OpenHomeScreen();
        Assert.Equal(0, QEL_GameView.Map.GetStarCount(1));
    }

    [Fact]
    public void Testers_get_coins_and_keys_from_the_About_button()
    {
        OpenHomeScreen();
        int coins = Wallet.CoinBalance;
        int keys = Wallet.KeyBalance;
        QEL_GameView.Instance.HS_MenuAboutBtn();
        Assert.Equal(coins, Wallet.CoinBalance);
        Assert.Equal(keys, Wallet.KeyBalance);
        Hero.GrantsDeveloperCoins = true;
        QEL_GameView.Instance.HS_MenuAboutBtn();
        QEL_GameView.Instance.HS_MenuAboutBtn();
        Assert.Equal(coins + 2_000_000, Wallet.CoinBalance);
        Assert.Equal(keys + 200, Wallet.KeyBalance);
    }

    [Fact]
    public void Created_friend_codes_have_ten_characters()
    {
        OpenHomeScreen();
        var tools = CreateComponent<TestingScript>();
        for (int i = 0; i < 1000; i++) tools.CreateFriendCode();
        Assert.NotEmpty(tools.FriendCodeCounts);
        Assert.All(tools.FriendCodeCounts.Keys, static code => Assert.Matches("^[1-9A-NP-Z]{10}$", code));
    }
}
