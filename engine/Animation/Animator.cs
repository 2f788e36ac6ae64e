namespace Engine;

/// <summary>Moves a figure by a controller file: named states, clips, transitions by parameters, events.</summary>
public sealed class Animator : Component
{
    /// <summary>The controller's path, such as "Controller/Hero".</summary>
    public string Controller { get; set; } = "";

    /// <summary>The clip moves and turns the object itself.</summary>
    public bool MovesRoot { get; set; }

    /// <summary>How fast it plays; 0 holds the pose.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Holds pose and time, whatever the speed, until it is let go.</summary>
    public bool Held { get; set; }

    /// <summary>Where the figure stands in its present state: 0 at the start, 1 at the end, beyond 1 when looping or over.</summary>
    public float Progress => 0;

    /// <summary>A fade from one state to the next is on. The present state is the one being left.</summary>
    public bool Changing => false;

    /// <summary>Goes to a state at once, from a part of its clip on.</summary>
    public void Play(string state, int layer = 0, float start = 0) { }

    public bool Is(string state, int layer = 0) => false;

    public void Set(string parameter, int value) { }
    public void Set(string parameter, float value) { }
    public void Set(string parameter, bool value) { }
    public int Int(string parameter) => 0;

    /// <summary>Puts another clip into a slot, for this figure alone.</summary>
    public void Replace(string slot, string clip) { }
}
