using Engine;

namespace Tests.Engine;

public sealed class FrameTimeSmootherTests
{
    // The beginning of a frame varies by half a millisecond.
    [Theory]
    [InlineData(30)]
    [InlineData(50)]
    [InlineData(55)]
    [InlineData(59.94)]
    [InlineData(72)]
    public void Game_time_matches_the_clock_at_every_frame_rate(double frames)
    {
        var smoother = new FrameTimeSmoother();
        var dice = new SeededRandom(1);
        (double game, double clock, double before) = (0, 0, 0);
        Play(1.0 / 60, seconds: 1);
        (game, clock) = (0, 0);
        Play(1 / frames, seconds: 60);
        Assert.Equal(clock, game, 0.05);

        void Play(double frame, int seconds)
        {
            double begun = 0;
            for (int i = 1; i <= seconds / frame; i++)
            {
                double begins = i * frame + 0.001 * (dice.NextDouble() - 0.5), next = smoother.SmoothFrameTime(begins - begun);
                clock += begins - begun;
                game += next;
                if (i > 60) Assert.Equal(before, next, frame / 20);
                (begun, before) = (begins, next);
            }
        }
    }

    [Fact]
    public void Game_time_matches_the_clock_on_a_computer_that_slows_down_again_and_again()
    {
        var smoother = new FrameTimeSmoother();
        double[] frames = [.. Enumerable.Repeat(1 / 60.0, 20), .. Enumerable.Repeat(1 / 50.0, 12), 1 / 30.0];
        double game = Enumerable.Range(0, 100).Sum(_ => frames.Sum(smoother.SmoothFrameTime));
        Assert.Equal(100 * frames.Sum(), game, 0.05);
    }

    [Theory]
    [InlineData(60, 60, 1)]
    [InlineData(59, 60, 1)]
    [InlineData(50, 60, 1)]
    [InlineData(75, 60, 1)]
    [InlineData(119, 60, 2)]
    [InlineData(144, 60, 2)]
    [InlineData(165, 60, 2)]
    [InlineData(240, 60, 4)]
    [InlineData(60, 30, 2)]
    [InlineData(144, 30, 4)]
    public void Frames_stay_visible_for_equally_many_refreshes(int refreshRate, int frameRate, int refreshes) =>
        Assert.Equal(refreshes, FrameTimeSmoother.GetRefreshesPerFrame(refreshRate, frameRate));

    [Theory]
    [InlineData(59, 60, 1, 59.94)]
    [InlineData(60, 60, 1, 59.94)]
    [InlineData(59, 30, 2, 59.94)]
    [InlineData(74, 60, 1, 74.97)]
    [InlineData(143, 60, 2, 143.86)]
    [InlineData(50, 60, 1, 50)]
    public void Game_never_waits_longer_than_the_screen_if_the_refresh_rate_is_rounded_down(int reported, int frameRate, int refreshes, double refreshRate) =>
        Assert.InRange(FrameTimeSmoother.GetFrameInterval(reported, frameRate), 0.998 * refreshes / refreshRate, refreshes / refreshRate);
}
