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
        (MenuScreen_Left, MenuScreen_Right) = (Object.GetWidget("MoveLeft"), Object.GetWidget("MoveRight"));
        shadows = Object.GetWidget("Shades");
        SceneObject card = Object.GetWidget("BuyBut");
        (Price, Icon, readyTick, Description) = (card.GetWidget<Text>("Price"), card.GetWidget("Icon"), card.GetWidget("Tick"), card.GetWidget<Text>("Description"));
        (ImgDamageProgress, DamagePercTxt) = (card.GetWidget<Image>("DamagePowerBar"), card.GetWidget<Text>("DamagePowerPerc"));
        (ImgStaminaProgress, StaminaPercTxt) = (card.GetWidget<Image>("StaminaBar"), card.GetWidget<Text>("StaminaPerc"));
        card.Get<Button>().OnArrowKey = turnRing;
        // The button ignores taps until the player can have read the price of a character who has just come to the
        // front. It also ignores them while the coins of a purchase are flying, so that a second tap does nothing.
        card.Get<Button>().IsBusy = static () => QEL_GameView.HasFrontJustChanged || pCoinAnim.bCollectAnim;

        LeaderBoardAnimOBJ = Object.GetWidget("LeaderBoardBG/LeaderboardAnimObj");
        LeaderBoardTint = Object.GetWidget("LeaderBoardBG/LeaderBoardTint");
        (PrivacyWebView, OfferObj, OldPriceObj, OfferTimeObj) =
            (Object.GetWidget("PrivacyWebView"), Object.GetWidget("OfferImg"), Object.GetWidget("OldPrice"), Object.GetWidget("OfferTime"));
        pCoinAnim = Object.Get<QEL_CollectionAnim>();

        AboutTab = Object.GetWidget("AboutTab");
        (AboutAnim, AboutRect) = (AboutTab.GetWidget<ClipPlayer>("BG"), AboutTab.GetWidget<Widget>("BG/ScrollView/Viewport/Content"));
        AboutVersionTxt.Get<Text>().Value = QEL_GameView.Version;
        writeCredits();

        NoMoreAlertObj = Object.GetWidget("NotEnoughAlert");
        NoMoreAlertObjAnim = NoMoreAlertObj.Get<ClipPlayer>();
        (NoMoretitle, NoMoreDesc) = (NoMoreAlertObj.GetWidget<Text>("Heading"), NoMoreAlertObj.GetWidget<Text>("Description"));

        foreach (SceneObject later in (ReadOnlySpan<SceneObject>)[PrivacyWebView, OfferObj, OldPriceObj, OfferTimeObj, AboutTab, NoMoreAlertObj])
            later.IsActive = false;
    }
}
