using Engine;
using Game;

namespace Tests.Shell;

public sealed class ControllerStateTests : SoundGame
{
    [Fact]
    public void Screens_begin_with_stored_times_or_the_current_time()
    {
        QEL_Preference preferences = QEL_Preference.GetInstance();
        preferences.Set(QEL_Constants.VideoWaitKey, 5);
        Preferences.Set(QEL_GameView.NickNameKey, "Zoë");
        Assert.Equal((GameScreen.Home, "", 24d), (QEL_GameView.CurrentScreen, QEL_GameView.ChosenName, QEL_GameView.dMoregamesLastShownTimeHrs));
        Assert.Matches("^Gamer[0-9]{5}$", QEL_GameView.DefaultName);

        QEL_Hero.ModelNumbersByRingIndex = [.. Enumerable.Range(0, 13)];
        Hero.Object.Add<QEL_GameView>();
        Assert.Equal((GameScreen.None, GameScreen.Home, GameScreen.Home),
            (QEL_GameView.CurrentScreen, QEL_GameView.PreviousScreen, QEL_GameView.ScreenBeforePrevious));
        Assert.Equal("", QEL_GameView.ChosenName); // the nickname isn't loaded unless its flag is set
        Assert.Equal((5, 5d), (QEL_GameView.VideoWaitMinutes, QEL_GameView.VideoCooldownMinutes));
        Assert.Equal(QEL_GameView.GetCurrentSeconds(), QEL_GameView.LastActivitySuggestionTime, 40d);
        Assert.Equal(QEL_GameView.LastActivitySuggestionTime, preferences.Get(QEL_Constants.LastActivitySuggestionTimeKey, 0f),
            100d); // stored in seven digits
        Assert.Equal(0, preferences.Get(QEL_Constants.LastVideoTimeKey, 7));
        Assert.True(QEL_GameView.MustMatchRaceVersion);
    }
}
