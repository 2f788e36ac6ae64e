using System.Numerics;
using Engine;

namespace Game;

// Ring of characters in the character menu. It is far below the town, so that no camera sees both. GetModelNumber converts a ring index to a
// model number.
public sealed partial class GameView
{
    private const float RingCameraHeight = -1000.4f, RingCameraTargetHeight = -1000.49f, RingFloorHeight = -1000.23f;

    // Characters that are more than this many degrees away from the front of the ring are hidden.
    private const float MaxVisibleAngleDegrees = 35, WideWindowMaxVisibleAngleDegrees = 50;

    // The height of the stage on which the characters stand, measured from the middle of the background picture, as a fraction of half its height.
    private const float StageHeightFraction = 0.23f, WideWindowStageHeightFraction = -0.345f;

    private const float MaxNormalHeightToWidthRatio = 1.5f, WideWindowCameraHalfHeight = 0.53f;
    private const int IdleAnimationIndex = 50;
    private const float PriceReadingSeconds = 0.3f;

    private static CharacterRing characterRing = new();
    private static Deadline priceReadingDeadline;

    internal static SceneObject[] RingCharacters = [];
    private static Animator[] ringAnimators = [];
    private static SceneObject? ringCameraObject;
    internal static Camera? RingCamera;
    internal static int CharacterCount = 13;
    private static float ringRadius = 1, ringCameraDistance = 3;

    /// <summary>
    /// The ring indices of three characters: the one in front, the last one in front that the player owns, and the one with which the player runs.
    /// </summary>
    internal static int FrontCharacterIndex, SelectedCharacterIndex, PlayerCharacterIndex;

    /// <summary>For each character in the ring, whether the player owns it.</summary>
    internal static bool[] IsCharacterOwned = [];

    /// <summary>The current price of each character. The index is the model number.</summary>
    internal static int[] CurrentCharacterPrices = [];

    internal static string[] CharacterNames = [];

    /// <summary>Whether the stored list of characters comes from an early version of the game, which had only five characters.</summary>
    private static bool hasOldCharacterList;

    internal static bool CanTurnCharacterRing;

    private static bool HasSpaceBesideMenu => CharacterMenuPanel.Get<Canvas>()!.HasSideSpace;

    internal static int GetModelNumber(int position) => OwnedCharacters.ModelNumbersByRingIndex[position];

    // ---- Creating the ring

    /// <summary>Creates the ring of characters and its camera, and gives the hero the model of the character that the player selected last.</summary>
    internal static void CreateCharacterRing()
    {
        CurrentCharacterPrices = [.. CharacterPrices.ByModelNumber];
        SetCharacterNames();
        RingCharacters = [.. Enumerable.Range(0, CharacterCount).Select(CreateRingCharacter)];
        ringAnimators = [.. RingCharacters.Select(static character => character.Get<Animator>()!)];
        CreateRingCamera();
        LoadOwnedCharacters();
        Hero.Characters.Choose(PlayerCharacterIndex);
        SaveData.GetInstance().Save();
    }

    internal static void SetCharacterNames() => CharacterNames =
    [
        "", Constants.SwiftSuzy, Constants.BigBob, Constants.SuperAgile, Constants.Mercurial, Constants.MoreStamina,
        Constants.Gifted, Constants.ThiefBuster, Constants.Classic, Constants.Athletic, Constants.RoboChaser,
        Constants.Champion, Constants.SpecialOne,
    ];

    private static SceneObject CreateRingCharacter(int ringIndex)
    {
        SceneObject character = CharacterFigure.Create(GetModelNumber(ringIndex), Constants.MenuControllerPath);
        character.Name = $"option_{ringIndex}";
        CharacterFigure.SetLayerOfChildren(character, Constants.CharacterMenuLayer);
        character.Position = GetPointOnCircle(CharacterRing.GetCharacterAngle(ringIndex), ringRadius, RingFloorHeight);
        character.Angles = new(0, 180 - CharacterRing.DegreesBetweenCharacters * ringIndex, 0);
        character.LocalScale += new Vector3(0.085f);
        character.IsActive = false;
        return character;
    }

    private static Vector3 GetPointOnCircle(float degrees, float radius, float height)
    {
        (float sin, float cos) = MathF.SinCos(degrees * WorldSpace.RadiansPerDegree);
        return new(cos * radius, height, sin * radius);
    }

    private static void CreateRingCamera()
    {
        ringCameraObject = new("s_3dcam") { Position = new(2.7427f, RingCameraHeight, -2.3f), IsActive = false };
        RingCamera = new()
        {
            Background = CameraBackground.Nothing, OrthographicHalfHeight = 1, NearDistance = 0.3f, FarDistance = 2.8f,
            LayerMask = CharacterFigure.GetLayerBit(Constants.CharacterMenuLayer) | CharacterFigure.GetLayerBit("UI"),
        };
        ringCameraObject.Add(RingCamera);
    }

    // ---- The characters that the player owns

    private static void LoadOwnedCharacters()
    {
        SaveData store = SaveData.GetInstance();
        string storedList = store.GetOrAdd(Constants.OwnedCharactersKey, OwnedCharacters.Format(OwnedCharacters.Parse("")));
        ReadOwnedCharacters();
        int storedSelection = store.GetOrAdd(Constants.SelectedCharacterKey, 0);
        hasOldCharacterList = OwnedCharacters.IsOldFormat(storedList);
        PlayerCharacterIndex = OwnedCharacters.GetSelectedRingIndex(storedSelection, hasOldCharacterList, IsCharacterOwned);
        if (PlayerCharacterIndex != storedSelection) store.Set(Constants.SelectedCharacterKey, PlayerCharacterIndex);
        SelectedCharacterIndex = FrontCharacterIndex = PlayerCharacterIndex;
        characterRing.SetFrontCharacter(PlayerCharacterIndex);
    }

    /// <summary>Reads which characters the player owns. If the stored list is too short or damaged, replaces it with a valid one.</summary>
    internal static void ReadOwnedCharacters()
    {
        SaveData store = SaveData.GetInstance();
        string storedList = store.Get(Constants.OwnedCharactersKey, "");
        IsCharacterOwned = OwnedCharacters.Parse(storedList);
        string completeList = OwnedCharacters.Format(IsCharacterOwned);
        if (storedList != completeList) store.Set(Constants.OwnedCharactersKey, completeList);
    }

    /// <summary>Turns the ring back to the character with which the player runs, because the player may not own the character in front.</summary>
    internal static void TurnToPlayersCharacter()
    {
        FrontCharacterIndex = SelectedCharacterIndex;
        characterRing.SetFrontCharacter(PlayerCharacterIndex);
    }

    /// <summary>Gives the hero the model of the character that the player has selected in the ring, and saves the selection.</summary>
    internal static void SaveSelectedCharacter()
    {
        if (PlayerCharacterIndex != Hero.Characters.CurrentIndex) Hero.Characters.Choose(PlayerCharacterIndex);
        SaveData.GetInstance().Set(Constants.SelectedCharacterKey, PlayerCharacterIndex);
        SaveData.GetInstance().Save();
    }

    // ---- Turning the ring

    /// <summary>Puts the character with which the player runs in front. Called before the character menu opens.</summary>
    internal static void PutPlayersCharacterInFront()
    {
        SelectedCharacterIndex = FrontCharacterIndex = PlayerCharacterIndex;
        foreach (SceneObject character in RingCharacters) character.LocalScale = new(1.085f);
    }

    internal static void SetCharacterRingVisible(bool isVisible)
    {
        SetVisible(ringCameraObject, isVisible);
        if (!isVisible)
        {
            foreach (SceneObject character in RingCharacters) character.IsActive = false;
            return;
        }
        characterRing.SetFrontCharacter(FrontCharacterIndex);
        UpdateCharacterRingView();
    }

    private static void UpdateCharacterRingView()
    {
        PlaceRingCamera();
        UpdateRingCharacters();
    }

    /// <summary>
    /// Updates the ring for one frame. The touch is in pixels from the upper left corner. Returns the ring index of the owned character that was in
    /// front last.
    /// </summary>
    private static int MoveCharacterRing(float touchX, float touchY, TouchPhase touchPhase)
    {
        PlaceRingCamera();
        if (!IsCharacterRingCovered())
        {
            bool isInArea = IsInRingDragArea(touchX, touchY);
            bool wasTapped = characterRing.UpdateAndDetectTap(touchPhase, touchX, isInArea, Hero.GameTime, Clock.DeltaTime);
            if (wasTapped) TurnToTappedCharacter(touchX);
        }
        int frontIndex = CharacterRing.GetNearestCharacterIndex(characterRing.CameraAngle);
        if (frontIndex != FrontCharacterIndex)
        {
            FrontCharacterIndex = frontIndex;
            priceReadingDeadline = Deadline.FromNow(PriceReadingSeconds);
        }
        UpdateRingCharacters();
        ScaleRingCharacters();
        if (IsCharacterOwned[FrontCharacterIndex]) SelectedCharacterIndex = FrontCharacterIndex;
        return SelectedCharacterIndex;
    }

    private static bool IsCharacterRingCovered() => IsFriendListOpen || IsMoreGamesPageOpen || IsCreditsDialogOpen;

    private static void TurnToTappedCharacter(float tapX)
    {
        float ringOffset = (tapX - Screen.Width / 2f) / (Screen.Height / 2f) * RingCamera!.OrthographicHalfHeight / ringRadius;
        float tappedAngle = characterRing.CameraAngle + MathF.Asin(Math.Clamp(ringOffset, -1, 1)) / WorldSpace.RadiansPerDegree;
        int ringIndex = CharacterRing.GetNearestCharacterIndex(tappedAngle);
        bool isVisible = RingCharacters.ElementAtOrDefault(ringIndex) is { IsActive: true };
        if (isVisible) CharacterMenuScreen.TurnCharacterRing(ringIndex - CharacterRing.GetNearestCharacterIndex(characterRing.CameraAngle));
    }

    // Whether a touch at this position can turn the ring. In a narrow window, the areas of the arrow buttons are excluded.
    // If x is below 0 or above Screen.Width, the touch is beside the portrait area in which the panels are.
    private static bool IsInRingDragArea(float x, float y) =>
        (x > LayoutUnits.ScaleX(30) && x < LayoutUnits.ScaleX(270) || x < 0 || x > Screen.Width || HasSpaceBesideMenu)
        && y > LayoutUnits.ScaleY(50) && y < LayoutUnits.ScaleY(HasSpaceBesideMenu ? 330 : 175);

    /// <summary>
    /// Turns the ring by a number of characters, or back if it is negative. Returns false if there is no other character in that direction.
    /// </summary>
    internal static bool TryTurnCharacterRing(int characterSteps) => characterRing.TryTurnByCharacters(characterSteps, Hero.GameTime);

    /// <summary>
    /// Whether the ring is turning to another character. Until it arrives there, the menu shows the name and price of the previous one.
    /// </summary>
    internal static bool IsRingTurning => characterRing.IsTurningToAnotherCharacter;

    /// <summary>Whether the character in front has changed so recently that the player can't have read its name and price yet.</summary>
    internal static bool HasFrontCharacterJustChanged => IsRingTurning || !priceReadingDeadline.HasPassed;

    private static void PlaceRingCamera()
    {
        // Show a larger area in a narrow window, because the characters at the sides would cover the arrow buttons otherwise.
        float halfHeight = Math.Max(1, Screen.Height / (MaxNormalHeightToWidthRatio * Screen.Width)), stageHeightFraction = StageHeightFraction;
        if (HasSpaceBesideMenu)
        {
            halfHeight = WideWindowCameraHalfHeight;
            stageHeightFraction = WideWindowStageHeightFraction;
        }
        // Move the camera up or down, so that the characters still stand on the stage of the background picture.
        float cameraOffset = halfHeight * stageHeightFraction - StageHeightFraction;
        RingCamera!.OrthographicHalfHeight = halfHeight;
        ringCameraObject!.Position = GetPointOnCircle(characterRing.CameraAngle, ringCameraDistance, RingCameraHeight - cameraOffset);
        ringCameraObject.LookAt(new(0, RingCameraTargetHeight - cameraOffset, 0));
    }

    private static void UpdateRingCharacters()
    {
        float visibleAngle = HasSpaceBesideMenu ? WideWindowMaxVisibleAngleDegrees : MaxVisibleAngleDegrees;
        for (int ringIndex = 0; ringIndex < ringAnimators.Length; ringIndex++)
        {
            // Characters at the sides and at the back are hidden, because they would cover the town in the background picture.
            RingCharacters[ringIndex].IsActive = MathF.Abs(characterRing.CameraAngle - CharacterRing.GetCharacterAngle(ringIndex)) < visibleAngle;
            ringAnimators[ringIndex].SetParameter("animate", ringIndex == FrontCharacterIndex ? ringIndex : IdleAnimationIndex);
        }
    }

    private static void ScaleRingCharacters()
    {
        float? frontCharacterScale = CharacterRing.GetCharacterScale(characterRing.CameraAngle, FrontCharacterIndex);
        if (frontCharacterScale is { } scale)
        {
            RingCharacters[FrontCharacterIndex].LocalScale = new(scale);
            return;
        }
        foreach (SceneObject character in RingCharacters) character.LocalScale = Instance.Object.LocalScale;
    }
}
