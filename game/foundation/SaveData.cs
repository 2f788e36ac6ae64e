using System.Globalization;
using System.Text;
using Engine;

namespace Game;

/// <summary>
/// The saved progress and settings. A checksum protects each value: if a value was edited by hand, the default is returned. A value has to be read
/// with the type with which it was written. Changes stay in memory until <see cref="Save"/> is called.
/// </summary>
internal static class SaveData
{
    /// <summary>
    /// The digits of encoded numbers. The base is 20, but the last digit can also have the value 20, so the first 21 characters are used.
    /// </summary>
    internal const string EncodingDigits = "0123456789abcdefghijklmnopqrstuvwxyz";

    // NumberBase and ChecksumSalt must never change, otherwise the saved game could not be read any more.
    private const int NumberBase = Obfuscation.SwapDistance;
    private const string ChecksumSalt = "town.of.the.quick.thieves.1";

    /// <summary>Called when the progress couldn't be saved, so that the player can be told.</summary>
    internal static Action? SaveFailed;

    private static int openSaveBatchCount;

    private static readonly CultureInfo invariantCulture = CultureInfo.InvariantCulture;

    internal static void Set<T>(string key, T value) where T : notnull
    {
        string encoded = GetDataTypeCode(value) switch
        {
            0 => EncodeInt(Convert.ToInt32(value, invariantCulture)),
            1 => EncodeFloat(Convert.ToSingle(value, invariantCulture)),
            _ => EncodeString(value is double number ? number.ToString("G15", invariantCulture) : Convert.ToString(value, invariantCulture)!),
        };
        Preferences.Set(key, $"{encoded}@{ComputeChecksum(encoded)}");
    }

    internal static T Get<T>(string key, T defaultValue) where T : notnull
    {
        string stored = Preferences.GetText(key, "");
        int separatorIndex = stored.LastIndexOf('@');
        if (separatorIndex < 0) return defaultValue;

        string encoded = stored[..separatorIndex];
        if (stored[(separatorIndex + 1)..] != ComputeChecksum(encoded).ToString(invariantCulture))
        {
            Log.Warning($"The saved value '{key}' was edited or damaged, so it counts as missing.");
            return defaultValue;
        }
        try
        {
            object value = GetDataTypeCode(defaultValue) switch
            {
                0 => DecodeInt(encoded),
                1 => DecodeFloat(encoded),
                _ => DecodeString(encoded),
            };
            return (T)Convert.ChangeType(value, typeof(T), invariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            Log.Error($"'{key}' was not stored as a {typeof(T).Name}", exception);
            return defaultValue;
        }
    }

    /// <summary>Returns the stored value. If there is none yet, stores and returns the initial value.</summary>
    internal static T GetOrAdd<T>(string key, T initialValue) where T : notnull => GetOrAdd(key, initialValue, initialValue);

    /// <summary>
    /// Returns the stored value, or <c>valueIfDamaged</c> if it is damaged. If there is none yet, stores and returns the initial value.
    /// </summary>
    internal static T GetOrAdd<T>(string key, T initialValue, T valueIfDamaged) where T : notnull
    {
        if (HasValue(key)) return Get(key, valueIfDamaged);
        Set(key, initialValue);
        return initialValue;
    }

    internal static bool HasValue(string key) => Preferences.HasValue(key);

    /// <summary>
    /// Makes several changes and writes them to the disk together. Calls of <see cref="Save"/> in between have no effect, so that the disk never
    /// contains only some of the changes.
    /// </summary>
    internal static void SaveTogether(Action makeChanges)
    {
        openSaveBatchCount++;
        try { makeChanges(); }
        finally { openSaveBatchCount--; }
        Save();
    }

    internal static void Save()
    {
        if (openSaveBatchCount > 0) return;
        if (!Preferences.Save()) SaveFailed?.Invoke();
    }

    internal static void DeleteAll() => Preferences.DeleteAll();

    internal static void Delete(string key) => Preferences.Delete(key);

    private static int GetDataTypeCode<T>(T value) => value switch
    {
        int or short or long => 0,
        float => 1,
        string => 2,
        _ => 3,
    };

    // ---- Whole numbers. The lowest digit comes first.

    private static string EncodeInt(int value)
    {
        var text = new StringBuilder(value < 0 ? "-" : "");
        long remaining = Math.Abs((long)value);
        do
        {
            text.Append(EncodingDigits[(int)(remaining % NumberBase)]);
            remaining /= NumberBase;
        }
        while (remaining > NumberBase);
        if (remaining > 0) text.Append(EncodingDigits[(int)remaining]);
        return text.ToString();
    }

    private static int DecodeInt(string text)
    {
        ReadOnlySpan<char> digits = text.AsSpan().TrimStart('-');
        long sum = 0, placeValue = 1;
        foreach (char digit in digits)
        {
            sum += placeValue * EncodingDigits.IndexOf(digit, StringComparison.Ordinal);
            placeValue *= NumberBase;
        }
        return (int)(digits.Length < text.Length ? -sum : sum);
    }

    // ---- Fractional numbers, rounded to 7 digits. Only the digits before the decimal point are encoded.

    private static string EncodeFloat(float value)
    {
        if (!float.IsFinite(value)) return "";
        string sign = value < 0 ? "-" : "";
        string text = Math.Abs(value).ToString("G7", invariantCulture);

        // Add a decimal point to numbers in scientific notation such as "1E-05", so that the code below can split them too.
        if (text.Contains('E') && !text.Contains('.')) text = text.Replace("E", ".0E", StringComparison.Ordinal);
        int pointIndex = text.IndexOf('.', StringComparison.Ordinal);
        return sign + (pointIndex < 0
            ? EncodeWholeFloat(double.Parse(text, invariantCulture))
            : EncodeInt(int.Parse(text[..pointIndex], invariantCulture)) + text[pointIndex..]);
    }

    // Encodes a float without digits after the decimal point. Unlike in EncodeInt, the quotient isn't rounded down, which can add a trailing 0.
    private static string EncodeWholeFloat(double value)
    {
        var text = new StringBuilder();
        do
        {
            text.Append(EncodingDigits[(int)(value % NumberBase)]);
            value /= NumberBase;
        }
        while (value > NumberBase);
        if (value > 0) text.Append(EncodingDigits[(int)value]);
        return text.ToString();
    }

    private static float DecodeFloat(string text)
    {
        bool isNegative = text.StartsWith('-');
        string magnitude = isNegative ? text[1..] : text;
        int pointIndex = magnitude.IndexOf('.', StringComparison.Ordinal);
        float value = pointIndex < 0
            ? DecodeInt(magnitude)
            : float.Parse(DecodeInt(magnitude[..pointIndex]).ToString(invariantCulture) + magnitude[pointIndex..], invariantCulture);
        return isNegative ? -value : value;
    }

    // ---- Texts

    private static string EncodeString(string text)
    {
        Rune[] characters = [.. text.EnumerateRunes()];
        Obfuscation.Encode<Rune>(characters);
        return string.Concat(characters);
    }

    private static string DecodeString(string text)
    {
        Rune[] characters = [.. text.EnumerateRunes()];
        Obfuscation.Decode<Rune>(characters);
        return string.Concat(characters);
    }

    private static long ComputeChecksum(string encodedValue) => Wire.Checksum.Compute(encodedValue + ChecksumSalt);
}
