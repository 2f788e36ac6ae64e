using System.Numerics;

namespace Engine;

/// <summary>
/// Keyboard navigation on panels. The arrow keys move the keyboard cursor, a hand that points at a button. Enter and Space tap this button.
/// </summary>
/// <remarks>
/// The first key press only shows the cursor, unless the player can already see which button it would tap. If this first key is the back key, the
/// cursor only appears on the next dialog, because the back key usually closes the current one. A touch hides the cursor. On a new dialog, the cursor
/// starts at a hint or on the largest button. The selected button is stored for each dialog. Only the topmost panel with a
/// <see cref="Canvas.KeyboardCursorPicture"/> reacts to the keys.
/// </remarks>
internal static class KeyboardNavigation
{
    private const float CursorSizeInUnits = 40;
    private const float CursorSwayDistance = 2.5f;

    // How long the cursor is hidden after a dialog has closed, because the buttons below it can only be reached one frame later.
    private const double CursorHiddenSecondsAfterDialog = 0.1;

    // How long the cursor must have been visible before a key can tap the button under the cursor.
    private const double MinCursorVisibleSecondsBeforeTap = 0.15;

    // How long keys are ignored after the cursor has moved by itself. Otherwise a player who is still pressing the jump key could tap a button by
    // mistake.
    private const double KeysIgnoredSecondsAfterCursorMove = CursorHiddenSecondsAfterDialog + MinCursorVisibleSecondsBeforeTap;

    // The position of the fingertip in the picture of the hand, in fractions of the picture's size from its upper left corner.
    private static readonly Vector2 fingertipPositionInHandPicture = new(0.34f, 0.14f);

    // The point of a button at which the fingertip is drawn, in fractions of the button's size from its lower left corner. The hand lies beside the
    // label of wide buttons, and above the label of all others.
    private static readonly Vector2 cursorPositionBesideLabel = new(0.93f, 0.25f), cursorPositionAboveLabel = new(0.74f, 0.84f);
    private const float MinWideButtonAspectRatio = 1.3f;

    // The selected button of each open dialog, and its last position in screen pixels. If the button disappears, the nearest one to this position is
    // selected.
    private static readonly Dictionary<SceneObject, (Button Button, Vector2 Position)> selectionsByDialog = [];

    private static SceneObject? currentDialog;
    private static Button? selectedButton;
    private static bool isKeyboardInUse;

    // Whether the cursor will appear on the next dialog. This is the case if the player has pressed only the back key since the last touch, and the same
    // dialog is still open.
    private static bool isCursorWaitingForNextDialog;

    private static double ignoredKeysEndTime;

    /// <summary>Whether the player last used a key, not a finger.</summary>
    internal static bool IsKeyboardInUse => isKeyboardInUse || isCursorWaitingForNextDialog;

    internal static QuadList CursorQuadList { get; } = new();

    internal static bool IsCursorVisible => CursorPicture is not null;

    /// <summary>The button at which the cursor points, or null if the cursor is hidden.</summary>
    internal static Button? ButtonAtCursor => IsCursorVisible ? selectedButton : null;

    // The picture of the cursor, or null if it is hidden.
    private static Picture? CursorPicture
    {
        get
        {
            if (selectedButton is null || FindCanvasWithKeyboardCursor() is not { } canvas) return null;
            return CanCursorReach(selectedButton, canvas) && !CoversMostOfPanel(selectedButton, canvas) ? canvas.KeyboardCursorPicture : null;
        }
    }

    // A button that covers most of the panel ("tap anywhere") needs no cursor.
    private static bool CoversMostOfPanel(Button button, Canvas canvas) => button.Picture is null && button.Size.Y > canvas.Size.Y / 2;

    /// <summary>Handles this frame's keys: shows the cursor, moves it, or taps the button under it.</summary>
    internal static void HandleKeys()
    {
        if (Input.Touches.Count > 0) HideCursorAndClearSelections();
        Vector2 direction = new(GetPressCount(Key.Right) - GetPressCount(Key.Left), GetPressCount(Key.Up) - GetPressCount(Key.Down));
        if (InputField.Focused is { } field)
        {
            // Only the up and down keys leave a text field. The digits of the number pad are arrow keys too, but are typed into the field.
            if (direction.Y == 0 || Input.TypedText.Length > 0) return;
            field.EndInput();
        }
        bool isTap = Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space), wasVisible = isKeyboardInUse;
        isKeyboardInUse |= isTap || direction != Vector2.Zero;
        bool isBackKeyFirst = !isKeyboardInUse && Input.WasPressed(Key.Back);
        if (!isKeyboardInUse && !isBackKeyFirst && !isCursorWaitingForNextDialog) return;

        Canvas? canvas = FindCanvasWithKeyboardCursor();
        SceneObject? dialog = FindDialogWithCursor(canvas);
        if (isBackKeyFirst) (isCursorWaitingForNextDialog, currentDialog) = (true, dialog);
        if (isCursorWaitingForNextDialog)
        {
            bool isNextDialogOpen = dialog != currentDialog;
            if (!isKeyboardInUse && !isNextDialogOpen) return;
            isKeyboardInUse = true;
            isCursorWaitingForNextDialog = false;
            wasVisible = isNextDialogOpen; // so that keys that were meant for the previous dialog are ignored
        }
        if (dialog != currentDialog)
        {
            currentDialog = dialog;
            selectedButton = null;
            ignoredKeysEndTime = wasVisible ? Clock.RealTime + KeysIgnoredSecondsAfterCursorMove : 0;
        }
        if (canvas is null) return;

        UpdateSelectedButton(canvas, isArrowKeyPressed: direction != Vector2.Zero);
        if (selectedButton is null || Clock.RealTime < ignoredKeysEndTime || isTap && !wasVisible && !IsTapTargetObvious(selectedButton, canvas))
        {
            if (isTap) Log.Debug("a key press taps nothing, because the player hasn't seen yet which button the keyboard cursor points at");
            return;
        }
        if (isTap) TapDispatcher.Tap(selectedButton);
        else if (wasVisible && direction.X != 0 && selectedButton.OnLeftOrRightKey is { } onArrowKey) onArrowKey((int)direction.X);
        else if (wasVisible && direction != Vector2.Zero) MoveCursor(canvas, direction);
    }

    // Whether the player can see which button a key will tap, although the cursor isn't visible yet: a hint shows the button, or the button covers
    // most of the panel.
    private static bool IsTapTargetObvious(Button button, Canvas canvas) =>
        FindCursorStartWidget() is not (null or Button) || CoversMostOfPanel(button, canvas);

    // Moves the cursor to the next button in a direction. If there is none, scrolls a list, or accepts a button far to the side.
    private static void MoveCursor(Canvas canvas, Vector2 direction)
    {
        Button? nextButton = FindNextButton(canvas, direction, excludesButtonsFarAside: true);
        if (nextButton is null && direction.Y != 0 && FindScrollableList(canvas)?.TryScrollByWheel(direction.Y) == true) return;
        nextButton ??= FindNextButton(canvas, direction, excludesButtonsFarAside: false);
        if (nextButton is null) return;
        selectedButton = nextButton;
        nextButton.Object.FindInParents<ScrollView>()?.ScrollTo(nextButton);
    }

    /// <summary>Moves the cursor to the button nearest to a text field and taps it, after the player has confirmed the input.</summary>
    internal static void TapButtonNearestTo(InputField field)
    {
        if (FindCanvasWithKeyboardCursor() is not { } canvas) return;

        isKeyboardInUse = true;
        currentDialog = FindDialogWithCursor(canvas);
        ignoredKeysEndTime = Clock.RealTime + KeysIgnoredSecondsAfterCursorMove;
        selectedButton = GetReachableButtons(canvas, isArrowKeyPressed: false).Where(button => button != field)
            .MinBy(button => Vector2.Distance(button.GetScreenPosition(), field.GetScreenPosition()));
        if (selectedButton is not null) TapDispatcher.Tap(selectedButton);
    }

    // Selects another button if the current one can't be reached any more, and stores the selection for the dialog.
    private static void UpdateSelectedButton(Canvas canvas, bool isArrowKeyPressed)
    {
        if (selectedButton is null || !CanCursorReach(selectedButton, canvas))
        {
            if (selectedButton is not null) ignoredKeysEndTime = Clock.RealTime + KeysIgnoredSecondsAfterCursorMove;
            else if (Clock.RealTime < ignoredKeysEndTime - MinCursorVisibleSecondsBeforeTap) return; // the cursor stays hidden a little longer

            selectedButton = FindButtonToSelect(canvas, isArrowKeyPressed);
            if (selectedButton is not null && ignoredKeysEndTime > 0)
                ignoredKeysEndTime = Math.Max(ignoredKeysEndTime, Clock.RealTime + MinCursorVisibleSecondsBeforeTap);
        }
        if (selectedButton is not null) selectionsByDialog[currentDialog!] = (selectedButton, selectedButton.GetScreenPosition());
    }

    // Returns the last selected button of the current dialog, or the nearest one if it can't be reached any more. On a new dialog, returns the button
    // where the cursor starts.
    private static Button? FindButtonToSelect(Canvas canvas, bool isArrowKeyPressed)
    {
        if (!selectionsByDialog.TryGetValue(currentDialog!, out var lastSelection)) return FindInitialButton(canvas, isArrowKeyPressed);
        if (GetReachableButtons(canvas, isArrowKeyPressed).Contains(lastSelection.Button)) return lastSelection.Button;
        return FindNearestButton(canvas, lastSelection.Position, isArrowKeyPressed, lastSelection.Button.Object.FindInParents<ScrollView>());
    }

    internal static void DrawCursor()
    {
        CursorQuadList.Clear();
        if (CursorPicture is not { } picture) return;

        Widget face = FindVisiblePartOfButton(selectedButton!.Object) ?? selectedButton;
        bool isWide = face.Size.X > MinWideButtonAspectRatio * face.Size.Y;
        Vector2 target = face.GetScreenPosition(isWide ? cursorPositionBesideLabel : cursorPositionAboveLabel);
        float sway = CursorSwayDistance * (1 + MathF.Sin((float)(Clock.RealTime * 6 % MathF.Tau)));
        Vector2 fingertipPosition = new Vector2(target.X, Screen.Height - target.Y) + new Vector2(sway) * Canvas.PixelsPerUnit;
        Vector2 size = new(CursorSizeInUnits * Canvas.PixelsPerUnit);
        // The hand must not leave the window at the right or lower edge.
        Vector2 maxCorner = new Vector2(Screen.Width + Screen.SideMargin, Screen.Height) - size;
        Vector2 corner = Vector2.Min(fingertipPosition - fingertipPositionInHandPicture * size, maxCorner);
        var writer = new QuadWriter(CursorQuadList, Matrix3x2.Identity, 1, 1, ClipRectangle.Unlimited);
        writer.DrawRectangle(picture, corner, corner + size, Vector2.Zero, Vector2.One, uint.MaxValue);
    }

    // Finds the visible part of a larger, invisible button.
    private static Widget? FindVisiblePartOfButton(SceneObject button)
    {
        for (int i = 0; i < button.Children.Count; i++)
        {
            SceneObject child = button.Children[i];
            if (!child.IsVisible) continue;
            if (child.Get<Widget>() is { IsVisiblePartOfButton: true } face) return face;
            if (FindVisiblePartOfButton(child) is { } found) return found;
        }
        return null;
    }

    internal static void HideCursorAndClearSelections()
    {
        isKeyboardInUse = isCursorWaitingForNextDialog = false;
        currentDialog = null;
        selectedButton = null;
        ignoredKeysEndTime = 0;
        selectionsByDialog.Clear();
    }

    private static int GetPressCount(Key key) => Input.WasPressed(key) ? 1 : 0;

    /// <summary>Returns the topmost panel that reacts to keys, or null if the game receives them.</summary>
    internal static Canvas? FindCanvasWithKeyboardCursor()
    {
        for (int i = Canvas.VisibleCanvases.Count - 1; i >= 0; i--)
            if (Canvas.VisibleCanvases[i].KeyboardCursorPicture is not null) return Canvas.VisibleCanvases[i];
        return null;
    }

    // Returns the topmost dialog if it belongs to the panel, otherwise the panel itself. Also deletes the cursor positions of closed dialogs.
    private static SceneObject? FindDialogWithCursor(Canvas? canvas)
    {
        foreach (SceneObject dialog in selectionsByDialog.Keys)
            if (!dialog.IsVisible) selectionsByDialog.Remove(dialog);
        return canvas is not null && Dialogs.Topmost is { } topmostDialog && topmostDialog.IsInSubtreeOf(canvas.Object) ? topmostDialog : canvas?.Object;
    }

    // Finds the list that the arrow keys scroll if there is no button in their direction: a list in front of this panel, a list without buttons, or
    // the list with the selected button.
    private static ScrollView? FindScrollableList(Canvas canvas)
    {
        for (int i = Canvas.VisibleCanvases.Count - 1; i >= 0; i--)
        {
            Canvas visibleCanvas = Canvas.VisibleCanvases[i];
            foreach (ScrollView list in visibleCanvas.Object.FindAllInChildren<ScrollView>())
            {
                bool canScroll = visibleCanvas != canvas || !list.Object.FindAllInChildren<Button>().Any() || ContainsSelectedButton(list);
                if (canScroll && list is { IsLive: true, AcceptsInput: true, IsHorizontal: false } && IsListUncovered(list)) return list;
            }
            if (visibleCanvas == canvas) break;
        }
        return null;

        static bool ContainsSelectedButton(ScrollView list) => selectedButton!.Object.IsInSubtreeOf(list.Object) && TapDispatcher.CanTap(selectedButton);
    }

    private static Button? FindInitialButton(Canvas canvas, bool isArrowKeyPressed) => FindCursorStartWidget() is { } hint
        ? FindNearestButton(canvas, hint.GetScreenPosition(), isArrowKeyPressed)
        : GetReachableButtons(canvas, isArrowKeyPressed).MaxBy(static button => button.Size.X * button.Size.Y);

    // Finds the widget that the panel marks as the start of the cursor: a button, or the picture of a hand that shows what to tap.
    private static Widget? FindCursorStartWidget() => currentDialog!.FindAllInChildren<Widget>().FirstOrDefault(static widget => widget.IsKeyboardCursorStart);

    // Finds the button nearest to a position. If a list is given, its buttons are preferred, so that the cursor doesn't leave it for a tab above it.
    private static Button? FindNearestButton(Canvas canvas, Vector2 position, bool isArrowKeyPressed, ScrollView? preferredList = null) =>
        GetReachableButtons(canvas, isArrowKeyPressed).MinBy(button =>
        {
            bool isOutsidePreferredList = preferredList is not null && !button.Object.IsInSubtreeOf(preferredList.Object);
            return (isOutsidePreferredList, Vector2.Distance(button.GetScreenPosition(), position));
        });

    private static IEnumerable<Button> GetReachableButtons(Canvas canvas, bool isArrowKeyPressed) =>
        canvas.Object.FindAllInChildren<Button>()
            .Where(button => (isArrowKeyPressed || !button.IsReachedOnlyByArrowKey) && CanCursorReach(button, canvas)
                && TapDispatcher.CanTap(button));

    // Finds the best button in a direction. Near buttons and those straight ahead are preferred. With `excludesButtonsFarAside`, buttons far to the
    // side are left out.
    private static Button? FindNextButton(Canvas canvas, Vector2 direction, bool excludesButtonsFarAside)
    {
        Button? bestButton = null;
        float bestCost = float.MaxValue;
        ScrollView? currentList = selectedButton!.Object.FindInParents<ScrollView>();
        float maxSideRatio = excludesButtonsFarAside ? 4 : float.PositiveInfinity;
        // In a list, the left and right keys only reach buttons in about the same row.
        if (currentList is not null && direction.X != 0) maxSideRatio = 1;
        foreach (Button button in canvas.Object.FindAllInChildren<Button>())
        {
            if (button == selectedButton) continue;
            // Skips buttons that use the left and right keys to change a value, because the cursor couldn't leave them with these keys.
            if (direction.X != 0 && button.OnLeftOrRightKey is not null) continue;
            // The left and right keys leave a list only for buttons beside it, not for tabs above it.
            if (direction.X != 0 && currentList is not null && !button.Object.IsInSubtreeOf(currentList.Object)
                && !IsButtonBesideList(currentList, button)) continue;

            Vector2 offset = button.GetScreenPosition() - selectedButton.GetScreenPosition();
            float distanceAhead = Vector2.Dot(offset, direction), distanceAside = MathF.Abs(offset.X * direction.Y - offset.Y * direction.X);
            if (distanceAhead <= 1 || distanceAside > maxSideRatio * distanceAhead) continue;

            // Everything directly above or below a wide button counts as straight ahead. Lists are an exception, because the next row should come
            // first there.
            bool isStraightAhead = direction.Y != 0 && currentList is null && 2 * distanceAside < GetScreenWidth(selectedButton) + GetScreenWidth(button);
            float cost = distanceAhead + (isStraightAhead ? distanceAside / 2 : 3 * distanceAside);
            ScrollView? list = button.Object.FindInParents<ScrollView>();
            // The left and right keys prefer buttons in the same row to a list below it.
            if (direction.X != 0 && currentList is null && list is not null && !IsButtonBesideList(list, selectedButton)) cost *= 2;
            if (cost >= bestCost || !CanCursorReach(button, canvas)) continue;
            // Skips the invisible rows of a list, unless the cursor is already in this list.
            if (list is not null && list != currentList && !TapDispatcher.CanTap(button)) continue;

            bestButton = button;
            bestCost = cost;
        }
        return bestButton;

        // The right edge of a rotated button can be on the left.
        static float GetScreenWidth(Button button) => MathF.Abs(button.GetScreenPosition(Vector2.One).X - button.GetScreenPosition(Vector2.Zero).X);
    }

    private static bool IsButtonBesideList(ScrollView list, Button button)
    {
        float height = button.GetScreenPosition().Y;
        return height >= list.GetScreenPosition(Vector2.Zero).Y && height <= list.GetScreenPosition(Vector2.One).Y;
    }

    // Whether the cursor can move to a button. Buttons in invisible rows of a list count too, because the list scrolls to them.
    private static bool CanCursorReach(Button button, Canvas canvas) =>
        button is { IsRemoved: false, IsLive: true, AcceptsTaps: true } && button.Object.FindInParents<Canvas>() == canvas
        && (TapDispatcher.CanTap(button) || button.Object.FindInParents<ScrollView>() is { } list && IsListUncovered(list));

    // Whether no other widget covers the centre of the list.
    private static bool IsListUncovered(ScrollView list) =>
        TapDispatcher.GetTapTargetAt(list.GetScreenPosition()) is { } hit && hit.Object.IsInSubtreeOf(list.Object);
}
