namespace Engine;

/// <summary>
/// Deterministic random numbers from a seed. They use integer arithmetic only, so they are the same on every machine and must never change: players
/// of a race share a seed and have to meet the same streets. Each call draws exactly one number.
/// </summary>
public sealed class SeededRandom(int seed)
{
    // The factor differs from the step of each draw. Otherwise the next seed would draw the same numbers, one call earlier.
    private ulong state = unchecked((ulong)seed * 0xBF58476D1CE4E5B9 + 0xD1B54A32D192ED03);

    /// <summary>Creates a generator that can't be predicted, except by a test, which sets the time.</summary>
    public static SeededRandom Unpredictable => new(Clock.UtcNow.Ticks.GetHashCode());

    /// <summary>Returns a whole number from the first bound up to, but not including, the second. If both are equal, returns that number.</summary>
    public int Next(int from, int below)
    {
        uint drawn = Draw();
        if (below <= from) return from;
        return (int)(from + (long)(((ulong)drawn * (ulong)((long)below - from)) >> 32));
    }

    /// <summary>Returns a number from 0 up to, but not including, 1.</summary>
    public double NextDouble() => Draw() / 4294967296.0;

    /// <summary>Creates a generator that will draw the same numbers from here on.</summary>
    public SeededRandom Copy() => (SeededRandom)MemberwiseClone();

    /// <summary>Continues from the state of another generator.</summary>
    public void CopyStateFrom(SeededRandom other) => state = other.state;

    private uint Draw()
    {
        state = unchecked(state + 0x9E3779B97F4A7C15);
        ulong mixed = state;
        mixed = unchecked((mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9);
        mixed = unchecked((mixed ^ (mixed >> 27)) * 0x94D049BB133111EB);
        return (uint)((mixed ^ (mixed >> 31)) >> 32);
    }
}
