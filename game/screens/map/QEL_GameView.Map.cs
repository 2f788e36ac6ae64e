using System.Numerics;
using Engine;

namespace Game;

// The level map as the other screens see it: how one comes there, and how it leads on to the next level.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static MapAPI pMapObj;
    public static SceneObject MapScreenCanvas;

    /// <summary>The map shows the way to the next level; the second one: its sign still drops and pulses.</summary>
    public static bool bMapButtonAnim, bStartAnimMapBtn;

    public static float fMapBtnAnimTimeInter = 0.8f;
    public static Action<int, int, int, int> pMissionLevelComplitedInfo;
#nullable restore annotations

    private static readonly Vector3 awayFromMap = new(-100);

    internal static void openMap()
    {
        pHero.nGameMode = (int)GameModeType.GMT_Missions;
        setScreenMode(ScreenModes.Screen_MapScreen);
    }

    /// <summary>What the map needs: its signs, all streets, and nobody of a run in the way.</summary>
    private static void layOutMap()
    {
        loadMapButtons();
        pHero.player.Position = awayFromMap;
        if (pHero.isAIplayerAvailable && QEL_AIPlayer.AI_Player is { Gone: false } robber) robber.Position = awayFromMap;
        if (pHero.Heroine is { Gone: false } heroine) heroine.Position = awayFromMap;
        pHero.PlayerObj.Disable_Enable_All_Streets(true);
        foreach (int alley in (ReadOnlySpan<int>)[40, 43]) show(pHero.PlayerObj.pStreets.ElementAtOrDefault(alley)?.Child("PassingObstacle"), false);
    }

    public static void loadMapButtons()
    {
        MapLevelCamMove.bMapScreenStartAnim = true;
        pMapObj.placeLevelObjects1();
        pHero.PlayerObj.DestroyAllTypesofObjects(false, false);
    }

    // Each touch goes to the map, or turns the menu's ring: a whole click may lie between two frames.
    private void handTouches()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            Touch touch = Input.Touches[i];
            (pTouchPositon, pTouchPhase) = (CS_touchPosition, CS_touchPhase) = (touch.Position, touch.Phase);
            ButtonTouchChecking();
            turnCharacters();
        }
        if (Input.Touches.Count == 0) turnCharacters();
    }

    /// <summary>The map hears fingers, keys and the wheel: no card lies over it, and it isn't showing the way to the next level.</summary>
    internal static bool MapListens => OnScreen == ScreenModes.Screen_MapScreen && ScreenIsFree;

    /// <summary>Touches on the signs.</summary>
    public void ButtonTouchChecking()
    {
        if (MapListens) pMapObj.mapButtonEventChecking(new(pTouchPositon, 0), pTouchPhase, buttonClickPoint);
        else if (OnScreen == ScreenModes.Screen_MapScreen) pMapObj.letGo(); // the finger lifts from the card
    }

    /// <summary>Where the finger is that is being looked at, in pixels from the bottom left.</summary>
    public Vector2 pTouchPositon;

    public TouchPhase pTouchPhase;

    /// <summary>The last touch that there was.</summary>
    public Vector2 CS_touchPosition;

    public TouchPhase CS_touchPhase = TouchPhase.Ended;

    private void turnCharacters()
    {
        if (OnScreen != ScreenModes.Screen_Menu || heroSelection_onGUICam is not { Visible: true }) return;
        if (canScrollInMenuScreen) playing_character = character_Selection_movement(CS_touchPosition.X, Screen.Height - CS_touchPosition.Y, (int)CS_touchPhase);
        else standInPicture(); // the window can be drawn to another shape below a card, too
    }

    // ---- On to the next level

    private static void showWayTo(int mission)
    {
        bMapButtonAnim = true;
        pMapObj.setClickedPoint(mission + 1); // the map opens there: a level that was lost has moved nothing
        setScreenMode(ScreenModes.Screen_MapScreen);
        Coroutiner.StartCoroutine(loadMapNextLevelAnim(mission));
    }

    /// <summary>The next sign drops into its place, pulses, glows, and its level begins. Counted from 0.</summary>
    public static IEnumerator<Wait> loadMapNextLevelAnim(int nMapPointIndex)
    {
        const double DropAndPulse = 1.65;

        // The map opens with this frame's camera, and puts its signs up after that.
        do yield return Wait.Frame;
        while (OnScreen == ScreenModes.Screen_MapScreen && pMapObj.SignOf(nMapPointIndex + 1) is null);
        bStartAnimMapBtn = true;
        pMapObj.setObject(nMapPointIndex);
        yield return Wait.Seconds(DropAndPulse);
        bStartAnimMapBtn = false;
        Coroutiner.StartCoroutine(animScaleButton(nMapPointIndex));
        yield return Wait.Seconds(fMapBtnAnimTimeInter);
        pHero.StopMusicWithFade();
        mission_ButtonEvents(nMapPointIndex);
        pMapObj.destroyMapBtnObjs();
        bMapButtonAnim = false;
    }

    public static IEnumerator<Wait> animScaleButton(int nButtonIndex)
    {
        yield return Wait.Seconds(fMapBtnAnimTimeInter - 0.3);
        pMapObj.setGlowAnim(nButtonIndex);
        pMapObj.animMapButtonScale(nButtonIndex);
        pHero.playSound(SoundIdx.Sound_BallBounce, 0.5f);
    }
}
