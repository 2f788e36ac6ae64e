using Engine;
using Game;

namespace Tests.Run;

/// <summary>Checks what the game reads when it starts: the player's progress, and the characters of the shipped tables.</summary>
public sealed class ProgressTests : TownGame
{
    [Fact]
    public void First_start_stores_initial_values_and_later_starts_keep_them()
    {
        OpenHomeScreen();
        QEL_Preference preferences = QEL_Preference.getInstance();
        Assert.Equal((100, 3), (preferences._Get(QEL_Constants.playerPref_TotCoins, -1), preferences._Get(QEL_Constants.playerPref_TotKeyCount, -1)));
        Assert.Equal((1, 1), (Hero.nChaseUnlockAlert, preferences._Get(QEL_Constants.playerPref_chaseNewBadge, -1)));
        Assert.Equal(1, Hero.nDailyChallenge_PrefillLevSel);
        Assert.Equal(Hero.pAIPlayerData.Select(static robber => robber.Name), Hero.pQEL_CaughtDet.Select(static record => record.Name));

        preferences._Set(QEL_Constants.playerPref_TotCoins, 0);
        preferences._Set(QEL_Constants.playerPref_Tutorial, 7);
        Preferences.Set(QEL_Constants.playerPref_TotKeyCount, "edited");
        Preferences.Set(QEL_Constants.playerPref_DailyChallenge_PreFilledLev, "edited");
        QEL_Constants.nTotKeysCount = 3;
        Hero.getSavedDatas();
        Assert.Equal((0, 7), (QEL_Constants.nTotNoOfCoins, Hero.nTutorial));
        Assert.Equal((3, 0), (QEL_Constants.nTotKeysCount, Hero.nDailyChallenge_PrefillLevSel));
    }

    [Fact]
    public void Player_is_told_once_that_progress_cannot_be_saved()
    {
        OpenHomeScreen();
        Directory.CreateDirectory(Path.Combine(PlayerFiles.FolderPath, "preferences.json.new")); // blocks the name under which the next file is written
        for (int attempt = 0; attempt < 2; attempt++)
        {
            QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_TotCoins, 900 + attempt);
            QEL_Preference.getInstance()._SaveAll();
            Assert.Equal(attempt == 0, QEL_GameView.ToastCanvas.IsVisible);
            StepSeconds(4);
        }
        Assert.StartsWith("Your progress cannot be saved", QEL_GameView.Tst_Text.Value, StringComparison.Ordinal);
        Assert.All(LoggedErrors, static line => Assert.Contains("cannot be saved", line, StringComparison.Ordinal));
        LoggedErrors.Clear();
    }

    [Fact]
    public void Table_rows_may_have_new_columns_but_no_invalid_numbers()
    {
        OpenHomeScreen();
        QEL_HeroData heroBefore = Hero.pHeroData[2];
        QEL_FileReading.HeroDatas[2] += "~a new column";
        Hero.HeroDataSelection();
        Assert.Equivalent(heroBefore, Hero.pHeroData[2]);
        Assert.Equal(13, Hero.pHeroData.Count);

        QEL_FileReading.HeroDatas[2] = QEL_FileReading.HeroDatas[2].Replace("~" + heroBefore.Name + "~", "~" + heroBefore.Name + "~quick", StringComparison.Ordinal);
        Assert.Contains("quick", Assert.Throws<InvalidDataException>(Hero.HeroDataSelection).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void Later_robbers_take_more_hits()
    {
        OpenHomeScreen();
        Assert.Equal([4, 5, 6, 7, 8, 9, 11, 12, 14, 17], QEL_Constants.Wanted_Throw_Count);
        QEL_GameView.chaseAdditionBallBottle = 0;
        Hero.AIPlayerDataSelfrmFile();
        Assert.Equal([3, 4, 5, 7, 9, 10, 12, 14, 16, 20], QEL_Constants.Wanted_Kick_Count);
    }

    [Fact]
    public void Generated_levels_never_repeat_directly_and_keep_their_proportions()
    {
        int[] codes = new QEL_Hero().GeneratedLevelDatas;
        Assert.Equal(2000, codes.Length);
        Assert.Equal([9, 12, 20, 10, 13, 7, 4, 23, 18, 5, 16, 17, 25, 24, 8, 9, 0, 19, 6, 18], codes[..20]);
        Assert.DoesNotContain(codes.Zip(codes.Skip(1)), static pair => pair.First == pair.Second);
        Assert.Equal([221, 475, 467, 389, 289, 159], Enumerable.Range(0, 6).Select(kind => codes.Count(code => code / 5 == kind)));
    }
}
