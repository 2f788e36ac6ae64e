using System.Numerics;

namespace Engine;

/// <summary>A clip that a voice has started. The window makes it audible. Without a window it ends at the same time.</summary>
public sealed class SoundInstance
{
    private const double OneSound = 0.045;

    private static readonly List<SoundInstance> all = [];

    private readonly SoundSource voice;
    private readonly float scale;
    private readonly bool once;
    private readonly double began = Clock.Running;
    private double heardBefore, since;
    private bool paused;

    internal SoundInstance(SoundSource voice, SoundClip clip, float scale, bool once, double from = 0)
    {
        (this.voice, Clip, this.scale, this.once) = (voice, clip, scale, once);
        (since, heardBefore) = (Clock.Running, from);
        all.RemoveAll(static s => s.HasEnded);
        all.Add(this);
    }

    /// <summary>All sounds that have been started. Some of them may be over.</summary>
    public static IReadOnlyList<SoundInstance> All => all;

    /// <summary>Whether this clip has just been started, at this volume or a higher one.</summary>
    internal static bool JustBegan(SoundClip clip, float volume)
    {
        foreach (SoundInstance other in all)
            if (other.Clip == clip && !other.WasStopped && Clock.Running - other.began < OneSound && other.Volume >= volume) return true;
        return false;
    }

    public SoundClip Clip { get; }

    public bool Loops => !once && voice.Loops;

    /// <summary>The factor between its pitch and that of its voice.</summary>
    internal float PitchFactor { get; init; } = 1;

    public float Pitch => voice.Pitch * PitchFactor;

    /// <summary>Whether it is silent for now, because it is paused, the app is in the background, or a video covers the game.</summary>
    public bool IsSilent => Paused || App.IsInBackground || FullScreenCover.IsShown && !voice.PlaysDuringVideos;

    /// <summary>The seconds of the clip that have been played. With a higher pitch they pass faster.</summary>
    public double SecondsPlayed => paused ? heardBefore : heardBefore + (Clock.Running - since) * Pitch;

    /// <summary>Whether it was stopped before its end.</summary>
    public bool WasStopped { get; private set; }

    public bool HasEnded => WasStopped || !Loops && SecondsPlayed >= Clip.Seconds;

    public bool Paused
    {
        get => paused;
        internal set
        {
            Count();
            paused = value;
        }
    }

    /// <summary>Whether the window has begun to play it.</summary>
    public bool IsStarted { get; set; }

    /// <summary>The volume at the position of the listener.</summary>
    public float Volume => scale * voice.Volume * Nearness;

    /// <summary>The stereo position: -1 is the left ear only, 1 the right ear only.</summary>
    public float Pan
    {
        get
        {
            if (!voice.IsPositional || Camera.Main is not { } listener) return 0;
            Vector3 offset = voice.Object.Position - listener.Object.Position;
            return Vector3.Dot(offset.Normalized(), listener.Object.Right) * Math.Min(1, offset.Length() / Math.Max(0.1f, voice.Near));
        }
    }

    private float Nearness
    {
        get
        {
            if (!voice.IsPositional || Camera.Main is not { } listener) return 1;
            float distance = Vector3.Distance(voice.Object.Position, listener.Object.Position);
            return Math.Clamp((voice.Far - distance) / Math.Max(0.001f, voice.Far - voice.Near), 0, 1);
        }
    }

    internal void Stop() => WasStopped = true;

    /// <summary>Stores the seconds that have been played. Has to be called before the pitch or the pause changes.</summary>
    internal void Count() => (heardBefore, since) = (SecondsPlayed, Clock.Running);
}
