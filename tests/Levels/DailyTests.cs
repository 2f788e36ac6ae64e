using Engine;
using Game;
using Tests.Run;

namespace Tests.Levels;

/// <summary>Daily challenges and daily spins of the lucky wheel.</summary>
public sealed class DailyTests : TownGame
{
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
    [InlineData(39, 34, DailyPrizeType.Coin, 500)]
    [InlineData(40, 35, DailyPrizeType.Spin, 2)]
    [InlineData(69, 84, DailyPrizeType.Spin, 2)]
    [InlineData(70, 85, DailyPrizeType.Life, 5)]
    public void Prize_of_a_challenge_is_chosen_at_random(int kindNumber, int amountNumber, DailyPrizeType expectedPrize, int expectedAmount)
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
        Assert.False(Levels.DailyChallenges.TryLoadIfUnlocked());

        UnlockLevel(11);
        Assert.True(Levels.DailyChallenges.TryLoadIfUnlocked());
        Assert.Equal([1], UpdateAndGetChallengeDays());
        Assert.Equal("24:00:00", Levels.DailyChallenges.FormatTimeUntilNextChallenge());
        AdvanceTime(86400);
        Assert.Equal([1], UpdateAndGetChallengeDays());
        AdvanceTime(1);
        Assert.Equal([1, 2], UpdateAndGetChallengeDays());

        // However long the player was away, only one challenge is added.
        AdvanceTime(3 * 86400 + 5 * 3600);
        Assert.Equal([1, 2, 5], UpdateAndGetChallengeDays());

        AdvanceTime(-1000 * 86400);
        Assert.Equal("24:00:00", Levels.DailyChallenges.FormatTimeUntilNextChallenge());
        AdvanceTime(86401);
        Assert.Equal([1, 2, 5, 6], UpdateAndGetChallengeDays());

        (MissionType, int)[] missionKinds = [.. Enumerable.Range(0, 4).Select(static i => Levels.StoredDailyLevels.FindLevel(i)!)
            .Select(static level => (level.Type, level.Variant))];
        Assert.Equal(
            [(MissionType.Challenge, 0), (MissionType.Word, 1), (MissionType.Challenge, 4), (MissionType.Collection, 1)], missionKinds);
    }

    private static int[] UpdateAndGetChallengeDays()
    {
        Levels.DailyChallenges.TryLoadIfUnlocked();
        return [.. Levels.DailyChallenges.All.Select(static challenge => challenge.Day)];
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
        Levels.DailyChallenges.TryLoadIfUnlocked();
        Levels.DailyChallenges.All[0].GoalText = "Ann ~ \"Bob\"";
        Levels.DailyChallenges.All[0].Day = 40;
        Levels.DailyChallenges.BeginChallenge(0);
        Levels.DailyChallenges.MarkPlayedChallengeAsWon(); // stores the list
        Assert.Equal([40], UpdateAndGetChallengeDays());

        string key = Constants.DailyChallengesKey;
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
        Levels.StoredDailyLevels.UpdateRow(0, StoredDataType.Level, ByteObfuscation.EncodeInPlace([1, 2, 3]));
        RunStarter.StartDailyChallenge(0);
        Assert.Equal([1, 2], UpdateAndGetChallengeDays());
        Assert.Equal(Run.Mission.StartStreetIndex, Levels.StoredDailyLevels.FindLevel(0)!.StartStreetIndex);
    }

    [Fact]
    public void Challenge_does_not_become_a_lesson_when_the_player_leaves_it()
    {
        OpenHomeScreen();
        UnlockLevel(11);
        UpdateAndGetChallengeDays();
        RunStarter.StartDailyChallenge(0);
        Screens.OpenHomeScreen();
        Assert.Equal((true, false), (Run.IsDailyChallenge, Run.IsLesson));
    }

    [Fact]
    public void New_challenge_does_not_reuse_stored_item_positions()
    {
        OpenHomeScreen();
        UnlockLevel(11);
        Levels.StoredDailyLevels.StoreStreetObjects(0, [new() { StreetIndex = 7 }]); // left over from a damaged list
        UpdateAndGetChallengeDays();
        Assert.Empty(Levels.StoredDailyLevels.FindStreetObjects(0)!);
    }

    [Fact]
    public void Player_without_a_spin_gets_one_after_a_day()
    {
        OpenHomeScreen();
        Assert.Equal(1, Profile.WheelSpins.Count);
        Profile.WheelSpins.Add(1);
        Profile.WheelSpins.Remove(1);
        AdvanceTime(90);
        Assert.Equal("23 : 58 : 30", Profile.WheelSpins.AddDueSpinAndFormatRemainingTime());
        AdvanceTime(2 * 86400);
        Profile.WheelSpins.AddDueSpinAndFormatRemainingTime();
        Assert.Equal(1, Profile.WheelSpins.Count);

        Profile.WheelSpins.Remove(5);
        AdvanceTime(86399);
        Assert.Equal("00 : 00 : 01", Profile.WheelSpins.AddDueSpinAndFormatRemainingTime());
        Assert.Equal(0, Profile.WheelSpins.Count);
        AdvanceTime(1);
        Profile.WheelSpins.AddDueSpinAndFormatRemainingTime();
        Assert.Equal(1, Profile.WheelSpins.Count);

        Profile.WheelSpins.Remove(1);
        AdvanceTime(-99 * 86400);
        Assert.Equal("24:00:00", Profile.WheelSpins.AddDueSpinAndFormatRemainingTime());
    }

    [Fact]
    public void Daily_spins_continue_after_a_clock_that_ran_ahead_is_corrected()
    {
        OpenHomeScreen();
        AdvanceTime(99 * 86400);
        Profile.WheelSpins.Remove(1);
        AdvanceTime(-98 * 86400);
        for (int day = 0; day < 2; day++)
        {
            Start.ResetGame();
            OpenHomeScreen();
            Assert.Equal(day, Profile.WheelSpins.Count);
            App.Quit();
            StepFrames();
            AdvanceTime(86400);
        }
    }
}
