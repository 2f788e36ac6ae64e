using System.Numerics;

namespace Engine;

/// <summary>A clip that a voice has started. The window makes it audible. Without a window it ends at the same time.</summary>
public sealed class SoundInstance
{
    private const double DuplicateSeconds = 0.045;

    private static readonly List<SoundInstance> startedSounds = [];

    private readonly SoundSource source;
    private readonly float scale;
    private readonly bool playsOnce;
    private readonly double startTime = Clock.RealTime;
    private double playedBefore, playingSince;
    private bool isPaused;

    internal SoundInstance(SoundSource voice, SoundClip clip, float scale, bool once, double from = 0)
    {
        (this.source, Clip, this.scale, this.playsOnce) = (voice, clip, scale, once);
        (playingSince, playedBefore) = (Clock.RealTime, from);
        startedSounds.RemoveAll(static s => s.HasEnded);
        startedSounds.Add(this);
    }

    /// <summary>All sounds that have been started. Some of them may be over.</summary>
    public static IReadOnlyList<SoundInstance> All => startedSounds;

    /// <summary>Whether this clip has just been started, at this volume or a higher one.</summary>
    internal static bool HasJustBegun(SoundClip clip, float volume)
    {
        foreach (SoundInstance other in startedSounds)
            if (other.Clip == clip && !other.WasStopped && Clock.RealTime - other.startTime < DuplicateSeconds && other.Volume >= volume) return true;
        return false;
    }

    public SoundClip Clip { get; }

    public bool Loops => !playsOnce && source.Loops;

    /// <summary>The factor between its pitch and that of its voice.</summary>
    internal float PitchFactor { get; init; } = 1;

    public float Pitch => source.Pitch * PitchFactor;

    /// <summary>Whether it is silent for now, because it is paused, the app is in the background, or a video covers the game.</summary>
    public bool IsSilent => Paused || App.IsInBackground || FullScreenCover.IsShown && !source.PlaysDuringVideos;

    /// <summary>The seconds of the clip that have been played. With a higher pitch they pass faster.</summary>
    public double SecondsPlayed => isPaused ? playedBefore : playedBefore + (Clock.RealTime - playingSince) * Pitch;

    /// <summary>Whether it was stopped before its end.</summary>
    public bool WasStopped { get; private set; }

    public bool HasEnded => WasStopped || !Loops && SecondsPlayed >= Clip.Duration;

    public bool Paused
    {
        get => isPaused;
        internal set
        {
            StoreSecondsPlayed();
            isPaused = value;
        }
    }

    /// <summary>Whether the window has begun to play it.</summary>
    public bool IsOutputStarted { get; set; }

    /// <summary>The volume at the position of the listener.</summary>
    public float Volume => scale * source.Volume * DistanceVolume;

    /// <summary>The stereo position: -1 is the left ear only, 1 the right ear only.</summary>
    public float StereoPan
    {
        get
        {
            if (!source.IsPositional || Camera.Main is not { } listener) return 0;
            Vector3 offset = source.Object.Position - listener.Object.Position;
            return Vector3.Dot(offset.Normalized(), listener.Object.Right) * Math.Min(1, offset.Length() / Math.Max(0.1f, source.FullVolumeDistance));
        }
    }

    private float DistanceVolume
    {
        get
        {
            if (!source.IsPositional || Camera.Main is not { } listener) return 1;
            float distance = Vector3.Distance(source.Object.Position, listener.Object.Position);
            return Math.Clamp((source.SilentDistance - distance) / Math.Max(0.001f, source.SilentDistance - source.FullVolumeDistance), 0, 1);
        }
    }

    internal void Stop() => WasStopped = true;

    /// <summary>Stores the seconds that have been played. Has to be called before the pitch or the pause changes.</summary>
    internal void StoreSecondsPlayed() => (playedBefore, playingSince) = (SecondsPlayed, Clock.RealTime);
}
