namespace Engine;

/// <summary>Plays sounds for its object: one main sound, and any number of short ones in addition.</summary>
public sealed class SoundSource : Component
{
    private readonly List<SoundInstance> oneShotSounds = [];
    private SoundInstance? mainSound;
    private float pitch = 1;

    /// <summary>The clip that the next <see cref="Play"/> starts. Changing it has no effect on sounds that are playing.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>The clip that <see cref="Play"/> has started. Null after its end.</summary>
    public SoundClip? CurrentClip => mainSound is { HasEnded: false } ? mainSound.Clip : null;

    /// <summary>The seconds of <see cref="CurrentClip"/> that have been played.</summary>
    public double SecondsPlayed => mainSound?.SecondsPlayed ?? 0;

    public bool Loops { get; set; }
    public float Volume { get; set; } = 1;

    /// <summary>Whether these sounds can be heard while a video covers the game.</summary>
    public bool PlaysDuringVideos { get; set; }

    /// <summary>The factor for pitch and speed. Above 1, the sounds are higher and end sooner.</summary>
    public float Pitch
    {
        get => pitch;
        set
        {
            mainSound?.StoreSecondsPlayed();
            foreach (SoundInstance sound in oneShotSounds) sound.StoreSecondsPlayed();
            pitch = Math.Max(0.01f, value);
        }
    }

    /// <summary>Whether the sounds come from the position of the object, so that they are quieter far away from the camera.</summary>
    public bool IsPositional { get; set; }

    /// <summary>The distance up to which positional sounds have their full volume.</summary>
    public float MaxFullVolumeDistance { get; set; } = 1;

    /// <summary>The distance from which on positional sounds can't be heard.</summary>
    public float MinSilentDistance { get; set; } = 10;

    /// <summary>Whether any sound is playing. False during a pause.</summary>
    public bool IsPlaying
    {
        get
        {
            if (mainSound is { HasEnded: false, IsPaused: false }) return true;
            foreach (SoundInstance sound in oneShotSounds)
                if (sound is { HasEnded: false, IsPaused: false }) return true;
            return false;
        }
    }

    /// <summary>Plays the <see cref="Clip"/> from its start, or from a given second on.</summary>
    public void Play(double startSecond = 0)
    {
        mainSound?.Stop();
        mainSound = IsLive && Clip is not null ? new(this, Clip, 1, playsOnce: false, startSecond) : null;
    }

    /// <summary>
    /// Plays a clip once, in addition to other sounds. Ignored if the same clip has just been started, because both together would be too loud.
    /// </summary>
    public void PlayOnce(SoundClip? clip, float volume = 1, float pitchFactor = 1)
    {
        oneShotSounds.RemoveAll(static sound => sound.HasEnded);
        if (!IsLive || clip is null || SoundInstance.WasJustStarted(clip, volume * Volume)) return;
        oneShotSounds.Add(new(this, clip, volume, playsOnce: true) { PitchFactor = pitchFactor });
    }

    public void Pause() => SetPaused(true);

    /// <summary>Continues after a pause. Has no effect if there was none.</summary>
    public void Resume() => SetPaused(false);

    public void Stop()
    {
        mainSound?.Stop();
        foreach (SoundInstance sound in oneShotSounds) sound.Stop();
        mainSound = null;
        oneShotSounds.Clear();
    }

    public override void OnHidden() => Stop();

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal) => pitch = ((SoundSource)original).pitch;

    private void SetPaused(bool isPaused)
    {
        if (mainSound is not null) mainSound.IsPaused = isPaused;
        foreach (SoundInstance sound in oneShotSounds) sound.IsPaused = isPaused;
    }
}
