using System.Numerics;

namespace Engine;

/// <summary>Lets the mouse act as a finger. Everything it does between two frames reaches the game in the next frame, in the same order.</summary>
public sealed class Mouse
{
    private Vector2 lastPosition;

    /// <summary>Whether the mouse button is held.</summary>
    public bool Down { get; private set; }

    /// <summary>Handles a press of the mouse button at a position in pixels from the bottom left. It may be beside the portrait area.</summary>
    public void Press(Vector2 position)
    {
        if (Down) return;
        Down = true;
        Hand(TouchPhase.Began, Screen.InWindow(position));
    }

    public void Move(Vector2 position)
    {
        if (Down) Hand(Screen.InWindow(position) == lastPosition ? TouchPhase.Stationary : TouchPhase.Moved, Screen.InWindow(position));
    }

    public void Release(Vector2 position)
    {
        if (!Down) return;
        // After a quick movement, the last known position may be far away from where the button is released.
        if (Screen.InWindow(position) != lastPosition) Move(position);
        Down = false;
        Hand(TouchPhase.Ended, Screen.InWindow(position));
    }

    /// <summary>Cancels the touch. Needed when the app goes to the background, because the release of the button isn't noticed there.</summary>
    public void LetGo()
    {
        if (Down) Hand(TouchPhase.Cancelled, lastPosition);
        Down = false;
    }

    private void Hand(TouchPhase phase, Vector2 position)
    {
        lastPosition = position;
        Input.Hand(new(0, phase, position, Taps: 1)); // never a double tap: each click counts by itself, as each key press does
    }
}
