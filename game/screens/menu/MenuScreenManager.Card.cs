using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Shows the abilities and the price of the character in front, and sells him.
public sealed partial class MenuScreenManager
{
    private static readonly Vector2 priceAt = new(30.30303f, -5.3f), readyAt = new(30.30303f, 0.7f);

    private readonly Readout<int> coins = new();
    private int described = -1;

    /// <summary>The remaining time of the special offer for the character in front.</summary>
    public string fTimeVal = "";

    private static int Place => QEL_GameView.centre_character;
    private static int Model => QEL_GameView.charDisplayMapping(Place);
    private static bool Owned => QEL_GameView.ready_character_idx[Place] == 1;

    private void forgetCard() => described = -1;

    private void showCard()
    {
        if (!pCoinAnim.bCollectAnim) priceAll(); // the price that the player has just paid stays until the animation of the coins is over
        bool ready = Owned && !pCoinAnim.bCollectAnim;
        Icon.Active = !ready;
        readyTick.Active = ready;
        if (ready) Price.Words = QEL_Constants.Ready;
        else
        {
            coins.Write(Price, QEL_GameView.Character_Buy_Coins[Model]);
            if (Price.Words == QEL_Constants.Ready) Price.Words = $"{QEL_GameView.Character_Buy_Coins[Model]}";
        }
        Price.Place = ready ? readyAt : priceAt;
        showOffer(!ready && QEL_GameView.Character_Buy_Coins[Model] < CharacterPrices.Usual[Model]);
        if (described != Place) describe();
        // The first character has the player's name. Set in each frame, because the player can change name and language while the menu is open.
        Description.Words = Place > 0 ? QEL_GameView.Character_DisplayString[Place] : QEL_GameView.NameForOthers;
    }

    private void describe()
    {
        described = Place;
        QEL_HeroData character = Hero.pHeroData[Place];
        float power = (character.HeroDamagePower - 0.7f) / 0.8f;
        (ImgDamageProgress.Fill, ImgStaminaProgress.Fill) = (power, character.HeroStamina / 100);
        int percent = (int)MathF.Round(power * 100, 3); // rounded first, because 25% is calculated as slightly less and would become 24%
        DamagePercTxt.Words = string.Create(CultureInfo.InvariantCulture, $"{percent}%");
        StaminaPercTxt.Words = string.Create(CultureInfo.InvariantCulture, $"{character.HeroStamina}%");
    }

    // Sets the current price of all characters. A special offer counts only as long as it lasts.
    private static void priceAll()
    {
        CharacterPrices.Usual.CopyTo(QEL_GameView.Character_Buy_Coins, 0);
        if (!StartUpAlerts.OffersRun) return;
        for (int i = 0; i < StartUpAlerts.offersIDVal.Count; i++)
            QEL_GameView.Character_Buy_Coins[StartUpAlerts.offersIDVal[i]] = StartUpAlerts.offersIDOfferPrice[i];
    }

    private void showOffer(bool cheaper)
    {
        bool newly = cheaper && !OfferObj.Active;
        OfferObj.Active = OldPriceObj.Active = OfferTimeObj.Active = cheaper;
        if (!cheaper) return;

        if (newly || described != Place)
        {
            int usual = CharacterPrices.Usual[Model], now = QEL_GameView.Character_Buy_Coins[Model];
            OfferObj.Widget<Text>("OfferValue").Words = $"{100 - (int)(now * 100.0 / usual)}%";
            OldPriceObj.Widget<Text>("OldPriceVal").Words = $"{usual}";
        }
        fTimeVal = ShopScreenManager.getgetTimeStringFromMinutes(StartUpAlerts.dOfferAvatarTimeVal, QEL_GameView.currentTimeSecsFromUTC1970());
        OfferTimeObj.Get<Text>()!.Words = StartUpAlerts.InDays(fTimeVal, QEL_Constants.Days99Left);
    }

    // ---- Buying

    /// <summary>Buys the character in front. If the player already owns him, the menu is closed instead, and the player runs with him.</summary>
    public void HS_BuyCharacter()
    {
        if (Owned)
        {
            HS_Menubackbtnevent(true);
            return;
        }
        click();
        priceAll();
        if (!Purse.Pay(Currency.Coin, QEL_GameView.Character_Buy_Coins[Model], static () => own(Place)))
        {
            NoMoreAlertAssignDatas();
            NoMoreAlertObj.Active = true;
            return;
        }
        Hero.post_Analytics_CharacterPurchase(Place);
        letCoinsFly();
        QEL_GameView.pStartUpAlert?.getOfferDetails();
    }

    private static void own(int place)
    {
        QEL_GameView.ready_character_idx[place] = 1;
        QEL_GameView.playing_character = QEL_GameView.selected_character = place;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_hero_purchase, Wardrobe.Write(QEL_GameView.ready_character_idx));
    }

    private void letCoinsFly()
    {
        // In a wide window the character is larger and would hide coins that fly to him. There they fly past him, to his price.
        (Vector2 place, Vector2 way, Vector2 to) = Object.Get<Canvas>()!.HasRoom
            ? (Vector2.Zero, new(0.85f, 0.45f), new(0.5f, 0.15f))
            : (new Vector2(-24.9f, 87.2f), new Vector2(0.3455583f, 0.8f), new Vector2(0.65f, 0.5f));
        pCoinAnim.SetCanvas_CollectionAnimData_WorldSpace(
            Object, Vector2.Zero, Vector2.Zero, place, new(0.6793202f, 0.9585833f), way, to,
            new(0.5f), new(0.6f), new(0.2f), 1, 0.2f, Hero.Coin_Img, 35, 35, 10);
    }

    public void NoMoreAlertAssignDatas()
    {
        NoMoretitle.Words = NotEnough.Needs(Currency.Coin, Purse.Missing(Currency.Coin, QEL_GameView.Character_Buy_Coins[Model]));
        NoMoreDesc.Words = NotEnough.Question;
    }

    public void NoMoreAlertCloseEvent() => closeCard(NoMoreAlertObjAnim, "AlertDisappearToRight", closeAlertAfterTime, true);

    public void closeAlertAfterTime() => NoMoreAlertObj.Active = false;
}
