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
    public required Vector3 StreetPosition { get; init; }

    /// <summary>The index of the hero's street.</summary>
    public required int Street { get; init; }

    /// <summary>Whether the hero runs from the end of his street to its start.</summary>
    public required bool Reversed { get; init; }

    /// <summary>How far the hero has run.</summary>
    public required float Distance { get; init; }

    /// <summary>The game time in seconds. It stands still during a pause.</summary>
    public required double Now { get; init; }

    /// <summary>The real time in seconds since the app started.</summary>
    public required double Running { get; init; }

    public required float FrameSeconds { get; init; }

    /// <summary>The hero's energy, from 0 to 1.</summary>
    public required float Energy { get; init; }
    public required float RobberEnergy { get; init; }

    /// <summary>Creates the progress of a racer. His times are calculated from the distance that he has run.</summary>
    public static RunProgress ForRacer(int street, bool reversed, Vector3 middle, float run) => new()
    {
        Street = street, Reversed = reversed, HeroPosition = middle, StreetPosition = middle,
        Distance = run, Now = run / RaceSpeed, Running = run / RaceSpeed,
        FrameSeconds = RaceFrameSeconds, Energy = 1, RobberEnergy = 1,
    };
}
