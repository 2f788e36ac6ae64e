namespace Engine;

/// <summary>The style of a label in immediate mode. The font size is in pixels of the screen.</summary>
public sealed class LabelStyle
{
    public Font? Font { get; set; }
    public int FontSize { get; set; } = 16;
    public TextAlignment Alignment { get; set; }
    public bool WrapsLines { get; set; }
    public bool IsBold { get; set; }
    public bool IsItalic { get; set; }
    public Color Color { get; set; } = Color.Black;
}
