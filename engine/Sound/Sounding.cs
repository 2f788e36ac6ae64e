using System.Numerics;

namespace Engine;

/// <summary>A clip that a voice has started. The window makes it audible. Without a window it ends at the same time.</summary>
public sealed class Sounding
{
    private const double OneSound = 0.045;

    private static readonly List<Sounding> all = [];

    private readonly Voice voice;
    private readonly float scale;
    private readonly bool once;
    private readonly double began = Clock.Running;
    private double heardBefore, since;
    private bool paused;

    internal Sounding(Voice voice, SoundClip clip, float scale, bool once, double from = 0)
    {
        (this.voice, Clip, this.scale, this.once) = (voice, clip, scale, once);
        (since, heardBefore) = (Clock.Running, from);
        all.RemoveAll(static s => s.Over);
        all.Add(this);
    }

    /// <summary>All sounds that have been started. Some of them may be over.</summary>
    public static IReadOnlyList<Sounding> All => all;

    /// <summary>Whether this clip has just been started, at this volume or a higher one.</summary>
    internal static bool JustBegan(SoundClip clip, float volume)
    {
        foreach (Sounding other in all)
            if (other.Clip == clip && !other.Stopped && Clock.Running - other.began < OneSound && other.Volume >= volume) return true;
        return false;
    }

    public SoundClip Clip { get; }

    public bool Loops => !once && voice.Loops;

    /// <summary>The factor between its pitch and that of its voice.</summary>
    internal float Higher { get; init; } = 1;

    public float Pitch => voice.Pitch * Higher;

    /// <summary>Whether it is silent for now, because it is paused, the app is in the background, or a video covers the game.</summary>
    public bool Held => Paused || App.Away || Curtain.Down && !voice.OverFilm;

    /// <summary>The seconds of the clip that have been played. With a higher pitch they pass faster.</summary>
    public double Heard => paused ? heardBefore : heardBefore + (Clock.Running - since) * Pitch;

    /// <summary>Whether it was stopped before its end.</summary>
    public bool Stopped { get; private set; }

    public bool Over => Stopped || !Loops && Heard >= Clip.Seconds;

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
    public bool Taken { get; set; }

    /// <summary>The volume at the position of the listener.</summary>
    public float Volume => scale * voice.Volume * Nearness;

    /// <summary>The stereo position: -1 is the left ear only, 1 the right ear only.</summary>
    public float Side
    {
        get
        {
            if (!voice.HasPlace || Camera.Main is not { } listener) return 0;
            Vector3 offset = voice.Object.Position - listener.Object.Position;
            return Vector3.Dot(offset.Normalized(), listener.Object.Right) * Math.Min(1, offset.Length() / Math.Max(0.1f, voice.Near));
        }
    }

    private float Nearness
    {
        get
        {
            if (!voice.HasPlace || Camera.Main is not { } listener) return 1;
            float distance = Vector3.Distance(voice.Object.Position, listener.Object.Position);
            return Math.Clamp((voice.Far - distance) / Math.Max(0.001f, voice.Far - voice.Near), 0, 1);
        }
    }

    internal void Stop() => Stopped = true;

    /// <summary>Stores the seconds that have been played. Has to be called before the pitch or the pause changes.</summary>
    internal void Count() => (heardBefore, since) = (Heard, Clock.Running);
}
