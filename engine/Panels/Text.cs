using System.Numerics;

namespace Engine;

/// <summary>A text on a panel. Tags such as &lt;b&gt; only work with <see cref="HasMarkup"/>, so that players can't format their names.</summary>
public class Text : Widget
{
    private const float CaretBlinkSeconds = 0.5f;

    private readonly TextLayout textLayout = new();
    private string text = "";
    private string? translationKey;

    // The Panel.TranslationVersion of the displayed text. 0 if the text has to be translated again.
    private int shownTranslationVersion;

    private Font? font;
    private float fontSize = 14, outlineWidth;
    private Color outlineColor = Color.TransparentWhite, shadowColor = Color.TransparentWhite;
    private TextAlignment alignment = TextAlignment.Center;
    private bool wrapsLines, shrinksToFit, hasMarkup, isBold, hasEqualWidthDigits, hasCaret;

    // The ChangeCount and size of the widget for which the text layout was calculated, and whether it used the heavier Japanese font.
    private (int Version, Vector2 Size, bool UsesHeavyJapaneseFont) layoutCacheKey = (-1, default, false);

    /// <summary>The displayed text.</summary>
    public string Value
    {
        get
        {
            UpdateBeforeDrawing();
            return text;
        }
        set
        {
            translationKey = null;
            SetField(ref text, value ?? "");
        }
    }

    /// <summary>The translation key of the text, or null for a text that doesn't depend on the language.</summary>
    public string? TranslationKey
    {
        get => translationKey;
        set
        {
            translationKey = value;
            shownTranslationVersion = 0;
        }
    }

    /// <summary>
    /// Whether the text is shown in capital letters. <see cref="Value"/> then contains capital letters if the text has a <see cref="TranslationKey"/>.
    /// </summary>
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
    public bool WrapsLines
    {
        get => wrapsLines;
        set => SetField(ref wrapsLines, value);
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
    public bool HasEqualWidthDigits
    {
        get => hasEqualWidthDigits;
        set => SetField(ref hasEqualWidthDigits, value);
    }

    /// <summary>The width and height of the text.</summary>
    public Vector2 TextSize
    {
        get
        {
            UpdateTextLayout();
            return textLayout.TextSize;
        }
    }

    /// <summary>Whether a caret is drawn behind the last letter.</summary>
    internal bool HasCaret
    {
        get => hasCaret;
        set => SetField(ref hasCaret, value);
    }

    internal override void UpdateBeforeDrawing()
    {
        if (translationKey is null || shownTranslationVersion == Panel.TranslationVersion) return;
        shownTranslationVersion = Panel.TranslationVersion;
        SetField(ref text, IsUpperCase ? Panel.Translator(translationKey).ToUpperInvariant() : Panel.Translator(translationKey));
    }

    internal override WidgetAppearance GetCurrentAppearance() => base.GetCurrentAppearance() with { FontSize = fontSize, Alignment = alignment };

    private protected override void ApplyChangedLook(WidgetAppearance newAppearance, WidgetAppearance oldAppearance)
    {
        base.ApplyChangedLook(newAppearance, oldAppearance);
        if (newAppearance.FontSize != oldAppearance.FontSize) FontSize = newAppearance.FontSize;
        if (newAppearance.Alignment != oldAppearance.Alignment) Alignment = newAppearance.Alignment;
    }

    internal override void Draw(in QuadWriter writer)
    {
        if (font is null || text.Length == 0 && !hasCaret) return;
        UpdateTextLayout();
        (Vector2 widgetLowerLeft, Vector2 size) = LocalBounds;
        // The text layout begins at the upper left corner, with y pointing down.
        QuadWriter textWriter = writer with { Transform = new Matrix3x2(1, 0, 0, -1, widgetLowerLeft.X, widgetLowerLeft.Y + size.Y) * writer.Transform };
        uint color = writer.GetFadedColorBytes(Color), shadowBytes = writer.GetFadedColorBytes(shadowColor);
        if (outlineColor.A > 0) textLayout.DrawText(textWriter, color, writer.GetFadedColorBytes(outlineColor), OutlineWidth, shadowBytes);
        else textLayout.DrawText(textWriter, color, shadowColorBytes: shadowBytes);
        if (!hasCaret) return;

        Vector2 lowerLeft = textLayout.CaretPosition + new Vector2(fontSize * 0.08f, fontSize * 0.15f);
        Vector2 upperLeft = lowerLeft - new Vector2(0, fontSize), lowerRight = lowerLeft + new Vector2(fontSize * 0.08f, 0);
        textWriter.DrawRectangle(null, upperLeft, lowerRight, default, default, color);
    }

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal)
    {
        base.CopyPrivateStateFrom(original, copiesByOriginal);
        var source = (Text)original;
        text = source.text;
        translationKey = source.translationKey;
        shownTranslationVersion = source.shownTranslationVersion;
        font = source.font;
        fontSize = source.fontSize;
        outlineColor = source.outlineColor;
        outlineWidth = source.outlineWidth;
        shadowColor = source.shadowColor;
        alignment = source.alignment;
        wrapsLines = source.wrapsLines;
        shrinksToFit = source.shrinksToFit;
        hasMarkup = source.hasMarkup;
        isBold = source.isBold;
        hasEqualWidthDigits = source.hasEqualWidthDigits;
    }

    /// <summary>Whether blinking carets are visible at the moment.</summary>
    internal static bool IsCaretVisible => Clock.RealTime / CaretBlinkSeconds % 2 < 1;

    private void UpdateTextLayout()
    {
        bool usesHeavyJapaneseFont = Font.SuitsHeavyJapaneseFont(fontSize);
        if (font is null || layoutCacheKey == (ChangeCount, Size, usesHeavyJapaneseFont)) return;
        layoutCacheKey = (ChangeCount, Size, usesHeavyJapaneseFont);
        var style = new TextStyle(
            font, fontSize, alignment, wrapsLines, shrinksToFit, hasMarkup, isBold, HasEqualWidthDigits: hasEqualWidthDigits,
            UsesHeavyJapaneseFont: usesHeavyJapaneseFont);
        textLayout.CalculateLayout(IsUpperCase && !hasMarkup ? text.ToUpperInvariant() : text, style, Size, outlineColor.A > 0 ? OutlineWidth : 0);
    }
}
