using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// The dialog with three characters for sale. It prefers characters that the player doesn't own.
public sealed partial class StartUpAlerts
{
    // Distances from the camera: the figures are in front of the dialog, and the dialog is in front of the home screen.
    private const float HomeScreenDistance = 1.2f, DialogDistance = 1, FigureDistance = 0.8f;
    private const float FigureHeight = 0.52f; // the height of a figure at scale 1

    /// <summary>The number of the model in each of the three places of the dialog.</summary>
    public int StartUpCharacterIdx1, StartUpCharacterIdx2, StartUpCharacterIdx3;

    /// <summary>The normal price of each character, by the number of the model.</summary>
    public int[] StartUpCharacter_Buy_Coins = [.. CharacterPrices.Normal];

#nullable disable annotations
    public SceneObject AlertCharacter1, AlertCharacter2, AlertCharacter3;
    public static SceneObject Avatar1, Avatar2, Avatar3, AvatarSelectCam;
    public static Text AvatarTitleText, AvatarSelectOfferEndsIn;
#nullable restore annotations

    private readonly CachedText<string> left = new(static time => $"{QEL_Constants.OfferEndsIn} <color=#F9FF00>{time}</color>");

    private static Camera FigureCamera => AvatarSelectCam.Get<Camera>()!;
    private static SceneObject place(int slot) => slot switch { 0 => Avatar1, 1 => Avatar2, _ => Avatar3 };

    private static void findWidgets()
    {
        Avatar1 = AvatarSelect.GetWidget("Avatar_1");
        Avatar2 = AvatarSelect.GetWidget("Avatar_2");
        Avatar3 = AvatarSelect.GetWidget("Avatar_3");
        AvatarTitleText = AvatarSelect.GetWidget<Text>("TitleTxt");
        AvatarSelectOfferEndsIn = AvatarSelect.GetWidget<Text>("OfferEnds");
    }

    private void showCharacters()
    {
        AvatarSelectCam = Scene.Find("AvatarSelectCam")!;
        FigureCamera.Background = CameraBackground.Nothing;
        FigureCamera.OrthographicHalfHeight = 0.5f;
        getOfferDetails();
        ShowOfferDatas();
        decidingStartUpAlertTitles();
        setCamera(FigureCamera);
        createCharacters();
        updateCharacters();
    }

    // Draws the home screen and the dialog with the camera of the figures, because otherwise both would cover the figures. Null restores the normal
    // drawing.
    private void setCamera(Camera? eye)
    {
        FigureCamera.IsEnabled = eye is not null;
        HomeScreenManager.cameraCanvas.Camera = eye;
        HomeScreenManager.cameraCanvas.Distance = HomeScreenDistance;
        Canvas card = Object.Get<Canvas>()!;
        card.Camera = eye;
        card.Distance = DialogDistance;
    }

    private void hideCharacters()
    {
        if (AvatarSelectCam.IsDestroyed) return; // the whole scene is being destroyed
        setCamera(null);
        destryoCharacters();
    }

    public void decidingStartUpAlertTitles()
    {
        AvatarSelectOfferEndsIn.Object.IsActive = hasAnyOffers;
        if (!hasAnyOffers) AvatarTitleText.Value = QEL_Constants.CollectAvatars;
        else AvatarTitleText.Value = RandomStreams.Main(0, 2) == 1 ? QEL_Constants.GrabOffer : QEL_Constants.SuperValueOffers;
    }

    public void OfferEndsTimeAssign() => left.Show(AvatarSelectOfferEndsIn,
        OfferInAppTimeValue(ShopScreenManager.getgetTimeStringFromMinutes(dOfferAvatarTimeVal, QEL_GameView.currentTimeSecsFromUTC1970())));

    /// <summary>
    /// Shows the discount and the normal price in each place that has a special offer. If there is an offer for one of its four characters, a place always
    /// shows that character.
    /// </summary>
    public static void ShowOfferDatas()
    {
        show(Avatar1, hasOfferInRange1);
        show(Avatar2, hasOfferInRange2);
        show(Avatar3, hasOfferInRange3);

        static void show(SceneObject at, bool cheaper) =>
            at.GetWidget("OfferBG").IsActive = at.GetWidget("OldPrice").IsActive = cheaper;
    }

    // ---- The three figures

    public void createCharacters()
    {
        StartUpCharacterIdx1 = getCharacterToDisplayInStartup(0);
        StartUpCharacterIdx2 = getCharacterToDisplayInStartup(1);
        StartUpCharacterIdx3 = getCharacterToDisplayInStartup(2);
        AlertCharacter1 = createFigure(StartUpCharacterIdx1);
        AlertCharacter2 = createFigure(StartUpCharacterIdx2);
        AlertCharacter3 = createFigure(StartUpCharacterIdx3);
    }

    /// <summary>Chooses a character for a place at random, and shows its name and price there. Returns the number of its model.</summary>
    public int getCharacterToDisplayInStartup(int slot)
    {
        CharacterChoice choice = CharacterChoice.Choose(slot, getOwnedCharacters(), offersIDVal, offersIDOfferPrice, RandomStreams.Main);
        SceneObject widget = place(slot);
        int usual = StartUpCharacter_Buy_Coins[choice.Model];

        int menuPosition = Array.IndexOf(OwnedCharacters.ModelByPosition, choice.Model);
        widget.GetWidget<Text>("CharacterName").Value = QEL_GameView.Character_DisplayString[menuPosition].ToUpperInvariant();
        widget.GetWidget("Image/Coin").IsActive = widget.GetWidget("Image/CoinValue").IsActive = !choice.IsOwned;
        widget.GetWidget("Image/Ready").IsActive = choice.IsOwned;
        widget.GetWidget<Text>("Image/CoinValue").Value = $"{choice.Price}";
        widget.GetWidget<Text>("OfferBG/OfferTxt").Value = string.Create(CultureInfo.InvariantCulture, $"{percentageCalculation(usual, choice.Price)}%");
        widget.GetWidget<Text>("OldPrice").Value = $"{usual}";
        return choice.Model;
    }

    private static SceneObject createFigure(int model)
    {
        SceneObject made = Content.Prefab(QEL_Constants.Path_Hero_Prefab + model)!.Create();
        Animator body = made.Get<Animator>()!;
        body.ControllerPath = QEL_Constants.Path_Controller_Menu;
        body.HasRootMotion = false;
        body.SetParameter("animate", Array.IndexOf(OwnedCharacters.ModelByPosition, model));
        return made;
    }

    public void destryoCharacters()
    {
        foreach (SceneObject? figure in (SceneObject?[])[AlertCharacter1, AlertCharacter2, AlertCharacter3]) figure?.Destroy();
        AlertCharacter1 = null!;
        AlertCharacter2 = null!;
        AlertCharacter3 = null!;
    }

    private void updateCharacters()
    {
        if (hasAnyOffers && !HasCurrentOffers)
        {
            Object.IsActive = false; // the offers have ended, so the player would pay more than the dialog shows
            return;
        }
        if (hasAnyOffers) OfferEndsTimeAssign();
        placeFigure(AlertCharacter1, Avatar1.GetWidget("Stand"));
        placeFigure(AlertCharacter2, Avatar2.GetWidget("Stand"));
        placeFigure(AlertCharacter3, Avatar3.GetWidget("Stand"));
    }

    // Moves a figure to its place in the dialog. Called in every frame, because the dialog moves while it opens and closes.
    private static void placeFigure(SceneObject figure, SceneObject place)
    {
        SceneObject eye = AvatarSelectCam;
        float height = place.Get<Widget>()!.Size.Y * place.Scale.Y;
        figure.Position = place.Position - eye.Up * (height / 2) - eye.Forward * (DialogDistance - FigureDistance);
        figure.LocalScale = new(height / FigureHeight);
        figure.Angles = eye.Angles + new Vector3(0, 180, 0);
    }

    // ---- Taps

    /// <summary>Opens the character menu, which shows all characters.</summary>
    public void AvatarBtnClick()
    {
        playClickSound();
        goToMenu(QEL_GameView.playing_character);
    }

    /// <summary>
    /// Opens the character menu with the character of this place, and buys it. A character that the player already owns is selected for the next runs.
    /// </summary>
    public void AvatarPurchaseEvent(int slot)
    {
        int model = slot switch { 0 => StartUpCharacterIdx1, 1 => StartUpCharacterIdx2, _ => StartUpCharacterIdx3 };
        goToMenu(Array.IndexOf(OwnedCharacters.ModelByPosition, model));
        MenuScrMgr.HS_BuyCharacter();
    }

    public MenuScreenManager MenuScrMgr => QEL_GameView.MenuScreenCanvas.Get<MenuScreenManager>()!;

    private void goToMenu(int place)
    {
        Object.IsActive = false;
        QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.openMenu(place);
    }
}
