using System.Globalization;
using System.Runtime.Serialization;

namespace Wire;

/// <summary>
/// The value of a property of a room or a player. It is sent together with its type, because an integer would otherwise arrive as a floating-point
/// number. The name of this type must stay, because servers of different versions exchange it during an update.
/// </summary>
[DataContract]
public readonly record struct Value(
    [property: DataMember(Order = 0)] byte KindByte, [property: DataMember(Order = 1)] double RawNumber, [property: DataMember(Order = 2)] string? RawText)
{
    public PropertyValueKind Kind => (PropertyValueKind)KindByte;

    public int? AsInt => Kind == PropertyValueKind.Int ? (int)RawNumber : null;
    public double? AsDouble => Kind == PropertyValueKind.Double ? RawNumber : null;
    public bool? AsBool => Kind == PropertyValueKind.Bool ? RawNumber != 0 : null;
    public string? AsText => Kind == PropertyValueKind.Text ? RawText ?? "" : null;

    /// <summary>Whether the content is valid for the type. Clients may send anything.</summary>
    internal bool HasValidContent => Kind switch
    {
        PropertyValueKind.Int => RawNumber == Math.Truncate(RawNumber) && RawNumber is >= int.MinValue and <= int.MaxValue,
        PropertyValueKind.Double => double.IsFinite(RawNumber),
        PropertyValueKind.Bool => RawNumber is 0 or 1,
        PropertyValueKind.Text => RawText is not null,
        _ => false,
    };

    public static implicit operator Value(int number) => new((byte)PropertyValueKind.Int, number, null);
    public static implicit operator Value(double number) => new((byte)PropertyValueKind.Double, number, null);
    public static implicit operator Value(bool flag) => new((byte)PropertyValueKind.Bool, flag ? 1 : 0, null);
    public static implicit operator Value(string text) => new((byte)PropertyValueKind.Text, 0, text);

    public override string ToString() => Kind switch
    {
        PropertyValueKind.Text => $"\"{RawText}\"",
        PropertyValueKind.Bool => RawNumber != 0 ? "true" : "false",
        _ => RawNumber.ToString(CultureInfo.InvariantCulture),
    };
}

public enum PropertyValueKind : byte { Nothing, Int, Double, Bool, Text }

/// <summary>Reads properties by type. If a property is missing or has another type, the default value is returned.</summary>
public static class PropertyExtensions
{
    public static int GetInt(this IReadOnlyDictionary<string, Value> properties, string key, int defaultValue = 0) =>
        properties.GetValueOrDefault(key).AsInt ?? defaultValue;

    public static double GetDouble(this IReadOnlyDictionary<string, Value> properties, string key) => properties.GetValueOrDefault(key).AsDouble ?? 0;

    public static bool GetBool(this IReadOnlyDictionary<string, Value> properties, string key) => properties.GetValueOrDefault(key).AsBool ?? false;

    public static string GetText(this IReadOnlyDictionary<string, Value> properties, string key, string defaultValue = "") =>
        properties.GetValueOrDefault(key).AsText ?? defaultValue;
}
