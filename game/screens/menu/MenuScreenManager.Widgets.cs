using Engine;

namespace Game;

// Widgets of the character menu that the code changes.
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

    private void FindWidgets()
    {
        MenuScreen_Left = Object.GetWidget("MoveLeft");
        MenuScreen_Right = Object.GetWidget("MoveRight");
        SceneObject buyButton = Object.GetWidget("BuyBut");
        Price = buyButton.GetWidget<Text>("Price");
        Icon = buyButton.GetWidget("Icon");
        Description = buyButton.GetWidget<Text>("Description");
        ImgDamageProgress = buyButton.GetWidget<Image>("DamagePowerBar");
        DamagePercTxt = buyButton.GetWidget<Text>("DamagePowerPerc");
        ImgStaminaProgress = buyButton.GetWidget<Image>("StaminaBar");
        StaminaPercTxt = buyButton.GetWidget<Text>("StaminaPerc");
        buyButton.Get<Button>().OnArrowKey = TurnCharacterRing;
        // Ignore taps until the player has had time to read the price, and while coins are flying, because a second tap would close the menu.
        buyButton.Get<Button>().IsBusy = static () => QEL_GameView.HasFrontCharacterJustChanged || pCoinAnim.bCollectAnim;

        LeaderBoardAnimOBJ = Object.GetWidget("LeaderBoardBG/LeaderboardAnimObj");
        LeaderBoardTint = Object.GetWidget("LeaderBoardBG/LeaderBoardTint");
        PrivacyWebView = Object.GetWidget("PrivacyWebView");
        OfferObj = Object.GetWidget("OfferImg");
        OldPriceObj = Object.GetWidget("OldPrice");
        OfferTimeObj = Object.GetWidget("OfferTime");
        pCoinAnim = Object.Get<QEL_CollectionAnim>();

        AboutTab = Object.GetWidget("AboutTab");
        AboutRect = AboutTab.GetWidget<Widget>("BG/ScrollView/Viewport/Content");
        AboutVersionTxt = AboutTab.GetWidget("BG/Version");
        AboutVersionTxt.Get<Text>().Value = QEL_GameView.GameVersionText;
        FillCredits();

        NoMoreAlertObj = Object.GetWidget("NotEnoughAlert");
    }
}
