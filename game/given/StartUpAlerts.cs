using Engine;

namespace Game;

public sealed partial class StartUpAlerts
{
    // ---- alerts/StartUpAlerts.Characters.cs

#nullable disable annotations
    public static Text AvatarOkText, OffPercOne, OffPercTwo, OfferPercThree, OldPrice1, OldPrice2, OldPrice3;
    public static SceneObject OfferBg1, OfferBg2, OfferBg3;
    public Text CharacterName1, CharacterName2, CharacterName3, CharacterPrice1, CharacterPrice2, CharacterPrice3;
#nullable restore annotations

    public string[] StartUpCharacter_DisplayString => QEL_GameView.Character_DisplayString;

    public void SetIndexForAvatar() => goToMenu(QEL_GameView.centre_character);

    // ---- alerts/StartUpAlerts.Offers.cs

    public static bool has3Offers;

    /// <summary>What those on offer cost else.</summary>
    public static List<int> offersIDPrice { get => field ?? [.. offersIDVal.Select(static model => CharacterPrices.Usual[model])]; set; }

    /// <summary>The digits of a text, such as a price with its currency.</summary>
    public static string GetNumberFromString(string text) => string.Concat(text.Where(char.IsDigit));

    // ---- alerts/StartUpAlerts.cs

#nullable disable annotations
    public Text SignInDescTxt, SignInOkTxt;
#nullable restore annotations

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
}
