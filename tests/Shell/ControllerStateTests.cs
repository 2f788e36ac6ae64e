using Engine;
using Game;

namespace Tests.Shell;

public sealed class ControllerStateTests : SoundGame
{
    [Fact]
    public void Screens_begin_with_stored_times_or_the_current_time()
    {
        QEL_Preference preferences = QEL_Preference.getInstance();
        preferences._Set(QEL_Constants.playerPref_rewardedTimeInterVal, 5);
        Preferences.Set(QEL_GameView.kGetNickName, "Zoë");
        Assert.Equal((0, "", 24d), (QEL_GameView.nScreenMode, QEL_GameView.strNickName, QEL_GameView.dMoregamesLastShownTimeHrs));
        Assert.Matches("^Gamer[0-9]{5}$", QEL_GameView.newPlayerName);

        QEL_Hero.Character_DisplayOrder = [.. Enumerable.Range(0, 13)];
        Hero.Object.Add<QEL_GameView>();
        Assert.Equal((20, 0, 0), (QEL_GameView.nScreenMode, QEL_GameView.nPrevScreenMode, QEL_GameView.nBeforePrevScreenMode));
        Assert.Equal("", QEL_GameView.strNickName); // the nickname isn't loaded unless its flag is set
        Assert.Equal((5, 5d), (QEL_Constants.REWARD_VIDEO_TOTAL_TIME, QEL_GameView.dRewardedVideoLastShowTimeIntervelMin));
        Assert.Equal(QEL_GameView.currentTimeSecs(), QEL_GameView.GOAlertLastShownTime, 40d);
        Assert.Equal(QEL_GameView.GOAlertLastShownTime, preferences._Get(QEL_Constants.playerPref_GOAlertsLastShow, 0f),
            100d); // stored in seven digits
        Assert.Equal(0, preferences._Get(QEL_Constants.playerPref_RewardedVideoLastShow, 7));
        Assert.Equal(1, QEL_GameView.nMp_VersionCtrl);
    }
}
