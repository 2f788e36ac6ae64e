namespace Engine;

/// <summary>
/// Deterministic random numbers from a seed: integer arithmetic only, the same on every machine and for ever,
/// for racers who share a seed must meet the same streets. One call draws once.
/// </summary>
public sealed class Dice(int seed)
{
    // Another factor than the step of each draw, or the next seed would only draw the same numbers one call earlier.
    private ulong state = unchecked((ulong)seed * 0xBF58476D1CE4E5B9 + 0xD1B54A32D192ED03);

    /// <summary>Nobody knows beforehand what these will draw; but a test, which sets the time.</summary>
    public static Dice OfThisMoment => new(Clock.UtcNow.Ticks.GetHashCode());

    /// <summary>A whole number from the first up to, but not including, the second. Equal bounds give that number.</summary>
    public int Next(int from, int below)
    {
        uint drawn = Draw();
        if (below <= from) return from;
        return (int)(from + (long)(((ulong)drawn * (ulong)((long)below - from)) >> 32));
    }

    /// <summary>A number from 0 up to, but not including, 1.</summary>
    public double NextReal() => Draw() / 4294967296.0;

    /// <summary>Another one that will draw the same from here on.</summary>
    public Dice Copy() => (Dice)MemberwiseClone();

    /// <summary>Goes on where another one stands.</summary>
    public void GoTo(Dice place) => state = place.state;

    private uint Draw()
    {
        state = unchecked(state + 0x9E3779B97F4A7C15);
        ulong mixed = state;
        mixed = unchecked((mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9);
        mixed = unchecked((mixed ^ (mixed >> 27)) * 0x94D049BB133111EB);
        return (uint)((mixed ^ (mixed >> 31)) >> 32);
    }
}
