using Engine;
using Game;

namespace Tests.Shell;

public sealed class ControllerStateTests : SoundGame
{
    [Fact]
    public void Screens_begin_with_stored_times_or_the_current_time()
    {
        SaveData.Set(Constants.RewardedVideoCooldownMinutesKey, 5);
        Preferences.Set(Screens.kGetNickName, "Zoë");
        Assert.Equal((GameScreen.Home, "", 24d), (Screens.CurrentScreen, Game.Profile.NickName.ChosenName, Screens.dMoregamesLastShownTimeHrs));
        Assert.Matches("^Gamer[0-9]{5}$", Game.Profile.NickName.DefaultName);

        PelloranGame.Character_DisplayOrder = [.. Enumerable.Range(0, 13)];
        Game.CreatePanels();
        Assert.Equal((GameScreen.None, GameScreen.Home, GameScreen.Home),
            (Screens.CurrentScreen, Screens.PreviousScreen, Screens.ScreenBeforePrevious));
        Assert.Equal("", Game.Profile.NickName.ChosenName); // the nickname isn't loaded unless its flag is set
        Assert.Equal((5, 5d), (QEL_Constants.REWARD_VIDEO_TOTAL_TIME, Screens.dRewardedVideoLastShowTimeIntervelMin));
        Assert.Equal(CurrentTime.GetSecondsSince2017(), Screens.Suggestions.LastActivityTime, 40d);
        Assert.Equal(Screens.Suggestions.LastActivityTime, SaveData.Get(Constants.LastActivitySuggestionTimeKey, 0f),
            100d); // stored in seven digits
        Assert.Equal(0, SaveData.Get(Constants.LastRewardedVideoTimeKey, 7));
        Assert.True(RaceManager.Settings.MustMatchRaceVersion);
    }
}
