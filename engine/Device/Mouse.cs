using System.Numerics;

namespace Engine;

/// <summary>The mouse as a finger. Whatever it does between two frames reaches the game in the next one, in its order.</summary>
public sealed class Mouse
{
    private Vector2 place;

    /// <summary>Its button is held.</summary>
    public bool Down { get; private set; }

    /// <summary>The button goes down at a place (pixels from the bottom left). One beside the picture counts at its edge.</summary>
    public void Press(Vector2 at)
    {
        if (Down) return;
        Down = true;
        Hand(TouchPhase.Began, Inside(at));
    }

    public void Move(Vector2 at)
    {
        if (Down) Hand(Inside(at) == place ? TouchPhase.Stationary : TouchPhase.Moved, Inside(at));
    }

    public void Release(Vector2 at)
    {
        if (!Down) return;
        // A quick flick ends far from where it was last seen.
        if (Inside(at) != place) Move(at);
        Down = false;
        Hand(TouchPhase.Ended, Inside(at));
    }

    /// <summary>The app goes away: nobody will see the finger lift.</summary>
    public void LetGo()
    {
        if (Down) Hand(TouchPhase.Cancelled, place);
        Down = false;
    }

    private void Hand(TouchPhase phase, Vector2 at)
    {
        place = at;
        Input.Hand(new(0, phase, at, Taps: 1)); // each click is one of its own, as each press of a key is
    }

    private static Vector2 Inside(Vector2 at) => Vector2.Clamp(at, Vector2.Zero, new(Screen.Width - 1, Screen.Height - 1));
}
