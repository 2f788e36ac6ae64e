using System.Numerics;

namespace Engine;

/// <summary>Draws a fading trail behind a moving object.</summary>
public sealed class Trail : Component
{
    private static readonly List<Trail> visibleTrails = [];

    private readonly Queue<(Vector3 Position, double Time)> trailPoints = new();

    public static IReadOnlyList<Trail> VisibleTrails => visibleTrails;

    public Material? Material { get; set; }
    public float DurationSeconds { get; set; } = 0.3f;
    public float Width { get; set; } = 0.1f;
    public Color Color { get; set; } = Color.White;

    /// <summary>The recent positions of the object with the times (<see cref="Physics.Time"/>) at which it was there, oldest first.</summary>
    public IReadOnlyCollection<(Vector3 Position, double Time)> TrailPoints => trailPoints;

    public override void OnShown() => visibleTrails.Add(this);

    public override void OnHidden()
    {
        visibleTrails.Remove(this);
        trailPoints.Clear();
    }

    public override void LateFrameStep()
    {
        if (Physics.IsPaused) return;
        trailPoints.Enqueue((Object.Position, Physics.Time));
        while (trailPoints.Peek().Time < Physics.Time - DurationSeconds) trailPoints.Dequeue();
    }
}
