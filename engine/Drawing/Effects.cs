using System.Numerics;

namespace Engine;

/// <summary>A trail: a band behind a moving object, which fades out.</summary>
public sealed class Trail : Component
{
    private static readonly List<Trail> all = [];

    private readonly Queue<(Vector3 Point, double At)> points = new();

    public static IReadOnlyList<Trail> All => all;

    public Material? Material { get; set; }
    public float Seconds { get; set; } = 0.3f;
    public float Width { get; set; } = 0.1f;
    public Color Color { get; set; } = Color.White;

    /// <summary>The last positions of the object and when it was there, the oldest first.</summary>
    public IReadOnlyCollection<(Vector3 Point, double At)> Points => points;

    public override void OnShown() => all.Add(this);

    public override void OnHidden()
    {
        all.Remove(this);
        points.Clear();
    }

    public override void AfterStep()
    {
        points.Enqueue((Object.Position, Clock.SceneTime));
        while (points.Peek().At < Clock.SceneTime - Seconds) points.Dequeue();
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var from = (Trail)original;
        (Material, Seconds, Width, Color) = (from.Material?.Copy(), from.Seconds, from.Width, from.Color);
    }
}

/// <summary>A particle effect. The motion of each particle is calculated from its number and the time, so nothing is stored for it.</summary>
public sealed class Particles : Component
{
    private static readonly List<Particles> all = [];

    public static IReadOnlyList<Particles> All => all;

    public Material? Material { get; set; }
    public bool PlaysWhenShown { get; set; }
    public bool Loops { get; set; }
    public int Count { get; set; } = 12;
    public float Seconds { get; set; } = 1;
    public float Size { get; set; } = 0.2f;

    /// <summary>The factor by which each particle has grown at its end.</summary>
    public float Growth { get; set; } = 1;

    public Vector3 Speed { get; set; }
    public float Spread { get; set; } = 0.2f;
    public Color Color { get; set; } = Color.White;

    /// <summary>The quarter of the picture that each particle shows: 1 and 2 are the upper ones, 3 and 4 the lower ones. 0 shows the whole picture.</summary>
    public int Quarter { get; set; }

    private double began = double.NegativeInfinity;

    /// <summary>The progress of the effect, from 0 to 1. Above 1 it is over.</summary>
    public double Progress
    {
        get
        {
            double turn = (Clock.SceneTime - began) / Seconds;
            return Loops ? turn % 1 : turn;
        }
    }

    public bool Playing => IsLive && (Loops ? began >= 0 : Progress <= 1);

    public void Play() => began = Clock.SceneTime;

    public void Stop() => began = double.NegativeInfinity;

    public override void OnShown()
    {
        all.Add(this);
        if (PlaysWhenShown) Play();
    }

    public override void OnHidden()
    {
        all.Remove(this);
        Stop();
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var from = (Particles)original;
        (Material, PlaysWhenShown, Loops, Count, Seconds) = (from.Material?.Copy(), from.PlaysWhenShown, from.Loops, from.Count, from.Seconds);
        (Size, Growth, Speed, Spread, Color, Quarter) = (from.Size, from.Growth, from.Speed, from.Spread, from.Color, from.Quarter);
    }
}
