using System.Numerics;

namespace Engine;

/// <summary>A text on a panel. Markup is plain text unless <see cref="HasMarkup"/> is set, so that players can't format their names.</summary>
public class Text : Widget
{
    private const float CaretSeconds = 0.5f;

    private readonly TextLayout layout = new();
    private string words = "";
    private string? key;
    private int language;
    private Font? font;
    private float fontSize = 14, outlineWidth;
    private Color outline = Color.Clear, shadow = Color.Clear;
    private Align align = Align.Centre;
    private bool wraps, fits, rich, bold, steady, caret;

    private (int Version, Vector2 Size) laidOut = (-1, default);

    /// <summary>The displayed text.</summary>
    public string Value
    {
        get
        {
            Refresh();
            return words;
        }
        set
        {
            key = null;
            Set(ref words, value ?? "");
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
        set => Set(ref font, value);
    }

    public float FontSize
    {
        get => fontSize;
        set => Set(ref fontSize, value);
    }

    public Color Outline
    {
        get => outline;
        set => Set(ref outline, value);
    }

    /// <summary>The width of the outline. 0 chooses a width that suits the font size.</summary>
    public float OutlineWidth
    {
        get => outlineWidth > 0 ? outlineWidth : Math.Clamp(fontSize * 0.1f, 0.9f, 2.4f);
        set => Set(ref outlineWidth, value);
    }

    /// <summary>The colour of a soft shadow below the letters.</summary>
    public Color Shadow
    {
        get => shadow;
        set => Set(ref shadow, value);
    }

    public Align Align
    {
        get => align;
        set => Set(ref align, value);
    }

    /// <summary>Whether long lines are wrapped at the width of the widget.</summary>
    public bool Wraps
    {
        get => wraps;
        set => Set(ref wraps, value);
    }

    /// <summary>Whether the text shrinks until it fits into the widget.</summary>
    public bool ShrinksToFit
    {
        get => fits;
        set => Set(ref fits, value);
    }

    /// <summary>Whether the tags &lt;b&gt; and &lt;color=…&gt; are interpreted.</summary>
    public bool HasMarkup
    {
        get => rich;
        set => Set(ref rich, value);
    }

    public bool Bold
    {
        get => bold;
        set => Set(ref bold, value);
    }

    /// <summary>Whether all digits are equally wide, so that the text doesn't jitter while a number changes.</summary>
    public bool HasEqualDigits
    {
        get => steady;
        set => Set(ref steady, value);
    }

    /// <summary>The width and height of the text.</summary>
    public Vector2 TextSize
    {
        get
        {
            Arrange();
            return layout.TextSize;
        }
    }

    /// <summary>Whether a caret is drawn behind the last letter.</summary>
    internal bool Caret
    {
        get => caret;
        set => Set(ref caret, value);
    }

    internal override void Refresh()
    {
        if (key is null || language == Panel.TranslationVersion) return;
        language = Panel.TranslationVersion;
        Set(ref words, IsUpperCase ? Panel.Translate(key).ToUpperInvariant() : Panel.Translate(key));
    }

    internal override WidgetForm GetForm() => base.GetForm() with { FontSize = fontSize, Align = align };

    private protected override void SetLook(WidgetForm form, WidgetForm other)
    {
        base.SetLook(form, other);
        if (form.FontSize != other.FontSize) FontSize = form.FontSize;
        if (form.Align != other.Align) Align = form.Align;
    }

    internal override void Draw(in SheetWriter brush)
    {
        if (font is null || words.Length == 0 && !caret) return;
        Arrange();
        (Vector2 low, Vector2 size) = Box;
        SheetWriter lines = brush with { Transform = new Matrix3x2(1, 0, 0, -1, low.X, low.Y + size.Y) * brush.Transform };
        bool edged = outline.A > 0;
        layout.Draw(lines, brush.Tint(Color), edged ? brush.Tint(outline) : 0, edged ? OutlineWidth : 0, brush.Tint(shadow));
        if (!caret) return;
        Vector2 end = layout.CaretPosition + new Vector2(fontSize * 0.08f, fontSize * 0.15f);
        lines.DrawRectangle(null, end - new Vector2(0, fontSize), end + new Vector2(fontSize * 0.08f, 0), default, default, brush.Tint(Color));
    }

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        base.CopyFrom(original, copies);
        var from = (Text)original;
        (words, key, language, font, IsUpperCase) = (from.words, from.key, from.language, from.font, from.IsUpperCase);
        (fontSize, outline, outlineWidth, shadow) = (from.fontSize, from.outline, from.outlineWidth, from.shadow);
        (align, wraps, fits, rich, bold, steady) = (from.align, from.wraps, from.fits, from.rich, from.bold, from.steady);
    }

    /// <summary>Whether a blinking caret is visible at this moment.</summary>
    internal static bool CaretIsLit => Clock.Running / CaretSeconds % 2 < 1;

    private void Arrange()
    {
        if (font is null || laidOut == (Version, Size)) return;
        laidOut = (Version, Size);
        layout.Arrange(words, new(font, fontSize, align, wraps, fits, rich, bold, Steady: steady), Size, outline.A > 0 ? OutlineWidth : 0);
    }
}
