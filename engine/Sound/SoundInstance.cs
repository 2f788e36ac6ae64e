using System.Numerics;

namespace Engine;

/// <summary>
/// A sound that a <see cref="SoundSource"/> has started. The window plays it. Without a window it is silent, but lasts equally long.
/// </summary>
public sealed class SoundInstance
{
    // The minimum time between two starts of the same clip.
    private const double MinSecondsBetweenStarts = 0.045;

    private const float OutputVolumeChangeSeconds = 0.15f;

    private static readonly List<SoundInstance> startedSounds = [];

    private readonly SoundSource source;
    private readonly float volumeFactor;
    private readonly bool playsOnce;
    private readonly double startRealTime = Clock.RealTime;

    // The seconds of the clip that had been played at the real time `lastStoreRealTime`.
    private double storedSecondsPlayed, lastStoreRealTime;

    private bool isPaused;

    private float? targetOutputVolume;
    private float outputVolumeChangePerSecond;

    internal SoundInstance(SoundSource source, SoundClip clip, float volumeFactor, bool playsOnce, double startSecond = 0)
    {
        this.source = source;
        Clip = clip;
        this.volumeFactor = volumeFactor;
        this.playsOnce = playsOnce;
        lastStoreRealTime = Clock.RealTime;
        storedSecondsPlayed = startSecond;
        startedSounds.RemoveAll(static s => s.HasEnded);
        startedSounds.Add(this);
    }

    /// <summary>All sounds that have been started, including sounds that have ended in the meantime.</summary>
    public static IReadOnlyList<SoundInstance> StartedSounds => startedSounds;

    /// <summary>Whether this clip has just been started, at this volume or a higher one.</summary>
    internal static bool WasJustStarted(SoundClip clip, float minVolume)
    {
        foreach (SoundInstance sound in startedSounds)
            if (sound.Clip == clip && !sound.WasStopped && Clock.RealTime - sound.startRealTime < MinSecondsBetweenStarts
                && sound.VolumeAtListener >= minVolume) return true;
        return false;
    }

    public SoundClip Clip { get; }

    public bool Loops => !playsOnce && source.Loops;

    /// <summary>The factor by which the pitch of the sound source is multiplied.</summary>
    internal float PitchFactor { get; init; } = 1;

    public float Pitch => source.Pitch * PitchFactor;

    /// <summary>
    /// Whether the sound can't be heard at the moment, because it is paused, the app is in the background, or a video covers the game.
    /// </summary>
    public bool IsSilent => IsPaused || App.IsInBackground || FullScreenCover.IsShown && !source.PlaysDuringVideos;

    /// <summary>The seconds of the clip that have been played. With a higher pitch, the clip is played faster.</summary>
    public double SecondsPlayed => isPaused ? storedSecondsPlayed : storedSecondsPlayed + (Clock.RealTime - lastStoreRealTime) * Pitch;

    /// <summary>Whether the sound was stopped before its end.</summary>
    public bool WasStopped { get; private set; }

    public bool HasEnded => WasStopped || !Loops && SecondsPlayed >= Clip.DurationSeconds;

    public bool IsPaused
    {
        get => isPaused;
        internal set
        {
            StoreSecondsPlayed();
            isPaused = value;
        }
    }

    /// <summary>Whether the window has begun to play the sound. Set by the window.</summary>
    public bool IsOutputStarted { get; set; }

    /// <summary>The volume at the position of the listener.</summary>
    public float VolumeAtListener => volumeFactor * source.Volume * DistanceVolumeFactor;

    /// <summary>
    /// The volume at which the window plays the sound, from 0 to 1. It changes gradually to the intended volume, or to 0 when the sound is stopped or paused,
    /// because a sudden change would be heard as a click.
    /// </summary>
    public float OutputVolume { get; private set; }

    /// <summary>Updates <see cref="OutputVolume"/>. Must be called once per frame by the window.</summary>
    public void UpdateOutputVolume(float secondsSinceLastUpdate)
    {
        float newTarget = WasStopped || IsSilent ? 0 : Math.Clamp(VolumeAtListener, 0, 1);
        if (targetOutputVolume is null && !Loops) OutputVolume = newTarget; // sound effects begin at their full volume
        if (newTarget != targetOutputVolume) outputVolumeChangePerSecond = Math.Abs(newTarget - OutputVolume) / OutputVolumeChangeSeconds;
        targetOutputVolume = newTarget;
        float maxChange = outputVolumeChangePerSecond * secondsSinceLastUpdate;
        OutputVolume += Math.Clamp(newTarget - OutputVolume, -maxChange, maxChange);
    }

    /// <summary>The stereo position: -1 is the left ear only, 1 the right ear only.</summary>
    public float StereoPan
    {
        get
        {
            if (!source.IsPositional || Camera.Main is not { } listener) return 0;
            Vector3 offset = source.Object.Position - listener.Object.Position;
            return Vector3.Dot(offset.Normalized(), listener.Object.Right)
                * Math.Min(1, offset.Length() / Math.Max(0.1f, source.MaxFullVolumeDistance));
        }
    }

    private float DistanceVolumeFactor
    {
        get
        {
            if (!source.IsPositional || Camera.Main is not { } listener) return 1;
            float distance = Vector3.Distance(source.Object.Position, listener.Object.Position);
            float fadingDistance = Math.Max(0.001f, source.MinSilentDistance - source.MaxFullVolumeDistance);
            return Math.Clamp((source.MinSilentDistance - distance) / fadingDistance, 0, 1);
        }
    }

    internal static void ForgetStartedSounds() => startedSounds.Clear();

    internal void Stop() => WasStopped = true;

    /// <summary>Stores the number of seconds played. Must be called before the pitch or the pause changes.</summary>
    internal void StoreSecondsPlayed()
    {
        storedSecondsPlayed = SecondsPlayed;
        lastStoreRealTime = Clock.RealTime;
    }
}
