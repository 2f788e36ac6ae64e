namespace Engine;

/// <summary>A source of sound. It knows when it ends, with or without a sound device.</summary>
public sealed class Voice : Component
{
    private readonly List<Sounding> once = [];
    private Sounding? main;
    private float pitch = 1;

    /// <summary>What the next <see cref="Play"/> plays. What sounds already goes on until it is stopped.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>What <see cref="Play"/> has begun, until it is over or stopped.</summary>
    public SoundClip? Current => main is { Over: false } ? main.Clip : null;

    /// <summary>How many seconds of it have been played.</summary>
    public double Heard => main?.Heard ?? 0;

    public bool Loops { get; set; }
    public bool PlaysAtOnce { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>Heard while a film covers the game, which silences all others.</summary>
    public bool OverFilm { get; set; }

    /// <summary>Above 1 it sounds higher and is over sooner.</summary>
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

    /// <summary>Heard from where the object is: full up to Near, silent from Far on.</summary>
    public bool HasPlace { get; set; }
    public float Near { get; set; } = 1;
    public float Far { get; set; } = 10;

    /// <summary>A paused voice counts as not playing.</summary>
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

    /// <summary>Plays the clip, from its start or from a later second on.</summary>
    public void Play(double from = 0)
    {
        main?.Stop();
        main = Live && Clip is not null ? new(this, Clip, 1, once: false, from) : null;
    }

    /// <summary>Plays a clip once over whatever sounds already, unless that is the same and has only just begun: it would be one sound, and too loud.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1, float higher = 1)
    {
        once.RemoveAll(static s => s.Over);
        if (Live && clip is not null && !Sounding.JustBegan(clip, volume * Volume)) once.Add(new(this, clip, volume, once: true) { Higher = higher });
    }

    public void Pause() => Hold(true);

    /// <summary>Goes on where it was paused. Does nothing to a voice that was not.</summary>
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
