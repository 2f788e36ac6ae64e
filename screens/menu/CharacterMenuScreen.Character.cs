using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Character in front: shows its abilities and its price, and sells it to the player.
public sealed partial class CharacterMenuScreen
{
    private static readonly Vector2 pricePosition = new(30.30303f, -5.3f), readyTextPosition = new(30.30303f, 0.7f);

    private int describedCharacterIndex = -1; // the character whose abilities are displayed

    /// <summary>The current price of each character. The index is the model number.</summary>
    private int[] currentPricesByModelNumber = [];

    private static int FrontCharacterIndex => Carousel.FrontCharacterIndex;
    private static int FrontModelNumber => PlayableCharacter.All[FrontCharacterIndex].ModelNumber;
    private static bool IsFrontCharacterOwned => Profile.OwnedCharacters.Contains(FrontCharacterIndex);

    private void ResetDescribedCharacterIndex() => describedCharacterIndex = -1;

    private void UpdateCharacterDescription()
    {
        // The price that the player has just paid stays visible until the coins have stopped flying.
        if (!coinAnimation.IsPlaying) UpdateCurrentPrices();
        bool isReady = IsFrontCharacterOwned && !coinAnimation.IsPlaying;
        int price = currentPricesByModelNumber[FrontModelNumber];
        priceCoinIcon.IsActive = !isReady;
        Object.GetWidget("BuyBut/Tick").IsActive = isReady;
        priceText.Value = isReady ? ScreenTexts.CharacterReady : $"{price}";
        priceText.AnchoredPosition = isReady ? readyTextPosition : pricePosition;
        UpdateDiscountLabels(!isReady && price < PlayableCharacter.PricesByModelNumber[FrontModelNumber]);
        if (describedCharacterIndex != FrontCharacterIndex) ShowFrontCharacterAbilities();
        // The first character has the name of the player. The text is updated in every frame, because name and language can change while the menu is
        // open.
        nameText.Value = FrontCharacterIndex > 0 ? Hero.Characters.Names[FrontCharacterIndex] : Profile.NickName.DisplayName;
    }

    private void ShowFrontCharacterAbilities()
    {
        describedCharacterIndex = FrontCharacterIndex;
        HeroProfile character = Hero.Characters.Profiles[FrontCharacterIndex];
        float power = (character.DamagePower - 0.7f) / 0.8f;
        damagePowerBar.FillAmount = power;
        staminaBar.FillAmount = character.Stamina / 100;
        int percent = (int)MathF.Round(power * 100, 3); // rounded before the cast, because 25% is calculated as slightly less and would become 24%
        damagePowerText.Value = string.Create(CultureInfo.InvariantCulture, $"{percent}%");
        staminaText.Value = string.Create(CultureInfo.InvariantCulture, $"{character.Stamina}%");
    }

    // Sets the current prices of all characters: the reduced price if there is a special offer for the character, otherwise the normal price.
    private void UpdateCurrentPrices()
    {
        PlayableCharacter.PricesByModelNumber.CopyTo(currentPricesByModelNumber, 0);
        if (!Screens.SpecialOffers.HasActiveOffers) return;
        for (int i = 0; i < Screens.SpecialOffers.CharacterModelNumbers.Count; i++)
            currentPricesByModelNumber[Screens.SpecialOffers.CharacterModelNumbers[i]] = Screens.SpecialOffers.ReducedPrices[i];
    }

    private void UpdateDiscountLabels(bool hasSpecialOffer)
    {
        bool isNewOffer = hasSpecialOffer && !discountBadge.IsActive;
        discountBadge.IsActive = oldPriceLabel.IsActive = offerTimeLabel.IsActive = hasSpecialOffer;
        if (!hasSpecialOffer) return;

        if (isNewOffer || describedCharacterIndex != FrontCharacterIndex)
        {
            int normalPrice = PlayableCharacter.PricesByModelNumber[FrontModelNumber], offerPrice = currentPricesByModelNumber[FrontModelNumber];
            discountBadge.GetWidget<Text>("OfferValue").Value = $"{CharacterOffers.GetDiscountPercent(normalPrice, offerPrice)}%";
            oldPriceLabel.GetWidget<Text>("OldPriceVal").Value = $"{normalPrice}";
        }
        offerTimeLabel.Get<Text>()!.Value = Screens.SpecialOffers.FormatTimeLeft(ScreenTexts.DaysLeftTemplate);
    }

    // ---- Buying

    /// <summary>Buys the character in front. If the player already owns it, selects it and closes the menu.</summary>
    public void BuyFrontCharacter()
    {
        if (IsFrontCharacterOwned)
        {
            GoBack();
            return;
        }
        UpdateCurrentPrices();
        int price = currentPricesByModelNumber[FrontModelNumber];
        if (!Wallet.TryPay(Currency.Coin, price, static () => AddOwnedCharacter(FrontCharacterIndex)))
        {
            InsufficientFundsDialog.ShowMissingCoins(notEnoughCoinsDialog, Wallet.GetMissingAmount(Currency.Coin, price));
            return;
        }
        Analytics.ReportCharacterPurchase(FrontCharacterIndex);
        AnimateCharacterPayment();
        Screens.SpecialOffers.Update();
    }

    private static void AddOwnedCharacter(int characterIndex)
    {
        Profile.OwnedCharacters.Add(characterIndex);
        Carousel.SelectBoughtCharacter(characterIndex);
    }

    private void AnimateCharacterPayment()
    {
        // In a wide window, the coins fly to the price, because the character would hide them.
        (Vector2 endOffset, Vector2 middleAnchor, Vector2 endAnchor) = Object.Get<Canvas>()!.HasSideSpace
            ? (Vector2.Zero, new(0.85f, 0.45f), new(0.5f, 0.15f))
            : (new Vector2(-24.9f, 87.2f), new Vector2(0.3455583f, 0.8f), new Vector2(0.65f, 0.5f));
        coinAnimation.PlayInPanel(
            Object, startAnchor: new(0.6793202f, 0.9585833f), middleAnchor, endAnchor, Vector2.Zero, Vector2.Zero, endOffset,
            iconScale: 0.5f, endProgress: 1, speedDifferencePerIcon: 0.2f, Pictures.Coin, iconSize: new(35), iconCount: 10);
    }

    public void CloseNotEnoughCoinsDialog() => CloseWithAnimation(notEnoughCoinsDialog, HideNotEnoughCoinsDialog);

    private void HideNotEnoughCoinsDialog() => notEnoughCoinsDialog.IsActive = false;
}
