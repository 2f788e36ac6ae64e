using System.Numerics;

namespace Game;

public enum WHEEL_STATE { none, move, reverse, slow, correct, animation }

/// <summary>A field of the lucky wheel: the degree at which it ends, how much it gives, and of what.</summary>
internal readonly record struct Prize(int Until, int Count, Currency Of);

/// <summary>The lucky wheel as numbers: from the swipe to the angle to the prize.</summary>
internal static class Wheel
{
    private const float FastEnough = 800; // pixels a second
    private const float Pointer = 2.25f;

    internal static readonly Prize[] Prizes =
    [
        new(60, 1, Currency.Life), new(90, 1000, Currency.Coin), new(105, 1, Currency.Key), new(150, 500, Currency.Coin), new(180, 3, Currency.Life),
        new(255, 250, Currency.Coin), new(270, 5, Currency.Life), new(300, 2000, Currency.Coin), new(345, 2, Currency.Life), new(360, 5000, Currency.Coin),
    ];

    /// <summary>The field below the pointer.</summary>
    internal static int FieldAt(float angle)
    {
        int degree = (int)(angle + Pointer) % 360;
        return Array.FindIndex(Prizes, prize => prize.Until >= degree);
    }

    /// <summary>The field that pays. The pointer's tip still lies in the best one when its middle has just left it.</summary>
    internal static int PrizeAt(float angle) => angle is >= 357.6f and <= 359 ? Prizes.Length - 1 : FieldAt(angle);

    /// <summary>How far a finger has turned the wheel, clockwise, with y running down. Never more than half round.</summary>
    internal static float Turned(Vector2 from, Vector2 to, Vector2 middle)
    {
        float way = (Bearing(to - middle) - Bearing(from - middle)) * 57.29578f;
        return way > 180 ? way - 360 : way < -180 ? way + 360 : way;
    }

    /// <summary>What a swipe is good for.</summary>
    internal static WHEEL_STATE Judge(bool backwards, float distance, double seconds) =>
        backwards ? WHEEL_STATE.reverse : distance / (seconds > 0 ? seconds : 1) < FastEnough ? WHEEL_STATE.slow : WHEEL_STATE.correct;

    private static float Bearing(Vector2 way) => MathF.Atan2(way.Y, way.X);
}

/// <summary>A wheel that turns by itself, in steps of a sixtieth of a second: the same push always leads to the same field.</summary>
internal record struct Spin(WHEEL_STATE State, float Angle, float Speed)
{
    internal const float StepSeconds = 1 / 60f;

    internal readonly bool Turning => State is WHEEL_STATE.reverse or WHEEL_STATE.slow or WHEEL_STATE.correct;

    /// <summary>It spins for a prize or has just won it: nobody stops it any more.</summary>
    internal readonly bool Wins => State is WHEEL_STATE.correct or WHEEL_STATE.animation;

    /// <summary>The field on which it will stop.</summary>
    internal readonly int Outcome
    {
        get
        {
            Spin rest = this;
            while (rest.Turning) rest.Step();
            return Wheel.PrizeAt(rest.Angle);
        }
    }

    internal void Step()
    {
        (float brake, float stops) = State switch
        {
            WHEEL_STATE.reverse => (0.75f, 1f),
            WHEEL_STATE.slow => (0.65f, 0.07f),
            _ => (0.35f, 0.07f),
        };
        Speed -= Speed * brake * StepSeconds;
        if (MathF.Abs(Speed) < stops) (State, Speed) = (State == WHEEL_STATE.correct ? WHEEL_STATE.animation : WHEEL_STATE.none, 0);
        else Angle = Wrapped(Angle + Speed);
    }

    /// <summary>Below 0 it counts as full round, whatever is left.</summary>
    internal static float Wrapped(float angle) => angle > 360 ? angle - 360 : angle < 0 ? 360 : angle;
}
