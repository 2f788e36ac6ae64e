using Engine;

namespace Game;

/// <summary>A value that is shown as a text. The text is only created again when the value changes.</summary>
internal sealed class CachedText<T>(Func<T, string>? inWords = null) where T : IEquatable<T>
{
    private Text? lastWidget;
    private T lastValue = default!;

    /// <summary>Shows a value, and returns whether it has changed.</summary>
    public bool Show(Text text, T value)
    {
        if (text == lastWidget && value.Equals(lastValue)) return false;
        (lastWidget, lastValue) = (text, value);
        text.Value = inWords?.Invoke(value) ?? $"{value}";
        return true;
    }
}
