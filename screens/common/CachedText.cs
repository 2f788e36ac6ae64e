using Engine;

namespace Game;

/// <summary>Shows a value as the text of a widget. Creates a new string only when the value has changed.</summary>
internal sealed class CachedText<T>(Func<T, string>? formatText = null) where T : IEquatable<T>
{
    private Text? lastTextWidget;
    private T lastShownValue = default!;

    /// <summary>Shows the value in the widget. Returns false if the widget already shows it.</summary>
    public bool ShowIfChanged(Text widget, T value)
    {
        if (widget == lastTextWidget && value.Equals(lastShownValue)) return false;
        lastTextWidget = widget;
        lastShownValue = value;
        widget.Value = formatText?.Invoke(value) ?? $"{value}";
        return true;
    }
}
