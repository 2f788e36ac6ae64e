namespace Engine;

/// <summary>Turns the stick of a gamepad into an arrow key. It counts once when it is pushed, and again when it moves on to another direction.</summary>
public sealed class GamepadStick
{
    private const float PressThreshold = 0.6f, ReleaseThreshold = 0.35f;

    // On a diagonal, the previous direction is kept.
    private const float KeepDirectionFactor = 1.5f;

    /// <summary>The arrow key for the current position, or null if the stick isn't pushed.</summary>
    public Key? Direction { get; private set; }

    /// <summary>Sets the position of the stick, with right and down as up to 1. Returns true if it has just reached another direction.</summary>
    public bool SetPosition(float x, float y)
    {
        float aside = Math.Abs(x), along = Math.Abs(y), far = Math.Max(aside, along);
        if (far < ReleaseThreshold) Direction = null;
        if (far < PressThreshold) return false;

        Key? before = Direction;
        if (before is Key.Left or Key.Right) aside *= KeepDirectionFactor;
        else if (before is not null) along *= KeepDirectionFactor;
        Direction = aside > along ? x < 0 ? Key.Left : Key.Right : y < 0 ? Key.Up : Key.Down;
        return Direction != before;
    }
}

/// <summary>Repeats an arrow key while it stays pressed, on a keyboard or a gamepad.</summary>
public sealed class KeyRepeat
{
    private const double RepeatDelay = 0.4, RepeatInterval = 0.06;

    private Key? heldKey;
    private double next;

    /// <summary>Returns true each time the key counts once more. A key that was pressed while it could not be repeated is never repeated.</summary>
    public bool ShouldRepeat(Key? key, bool can, double seconds)
    {
        if (key != heldKey) (heldKey, next) = (key, seconds + RepeatDelay);
        if (!can) next = double.PositiveInfinity;
        if (heldKey is null || seconds < next) return false;
        next = seconds + RepeatInterval;
        return true;
    }
}

/// <summary>
/// Filters duplicate presses of gamepads. Steam and similar programs report each press a second time, as that of a virtual gamepad, and the hero would
/// change two lanes at once.
/// </summary>
public sealed class DuplicatePressFilter
{
    private const double MaxDelaySeconds = 0.1;

    private (int Pad, Key Key, double At) lastPress = (-1, default, 0);

    /// <summary>The number of the gamepad that the player used last, or -1 if there was none.</summary>
    public int LastGamepad => lastPress.Pad;

    /// <summary>Whether another gamepad has just reported the same press.</summary>
    public bool IsDuplicate(int pad, Key key, double seconds)
    {
        if (lastPress.Pad >= 0 && pad != lastPress.Pad && key == lastPress.Key && seconds < lastPress.At + MaxDelaySeconds) return true;
        lastPress = (pad, key, seconds);
        return false;
    }
}
