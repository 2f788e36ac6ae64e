using Engine;

namespace Game;

/// <summary>A value on the display of a run. Its text is made anew only when the value changes.</summary>
internal sealed class Shown<T>(Func<T, string> words) where T : IEquatable<T>
{
    private Text? on;
    private T last = default!;

    /// <summary>Tells whether it was another value.</summary>
    public bool Write(Text where, T value)
    {
        if (where == on && value.Equals(last)) return false;
        (on, last) = (where, value);
        where.Words = words(value);
        return true;
    }
}
