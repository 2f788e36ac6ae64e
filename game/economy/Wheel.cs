using System.Numerics;

namespace Game;

public enum WHEEL_STATE { none, move, reverse, slow, correct, animation }

/// <summary>A field of the lucky wheel: the angle at which it ends, in degrees, and the amount and currency of its prize.</summary>
internal readonly record struct Prize(int EndAngle, int Count, Currency Currency);

/// <summary>Calculates swipes, angles and prizes of the lucky wheel.</summary>
internal static class Wheel
{
    private const float MinSwipeSpeed = 800; // pixels a second
    private const float PointerOffset = 2.25f;

    internal static readonly Prize[] Prizes =
    [
        new(60, 1, Currency.Life), new(90, 1000, Currency.Coin), new(105, 1, Currency.Key), new(150, 500, Currency.Coin), new(180, 3, Currency.Life),
        new(255, 250, Currency.Coin), new(270, 5, Currency.Life), new(300, 2000, Currency.Coin), new(345, 2, Currency.Life), new(360, 5000, Currency.Coin),
    ];

    /// <summary>Returns the index of the field below the pointer.</summary>
    internal static int FieldAt(float angle)
    {
        int degree = (int)(angle + PointerOffset) % 360;
        return Array.FindIndex(Prizes, prize => prize.EndAngle >= degree);
    }

    /// <summary>Returns the index of the field that wins. The best prize is also won if only the tip of the pointer is still in its field.</summary>
    internal static int WinningFieldAt(float angle) => angle is >= 357.6f and <= 359 ? Prizes.Length - 1 : FieldAt(angle);

    /// <summary>Returns by how many degrees a finger has turned the wheel clockwise, from -180 to 180. The y axis points down.</summary>
    internal static float GetTurnAngle(Vector2 from, Vector2 to, Vector2 middle)
    {
        float angle = (Bearing(to - middle) - Bearing(from - middle)) * 57.29578f;
        return angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
    }

    /// <summary>Returns whether a swipe spins the wheel, is too slow or has the wrong direction.</summary>
    internal static WHEEL_STATE EvaluateSwipe(bool backwards, float distance, double seconds) =>
        backwards ? WHEEL_STATE.reverse : distance / (seconds > 0 ? seconds : 1) < MinSwipeSpeed ? WHEEL_STATE.slow : WHEEL_STATE.correct;

    private static float Bearing(Vector2 direction) => MathF.Atan2(direction.Y, direction.X);
}

/// <summary>
/// A spinning wheel. It moves in time steps of 1/60 s, so that angle and speed at the start always lead to the same field, at any frame rate.
/// </summary>
internal record struct Spin(WHEEL_STATE State, float Angle, float Speed)
{
    internal const float StepSeconds = 1 / 60f;

    internal readonly bool IsTurning => State is WHEEL_STATE.reverse or WHEEL_STATE.slow or WHEEL_STATE.correct;

    /// <summary>Whether the wheel is spinning for a prize or has just won it. The player can't stop it then.</summary>
    internal readonly bool IsWinning => State is WHEEL_STATE.correct or WHEEL_STATE.animation;

    /// <summary>The index of the field that will win.</summary>
    internal readonly int WinningField
    {
        get
        {
            Spin rest = this;
            while (rest.IsTurning) rest.Step();
            return Wheel.WinningFieldAt(rest.Angle);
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
        else Angle = WrapAngle(Angle + Speed);
    }

    /// <summary>Keeps an angle between 0 and 360. An angle below 0 becomes 360.</summary>
    internal static float WrapAngle(float angle) => angle > 360 ? angle - 360 : angle < 0 ? 360 : angle;
}
