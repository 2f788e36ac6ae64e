using Engine;

namespace Game;

public sealed partial class ShopScreenManager
{
    // ---- economy/ShopScreenManager.Free.cs

    // The description and the button of each row.
    public static Text watchvideoHeading2Txt => GetRewardWidgets(Reward.Video).Description;
    public static Text moregamesHeading2Txt => GetRewardWidgets(Reward.MoreGames).Description;
    public static Text whatsappHeading2Txt => GetRewardWidgets(Reward.WhatsApp).Description;
    public static Text mailHeading2Txt => GetRewardWidgets(Reward.Mail).Description;
    public static Text msgHeading2Txt => GetRewardWidgets(Reward.Message).Description;
    public static Text watchVideoText => GetRewardWidgets(Reward.Video).Label;
    public static Text moreGamesText => GetRewardWidgets(Reward.MoreGames).Label;
    public static Text whatsappPriceTxt => GetRewardWidgets(Reward.WhatsApp).Label;
    public static Text mailPriceTxt => GetRewardWidgets(Reward.Mail).Label;
    public static Text msgPriceTxt => GetRewardWidgets(Reward.Message).Label;
    public static Image watchVideoBtnImg => GetRewardWidgets(Reward.Video).Button;
    public static Image moreGamesBtnImg => GetRewardWidgets(Reward.MoreGames).Button;
    public static Image whatsappBtnImg => GetRewardWidgets(Reward.WhatsApp).Button;
    public static Image mailBtnImg => GetRewardWidgets(Reward.Mail).Button;
    public static Image msgBtnImg => GetRewardWidgets(Reward.Message).Button;

    // The texts in the rows that confirm an invitation.
    public Text OnShareWP => GetShopRow(Reward.WhatsApp).GetWidget<Text>("OnShareTxt");
    public Text OnShareMail => GetShopRow(Reward.Mail).GetWidget<Text>("OnShareTxt");
    public Text OnShareMessage => GetShopRow(Reward.Message).GetWidget<Text>("OnShareTxt");

    public float moreGameInterVal => QEL_GameView.MoreGamesRewardIntervalSeconds;
    public float whatsAppInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.WhatsApp);
    public float mailInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.Mail);
    public float smsInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.Message);
    public int whatsAppcoins => QEL_GameView.GetShareRewardCoins(ShareChannel.WhatsApp);
    public int mailcoins => QEL_GameView.GetShareRewardCoins(ShareChannel.Mail);
    public int smscoins => QEL_GameView.GetShareRewardCoins(ShareChannel.Message);

    public void LikePageOpened(bool islikeOpened) => likeWebView.IsActive |= islikeOpened;

    // ---- economy/ShopScreenManager.cs

    public static Text lifeCountObj => QEL_GameView.ShopScreenCanvas.GetWidget<Text>("LifeImgBtn/Count");
    public static Text keyCountObj => QEL_GameView.ShopScreenCanvas.GetWidget<Text>("KeyImgBtn/Count");
    public static Text coinCountObj => QEL_GameView.ShopScreenCanvas.GetWidget<Text>("CoinImgBtn/Count");
    public static SceneObject ShopBackButton => QEL_GameView.ShopScreenCanvas.GetWidget("ShopBackButton");
    public static SceneObject NativeAdGameBtn => QEL_GameView.ShopScreenCanvas.GetWidget("GG_BtnObj");

    public static ClipPlayer notEnoughAlertAnim => notEnoughAlert.Get<ClipPlayer>()!;
    public static Text LaterTxt => notEnoughAlert.GetWidget<Text>("LaterBtn/Text");
    public static SceneObject terrain => QEL_GameView.terrianObj;
    public float timeVal => (float)QEL_GameView.currentTimeSecs();

    /// <summary>Returns the difference between two times in seconds as text, such as "23:58:20". A negative difference counts as 0.</summary>
    public static string getgetTimeStringFromMinutes(double refInterval, double secondsVal) => RemainingTime.FormatAsHours(refInterval - secondsVal);

    /// <summary>Does nothing, because the panel translates its texts itself.</summary>
    public void ChangeShopLanguage() { }

    public static void SetCurrentTab(int val) => currentTab = val;
    public static int getCurrentTab() => currentTab;

    /// <summary>Opens the Free tab without a sound, for players who come from a race.</summary>
    public void FreebtnEvent_MP() => SwitchToTab(ShopScreenTab.FREETAB, playSound: false);

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }
}
