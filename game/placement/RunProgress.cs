using System.Numerics;

namespace Game;

/// <summary>
/// The progress of a run while the streets are being filled. It contains everything in the hero's behaviour that influences the
/// choice of objects. Racers must meet the same objects whatever their speed and lanes, so in a race it only depends on the streets.
/// </summary>
internal readonly record struct RunProgress
{
    public const float RaceSpeed = 3.5f, RaceFrameSeconds = 1 / 60f;

    public required Vector3 HeroPosition { get; init; }

    /// <summary>The hero's position on the middle line of the street.</summary>
    public required Vector3 StreetPosition { get; init; }

    /// <summary>The hero's street, and whether he runs it in the reverse direction.</summary>
    public required int Street { get; init; }
    public required bool Reversed { get; init; }

    /// <summary>How far the hero has run.</summary>
    public required float Distance { get; init; }

    /// <summary>The game time, and the real time since the app started.</summary>
    public required double Now { get; init; }
    public required double Running { get; init; }

    public required float FrameSeconds { get; init; }
    public required float Energy { get; init; }
    public required float RobberEnergy { get; init; }

    public static RunProgress ForRacer(int street, bool reversed, Vector3 middle, float run) => new()
    {
        Street = street, Reversed = reversed, HeroPosition = middle, StreetPosition = middle, Distance = run, Now = run / RaceSpeed, Running = run / RaceSpeed,
        FrameSeconds = RaceFrameSeconds, Energy = 1, RobberEnergy = 1,
    };
}
