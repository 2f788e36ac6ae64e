namespace Engine;

/// <summary>A source of sound. It knows when it ends, with or without a sound device.</summary>
public sealed class Voice : Component
{
    public SoundClip? Clip { get; set; }
    public bool Loops { get; set; }
    public bool PlaysAtOnce { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;

    /// <summary>Heard from where the object is: full up to Near, silent from Far on.</summary>
    public bool HasPlace { get; set; }
    public float Near { get; set; } = 1;
    public float Far { get; set; } = 10;

    /// <summary>A paused voice counts as not playing.</summary>
    public bool Playing => false;

    public void Play() { }

    /// <summary>Plays a clip once over whatever sounds already.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1) { }

    public void Pause() { }
    public void Resume() { }
    public void Stop() { }
}
