/*
 * Checks the tools that help developers try out the game: simulated races, opened levels, deleted
 * progress, extra coins and friend codes. The tests call a tool directly or tap its button on the
 * home screen, and then read the state that it leaves behind, such as the wallet, the racers, the
 * visible widgets or the files on disk. Where progress or random numbers matter, Start.ResetGame
 * stands for a new start of the game.
 */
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

    /// <summary>
    /// Empty text and text that is no number lead to level 6. The number 3 is raised to 6 too,
    /// while 7 is kept.
    /// </summary>
    [Theory]
    [InlineData("3", 6)]
    [InlineData("", 6)]
    [InlineData("fast", 6)]
    [InlineData("7", 7)]
    public void Test_race_runs_with_simulated_racers_and_costs_nothing(string levelText, int expectedLevel)
    {
        OpenDeveloperTools();
        // Read before the lobby opens, so that a charge at any later step shows up in the
        // comparison at the end.
        int coins = Wallet.GetAmount(Currency.Coin), freeTrials = RaceManager.PlayerLeague.FreeRacesLeft;
        RaceManager.Lobby.Open();
        RaceManager.Lobby.Object.GetWidget<InputField>("forTesting/InputField").Value = levelText;
        Screens.StartTestRace();

        Assert.Equal(expectedLevel, RaceManager.RaceLevelNumber);
        // Just one racer is local, in seat 6.
        Assert.Equal([6], RaceManager.Racers.Where(static racer => racer.IsLocal).Select(static racer => racer.SeatNumber));
        var bot = new SkilledBot(Game);
        for (int frame = 0; frame < 1500; frame++)
        {
            // The bot acts before each frame, and the run must still be going on after 1,500 of
            // them.
            bot.PlayFrame();
            StepFrames();
        }
        Assert.Equal(GameScreen.InRun, Screens.CurrentScreen);
        CreateComponent<DeveloperToolsPanel>().AddScoreToRacer2();
        Assert.Equal(Run.IsChase ? 1000 : 1, RaceManager.Racers[1].LatestScore);
        Assert.Equal(coins, Wallet.GetAmount(Currency.Coin));
        Assert.Equal(freeTrials, RaceManager.PlayerLeague.FreeRacesLeft);
    }

    [Fact]
    public void Test_races_always_have_the_same_objects_on_the_streets()
    {
        // Each element is a complete start of the game up to the run. The array keeps both
        // results, so the checks below don't play the races again.
        string[] placedObjects = [.. Enumerable.Range(0, 2).Select(_ =>
        {
            Start.ResetGame();
            SystemTime.Now += TimeSpan.FromHours(1); // gives the game other random numbers outside of races
            OpenHomeScreen();
            RaceManager.Lobby.Open();
            Screens.TestRaceLevel = 1;
            RaceManager.StartTestRace();
            while (Screens.CurrentScreen != GameScreen.InRun) StepFrames();
            return string.Join(' ', Run.PlacedObjects.Obstacles.Select(static placed => $"{placed.Id} at {placed.Position}"));
        })];
        // Two empty lists would be equal as well, so this makes the comparison below meaningful.
        Assert.NotEmpty(placedObjects[0]);
        Assert.Equal(placedObjects[0], placedObjects[1]);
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
    public void Opening_levels_also_opens_the_chase()
    {
        OpenDeveloperTools();
        SceneObject chaseLock = Screens.HomeScreen.Object.GetWidget("ChaseBtn/Lock");
        Assert.True(chaseLock.IsVisible);
        TapAndWait("30levels");
        Assert.False(chaseLock.IsVisible);
    }

    [Fact]
    public void Deleting_the_players_progress_deletes_only_files_of_the_game()
    {
        OpenHomeScreen();
        string preferencesPath = Path.Combine(PlayerFiles.FolderPath, "preferences.json"), foreignPath = Path.Combine(PlayerFiles.FolderPath, "thesis.txt");
        // Something must be stored and saved first, or there might be no preferences file whose
        // deletion could be checked.
        Profile.MapProgress.StoreStarCount(1, 3);
        SaveData.Save();
        File.WriteAllText(foreignPath, "mine");
        Assert.True(File.Exists(preferencesPath));
        Screens.DeletePlayerData();
        // The listing includes subfolders, so the foreign file must be the only entry left.
        Assert.Equal([foreignPath], Directory.GetFileSystemEntries(PlayerFiles.FolderPath));

        // Starting again shows that the stars are also gone from what the game loads, not only
        // from the disk.
        Start.ResetGame();
        OpenHomeScreen();
        Assert.Equal(0, Profile.MapProgress.GetStarCount(1));
    }

    [Fact]
    public void Testers_get_coins_and_keys_from_the_About_button()
    {
        OpenHomeScreen();
        TapAndWait("menu_Icon");
        (int coins, int keys) = GetBalance();
        TapAndWait("AboutBtn");
        // Without GrantsDeveloperCoins, the button leaves the balance alone.
        Assert.Equal((coins, keys), GetBalance());

        Game.GrantsDeveloperCoins = true;
        // The screen is left with Back and opened again each time. Both visits together must bring
        // 2,000,000 coins and 200 keys.
        for (int time = 0; time < 2; time++)
        {
            PressKey(Key.Back);
            StepSeconds(1);
            TapAndWait("AboutBtn");
        }
        Assert.Equal((coins + 2_000_000, keys + 200), GetBalance());

        static (int Coins, int Keys) GetBalance() => (Wallet.GetAmount(Currency.Coin), Wallet.GetAmount(Currency.Key));
    }

    [Fact]
    public void Created_friend_codes_have_ten_characters()
    {
        OpenHomeScreen();
        var tools = CreateComponent<DeveloperToolsPanel>();
        for (int i = 0; i < 1000; i++) tools.CreateFriendCode();
        Assert.NotEmpty(tools.FriendCodeCounts);
        // A code has exactly ten characters, without the digit 0 and the letter O.
        Assert.All(tools.FriendCodeCounts.Keys, static code => Assert.Matches("^[1-9A-NP-Z]{10}$", code));
    }
}
