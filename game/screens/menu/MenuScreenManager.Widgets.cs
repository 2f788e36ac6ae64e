using Engine;

namespace Game;

// Widgets of the character menu that the code changes.
#nullable disable
public sealed partial class MenuScreenManager
{
    private static SceneObject leaderboardDialog, backdrop, leftButton, rightButton, privacyPage;

    private static Text priceText, nameText, staminaText, damagePowerText;
    private static SceneObject priceCoinIcon;
    private static Image staminaBar, damagePowerBar;
    internal static QEL_CollectionAnim CoinAnimation;

    public SceneObject CreditsDialog, VersionLabel, NotEnoughCoinsDialog, DiscountBadge, OldPriceLabel, OfferTimeLabel;
    public Widget CreditsContent;

    private void FindWidgets()
    {
        leftButton = Object.GetWidget("MoveLeft");
        rightButton = Object.GetWidget("MoveRight");
        SceneObject buyButton = Object.GetWidget("BuyBut");
        priceText = buyButton.GetWidget<Text>("Price");
        priceCoinIcon = buyButton.GetWidget("Icon");
        nameText = buyButton.GetWidget<Text>("Description");
        damagePowerBar = buyButton.GetWidget<Image>("DamagePowerBar");
        damagePowerText = buyButton.GetWidget<Text>("DamagePowerPerc");
        staminaBar = buyButton.GetWidget<Image>("StaminaBar");
        staminaText = buyButton.GetWidget<Text>("StaminaPerc");
        buyButton.Get<Button>().OnArrowKey = TurnCharacterRing;
        // Ignore taps until the player has had time to read the price, and while coins are flying, because a second tap would close the menu.
        buyButton.Get<Button>().IsBusy = static () => QEL_GameView.HasFrontCharacterJustChanged || CoinAnimation.IsPlaying;

        leaderboardDialog = Object.GetWidget("LeaderBoardBG/LeaderboardAnimObj");
        backdrop = Object.GetWidget("LeaderBoardBG/LeaderBoardTint");
        privacyPage = Object.GetWidget("PrivacyWebView");
        DiscountBadge = Object.GetWidget("OfferImg");
        OldPriceLabel = Object.GetWidget("OldPrice");
        OfferTimeLabel = Object.GetWidget("OfferTime");
        CoinAnimation = Object.Get<QEL_CollectionAnim>();

        CreditsDialog = Object.GetWidget("AboutTab");
        CreditsContent = CreditsDialog.GetWidget<Widget>("BG/ScrollView/Viewport/Content");
        VersionLabel = CreditsDialog.GetWidget("BG/Version");
        VersionLabel.Get<Text>().Value = QEL_GameView.GameVersionText;
        FillCredits();

        NotEnoughCoinsDialog = Object.GetWidget("NotEnoughAlert");
    }
}
