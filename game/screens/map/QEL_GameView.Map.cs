using System.Numerics;
using Engine;

namespace Game;

// Connects the level map with the other screens: how it is opened, and how it leads to the next level.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static MapAPI pMapObj;
    public static SceneObject MapScreenCanvas;

    /// <summary>
    /// Whether the map is showing the way to the next level (bMapButtonAnim), and whether the sign of
    /// that level is still falling or pulsing (bStartAnimMapBtn).
    /// </summary>
    public static bool bMapButtonAnim, bStartAnimMapBtn;

    public static float fMapBtnAnimTimeInter = 0.8f;
    public static Action<int, int, int, int> pMissionLevelComplitedInfo;
#nullable restore annotations

    private static readonly Vector3 positionOutsideMap = new(-100);

    internal static void openMap()
    {
        pHero.nGameMode = (int)GameModeType.GMT_Missions;
        setScreenMode(ScreenModes.Screen_MapScreen);
    }

    /// <summary>Prepares the town for the map: creates the signs, shows all streets, and moves the people of the last run out of the way.</summary>
    private static void prepareMap()
    {
        loadMapButtons();
        pHero.player.Position = positionOutsideMap;
        if (pHero.isAIplayerAvailable && QEL_AIPlayer.AI_Player is { IsDestroyed: false } robber) robber.Position = positionOutsideMap;
        if (pHero.Heroine is { IsDestroyed: false } heroine) heroine.Position = positionOutsideMap;
        pHero.PlayerObj.Disable_Enable_All_Streets(true);
        foreach (int alley in (ReadOnlySpan<int>)[40, 43]) show(pHero.PlayerObj.pStreets.ElementAtOrDefault(alley)?.FindChild("PassingObstacle"), false);
    }

    public static void loadMapButtons()
    {
        MapLevelCamMove.bMapScreenStartAnim = true;
        pMapObj.placeLevelObjects1();
        pHero.PlayerObj.DestroyAllTypesofObjects(false, false);
    }

    // Passes each touch to the map or to the ring of characters in the menu. Each one counts, because a whole click can happen between two frames.
    private void dispatchTouches()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            Touch touch = Input.Touches[i];
            (pTouchPositon, pTouchPhase) = (CS_touchPosition, CS_touchPhase) = (touch.Position, touch.Phase);
            ButtonTouchChecking();
            updateRing();
        }
        if (Input.Touches.Count == 0) updateRing();
    }

    /// <summary>
    /// Whether the map reacts to touches, keys and the wheel. It doesn't while a dialog lies over it or while it shows the way to the next level.
    /// </summary>
    internal static bool MapAcceptsInput => CurrentScreen == ScreenModes.Screen_MapScreen && IsScreenFree;

    /// <summary>Passes the current touch to the signs.</summary>
    public void ButtonTouchChecking()
    {
        if (MapAcceptsInput) pMapObj.mapButtonEventChecking(new(pTouchPositon, 0), pTouchPhase, buttonClickPoint);
        else if (CurrentScreen == ScreenModes.Screen_MapScreen) pMapObj.releaseSign(); // a dialog covers the map now, so no sign stays pressed
    }

    /// <summary>The position of the touch that is being processed, in pixels from the lower left corner.</summary>
    public Vector2 pTouchPositon;

    public TouchPhase pTouchPhase;

    /// <summary>The position of the last touch.</summary>
    public Vector2 CS_touchPosition;

    public TouchPhase CS_touchPhase = TouchPhase.Ended;

    private void updateRing()
    {
        if (CurrentScreen != ScreenModes.Screen_Menu || heroSelection_onGUICam is not { IsVisible: true }) return;
        if (canScrollInMenuScreen) playing_character = character_Selection_movement(CS_touchPosition.X, Screen.Height - CS_touchPosition.Y, (int)CS_touchPhase);
        else updateRingView(); // the window can be resized behind a dialog, too
    }

    // ---- The way to the next level

    private static void showNextLevel(int mission)
    {
        bMapButtonAnim = true;
        pMapObj.setClickedPoint(mission + 1); // the map opens there, even if the level was lost and nothing has been unlocked
        setScreenMode(ScreenModes.Screen_MapScreen);
        Coroutiner.StartCoroutine(loadMapNextLevelAnim(mission));
    }

    /// <summary>Lets the next sign fall into its place, pulse and glow, and then starts its level. The index is counted from 0.</summary>
    public static IEnumerator<Wait> loadMapNextLevelAnim(int nMapPointIndex)
    {
        const double DropAndPulse = 1.65;

        // Wait until the sign exists. The map opens with the camera of this frame, and creates its signs after that.
        do yield return Wait.NextFrame;
        while (CurrentScreen == ScreenModes.Screen_MapScreen && pMapObj.FindSign(nMapPointIndex + 1) is null);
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
