namespace Engine;

/// <summary>A sound source. It knows when its sounds end, even without a sound device.</summary>
public sealed class Voice : Component
{
    private readonly List<Sounding> once = [];
    private Sounding? main;
    private float pitch = 1;

    /// <summary>The clip that the next <see cref="Play"/> starts. Changing it has no effect on sounds that are playing.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>The clip that <see cref="Play"/> has started. Null once it is over or has been stopped.</summary>
    public SoundClip? Current => main is { Over: false } ? main.Clip : null;

    /// <summary>The seconds of this clip that have been played.</summary>
    public double Heard => main?.Heard ?? 0;

    public bool Loops { get; set; }
    public bool PlaysAtOnce { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>Whether it can be heard while a video covers the game. All other voices are silent then.</summary>
    public bool OverFilm { get; set; }

    /// <summary>The factor for pitch and speed. Above 1 a sound is higher and ends sooner.</summary>
    public float Pitch
    {
        get => pitch;
        set
        {
            main?.Count();
            foreach (Sounding sounding in once) sounding.Count();
            pitch = Math.Max(0.01f, value);
        }
    }

    /// <summary>Whether the sound comes from the position of the object. It has full volume up to the distance Near, and is silent from Far on.</summary>
    public bool HasPlace { get; set; }
    public float Near { get; set; } = 1;
    public float Far { get; set; } = 10;

    /// <summary>Whether the voice is playing something. False while it is paused.</summary>
    public bool Playing
    {
        get
        {
            if (main is { Over: false, Paused: false }) return true;
            foreach (Sounding sounding in once)
                if (sounding is { Over: false, Paused: false }) return true;
            return false;
        }
    }

    /// <summary>Plays the clip from its start, or from a given second on.</summary>
    public void Play(double from = 0)
    {
        main?.Stop();
        main = Live && Clip is not null ? new(this, Clip, 1, once: false, from) : null;
    }

    /// <summary>
    /// Plays a clip once, in addition to what is already playing. It is left out if the same clip has just been started, because the two would be heard as
    /// one sound that is too loud.
    /// </summary>
    public void PlayOnce(SoundClip? clip, float volume = 1, float higher = 1)
    {
        once.RemoveAll(static s => s.Over);
        if (Live && clip is not null && !Sounding.JustBegan(clip, volume * Volume)) once.Add(new(this, clip, volume, once: true) { Higher = higher });
    }

    public void Pause() => Hold(true);

    /// <summary>Continues after a pause. Has no effect if the voice isn't paused.</summary>
    public void Resume() => Hold(false);

    public void Stop()
    {
        main?.Stop();
        foreach (Sounding sounding in once) sounding.Stop();
        main = null;
        once.Clear();
    }

    public override void Shown()
    {
        if (PlaysAtOnce) Play();
    }

    public override void Hidden() => Stop();

    protected internal override void CopyFrom(Component original, Twins copies)
    {
        var from = (Voice)original;
        (Clip, Loops, PlaysAtOnce, Volume, Pitch) = (from.Clip, from.Loops, from.PlaysAtOnce, from.Volume, from.Pitch);
        (HasPlace, Near, Far, OverFilm) = (from.HasPlace, from.Near, from.Far, from.OverFilm);
    }

    private void Hold(bool paused)
    {
        if (main is not null) main.Paused = paused;
        foreach (Sounding sounding in once) sounding.Paused = paused;
    }
}
