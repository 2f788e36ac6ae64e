using SkiaSharp;

namespace Engine;

/// <summary>One letter of a font, with a cache of its rendered pictures for different sizes and styles.</summary>
internal sealed class Glyph
{
    /// <summary>The width that a bold letter gains at each side, in fractions of the font size.</summary>
    internal const float BoldWidthGainPerSide = 0.01f;

    // The maximum font size at which all digits are rendered together, in quarters of a pixel. Larger ones only appear one at a time, in countdowns, and
    // rendering all ten of them would delay the game noticeably.
    private const int MaxFontSizeRenderedTogether = 150 * 4;

    private readonly SKTypeface typeface;
    private readonly ushort glyphId;
    private readonly Dictionary<GlyphVariant, GlyphSprite> spritesByVariant = [];
    private int renderedAtlasVersion;

    internal Glyph(SKTypeface face, int codePoint)
    {
        typeface = face;
        using SKFont unitFont = CreateFont(face, 1);
        glyphId = unitFont.GetGlyph(codePoint);
        Span<float> widths = stackalloc float[1];
        unitFont.GetGlyphWidths([glyphId], widths, []);
        AdvanceWidth = widths[0];
    }

    /// <summary>The distance to the next letter, in fractions of the font size.</summary>
    internal float AdvanceWidth { get; }

    /// <summary>Letters that are rendered together with this one. Used for digits, because a changing number soon needs all of them.</summary>
    internal Glyph[]? GlyphsRenderedTogether { get; set; }

    internal static SKFont CreateFont(SKTypeface face, float size) =>
        new(face, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true, Edging = SKFontEdging.Antialias };

    internal GlyphSprite GetSprite(in GlyphVariant variant)
    {
        if (renderedAtlasVersion == GlyphAtlas.Version && spritesByVariant.TryGetValue(variant, out GlyphSprite sprite)) return sprite;
        if (GlyphsRenderedTogether is null || variant.FontSize > MaxFontSizeRenderedTogether) return RenderSprite(variant);
        foreach (Glyph glyph in GlyphsRenderedTogether) glyph.RenderSprite(variant);
        return spritesByVariant[variant];
    }

    private GlyphSprite RenderSprite(in GlyphVariant variant)
    {
        if (renderedAtlasVersion != GlyphAtlas.Version) spritesByVariant.Clear();
        renderedAtlasVersion = GlyphAtlas.Version;

        using SKFont font = CreateFont(typeface, variant.FontSize / 4f);
        if (variant.IsItalic) font.SkewX = -0.2f;
        using SKPath? path = font.GetGlyphPath(glyphId);
        if (path is null || path.IsEmpty) return spritesByVariant[variant] = default;

        // Bold letters are normal letters with a thin outline of the same colour.
        float outlineWidth = variant.OutlineWidth / 4f + (variant.IsBold ? variant.FontSize / 4f * BoldWidthGainPerSide : 0);
        float blurWidth = variant.BlurWidth / 4f;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White,
            Style = outlineWidth > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = 2 * outlineWidth,
            StrokeJoin = SKStrokeJoin.Round,
            MaskFilter = blurWidth > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blurWidth) : null,
        };
        float offsetX = variant.HasHalfPixelOffset ? 0.5f : 0;
        SKRect bounds = path.Bounds;
        bounds.Inflate(outlineWidth + 3 * blurWidth + 1, outlineWidth + 3 * blurWidth + 1);
        bounds.Offset(offsetX, 0);
        SKRectI spriteBounds = SKRectI.Ceiling(bounds, true);
        return spritesByVariant[variant] = GlyphAtlas.AddSprite(spriteBounds, canvas =>
        {
            canvas.Translate(offsetX - spriteBounds.Left, -spriteBounds.Top);
            canvas.DrawPath(path, paint);
        });
    }
}

/// <summary>
/// The size and style in which a letter is rendered. Sizes are in quarters of a window pixel. With <c>HasHalfPixelOffset</c>, the letter is drawn
/// half a pixel further to the right.
/// </summary>
internal readonly record struct GlyphVariant(int FontSize, int OutlineWidth, int BlurWidth, bool HasHalfPixelOffset, bool IsBold, bool IsItalic);

/// <summary>The place of a rendered letter in the texture atlas, and its offset from the letter's origin on the baseline. In window pixels.</summary>
internal readonly record struct GlyphSprite(Picture? AtlasPage, int X, int Y, int OffsetX, int OffsetY, int Width, int Height);
