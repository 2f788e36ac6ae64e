using System.Numerics;
using Engine;

namespace Game;

/// <summary>The actions that the player can request. Programs that use the old names (given/) need these numbers.</summary>
public enum PlayerAction
{
    Left = 1, Right, Up, Down, Tap,
}

/// <summary>Translates swipes, taps and keys into actions. The actions wait in a queue until the hero carries them out.</summary>
public sealed class PlayerInput
{
    private readonly Queue<PlayerAction> waitingActions = new();
    private readonly int swipeThresholdPixels = GetSwipeThresholdPixels(Screen.Width, Screen.Height);
    private long lastProcessedFrameNumber;
    private Vector3 touchStartPosition;
    private bool isTrackingTouch, hasTouchSwiped;

    private static readonly (Key Key, PlayerAction Action)[] keyActions =
    [
        (Key.Left, PlayerAction.Left),
        (Key.Right, PlayerAction.Right),
        (Key.Up, PlayerAction.Up),
        (Key.Down, PlayerAction.Down),
        (Key.Space, PlayerAction.Tap),
        (Key.Enter, PlayerAction.Tap),
    ];

    /// <summary>The player's next action, or null if there is none.</summary>
    internal PlayerAction? NextAction => waitingActions.TryPeek(out PlayerAction action) ? action : null;

    internal void AddAction(PlayerAction action) => waitingActions.Enqueue(action);

    /// <summary>Removes the next action from the queue and returns it.</summary>
    internal PlayerAction TakeAction() => waitingActions.Dequeue();

    internal void ReadTouchesAndKeys()
    {
        // This method isn't called during a pause. After a pause, ignore how far a finger has moved in the meantime.
        if (Clock.FrameCount > lastProcessedFrameNumber + 1) isTrackingTouch = false;
        lastProcessedFrameNumber = Clock.FrameCount;
        if (waitingActions.Count > 0) return;

        for (int i = 0; i < Input.Touches.Count; i++) AddActionOfTouch(Input.Touches[i]);

        foreach ((Key key, PlayerAction action) in keyActions)
        {
            if (!Input.WasReleased(key)) continue;
            AddAction(action);
            break;
        }
    }

    /// <summary>Returns whether the player has tapped the screen, or pressed a key with the same meaning. For pauses; swipes are ignored.</summary>
    internal bool TryTakeTap()
    {
        ReadTouchesAndKeys();
        if (!waitingActions.TryDequeue(out PlayerAction action) || action != PlayerAction.Tap) return false;

        waitingActions.Clear();
        return true;
    }

    private void AddActionOfTouch(Touch touch)
    {
        var position = new Vector3(touch.Position, 0);
        if (touch.Phase == TouchPhase.Began || !isTrackingTouch)
        {
            touchStartPosition = position;
            hasTouchSwiped = false;
            isTrackingTouch = true;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Moved when !hasTouchSwiped && Vector3.Distance(touchStartPosition, position) > swipeThresholdPixels:
                AddAction(GetSwipeAction(GetDirectionDegrees(touchStartPosition.X, touchStartPosition.Y, position.X, position.Y)));
                hasTouchSwiped = true;
                break;
            case TouchPhase.Ended when touch.TapCount == 1 && Vector3.Distance(touchStartPosition, position) < swipeThresholdPixels:
                AddAction(PlayerAction.Tap);
                break;
        }
    }

    private static PlayerAction GetSwipeAction(float swipeDirectionDegrees) => swipeDirectionDegrees switch
    {
        <= 45 => PlayerAction.Right,
        <= 135 => PlayerAction.Up,
        <= 225 => PlayerAction.Left,
        <= 315 => PlayerAction.Down,
        _ => PlayerAction.Right,
    };

    /// <summary>Returns how far a finger has to move to count as a swipe, in pixels.</summary>
    internal static int GetSwipeThresholdPixels(int screenWidth, int screenHeight) => screenHeight / 480 * 11 / 2 + screenWidth / 320 * 11 / 2;

    /// <summary>
    /// Returns the direction from the first point to the second in degrees: 0 is right, 90 up. Returns -1 if the points are the same.
    /// </summary>
    internal static float GetDirectionDegrees(float startX, float startY, float endX, float endY)
    {
        if (startX == endX && startY == endY) return -1;
        float angle = MathF.Atan2(endY - startY, endX - startX) / WorldSpace.RadiansPerDegree;
        return angle < 0 ? angle + 360 : angle;
    }
}
