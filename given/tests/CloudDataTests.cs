using Game;

namespace Tests.Given;

public sealed class CloudDataTests : ScreenGame
{
    private const string ProgressText = "12?25?4000?900?3000?5000?7?0?3?1?40?1~1~0~0~0~0~0~0~0~0~0~0~0?1?5?0?0?0?2?0?0?0?1?[1,3]~[2,-1]~?300~0~500~?2?6";

    private static string CreateSnapshot()
    {
        CloudData.GetDatafromPreferences();
        return CloudData.SaveToCloudonCall();
    }

    [Fact]
    public void Progress_can_be_transferred_to_another_installation()
    {
        PelloranGame.Current = new();
        Screens.CreateLevelMap();
        CloudData.LoadedDataSplit(ProgressText);
        Assert.True(CloudData.CloudUpdating);
        CloudData.UpdatePreferenceswithLoadedData();
        Assert.False(CloudData.CloudUpdating);

        Start.ResetGame();
        CloudData.nUnlockedLevel = "12";
        Assert.Equal(ProgressText, CreateSnapshot());
        Assert.Equal(5000, SaveData.Get(Constants.CoinBalanceKey, 0));
        Assert.Equal(2, SaveData.Get(Upgrade.All[(int)UpgradeKind.Score].LevelKey, 0));
    }

    [Fact]
    public void Restoring_a_snapshot_keeps_the_level()
    {
        PelloranGame.Current = new();
        Screens.CreateLevelMap();
        var progress = new MapProgress();
        progress.UnlockLevelAfter(11);
        Assert.Equal(12, progress.HighestUnlockedLevel);
        string snapshot = CreateSnapshot();

        Start.ResetGame();
        SaveData.Set(MapProgress.HighestUnlockedLevelKey, 3);
        PelloranGame.Current = new();
        Screens.CreateLevelMap();
        CloudData.LoadedDataSplit(snapshot);
        Assert.Equal(3, progress.HighestUnlockedLevel); // the home screen reads the level before the player has decided
        CloudData.UpdatePreferenceswithLoadedData();
        Assert.Equal(12, progress.HighestUnlockedLevel);
    }

    [Fact]
    public void Short_text_restores_only_the_values_it_contains()
    {
        SaveData.Set(Constants.CoinBalanceKey, 700);
        CloudData.LoadedDataSplit("12?20??900");
        CloudData.UpdatePreferenceswithLoadedData();
        Assert.Equal(20, SaveData.Get(Constants.LifeCountKey, 1));
        Assert.Equal(0, SaveData.Get(Constants.ChaseHighScoreKey, 1));
        Assert.Equal(900, SaveData.Get(Constants.MissionHighScoreKey, 1));
        Assert.Equal(700, SaveData.Get(Constants.CoinBalanceKey, 1));
    }

    [Theory]
    [InlineData(0, "2000000000")]
    [InlineData(5, "many")]
    [InlineData(5, "-1")]
    [InlineData(5, "99999999999")]
    [InlineData(5, "2147483647")]
    [InlineData(13, "6")]
    [InlineData(25, "1.5")]
    public void Invalid_field_leaves_the_whole_progress_unchanged(int fieldIndex, string invalidValue)
    {
        string snapshotBefore = CreateSnapshot();
        string[] fields = ProgressText.Split('?');
        fields[fieldIndex] = invalidValue;
        CloudData.LoadedDataSplit(string.Join('?', fields));
        Assert.Equal(snapshotBefore, CloudData.SaveToCloudonCall());
        Assert.False(CloudData.CloudUpdating);
        CloudData.UpdatePreferenceswithLoadedData();

        Start.ResetGame();
        Assert.Equal(snapshotBefore, CreateSnapshot());
        Assert.False(SaveData.HasValue(Constants.CoinBalanceKey));
    }

    [Fact]
    public void Empty_text_changes_nothing_but_is_remembered()
    {
        string snapshotBefore = CreateSnapshot();
        CloudData.LoadedDataSplit("");
        Assert.Equal(snapshotBefore, CloudData.SaveToCloudonCall());
        Assert.Equal(1, SaveData.Get(Constants.CloudDataLoadedKey, 0));
        Assert.False(CloudData.CloudUpdating);

        CloudData.LoadedDataSplit("9?8");
        Assert.Equal("9?8" + snapshotBefore[snapshotBefore.IndexOf('?', 2)..], CloudData.SaveToCloudonCall());
    }

    [Theory]
    [InlineData(0, 300)]
    [InlineData(1, 0)]
    [InlineData(2, 500)]
    [InlineData(3, 0)]
    [InlineData(-1, 0)]
    public void Scores_stay_with_their_level(int levelIndex, int expectedScore)
    {
        Assert.Equal(0, CloudData.LevelHighScoreReturn(levelIndex));
        CloudData.PrevHighScores = "300~0~500~";
        Assert.Equal(expectedScore, CloudData.LevelHighScoreReturn(levelIndex));
    }

    [Fact]
    public void Only_completed_levels_have_stars() =>
        Assert.Equal([(1, 3), (4, 0), (6, 2)], CloudData.StarsIn("[1,3]~[2,-1]~[x,3]~~[4,0]~[5]~[LevelID=6, LevelStarCount=2]~"));

    [Theory]
    [InlineData(0, true)]
    [InlineData(MissionScore.MaxScore, false)]
    public void Level_won_in_another_installation_is_not_paid_again(int storedLevelScore, bool increasesScore)
    {
        const int levelIndex = 7, storedTotalScore = 5000;
        OpenHomeScreen();
        string levelScores = string.Concat(Enumerable.Repeat($"{storedLevelScore}~", levelIndex + 1));
        CloudData.LoadedDataSplit($"{levelIndex + 1}?25?0?0?{storedTotalScore}{new string('?', 19)}{levelScores}");
        HomeScreen.HS_CloudData_Retrive();
        Game.StartMissionWithoutDialog(levelIndex);
        StepSeconds(1);
        Run.RunEnd.EndMissionWithWin();
        StepSeconds(8);
        Assert.Equal(increasesScore, Profile.Records.TotalMissionScore > storedTotalScore);
    }

    [Fact]
    public void Characters_from_another_installation_appear_at_once_and_survive_a_purchase()
    {
        OpenHomeScreen();
        CloudData.LoadedDataSplit("12?25?0?0?0?20000?0?0?0?0?0?1~1~0~0~0~0~0~0~0~0~0~0~0?1");
        HomeScreen.HS_CloudData_Retrive();
        TapAndWait("menu_Icon");
        TapAndWait("MoveRight");
        TapAndWait("BuyBut");
        Assert.Equal("1~1~0~0~0~0~1~0~0~0~0~0~0", SaveData.Get(Constants.OwnedCharactersKey, ""));
    }
}
