using System.Numerics;

namespace Engine;

/// <summary>A text on a panel. Markup is plain text unless <see cref="HasMarkup"/> is set, so that players can't format their names.</summary>
public class Text : Widget
{
    private const float CaretBlinkSeconds = 0.5f;

    private readonly TextLayout layout = new();
    private string text = "";
    private string? key;
    private int language;
    private Font? font;
    private float fontSize = 14, outlineWidth;
    private Color outlineColor = Color.TransparentWhite, shadowColor = Color.TransparentWhite;
    private TextAlignment alignment = TextAlignment.Centre;
    private bool wraps, shrinksToFit, hasMarkup, isBold, hasEqualDigits, hasCaret;

    private (int Version, Vector2 Size) arrangedFor = (-1, default);

    /// <summary>The displayed text.</summary>
    public string Value
    {
        get
        {
            Refresh();
            return text;
        }
        set
        {
            key = null;
            SetField(ref text, value ?? "");
        }
    }

    /// <summary>The key of the displayed text in the list of translations. The text follows the language that the player chooses.</summary>
    public string? Key
    {
        get => key;
        set => (key, language) = (value, 0);
    }

    /// <summary>Whether the text of <see cref="Key"/> is shown in capital letters.</summary>
    public bool IsUpperCase { get; set; }

    public Font? Font
    {
        get => font;
        set => SetField(ref font, value);
    }

    public float FontSize
    {
        get => fontSize;
        set => SetField(ref fontSize, value);
    }

    public Color OutlineColor
    {
        get => outlineColor;
        set => SetField(ref outlineColor, value);
    }

    /// <summary>The width of the outline. 0 chooses a width that suits the font size.</summary>
    public float OutlineWidth
    {
        get => outlineWidth > 0 ? outlineWidth : Math.Clamp(fontSize * 0.1f, 0.9f, 2.4f);
        set => SetField(ref outlineWidth, value);
    }

    /// <summary>The colour of a soft shadow below the letters.</summary>
    public Color ShadowColor
    {
        get => shadowColor;
        set => SetField(ref shadowColor, value);
    }

    public TextAlignment Alignment
    {
        get => alignment;
        set => SetField(ref alignment, value);
    }

    /// <summary>Whether long lines are wrapped at the width of the widget.</summary>
    public bool Wraps
    {
        get => wraps;
        set => SetField(ref wraps, value);
    }

    /// <summary>Whether the text shrinks until it fits into the widget.</summary>
    public bool ShrinksToFit
    {
        get => shrinksToFit;
        set => SetField(ref shrinksToFit, value);
    }

    /// <summary>Whether the tags &lt;b&gt; and &lt;color=…&gt; are interpreted.</summary>
    public bool HasMarkup
    {
        get => hasMarkup;
        set => SetField(ref hasMarkup, value);
    }

    public bool IsBold
    {
        get => isBold;
        set => SetField(ref isBold, value);
    }

    /// <summary>Whether all digits are equally wide, so that the text doesn't jitter while a number changes.</summary>
    public bool HasEqualDigits
    {
        get => hasEqualDigits;
        set => SetField(ref hasEqualDigits, value);
    }

    /// <summary>The width and height of the text.</summary>
    public Vector2 TextSize
    {
        get
        {
            UpdateTextLayout();
            return layout.TextSize;
        }
    }

    /// <summary>Whether a caret is drawn behind the last letter.</summary>
    internal bool HasCaret
    {
        get => hasCaret;
        set => SetField(ref hasCaret, value);
    }

    internal override void Refresh()
    {
        if (key is null || language == Panel.TranslationVersion) return;
        language = Panel.TranslationVersion;
        SetField(ref text, IsUpperCase ? Panel.Translate(key).ToUpperInvariant() : Panel.Translate(key));
    }

    internal override WidgetVariant GetVariant() => base.GetVariant() with { FontSize = fontSize, Alignment = alignment };

    private protected override void SetLook(WidgetVariant form, WidgetVariant other)
    {
        base.SetLook(form, other);
        if (form.FontSize != other.FontSize) FontSize = form.FontSize;
        if (form.Alignment != other.Alignment) Alignment = form.Alignment;
    }

    internal override void Draw(in QuadWriter brush)
    {
        if (font is null || text.Length == 0 && !hasCaret) return;
        UpdateTextLayout();
        (Vector2 low, Vector2 size) = Box;
        QuadWriter lines = brush with { Transform = new Matrix3x2(1, 0, 0, -1, low.X, low.Y + size.Y) * brush.Transform };
        bool edged = outlineColor.A > 0;
        layout.Draw(lines, brush.GetColorBytes(Color), edged ? brush.GetColorBytes(outlineColor) : 0, edged ? OutlineWidth : 0, brush.GetColorBytes(shadowColor));
        if (!hasCaret) return;
        Vector2 end = layout.CaretPosition + new Vector2(fontSize * 0.08f, fontSize * 0.15f);
        lines.DrawRectangle(null, end - new Vector2(0, fontSize), end + new Vector2(fontSize * 0.08f, 0), default, default, brush.GetColorBytes(Color));
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        base.CopyFrom(original, copies);
        var from = (Text)original;
        (text, key, language, font, IsUpperCase) = (from.text, from.key, from.language, from.font, from.IsUpperCase);
        (fontSize, outlineColor, outlineWidth, shadowColor) = (from.fontSize, from.outlineColor, from.outlineWidth, from.shadowColor);
        (alignment, wraps, shrinksToFit, hasMarkup, isBold, hasEqualDigits) = (from.alignment, from.wraps, from.shrinksToFit, from.hasMarkup, from.isBold, from.hasEqualDigits);
    }

    /// <summary>Whether a blinking caret is visible at this moment.</summary>
    internal static bool IsCaretVisible => Clock.RealTime / CaretBlinkSeconds % 2 < 1;

    private void UpdateTextLayout()
    {
        if (font is null || arrangedFor == (Version, Size)) return;
        arrangedFor = (Version, Size);
        layout.Arrange(text, new(font, fontSize, alignment, wraps, shrinksToFit, hasMarkup, isBold, HasEqualDigits: hasEqualDigits), Size, outlineColor.A > 0 ? OutlineWidth : 0);
    }
}
