using Engine;

namespace Game;

// Widgets of the character menu that the code changes.
#nullable disable
public sealed partial class CharacterMenuScreen
{
    private SceneObject leaderboardDialog, backdrop, leftButton, rightButton, privacyPage;

    private Text priceText, nameText, staminaText, damagePowerText;
    private SceneObject priceCoinIcon;
    private Image staminaBar, damagePowerBar;
    private RewardAnimation coinAnimation;

    private SceneObject notEnoughCoinsDialog, creditsDialog, versionLabel, discountBadge, oldPriceLabel, offerTimeLabel;
    private Widget creditsContent;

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
        buyButton.Get<Button>().OnLeftOrRightKey = static direction => Carousel.TurnByCharacters(direction);
        // Ignore taps until the player has had time to read the price, and while coins are flying, because a second tap would close the menu.
        buyButton.Get<Button>().IsBusy = () => Carousel.HasFrontCharacterJustChanged || coinAnimation.IsPlaying;

        currentPricesByModelNumber = [.. PlayableCharacter.PricesByModelNumber];
        leaderboardDialog = Object.GetWidget("LeaderBoardBG/LeaderboardAnimObj");
        backdrop = Object.GetWidget("LeaderBoardBG/LeaderBoardTint");
        privacyPage = Object.GetWidget("PrivacyWebView");
        discountBadge = Object.GetWidget("OfferImg");
        oldPriceLabel = Object.GetWidget("OldPrice");
        offerTimeLabel = Object.GetWidget("OfferTime");
        coinAnimation = Object.Get<RewardAnimation>();

        creditsDialog = Object.GetWidget("AboutTab");
        creditsContent = creditsDialog.GetWidget<Widget>("BG/ScrollView/Viewport/Content");
        versionLabel = creditsDialog.GetWidget("BG/Version");
        versionLabel.Get<Text>().Value = GameVersion.InstalledVersionText;
        FillCredits();

        notEnoughCoinsDialog = Object.GetWidget("NotEnoughAlert");
    }
}
