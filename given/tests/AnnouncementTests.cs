using Game;

namespace Tests.Given;

public sealed class AnnouncementTests : ScreenGame
{
    [Fact]
    public void Programs_can_hold_back_dialogs_by_the_flag_for_achievements()
    {
        OpenHomeScreen();
        StepSeconds(1);
        Assert.True(Screens.CanOpenUnrequestedDialog);
        QEL_GameView.bAchievementAlert = true;
        StepFrames(2); // there is no achievement to announce
        Assert.False(Screens.CanOpenUnrequestedDialog);
    }
}
