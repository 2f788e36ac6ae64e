using Engine;
using Game;

namespace Tests.Debug;

public sealed class DeveloperToolsTests : ScreenGame
{
    private static QEL_MultiplayerManager RaceManager => QEL_GameView.pMultiplayerManager;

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
        int coins = QEL_Constants.nTotNoOfCoins, freeTrials = RaceManager.pMP_LeaderboardScript.nFreeTrialCnt;
        QEL_GameView.MultiplayerButtonEvent();
        RaceManager.MP_Leaderboard_canvas.GetWidget<InputField>("forTesting/InputField").Value = levelText;
        QEL_GameView.inst.canvas_MP_testing();

        Assert.Equal(expectedLevel, RaceManager._nLevelNum);
        Assert.Equal([6], QEL_MP_NetworkManager.players.Where(static racer => racer.isLocalPlayer).Select(static racer => racer.nPlayerIndex));
        var bot = new SkilledBot(Hero);
        for (int frame = 0; frame < 1500; frame++)
        {
            bot.PlayFrame();
            StepFrames();
        }
        Assert.Equal(ScreenModes.Screen_GameScreen, QEL_GameView.CurrentScreen);
        QEL_GameView.PlayerAnim2();
        Assert.Equal(Hero.IsInChase ? 1000 : 1, QEL_MP_NetworkManager.players[1].score);
        Assert.Equal(coins, QEL_Constants.nTotNoOfCoins);
        Assert.Equal(freeTrials, RaceManager.pMP_LeaderboardScript.nFreeTrialCnt);
    }

    [Fact]
    public void Test_races_always_use_the_same_random_numbers()
    {
        OpenHomeScreen();
        QEL_GameView.nLevelnum = -1; // otherwise, testing() would also start the race
        (int, int)[] randomNumbers = [.. Enumerable.Range(0, 2).Select(static _ =>
        {
            RaceManager.testing();
            return (RaceManager.sysRandomWithSeed!.Next(0, 1000), RaceManager.sysRandomWithSeed_Hero!.Next(0, 1000));
        })];
        Assert.Equal(randomNumbers[0], randomNumbers[1]);
        Assert.Equal(new SeededRandom(123450).Next(0, 1000), randomNumbers[0].Item2);
        Assert.Equal(ScreenModes.Screen_HomeScreen, QEL_GameView.CurrentScreen);
    }

    [Fact]
    public void Test_result_shows_simulated_racers()
    {
        OpenDeveloperTools();
        CreateComponent<TestingScript>().OnlineLead();
        Assert.Equal(ScreenModes.Screen_HomeScreen, QEL_GameView.CurrentScreen); // there is no race that could end
        QEL_GameView.testingGameoverevent();
        StepSeconds(3);
        Assert.Equal(8, RaceManager.MP_GameOver_canvas.GetWidget("MasterObj/playerscorelist_Gameover").Children.Count(static row => row.IsVisible));
    }

    [Fact]
    public void Deleting_the_players_progress_deletes_only_files_of_the_game()
    {
        OpenHomeScreen();
        string preferencesPath = Path.Combine(PlayerFiles.FolderPath, "preferences.json"), foreignPath = Path.Combine(PlayerFiles.FolderPath, "thesis.txt");
        QEL_GameView.pMapObj.insertLevelStarData(1, 3);
        QEL_Preference.getInstance()._SaveAll();
        File.WriteAllText(foreignPath, "mine");
        Assert.True(File.Exists(preferencesPath));
        QEL_GameView.DeletePlayerData();
        Assert.Equal([foreignPath], Directory.GetFileSystemEntries(PlayerFiles.FolderPath));

        Start.ResetGame();
        OpenHomeScreen();
        Assert.Equal(0, QEL_GameView.pMapObj.getLevelStarDetails(1));
    }

    [Fact]
    public void Testers_get_coins_and_keys_from_the_About_button()
    {
        OpenHomeScreen();
        int coins = QEL_Constants.nTotNoOfCoins;
        int keys = QEL_Constants.nTotKeysCount;
        QEL_GameView.inst.HS_MenuAboutBtn();
        Assert.Equal(coins, QEL_Constants.nTotNoOfCoins);
        Assert.Equal(keys, QEL_Constants.nTotKeysCount);
        Hero.bTestingTeamPurpose = true;
        QEL_GameView.inst.HS_MenuAboutBtn();
        QEL_GameView.inst.HS_MenuAboutBtn();
        Assert.Equal(coins + 2_000_000, QEL_Constants.nTotNoOfCoins);
        Assert.Equal(keys + 200, QEL_Constants.nTotKeysCount);
    }

    [Fact]
    public void Created_friend_codes_have_ten_characters()
    {
        OpenHomeScreen();
        var tools = CreateComponent<TestingScript>();
        for (int i = 0; i < 1000; i++) tools.generateShareID();
        string[] codes = [.. tools.codemap1.Keys, .. tools.codemap2.Keys];
        Assert.NotEmpty(codes);
        Assert.All(codes, static code => Assert.Matches("^[1-9A-NP-Z]{10}$", code));
    }
}
