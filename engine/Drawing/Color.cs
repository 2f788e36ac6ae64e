using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour: red, green, blue and opacity, each from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color TransparentWhite => new(1, 1, 1, 0);

    /// <summary>The colour as four bytes, red first.</summary>
    public uint RgbaBytes => ToByte(R) | ToByte(G) << 8 | ToByte(B) << 16 | ToByte(A) << 24;

    public Vector4 RgbaVector => new(R, G, B, A);

    /// <summary>Parses six or eight hexadecimal digits, red first: "FF9A1F", "5B2E0F8C".</summary>
    public static bool TryParseHex(string text, out Color color)
    {
        color = White;
        if (text.Length is not (6 or 8)) return false;
        if (!uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint bits)) return false;
        if (text.Length == 6) bits = bits << 8 | 0xFF;
        color = new((bits >> 24) / 255f, (bits >> 16 & 0xFF) / 255f, (bits >> 8 & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    private static uint ToByte(float channel) => (uint)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
