using Engine;

namespace Game;

// Shop: the tab with free rewards for watching a video, spinning the lucky wheel, looking at other games, and inviting friends.
public sealed partial class ShopScreen
{
    private enum Reward { Video, Wheel, MoreGames, Like, WhatsApp, Mail, Message }

    private static readonly Color unavailableColor = new(1, 1, 1, 0.3f), priceColor = new(0.12f, 0.06f, 0.02f);

    private static readonly (Reward Reward, ShareChannel Channel)[] inviteChannels =
        [(Reward.WhatsApp, ShareChannel.WhatsApp), (Reward.Mail, ShareChannel.Mail), (Reward.Message, ShareChannel.Message)];

    // Assigned in `content/panels/ShopScreenCanvas.panel`.
    public Font? PriceFont, CountdownFont;

    private int videoCoins, moreGamesCoins;

    private static SceneObject GetShopRow(Reward reward) => FreeRewardList.Object.Children[(int)reward];

    private static ShopItem GetRewardItem(Reward reward) => Hero.ShopItems.FreeRewards[(int)reward];

    private void PrepareRewardRows()
    {
        CreateListRows(FreeRewardList.Object, Enum.GetValues<Reward>().Length);
        (Reward, string)[] pictures =
        [
            (Reward.Video, "UI/watch_video"), (Reward.Wheel, "UI/wheel"), (Reward.MoreGames, "UI/ic_games"), (Reward.Like, "Images/UI/Life"),
            (Reward.WhatsApp, "UI/ic_friends"), (Reward.Mail, "UI/ic_mail"), (Reward.Message, "UI/ic_share"),
        ];
        foreach ((Reward reward, string picture) in pictures) GetShopRow(reward).GetWidget<Image>("Picture").Picture = Content.LoadPicture(picture);
        GetShopRow(Reward.Like).IsActive = false; // there is no page for it
    }

    private readonly record struct RewardWidgets(Text Description, Text Label, Button Button);

    private static RewardWidgets GetRewardWidgets(Reward reward)
    {
        SceneObject row = GetShopRow(reward);
        return new(row.GetWidget<Text>("Heading2"), row.GetWidget<Text>("PriceButton/Label"), row.GetWidget<Button>("PriceButton"));
    }

    /// <summary>Reads the remote settings that the shop uses.</summary>
    private void LoadRemoteSettings()
    {
        Hero.ShopVideo.OnShopOpened();
        videoCoins = Hero.ShopVideo.RewardCoins;
        moreGamesCoins = Hero.RemoteSettings.GetRewardCoins("shop_moregames_coins");
    }

    private static void ShowRewardTexts()
    {
        foreach (Reward reward in Enum.GetValues<Reward>())
        {
            GetShopRow(reward).GetWidget<Text>("Heading1").Value = GetRewardItem(reward).ProductTitle;
            GetShopRow(reward).GetWidget<Text>("PriceButton/Label").Value = GetRewardItem(reward).DefaultPrice;
        }
        GetShopRow(Reward.WhatsApp).GetWidget<Text>("Heading1").Value = "Whatsapp";
        GetShopRow(Reward.Wheel).GetWidget("Heading2").IsActive = false;
        // The wheel's row has no description below the heading, so the heading is centred vertically.
        Text wheelHeading = GetShopRow(Reward.Wheel).GetWidget<Text>("Heading1");
        wheelHeading.AnchoredPosition = wheelHeading.AnchoredPosition with { Y = -GetShopRow(Reward.Wheel).Get<Widget>()!.Size.Y / 2 };
        foreach ((Reward reward, _) in inviteChannels)
        {
            Text confirmation = GetShopRow(reward).GetWidget<Text>("OnShareTxt");
            confirmation.Value = Friends.InsertCoinCount(Constants.CoinsForEachFriend, Hero.Friends.CoinsPerNewFriend);
            confirmation.Object.IsActive = false;
        }
    }

    private void UpdateRewardRows()
    {
        string remainingTime = Hero.ShopVideo.GetTimeUntilVideo();
        string description = Hero.ShopVideo.WasJustRewarded ? Constants.CoinsAdded : GetRewardItem(Reward.Video).ProductDescription;
        SetRewardDescription(Reward.Video, description, videoCoins);
        if (IsFreeTabOpen) ShowRewardAvailability(Reward.Video, Hero.ShopVideo.IsAvailable, remainingTime);
        UpdateMoreGamesRow();
        foreach ((Reward reward, ShareChannel channel) in inviteChannels) UpdateInvitationRow(reward, channel);
    }

    private void UpdateMoreGamesRow()
    {
        string remainingTime = Hero.MoreGames.GetTimeUntilReward();
        bool isAvailable = Hero.MoreGames.IsRewardAvailable;
        string description = isAvailable ? GetRewardItem(Reward.MoreGames).ProductDescription : Constants.CoinsAdded;
        SetRewardDescription(Reward.MoreGames, description, moreGamesCoins);
        if (IsFreeTabOpen) ShowRewardAvailability(Reward.MoreGames, isAvailable, remainingTime);
    }

    private void UpdateInvitationRow(Reward reward, ShareChannel channel)
    {
        Hero.ShareRewards.ReopenChannels(channel);
        bool isAvailable = Hero.ShareRewards.IsOpen(channel);
        string description;
        if (isAvailable) description = GetRewardItem(reward).ProductDescription;
        else if (Hero.ShareRewards.IsRewardPending(channel)) description = Constants.Processing;
        else description = Constants.CoinsAdded;
        SetRewardDescription(reward, description, Hero.ShareRewards.GetCoins(channel));
        if (!IsFreeTabOpen) return;
        ShowRewardAvailability(reward, isAvailable, RemainingTime.FormatAsHours(Hero.ShareRewards.GetSecondsUntilOpen(channel)));
    }

    private static void SetRewardDescription(Reward reward, string text, int coins) =>
        GetRewardWidgets(reward).Description.Value = text.Replace("999", $"{coins}", StringComparison.Ordinal);

    // Shows the button of an available reward, or the time until the reward is available again.
    private void ShowRewardAvailability(Reward reward, bool isAvailable, string remainingTime)
    {
        (_, Text label, Button button) = GetRewardWidgets(reward);
        button.AcceptsTaps = isAvailable;
        button.Color = isAvailable ? Color.White : unavailableColor;
        label.Value = isAvailable ? GetRewardItem(reward).DefaultPrice : remainingTime;
        label.Color = priceColor;
        label.Font = isAvailable ? PriceFont : CountdownFont;
    }

    // ---- Taps

    private static void ReportRewardTap(string rewardName) => Analytics.ReportDialogWithDetails("Name", "Free Tab", "ID", rewardName);

    private void OnRewardTapped(int rewardIndex)
    {
        var reward = (Reward)rewardIndex;
        if (reward == Reward.Wheel) OpenLuckyWheel();
        else if (reward == Reward.Message) InviteFriends(reward); // wheel and message need no network
        else if (!GameView.CheckOnline()) Hero.PlayClickSound();
        else if (reward == Reward.Video)
        {
            if (Hero.ShopVideo.TryPlay()) ReportRewardTap("Watch Video");
        }
        else if (reward == Reward.MoreGames) OpenMoreGames();
        else InviteFriends(reward);
    }

    private void OpenLuckyWheel()
    {
        Hero.PlayClickSound();
        Object.IsActive = false;
        GameView.LuckyWheel.Open(isFromShop: true);
    }

    private static void InviteFriends(Reward reward)
    {
        Hero.PlayClickSound();
        Hero.Invitations.RefreshLink();
        string message = Hero.Invitations.TextWithLink;
        switch (reward)
        {
            case Reward.WhatsApp: TextSharing.ShareViaWhatsApp("", "", message, CreateSentHandler(ShareChannel.WhatsApp)); break;
            case Reward.Mail: TextSharing.ShareViaMail("", Hero.Invitations.Title, message, CreateSentHandler(ShareChannel.Mail)); break;
            case Reward.Message: TextSharing.ShareViaMessage(message, CreateSentHandler(ShareChannel.Message)); break;
            default: return;
        }
        ReportRewardTap(reward == Reward.Message ? "SMS" : reward.ToString());

        Action CreateSentHandler(ShareChannel channel) => () =>
        {
            Hero.ShareRewards.OnShared(channel);
            GetShopRow(reward).GetWidget("OnShareTxt").IsActive = true;
        };
    }

    // ---- Other games

    private static void OpenMoreGames()
    {
        if (!Hero.MoreGames.IsRewardAvailable) return;
        Hero.PlayClickSound();
        GameView.MoreGamesPage.TryOpen("shopScrBtn_");
        ReportRewardTap("More Game");
    }

    internal void PayForMoreGamesVisit() => Hero.MoreGames.PayReward(moreGamesCoins);

    public void CloseLikePage()
    {
        Hero.PageView.Close();
        likePage.IsActive = false;
    }
}
