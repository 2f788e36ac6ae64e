using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Characters for sale: the dialog that offers three characters. Each slot shows a character with its name and price.
public sealed partial class StartUpAlerts
{
    // The camera sees the figures of the characters in front of the dialog, and the dialog in front of the home screen.
    private const float HomeScreenCameraDistance = 1.2f, DialogCameraDistance = 1, FigureCameraDistance = 0.8f;
    private const float UnscaledFigureHeight = 0.52f;

    /// <summary>The model number of the character in each slot.</summary>
    public int StartUpCharacterIdx1, StartUpCharacterIdx2, StartUpCharacterIdx3;

    /// <summary>The normal price of each character. The index is the model number.</summary>
    public int[] StartUpCharacter_Buy_Coins = [.. CharacterPrices.ByModelNumber];

#nullable disable annotations
    public SceneObject AlertCharacter1, AlertCharacter2, AlertCharacter3;
    public static SceneObject Avatar1, Avatar2, Avatar3, AvatarSelectCam;
    public static Text AvatarTitleText, AvatarSelectOfferEndsIn;
#nullable restore annotations

    private readonly CachedText<string> offerEndText = new(static time => $"{QEL_Constants.OfferEndsIn} <color=#F9FF00>{time}</color>");

    private static Camera FigureCamera => AvatarSelectCam.Get<Camera>()!;
    private static SceneObject GetSlotWidget(int slotIndex) => slotIndex switch { 0 => Avatar1, 1 => Avatar2, _ => Avatar3 };

    private static void FindCharacterWidgets()
    {
        Avatar1 = AvatarSelect.GetWidget("Avatar_1");
        Avatar2 = AvatarSelect.GetWidget("Avatar_2");
        Avatar3 = AvatarSelect.GetWidget("Avatar_3");
        AvatarTitleText = AvatarSelect.GetWidget<Text>("TitleTxt");
        AvatarSelectOfferEndsIn = AvatarSelect.GetWidget<Text>("OfferEnds");
    }

    private void ShowCharacterDialog()
    {
        AvatarSelectCam = Scene.Find("AvatarSelectCam")!;
        FigureCamera.Background = CameraBackground.Nothing;
        FigureCamera.OrthographicHalfHeight = 0.5f;
        getOfferDetails();
        ShowOfferDatas();
        decidingStartUpAlertTitles();
        SetDialogCamera(FigureCamera);
        createCharacters();
        PlaceFiguresOnStands();
        UpdateCharacterDialog();
    }

    // Draws the home screen and the dialog with the camera of the figures, so that the figures are in front. Null restores the normal drawing.
    private void SetDialogCamera(Camera? camera)
    {
        FigureCamera.IsEnabled = camera is not null;
        HomeScreenManager.cameraCanvas.Camera = camera;
        HomeScreenManager.cameraCanvas.CameraDistance = HomeScreenCameraDistance;
        Canvas dialogCanvas = Object.Get<Canvas>()!;
        dialogCanvas.Camera = camera;
        dialogCanvas.CameraDistance = DialogCameraDistance;
    }

    private void HideCharacterDialog()
    {
        if (AvatarSelectCam.IsDestroyed) return; // the whole scene is being destroyed
        SetDialogCamera(null);
        destryoCharacters();
    }

    public void decidingStartUpAlertTitles()
    {
        AvatarSelectOfferEndsIn.Object.IsActive = hasAnyOffers;
        if (!hasAnyOffers) AvatarTitleText.Value = QEL_Constants.CollectAvatars;
        else AvatarTitleText.Value = RandomStreams.MainStream(0, 2) == 1 ? QEL_Constants.GrabOffer : QEL_Constants.SuperValueOffers;
    }

    public void OfferEndsTimeAssign() => offerEndText.ShowIfChanged(AvatarSelectOfferEndsIn, FormatOfferTimeLeft(QEL_Constants.Off99Days));

    /// <summary>Shows the discount and the normal price in each slot that has a special offer.</summary>
    public static void ShowOfferDatas()
    {
        ShowOfferWidgets(Avatar1, hasOfferInRange1);
        ShowOfferWidgets(Avatar2, hasOfferInRange2);
        ShowOfferWidgets(Avatar3, hasOfferInRange3);

        static void ShowOfferWidgets(SceneObject slotWidget, bool hasOffer) =>
            slotWidget.GetWidget("OfferBG").IsActive = slotWidget.GetWidget("OldPrice").IsActive = hasOffer;
    }

    // ---- The three figures

    public void createCharacters()
    {
        StartUpCharacterIdx1 = getCharacterToDisplayInStartup(0);
        StartUpCharacterIdx2 = getCharacterToDisplayInStartup(1);
        StartUpCharacterIdx3 = getCharacterToDisplayInStartup(2);
        AlertCharacter1 = CreateCharacterFigure(StartUpCharacterIdx1);
        AlertCharacter2 = CreateCharacterFigure(StartUpCharacterIdx2);
        AlertCharacter3 = CreateCharacterFigure(StartUpCharacterIdx3);
    }

    /// <summary>Chooses a character for a slot at random, and shows its name and price there. Returns its model number.</summary>
    public int getCharacterToDisplayInStartup(int slotIndex)
    {
        CharacterChoice character = CharacterChoice.ChooseRandom(slotIndex, GetOwnedCharacters(), offersIDVal, offersIDOfferPrice, RandomStreams.MainStream);
        SceneObject slotWidget = GetSlotWidget(slotIndex);
        int normalPrice = StartUpCharacter_Buy_Coins[character.ModelNumber];

        int ringIndex = Array.IndexOf(OwnedCharacters.ModelNumbersByRingIndex, character.ModelNumber);
        slotWidget.GetWidget<Text>("CharacterName").Value = QEL_GameView.Character_DisplayString[ringIndex].ToUpperInvariant();
        slotWidget.GetWidget("Image/Coin").IsActive = slotWidget.GetWidget("Image/CoinValue").IsActive = !character.IsOwned;
        slotWidget.GetWidget("Image/Ready").IsActive = character.IsOwned;
        slotWidget.GetWidget<Text>("Image/CoinValue").Value = $"{character.Price}";
        slotWidget.GetWidget<Text>("OfferBG/OfferTxt").Value = $"{CharacterPrices.GetDiscountPercent(normalPrice, character.Price)}%";
        slotWidget.GetWidget<Text>("OldPrice").Value = $"{normalPrice}";
        return character.ModelNumber;
    }

    private static SceneObject CreateCharacterFigure(int modelNumber)
    {
        SceneObject figure = CharacterFigure.Create(modelNumber, QEL_Constants.Path_Controller_Menu);
        figure.Get<Animator>()!.SetParameter("animate", Array.IndexOf(OwnedCharacters.ModelNumbersByRingIndex, modelNumber));
        return figure;
    }

    public void destryoCharacters()
    {
        foreach (SceneObject? figure in (SceneObject?[])[AlertCharacter1, AlertCharacter2, AlertCharacter3]) figure?.Destroy();
        AlertCharacter1 = null!;
        AlertCharacter2 = null!;
        AlertCharacter3 = null!;
    }

    private void UpdateCharacterDialog()
    {
        if (hasAnyOffers && !HasCurrentOffers)
        {
            Object.IsActive = false; // the offers have ended, so the player would pay more than the dialog shows
            return;
        }
        if (hasAnyOffers) OfferEndsTimeAssign();
    }

    private void PlaceFiguresOnStands()
    {
        PlaceFigureOnStand(AlertCharacter1, Avatar1.GetWidget("Stand"));
        PlaceFigureOnStand(AlertCharacter2, Avatar2.GetWidget("Stand"));
        PlaceFigureOnStand(AlertCharacter3, Avatar3.GetWidget("Stand"));
    }

    private static void PlaceFigureOnStand(SceneObject figure, SceneObject standWidget)
    {
        SceneObject cameraObject = AvatarSelectCam;
        float height = standWidget.Get<Widget>()!.Size.Y * standWidget.Scale.Y;
        figure.Position = standWidget.Position - cameraObject.Up * (height / 2) - cameraObject.Forward * (DialogCameraDistance - FigureCameraDistance);
        figure.LocalScale = new(height / UnscaledFigureHeight);
        figure.Angles = cameraObject.Angles + new Vector3(0, 180, 0);
    }

    // ---- Taps

    /// <summary>Opens the character menu, which shows all characters.</summary>
    public void AvatarBtnClick()
    {
        Hero.PlayClickSound();
        OpenCharacterMenu(QEL_GameView.playing_character);
    }

    /// <summary>Opens the character menu and buys the character of a slot, or selects the character if the player already owns it.</summary>
    public void AvatarPurchaseEvent(int slotIndex)
    {
        int modelNumber = slotIndex switch { 0 => StartUpCharacterIdx1, 1 => StartUpCharacterIdx2, _ => StartUpCharacterIdx3 };
        OpenCharacterMenu(Array.IndexOf(OwnedCharacters.ModelNumbersByRingIndex, modelNumber));
        MenuScrMgr.HS_BuyCharacter();
    }

    public MenuScreenManager MenuScrMgr => QEL_GameView.MenuScreenCanvas.Get<MenuScreenManager>()!;

    private void OpenCharacterMenu(int ringIndex)
    {
        Object.IsActive = false;
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.OpenCharacterMenu(ringIndex);
    }
}
