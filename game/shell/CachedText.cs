using Engine;

namespace Game;

/// <summary>Shows a value as the text of a widget. The text is only created again when the value changes, so that it costs no memory in every frame.</summary>
internal sealed class CachedText<T>(Func<T, string>? formatText = null) where T : IEquatable<T>
{
    private Text? lastWidget;
    private T lastValue = default!;

    /// <summary>Shows a value. Returns whether the text has changed.</summary>
    public bool ShowIfChanged(Text widget, T value)
    {
        if (widget == lastWidget && value.Equals(lastValue)) return false;
        lastWidget = widget;
        lastValue = value;
        widget.Value = formatText?.Invoke(value) ?? $"{value}";
        return true;
    }
}
