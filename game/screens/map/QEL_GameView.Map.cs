using System.Numerics;
using Engine;

namespace Game;

// Level map: opens it, passes touches to it, and shows the way to the next level after a run.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static MapAPI pMapObj;
    public static SceneObject MapScreenCanvas;

    /// <summary>
    /// Whether the map is showing the way to the next level after a run (bMapButtonAnim), and whether the sign of that level is falling or pulsing at
    /// the moment (bStartAnimMapBtn).
    /// </summary>
    public static bool bMapButtonAnim, bStartAnimMapBtn;

    public static float fMapBtnAnimTimeInter = 0.8f;
    public static Action<int, int, int, int> pMissionLevelComplitedInfo;
#nullable restore annotations

    private static readonly Vector3 positionOutOfMapView = new(-100);

    internal static void OpenLevelMap()
    {
        pHero.nGameMode = (int)GameModeType.GMT_Missions;
        setScreenMode(ScreenModes.Screen_MapScreen);
    }

    /// <summary>
    /// Prepares the town for the level map: removes old signs, shows all streets, and moves the characters of the last run out of view.
    /// </summary>
    private static void PrepareTownForMap()
    {
        loadMapButtons();
        pHero.player.Position = positionOutOfMapView;
        if (pHero.isAIplayerAvailable && QEL_AIPlayer.AI_Player is { IsDestroyed: false } robber) robber.Position = positionOutOfMapView;
        if (pHero.Heroine is { IsDestroyed: false } heroine) heroine.Position = positionOutOfMapView;
        pHero.PlayerObj.Disable_Enable_All_Streets(true);
        foreach (int alleyIndex in (ReadOnlySpan<int>)[40, 43])
        {
            SceneObject? alleyObject = pHero.PlayerObj.pStreets.ElementAtOrDefault(alleyIndex);
            SetVisible(alleyObject?.FindChild("PassingObstacle"), false);
        }
    }

    public static void loadMapButtons()
    {
        MapLevelCamMove.bMapScreenStartAnim = true;
        pMapObj.placeLevelObjects1();
        pHero.PlayerObj.DestroyAllTypesofObjects(false, false);
    }

    // Passes all touches of a frame to the level map and the character menu, because a click can begin and end in the same frame.
    private void DispatchTouchesToMapAndCharacterMenu()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            Touch touch = Input.Touches[i];
            pTouchPositon = CS_touchPosition = touch.Position;
            pTouchPhase = CS_touchPhase = touch.Phase;
            ButtonTouchChecking();
            UpdateCharacterRing();
        }
        if (Input.Touches.Count == 0) UpdateCharacterRing();
    }

    /// <summary>Whether the level map reacts to touches, keys and the mouse wheel.</summary>
    internal static bool MapAcceptsInput => CurrentScreen == ScreenModes.Screen_MapScreen && IsScreenIdle;

    /// <summary>Passes the current touch to the signs of the level map.</summary>
    public void ButtonTouchChecking()
    {
        if (MapAcceptsInput) pMapObj.mapButtonEventChecking(new(pTouchPositon, 0), pTouchPhase, buttonClickPoint);
        else if (CurrentScreen == ScreenModes.Screen_MapScreen) pMapObj.ReleasePressedSign(); // a dialog covers the map now, so no sign stays pressed
    }

    /// <summary>The position of the touch that is being processed, in pixels from the lower left corner.</summary>
    public Vector2 pTouchPositon;

    public TouchPhase pTouchPhase;

    /// <summary>The position of the last touch, even if that touch has ended.</summary>
    public Vector2 CS_touchPosition;

    public TouchPhase CS_touchPhase = TouchPhase.Ended;

    private void UpdateCharacterRing()
    {
        if (CurrentScreen != ScreenModes.Screen_Menu || heroSelection_onGUICam is not { IsVisible: true }) return;
        if (canScrollInMenuScreen) playing_character = character_Selection_movement(CS_touchPosition.X, Screen.Height - CS_touchPosition.Y, (int)CS_touchPhase);
        else UpdateCharacterRingView(); // the window can also be resized while a dialog covers the ring
    }

    // ---- The way to the next level

    private static void ShowWayToNextLevel(int missionIndex)
    {
        bMapButtonAnim = true;
        pMapObj.setClickedPoint(missionIndex + 1); // the map opens at that level, even if the last run was lost and didn't unlock it
        setScreenMode(ScreenModes.Screen_MapScreen);
        Coroutiner.StartCoroutine(loadMapNextLevelAnim(missionIndex));
    }

    /// <summary>Animates the sign of the next level, and then starts the level. Its index is counted from 0.</summary>
    public static IEnumerator<Wait> loadMapNextLevelAnim(int nMapPointIndex)
    {
        const double SignDropAndPulseSeconds = 1.65;

        // Wait for the sign, which is only created after the camera has been placed.
        do yield return Wait.NextFrame;
        while (CurrentScreen == ScreenModes.Screen_MapScreen && pMapObj.FindVisibleSign(nMapPointIndex + 1) is null);
        bStartAnimMapBtn = true;
        pMapObj.setObject(nMapPointIndex);
        yield return Wait.Seconds(SignDropAndPulseSeconds);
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
