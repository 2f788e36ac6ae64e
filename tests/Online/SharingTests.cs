using Engine;
using Game;
using Wire;

namespace Tests.Online;

public sealed class SharingTests : FriendsGame
{
    private static bool CanShareViaWhatsApp => Online.ShareRewards.IsAvailable(ShareChannel.WhatsApp);

    private static void ReopenChannels() => Online.ShareRewards.ReopenChannelsAfterCooldown(ShareChannel.WhatsApp, ShareChannel.Mail);

    private void PassTimeAndPayReward(double seconds)
    {
        SystemTime.Now += TimeSpan.FromSeconds(seconds);
        Online.ShareRewards.PayNextDueReward();
    }

    [Fact]
    public void Share_is_rewarded_after_half_a_minute_and_once_a_day_even_after_a_restart()
    {
        Online.RemoteSettings.Load();
        Online.ShareRewards.OnGameShared(ShareChannel.WhatsApp); // not available yet
        PassTimeAndPayReward(60);
        Assert.Equal(0, Wallet.GetAmount(Currency.Coin));

        ReopenChannels();
        Online.ShareRewards.OnGameShared(ShareChannel.WhatsApp);
        Online.ShareRewards.OnGameShared(ShareChannel.Mail);
        PassTimeAndPayReward(29);
        Assert.Equal(0, Wallet.GetAmount(Currency.Coin));

        KillAndStart();
        Online.RemoteSettings.Load();
        Online.ShareRewards.LoadShareStates();
        PassTimeAndPayReward(1);
        Assert.Equal(100, Wallet.GetAmount(Currency.Coin)); // one reward per frame
        PassTimeAndPayReward(0);
        PassTimeAndPayReward(0);
        Assert.Equal(200, Wallet.GetAmount(Currency.Coin));

        ReopenChannels(); // makes only those shares available whose waiting time is over
        Online.ShareRewards.OnGameShared(ShareChannel.WhatsApp);
        PassTimeAndPayReward(86_399 - 30);
        Assert.False(CanShareViaWhatsApp);
        ReopenChannels();
        Assert.False(CanShareViaWhatsApp);
        PassTimeAndPayReward(1);
        ReopenChannels();
        Assert.True(CanShareViaWhatsApp);
        Assert.Equal(200, Wallet.GetAmount(Currency.Coin));
    }

    [Theory]
    [InlineData("whatsapp", "whatsapp://send?text=%0A%0Aa%20b%2Bc%26", "")]
    [InlineData("mailto", "mailto:?subject=x&body=a%20b%2Bc%26", "")]
    [InlineData("sms", "sms:?&body=a%20b%2Bc%26", "")]
    [InlineData("mailto", null, "Copied")]
    [InlineData("sms", null, "Copied")]
    [InlineData("whatsapp", null, "WhatsApp is not installed")]
    public void Text_is_passed_to_the_requested_program_or_copied(string scheme, string? expectedAddress, string expectedToast)
    {
        if (expectedAddress is null) Links.SupportedSchemes.Clear();
        int rewardCount = 0;
        if (scheme == "whatsapp") TextSharing.ShareViaWhatsApp("", "", "a b+c&", () => rewardCount++);
        else if (scheme == "sms") TextSharing.ShareViaMessage("a b+c&", () => rewardCount++);
        else TextSharing.ShareViaMail("", "x", "a b+c&", () => rewardCount++);
        int expectedRewardCount = expectedAddress is null && scheme == "whatsapp" ? 0 : 1;
        Assert.Equal((expectedAddress, expectedToast, expectedRewardCount), (Links.OpenedAddresses.FirstOrDefault(), ToastText, rewardCount));
        Assert.Equal(expectedToast == "Copied" ? "a b+c&" : null, Links.CopiedText);
        // No advert is shown when the player returns from sharing.
        Assert.Equal(expectedAddress is null && expectedToast != "Copied", AdvertRules.CanShowAdvert);
    }

    [Fact]
    public void Nobody_is_invited_to_a_server_that_only_this_computer_can_reach()
    {
        Server.SetCurrent("http://localhost:1234", serverId: "", isLocal: true);
        TextSharing.ShareViaMail("", "x", "y", static () => Assert.Fail("paid"));
        TextSharing.WarnIfServerIsLocal();
        Assert.Empty(Links.OpenedAddresses);
        Assert.Contains("serve", ToastText, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("https://town/fb/pelloran/referral/ABCDE12345", "ABCDE12345")]
    [InlineData("https://0a@other.example:4711/l/ABCDE12345", "ABCDE12345")]
    [InlineData("Come and play! https://town/l/ABCDE12345\n", "ABCDE12345")]
    [InlineData("https://town/fb/pelloran/referral/", "")]
    [InlineData("https://town", null)]
    [InlineData("ABCDE12345", null)]
    public void Link_contains_the_code_of_its_sender(string text, string? expectedCode) =>
        Assert.Equal(expectedCode, InviteLink.ParseFriendCode(text));

    [Theory]
    [InlineData("http://localhost:4711", true)]
    [InlineData("http://town:4711", false)]
    [InlineData("http://localhost:4711/l/A#0123456789abcdef0123456789abcdef", false)] // would receive the secret for another server
    public void Unencrypted_address_is_only_accepted_for_a_server_on_this_machine(string address, bool isAccepted) =>
        Assert.Equal(isAccepted, ServerAddress.Parse(address) is not null);

    [Fact]
    public void Link_that_is_passed_on_leads_to_the_same_server()
    {
        const string fingerprint = "0123456789abcdef0123456789abcdef";
        Server.SetCurrent(ServerAddress.Parse($"https://{fingerprint}@town:4711")!);
        Assert.Equal("https://town:4711/l/A#" + fingerprint, Server.GetPageLink("/l/A"));
        Assert.Equal(Server.Address, ServerAddress.Parse(Server.GetPageLink("/l/A"))!.Url);

        TextSharing.CopyToClipboard(Server.GetPageLink("/l/A"));
        Assert.Equal($"https://town:4711/l/A#{fingerprint}\n\nYour browser will warn you, because this server vouches for itself: choose Advanced, then go on.", Links.CopiedText);
    }

    [Fact]
    public void Only_one_link_counts_per_start()
    {
        List<string> addedFriendIds = [];
        Web.NetworkOverride = (_, form, _) =>
        {
            addedFriendIds.Add(form["f_id"]);
            return AddFriendReply.Serialize(AddFriendResult.AlreadyFriends);
        };
        Online.Invitations.AddInvitingFriend("https://town/l/" + Ana);
        Online.Invitations.AddInvitingFriend("https://town/l/" + Bo);
        StepFrames(2);
        Assert.Equal([Ana], addedFriendIds);
    }

    [Theory]
    [InlineData("<h1>Hi &amp; bye</h1><p>one\n two <b>three</b></p><ul><li>a<li>b</ul>", "Heading:Hi & bye|Text:one two three|Item:a|Item:b")]
    [InlineData("<head><title>x</title><style>p{}</style></head><p>see <a href='/l/A'>this</a> page<script>alert(1)</script>", "Text:see|Link:this=https://town/l/A|Text:page")]
    [InlineData("<a href='javascript:alert(1)'>no</a>", "Text:no")]
    [InlineData("<p>https://a-long-name-of-a-server.example", "Text:https://a-long-name-of-a-server.ex ample")]
    [InlineData("<p>このサーバーが保存するのは、ほかの人があなたと遊ぶために必要なものだけです。", "Text:このサーバーが保存するのは、ほかの人があなたと遊ぶために必要なものだけです。")]
    [InlineData("", "")]
    public void Web_page_is_converted_to_lines_of_text(string html, string expectedLines) => Assert.Equal(expectedLines,
        string.Join('|',
            PageParser.ParsePage(html, new("https://town/page"))
                .Select(static line => $"{line.Kind}:{line.Text}{(line.Address is { } to ? "=" + to : "")}")));

    [Fact]
    public void Very_deep_or_long_web_pages_are_limited()
    {
        PageParser.ParsePage(string.Concat(Enumerable.Repeat("<div><b>", 20_000)), new("https://town"));
        Assert.InRange(PageParser.ParsePage(string.Concat(Enumerable.Repeat("<p>word</p>", 20_000)), new("https://town")).Count, 1, 7000);
    }
}
