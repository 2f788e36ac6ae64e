using Engine;
using Game;
using Tests.Run;

namespace Tests.Profile;

/// <summary>Checks what the game reads when it starts: the player's progress, and the characters of the shipped tables.</summary>
public sealed class ProgressTests : TownGame
{
    [Fact]
    public void First_start_stores_initial_values_and_later_starts_keep_them()
    {
        OpenHomeScreen();
        Assert.Equal((100, 3), (SaveData.Get(Constants.CoinBalanceKey, -1), SaveData.Get(Constants.KeyBalanceKey, -1)));
        Assert.Equal((false, 1), (Profile.UnlockedFeatures.Chase.IsNotYetAnnounced, SaveData.Get(Constants.HasPlayedChaseKey, -1)));
        Assert.Equal(1, SaveData.Get(Constants.UsesPredefinedDailyChallengesKey, -1));
        Assert.Equal(Town.Robbers.Profiles.Select(static robber => robber.Name), Town.Robbers.Statistics.Select(static record => record.Name));

        SaveData.Set(Constants.CoinBalanceKey, 0);
        SaveData.Set(Constants.ChaseHighScoreKey, 7);
        SaveData.Set(Constants.ChaseCountKey, 5); // the next chase can cost a life
        Preferences.Set(Constants.KeyBalanceKey, "edited");
        Preferences.Set(Constants.UsesPredefinedDailyChallengesKey, "edited");
        Game.LoadPlayerProgress();
        Assert.Equal((0, 3, 7, 5),
            (Wallet.GetAmount(Currency.Coin), Wallet.GetAmount(Currency.Key), Profile.Records.ChaseHighScore, Profile.Records.ChaseCount));

        // The first five daily challenges come from a table for new players only, and are random after the setting was edited.
        UnlockLevel(UnlockedFeatures.ChallengesUnlockLevel);
        Assert.Contains(Enumerable.Range(0, 5), challengeIndex =>
        {
            SystemTime.Now += TimeSpan.FromHours(25);
            Levels.DailyChallenges.TryLoadIfUnlocked();
            MissionType predefinedType = Levels.LevelSequence.ChooseDailyChallengeKind(challengeIndex, usesPredefinedKinds: true).Type;
            return Levels.StoredDailyLevels.FindLevel(challengeIndex)!.Type != predefinedType;
        });
    }

    [Fact]
    public void Player_is_told_once_that_progress_cannot_be_saved()
    {
        OpenHomeScreen();
        Directory.CreateDirectory(Path.Combine(PlayerFiles.FolderPath, "preferences.json.new")); // blocks the name under which the next file is written
        for (int attempt = 0; attempt < 3; attempt++)
        {
            SaveData.Set(Constants.CoinBalanceKey, 900 + attempt);
            SaveData.Save();
            Assert.Equal(attempt < 2 ? "Your progress cannot be saved. Is the disk full?" : "", ToastText);
            if (attempt == 0) Screens.Toast.ShowText("Copied"); // replaces the warning before the player can read it
            StepSeconds(6);
            Assert.Equal(attempt == 1, ToastText.Length > 0); // children need up to six seconds to read the warning
            StepSeconds(3);
        }
        Assert.All(LoggedErrors, static line => Assert.Contains("cannot be saved", line, StringComparison.Ordinal));
        LoggedErrors.Clear();
    }

    [Fact]
    public void Progress_that_could_not_be_saved_is_saved_when_the_game_ends()
    {
        OpenHomeScreen();
        string blockedPath = Path.Combine(PlayerFiles.FolderPath, "preferences.json.new");
        Directory.CreateDirectory(blockedPath);
        SaveData.Set(Constants.CoinBalanceKey, 900);
        App.NotifyEnteredBackground();
        StepFrames();
        LoggedErrors.Clear();
        Directory.Delete(blockedPath);
        App.Quit(); // the player closes the window without returning to it
        StepFrames();
        Start.ResetGame();
        Assert.Equal(900, SaveData.Get(Constants.CoinBalanceKey, 0));
    }

    [Fact]
    public void Player_is_asked_to_restart_if_another_computer_has_changed_the_progress()
    {
        OpenHomeScreen();
        File.WriteAllText(Path.Combine(PlayerFiles.FolderPath, "preferences.json"), "{}");
        for (int attempt = 0; attempt < 2; attempt++)
        {
            SaveData.Set(Constants.CoinBalanceKey, 900 + attempt);
            SaveData.Save();
            Assert.Equal("Your saved progress has changed. Please restart the game.", ToastText);
            StepSeconds(4);
        }
        LoggedErrors.Clear();
    }

    [Fact]
    public void Table_rows_may_have_new_columns_but_no_invalid_numbers()
    {
        OpenHomeScreen();
        HeroProfile heroBefore = Hero.Characters.Profiles[2];
        GameTables.HeroRows[2] += "~a new column";
        Hero.Characters.LoadProfiles();
        Assert.Equivalent(heroBefore, Hero.Characters.Profiles[2]);
        Assert.Equal(13, Hero.Characters.Profiles.Count);

        GameTables.HeroRows[2] = GameTables.HeroRows[2].Replace("~" + heroBefore.Name + "~", "~" + heroBefore.Name + "~quick", StringComparison.Ordinal);
        Assert.Contains("quick", Assert.Throws<InvalidDataException>(Hero.Characters.LoadProfiles).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void Later_robbers_take_more_hits()
    {
        OpenHomeScreen();
        Assert.Equal([4, 5, 6, 7, 8, 9, 11, 12, 14, 17], GetRequiredHitCounts(RunKind.Chase, wasObjectThrown: true));
        Assert.Equal([3, 4, 5, 7, 9, 10, 12, 14, 16, 20], GetRequiredHitCounts(RunKind.ForMapLevel(PlainLevel), wasObjectThrown: false));

        static int[] GetRequiredHitCounts(RunKind runKind, bool wasObjectThrown)
        {
            Game.CreateRun(runKind);
            return [.. Town.Robbers.Profiles.Select((_, robberIndex) => Town.Robbers.GetRequiredHitCount(Run, robberIndex, wasObjectThrown))];
        }
    }

    [Fact]
    public void Generated_levels_never_repeat_directly_and_keep_their_proportions()
    {
        int[] codes = [.. new PelloranGame().Levels.LevelSequence.LevelKindCodes];
        Assert.Equal(2000, codes.Length);
        Assert.Equal([9, 12, 20, 10, 13, 7, 4, 23, 18, 5, 16, 17, 25, 24, 8, 9, 0, 19, 6, 18], codes[..20]);
        Assert.DoesNotContain(codes.Zip(codes.Skip(1)), static pair => pair.First == pair.Second);
        Assert.Equal([221, 475, 467, 389, 289, 159], Enumerable.Range(0, 6).Select(kind => codes.Count(code => code / 5 == kind)));
    }
}
