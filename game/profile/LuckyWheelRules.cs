using System.Numerics;

namespace Game;

public enum WheelState { Resting, Dragged, SwipedInWrongDirection, SwipedTooSlowly, Spinning, PrizeReached }

/// <summary>
/// A field of the lucky wheel with its prize. The field ends at the angle <c>FieldEndDegrees</c>. The wider a field, the more often it wins, because
/// each spin begins with a random speed.
/// </summary>
internal readonly record struct WheelPrize(int FieldEndDegrees, int Amount, Currency Currency);

/// <summary>Calculates swipes, angles and prizes of the lucky wheel.</summary>
internal static class LuckyWheelRules
{
    private const float MinSwipePixelsPerSecond = 800;
    private const float PointerAngleDegrees = 2.25f;

    internal static readonly WheelPrize[] Prizes =
    [
        new(60, 1, Currency.Life), new(90, 1000, Currency.Coin), new(105, 1, Currency.Key), new(150, 500, Currency.Coin), new(180, 3, Currency.Life),
        new(255, 250, Currency.Coin), new(270, 5, Currency.Life), new(300, 2000, Currency.Coin), new(345, 2, Currency.Life), new(360, 5000, Currency.Coin),
    ];

    /// <summary>Returns the index of the field below the pointer.</summary>
    internal static int GetFieldIndexAtPointer(float wheelAngleDegrees)
    {
        int degree = (int)(wheelAngleDegrees + PointerAngleDegrees) % 360;
        return Array.FindIndex(Prizes, prize => prize.FieldEndDegrees >= degree);
    }

    /// <summary>Returns the index of the field that wins. The best prize is also won if only the tip of the pointer is still in its field.</summary>
    internal static int GetWinningFieldIndex(float wheelAngleDegrees) =>
        wheelAngleDegrees is >= 357.6f and <= 359 ? Prizes.Length - 1 : GetFieldIndexAtPointer(wheelAngleDegrees);

    /// <summary>Returns by how many degrees a finger has turned the wheel clockwise, from -180 to 180. The y axis points down.</summary>
    internal static float GetTurnDegrees(Vector2 previousPosition, Vector2 position, Vector2 wheelCenter)
    {
        float turnDegrees = (GetAngleRadians(position - wheelCenter) - GetAngleRadians(previousPosition - wheelCenter)) * 57.29578f;
        if (turnDegrees > 180) return turnDegrees - 360;
        return turnDegrees < -180 ? turnDegrees + 360 : turnDegrees;
    }

    /// <summary>Returns whether a swipe spins the wheel, is too slow, or has the wrong direction.</summary>
    internal static WheelState EvaluateSwipe(bool isCounterclockwise, float swipePixels, double swipeSeconds)
    {
        if (isCounterclockwise) return WheelState.SwipedInWrongDirection;
        double pixelsPerSecond = swipePixels / (swipeSeconds > 0 ? swipeSeconds : 1);
        return pixelsPerSecond < MinSwipePixelsPerSecond ? WheelState.SwipedTooSlowly : WheelState.Spinning;
    }

    private static float GetAngleRadians(Vector2 direction) => MathF.Atan2(direction.Y, direction.X);
}

/// <summary>
/// The state of the lucky wheel. The wheel turns in fixed time steps, so that the result of a spin doesn't depend on the frame rate.
/// </summary>
/// <param name="AngleDegrees">The rotation of the wheel.</param>
/// <param name="DegreesPerStep">The speed of the wheel, in degrees per time step.</param>
internal record struct WheelSpin(WheelState State, float AngleDegrees, float DegreesPerStep)
{
    internal const float TimeStepSeconds = 1 / 60f;

    internal readonly bool IsTurning => State is WheelState.SwipedInWrongDirection or WheelState.SwipedTooSlowly or WheelState.Spinning;

    /// <summary>Whether the wheel is spinning for a prize or has just stopped at it. The player can't turn it then.</summary>
    internal readonly bool IsWinningSpin => State is WheelState.Spinning or WheelState.PrizeReached;

    /// <summary>The index of the field that will win, calculated by turning a copy of the wheel until it stops.</summary>
    internal readonly int WinningFieldIndex
    {
        get
        {
            WheelSpin copy = this;
            while (copy.IsTurning) copy.AdvanceTimeStep();
            return LuckyWheelRules.GetWinningFieldIndex(copy.AngleDegrees);
        }
    }

    /// <summary>Turns and slows down the wheel for one time step.</summary>
    internal void AdvanceTimeStep()
    {
        (float brakeFactor, float minDegreesPerStep) = State switch
        {
            WheelState.SwipedInWrongDirection => (0.75f, 1f),
            WheelState.SwipedTooSlowly => (0.65f, 0.07f),
            _ => (0.35f, 0.07f),
        };
        DegreesPerStep -= DegreesPerStep * brakeFactor * TimeStepSeconds;
        if (MathF.Abs(DegreesPerStep) >= minDegreesPerStep)
        {
            AngleDegrees = WrapDegrees(AngleDegrees + DegreesPerStep);
            return;
        }
        DegreesPerStep = 0;
        State = State == WheelState.Spinning ? WheelState.PrizeReached : WheelState.Resting;
    }

    /// <summary>Limits an angle to 0 to 360 degrees. Angles above 360 continue from 0, and angles below 0 become 360.</summary>
    internal static float WrapDegrees(float degrees)
    {
        if (degrees > 360) return degrees - 360;
        return degrees < 0 ? 360 : degrees;
    }
}
