using System.Numerics;

namespace Engine;

/// <summary>A particle effect. The position of each particle is calculated from its index and the time, and isn't stored.</summary>
public sealed class ParticleEffect : Component
{
    private static readonly List<ParticleEffect> visibleEffects = [];

    public static IReadOnlyList<ParticleEffect> VisibleEffects => visibleEffects;

    public Material? Material { get; set; }
    public bool PlaysWhenShown { get; set; }
    public bool Loops { get; set; }
    public int ParticleCount { get; set; } = 12;
    public float DurationSeconds { get; set; } = 1;
    public float ParticleSize { get; set; } = 0.2f;

    /// <summary>The size of a particle at its end, relative to its size at the beginning.</summary>
    public float ParticleGrowthFactor { get; set; } = 1;

    public Vector3 ParticleVelocity { get; set; }
    public float SpreadRadius { get; set; } = 0.2f;
    public Color ParticleColor { get; set; } = Color.White;

    /// <summary>
    /// The quarter of the picture that each particle shows: 1 and 2 are the upper ones, 3 and 4 the lower ones. 0 shows the whole picture.
    /// </summary>
    public int PictureQuarterNumber { get; set; }

    private double startTime = double.NegativeInfinity;

    /// <summary>The progress of the effect, from 0 to 1. Above 1, the effect is over.</summary>
    public double Progress
    {
        get
        {
            double repetitions = (Physics.Time - startTime) / DurationSeconds;
            return Loops ? repetitions % 1 : repetitions;
        }
    }

    public bool IsPlaying => IsLive && (Loops ? startTime >= 0 : Progress <= 1);

    public void Play() => startTime = Physics.Time;

    public void Stop() => startTime = double.NegativeInfinity;

    public override void OnShown()
    {
        visibleEffects.Add(this);
        if (PlaysWhenShown) Play();
    }

    public override void OnHidden()
    {
        visibleEffects.Remove(this);
        Stop();
    }
}
