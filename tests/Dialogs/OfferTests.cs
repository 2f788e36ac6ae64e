using Game;

namespace Tests.Dialogs;

public sealed class OfferTests
{
    private const string FirstCharacterOwned = "1~0~0~0~0~0~0~0~0~0~0~0~0";

    [Theory]
    [InlineData("2000~3,30000~9,150000~1,25000", FirstCharacterOwned, "1:30000 8:150000")] // the last one isn't cheaper than usual
    [InlineData("999~3,30000", FirstCharacterOwned, "")] // expired
    [InlineData("2000~3,30000~9,150000", "1~1~0~0~0~0~0~0~0~0~0~0~0", "8:150000")] // the player owns the first character
    [InlineData("2000~12,1999999~12,2000000", FirstCharacterOwned, "4:1999999")]
    [InlineData("2000~3,30000~x,5~9,150000", FirstCharacterOwned, "1:30000")]
    [InlineData("2000~3,30000~13,5~9,150000", FirstCharacterOwned, "1:30000")]
    [InlineData("2000~3,0~9,-500~4,60000", FirstCharacterOwned, "5:60000")] // prices of zero or less are ignored
    [InlineData("soon~3,30000", FirstCharacterOwned, "")]
    public void Offers_contain_only_cheaper_characters_that_the_player_does_not_own(string offersText, string ownedCharacters, string expectedOffers) =>
        Assert.Equal(expectedOffers, string.Join(' ',
            CharacterOffers.Parse(offersText, ownedCharacters, 1000).Offers.Select(offer => $"{offer.ModelNumber}:{offer.OfferPrice}")));

    [Theory]
    [InlineData(604800, "168:00:00")]
    [InlineData(86300, "23:58:20")]
    [InlineData(30, "00:00:30")]
    [InlineData(-61, "00:00:00")]
    public void Remaining_time_never_falls_below_zero(double seconds, string expectedText) =>
        Assert.Equal(expectedText, RemainingTime.FormatHoursMinutesAndSeconds(seconds));

    [Theory]
    [InlineData(89999, "24:59:59")]
    [InlineData(90000, "2 days left")]
    [InlineData(176399, "2 days left")]
    [InlineData(176400, "3 days left")]
    public void Remaining_time_of_more_than_a_day_is_shown_in_days(double seconds, string expectedText) =>
        Assert.Equal(expectedText, RemainingTime.FormatAsDaysOrHours(seconds, "99 days left"));
}
