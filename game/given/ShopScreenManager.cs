using Engine;

namespace Game;

public sealed partial class ShopScreenManager
{
    // ---- economy/ShopScreenManager.Free.cs

#nullable disable annotations
    // What each row says of itself, and its button.
    public static Text watchvideoHeading2Txt, moregamesHeading2Txt, whatsappHeading2Txt, msgHeading2Txt, mailHeading2Txt;
    public static Text watchVideoText, moreGamesText, whatsappPriceTxt, msgPriceTxt, mailPriceTxt;
    public static Image watchVideoBtnImg, moreGamesBtnImg, whatsappBtnImg, msgBtnImg, mailBtnImg;
    public Text OnShareWP, OnShareMail, OnShareMessage;
#nullable restore annotations

    public float moreGameInterVal => QEL_GameView.waitForMoreGames;
    public float whatsAppInterval => QEL_GameView.shareInterval(ShareChannel.WhatsApp);
    public float mailInterval => QEL_GameView.shareInterval(ShareChannel.Mail);
    public float smsInterval => QEL_GameView.shareInterval(ShareChannel.Message);
    public int whatsAppcoins => QEL_GameView.shareCoins(ShareChannel.WhatsApp);
    public int mailcoins => QEL_GameView.shareCoins(ShareChannel.Mail);
    public int smscoins => QEL_GameView.shareCoins(ShareChannel.Message);

    public void LikePageOpened(bool islikeOpened) => likeWebView.Active |= islikeOpened;

    // ---- economy/ShopScreenManager.cs

#nullable disable annotations
    public static Text lifeCountObj, keyCountObj, coinCountObj;
    public static SceneObject ShopBackButton, NativeAdGameBtn;
#nullable restore annotations

    public static SceneObject terrain => QEL_GameView.terrianObj;
    public float timeVal => (float)QEL_GameView.currentTimeSecs();

    public static void SetCurrentTab(int val) => currentTab = val;
    public static int getCurrentTab() => currentTab;

    /// <summary>For who comes from a race, without a sound.</summary>
    public void FreebtnEvent_MP() => turnTo(ShopScreenTab.FREETAB, sound: false);

    /// <summary>For a button that is never shown.</summary>
    public void GG_Event(string unitId) { }
}
