using System.Numerics;

namespace Game;

/// <summary>
/// The hero's progress while the streets ahead are filled. In a race it is calculated from the streets only, and the choice of objects must not
/// depend on anything else about the hero, so that all racers meet the same objects.
/// </summary>
internal readonly record struct RunProgress
{
    /// <summary>In races, the running time is calculated from the distance with this speed, so that it is the same for all racers.</summary>
    public const float AssumedRaceSpeed = 3.5f;

    public required Vector3 HeroPosition { get; init; }

    /// <summary>The hero's position on the middle line of the street.</summary>
    public required Vector3 HeroCenterLinePosition { get; init; }

    /// <summary>The index of the hero's street.</summary>
    public required int HeroStreetIndex { get; init; }

    /// <summary>Whether the hero runs from the end of his street to its start.</summary>
    public required bool IsStreetReversed { get; init; }

    /// <summary>How far the hero has run since the start of the run.</summary>
    public required float DistanceRun { get; init; }

    /// <summary>The time of the run in seconds (<see cref="Run.Time"/>).</summary>
    public required double Time { get; init; }

    /// <summary>The hero's energy, from 0 to 1.</summary>
    public required float HeroEnergy { get; init; }
    public required float RobberEnergy { get; init; }

    /// <summary>Creates the progress of a racer. His times are calculated from the distance that he has run.</summary>
    public static RunProgress CreateForRacer(int streetIndex, bool isStreetReversed, Vector3 position, float distanceRun) => new()
    {
        HeroStreetIndex = streetIndex, IsStreetReversed = isStreetReversed, HeroPosition = position, HeroCenterLinePosition = position,
        DistanceRun = distanceRun, Time = distanceRun / AssumedRaceSpeed, HeroEnergy = 1, RobberEnergy = 1,
    };
}
