using Engine;

namespace Game;

/// <summary>Shows a value as the text of a widget. The text is only created again when the value changes, so that it costs no memory in every frame.</summary>
internal sealed class CachedText<T>(Func<T, string>? inWords = null) where T : IEquatable<T>
{
    private Text? lastWidget;
    private T lastValue = default!;

    /// <summary>Shows a value. Returns whether the text has changed.</summary>
    public bool Show(Text text, T value)
    {
        if (text == lastWidget && value.Equals(lastValue)) return false;
        lastWidget = text;
        lastValue = value;
        text.Value = inWords?.Invoke(value) ?? $"{value}";
        return true;
    }
}
