using System.Numerics;
using Engine;

namespace Game;

// Ring of characters in the character menu. It is far below the town, so that no camera sees both. charDisplayMapping converts a ring index to a
// model number.
public sealed partial class QEL_GameView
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

#nullable disable annotations
    public static SceneObject MenuScreenCanvas, pOnGUI_3dObj_Camera;
    public static SceneObject[] pOnGui_3dObj_Hero;
    public static bool is3dObjNeeded;
#nullable restore annotations

    public static SceneObject[] characters_List = [];
    public static Animator[] CS_hero_anim = [];
    public static SceneObject? heroSelection_onGUICam;
    public static Camera? HS_selectionCamera;
    public static int array_size = 13;
    public static float characters_circle_radius = 1, camera_circle_radius = 3;

    /// <summary>
    /// The ring indices of three characters: the one in front, the last one in front that the player owns, and the one with which the player runs.
    /// </summary>
    public static int centre_character, selected_character, playing_character;

    /// <summary>A flag for each character in the ring: 1 if the player owns it, otherwise 0.</summary>
    public static int[] ready_character_idx = [];

    /// <summary>The current price of each character. The index is the model number.</summary>
    public static int[] Character_Buy_Coins = [];

    public static string[] Character_DisplayString = [];

    /// <summary>Whether the stored list of characters comes from an early version of the game, which had only five characters.</summary>
    public static bool canUpgradeCharPref;

    public static bool canScrollInMenuScreen;

    private static bool HasSpaceBesideMenu => MenuScreenCanvas.Get<Canvas>()!.HasSideSpace;

    public static int charDisplayMapping(int position) => OwnedCharacters.ModelNumbersByRingIndex[position];

    // ---- Creating the ring

    /// <summary>Creates the ring of characters and its camera, and gives the hero the model of the character that the player selected last.</summary>
    public static void InstantiateCharacter_select()
    {
        Character_Buy_Coins = [.. CharacterPrices.ByModelNumber];
        SetCharacterNames();
        characters_List = [.. Enumerable.Range(0, array_size).Select(CreateRingCharacter)];
        CS_hero_anim = [.. characters_List.Select(static character => character.Get<Animator>()!)];
        CreateRingCamera();
        LoadOwnedCharacters();
        pHero.changeCharacter(playing_character);
        QEL_Preference.getInstance()._SaveAll();
    }

    internal static void SetCharacterNames() => Character_DisplayString =
    [
        "", QEL_Constants.SwiftSuzy, QEL_Constants.bigBob, QEL_Constants.SuperAgile, QEL_Constants.Mercurial, QEL_Constants.MoreStamina,
        QEL_Constants.Gifted, QEL_Constants.ThiefBuster, QEL_Constants.Classic, QEL_Constants.Athletic, QEL_Constants.RoboChaser,
        QEL_Constants.Champion, QEL_Constants.SpecialOne,
    ];

    private static SceneObject CreateRingCharacter(int ringIndex)
    {
        SceneObject character = CharacterFigure.Create(charDisplayMapping(ringIndex), QEL_Constants.Path_Controller_Menu);
        character.Name = $"option_{ringIndex}";
        QEL_Hero.setLayerToAllChildrens(character, QEL_Constants.layer_selection);
        character.Position = GetPointOnCircle(CharacterRing.GetCharacterAngle(ringIndex), characters_circle_radius, RingFloorHeight);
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
        heroSelection_onGUICam = new("s_3dcam") { Position = new(2.7427f, RingCameraHeight, -2.3f), IsActive = false };
        HS_selectionCamera = new()
        {
            Background = CameraBackground.Nothing, OrthographicHalfHeight = 1, NearDistance = 0.3f, FarDistance = 2.8f,
            LayerMask = GetLayerBit(QEL_Constants.layer_selection) | GetLayerBit("UI"),
        };
        heroSelection_onGUICam.Add(HS_selectionCamera);
    }

    // ---- The characters that the player owns

    private static void LoadOwnedCharacters()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        string storedList = store.GetOrAdd(QEL_Constants.playerPref_hero_purchase, OwnedCharacters.FormatOwnedFlags(OwnedCharacters.ReadOwnedFlags("")));
        CloudCharacter_Update();
        int storedSelection = store.GetOrAdd(QEL_Constants.playerPref_hero_menu, 0);
        canUpgradeCharPref = OwnedCharacters.IsOldFormat(storedList);
        playing_character = OwnedCharacters.GetSelectedRingIndex(storedSelection, canUpgradeCharPref, ready_character_idx);
        if (playing_character != storedSelection) store._Set(QEL_Constants.playerPref_hero_menu, playing_character);
        selected_character = centre_character = playing_character;
        characterRing.SetFrontCharacter(playing_character);
    }

    /// <summary>Reads which characters the player owns. If the stored list is too short or damaged, replaces it with a valid one.</summary>
    public static void CloudCharacter_Update()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        string storedList = store._Get(QEL_Constants.playerPref_hero_purchase, "");
        ready_character_idx = OwnedCharacters.ReadOwnedFlags(storedList);
        string completeList = OwnedCharacters.FormatOwnedFlags(ready_character_idx);
        if (storedList != completeList) store._Set(QEL_Constants.playerPref_hero_purchase, completeList);
    }

    /// <summary>Turns the ring back to the character with which the player runs, because the player may not own the character in front.</summary>
    internal static void TurnToPlayersCharacter()
    {
        centre_character = selected_character;
        characterRing.SetFrontCharacter(playing_character);
    }

    /// <summary>Gives the hero the model of the character that the player has selected in the ring, and saves the selection.</summary>
    internal static void SaveSelectedCharacter()
    {
        if (playing_character != pHero.nHeroIndex) pHero.changeCharacter(playing_character);
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_hero_menu, playing_character);
        QEL_Preference.getInstance()._SaveAll();
    }

    // ---- Turning the ring

    /// <summary>Puts the character with which the player runs in front. Called before the character menu opens.</summary>
    internal static void PutPlayersCharacterInFront()
    {
        selected_character = centre_character = playing_character;
        foreach (SceneObject character in characters_List) character.LocalScale = new(1.085f);
    }

    internal static void SetCharacterRingVisible(bool isVisible)
    {
        SetVisible(heroSelection_onGUICam, isVisible);
        if (!isVisible)
        {
            foreach (SceneObject character in characters_List) character.IsActive = false;
            return;
        }
        characterRing.SetFrontCharacter(centre_character);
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
    public static int character_Selection_movement(float selectX, float selectY, int touchPhase)
    {
        PlaceRingCamera();
        if (!IsCharacterRingCovered())
        {
            bool isInArea = IsInRingDragArea(selectX, selectY);
            bool wasTapped = characterRing.UpdateAndDetectTap((TouchPhase)touchPhase, selectX, isInArea, QEL_Hero.GameTime, Clock.DeltaTime);
            if (wasTapped) TurnToTappedCharacter(selectX);
        }
        int frontIndex = CharacterRing.GetNearestCharacterIndex(characterRing.CameraAngle);
        if (frontIndex != centre_character)
        {
            centre_character = frontIndex;
            priceReadingDeadline = Deadline.FromNow(PriceReadingSeconds);
        }
        UpdateRingCharacters();
        ScaleRingCharacters();
        if (ready_character_idx[centre_character] == 1) selected_character = centre_character;
        return selected_character;
    }

    private static bool IsCharacterRingCovered() =>
        bLeaderBoardbtnClick || bFBbtnClick || bGoogleLbbtnClick || bHS_allshare || bHS_moregames || bHS_about;

    private static void TurnToTappedCharacter(float tapX)
    {
        float ringOffset = (tapX - Screen.Width / 2f) / (Screen.Height / 2f) * HS_selectionCamera!.OrthographicHalfHeight / characters_circle_radius;
        float tappedAngle = characterRing.CameraAngle + MathF.Asin(Math.Clamp(ringOffset, -1, 1)) / WorldSpace.RadiansPerDegree;
        int ringIndex = CharacterRing.GetNearestCharacterIndex(tappedAngle);
        bool isVisible = characters_List.ElementAtOrDefault(ringIndex) is { IsActive: true };
        if (isVisible) MenuScreenManager.TurnCharacterRing(ringIndex - CharacterRing.GetNearestCharacterIndex(characterRing.CameraAngle));
    }

    // Whether a touch at this position can turn the ring. In a narrow window, the areas of the arrow buttons are excluded.
    // If x is below 0 or above Screen.Width, the touch is beside the portrait area in which the panels are.
    private static bool IsInRingDragArea(float x, float y) =>
        (x > QEL_UIcommonFunc.ScaleX(30) && x < QEL_UIcommonFunc.ScaleX(270) || x < 0 || x > Screen.Width || HasSpaceBesideMenu)
        && y > QEL_UIcommonFunc.ScaleY(50) && y < QEL_UIcommonFunc.ScaleY(HasSpaceBesideMenu ? 330 : 175);

    /// <summary>
    /// Turns the ring by a number of characters, or back if it is negative. Returns false if there is no other character in that direction.
    /// </summary>
    internal static bool TryTurnCharacterRing(int characterSteps) => characterRing.TryTurnByCharacters(characterSteps, QEL_Hero.GameTime);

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
        HS_selectionCamera!.OrthographicHalfHeight = halfHeight;
        heroSelection_onGUICam!.Position = GetPointOnCircle(characterRing.CameraAngle, camera_circle_radius, RingCameraHeight - cameraOffset);
        heroSelection_onGUICam.LookAt(new(0, RingCameraTargetHeight - cameraOffset, 0));
    }

    private static void UpdateRingCharacters()
    {
        float visibleAngle = HasSpaceBesideMenu ? WideWindowMaxVisibleAngleDegrees : MaxVisibleAngleDegrees;
        for (int ringIndex = 0; ringIndex < CS_hero_anim.Length; ringIndex++)
        {
            // Characters at the sides and at the back are hidden, because they would cover the town in the background picture.
            characters_List[ringIndex].IsActive = MathF.Abs(characterRing.CameraAngle - CharacterRing.GetCharacterAngle(ringIndex)) < visibleAngle;
            CS_hero_anim[ringIndex].SetParameter("animate", ringIndex == centre_character ? ringIndex : IdleAnimationIndex);
        }
    }

    private static void ScaleRingCharacters()
    {
        float? frontCharacterScale = CharacterRing.GetCharacterScale(characterRing.CameraAngle, centre_character);
        if (frontCharacterScale is { } scale)
        {
            characters_List[centre_character].LocalScale = new(scale);
            return;
        }
        foreach (SceneObject character in characters_List) character.LocalScale = inst.Object.LocalScale;
    }
}
