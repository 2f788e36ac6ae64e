namespace Engine;

/// <summary>Turns the stick of a gamepad into an arrow key. It counts once when it is pushed, and again when it moves on to another direction.</summary>
public sealed class Stick
{
    private const float Pushed = 0.6f, Back = 0.35f;

    // On a diagonal, the previous direction is kept.
    private const float ClearlyOver = 1.5f;

    /// <summary>The arrow key for the current position, or null if the stick isn't pushed.</summary>
    public Key? Held { get; private set; }

    /// <summary>Sets the position of the stick, with right and down as up to 1. Returns true if it has just reached another direction.</summary>
    public bool Push(float x, float y)
    {
        float aside = Math.Abs(x), along = Math.Abs(y), far = Math.Max(aside, along);
        if (far < Back) Held = null;
        if (far < Pushed) return false;

        Key? before = Held;
        if (before is Key.Left or Key.Right) aside *= ClearlyOver;
        else if (before is not null) along *= ClearlyOver;
        Held = aside > along ? x < 0 ? Key.Left : Key.Right : y < 0 ? Key.Up : Key.Down;
        return Held != before;
    }
}

/// <summary>Repeats an arrow key while it stays pressed, on a keyboard or a gamepad.</summary>
public sealed class HeldArrow
{
    private const double After = 0.4, Every = 0.06;

    private Key? held;
    private double next;

    /// <summary>Returns true each time the key counts once more. A key that was pressed while it could not be repeated is never repeated.</summary>
    public bool GoesOn(Key? key, bool can, double seconds)
    {
        if (key != held) (held, next) = (key, seconds + After);
        if (!can) next = double.PositiveInfinity;
        if (held is null || seconds < next) return false;
        next = seconds + Every;
        return true;
    }
}

/// <summary>Steam and its like hand each push of a gamepad on as that of a second one. It counts once, or a hero would take two lanes.</summary>
public sealed class Echo
{
    private const double Longest = 0.1;

    private (int Pad, Key Key, double At) last = (-1, default, 0);

    /// <summary>True if another gamepad has just told the same.</summary>
    public bool Repeats(int pad, Key key, double seconds)
    {
        if (last.Pad >= 0 && pad != last.Pad && key == last.Key && seconds < last.At + Longest) return true;
        last = (pad, key, seconds);
        return false;
    }
}
