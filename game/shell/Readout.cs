using Engine;

namespace Game;

/// <summary>A value on a screen, as it is or put into words. Its text is made anew only when the value changes.</summary>
internal sealed class Readout<T>(Func<T, string>? inWords = null) where T : IEquatable<T>
{
    private Text? on;
    private T last = default!;

    /// <summary>Tells whether it was another value.</summary>
    public bool Write(Text where, T value)
    {
        if (where == on && value.Equals(last)) return false;
        (on, last) = (where, value);
        where.Words = inWords?.Invoke(value) ?? $"{value}";
        return true;
    }
}
