using System.Numerics;

namespace Game;

/// <summary>
/// How far a run has come while the streets ahead are filled, and how the hero is doing. It contains everything about the hero that influences the
/// choice of objects. Racers must meet the same objects whatever their speed and lanes, so in a race these values only depend on the streets.
/// </summary>
internal readonly record struct RunProgress
{
    /// <summary>The speed and frame duration that are assumed for all racers.</summary>
    public const float RaceSpeed = 3.5f, RaceFrameSeconds = 1 / 60f;

    public required Vector3 HeroPosition { get; init; }

    /// <summary>The hero's position on the middle line of the street.</summary>
    public required Vector3 HeroCenterLinePosition { get; init; }

    /// <summary>The index of the hero's street.</summary>
    public required int StreetIndex { get; init; }

    /// <summary>Whether the hero runs from the end of his street to its start.</summary>
    public required bool IsReversed { get; init; }

    /// <summary>How far the hero has run.</summary>
    public required float DistanceRun { get; init; }

    /// <summary>The game time in seconds. It stands still during a pause.</summary>
    public required double GameTime { get; init; }

    /// <summary>The real time in seconds since the app started.</summary>
    public required double RealTime { get; init; }

    public required float FrameSeconds { get; init; }

    /// <summary>The hero's energy, from 0 to 1.</summary>
    public required float HeroEnergy { get; init; }
    public required float RobberEnergy { get; init; }

    /// <summary>Creates the progress of a racer. His times are calculated from the distance that he has run.</summary>
    public static RunProgress CreateForRacer(int streetIndex, bool isReversed, Vector3 position, float distanceRun) => new()
    {
        StreetIndex = streetIndex, IsReversed = isReversed, HeroPosition = position, HeroCenterLinePosition = position,
        DistanceRun = distanceRun, GameTime = distanceRun / RaceSpeed, RealTime = distanceRun / RaceSpeed,
        FrameSeconds = RaceFrameSeconds, HeroEnergy = 1, RobberEnergy = 1,
    };
}
