using Engine;

namespace Game;

public sealed partial class ShopScreenManager
{
    // ---- economy/ShopScreenManager.Free.cs

    // The description and the button of each row.
    public static Text watchvideoHeading2Txt => getRowWidgets(Reward.Video).Says;
    public static Text moregamesHeading2Txt => getRowWidgets(Reward.MoreGames).Says;
    public static Text whatsappHeading2Txt => getRowWidgets(Reward.WhatsApp).Says;
    public static Text mailHeading2Txt => getRowWidgets(Reward.Mail).Says;
    public static Text msgHeading2Txt => getRowWidgets(Reward.Message).Says;
    public static Text watchVideoText => getRowWidgets(Reward.Video).Label;
    public static Text moreGamesText => getRowWidgets(Reward.MoreGames).Label;
    public static Text whatsappPriceTxt => getRowWidgets(Reward.WhatsApp).Label;
    public static Text mailPriceTxt => getRowWidgets(Reward.Mail).Label;
    public static Text msgPriceTxt => getRowWidgets(Reward.Message).Label;
    public static Image watchVideoBtnImg => getRowWidgets(Reward.Video).Button;
    public static Image moreGamesBtnImg => getRowWidgets(Reward.MoreGames).Button;
    public static Image whatsappBtnImg => getRowWidgets(Reward.WhatsApp).Button;
    public static Image mailBtnImg => getRowWidgets(Reward.Mail).Button;
    public static Image msgBtnImg => getRowWidgets(Reward.Message).Button;

    // The texts in the rows that confirm an invitation.
    public Text OnShareWP => getRow(Reward.WhatsApp).GetWidget<Text>("OnShareTxt");
    public Text OnShareMail => getRow(Reward.Mail).GetWidget<Text>("OnShareTxt");
    public Text OnShareMessage => getRow(Reward.Message).GetWidget<Text>("OnShareTxt");

    public float moreGameInterVal => QEL_GameView.moreGamesInterval;
    public float whatsAppInterval => QEL_GameView.shareInterval(ShareChannel.WhatsApp);
    public float mailInterval => QEL_GameView.shareInterval(ShareChannel.Mail);
    public float smsInterval => QEL_GameView.shareInterval(ShareChannel.Message);
    public int whatsAppcoins => QEL_GameView.shareCoins(ShareChannel.WhatsApp);
    public int mailcoins => QEL_GameView.shareCoins(ShareChannel.Mail);
    public int smscoins => QEL_GameView.shareCoins(ShareChannel.Message);

    public void LikePageOpened(bool islikeOpened) => likeWebView.IsActive |= islikeOpened;

    // ---- economy/ShopScreenManager.cs

    public static Text lifeCountObj => QEL_GameView.ShopScreenCanvas.GetWidget<Text>("LifeImgBtn/Count");
    public static Text keyCountObj => QEL_GameView.ShopScreenCanvas.GetWidget<Text>("KeyImgBtn/Count");
    public static Text coinCountObj => QEL_GameView.ShopScreenCanvas.GetWidget<Text>("CoinImgBtn/Count");
    public static SceneObject ShopBackButton => QEL_GameView.ShopScreenCanvas.GetWidget("ShopBackButton");
    public static SceneObject NativeAdGameBtn => QEL_GameView.ShopScreenCanvas.GetWidget("GG_BtnObj");

    public static SceneObject terrain => QEL_GameView.terrianObj;
    public float timeVal => (float)QEL_GameView.currentTimeSecs();

    public static void SetCurrentTab(int val) => currentTab = val;
    public static int getCurrentTab() => currentTab;

    /// <summary>Opens the Free tab without a sound, for players who come from a race.</summary>
    public void FreebtnEvent_MP() => switchTo(ShopScreenTab.FREETAB, sound: false);

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }
}
