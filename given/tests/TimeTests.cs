/*
 * Checks the conversion of displayed times and offers, and the minute counter.
 */
using Game;

namespace Tests.Given;

public sealed class TimeTests : TestGame
{
    /// <summary>
    /// Only the first two parts count: "1:2:3" gives 1 * 60 + 2 = 62.
    /// </summary>
    [Theory]
    [InlineData("02:05", 125)]
    [InlineData("45", 45)]
    [InlineData("1:2:3", 62)]
    public void Displayed_times_are_converted_back_to_seconds(string text, double expectedSeconds) =>
        Assert.Equal(expectedSeconds, Screens.GetTimeIntervelFormattoSec(text));

    [Fact]
    public void Remaining_time_of_an_offer_only_loses_its_spaces_on_the_last_day() =>
        Assert.Equal("5:10:00", GreetingScreen.OfferInAppTimeValue("5 : 10 : 00"));

    [Fact]
    public void Minutes_are_counted_from_20_June_2017()
    {
        // One day is 1440 minutes, and 900 milliseconds add 0.015.
        SystemTime.Now = new(2017, 6, 21, 0, 0, 0, 900, TimeSpan.Zero);
        Assert.Equal(1440.015f, Screens.currentTimeMins());
    }
}
