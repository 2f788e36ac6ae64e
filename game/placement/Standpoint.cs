using System.Numerics;

namespace Game;

/// <summary>
/// How far a run is while a street is being filled: all that the hero's own doing adds to the choice. Racers must meet
/// the same things whatever their pace and lanes, so for them it goes by the streets alone.
/// </summary>
internal readonly record struct Standpoint
{
    public const float RacePace = 3.5f, RaceFrame = 1 / 60f;

    public required Vector3 Hero { get; init; }

    /// <summary>His point on the middle of the street.</summary>
    public required Vector3 Middle { get; init; }

    /// <summary>The street on which he is, and whether he runs it backwards.</summary>
    public required int Street { get; init; }
    public required bool Reversed { get; init; }

    /// <summary>How far he has run.</summary>
    public required float Run { get; init; }

    /// <summary>The game clock, and the one that went on while the town was read.</summary>
    public required double Now { get; init; }
    public required double Running { get; init; }

    public required float Frame { get; init; }
    public required float Energy { get; init; }
    public required float RobberEnergy { get; init; }

    public static Standpoint OfRacer(int street, bool reversed, Vector3 middle, float run) => new()
    {
        Street = street, Reversed = reversed, Hero = middle, Middle = middle, Run = run, Now = run / RacePace, Running = run / RacePace,
        Frame = RaceFrame, Energy = 1, RobberEnergy = 1,
    };
}
