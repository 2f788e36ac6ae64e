using Engine;

namespace Game;

// The widgets of the character menu that the code changes. The panel file contains more widgets, such as labels with fixed texts.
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

    private SceneObject readyTick, characterShadows;

    private void FindWidgets()
    {
        MenuScreen_Left = Object.GetWidget("MoveLeft");
        MenuScreen_Right = Object.GetWidget("MoveRight");
        characterShadows = Object.GetWidget("Shades");
        SceneObject buyButton = Object.GetWidget("BuyBut");
        Price = buyButton.GetWidget<Text>("Price");
        Icon = buyButton.GetWidget("Icon");
        readyTick = buyButton.GetWidget("Tick");
        Description = buyButton.GetWidget<Text>("Description");
        ImgDamageProgress = buyButton.GetWidget<Image>("DamagePowerBar");
        DamagePercTxt = buyButton.GetWidget<Text>("DamagePowerPerc");
        ImgStaminaProgress = buyButton.GetWidget<Image>("StaminaBar");
        StaminaPercTxt = buyButton.GetWidget<Text>("StaminaPerc");
        buyButton.Get<Button>().OnArrowKey = TurnCharacterRing;
        // The buy button ignores taps for a moment when another character comes to the front, so that the player can read the price first. It also
        // ignores them while the coins of a purchase are flying, so that a second tap doesn't close the menu.
        buyButton.Get<Button>().IsBusy = static () => QEL_GameView.HasFrontCharacterJustChanged || pCoinAnim.bCollectAnim;

        LeaderBoardAnimOBJ = Object.GetWidget("LeaderBoardBG/LeaderboardAnimObj");
        LeaderBoardTint = Object.GetWidget("LeaderBoardBG/LeaderBoardTint");
        PrivacyWebView = Object.GetWidget("PrivacyWebView");
        OfferObj = Object.GetWidget("OfferImg");
        OldPriceObj = Object.GetWidget("OldPrice");
        OfferTimeObj = Object.GetWidget("OfferTime");
        pCoinAnim = Object.Get<QEL_CollectionAnim>();

        AboutTab = Object.GetWidget("AboutTab");
        AboutAnim = AboutTab.GetWidget<ClipPlayer>("BG");
        AboutRect = AboutTab.GetWidget<Widget>("BG/ScrollView/Viewport/Content");
        AboutVersionTxt.Get<Text>().Value = QEL_GameView.GameVersionText;
        FillCredits();

        NoMoreAlertObj = Object.GetWidget("NotEnoughAlert");
        NoMoreAlertObjAnim = NoMoreAlertObj.Get<ClipPlayer>();
        NoMoretitle = NoMoreAlertObj.GetWidget<Text>("Heading");
        NoMoreDesc = NoMoreAlertObj.GetWidget<Text>("Description");

        foreach (SceneObject hiddenWidget in (ReadOnlySpan<SceneObject>)[PrivacyWebView, OfferObj, OldPriceObj, OfferTimeObj, AboutTab, NoMoreAlertObj])
            hiddenWidget.IsActive = false;
    }
}
