using System.Numerics;

namespace Engine;

/// <summary>A clip that a voice has begun to play. The window makes it heard; without a window it ends all the same.</summary>
public sealed class Sounding
{
    private const double OneSound = 0.045;

    private static readonly List<Sounding> all = [];

    private readonly Voice voice;
    private readonly float scale;
    private readonly bool once;
    private readonly double began = Clock.Running;
    private double heard, since;
    private bool paused;

    internal Sounding(Voice voice, SoundClip clip, float scale, bool once, double from = 0)
    {
        (this.voice, Clip, this.scale, this.once) = (voice, clip, scale, once);
        (since, heard) = (Clock.Running, from);
        all.RemoveAll(static s => s.Over);
        all.Add(this);
    }

    /// <summary>What sounds now. Some of it may be over.</summary>
    public static IReadOnlyList<Sounding> All => all;

    /// <summary>Whether this clip has only just begun, at this volume or a higher one.</summary>
    internal static bool JustBegan(SoundClip clip, float volume)
    {
        foreach (Sounding other in all)
            if (other.Clip == clip && !other.Stopped && Clock.Running - other.began < OneSound && other.Volume >= volume) return true;
        return false;
    }

    public SoundClip Clip { get; }

    public bool Loops => !once && voice.Loops;

    /// <summary>By how much this one is higher than its voice.</summary>
    internal float Higher { get; init; } = 1;

    public float Pitch => voice.Pitch * Higher;

    /// <summary>Still for as long as it is paused, nobody is there, or a film covers the game.</summary>
    public bool Held => Paused || App.Away || Curtain.Down && !voice.OverFilm;

    /// <summary>Seconds of the clip that have been played. A higher pitch plays it faster.</summary>
    public double Heard => paused ? heard : heard + (Clock.Running - since) * Pitch;

    /// <summary>Cut off, rather than over by itself.</summary>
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

    /// <summary>Whether the window has begun to make it heard.</summary>
    public bool Taken { get; set; }

    /// <summary>As loud as it arrives at the listener's ears.</summary>
    public float Volume => scale * voice.Volume * Nearness;

    /// <summary>-1 for the left ear only, 1 for the right one.</summary>
    public float Side
    {
        get
        {
            if (!voice.HasPlace || Camera.Main is not { } ears) return 0;
            Vector3 way = voice.Object.Position - ears.Object.Position;
            return Vector3.Dot(way.Normalized(), ears.Object.Right) * Math.Min(1, way.Length() / Math.Max(0.1f, voice.Near));
        }
    }

    private float Nearness
    {
        get
        {
            if (!voice.HasPlace || Camera.Main is not { } ears) return 1;
            float distance = Vector3.Distance(voice.Object.Position, ears.Object.Position);
            return Math.Clamp((voice.Far - distance) / Math.Max(0.001f, voice.Far - voice.Near), 0, 1);
        }
    }

    internal void Stop() => Stopped = true;

    /// <summary>Notes how far it has come, before something changes how fast it goes on.</summary>
    internal void Count() => (heard, since) = (Heard, Clock.Running);
}
