namespace Engine;

/// <summary>A sound source. It knows when its sounds end, even without a sound device.</summary>
public sealed class SoundSource : Component
{
    private readonly List<SoundInstance> oneShots = [];
    private SoundInstance? mainSound;
    private float pitch = 1;

    /// <summary>The clip that the next <see cref="Play"/> starts. Changing it has no effect on sounds that are playing.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>The clip that <see cref="Play"/> has started. Null once it is over or has been stopped.</summary>
    public SoundClip? CurrentClip => mainSound is { HasEnded: false } ? mainSound.Clip : null;

    /// <summary>The seconds of this clip that have been played.</summary>
    public double SecondsPlayed => mainSound?.SecondsPlayed ?? 0;

    public bool Loops { get; set; }
    public bool PlaysWhenShown { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>Whether it can be heard while a video covers the game. All other voices are silent then.</summary>
    public bool PlaysDuringVideos { get; set; }

    /// <summary>The factor for pitch and speed. Above 1 a sound is higher and ends sooner.</summary>
    public float Pitch
    {
        get => pitch;
        set
        {
            mainSound?.StoreSecondsPlayed();
            foreach (SoundInstance sounding in oneShots) sounding.StoreSecondsPlayed();
            pitch = Math.Max(0.01f, value);
        }
    }

    /// <summary>Whether the sound comes from the position of the object. It has full volume up to the distance Near, and is silent from Far on.</summary>
    public bool IsPositional { get; set; }
    public float FullVolumeDistance { get; set; } = 1;
    public float SilentDistance { get; set; } = 10;

    /// <summary>Whether the voice is playing something. False while it is paused.</summary>
    public bool Playing
    {
        get
        {
            if (mainSound is { HasEnded: false, Paused: false }) return true;
            foreach (SoundInstance sounding in oneShots)
                if (sounding is { HasEnded: false, Paused: false }) return true;
            return false;
        }
    }

    /// <summary>Plays the clip from its start, or from a given second on.</summary>
    public void Play(double from = 0)
    {
        mainSound?.Stop();
        mainSound = IsLive && Clip is not null ? new(this, Clip, 1, once: false, from) : null;
    }

    /// <summary>
    /// Plays a clip once, in addition to what is already playing. It is left out if the same clip has just been started, because the two would be heard as
    /// one sound that is too loud.
    /// </summary>
    public void PlayOnce(SoundClip? clip, float volume = 1, float higher = 1)
    {
        oneShots.RemoveAll(static s => s.HasEnded);
        if (IsLive && clip is not null && !SoundInstance.HasJustBegun(clip, volume * Volume)) oneShots.Add(new(this, clip, volume, once: true) { PitchFactor = higher });
    }

    public void Pause() => SetPaused(true);

    /// <summary>Continues after a pause. Has no effect if the voice isn't paused.</summary>
    public void Resume() => SetPaused(false);

    public void Stop()
    {
        mainSound?.Stop();
        foreach (SoundInstance sounding in oneShots) sounding.Stop();
        mainSound = null;
        oneShots.Clear();
    }

    public override void OnShown()
    {
        if (PlaysWhenShown) Play();
    }

    public override void OnHidden() => Stop();

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var from = (SoundSource)original;
        (Clip, Loops, PlaysWhenShown, Volume, Pitch) = (from.Clip, from.Loops, from.PlaysWhenShown, from.Volume, from.Pitch);
        (IsPositional, FullVolumeDistance, SilentDistance, PlaysDuringVideos) = (from.IsPositional, from.FullVolumeDistance, from.SilentDistance, from.PlaysDuringVideos);
    }

    private void SetPaused(bool paused)
    {
        if (mainSound is not null) mainSound.Paused = paused;
        foreach (SoundInstance sounding in oneShots) sounding.Paused = paused;
    }
}
