namespace Engine;

/// <summary>The stick of a gamepad as an arrow key. It counts once when it is pushed, and again when it goes over to another side.</summary>
public sealed class Stick
{
    private const float Pushed = 0.6f, Back = 0.35f;

    // On a diagonal it stays with the side that it had.
    private const float ClearlyOver = 1.5f;

    /// <summary>Where it is held.</summary>
    public Key? Held { get; private set; }

    /// <summary>Takes its place, right and down up to 1. True if it has just come to where it is held.</summary>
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

/// <summary>An arrow that stays pressed goes on by itself, whatever it is pressed on.</summary>
public sealed class HeldArrow
{
    private const double After = 0.4, Every = 0.06;

    private Key? held;
    private double next;

    /// <summary>True whenever it counts once more. One that was pressed while it could not go on never does.</summary>
    public bool GoesOn(Key? now, bool can, double seconds)
    {
        if (now != held) (held, next) = (now, seconds + After);
        if (!can) next = double.PositiveInfinity;
        if (held is null || seconds < next) return false;
        next = seconds + Every;
        return true;
    }
}
