using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Character in front: shows its abilities and its price, and sells it to the player.
public sealed partial class MenuScreenManager
{
    private static readonly Vector2 pricePosition = new(30.30303f, -5.3f), readyTextPosition = new(30.30303f, 0.7f);

    private readonly CachedText<int> cachedPriceText = new();
    private int describedCharacterIndex = -1; // the character whose abilities are displayed

    private static int FrontCharacterIndex => QEL_GameView.centre_character;
    private static int FrontModelNumber => QEL_GameView.charDisplayMapping(FrontCharacterIndex);
    private static bool IsFrontCharacterOwned => QEL_GameView.ready_character_idx[FrontCharacterIndex] == 1;

    private void ResetDescribedCharacterIndex() => describedCharacterIndex = -1;

    private void UpdateCharacterDescription()
    {
        if (!pCoinAnim.bCollectAnim) UpdatePrices(); // the price that the player has just paid stays visible until the coins have stopped flying
        bool isReady = IsFrontCharacterOwned && !pCoinAnim.bCollectAnim;
        int price = QEL_GameView.Character_Buy_Coins[FrontModelNumber];
        Icon.IsActive = !isReady;
        Object.GetWidget("BuyBut/Tick").IsActive = isReady;
        if (isReady) Price.Value = QEL_Constants.Ready;
        else
        {
            cachedPriceText.ShowIfChanged(Price, price);
            if (Price.Value == QEL_Constants.Ready) Price.Value = $"{price}"; // cachedPriceText doesn't write an unchanged price again
        }
        Price.AnchoredPosition = isReady ? readyTextPosition : pricePosition;
        UpdatePriceOffer(!isReady && price < CharacterPrices.ByModelNumber[FrontModelNumber]);
        if (describedCharacterIndex != FrontCharacterIndex) ShowFrontCharacterAbilities();
        // The first character has the name of the player. The text is updated in every frame, because name and language can change while the menu is
        // open.
        Description.Value = FrontCharacterIndex > 0 ? QEL_GameView.Character_DisplayString[FrontCharacterIndex] : QEL_GameView.DisplayName;
    }

    private void ShowFrontCharacterAbilities()
    {
        describedCharacterIndex = FrontCharacterIndex;
        QEL_HeroData character = Hero.pHeroData[FrontCharacterIndex];
        float power = (character.HeroDamagePower - 0.7f) / 0.8f;
        ImgDamageProgress.FillAmount = power;
        ImgStaminaProgress.FillAmount = character.HeroStamina / 100;
        int percent = (int)MathF.Round(power * 100, 3); // rounded before the cast, because 25% is calculated as slightly less and would become 24%
        DamagePercTxt.Value = string.Create(CultureInfo.InvariantCulture, $"{percent}%");
        StaminaPercTxt.Value = string.Create(CultureInfo.InvariantCulture, $"{character.HeroStamina}%");
    }

    // Sets the current prices of all characters: the reduced price if there is a special offer for the character, otherwise the normal price.
    private static void UpdatePrices()
    {
        CharacterPrices.ByModelNumber.CopyTo(QEL_GameView.Character_Buy_Coins, 0);
        if (!StartUpAlerts.HasCurrentOffers) return;
        for (int i = 0; i < StartUpAlerts.offersIDVal.Count; i++)
            QEL_GameView.Character_Buy_Coins[StartUpAlerts.offersIDVal[i]] = StartUpAlerts.offersIDOfferPrice[i];
    }

    private void UpdatePriceOffer(bool hasOffer)
    {
        bool isNewOffer = hasOffer && !OfferObj.IsActive;
        OfferObj.IsActive = OldPriceObj.IsActive = OfferTimeObj.IsActive = hasOffer;
        if (!hasOffer) return;

        if (isNewOffer || describedCharacterIndex != FrontCharacterIndex)
        {
            int normalPrice = CharacterPrices.ByModelNumber[FrontModelNumber], offerPrice = QEL_GameView.Character_Buy_Coins[FrontModelNumber];
            OfferObj.GetWidget<Text>("OfferValue").Value = $"{CharacterPrices.GetDiscountPercent(normalPrice, offerPrice)}%";
            OldPriceObj.GetWidget<Text>("OldPriceVal").Value = $"{normalPrice}";
        }
        OfferTimeObj.Get<Text>()!.Value = StartUpAlerts.FormatOfferTimeLeft(QEL_Constants.Days99Left);
    }

    // ---- Buying

    /// <summary>Buys the character in front. If the player already owns it, selects it and closes the menu.</summary>
    public void HS_BuyCharacter()
    {
        if (IsFrontCharacterOwned)
        {
            HS_Menubackbtnevent(true);
            return;
        }
        Hero.PlayClickSound();
        UpdatePrices();
        int price = QEL_GameView.Character_Buy_Coins[FrontModelNumber];
        if (!Wallet.TryPay(Currency.Coin, price, static () => AddOwnedCharacter(FrontCharacterIndex)))
        {
            NotEnoughDialog.ShowMissingCoins(NoMoreAlertObj, Wallet.GetMissingAmount(Currency.Coin, price));
            return;
        }
        Hero.post_Analytics_CharacterPurchase(FrontCharacterIndex);
        AnimateCharacterPayment();
        QEL_GameView.pStartUpAlert?.getOfferDetails();
    }

    private static void AddOwnedCharacter(int ringIndex)
    {
        QEL_GameView.ready_character_idx[ringIndex] = 1;
        QEL_GameView.playing_character = QEL_GameView.selected_character = ringIndex;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_hero_purchase, OwnedCharacters.FormatOwnedFlags(QEL_GameView.ready_character_idx));
    }

    private void AnimateCharacterPayment()
    {
        // In a wide window, the coins fly to the price, because the character would hide them.
        (Vector2 endOffset, Vector2 middleAnchor, Vector2 endAnchor) = Object.Get<Canvas>()!.HasSideSpace
            ? (Vector2.Zero, new(0.85f, 0.45f), new(0.5f, 0.15f))
            : (new Vector2(-24.9f, 87.2f), new Vector2(0.3455583f, 0.8f), new Vector2(0.65f, 0.5f));
        pCoinAnim.SetCanvas_CollectionAnimData_WorldSpace(
            Object, Vector2.Zero, Vector2.Zero, endOffset, new(0.6793202f, 0.9585833f), middleAnchor, endAnchor,
            new(0.5f), new(0.6f), new(0.2f), 1, 0.2f, Hero.Coin_Img, 35, 35, 10);
    }

    public void NoMoreAlertCloseEvent() => DialogAnimation.Close(this, NoMoreAlertObj, closeAlertAfterTime, playsSound: true);

    public void closeAlertAfterTime() => NoMoreAlertObj.IsActive = false;
}
