/*
 * Simulates a renderer whose frame time depends on its resolution and checks which scale
 * DynamicResolution chooses. RenderFor reads the current scale, works out how long such a frame
 * would take and reports that together with the time allowed, so each frame feeds back into the
 * next. The scale carries over between calls within a test, while xUnit makes a new instance for
 * each case.
 */
using Engine;

namespace Tests.Engine;

public sealed class DynamicResolutionTests
{
    private readonly DynamicResolution resolution = new();

    /// <summary>
    /// With 16 and 4 milliseconds, full resolution needs 20 of the 16.7 available, while 0.8 needs
    /// 4 + 16 * 0.64 = 14.2. With 25 and 12 even 0.5 needs 18.3, but the scale goes no lower.
    /// </summary>
    [Theory]
    [InlineData(8, 4, 60, 1)]
    [InlineData(16, 4, 60, 0.8f)]
    [InlineData(20, 6, 60, 0.65f)]
    [InlineData(10, 11, 60, 0.65f)]
    [InlineData(25, 12, 60, 0.5f)]
    [InlineData(200, 10, 60, 0.5f)]
    [InlineData(20, 6, 30, 1)]
    public void Software_renderer_settles_on_a_resolution_that_keeps_the_frame_rate(
        double pixelMilliseconds, double otherMilliseconds, int framesPerSecond, float expectedScale)
    {
        Assert.Equal(0.5f, resolution.ResolutionScale);
        RenderFor(3, pixelMilliseconds, otherMilliseconds, framesPerSecond);
        Assert.Equal(expectedScale, resolution.ResolutionScale);
        for (int second = 0; second < 60; second++)
        {
            RenderFor(1, pixelMilliseconds, otherMilliseconds, framesPerSecond);
            Assert.Equal(expectedScale, resolution.ResolutionScale);
        }
    }

    [Fact]
    public void Resolution_drops_for_a_higher_frame_rate_and_rises_again_afterwards()
    {
        foreach ((int framesPerSecond, float expectedScale) in new[] { (30, 1f), (60, 0.8f), (30, 1f) })
        {
            RenderFor(2, pixelMilliseconds: 16, otherMilliseconds: 4, framesPerSecond);
            Assert.Equal(expectedScale, resolution.ResolutionScale);
        }
    }

    [Fact]
    public void Town_is_only_blurred_for_a_moment_after_slow_frames()
    {
        for (int slowMoment = 0; slowMoment < 10; slowMoment++)
        {
            // At 0.8 a frame would take 9 + 12 * 0.64 = 16.68 milliseconds, just over the limit,
            // so 0.65 is expected.
            RenderFor(2, pixelMilliseconds: 12, otherMilliseconds: 9);
            Assert.Equal(0.65f, resolution.ResolutionScale);
            RenderFor(1, pixelMilliseconds: 24, otherMilliseconds: 18);
            Assert.Equal(0.5f, resolution.ResolutionScale);
        }
    }

    // pixelMilliseconds is the time to draw all pixels at full resolution, and otherMilliseconds the time for the rest of a frame.
    private void RenderFor(int seconds, double pixelMilliseconds, double otherMilliseconds, int framesPerSecond = 60)
    {
        for (int frame = 0; frame < seconds * framesPerSecond; frame++)
        {
            // The scale applies to width and height alike, so 0.5 leaves a quarter of the pixels.
            double pixelFraction = resolution.ResolutionScale * resolution.ResolutionScale;
            double milliseconds = otherMilliseconds + pixelMilliseconds * pixelFraction;

            // Some frames take longer.
            if (frame % 20 == 0) milliseconds *= 3;
            else if (frame % 3 == 0) milliseconds *= 1.1;
            resolution.AdaptToFrameDuration(milliseconds / 1000, 1.0 / framesPerSecond);
        }
    }
}
