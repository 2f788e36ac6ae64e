using System.Numerics;
using Engine;

namespace Game;

/// <summary>The panel over the level map, with the player's lives, keys and coins, and an animated hand that points at the sign of a level.</summary>
public sealed class MapScreen : PanelComponent
{
    // The hand points at the upper right edge of a sign, so that the number of the level stays visible. In the coordinates of the sign.
    private static readonly Vector3 handPositionOnSign = new(-0.0012f, 0, 0.0036f);

    // The level that the player has selected with keys, or 0 while the player uses the mouse or touches.
    private int selectedLevel;

    private Widget? pointingHand; // in the hint panel

    private static LevelMap LevelMap => Screens.LevelMap;

    // While the map shows the next level after a run, the player can't use it. The map doesn't exist while this panel is created.
    private static bool IsShowingNextLevel => LevelMap.NextLevelAnimation.IsRunning;

    public override void OnCreated() => Object.Get<Widget>()!.IsBusy = static () => IsShowingNextLevel;

    protected override void OnOpened()
    {
        selectedLevel = TapDispatcher.IsKeyboardInUse ? GetLastChosenLevel() : 0;
        Object.GetWidget("BackBtn").IsActive = Object.GetWidget("LifeIcon/Plus").IsActive = !IsShowingNextLevel;
    }

    /// <summary>A hand that points at the selected level.</summary>
    private static SceneObject PointingHandPanel => RunPanels.GetPanel(RunPanel.MapHint);

    private static int GetLastChosenLevel() => Math.Clamp(Profile.MapProgress.LastChosenLevel, 1, Profile.MapProgress.HighestUnlockedLevel);

    protected override void OnClosed()
    {
        LevelMap.DestroySigns();
        PointingHandPanel.IsActive = false;
    }

    public override void FrameStep()
    {
        if (!LevelMap.AcceptsInput) return;
        if (Input.Touches.Count > 0) selectedLevel = 0;
        else HandleLevelSelectionKeys();
    }

    public override void LateFrameStep()
    {
        int markedLevel = selectedLevel;
        if (markedLevel == 0 && LevelMap.HighestUnlockedLevelWhenOpened == 1) markedLevel = 1; // a beginner, who has only unlocked level 1
        SceneObject? sign = markedLevel > 0 && Dialogs.AcceptsInput(Object) ? LevelMap.FindVisibleSign(markedLevel) : null;
        PointingHandPanel.IsActive = sign is not null;
        if (sign is null || Camera.Main is not { } camera) return;

        Vector3 position = camera.WorldToScreen(Vector3.Transform(handPositionOnSign, sign.LocalToWorldMatrix));
        pointingHand ??= PointingHandPanel.GetWidget<Widget>("HandTapParent");
        pointingHand.Anchor = new(position.X / Screen.Width, position.Y / Screen.Height);
        pointingHand.AnchoredPosition = Vector2.Zero;
    }

    // ---- Selecting a level with keys, gamepad or wheel

    private void HandleLevelSelectionKeys()
    {
        int levelSteps = GetKeyPressCount(Key.Up) + GetKeyPressCount(Key.Right) - GetKeyPressCount(Key.Down) - GetKeyPressCount(Key.Left);
        levelSteps += Math.Sign(Input.MouseWheel.Notches);
        bool isConfirmed = Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space);
        if (levelSteps == 0 && !isConfirmed || Screens.MapCamera.IsFlyingToLastChosenLevel) return;

        // The first key press only selects a level. Enter and space start it at once if the hand already pointed at it.
        if (selectedLevel == 0)
        {
            selectedLevel = GetLevelForFirstKeyPress();
            levelSteps = 0;
            isConfirmed &= PointingHandPanel.IsVisible;
        }
        if (isConfirmed)
        {
            if (LevelMap.FindVisibleSign(selectedLevel) is not null) LevelMap.SelectLevelIfUnlocked(selectedLevel, RunStarter.StartTappedMapLevel);
            return;
        }
        selectedLevel = Math.Clamp(selectedLevel + levelSteps, 1, LevelMap.HighestUnlockedLevelWhenOpened);
        Screens.MapCamera.StartCameraTravelToLevel(selectedLevel);

        static int GetKeyPressCount(Key key) => Input.WasPressed(key) ? 1 : 0;
    }

    // Returns the level that the first key press selects: the one chosen last, or the one in view if the player has moved the map.
    private static int GetLevelForFirstKeyPress()
    {
        int lastChosenLevel = GetLastChosenLevel(), levelInView = Screens.MapCamera.LevelInView;
        return Math.Abs(lastChosenLevel - levelInView) <= 1 ? lastChosenLevel : Math.Clamp(levelInView, 1, LevelMap.HighestUnlockedLevelWhenOpened);
    }

    // ---- Buttons

    public void GoBack()
    {
        if (!IsShowingNextLevel) Screens.OpenHomeScreen();
    }

    public void OpenLivesDialog()
    {
        if (IsShowingNextLevel) return;
        Analytics.ReportButtonPress("HomeScreen", "AddLife");
        LivesDialog.Open();
    }
}
