namespace Engine;

/// <summary>
/// Deterministic random numbers from a seed. They use integer arithmetic only, so that they are the same on every machine. They must never change,
/// because all players of a race create the same streets from a shared seed. Each call takes exactly one number from the generator.
/// </summary>
public sealed class SeededRandom(int seed)
{
    // This factor must differ from the number that each call adds to the state. Otherwise the next seed would produce the same numbers, shifted by
    // one call.
    private ulong state = unchecked((ulong)seed * 0xBF58476D1CE4E5B9 + 0xD1B54A32D192ED03);

    /// <summary>Creates a generator whose seed depends on the current time.</summary>
    public static SeededRandom WithRandomSeed => new(Clock.UtcNow.Ticks.GetHashCode());

    /// <summary>Returns a whole number from the minimum up to, but not including, the maximum. Returns the minimum if the range is empty.</summary>
    public int Next(int min, int exclusiveMax)
    {
        uint bits = GetNextBits();
        if (exclusiveMax <= min) return min;
        return (int)(min + (long)(((ulong)bits * (ulong)((long)exclusiveMax - min)) >> 32));
    }

    /// <summary>Returns a number from 0 up to, but not including, 1.</summary>
    public double NextDouble() => GetNextBits() / 4294967296.0;

    /// <summary>Creates a generator that will return the same numbers as this one from now on.</summary>
    public SeededRandom Copy() => (SeededRandom)MemberwiseClone();

    /// <summary>Continues from the state of another generator.</summary>
    public void CopyStateFrom(SeededRandom other) => state = other.state;

    private uint GetNextBits()
    {
        state = unchecked(state + 0x9E3779B97F4A7C15);
        ulong mixed = state;
        mixed = unchecked((mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9);
        mixed = unchecked((mixed ^ (mixed >> 27)) * 0x94D049BB133111EB);
        return (uint)((mixed ^ (mixed >> 31)) >> 32);
    }
}
