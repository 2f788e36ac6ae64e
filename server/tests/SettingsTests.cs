using System.Globalization;
using Game;
using Serve;

namespace ServerTests;

public sealed class SettingsTests
{
    private static string Offers(string moment, params string[] file) =>
        (string)Serve.RemoteSettings.Merge(Serve.RemoteSettings.Read(file), Moment(moment))["offer_avatars"];

    private static DateTime Moment(string text) =>
        DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal);

    [Theory]
    [InlineData("2026-12-21 00:00:00", "1798416000~1,3000~5,11000~9,26000")] // a Monday
    [InlineData("2026-12-27 23:59:59", "1798416000~1,3000~5,11000~9,26000")]
    [InlineData("2026-12-28 00:00:00", "1799020800~2,4000~6,11000~10,51000")]
    public void Three_characters_are_on_offer_each_week(string moment, string offers) => Assert.Equal(offers, Offers(moment));

    [Theory]
    [InlineData("offer_avatars 1893456000~3,20000", "1893456000~3,20000")]
    [InlineData("offer_avatars", "")]
    [InlineData("# offer_avatars", "1798416000~1,3000~5,11000~9,26000")]
    public void Offers_in_the_settings_file_replace_the_weekly_ones(string line, string offers) =>
        Assert.Equal(offers, Offers("2026-12-24", line));

    [Theory]
    [InlineData("back_method 1", 1000)] // an older file without this setting
    [InlineData("shop_video_coins 70", 70)]
    public void A_video_gives_1000_coins_unless_the_file_has_another_value(string line, int coins) =>
        Assert.Equal(coins, Serve.RemoteSettings.Merge(Serve.RemoteSettings.Read([line]), DateTime.UnixEpoch)["shop_video_coins"]);

    [Fact]
    public void Each_character_is_on_offer_once_in_four_weeks_for_a_tenth_of_the_price_plus_1000()
    {
        string beginner = OwnedCharacters.Write([1, .. new int[12]]);
        HashSet<int> seen = [];
        for (DateTime day = Moment("2026-12-21"); seen.Count < 12; day = day.AddDays(7))
        {
            IReadOnlyList<CharacterOffer> all = CharacterOffers.Read(WeeklyOffers.GetOffers(day), OwnedCharacters.ModelByPosition, beginner, (day - DateTime.UnixEpoch).TotalSeconds).All;
            Assert.Equal(3, all.Count);
            foreach (CharacterOffer offer in all)
            {
                Assert.Equal($"model {offer.Model}: {CharacterPrices.Normal[offer.Model] / 10 + 1000}", $"model {offer.Model}: {offer.OfferPrice}");
                Assert.True(seen.Add(offer.Position));
            }
        }
    }
}
