using System.Numerics;

namespace Engine;

/// <summary>The mouse as a finger. Whatever it does between two frames reaches the game in the next one, in its order.</summary>
public sealed class Mouse
{
    private Vector2 place;

    /// <summary>Its button is held.</summary>
    public bool Down { get; private set; }

    /// <summary>The button goes down at a place (pixels from the bottom left). It may lie beside the upright picture.</summary>
    public void Press(Vector2 at)
    {
        if (Down) return;
        Down = true;
        Hand(TouchPhase.Began, Screen.InWindow(at));
    }

    public void Move(Vector2 at)
    {
        if (Down) Hand(Screen.InWindow(at) == place ? TouchPhase.Stationary : TouchPhase.Moved, Screen.InWindow(at));
    }

    public void Release(Vector2 at)
    {
        if (!Down) return;
        // A quick flick ends far from where it was last seen.
        if (Screen.InWindow(at) != place) Move(at);
        Down = false;
        Hand(TouchPhase.Ended, Screen.InWindow(at));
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
}
