namespace Engine;

/// <summary>Plays clips by name on an object and what hangs below it: panels, gates, shards.</summary>
public sealed class ClipPlayer : Component
{
    /// <summary>Where its clips are: a model, or a clips file of panels.</summary>
    public string Clips { get; set; } = "";

    /// <summary>The clip that starts whenever the object is shown; empty for none.</summary>
    public string PlaysByItself { get; set; } = "";

    /// <summary>Never while hidden.</summary>
    public bool Playing => false;

    public bool IsPlaying(string clip) => false;

    public void Play(string clip) { }

    /// <summary>Plays the first clip.</summary>
    public void Play() { }

    public void Stop() { }
}

/// <summary>Advances all animators and clip players, once a frame.</summary>
internal static class Motion
{
    internal static void Advance(float seconds) { }

    internal static void Fresh() { }
}
