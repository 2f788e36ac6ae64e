using Engine;

namespace Game;

// Shop: the tab with free rewards for watching a video, spinning the lucky wheel, looking at other games, and inviting friends.
public sealed partial class ShopScreenManager
{
    private enum Reward { Video, Wheel, MoreGames, Like, WhatsApp, Mail, Message }

    private static readonly Color unavailableColor = new(1, 1, 1, 0.3f), priceColor = new(0.12f, 0.06f, 0.02f);

    private static readonly (Reward Reward, ShareChannel Channel)[] inviteChannels =
        [(Reward.WhatsApp, ShareChannel.WhatsApp), (Reward.Mail, ShareChannel.Mail), (Reward.Message, ShareChannel.Message)];

    public static bool bRewardedVideoTimeUpShop, rewardVideoFromShop;
    public static int SHOP_REWARD_VIDEO_TOTAL_TIME, SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME, moregamescoins;

    /// <summary>1 if the player has watched the last video of the shop to its end.</summary>
    public static int didRewardVideoWatch;

    // Assigned in `content/panels/ShopScreenCanvas.panel`.
    public Font? moreGamesGetitFont, moreGamesLEDFont;

    public int videocoins;

    private static SceneObject GetShopRow(Reward reward) => FreeScrollRT.Object.Children[(int)reward];

    private static QEL_PurchaseItemsData GetRewardItem(Reward reward) => Hero.pPurchaseItemsData_Free[(int)reward];

    private void PrepareRewardRows()
    {
        CreateListRows(FreeScrollRT.Object, Enum.GetValues<Reward>().Length);
        (Reward, string)[] pictures =
        [
            (Reward.Video, "UI/watch_video"), (Reward.Wheel, "UI/wheel"), (Reward.MoreGames, "UI/ic_games"), (Reward.Like, "Images/UI/Life"),
            (Reward.WhatsApp, "UI/ic_friends"), (Reward.Mail, "UI/ic_mail"), (Reward.Message, "UI/ic_share"),
        ];
        foreach ((Reward reward, string picture) in pictures) GetShopRow(reward).GetWidget<Image>("Picture").Picture = Content.LoadPicture(picture);
        didRewardVideoWatch = QEL_Preference.getInstance().GetOrAdd(QEL_Constants.playerPref_rewardvidstatus, 0);
        GetShopRow(Reward.Like).IsActive = false; // there is no page for it
    }

    private readonly record struct RewardWidgets(Text Description, Text Label, Button Button);

    private static RewardWidgets GetRewardWidgets(Reward reward)
    {
        SceneObject row = GetShopRow(reward);
        return new(row.GetWidget<Text>("Heading2"), row.GetWidget<Text>("PriceButton/Label"), row.GetWidget<Button>("PriceButton"));
    }

    /// <summary>Reads the remote settings that the shop uses.</summary>
    public void FirebaseValueChecking()
    {
        didRewardVideoWatch = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_rewardvidstatus, 0);
        videocoins = QEL_GameView.VideoRewardCoins;
        moregamescoins = QEL_GameView.GetRemoteNumberInRange(
            "shop_moregames_coins", QEL_Constants.RemoteConfig_shop_moregames_coins_min, QEL_Constants.RemoteConfig_shop_moregames_coins_max);
        SHOP_REWARD_VIDEO_TOTAL_TIME = QEL_GameView.GetRemoteNumberInRange(
            "shop_video_interval", QEL_Constants.RemoteConfig_shop_video_interval_min, QEL_Constants.RemoteConfig_shop_video_interval_max);
        SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME = QEL_GameView.GetRemoteNumberInRange(
            "shop_video_cancel_interval", QEL_Constants.RemoteConfig_shop_video_cancel_interval_min, QEL_Constants.RemoteConfig_shop_video_cancel_interval_max);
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
            confirmation.Value = FriendRewards.InsertCoinCount(QEL_Constants.ReqSent, FriendRewards.CoinsPerNewFriend);
            confirmation.Object.IsActive = false;
        }
    }

    private void UpdateRewardRows()
    {
        string remainingTime = getRewardedVideoTimeIntervelInShop();
        bool wasJustRewarded = !bRewardedVideoTimeUpShop && didRewardVideoWatch == 1;
        SetRewardDescription(Reward.Video, wasJustRewarded ? QEL_Constants.CoinAdded : GetRewardItem(Reward.Video).ProductDescription, videocoins);
        if (IsFreeTabOpen) ShowRewardAvailability(Reward.Video, bRewardedVideoTimeUpShop, remainingTime);
        UpdateMoreGamesRow();
        foreach ((Reward reward, ShareChannel channel) in inviteChannels) UpdateInvitationRow(reward, channel);
    }

    private void UpdateMoreGamesRow()
    {
        string remainingTime = QEL_GameView.getMoreGamesIntervalinFreeTab();
        bool isAvailable = QEL_GameView.bMoreGameEnableInPurchaseWindow;
        SetRewardDescription(Reward.MoreGames, isAvailable ? GetRewardItem(Reward.MoreGames).ProductDescription : QEL_Constants.CoinAdded, moregamescoins);
        if (IsFreeTabOpen) ShowRewardAvailability(Reward.MoreGames, isAvailable, remainingTime);
    }

    private void UpdateInvitationRow(Reward reward, ShareChannel channel)
    {
        QEL_GameView.ReopenShareChannels(channel);
        bool isAvailable = QEL_GameView.GetShareState(channel).IsOpen;
        string description;
        if (isAvailable) description = GetRewardItem(reward).ProductDescription;
        else if (QEL_GameView.GetShareState(channel).IsRewardPending) description = QEL_Constants.Processing;
        else description = QEL_Constants.CoinAdded;
        SetRewardDescription(reward, description, QEL_GameView.GetShareRewardCoins(channel));
        if (!IsFreeTabOpen) return;
        double remainingSeconds = QEL_GameView.GetShareIntervalSeconds(channel) - QEL_GameView.GetSecondsSinceShare(channel);
        ShowRewardAvailability(reward, isAvailable, RemainingTime.FormatAsHours(remainingSeconds));
    }

    private static void SetRewardDescription(Reward reward, string text, int coins) =>
        GetRewardWidgets(reward).Description.Value = QEL_GameView.ReplaceWord(text, "999", $"{coins}");

    // Shows the button of an available reward, or the time until the reward is available again.
    private void ShowRewardAvailability(Reward reward, bool isAvailable, string remainingTime)
    {
        (_, Text label, Button button) = GetRewardWidgets(reward);
        button.AcceptsTaps = isAvailable;
        button.Color = isAvailable ? Color.White : unavailableColor;
        label.Value = isAvailable ? GetRewardItem(reward).DefaultPrice : remainingTime;
        label.Color = priceColor;
        label.Font = isAvailable ? moreGamesGetitFont : moreGamesLEDFont;
    }

    // ---- Videos

    /// <summary>Returns the time until the next video is available, such as "59:30", or "00:00".</summary>
    public string getRewardedVideoTimeIntervelInShop()
    {
        int minutes = didRewardVideoWatch == 1 ? SHOP_REWARD_VIDEO_TOTAL_TIME : SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME;
        double secondsSinceVideo = StoredTime.GetElapsedTime<double, int>(
            ref QEL_GameView.dRewardedVideoLastShowIntervelSecShop, QEL_GameView.currentTimeSecs(), QEL_Constants.playerPref_RewardedVideoLastShow_Shop);
        double remainingSeconds = minutes * 60 - secondsSinceVideo;
        bRewardedVideoTimeUpShop = remainingSeconds <= 0;
        if (remainingSeconds <= 60) QEL_GameView.pAds.RequestRewardBasedVideo(); // a minute in advance
        return RemainingTime.FormatAsMinutes(remainingSeconds);
    }

    private static void PlayRewardVideo()
    {
        if (!bRewardedVideoTimeUpShop || !QEL_GameView.CheckVideoLoaded()) return;
        Hero.PlayClickSound();
        rewardVideoFromShop = true;
        bRewardedVideoTimeUpShop = false;
        QEL_GameView.pAds.ShowRewardBasedVideo();
        ReportRewardTap("Watch Video");
    }

    private static void ReportRewardTap(string rewardName) => Hero.post_Analytics_PopupWithDetails("Name", "Free Tab", "ID", rewardName);

    // ---- Taps

    private void OnRewardTapped(int rewardIndex)
    {
        var reward = (Reward)rewardIndex;
        if (reward == Reward.Wheel) OpenLuckyWheel();
        else if (reward == Reward.Message) InviteFriends(reward); // wheel and message need no network
        else if (!QEL_GameView.CheckOnline()) Hero.PlayClickSound();
        else if (reward == Reward.Video) PlayRewardVideo();
        else if (reward == Reward.MoreGames) MoreGamesButtonEvents();
        else InviteFriends(reward);
    }

    private void OpenLuckyWheel()
    {
        Hero.PlayClickSound();
        Object.IsActive = false;
        QEL_GameView.OpenLuckyWheel(isFromShop: true);
    }

    private static void InviteFriends(Reward reward)
    {
        Hero.PlayClickSound();
        Hero.RefreshInviteLink();
        string message = QEL_GameView.InvitationText;
        qelSocialShare share = gameViewShopObj.pSocialShare;
        switch (reward)
        {
            case Reward.WhatsApp: share.shareToWhatsApp("", "", message, CreateSentHandler(QEL_GameView.shareWhatsAppSucess)); break;
            case Reward.Mail: share.shareToMail("", QEL_GameView.shareTitle, message, CreateSentHandler(QEL_GameView.shareMailSucess)); break;
            case Reward.Message: share.shareToMessage("", message, CreateSentHandler(QEL_GameView.shareSMSSucess)); break;
            default: return;
        }
        ReportRewardTap(reward == Reward.Message ? "SMS" : reward.ToString());

        Action CreateSentHandler(Action giveReward) => () =>
        {
            giveReward();
            GetShopRow(reward).GetWidget("OnShareTxt").IsActive = true;
        };
    }

    // ---- Other games

    public static void MoreGamesButtonEvents()
    {
        if (!QEL_GameView.bMoreGameEnableInPurchaseWindow) return;
        Hero.PlayClickSound();
        QEL_GameView.TryOpenMoreGamesPage("shopScrBtn_");
        ReportRewardTap("More Game");
    }

    /// <summary>Closes the page with other games. If it was opened from the shop, the player gets coins for his visit.</summary>
    public void MoreGamesClose(bool sound)
    {
        if (QEL_GameView.bHS_moregames && QEL_GameView.CurrentScreen == ScreenModes.Screen_PurchaseScreen) QEL_GameView.PayMoreGamesReward(moregamescoins);
        QEL_GameView.CloseMoreGamesPage(sound);
    }

    public void LikeWebViewClose()
    {
        QEL_GameView.pMoregame.OnClose();
        likeWebView.IsActive = false;
    }
}
