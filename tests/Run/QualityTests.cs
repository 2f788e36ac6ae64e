using Engine;
using Game;

namespace Tests.Run;

public sealed class QualityTests : TownGame
{
    // Mode before, average of the run, minutes in that mode, mode after.
    [Theory]
    [InlineData(0, 60, 0, 0)]
    [InlineData(0, 58.5, 0, 1)]
    [InlineData(0, 45, 0, 1)]
    [InlineData(0, 44.9, 0, 2)]
    [InlineData(1, 53, 0, 1)]
    [InlineData(1, 52, 0, 2)]
    [InlineData(1, 60, 2.9, 1)]
    [InlineData(1, 60, 3.1, 0)]
    [InlineData(2, 60, 2.9, 2)]
    [InlineData(2, 60, 3.1, 1)]
    public void A_run_changes_the_quality_down_at_once_and_up_after_three_minutes(int before, double fps, double minutes, int after)
    {
        ComeHome();
        Hero.n3dModelUsageMode = Hero.n3dModelUsageMode_Prev = before;
        Hero.fLowFpsMode_StrtTime = Hero.fMediumFpsMode_StrtTime = (float)(Clock.Now - minutes * 60);
        (Hero.nTotFps, Hero.nTotSec) = ((float)fps * 20, 20);
        Hero.FpsBased3dModelUsage_Calc();
        Assert.Equal(after, Hero.n3dModelUsageMode);

        // A run of under a second says nothing.
        Hero.n3dModelUsageMode = before;
        Hero.FpsBased3dModelUsage_Calc();
        Assert.Equal(before, Hero.n3dModelUsageMode);
    }

    [Theory]
    [InlineData(0.5, 92)]
    [InlineData(0.55, 92)]
    [InlineData(0.5625, 80)]
    [InlineData(0.7, 80)]
    [InlineData(0.75, 76)]
    [InlineData(0.8, 80)]
    public void Narrow_windows_see_more(double aspect, double degrees) => Assert.Equal(degrees, QEL_Hero.FieldOfView((float)aspect));
}
