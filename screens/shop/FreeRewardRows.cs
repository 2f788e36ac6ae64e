/*
 * Fills the rows of free rewards in the shop and handles taps on their buttons. CreateRows must
 * run first, because it stores the container in which all other methods look up their row.
 * LoadRemoteSettings then supplies coin amounts, ShowRewardTexts writes the fixed texts, and
 * UpdateRows refreshes descriptions, buttons and countdowns from the state of the online services.
 * A tap goes through OnRewardTapped, which checks the network where it is needed and starts the
 * video, the wheel, the page of games or an invitation.
 */
using Engine;

namespace Game;

/// <summary>The free rewards in the shop, in the order of their rows.</summary>
internal enum FreeReward { Video, Wheel, MoreGames, Like, WhatsApp, Mail, Message }

/// <summary>The free rewards in the shop: for watching a video, spinning the lucky wheel, looking at other games, and inviting friends.</summary>
internal sealed class FreeRewardRows(ShopScreen shop, ShopItems items, Online online, Sounds sounds, Screens screens)
{
    private static readonly Color unavailableButtonColor = new(1, 1, 1, 0.3f), priceColor = new(0.12f, 0.06f, 0.02f);

    /// <summary>
    /// The rewards that are earned by sharing. The loops over rows use these pairs, but
    /// InviteFriends has its own switch, so a new channel must be added in both places.
    /// </summary>
    private static readonly (FreeReward Reward, ShareChannel Channel)[] inviteChannels =
        [(FreeReward.WhatsApp, ShareChannel.WhatsApp), (FreeReward.Mail, ShareChannel.Mail), (FreeReward.Message, ShareChannel.Message)];

    private SceneObject rowContainer = null!;
    /// <summary>
    /// Both are 0 until LoadRemoteSettings has run. The descriptions would show 0 coins before
    /// that, and a visit to the other games would be paid with 0.
    /// </summary>
    private int videoRewardCoins, moreGamesRewardCoins;

    /// <summary>
    /// The numeric value of the reward is the index of its row, for example 5 for Mail, the sixth
    /// child. The same value indexes the shop items, so the enum, the rows and items.FreeRewards
    /// must keep the same order.
    /// </summary>
    private SceneObject GetRow(FreeReward reward) => rowContainer.Children[(int)reward];

    private ShopItem GetRewardItem(FreeReward reward) => items.FreeRewards[(int)reward];

    public void CreateRows(SceneObject rewardList)
    {
        rowContainer = rewardList;
        ShopScreen.CopyFirstRow(rowContainer, Enum.GetValues<FreeReward>().Length);
        (FreeReward, string)[] pictures =
        [
            (FreeReward.Video, "UI/watch_video"), (FreeReward.Wheel, "UI/wheel"), (FreeReward.MoreGames, "UI/ic_games"), (FreeReward.Like, "Images/UI/Life"),
            (FreeReward.WhatsApp, "UI/ic_friends"), (FreeReward.Mail, "UI/ic_mail"), (FreeReward.Message, "UI/ic_share"),
        ];
        foreach ((FreeReward reward, string picture) in pictures) GetRow(reward).GetWidget<Image>("Picture").Picture = Content.LoadPicture(picture);
        // The loop variable is a new one in each iteration, so each button passes its own reward
        // to the handler.
        foreach (FreeReward reward in Enum.GetValues<FreeReward>()) GetRewardWidgets(reward).Button.OnTap = () => OnRewardTapped(reward);
        // The row is hidden but stays in the container, so the rows after it keep their indices:
        // WhatsApp is still child 4.
        GetRow(FreeReward.Like).IsActive = false; // there is no page for it
    }

    internal readonly record struct RewardWidgets(Text Description, Text ButtonText, Button Button);

    /// <summary>
    /// Finds the widgets by name on each call, so renaming them in the panel breaks both the tap
    /// handlers and the updates.
    /// </summary>
    private RewardWidgets GetRewardWidgets(FreeReward reward)
    {
        SceneObject row = GetRow(reward);
        return new(row.GetWidget<Text>("Heading2"), row.GetWidget<Text>("PriceButton/Label"), row.GetWidget<Button>("PriceButton"));
    }

    /// <summary>Reads the remote settings that the shop uses. Also called when they arrive, which can happen while the shop is open.</summary>
    public void LoadRemoteSettings()
    {
        // This must come before the next line, which reads the reward from the settings loaded
        // here.
        online.ShopVideo.LoadRemoteSettings();
        videoRewardCoins = online.ShopVideo.RewardCoins;
        moreGamesRewardCoins = online.RemoteSettings.GetRewardCoins("shop_moregames_coins");
    }

    public void ShowRewardTexts()
    {
        foreach (FreeReward reward in Enum.GetValues<FreeReward>())
        {
            GetRow(reward).GetWidget<Text>("Heading1").Value = GetRewardItem(reward).ProductTitle;
            // For the wheel this text stays. In the video, other games and invitation rows,
            // UpdateRows replaces it with a countdown while the reward is unavailable.
            GetRow(reward).GetWidget<Text>("PriceButton/Label").Value = GetRewardItem(reward).DefaultPrice;
        }
        // Replaces the product title that the loop above has just written, so it must stay after
        // the loop.
        GetRow(FreeReward.WhatsApp).GetWidget<Text>("Heading1").Value = "Whatsapp";
        GetRow(FreeReward.Wheel).GetWidget("Heading2").IsActive = false;
        // The wheel's row has no description below the heading, so the heading is centred vertically.
        Text wheelHeading = GetRow(FreeReward.Wheel).GetWidget<Text>("Heading1");
        // Half the height of the row, downwards: in a row 120 units high, Y becomes -60. X is
        // kept.
        wheelHeading.AnchoredPosition = wheelHeading.AnchoredPosition with { Y = -GetRow(FreeReward.Wheel).Get<Widget>()!.Size.Y / 2 };
        foreach ((FreeReward reward, _) in inviteChannels)
        {
            Text confirmation = GetRow(reward).GetWidget<Text>("OnShareTxt");
            confirmation.Value = Friends.InsertCoinCount(ScreenTexts.CoinsForEachFriendTemplate, online.Friends.CoinsPerNewFriend);
            // Hidden until the handler made in InviteFriends shows it after sharing. Calling this
            // method again hides it again.
            confirmation.Object.IsActive = false;
        }
    }

    public void UpdateRows()
    {
        string remainingTime = online.ShopVideo.FormatTimeUntilNextVideo();
        string description = online.ShopVideo.IsWaitingAfterReward ? ScreenTexts.CoinsAddedTemplate : GetRewardItem(FreeReward.Video).ProductDescription;
        SetRewardDescription(FreeReward.Video, description, videoRewardCoins);
        // The button and the countdown are only refreshed while the free tab is open, whereas the
        // description above is kept up to date on any tab.
        if (shop.IsFreeTabOpen) ShowRewardAvailability(FreeReward.Video, online.ShopVideo.IsVideoAvailable, remainingTime);
        UpdateMoreGamesRow();
        foreach ((FreeReward reward, ShareChannel channel) in inviteChannels) UpdateInvitationRow(reward, channel);
    }

    private void UpdateMoreGamesRow()
    {
        string remainingTime = online.MoreGamesVisits.FormatTimeUntilVisitReward();
        // Read once, so that the description and the button agree within one update.
        bool isAvailable = online.MoreGamesVisits.IsVisitRewardAvailable;
        string description = isAvailable ? GetRewardItem(FreeReward.MoreGames).ProductDescription : ScreenTexts.CoinsAddedTemplate;
        SetRewardDescription(FreeReward.MoreGames, description, moreGamesRewardCoins);
        if (shop.IsFreeTabOpen) ShowRewardAvailability(FreeReward.MoreGames, isAvailable, remainingTime);
    }

    private void UpdateInvitationRow(FreeReward reward, ShareChannel channel)
    {
        // Comes before the availability is read, so that a channel whose waiting time has just
        // ended is shown as available in the same update.
        online.ShareRewards.ReopenChannelsAfterCooldown(channel);
        bool isAvailable = online.ShareRewards.IsAvailable(channel);
        string description;
        // There are three cases: the offer while the channel is available, a processing text while
        // a reward is pending, and otherwise the text that the coins were added.
        if (isAvailable) description = GetRewardItem(reward).ProductDescription;
        else if (online.ShareRewards.IsRewardPending(channel)) description = ScreenTexts.Processing;
        else description = ScreenTexts.CoinsAddedTemplate;
        SetRewardDescription(reward, description, online.ShareRewards.GetRewardCoins(channel));
        if (!shop.IsFreeTabOpen) return;
        ShowRewardAvailability(reward, isAvailable, RemainingTime.FormatHoursMinutesAndSeconds(online.ShareRewards.GetSecondsUntilAvailable(channel)));
    }

    /// <summary>
    /// The texts contain 999 as a placeholder for the amount: with 50 coins, "Get 999 coins"
    /// becomes "Get 50 coins". A text without 999 is shown unchanged, and each occurrence is
    /// replaced, so 999 can't be used for anything else in these texts.
    /// </summary>
    private void SetRewardDescription(FreeReward reward, string text, int coins) =>
        GetRewardWidgets(reward).Description.Value = text.Replace("999", $"{coins}", StringComparison.Ordinal);

    // Shows the button of an available reward, or the time until the reward is available again.
    private void ShowRewardAvailability(FreeReward reward, bool isAvailable, string remainingTime)
    {
        (_, Text label, Button button) = GetRewardWidgets(reward);
        // An unavailable button ignores taps and is drawn at 30 percent opacity, while its label
        // shows the remaining time in the countdown font instead of the price text.
        button.AcceptsTaps = isAvailable;
        button.Color = isAvailable ? Color.White : unavailableButtonColor;
        label.Value = isAvailable ? GetRewardItem(reward).DefaultPrice : remainingTime;
        label.Color = priceColor;
        label.Font = isAvailable ? shop.PriceFont : shop.CountdownFont;
    }

    // ---- Taps

    private static void ReportRewardTap(string rewardName) => Analytics.ReportDialogWithDetails("Name", "Free Tab", "ID", rewardName);

    /// <summary>
    /// The order of the branches matters: rewards that work offline are handled before the network
    /// check. When that check fails, only the click is played and the reward isn't started.
    /// </summary>
    public void OnRewardTapped(FreeReward reward)
    {
        if (reward == FreeReward.Wheel) OpenLuckyWheel();
        else if (reward == FreeReward.Message) InviteFriends(reward); // wheel and message need no network
        else if (!screens.CheckOnlineOrShowDialog()) sounds.PlayClick();
        else if (reward == FreeReward.Video)
        {
            // Reported only if TryPlayVideo returns true, so a tap that starts no video isn't
            // counted.
            if (online.ShopVideo.TryPlayVideo()) ReportRewardTap("Watch Video");
        }
        else if (reward == FreeReward.MoreGames) OpenMoreGames();
        else InviteFriends(reward);
    }

    private void OpenLuckyWheel()
    {
        sounds.PlayClick();
        screens.LuckyWheel.Open(isFromShop: true);
    }

    private void InviteFriends(FreeReward reward)
    {
        sounds.PlayClick();
        online.Invitations.RefreshShortInvitationLink();
        string message = online.Invitations.InvitationTextWithLink;
        switch (reward)
        {
            case FreeReward.WhatsApp: TextSharing.ShareViaWhatsApp("", "", message, CreateSentHandler(ShareChannel.WhatsApp)); break;
            case FreeReward.Mail: TextSharing.ShareViaMail("", online.Invitations.InvitationTitle, message, CreateSentHandler(ShareChannel.Mail)); break;
            case FreeReward.Message: TextSharing.ShareViaMessage(message, CreateSentHandler(ShareChannel.Message)); break;
            // Any reward without a share channel leaves here, before the tap is reported.
            default: return;
        }
        // WhatsApp and Mail are reported under their enum names, so renaming those values would
        // change the analytics data.
        ReportRewardTap(reward == FreeReward.Message ? "SMS" : reward.ToString());

        // Builds the callback that the sharing call receives. It runs later, so the tap above is
        // reported independently of it, while the share is registered and the confirmation shown
        // only when the callback is invoked.
        Action CreateSentHandler(ShareChannel channel) => () =>
        {
            online.ShareRewards.OnGameShared(channel);
            GetRow(reward).GetWidget("OnShareTxt").IsActive = true;
        };
    }

    // ---- Other games

    private void OpenMoreGames()
    {
        // Without an available reward, the tap has no effect: no click, no page and no report.
        if (!online.MoreGamesVisits.IsVisitRewardAvailable) return;
        sounds.PlayClick();
        screens.MoreGamesPage.TryOpen("shopScrBtn_");
        ReportRewardTap("More Game");
    }

    /// <summary>Gives the player the coins for looking at other games. Called when the player closes their page in the shop.</summary>
    public void PayMoreGamesVisitReward() => online.MoreGamesVisits.PayVisitReward(moreGamesRewardCoins);
}
