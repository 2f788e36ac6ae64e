namespace Engine;

/// <summary>Turns the stick of a gamepad into an arrow key. It counts once when it is pushed, and again when it moves on to another direction.</summary>
public sealed class GamepadStick
{
    private const float Pushed = 0.6f, Back = 0.35f;

    // On a diagonal, the previous direction is kept.
    private const float ClearlyOver = 1.5f;

    /// <summary>The arrow key for the current position, or null if the stick isn't pushed.</summary>
    public Key? Direction { get; private set; }

    /// <summary>Sets the position of the stick, with right and down as up to 1. Returns true if it has just reached another direction.</summary>
    public bool SetPosition(float x, float y)
    {
        float aside = Math.Abs(x), along = Math.Abs(y), far = Math.Max(aside, along);
        if (far < Back) Direction = null;
        if (far < Pushed) return false;

        Key? before = Direction;
        if (before is Key.Left or Key.Right) aside *= ClearlyOver;
        else if (before is not null) along *= ClearlyOver;
        Direction = aside > along ? x < 0 ? Key.Left : Key.Right : y < 0 ? Key.Up : Key.Down;
        return Direction != before;
    }
}

/// <summary>Repeats an arrow key while it stays pressed, on a keyboard or a gamepad.</summary>
public sealed class KeyRepeat
{
    private const double After = 0.4, Every = 0.06;

    private Key? held;
    private double next;

    /// <summary>Returns true each time the key counts once more. A key that was pressed while it could not be repeated is never repeated.</summary>
    public bool ShouldRepeat(Key? key, bool can, double seconds)
    {
        if (key != held) (held, next) = (key, seconds + After);
        if (!can) next = double.PositiveInfinity;
        if (held is null || seconds < next) return false;
        next = seconds + Every;
        return true;
    }
}

/// <summary>
/// Filters duplicate presses of gamepads. Steam and similar programs report each press a second time, as that of a virtual gamepad, and the hero would
/// change two lanes at once.
/// </summary>
public sealed class DuplicatePressFilter
{
    private const double MaxDelay = 0.1;

    private (int Pad, Key Key, double At) last = (-1, default, 0);

    /// <summary>Whether another gamepad has just reported the same press.</summary>
    public bool IsDuplicate(int pad, Key key, double seconds)
    {
        if (last.Pad >= 0 && pad != last.Pad && key == last.Key && seconds < last.At + MaxDelay) return true;
        last = (pad, key, seconds);
        return false;
    }
}
