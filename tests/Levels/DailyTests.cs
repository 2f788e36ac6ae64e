using Engine;
using Game;
using Tests.Run;

namespace Tests.Levels;

/// <summary>Daily challenges and daily spins of the lucky wheel.</summary>
public sealed class DailyTests : TownGame
{
    private const int LevelInfo = (int)SavingDataType.SDT_LevelInfo;

    [Theory]
    [InlineData(0, "24:00:00")]
    [InlineData(60, "23:59:00")]
    [InlineData(90, "23:58:30")]
    [InlineData(3600, "23:00:00")]
    [InlineData(68213, "05:03:07")]
    [InlineData(86399, "00:00:01")]
    [InlineData(86490, "23:58:30")]
    public void Countdown_ends_after_24_hours(int elapsedSeconds, string expectedText) =>
        Assert.Equal(expectedText, RemainingTime.FormatRestOf24Hours(elapsedSeconds));

    [Theory]
    [InlineData(39, 34, DailyChallenge_RewardType.Coin, 500)]
    [InlineData(40, 35, DailyChallenge_RewardType.Spin, 2)]
    [InlineData(69, 84, DailyChallenge_RewardType.Spin, 2)]
    [InlineData(70, 85, DailyChallenge_RewardType.Life, 5)]
    public void Prize_of_a_challenge_is_chosen_at_random(int kindNumber, int amountNumber, DailyChallenge_RewardType expectedPrize, int expectedAmount)
    {
        var randomNumbers = new Queue<int>([kindNumber, amountNumber]);
        Assert.Equal((expectedPrize, expectedAmount), DailyPrize.ChooseRandomPrize((_, _) => randomNumbers.Dequeue()));
    }

    private void AdvanceTime(int seconds) => SystemTime.Now += TimeSpan.FromSeconds(seconds);

    [Fact]
    public void New_challenge_comes_a_day_after_the_last_one()
    {
        OpenHomeScreen();
        UnlockLevel(10);
        Assert.False(Hero.bCanPlayDailyChallenges());

        UnlockLevel(11);
        Assert.True(Hero.bCanPlayDailyChallenges());
        Assert.Equal([1], UpdateAndGetChallengeDays());
        Assert.Equal("24:00:00", Hero.getRemainingTimeFor_DailyChallenge());
        AdvanceTime(86400);
        Assert.Equal([1], UpdateAndGetChallengeDays());
        AdvanceTime(1);
        Assert.Equal([1, 2], UpdateAndGetChallengeDays());

        // However long the player was away, only one challenge is added.
        AdvanceTime(3 * 86400 + 5 * 3600);
        Assert.Equal([1, 2, 5], UpdateAndGetChallengeDays());

        AdvanceTime(-1000 * 86400);
        Assert.Equal("24:00:00", Hero.getRemainingTimeFor_DailyChallenge());
        AdvanceTime(86401);
        Assert.Equal([1, 2, 5, 6], UpdateAndGetChallengeDays());

        (int, int)[] missionKinds = [.. Enumerable.Range(0, 4).Select(static i => Hero.retrive_Saved_DailyChallenge_LevelData(i, LevelInfo)!)
            .Select(static level => (level.nMissionType, level.nBaseLevelIdx))];
        Assert.Equal([(1, 0), (3, 1), (1, 4), (0, 1)], missionKinds);
    }

    private static int[] UpdateAndGetChallengeDays()
    {
        Hero.bCanPlayDailyChallenges();
        return [.. Hero.pQEL_DailyChallenge.Select(static challenge => challenge.nDay)];
    }

    [Theory]
    [InlineData("\"nRewardCount\":", "\"nRewardCount\":9")]
    [InlineData("\"nRewardType\":", "\"nRewardType\":7")]
    [InlineData("{", "")]
    [InlineData("~", "")] // truncated
    public void Tampered_list_of_challenges_is_replaced_by_a_new_one(string originalText, string replacement)
    {
        OpenHomeScreen();
        UnlockLevel(11);
        Hero.bCanPlayDailyChallenges();
        Hero.pQEL_DailyChallenge[0].sDescription = "Ann ~ \"Bob\"";
        Hero.pQEL_DailyChallenge[0].nDay = 40;
        Hero.save_DailyChallenge_Details();
        Assert.Equal([40], UpdateAndGetChallengeDays());

        string key = QEL_Constants.playerPref_DailyChallengeDatas_New;
        Preferences.Set(key, Preferences.GetText(key, "").Replace(originalText, replacement, StringComparison.Ordinal));
        UpdateAndGetChallengeDays();
        Assert.Equal([1], UpdateAndGetChallengeDays());
        LoggedErrors.Clear();
    }

    [Fact]
    public void Challenge_with_a_lost_level_gets_a_new_level()
    {
        OpenHomeScreen();
        UnlockLevel(11);
        UpdateAndGetChallengeDays();
        AdvanceTime(86401);
        UpdateAndGetChallengeDays();
        Hero.pSaveDC_Datas.updateTableInfo(0, LevelInfo, QEL_EncodeDecode.encrypt([1, 2, 3]));
        QEL_GameView.bDailyChallenge = true;
        QEL_GameView.mission_ButtonEvents(0);
        Assert.Equal([1, 2], UpdateAndGetChallengeDays());
        Assert.Equal(Hero.pMissionData.nStartPathID, Hero.retrive_Saved_DailyChallenge_LevelData(0, LevelInfo)!.nStartPathID);
    }

    [Fact]
    public void New_challenge_does_not_reuse_stored_item_positions()
    {
        OpenHomeScreen();
        UnlockLevel(11);
        const int objectPositions = (int)SavingDataType.SDT_ObjPlacedInfo;
        Hero.Save_DailyChallenge_ObjPlacedInfo(0, objectPositions, [new() { nPathId = 7 }]); // left over from a damaged list
        UpdateAndGetChallengeDays();
        Assert.Empty(Hero.retrive_Saved_DailyChallenge_ObjPlacedInfos(0, objectPositions)!);
    }

    [Fact]
    public void Player_without_a_spin_gets_one_after_a_day()
    {
        OpenHomeScreen();
        Assert.Equal(1, Hero.nLuckyWheel_SpinCount);
        Hero.add_LuckyWheel_SpinCount(1);
        Hero.decrease_LuckyWheel_SpinCount(1);
        AdvanceTime(90);
        Assert.Equal("23 : 58 : 30", Hero.getRemainingTimeFr_Spin_Adding());
        AdvanceTime(2 * 86400);
        Hero.getRemainingTimeFr_Spin_Adding();
        Assert.Equal(1, Hero.nLuckyWheel_SpinCount);

        Hero.decrease_LuckyWheel_SpinCount(5);
        AdvanceTime(86399);
        Assert.Equal("00 : 00 : 01", Hero.getRemainingTimeFr_Spin_Adding());
        Assert.Equal(0, Hero.nLuckyWheel_SpinCount);
        AdvanceTime(1);
        Hero.getRemainingTimeFr_Spin_Adding();
        Assert.Equal(1, Hero.nLuckyWheel_SpinCount);

        Hero.decrease_LuckyWheel_SpinCount(1);
        AdvanceTime(-99 * 86400);
        Assert.Equal("24:00:00", Hero.getRemainingTimeFr_Spin_Adding());
    }

    [Fact]
    public void Daily_spins_continue_after_a_clock_that_ran_ahead_is_corrected()
    {
        OpenHomeScreen();
        AdvanceTime(99 * 86400);
        Hero.decrease_LuckyWheel_SpinCount(1);
        AdvanceTime(-98 * 86400);
        for (int day = 0; day < 2; day++)
        {
            Start.ResetGame();
            OpenHomeScreen();
            Assert.Equal(day, Hero.nLuckyWheel_SpinCount);
            App.Quit();
            StepFrames();
            AdvanceTime(86400);
        }
    }
}
