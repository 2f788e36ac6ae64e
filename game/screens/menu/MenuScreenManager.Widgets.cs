using Engine;

namespace Game;

// The widgets of the menu. Labels with a text key get their text automatically.
#nullable disable
public sealed partial class MenuScreenManager
{
    public static SceneObject LeaderBoardAnimOBJ, LeaderBoardTint, MenuScreen_Left, MenuScreen_Right, PrivacyWebView;

    public static Text Price, Description, StaminaPercTxt, DamagePercTxt;
    public static SceneObject Icon;
    public static Image ImgStaminaProgress, ImgDamageProgress;
    public static QEL_CollectionAnim pCoinAnim;

    public SceneObject AboutTab, AboutVersionTxt, NoMoreAlertObj, OfferObj, OldPriceObj, OfferTimeObj;
    public Widget AboutRect;
    public ClipPlayer AboutAnim, NoMoreAlertObjAnim;
    public Text NoMoretitle, NoMoreDesc;

    private SceneObject readyTick, shadows;

    private void findWidgets()
    {
        (MenuScreen_Left, MenuScreen_Right) = (Object.Widget("MoveLeft"), Object.Widget("MoveRight"));
        shadows = Object.Widget("Shades");
        SceneObject card = Object.Widget("BuyBut");
        (Price, Icon, readyTick, Description) = (card.Widget<Text>("Price"), card.Widget("Icon"), card.Widget("Tick"), card.Widget<Text>("Description"));
        (ImgDamageProgress, DamagePercTxt) = (card.Widget<Image>("DamagePowerBar"), card.Widget<Text>("DamagePowerPerc"));
        (ImgStaminaProgress, StaminaPercTxt) = (card.Widget<Image>("StaminaBar"), card.Widget<Text>("StaminaPerc"));
        card.Get<Button>().OnArrowKey = turn;
        // The button ignores taps until the player can have read the price of a character who has just come to the
        // front. It also ignores them while the coins of a purchase are flying, so that a second tap does nothing.
        card.Get<Button>().IsBusy = static () => QEL_GameView.HasFrontJustChanged || pCoinAnim.bCollectAnim;

        LeaderBoardAnimOBJ = Object.Widget("LeaderBoardBG/LeaderboardAnimObj");
        LeaderBoardTint = Object.Widget("LeaderBoardBG/LeaderBoardTint");
        (PrivacyWebView, OfferObj, OldPriceObj, OfferTimeObj) =
            (Object.Widget("PrivacyWebView"), Object.Widget("OfferImg"), Object.Widget("OldPrice"), Object.Widget("OfferTime"));
        pCoinAnim = Object.Get<QEL_CollectionAnim>();

        AboutTab = Object.Widget("AboutTab");
        (AboutAnim, AboutRect) = (AboutTab.Widget<ClipPlayer>("BG"), AboutTab.Widget<Widget>("BG/ScrollView/Viewport/Content"));
        AboutVersionTxt.Get<Text>().Value = QEL_GameView.Version;
        writeCredits();

        NoMoreAlertObj = Object.Widget("NotEnoughAlert");
        NoMoreAlertObjAnim = NoMoreAlertObj.Get<ClipPlayer>();
        (NoMoretitle, NoMoreDesc) = (NoMoreAlertObj.Widget<Text>("Heading"), NoMoreAlertObj.Widget<Text>("Description"));

        foreach (SceneObject later in (ReadOnlySpan<SceneObject>)[PrivacyWebView, OfferObj, OldPriceObj, OfferTimeObj, AboutTab, NoMoreAlertObj])
            later.IsActive = false;
    }
}
