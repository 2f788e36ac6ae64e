using System.Numerics;
using Engine;

namespace Game;

// Characters for sale: the dialog that offers three characters. Each slot shows a character with its name and price.
public sealed partial class GreetingScreen
{
    // The camera sees the figures of the characters in front of the dialog, and the dialog in front of the home screen.
    private const float HomeScreenDistanceFromCamera = 1.2f, DialogDistanceFromCamera = 1, FigureDistanceFromCamera = 0.8f;
    private const float UnscaledFigureHeight = 0.52f;

    internal const int CharacterSlotCount = 3;

    /// <summary>The model number of the character in each slot, and its figure.</summary>
    internal readonly int[] SlotCharacterModelNumbers = new int[CharacterSlotCount];
    internal readonly SceneObject?[] SlotFigures = new SceneObject?[CharacterSlotCount];

#nullable disable annotations
    private readonly SceneObject[] characterSlotWidgets = new SceneObject[CharacterSlotCount];
    private SceneObject figureCameraObject;
    private Text characterDialogTitle, offerTimeText;
#nullable restore annotations

    private readonly CachedText<string> cachedOfferEndText = new(static time => $"{ScreenTexts.OfferEndsIn} <color=#F9FF00>{time}</color>");

    private Camera FigureCamera => figureCameraObject.Get<Camera>()!;

    private void FindCharacterWidgets()
    {
        for (int i = 0; i < CharacterSlotCount; i++) characterSlotWidgets[i] = characterDialog.GetWidget($"Avatar_{i + 1}");
        characterDialogTitle = characterDialog.GetWidget<Text>("TitleTxt");
        offerTimeText = characterDialog.GetWidget<Text>("OfferEnds");
    }

    private void ShowCharacterDialog()
    {
        figureCameraObject = Scene.Find("AvatarSelectCam")!;
        FigureCamera.Background = CameraBackground.Nothing;
        FigureCamera.OrthographicHalfHeight = 0.5f;
        SpecialOffers.Update();
        ShowDiscounts();
        UpdateTitleOfCharacterDialog();
        SetDialogCamera(FigureCamera);
        CreateFigures();
        PlaceFiguresOnStands();
        UpdateCharacterDialog();
    }

    // Draws the home screen and the dialog with the camera of the figures, so that the figures are in front. Null restores the normal drawing.
    private void SetDialogCamera(Camera? camera)
    {
        FigureCamera.IsEnabled = camera is not null;
        Screens.HomeScreen.DrawWithCamera(camera, HomeScreenDistanceFromCamera);
        Canvas dialogCanvas = Object.Get<Canvas>()!;
        dialogCanvas.Camera = camera;
        dialogCanvas.DistanceFromCamera = DialogDistanceFromCamera;
    }

    private void HideCharacterDialog()
    {
        if (figureCameraObject.IsDestroyed) return; // the whole scene is being destroyed
        SetDialogCamera(null);
        DestroyFigures();
    }

    private void UpdateTitleOfCharacterDialog()
    {
        offerTimeText.Object.IsActive = SpecialOffers.HadOffersAtLastUpdate;
        if (!SpecialOffers.HadOffersAtLastUpdate) characterDialogTitle.Value = ScreenTexts.CollectCharacters;
        else characterDialogTitle.Value = RandomStreams.MainStream(0, 2) == 1 ? ScreenTexts.GrabOffer : ScreenTexts.SuperValueOffers;
    }

    private void ShowOfferTimeLeft() => cachedOfferEndText.ShowIfChanged(offerTimeText, SpecialOffers.FormatTimeLeft(ScreenTexts.DaysTemplate));

    /// <summary>Shows the discount and the normal price in each slot that has a special offer.</summary>
    private void ShowDiscounts()
    {
        for (int i = 0; i < CharacterSlotCount; i++)
        {
            SceneObject slotWidget = characterSlotWidgets[i];
            slotWidget.GetWidget("OfferBG").IsActive = slotWidget.GetWidget("OldPrice").IsActive = SpecialOffers.HasOfferInSlot(i);
        }
    }

    // ---- The three figures

    private void CreateFigures()
    {
        for (int i = 0; i < CharacterSlotCount; i++) SlotCharacterModelNumbers[i] = ChooseAndShowSlotCharacter(i);
        for (int i = 0; i < CharacterSlotCount; i++) SlotFigures[i] = CreateCharacterFigure(SlotCharacterModelNumbers[i]);
    }

    /// <summary>Chooses a character for a slot at random, and shows its name and price there. Returns its model number.</summary>
    private int ChooseAndShowSlotCharacter(int slotIndex)
    {
        CharacterForSale character = CharacterForSale.ChooseRandom(
            slotIndex, OwnedCharacters.GetStoredList(), SpecialOffers.CharacterModelNumbers, SpecialOffers.ReducedPrices, RandomStreams.MainStream);
        SceneObject slotWidget = characterSlotWidgets[slotIndex];
        int characterIndex = PlayableCharacter.GetIndex(character.ModelNumber), normalPrice = PlayableCharacter.All[characterIndex].Price;

        slotWidget.GetWidget<Text>("CharacterName").Value = Hero.Characters.Names[characterIndex].ToUpperInvariant();
        slotWidget.GetWidget("Image/Coin").IsActive = slotWidget.GetWidget("Image/CoinValue").IsActive = !character.IsOwned;
        slotWidget.GetWidget("Image/Ready").IsActive = character.IsOwned;
        slotWidget.GetWidget<Text>("Image/CoinValue").Value = $"{character.Price}";
        slotWidget.GetWidget<Text>("OfferBG/OfferTxt").Value = $"{CharacterOffers.GetDiscountPercent(normalPrice, character.Price)}%";
        slotWidget.GetWidget<Text>("OldPrice").Value = $"{normalPrice}";
        return character.ModelNumber;
    }

    private static SceneObject CreateCharacterFigure(int modelNumber)
    {
        SceneObject figure = CharacterFigure.Create(modelNumber, ScreenConstants.MenuCharacterAnimationControllerPath);
        figure.Get<Animator>()!.SetParameter("animate", PlayableCharacter.GetIndex(modelNumber));
        return figure;
    }

    private void DestroyFigures()
    {
        foreach (SceneObject? figure in SlotFigures) figure?.Destroy();
        Array.Clear(SlotFigures);
    }

    private void UpdateCharacterDialog()
    {
        if (SpecialOffers.HadOffersAtLastUpdate && !SpecialOffers.HasActiveOffers)
        {
            Object.IsActive = false; // the offers have ended, so the player would pay more than the dialog shows
            return;
        }
        if (SpecialOffers.HadOffersAtLastUpdate) ShowOfferTimeLeft();
    }

    private void PlaceFiguresOnStands()
    {
        for (int i = 0; i < CharacterSlotCount; i++) PlaceFigureOnStand(SlotFigures[i]!, characterSlotWidgets[i].GetWidget("Stand"));
    }

    private void PlaceFigureOnStand(SceneObject figure, SceneObject standWidget)
    {
        SceneObject cameraObject = figureCameraObject;
        float height = standWidget.Get<Widget>()!.Size.Y * standWidget.Scale.Y;
        figure.Position =
            standWidget.Position - cameraObject.Up * (height / 2) - cameraObject.Forward * (DialogDistanceFromCamera - FigureDistanceFromCamera);
        figure.LocalScale = new(height / UnscaledFigureHeight);
        figure.EulerAngles = cameraObject.EulerAngles + new Vector3(0, 180, 0);
    }

    // ---- Taps

    /// <summary>Opens the character menu, which shows all characters.</summary>
    public void ShowAllCharacters() => OpenCharacterMenu(Screens.CharacterCarousel.PlayersCharacterIndex);

    /// <summary>Opens the character menu and buys the character of a slot, or selects the character if the player already owns it.</summary>
    public void BuyCharacter(int slotIndex)
    {
        OpenCharacterMenu(PlayableCharacter.GetIndex(SlotCharacterModelNumbers[slotIndex]));
        CharacterMenu.BuyFrontCharacter();
    }

    public CharacterMenuScreen CharacterMenu => Screens.CharacterMenuScreen;

    private void OpenCharacterMenu(int characterIndex)
    {
        Object.IsActive = false;
        CharacterMenuScreen.Open(characterIndex);
    }
}
