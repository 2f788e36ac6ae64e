using Engine;

namespace Game;

// The tab with free rewards: for watching a video, using the wheel, looking at other games, and inviting friends.
public sealed partial class ShopScreenManager
{
    private enum Reward { Video, Wheel, MoreGames, Like, WhatsApp, Mail, Message }

    private static readonly Color closed = new(1, 1, 1, 0.3f), ink = new(0.12f, 0.06f, 0.02f);

    // The channels for inviting friends.
    private static readonly (Reward Row, ShareChannel Channel)[] invitations =
        [(Reward.WhatsApp, ShareChannel.WhatsApp), (Reward.Mail, ShareChannel.Mail), (Reward.Message, ShareChannel.Message)];

    public static bool bRewardedVideoTimeUpShop, rewardVideoFromShop;
    public static int SHOP_REWARD_VIDEO_TOTAL_TIME, SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME, moregamescoins;

    /// <summary>1 if the player has watched the last video of the shop to its end.</summary>
    public static int didRewardVideoWatch;

    // Set by the panel.
    public Font? moreGamesGetitFont, moreGamesLEDFont;

    public int videocoins;

    private static SceneObject rowOf(Reward reward) => FreeScrollRT.Object.Children[(int)reward];

    private static QEL_PurchaseItemsData entry(Reward reward) => Hero.pPurchaseItemsData_Free[(int)reward];

    private void findFreeRows()
    {
        createRows(FreeScrollRT.Object, Enum.GetValues<Reward>().Length);
        (Reward, string)[] pictures =
        [
            (Reward.Video, "UI/watch_video"), (Reward.Wheel, "UI/wheel"), (Reward.MoreGames, "UI/ic_games"), (Reward.Like, "Images/UI/Life"),
            (Reward.WhatsApp, "UI/ic_friends"), (Reward.Mail, "UI/ic_mail"), (Reward.Message, "UI/ic_share"),
        ];
        foreach ((Reward reward, string picture) in pictures) rowOf(reward).Widget<Image>("Picture").Picture = Content.Picture(picture);
        didRewardVideoWatch = QEL_Preference.getInstance().GetOrAdd(QEL_Constants.playerPref_rewardvidstatus, 0);
        rowOf(Reward.Like).IsActive = false; // there is no page for it
    }

    private static (Text Says, Text Label, Button Button) partsOf(Reward reward)
    {
        SceneObject row = rowOf(reward);
        return (row.Widget<Text>("Heading2"), row.Widget<Text>("PriceButton/Label"), row.Widget<Button>("PriceButton"));
    }

    /// <summary>Reads the values that settings from the server may have changed since the last visit.</summary>
    public void FirebaseValueChecking()
    {
        didRewardVideoWatch = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_rewardvidstatus, 0);
        videocoins = QEL_GameView.coinsForVideo;
        moregamescoins = QEL_GameView.getRemoteNumber(
            "shop_moregames_coins", QEL_Constants.RemoteConfig_shop_moregames_coins_min, QEL_Constants.RemoteConfig_shop_moregames_coins_max);
        SHOP_REWARD_VIDEO_TOTAL_TIME = QEL_GameView.getRemoteNumber(
            "shop_video_interval", QEL_Constants.RemoteConfig_shop_video_interval_min, QEL_Constants.RemoteConfig_shop_video_interval_max);
        SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME = QEL_GameView.getRemoteNumber(
            "shop_video_cancel_interval", QEL_Constants.RemoteConfig_shop_video_cancel_interval_min, QEL_Constants.RemoteConfig_shop_video_cancel_interval_max);
    }

    private static void showFreeRows()
    {
        foreach (Reward reward in Enum.GetValues<Reward>())
        {
            rowOf(reward).Widget<Text>("Heading1").Value = entry(reward).ProductTitle;
            rowOf(reward).Widget<Text>("PriceButton/Label").Value = entry(reward).DefaultPrice;
        }
        rowOf(Reward.WhatsApp).Widget<Text>("Heading1").Value = "Whatsapp";
        rowOf(Reward.Wheel).Widget("Heading2").IsActive = false;
        Text alone = rowOf(Reward.Wheel).Widget<Text>("Heading1");
        alone.Place = alone.Place with { Y = -rowOf(Reward.Wheel).Get<Widget>()!.Size.Y / 2 };
        foreach ((Reward row, _) in invitations)
            (rowOf(row).Widget<Text>("OnShareTxt").Value, rowOf(row).Widget("OnShareTxt").IsActive) = (Friends.InsertCoins(QEL_Constants.ReqSent, Friends.JoinCoins), false);
    }

    private void updateFreeRows()
    {
        string left = getRewardedVideoTimeIntervelInShop();
        setDescription(Reward.Video, !bRewardedVideoTimeUpShop && didRewardVideoWatch == 1 ? QEL_Constants.CoinAdded : entry(Reward.Video).ProductDescription, videocoins);
        if (Free) open(Reward.Video, bRewardedVideoTimeUpShop, left);
        updateMoreGames();
        foreach ((Reward row, ShareChannel channel) in invitations) updateInvitation(row, channel);
    }

    private void updateMoreGames()
    {
        string left = QEL_GameView.getMoreGamesIntervalinFreeTab();
        bool pays = QEL_GameView.bMoreGameEnableInPurchaseWindow;
        setDescription(Reward.MoreGames, pays ? entry(Reward.MoreGames).ProductDescription : QEL_Constants.CoinAdded, moregamescoins);
        if (Free) open(Reward.MoreGames, pays, left);
    }

    private void updateInvitation(Reward row, ShareChannel channel)
    {
        QEL_GameView.reopenShares(channel);
        bool available = QEL_GameView.shareOpen(channel);
        string text = available ? entry(row).ProductDescription : QEL_GameView.pendingShare(channel) == 1 ? QEL_Constants.Processing : QEL_Constants.CoinAdded;
        setDescription(row, text, QEL_GameView.shareCoins(channel));
        if (Free) open(row, available, RemainingTime.FormatHours(QEL_GameView.shareInterval(channel) - QEL_GameView.secondsSinceShare(channel)));
    }

    private static void setDescription(Reward reward, string text, int coins) =>
        partsOf(reward).Says.Value = QEL_GameView.ReplaceWord(text, "999", $"{coins}");

    // Shows the button of an available reward, or the time until the reward is available again.
    private void open(Reward reward, bool available, string left)
    {
        (_, Text label, Button button) = partsOf(reward);
        (button.AcceptsTaps, button.Color) = (available, available ? Color.White : closed);
        (label.Value, label.Color, label.Font) = available
            ? (entry(reward).DefaultPrice, ink, moreGamesGetitFont)
            : (left, ink, moreGamesLEDFont);
    }

    // ---- Videos

    /// <summary>Returns the time until the next video is available, such as "59:30", or "00:00".</summary>
    public string getRewardedVideoTimeIntervelInShop()
    {
        int minutes = didRewardVideoWatch == 1 ? SHOP_REWARD_VIDEO_TOTAL_TIME : SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME;
        double since = StoredTime.GetElapsed<double, int>(
            ref QEL_GameView.dRewardedVideoLastShowIntervelSecShop, QEL_GameView.currentTimeSecs(), QEL_Constants.playerPref_RewardedVideoLastShow_Shop);
        double left = minutes * 60 - since;
        bRewardedVideoTimeUpShop = left <= 0;
        if (left <= 60 && !QEL_GameView.pAds.bRewardedVideoAdLoaded) QEL_GameView.pAds.RequestRewardBasedVideo();
        return RemainingTime.FormatMinutes(left);
    }

    private static void playVideo()
    {
        if (!bRewardedVideoTimeUpShop) return;
        if (!QEL_GameView.pAds.bRewardedVideoAdLoaded)
        {
            QEL_GameView.pAds.RequestRewardBasedVideo();
            QEL_GameView.Start_Toast(QEL_Constants.NoVideoAvailable);
            return;
        }
        click();
        rewardVideoFromShop = true;
        bRewardedVideoTimeUpShop = false;
        QEL_GameView.pAds.ShowRewardBasedVideo();
        report("Watch Video");
    }

    private static void report(string item) => Hero.post_Analytics_PopupWithDetails("Name", "Free Tab", "ID", item);

    // ---- Taps

    private void takeReward(int number)
    {
        var reward = (Reward)number;
        if (reward == Reward.Wheel) goToWheel();
        else if (reward == Reward.Message) invite(reward); // wheel and message need no network
        else if (!Hero.isConnectedInternet())
        {
            click();
            QEL_GameView.HS_ShowNoInternetAlert();
        }
        else if (reward == Reward.Video) playVideo();
        else if (reward == Reward.MoreGames) MoreGamesButtonEvents();
        else invite(reward);
    }

    private void goToWheel()
    {
        click();
        Object.IsActive = false;
        QEL_GameView.openLuckyWheel(fromShop: true);
    }

    private static void invite(Reward reward)
    {
        click();
        if (Hero.isConnectedInternet()) Hero.refreshLinks();
        string letter = $"Hi, \n\n{QEL_GameView.shareMsg}\n\n{QEL_GameView.mailShareUrl}";
        qelSocialShare share = gameViewShopObj.pSocialShare;
        switch (reward)
        {
            case Reward.WhatsApp: share.shareToWhatsApp("", "", letter, sent(QEL_GameView.shareWhatsAppSucess)); break;
            case Reward.Mail: share.shareToMail("", QEL_GameView.shareTitle, letter, sent(QEL_GameView.shareMailSucess)); break;
            case Reward.Message: share.shareToMessage("", letter, sent(QEL_GameView.shareSMSSucess)); break;
            default: return;
        }
        report(reward == Reward.Message ? "SMS" : reward.ToString());

        Action sent(Action pays) => () =>
        {
            pays();
            rowOf(reward).Widget("OnShareTxt").IsActive = true;
        };
    }

    // ---- Other games

    public static void MoreGamesButtonEvents()
    {
        if (!QEL_GameView.bMoreGameEnableInPurchaseWindow) return;
        click();
        QEL_GameView.openMoreGames("shopScrBtn_");
        report("More Game");
    }

    /// <summary>Closes the page with other games, and gives the player coins for his visit.</summary>
    public void MoreGamesClose(bool sound)
    {
        if (QEL_GameView.bHS_moregames && QEL_GameView.OnScreen == ScreenModes.Screen_PurchaseScreen) QEL_GameView.rewardMoreGames(moregamescoins);
        QEL_GameView.closeMoreGames(sound);
    }

    public void LikeWebViewClose()
    {
        QEL_GameView.pMoregame.OnClose();
        likeWebView.IsActive = false;
    }
}
