using System.Numerics;
using Engine;

namespace Game;

// Touches on the signs of the level map. The lower corners of the screen are ignored, because the map has buttons there.
public sealed partial class LevelMap
{
    private const float PressedSignScale = 0.8f;

    private SceneObject? touchedSign;
    private Vector3 originalSignScale;

    private Material? standMaterialBeforePress;

    // The touch that is being handled.
    private Vector2 touchPosition;
    private TouchPhase touchPhase;

    /// <summary>Whether the player is pressing a sign. During this time, the map doesn't move.</summary>
    public bool IsSignPressed { get; private set; }

    /// <summary>Whether the map reacts to touches, keys and the mouse wheel.</summary>
    internal bool AcceptsInput => screens.CurrentScreen == GameScreen.Map && screens.IsScreenIdle;

    /// <summary>Handles all touches of a frame, because a click can begin and end in the same frame.</summary>
    internal void HandleTouches()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            (touchPosition, touchPhase) = (Input.Touches[i].Position, Input.Touches[i].Phase);
            HandleCurrentTouch();
        }
    }

    private void HandleCurrentTouch()
    {
        if (AcceptsInput) PressOrSelectSign(touchPosition, touchPhase, runStarter.StartTappedMapLevel);
        else if (screens.CurrentScreen == GameScreen.Map) ReleasePressedSign(); // a dialog covers the map now, so no sign stays pressed
    }

    /// <summary>Handles a touch. After a tap on a sign, calls <paramref name="onLevelSelected"/> with the level of the sign.</summary>
    private void PressOrSelectSign(Vector2 position, TouchPhase phase, Action<int> onLevelSelected)
    {
        if (phase == TouchPhase.Began && !IsInLowerCorner(position, isLeftCorner: true)) PressSignAt(position);
        if (phase is not (TouchPhase.Ended or TouchPhase.Cancelled) || !IsSignPressed) return;

        SceneObject? pressedSign = touchedSign;
        ReleasePressedSign();
        if (phase == TouchPhase.Cancelled || IsInLowerCorner(position, isLeftCorner: false)) return;
        if (FindLevelAt(position) is { } level && FindVisibleSign(level) == pressedSign) SelectLevelIfUnlocked(level, onLevelSelected);
    }

    internal void SelectLevelIfUnlocked(int levelNumber, Action<int> onLevelSelected)
    {
        if (levelNumber > HighestUnlockedLevelWhenOpened) return;
        progress.LastChosenLevel = levelNumber;
        onLevelSelected(levelNumber);
    }

    private void PressSignAt(Vector2 touchPosition)
    {
        if (FindLevelAt(touchPosition) is not { } level) return;
        if (level == 1) Analytics.ReportTap("Level1", "mapBtn");
        if (level > HighestUnlockedLevelWhenOpened) return;

        ReleasePressedSign();
        IsSignPressed = true;
        SceneObject sign = touchedSign = FindVisibleSign(level)!;
        originalSignScale = sign.LocalScale;
        standMaterialBeforePress = FindPlateAndStand(sign).Stand.Material;
        SetSignMaterials(sign, null, glowingStandMaterial);
        sign.LocalScale *= PressedSignScale;
    }

    private void ReleasePressedSign()
    {
        if (IsSignPressed && touchedSign is { IsDestroyed: false } sign)
        {
            sign.LocalScale = originalSignScale;
            SetSignMaterials(sign, null, standMaterialBeforePress);
        }
        IsSignPressed = false;
    }

    private int? FindLevelAt(Vector2 touchPosition)
    {
        if (Camera.Main is not { } camera) return null;
        SceneObject? touchedObject = Physics.Raycast(camera.GetRayThrough(touchPosition), camera.FarPlaneDistance)?.Object;
        foreach (int level in visibleLevelNumbers)
            if (FindVisibleSign(level) == touchedObject) return level;
        return null;
    }

    private static bool IsInLowerCorner(Vector2 position, bool isLeftCorner) => position.Y <= LayoutUnits.ScaleX(55)
        && (isLeftCorner ? position.X : Screen.Width - position.X) + Screen.SideMargin <= LayoutUnits.ScaleX(isLeftCorner ? 50 : 60);
}
