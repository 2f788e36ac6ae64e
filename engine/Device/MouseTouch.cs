using System.Numerics;

namespace Engine;

/// <summary>Converts mouse events to touches.</summary>
public sealed class MouseTouch
{
    private Vector2 lastPointerPosition;

    /// <summary>Whether the mouse button is held.</summary>
    public bool IsButtonDown { get; private set; }

    /// <summary>Begins a touch. The position is in pixels from the bottom left, and may lie beside the portrait area.</summary>
    public void PressButton(Vector2 pixelPosition)
    {
        if (IsButtonDown) return;
        IsButtonDown = true;
        AddTouch(TouchPhase.Began, pixelPosition);
    }

    public void MovePointer(Vector2 pixelPosition)
    {
        if (!IsButtonDown) return;
        AddTouch(pixelPosition == lastPointerPosition ? TouchPhase.Stationary : TouchPhase.Moved, pixelPosition);
    }

    public void ReleaseButton(Vector2 pixelPosition)
    {
        if (!IsButtonDown) return;
        // After a quick movement, the last reported position may be far away, so the touch moves to the position of the release before it ends.
        if (pixelPosition != lastPointerPosition) MovePointer(pixelPosition);
        IsButtonDown = false;
        AddTouch(TouchPhase.Ended, pixelPosition);
    }

    /// <summary>Cancels the touch when the app goes to the background, where the release of the mouse button isn't reported.</summary>
    public void CancelTouch()
    {
        if (IsButtonDown) AddTouch(TouchPhase.Cancelled, lastPointerPosition);
        IsButtonDown = false;
    }

    private void AddTouch(TouchPhase phase, Vector2 pixelPosition)
    {
        lastPointerPosition = pixelPosition;
        Input.AddTouch(new(0, phase, pixelPosition, TapCount: 1)); // never a double tap: each click counts by itself, as each key press does
    }
}
