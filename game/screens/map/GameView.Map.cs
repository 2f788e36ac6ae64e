using System.Numerics;
using Engine;

namespace Game;

// Level map: opens it, passes touches to it, and shows the way to the next level after a run.
public sealed partial class GameView
{
#nullable disable annotations
    internal static LevelMap Map;

    /// <summary>Whether the map is showing the way to the next level after a run.</summary>
    internal static bool IsShowingWayToNextLevel;

    private static bool isMapSignAnimating;

    private static float mapSignPulseSeconds = 0.8f;
    internal static Action<int, int, int, int> RunResultHandler;
#nullable restore annotations

    private static readonly Vector3 positionOutOfMapView = new(-100);

    internal static void OpenLevelMap()
    {
        Hero.RunMode = RunMode.Mission;
        ChangeScreen(GameScreen.Map);
    }

    /// <summary>
    /// Prepares the town for the level map: removes old signs, shows all streets, and moves the characters of the last run out of view.
    /// </summary>
    private static void PrepareTownForMap()
    {
        ResetMapSigns();
        Hero.Model.Position = positionOutOfMapView;
        if (Hero.HasRobber && Hero.Robber.Model is { IsDestroyed: false } robber) robber.Position = positionOutOfMapView;
        if (Hero.Companion.Model is { } companion) companion.Position = positionOutOfMapView;
        Hero.StreetModels.SetAllVisible(true);
        foreach (int alleyIndex in (ReadOnlySpan<int>)[40, 43])
        {
            SceneObject? alleyObject = Hero.StreetModels.Streets.ElementAtOrDefault(alleyIndex);
            SetVisible(alleyObject?.FindChild("PassingObstacle"), false);
        }
    }

    private static void ResetMapSigns()
    {
        MapCamera.IsCameraFlyingIn = true;
        Map.ResetSigns();
        Hero.StreetFiller.RemoveObjects();
    }

    // Passes all touches of a frame to the level map and the character menu, because a click can begin and end in the same frame.
    private void DispatchTouchesToMapAndCharacterMenu()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            Touch touch = Input.Touches[i];
            currentTouchPosition = LastTouchPosition = touch.Position;
            currentTouchPhase = lastTouchPhase = touch.Phase;
            PassTouchToMap();
            UpdateCharacterRing();
        }
        if (Input.Touches.Count == 0) UpdateCharacterRing();
    }

    /// <summary>Whether the level map reacts to touches, keys and the mouse wheel.</summary>
    internal static bool MapAcceptsInput => CurrentScreen == GameScreen.Map && IsScreenIdle;

    /// <summary>Passes the current touch to the signs of the level map.</summary>
    private void PassTouchToMap()
    {
        if (MapAcceptsInput) Map.HandleTouch(currentTouchPosition, currentTouchPhase, RunStarter.StartMapLevel);
        else if (CurrentScreen == GameScreen.Map) Map.ReleasePressedSign(); // a dialog covers the map now, so no sign stays pressed
    }

    /// <summary>The position of the touch that is being processed, in pixels from the lower left corner.</summary>
    private Vector2 currentTouchPosition;

    private TouchPhase currentTouchPhase;

    /// <summary>The position of the last touch, even if that touch has ended.</summary>
    public Vector2 LastTouchPosition;

    private TouchPhase lastTouchPhase = TouchPhase.Ended;

    private void UpdateCharacterRing()
    {
        if (CurrentScreen != GameScreen.CharacterMenu || ringCameraObject is not { IsVisible: true }) return;
        if (CanTurnCharacterRing) PlayerCharacterIndex = MoveCharacterRing(LastTouchPosition.X, Screen.Height - LastTouchPosition.Y, lastTouchPhase);
        else UpdateCharacterRingView(); // the window can also be resized while a dialog covers the ring
    }

    // ---- The way to the next level

    internal static void ShowWayToNextLevel(int missionIndex)
    {
        IsShowingWayToNextLevel = true;
        Map.SetChosenLevel(missionIndex + 1); // the map opens at that level, even if the last run was lost and didn't unlock it
        ChangeScreen(GameScreen.Map);
        CoroutineRunner.StartCoroutine(AnimateSignAndStartMission(missionIndex));
    }

    /// <summary>Animates the sign of a mission, and then starts the mission. Its index is counted from 0, while the signs count levels from 1.</summary>
    private static IEnumerator<Wait> AnimateSignAndStartMission(int missionIndex)
    {
        const double SignDropAndPulseSeconds = 1.65;

        // Wait for the sign, which is only created after the camera has been placed.
        do yield return Wait.NextFrame;
        while (CurrentScreen == GameScreen.Map && Map.FindVisibleSign(missionIndex + 1) is null);
        isMapSignAnimating = true;
        Map.PrepareSignAnimation(missionIndex + 1);
        yield return Wait.Seconds(SignDropAndPulseSeconds);
        isMapSignAnimating = false;
        CoroutineRunner.StartCoroutine(PulseMapSign(missionIndex + 1));
        yield return Wait.Seconds(mapSignPulseSeconds);
        Hero.Music.Stop();
        RunStarter.StartMission(missionIndex);
        Map.DestroySigns();
        IsShowingWayToNextLevel = false;
    }

    private static IEnumerator<Wait> PulseMapSign(int level)
    {
        yield return Wait.Seconds(mapSignPulseSeconds - 0.3);
        Map.LightUpSign(level);
        Map.ShrinkSign(level);
        Hero.PlaySound(SoundEffect.BallBounce, 0.5f);
    }
}
