/*
 * Checks how seconds are shown as text and how the current time is turned into stored numbers. The
 * second test sets SystemTime.Now itself, so its results don't depend on the real clock.
 */
using Game;

namespace Tests.Foundation;

public sealed class ClockTests : TestGame
{
    [Theory]
    [InlineData(0, "00:00")]
    [InlineData(59.9999999, "00:59")]
    [InlineData(60, "01:00")]
    [InlineData(3599.9999999, "59:59")]
    [InlineData(125, "02:05")]
    [InlineData(3725, "02:05")]      // whole hours are left out
    [InlineData(-5, "00:00")]
    public void Seconds_are_shown_as_minutes_and_seconds(double seconds, string expectedText) =>
        Assert.Equal(expectedText, RemainingTime.FormatMinutesAndSecondsWithoutHours(seconds));

    [Fact]
    public void Stored_times_are_counted_from_20_June_2017()
    {
        SystemTime.Now = new(2017, 6, 21, 0, 0, 0, 900, TimeSpan.Zero);
        // Seconds drop the fraction of 0.9, while milliseconds keep it as 900.
        Assert.Equal(86400, CurrentTime.GetSecondsSince2017());
        Assert.Equal(86400900, CurrentTime.GetMillisecondsSince2017());
        Assert.Equal(1498003200, CurrentTime.GetUnixSeconds());

        SystemTime.Now = new(2017, 6, 19, 23, 59, 58, 500, TimeSpan.Zero); // the clock is wrong
        // At 1.5 seconds before the start, the seconds are cut towards zero, to -1 and not -2.
        Assert.Equal((-1, -1500), (CurrentTime.GetSecondsSince2017(), CurrentTime.GetMillisecondsSince2017()));
    }
}
