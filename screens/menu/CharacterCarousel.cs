using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The ring of characters in the character menu, with its own camera. It is far below the town, so that no camera sees both. A character is
/// identified by its index in the ring.
/// </summary>
internal sealed class CharacterCarousel(PlayableCharacters playableCharacters, OwnedCharacters ownedCharacters, Sounds sounds, Screens screens)
{
    private const float RingCameraHeight = -1000.4f, RingCameraTargetHeight = -1000.49f, RingFloorHeight = -1000.23f;

    // Characters that are more than this many degrees away from the front of the ring are hidden.
    private const float MaxVisibleAngleDegrees = 35, WideWindowMaxVisibleAngleDegrees = 50;

    // The height of the stage on which the characters stand, measured from the middle of the background picture, as a fraction of half its height.
    private const float StageHeightFraction = 0.23f, WideWindowStageHeightFraction = -0.345f;

    private const float MaxHeightToWidthRatioWithNormalView = 1.5f, WideWindowCameraHalfHeight = 0.53f;
    private const int IdleAnimationParameter = 50;
    private const float MinSecondsToReadPrice = 0.3f;

    private readonly CharacterRingRotation ringRotation = new();
    private readonly float ringRadius = 1, cameraDistance = 3; // fields because programs that use the old names (given/) change them
    private readonly int characterCount = PlayableCharacter.All.Length;
    private SceneObject[] characters = [];
    private Animator[] animators = [];
    private SceneObject? cameraObject;

    private int lastOwnedFrontCharacterIndex; // the last character in front that the player owns

    private Deadline priceReadingDeadline;

    // The last touch, even if it has ended. The position is in pixels from the lower left corner.
    private Vector2 touchPosition;
    private TouchPhase touchPhase = TouchPhase.Ended;

    public IReadOnlyList<SceneObject> Characters => characters;
    public Camera? Camera { get; private set; }

    /// <summary>The character in front.</summary>
    public int FrontCharacterIndex { get; private set; }

    /// <summary>The character with which the player runs.</summary>
    public int PlayersCharacterIndex { get; private set; }

    public bool IsFirstCharacterInFront => FrontCharacterIndex <= 0;
    public bool IsLastCharacterInFront => FrontCharacterIndex >= characterCount - 1;

    private bool HasSpaceBesideMenu => screens.CharacterMenuScreen.Object.Get<Canvas>()!.HasSideSpace;

    // ---- Creating the ring

    /// <summary>Creates the characters and the camera, and gives the hero the model of the character that the player selected last.</summary>
    public void CreateCharactersAndCamera()
    {
        playableCharacters.LoadNames();
        characters = [.. Enumerable.Range(0, characterCount).Select(CreateCharacter)];
        animators = [.. characters.Select(static character => character.Get<Animator>()!)];
        CreateCamera();
        PlayersCharacterIndex = ownedCharacters.LoadSelectedCharacterIndex();
        lastOwnedFrontCharacterIndex = FrontCharacterIndex = PlayersCharacterIndex;
        ringRotation.SetFrontCharacter(PlayersCharacterIndex);
        playableCharacters.ChooseCharacter(PlayersCharacterIndex);
        SaveData.Save();
    }

    private SceneObject CreateCharacter(int characterIndex)
    {
        SceneObject character = CharacterFigure.Create(
            PlayableCharacter.All[characterIndex].ModelNumber, ScreenConstants.MenuCharacterAnimationControllerPath);
        character.Name = $"option_{characterIndex}";
        CharacterFigure.SetLayerOfChildren(character, ScreenConstants.CharacterMenuLayerName);
        character.Position = GetPointOnCircle(CharacterRingRotation.GetCharacterAngleDegrees(characterIndex), ringRadius, RingFloorHeight);
        character.EulerAngles = new(0, 180 - CharacterRingRotation.DegreesBetweenCharacters * characterIndex, 0);
        character.LocalScale += new Vector3(0.085f);
        character.IsActive = false;
        return character;
    }

    private static Vector3 GetPointOnCircle(float degrees, float radius, float height)
    {
        (float sin, float cos) = MathF.SinCos(degrees * WorldSpace.RadiansPerDegree);
        return new(cos * radius, height, sin * radius);
    }

    private void CreateCamera()
    {
        cameraObject = new("s_3dcam") { Position = new(2.7427f, RingCameraHeight, -2.3f), IsActive = false };
        Camera = new()
        {
            Background = CameraBackground.Nothing, OrthographicHalfHeight = 1, NearPlaneDistance = 0.3f, FarPlaneDistance = 2.8f,
            LayerMask = CharacterFigure.GetLayerBit(ScreenConstants.CharacterMenuLayerName) | CharacterFigure.GetLayerBit("UI"),
        };
        cameraObject.Add(Camera);
    }

    // ---- Opening and closing the menu

    /// <summary>Prepares the ring before the menu opens. Without an index, the character with which the player runs is in front.</summary>
    public void PrepareMenu(int? newFrontCharacterIndex)
    {
        lastOwnedFrontCharacterIndex = PlayersCharacterIndex;
        foreach (SceneObject character in characters) character.LocalScale = new(1.085f);
        FrontCharacterIndex = newFrontCharacterIndex ?? PlayersCharacterIndex;
        if (ownedCharacters.Contains(FrontCharacterIndex)) PlayersCharacterIndex = lastOwnedFrontCharacterIndex = FrontCharacterIndex;
    }

    public void Show()
    {
        cameraObject?.IsActive = true;
        ringRotation.SetFrontCharacter(FrontCharacterIndex);
        UpdateCameraAndCharacters();
    }

    public void Hide()
    {
        cameraObject?.IsActive = false;
        foreach (SceneObject character in characters) character.IsActive = false;
    }

    /// <summary>Turns the ring back to the character with which the player runs, because the player may not own the character in front.</summary>
    public void TurnToPlayersCharacter()
    {
        FrontCharacterIndex = lastOwnedFrontCharacterIndex;
        ringRotation.SetFrontCharacter(PlayersCharacterIndex);
    }

    /// <summary>Lets the player run with a character that the player has just bought.</summary>
    public void SelectBoughtCharacter(int characterIndex) => PlayersCharacterIndex = lastOwnedFrontCharacterIndex = characterIndex;

    /// <summary>Gives the hero the model of the character that the player has selected in the ring, and saves the selection.</summary>
    public void SaveSelection()
    {
        if (PlayersCharacterIndex != playableCharacters.CurrentIndex) playableCharacters.ChooseCharacter(PlayersCharacterIndex);
        SaveData.Set(Constants.SelectedCharacterKey, PlayersCharacterIndex);
        SaveData.Save();
    }

    // ---- Turning the ring

    public bool CanPlayerTurnRing { get; private set; }

    /// <summary>Called in every frame of the menu. The player can't turn the ring while a dialog covers the menu, or coins are flying.</summary>
    public void OnMenuUpdated(bool isTurningBlocked) => CanPlayerTurnRing = !isTurningBlocked;

    /// <summary>
    /// Whether the ring is turning to another character. Until it arrives there, the menu shows the name and price of the previous one.
    /// </summary>
    public bool IsTurning => ringRotation.IsTurningToAnotherCharacter;

    /// <summary>Whether the character in front has changed so recently that the player can't have read its name and price yet.</summary>
    public bool HasFrontCharacterJustChanged => IsTurning || !priceReadingDeadline.HasPassed;

    /// <summary>Turns the ring by a number of characters, or back if it is negative. There may be no other character in that direction.</summary>
    public void TurnByCharacters(int characterSteps)
    {
        if (ringRotation.TryTurnByCharacters(characterSteps, Clock.SceneTime)) sounds.PlayClick();
    }

    /// <summary>Updates the ring for each touch of a frame, because a click can begin and end in the same frame.</summary>
    public void HandleTouches()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            (touchPosition, touchPhase) = (Input.Touches[i].Position, Input.Touches[i].Phase);
            Update();
        }
        if (Input.Touches.Count == 0) Update();
    }

    private void Update()
    {
        if (screens.CurrentScreen != GameScreen.CharacterMenu || cameraObject is not { IsVisible: true }) return;
        if (CanPlayerTurnRing) PlayersCharacterIndex = FollowTouchAndGetOwnedCharacter(touchPosition.X, Screen.Height - touchPosition.Y, touchPhase);
        else UpdateCameraAndCharacters(); // the window can also be resized while a dialog covers the ring
    }

    private void UpdateCameraAndCharacters()
    {
        PlaceCamera();
        UpdateCharacters();
    }

    // Updates the ring for one frame. The touch is in pixels from the upper left corner. Returns the owned character that was in front last.
    private int FollowTouchAndGetOwnedCharacter(float touchPixelX, float touchPixelY, TouchPhase phase)
    {
        PlaceCamera();
        if (!screens.MoreGamesPage.IsOpen)
        {
            bool isInArea = IsInDragArea(touchPixelX, touchPixelY);
            bool wasTapped = ringRotation.UpdateAndDetectTap(phase, touchPixelX, isInArea, Clock.SceneTime, Clock.DeltaTime);
            if (wasTapped) TurnToTappedCharacter(touchPixelX);
        }
        int newFrontIndex = CharacterRingRotation.GetNearestCharacterIndex(ringRotation.CameraAngleDegrees);
        if (newFrontIndex != FrontCharacterIndex)
        {
            FrontCharacterIndex = newFrontIndex;
            priceReadingDeadline = Deadline.FromNow(MinSecondsToReadPrice);
        }
        UpdateCharacters();
        ScaleCharacters();
        if (ownedCharacters.Contains(FrontCharacterIndex)) lastOwnedFrontCharacterIndex = FrontCharacterIndex;
        return lastOwnedFrontCharacterIndex;
    }

    private void TurnToTappedCharacter(float tapPixelX)
    {
        float ringOffset = (tapPixelX - Screen.Width / 2f) / (Screen.Height / 2f) * Camera!.OrthographicHalfHeight / ringRadius;
        float tappedAngle = ringRotation.CameraAngleDegrees + MathF.Asin(Math.Clamp(ringOffset, -1, 1)) / WorldSpace.RadiansPerDegree;
        int characterIndex = CharacterRingRotation.GetNearestCharacterIndex(tappedAngle);
        bool isVisible = characters.ElementAtOrDefault(characterIndex) is { IsActive: true };
        if (isVisible) TurnByCharacters(characterIndex - CharacterRingRotation.GetNearestCharacterIndex(ringRotation.CameraAngleDegrees));
    }

    // Whether a touch at this position can turn the ring. In a narrow window, the areas of the arrow buttons are excluded.
    // If x is below 0 or above Screen.Width, the touch is beside the portrait area in which the panels are.
    private bool IsInDragArea(float pixelX, float pixelY) =>
        (pixelX > LayoutUnits.ScaleX(30) && pixelX < LayoutUnits.ScaleX(270) || pixelX < 0 || pixelX > Screen.Width || HasSpaceBesideMenu)
        && pixelY > LayoutUnits.ScaleY(50) && pixelY < LayoutUnits.ScaleY(HasSpaceBesideMenu ? 330 : 175);

    // ---- Drawing the ring

    private void PlaceCamera()
    {
        // Show a larger area in a narrow window, because the characters at the sides would cover the arrow buttons otherwise.
        float halfHeight = Math.Max(1, Screen.Height / (MaxHeightToWidthRatioWithNormalView * Screen.Width));
        float stageHeightFraction = StageHeightFraction;
        if (HasSpaceBesideMenu)
        {
            halfHeight = WideWindowCameraHalfHeight;
            stageHeightFraction = WideWindowStageHeightFraction;
        }
        // Move the camera up or down, so that the characters still stand on the stage of the background picture.
        float cameraOffset = halfHeight * stageHeightFraction - StageHeightFraction;
        Camera!.OrthographicHalfHeight = halfHeight;
        cameraObject!.Position = GetPointOnCircle(ringRotation.CameraAngleDegrees, cameraDistance, RingCameraHeight - cameraOffset);
        cameraObject.LookAt(new(0, RingCameraTargetHeight - cameraOffset, 0));
    }

    private void UpdateCharacters()
    {
        float visibleAngle = Canvas.IsWindowWide ? WideWindowMaxVisibleAngleDegrees : MaxVisibleAngleDegrees;
        for (int characterIndex = 0; characterIndex < animators.Length; characterIndex++)
        {
            // Characters at the sides and at the back are hidden, because they would cover the town in the background picture.
            float angleToFront = MathF.Abs(ringRotation.CameraAngleDegrees - CharacterRingRotation.GetCharacterAngleDegrees(characterIndex));
            characters[characterIndex].IsActive = angleToFront < visibleAngle;
            animators[characterIndex].SetParameter("animate", characterIndex == FrontCharacterIndex ? characterIndex : IdleAnimationParameter);
        }
    }

    private void ScaleCharacters()
    {
        float? frontCharacterScale = CharacterRingRotation.GetCharacterScale(ringRotation.CameraAngleDegrees, FrontCharacterIndex);
        if (frontCharacterScale is { } scale)
        {
            characters[FrontCharacterIndex].LocalScale = new(scale);
            return;
        }
        foreach (SceneObject character in characters) character.LocalScale = Vector3.One;
    }
}
