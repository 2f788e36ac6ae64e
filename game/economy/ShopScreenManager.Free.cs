using Engine;

namespace Game;

// Rewards for nothing: a film, the wheel, a look at our other games, friends who are invited.
public sealed partial class ShopScreenManager
{
    private enum Reward { Video, Wheel, MoreGames, Like, WhatsApp, Mail, Message }

    private static readonly Color closed = new(1, 1, 1, 0.3f), ink = new(0.12f, 0.06f, 0.02f);

    public static bool bRewardedVideoTimeUpShop, rewardVideoFromShop;
    public static int SHOP_REWARD_VIDEO_TOTAL_TIME, SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME, moregamescoins;

    /// <summary>1 when the last film from here was seen to its end.</summary>
    public static int didRewardVideoWatch;

    // Given by the panel.
    public Font? moreGamesGetitFont, moreGamesLEDFont;

    public int videocoins;

    private static SceneObject rowOf(Reward reward) => FreeScrollRT.Object.Children[(int)reward];

    private static QEL_PurchaseItemsData entry(Reward reward) => Hero.pPurchaseItemsData_Free[(int)reward];

    private static void findFreeRows()
    {
        layRows(FreeScrollRT.Object, Enum.GetValues<Reward>().Length);
        (Reward, string)[] pictures =
        [
            (Reward.Video, "UI/watch_video"), (Reward.Wheel, "UI/wheel"), (Reward.MoreGames, "UI/ic_games"), (Reward.Like, "Images/UI/Life"),
            (Reward.WhatsApp, "UI/ic_friends"), (Reward.Mail, "UI/ic_mail"), (Reward.Message, "UI/ic_share"),
        ];
        foreach ((Reward reward, string picture) in pictures) rowOf(reward).Widget<Image>("Picture").Picture = Content.Picture(picture);
        didRewardVideoWatch = QEL_Preference.getInstance().GetOrBegin(QEL_Constants.playerPref_rewardvidstatus, 0);
        rowOf(Reward.Like).Active = false; // its page was never made
    }

    // What may have been tuned from afar since the last visit.
    private void readFreeValues()
    {
        didRewardVideoWatch = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_rewardvidstatus, 0);
        videocoins = QEL_GameView.coinsForVideo;
        SHOP_REWARD_VIDEO_TOTAL_TIME = QEL_GameView.tuned(
            "shop_video_interval", QEL_Constants.RemoteConfig_shop_video_interval_min, QEL_Constants.RemoteConfig_shop_video_interval_max);
        SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME = QEL_GameView.tuned(
            "shop_video_cancel_interval", QEL_Constants.RemoteConfig_shop_video_cancel_interval_min, QEL_Constants.RemoteConfig_shop_video_cancel_interval_max);
    }

    private static void dressFreeRows()
    {
        foreach (Reward reward in Enum.GetValues<Reward>())
        {
            rowOf(reward).Widget<Text>("Heading1").Words = entry(reward).ProductTitle;
            rowOf(reward).Widget<Text>("PriceButton/Label").Words = entry(reward).DefaultPrice;
        }
        rowOf(Reward.Wheel).Widget("Heading2").Active = false;
    }

    private void stepFreeRows()
    {
        string left = getRewardedVideoTimeIntervelInShop();
        tell(Reward.Video, !bRewardedVideoTimeUpShop && didRewardVideoWatch == 1 ? QEL_Constants.CoinAdded : entry(Reward.Video).ProductDescription, videocoins);
        if (Free) open(Reward.Video, bRewardedVideoTimeUpShop, left);
    }

    private static void tell(Reward reward, string text, int coins) =>
        rowOf(reward).Widget<Text>("Heading2").Words = QEL_GameView.ReplaceWord(text, "999", $"{coins}");

    // An open row shows its button, a closed one how long it still takes.
    private void open(Reward reward, bool available, string left)
    {
        Button button = rowOf(reward).Widget<Button>("PriceButton");
        Text label = rowOf(reward).Widget<Text>("PriceButton/Label");
        (button.Usable, button.Color) = (available, available ? Color.White : closed);
        (label.Words, label.Color, label.Font) = available
            ? (entry(reward).DefaultPrice, ink, moreGamesGetitFont)
            : (left, ink, moreGamesLEDFont);
    }

    // ---- Films

    /// <summary>How long the next film still takes, "59:30", or "00:00".</summary>
    public static string getRewardedVideoTimeIntervelInShop()
    {
        int minutes = didRewardVideoWatch == 1 ? SHOP_REWARD_VIDEO_TOTAL_TIME : SHOP_REWARD_VIDEO_CANCEL_TOTAL_TIME;
        double since = StoredMoment.Ago(
            ref QEL_GameView.dRewardedVideoLastShowIntervelSecShop, QEL_GameView.currentTimeSecs(), QEL_Constants.playerPref_RewardedVideoLastShow_Shop);
        double left = minutes * 60 - since;
        bRewardedVideoTimeUpShop = left <= 0;
        if (left <= 60 && !QEL_GameView.pAds.bRewardedVideoAdLoaded) QEL_GameView.pAds.RequestRewardBasedVideo();
        return CountDown.Minutes(left);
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
        QEL_GameView.pAds.adStartedTime = QEL_GameView.currentTimeSecs();
        rewardVideoFromShop = true;
        bRewardedVideoTimeUpShop = false;
        QEL_GameView.pAds.ShowRewardBasedVideo();
        report("Watch Video");
    }

    private static void report(string what) => Hero.post_Analytics_PopupWithDetails("Name", "Free Tab", "ID", what);

    // ---- Taps

    private void takeReward(int number)
    {
        var reward = (Reward)number;
        if (reward == Reward.Wheel) goToWheel();
        else if (reward == Reward.Video) playVideo();
    }

    private void goToWheel()
    {
        click();
        Object.Active = false;
        QEL_GameView.openLuckyWheel(fromShop: true);
    }

    public void MoreGamesClose(bool sound) => QEL_GameView.closeMoreGames(sound);
    public void LikeWebViewClose() { }
}
