using Engine;

namespace Game;

/// <summary>A value that is shown as a text. The text is only created again when the value changes.</summary>
internal sealed class Readout<T>(Func<T, string>? inWords = null) where T : IEquatable<T>
{
    private Text? on;
    private T last = default!;

    /// <summary>Shows a value, and returns whether it has changed.</summary>
    public bool Write(Text text, T value)
    {
        if (text == on && value.Equals(last)) return false;
        (on, last) = (text, value);
        text.Words = inWords?.Invoke(value) ?? $"{value}";
        return true;
    }
}
