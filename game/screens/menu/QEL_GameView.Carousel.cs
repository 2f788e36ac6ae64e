using System.Numerics;
using Engine;

namespace Game;

// The ring of characters in the menu. It is far below the town, and each character looks outwards. A character has two
// numbers: his position in the ring and the number of his model. charDisplayMapping converts the first to the second.
public sealed partial class QEL_GameView
{
    private const float RingCameraHeight = -1000.4f, RingCameraTargetHeight = -1000.49f, RingFloorHeight = -1000.23f;
    private const float VisibleAngle = 35, WideVisibleAngle = 50;
    private const float NarrowWindowRatio = 1.5f, StageAboveMiddle = 0.23f;
    private const float WideCameraHalfHeight = 0.53f, WideStageAboveMiddle = -0.345f;
    private const int IdleAnimation = 50;
    private const float ReadingSeconds = 0.3f;

    private static Ring ring = new();
    private static float frontChangeTime;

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

    /// <summary>Positions in the ring: the character in front, the last one in front that the player owns, and the one with which he runs.</summary>
    public static int centre_character, selected_character, playing_character;

    /// <summary>1 for each character that the player owns, by position in the ring.</summary>
    public static int[] ready_character_idx = [];

    /// <summary>The current price of each character, by the number of the model.</summary>
    public static int[] Character_Buy_Coins = [];

    public static string[] Character_DisplayString = [];

    /// <summary>Whether the player's characters were stored by an early version of the game, which had only five.</summary>
    public static bool canUpgradeCharPref;

    public static bool canScrollInMenuScreen;

    private static bool HasMenuSideRoom => MenuScreenCanvas.Get<Canvas>()!.HasSideRoom;

    public static int charDisplayMapping(int position) => OwnedCharacters.ModelByPosition[position];

    // ---- Creating the ring

    /// <summary>Creates all characters of the ring, and gives the hero the look of the one with which the player ran last.</summary>
    public static void InstantiateCharacter_select()
    {
        Character_Buy_Coins = [.. CharacterPrices.Normal];
        setCharacterNames();
        characters_List = [.. Enumerable.Range(0, array_size).Select(createRingCharacter)];
        CS_hero_anim = [.. characters_List.Select(static one => one.Get<Animator>()!)];
        createRingCamera();
        loadOwnedCharacters();
        pHero.changeCharacter(playing_character);
        QEL_Preference.getInstance()._SaveAll();
    }

    internal static void setCharacterNames() => Character_DisplayString =
    [
        "", QEL_Constants.SwiftSuzy, QEL_Constants.bigBob, QEL_Constants.SuperAgile, QEL_Constants.Mercurial, QEL_Constants.MoreStamina,
        QEL_Constants.Gifted, QEL_Constants.ThiefBuster, QEL_Constants.Classic, QEL_Constants.Athletic, QEL_Constants.RoboChaser,
        QEL_Constants.Champion, QEL_Constants.SpecialOne,
    ];

    private static SceneObject createRingCharacter(int place)
    {
        SceneObject made = Content.Prefab(QEL_Constants.Path_Hero_Prefab + charDisplayMapping(place))!.Create();
        made.Name = $"option_{place}";
        QEL_Hero.setLayerToAllChildrens(made, QEL_Constants.layer_selection);
        (made.Position, made.Angles) = (getPointOnCircle(Ring.AngleOf(place), characters_circle_radius, RingFloorHeight), new(0, 180 - Ring.AngleSpacing * place, 0));
        made.LocalScale += new Vector3(0.085f);
        Animator body = made.Get<Animator>()!;
        (body.ControllerPath, body.HasRootMotion) = (QEL_Constants.Path_Controller_Menu, false);
        made.IsActive = false;
        return made;
    }

    private static Vector3 getPointOnCircle(float degrees, float radius, float height)
    {
        (float sin, float cos) = MathF.SinCos(degrees * WorldSpace.RadiansPerDegree);
        return new(cos * radius, height, sin * radius);
    }

    private static void createRingCamera()
    {
        heroSelection_onGUICam = new("s_3dcam") { Position = new(2.7427f, RingCameraHeight, -2.3f), IsActive = false };
        HS_selectionCamera = new()
        {
            Background = CameraBackground.Nothing, OrthographicHalfHeight = 1, Near = 0.3f, Far = 2.8f,
            LayerMask = 1 << Layers.FindNumber(QEL_Constants.layer_selection)!.Value | 1 << Layers.FindNumber("UI")!.Value,
        };
        heroSelection_onGUICam.Add(HS_selectionCamera);
    }

    // ---- The characters that the player owns

    private static void loadOwnedCharacters()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        string stored = store.GetOrAdd(QEL_Constants.playerPref_hero_purchase, OwnedCharacters.Write(OwnedCharacters.Read("")));
        CloudCharacter_Update();
        int chosen = store.GetOrAdd(QEL_Constants.playerPref_hero_menu, 0);
        canUpgradeCharPref = OwnedCharacters.IsOldFormat(stored);
        playing_character = OwnedCharacters.GetSelectedPosition(chosen, canUpgradeCharPref, ready_character_idx);
        if (playing_character != chosen) store._Set(QEL_Constants.playerPref_hero_menu, playing_character);
        selected_character = centre_character = playing_character;
        ring.SetFront(playing_character);
    }

    /// <summary>Reads again which characters the player owns, and repairs a short or damaged list.</summary>
    public static void CloudCharacter_Update()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        string stored = store._Get(QEL_Constants.playerPref_hero_purchase, "");
        ready_character_idx = OwnedCharacters.Read(stored);
        string whole = OwnedCharacters.Write(ready_character_idx);
        if (stored != whole) store._Set(QEL_Constants.playerPref_hero_purchase, whole);
    }

    /// <summary>Turns the ring back to the player's character, because he may not own the one in front.</summary>
    internal static void turnToPlayersCharacter()
    {
        centre_character = selected_character;
        ring.SetFront(playing_character);
    }

    /// <summary>Lets the player run with the character that he has selected in the ring, and saves the choice.</summary>
    internal static void saveCharacter()
    {
        if (playing_character != pHero.nHeroIndex) pHero.changeCharacter(playing_character);
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_hero_menu, playing_character);
        QEL_Preference.getInstance()._SaveAll();
    }

    // ---- Turning the ring

    /// <summary>Puts the player's character in front. Called before the menu opens.</summary>
    internal static void selectPlayersCharacter()
    {
        selected_character = centre_character = playing_character;
        foreach (SceneObject character in characters_List) character.LocalScale = new(1.085f);
    }

    internal static void showCharacters(bool shown)
    {
        show(heroSelection_onGUICam, shown);
        if (!shown)
        {
            foreach (SceneObject character in characters_List) character.IsActive = false;
            return;
        }
        ring.SetFront(centre_character);
        updateRingView();
    }

    private static void updateRingView()
    {
        placeRingCamera();
        animateRing();
    }

    /// <summary>
    /// Updates the ring for one frame. The touch position is in pixels from the upper left corner.
    /// Returns the last character in front that the player owns.
    /// </summary>
    public static int character_Selection_movement(float selectX, float selectY, int touchPhase)
    {
        placeRingCamera();
        if (!isRingCovered() && ring.Update((TouchPhase)touchPhase, selectX, isInDragArea(selectX, selectY), QEL_Hero.Now, Clock.DeltaTime)) turnToTappedCharacter(selectX);
        int front = Ring.PositionAt(ring.Angle);
        if (front != centre_character) (centre_character, frontChangeTime) = (front, QEL_Hero.Now);
        animateRing();
        scaleRingCharacters();
        if (ready_character_idx[centre_character] == 1) selected_character = centre_character;
        return selected_character;
    }

    private static bool isRingCovered() =>
        bLeaderBoardbtnClick || bFBbtnClick || bGoogleLbbtnClick || bHS_allshare || bHS_moregames || bHS_about;

    private static void turnToTappedCharacter(float x)
    {
        float sideways = (x - Screen.Width / 2f) / (Screen.Height / 2f) * HS_selectionCamera!.OrthographicHalfHeight / characters_circle_radius;
        int place = Ring.PositionAt(ring.Angle + MathF.Asin(Math.Clamp(sideways, -1, 1)) / WorldSpace.RadiansPerDegree);
        if (characters_List.ElementAtOrDefault(place) is { IsActive: true }) MenuScreenManager.turnRing(place - Ring.PositionAt(ring.Angle));
    }

    // Whether a touch can turn the ring: between the arrows and beside the upright picture. In a
    // wide window the arrows are beside the picture, and the whole width can be used.
    private static bool isInDragArea(float x, float y) =>
        (x > QEL_UIcommonFunc.ScaleX(30) && x < QEL_UIcommonFunc.ScaleX(270) || x < 0 || x > Screen.Width || HasMenuSideRoom)
        && y > QEL_UIcommonFunc.ScaleY(50) && y < QEL_UIcommonFunc.ScaleY(HasMenuSideRoom ? 330 : 175);

    /// <summary>Turns the ring for an arrow button, a key or the wheel. Returns false if there is no character in that direction.</summary>
    internal static bool turnRing(int places) => ring.TurnBy(places, QEL_Hero.Now);

    /// <summary>Whether the ring is turning to another character, whose name and price aren't displayed yet.</summary>
    internal static bool IsRingTurning => ring.IsTurningToOther;

    /// <summary>Whether the player can't have read name and price of the character in front yet, because he has just come there.</summary>
    internal static bool HasFrontJustChanged => IsRingTurning || QEL_Hero.Now - frontChangeTime < ReadingSeconds;

    private static void placeRingCamera()
    {
        // In a narrow window the picture is scaled so that the neighbours of the character in front don't cover the
        // arrows. In a wide one the stage is as high as the window. All characters keep their feet on the stage.
        (float half, float stage) = HasMenuSideRoom ? (WideCameraHalfHeight, WideStageAboveMiddle) : (Math.Max(1, Screen.Height / (NarrowWindowRatio * Screen.Width)), StageAboveMiddle);
        float lower = half * stage - StageAboveMiddle;
        HS_selectionCamera!.OrthographicHalfHeight = half;
        heroSelection_onGUICam!.Position = getPointOnCircle(ring.Angle, camera_circle_radius, RingCameraHeight - lower);
        heroSelection_onGUICam.LookAt(new(0, RingCameraTargetHeight - lower, 0));
    }

    private static void animateRing()
    {
        float inSight = HasMenuSideRoom ? WideVisibleAngle : VisibleAngle;
        for (int place = 0; place < CS_hero_anim.Length; place++)
        {
            // Characters further round would stand halfway in the painted town.
            characters_List[place].IsActive = MathF.Abs(ring.Angle - Ring.AngleOf(place)) < inSight;
            CS_hero_anim[place].SetParameter("animate", place == centre_character ? place : IdleAnimation);
        }
    }

    private static void scaleRingCharacters()
    {
        if (Ring.ScaleAt(ring.Angle, centre_character) is { } size) characters_List[centre_character].LocalScale = new(size);
        else
            foreach (SceneObject character in characters_List) character.LocalScale = inst.Object.LocalScale;
    }
}
