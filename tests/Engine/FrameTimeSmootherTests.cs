/*
 * Checks that FrameTimeSmoother evens out frame times without drifting away from the clock, and
 * that its static methods fit frames to the refresh rate of a screen. The smoother keeps state
 * from call to call, so each timing test passes its whole run of frames through one instance, in
 * order.
 */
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
    public void Game_time_matches_the_clock_at_every_frame_rate(double framesPerSecond)
    {
        var smoother = new FrameTimeSmoother();
        var random = new SeededRandom(1);
        double gameTime = 0;
        double clockTime = 0;
        double previousSmoothedTime = 0;
        // Starts the smoother off at 60 frames a second, so the measured run begins with a change
        // of rate. The totals are reset, but the smoother isn't.
        SimulateFrames(1.0 / 60, seconds: 1);
        gameTime = 0;
        clockTime = 0;
        SimulateFrames(1 / framesPerSecond, seconds: 60);
        Assert.Equal(clockTime, gameTime, 0.05);

        void SimulateFrames(double frameSeconds, int seconds)
        {
            double previousStart = 0;
            for (int i = 1; i <= seconds / frameSeconds; i++)
            {
                double start = i * frameSeconds + 0.001 * (random.NextDouble() - 0.5);
                double smoothedTime = smoother.SmoothFrameTime(start - previousStart);
                clockTime += start - previousStart;
                gameTime += smoothedTime;
                // A second's worth of frames at 60 may pass before the smoothed times have to
                // agree to within a twentieth of a frame.
                if (i > 60) Assert.Equal(previousSmoothedTime, smoothedTime, frameSeconds / 20);
                previousStart = start;
                previousSmoothedTime = smoothedTime;
            }
        }
    }

    [Fact]
    public void Game_time_matches_the_clock_on_a_computer_that_slows_down_again_and_again()
    {
        var smoother = new FrameTimeSmoother();
        // One round lasts 0.333 + 0.24 + 0.033 = 0.607 seconds, so 100 rounds take about a minute,
        // in which the error may reach 50 milliseconds.
        double[] frameTimes = [.. Enumerable.Repeat(1 / 60.0, 20), .. Enumerable.Repeat(1 / 50.0, 12), 1 / 30.0];
        double gameTime = Enumerable.Range(0, 100).Sum(_ => frameTimes.Sum(smoother.SmoothFrameTime));
        Assert.Equal(100 * frameTimes.Sum(), gameTime, 0.05);
    }

    /// <summary>
    /// The quotient is rounded down unless it almost reaches the next whole number, and is at least
    /// 1: 165 / 60 = 2.75 gives 2, and so does 119 / 60 = 1.98.
    /// </summary>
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
    public void Frames_stay_visible_for_equally_many_refreshes(int refreshRate, int frameRate, int expectedRefreshes) =>
        Assert.Equal(expectedRefreshes, FrameTimeSmoother.GetRefreshesPerFrame(refreshRate, frameRate));

    /// <summary>
    /// A reported 59 may really be 59.94. Waiting 1 / 59 = 16.95 milliseconds would be longer than
    /// the real 16.68, so the interval must lie between 16.65 and 16.68.
    /// </summary>
    [Theory]
    [InlineData(59, 60, 1, 59.94)]
    [InlineData(60, 60, 1, 59.94)]
    [InlineData(59, 30, 2, 59.94)]
    [InlineData(74, 60, 1, 74.97)]
    [InlineData(143, 60, 2, 143.86)]
    [InlineData(50, 60, 1, 50)]
    public void Game_never_waits_longer_than_the_screen_if_the_refresh_rate_is_rounded_down(
        int reportedRefreshRate, int frameRate, int refreshesPerFrame, double refreshRate) =>
        Assert.InRange(FrameTimeSmoother.GetFrameIntervalSeconds(reportedRefreshRate, frameRate), 0.998 * refreshesPerFrame / refreshRate,
            refreshesPerFrame / refreshRate);
}
