using System.Numerics;

namespace Engine;

/// <summary>Converts the mouse to touches. All its events between two frames reach the game in the next frame, in the same order.</summary>
public sealed class MouseTouch
{
    private Vector2 lastPosition;

    /// <summary>Whether the mouse button is held.</summary>
    public bool IsButtonDown { get; private set; }

    /// <summary>Handles a press of the mouse button at a position in pixels from the bottom left. It may be beside the portrait area.</summary>
    public void PressButton(Vector2 position)
    {
        if (IsButtonDown) return;
        IsButtonDown = true;
        AddTouch(TouchPhase.Began, Screen.ClampToWindow(position));
    }

    public void Move(Vector2 position)
    {
        if (!IsButtonDown) return;
        Vector2 clamped = Screen.ClampToWindow(position);
        AddTouch(clamped == lastPosition ? TouchPhase.Stationary : TouchPhase.Moved, clamped);
    }

    public void ReleaseButton(Vector2 position)
    {
        if (!IsButtonDown) return;
        // After a quick movement, the last known position may be far away from where the button is released.
        if (Screen.ClampToWindow(position) != lastPosition) Move(position);
        IsButtonDown = false;
        AddTouch(TouchPhase.Ended, Screen.ClampToWindow(position));
    }

    /// <summary>Cancels the touch. Needed when the app goes to the background, because the release of the button isn't noticed there.</summary>
    public void CancelTouch()
    {
        if (IsButtonDown) AddTouch(TouchPhase.Cancelled, lastPosition);
        IsButtonDown = false;
    }

    private void AddTouch(TouchPhase phase, Vector2 position)
    {
        lastPosition = position;
        Input.AddTouch(new(0, phase, position, TapCount: 1)); // never a double tap: each click counts by itself, as each key press does
    }
}
