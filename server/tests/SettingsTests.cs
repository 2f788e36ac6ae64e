/*
 * Checks the settings that the server fills in when its settings file lacks them, above all the
 * weekly character offers. GetOffers sends lines of such a file through ParseSettings and
 * AddMissingSettings for a chosen time. The last test reads the formatted offers with the game's
 * own parser, so both sides must agree on the format.
 */
using System.Globalization;
using Game;
using Serve;

namespace ServerTests;

public sealed class SettingsTests
{
    private static string GetOffers(string time, params string[] settingsLines) =>
        (string)Serve.RemoteSettings.AddMissingSettings(Serve.RemoteSettings.ParseSettings(settingsLines), ParseTime(time))["offer_avatars"];

    /// <summary>
    /// Takes a time without a zone as UTC, so the results don't depend on the machine's time zone.
    /// </summary>
    private static DateTime ParseTime(string text) =>
        DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal);

    /// <summary>
    /// The first number is the end of the offers in Unix seconds: 1798416000 is 2026-12-28 00:00
    /// UTC, when the next week begins. Model number and price follow for each character.
    /// </summary>
    [Theory]
    [InlineData("2026-12-21 00:00:00", "1798416000~1,3000~5,11000~9,26000")] // a Monday
    [InlineData("2026-12-27 23:59:59", "1798416000~1,3000~5,11000~9,26000")]
    [InlineData("2026-12-28 00:00:00", "1799020800~2,4000~6,11000~10,51000")]
    public void Three_characters_are_on_offer_each_week(string time, string expectedOffers) => Assert.Equal(expectedOffers, GetOffers(time));

    /// <summary>
    /// The name without a value turns the offers off, whereas a line that begins with "#" is
    /// ignored and leaves the weekly ones.
    /// </summary>
    [Theory]
    [InlineData("offer_avatars 1893456000~3,20000", "1893456000~3,20000")]
    [InlineData("offer_avatars", "")]
    [InlineData("# offer_avatars", "1798416000~1,3000~5,11000~9,26000")]
    public void Offers_in_the_settings_file_replace_the_weekly_ones(string settingsLine, string expectedOffers) =>
        Assert.Equal(expectedOffers, GetOffers("2026-12-24", settingsLine));

    [Theory]
    [InlineData("back_method 1", 1000)] // an older file without this setting
    [InlineData("shop_video_coins 70", 70)]
    public void A_video_gives_1000_coins_unless_the_file_has_another_value(string settingsLine, int expectedCoins) =>
        Assert.Equal(
            expectedCoins, Serve.RemoteSettings.AddMissingSettings(Serve.RemoteSettings.ParseSettings([settingsLine]), DateTime.UnixEpoch)["shop_video_coins"]);

    [Fact]
    public void Each_character_is_on_offer_once_in_four_weeks_for_a_tenth_of_the_price_plus_1000()
    {
        string ownedCharacters = OwnedCharacters.FormatStoredList([true, .. new bool[12]]);
        HashSet<int> offeredPositions = [];
        // Three new characters a week reach 12 after four rounds. A repeated one fails at Add, so
        // the loop can't go on for longer.
        for (DateTime day = ParseTime("2026-12-21"); offeredPositions.Count < 12; day = day.AddDays(7))
        {
            double unixSeconds = (day - DateTime.UnixEpoch).TotalSeconds;
            IReadOnlyList<CharacterOffer> offers = CharacterOffers.Parse(
                WeeklyOffers.FormatOffers(day), ownedCharacters, unixSeconds).Offers;
            Assert.Equal(3, offers.Count);
            foreach (CharacterOffer offer in offers)
            {
                Assert.Equal($"model {offer.ModelNumber}: {PlayableCharacter.PricesByModelNumber[offer.ModelNumber] / 10 + 1000}", $"model {offer.ModelNumber}: {offer.OfferPrice}");
                Assert.True(offeredPositions.Add(offer.CharacterIndex));
            }
        }
    }
}
