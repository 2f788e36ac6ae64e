using System.Globalization;
using System.Text;
using Engine;

namespace Game;

/// <summary>
/// The saved progress and settings. A checksum protects each value: if a value was edited by hand, the default is returned. A value has to be read
/// with the type with which it was written. Changes stay in memory until <see cref="_SaveAll"/> is called.
/// </summary>
public sealed partial class QEL_Preference
{
    public static readonly QEL_Preference pQEL_Pref = new();

    /// <summary>
    /// The digits of encoded numbers. The base is 20, but the last digit can also have the value 20, so the first 21 characters are used.
    /// </summary>
    public readonly string key = "0123456789abcdefghijklmnopqrstuvwxyz";

    // NumberBase and ChecksumSalt must never change, otherwise the saved game could not be read any more.
    private const int NumberBase = Obfuscation.SwapDistance;
    private const string ChecksumSalt = "town.of.the.quick.thieves.1";

    private int openSaveBatchCount;

    private static readonly CultureInfo invariantCulture = CultureInfo.InvariantCulture;

    public static QEL_Preference getInstance() => pQEL_Pref;

    public void _Set<T>(string key, T value) where T : notnull
    {
        string encoded = getDataType(value) switch
        {
            0 => _Encode_Int(Convert.ToInt32(value, invariantCulture)),
            1 => _Encode_Float(Convert.ToSingle(value, invariantCulture)),
            _ => _Encode_String(value is double number ? number.ToString("G15", invariantCulture) : Convert.ToString(value, invariantCulture)!),
        };
        Preferences.Set(key, $"{encoded}@{CRC(encoded)}");
    }

    public T _Get<T>(string key, T defaulValue) where T : notnull
    {
        string stored = Preferences.GetText(key, "");
        int separatorIndex = stored.LastIndexOf('@');
        if (separatorIndex < 0) return defaulValue;

        string encoded = stored[..separatorIndex];
        if (stored[(separatorIndex + 1)..] != CRC(encoded).ToString(invariantCulture)) return defaulValue;
        try
        {
            object value = getDataType(defaulValue) switch
            {
                0 => _Decode_Int(encoded),
                1 => _Decode_Float(encoded),
                _ => _Decode_String(encoded),
            };
            return (T)Convert.ChangeType(value, typeof(T), invariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            Log.Error($"'{key}' was not stored as a {typeof(T).Name}", exception);
            return defaulValue;
        }
    }

    /// <summary>Returns the stored value. If there is none yet, stores and returns the initial value.</summary>
    internal T GetOrAdd<T>(string key, T initialValue) where T : notnull => GetOrAdd(key, initialValue, initialValue);

    /// <summary>
    /// Returns the stored value, or <c>valueIfDamaged</c> if it is damaged. If there is none yet, stores and returns the initial value.
    /// </summary>
    internal T GetOrAdd<T>(string key, T initialValue, T valueIfDamaged) where T : notnull
    {
        if (_isKey_AlreadyPresent(key)) return _Get(key, valueIfDamaged);
        _Set(key, initialValue);
        return initialValue;
    }

    public bool _isKey_AlreadyPresent(string key) => Preferences.HasValue(key);

    /// <summary>
    /// Makes several changes and writes them to the disk together. Calls of <see cref="_SaveAll"/> in between have no effect, so that the disk never
    /// contains only some of the changes.
    /// </summary>
    internal void SaveTogether(Action makeChanges)
    {
        openSaveBatchCount++;
        try { makeChanges(); }
        finally { openSaveBatchCount--; }
        _SaveAll();
    }

    public void _SaveAll()
    {
        if (openSaveBatchCount > 0) return;
        if (!Preferences.Save()) QEL_GameView.WarnOfUnsavedProgress();
    }

    public void _deleteAll() => Preferences.DeleteAll();

    public void _Delete_GivenKey(string key) => Preferences.Delete(key);

    public int getDataType<T>(T value) => value switch
    {
        int or short or long => 0,
        float => 1,
        string => 2,
        _ => 3,
    };

    // ---- Whole numbers. The lowest digit comes first.

    private string _Encode_Int(int value)
    {
        var text = new StringBuilder(value < 0 ? "-" : "");
        long remaining = Math.Abs((long)value);
        do
        {
            text.Append(key[(int)(remaining % NumberBase)]);
            remaining /= NumberBase;
        }
        while (remaining > NumberBase);
        if (remaining > 0) text.Append(key[(int)remaining]);
        return text.ToString();
    }

    private int _Decode_Int(string text)
    {
        ReadOnlySpan<char> digits = text.AsSpan().TrimStart('-');
        long sum = 0, placeValue = 1;
        foreach (char digit in digits)
        {
            sum += placeValue * key.IndexOf(digit, StringComparison.Ordinal);
            placeValue *= NumberBase;
        }
        return (int)(digits.Length < text.Length ? -sum : sum);
    }

    // ---- Fractional numbers, rounded to 7 digits. Only the digits before the decimal point are encoded.

    private string _Encode_Float(float value)
    {
        if (!float.IsFinite(value)) return "";
        string sign = value < 0 ? "-" : "";
        string text = Math.Abs(value).ToString("G7", invariantCulture);

        // Add a decimal point to numbers in scientific notation such as "1E-05", so that the code below can split them too.
        if (text.Contains('E') && !text.Contains('.')) text = text.Replace("E", ".0E", StringComparison.Ordinal);
        int pointIndex = text.IndexOf('.', StringComparison.Ordinal);
        return sign + (pointIndex < 0
            ? EncodeWholeFloat(double.Parse(text, invariantCulture))
            : _Encode_Int(int.Parse(text[..pointIndex], invariantCulture)) + text[pointIndex..]);
    }

    // Encodes a float without digits after the decimal point. Unlike in _Encode_Int, the quotient isn't rounded down, which can add a trailing 0.
    private string EncodeWholeFloat(double value)
    {
        var text = new StringBuilder();
        do
        {
            text.Append(key[(int)(value % NumberBase)]);
            value /= NumberBase;
        }
        while (value > NumberBase);
        if (value > 0) text.Append(key[(int)value]);
        return text.ToString();
    }

    private float _Decode_Float(string text)
    {
        bool isNegative = text.StartsWith('-');
        string magnitude = isNegative ? text[1..] : text;
        int pointIndex = magnitude.IndexOf('.', StringComparison.Ordinal);
        float value = pointIndex < 0
            ? _Decode_Int(magnitude)
            : float.Parse(_Decode_Int(magnitude[..pointIndex]).ToString(invariantCulture) + magnitude[pointIndex..], invariantCulture);
        return isNegative ? -value : value;
    }

    // ---- Texts

    private static string _Encode_String(string text)
    {
        Rune[] characters = [.. text.EnumerateRunes()];
        Obfuscation.Encode<Rune>(characters);
        return string.Concat(characters);
    }

    private static string _Decode_String(string text)
    {
        Rune[] characters = [.. text.EnumerateRunes()];
        Obfuscation.Decode<Rune>(characters);
        return string.Concat(characters);
    }

    private static long CRC(string encoded) => Wire.Checksum.Compute(encoded + ChecksumSalt);
}
