using System.Globalization;
using System.Runtime.Serialization;

namespace Wire;

/// <summary>
/// The value of a property of a room or a player. It is sent together with its type, because an integer would otherwise arrive as a floating-point
/// number.
/// </summary>
[DataContract]
public readonly record struct Value([property: DataMember(Order = 0)] byte Form, [property: DataMember(Order = 1)] double Number, [property: DataMember(Order = 2)] string? Words)
{
    public ValueKind Kind => (ValueKind)Form;

    public int? Int => Kind == ValueKind.Int ? (int)Number : null;
    public double? Double => Kind == ValueKind.Double ? Number : null;
    public bool? Bool => Kind == ValueKind.Bool ? Number != 0 : null;
    public string? Text => Kind == ValueKind.Text ? Words ?? "" : null;

    /// <summary>Whether the content is valid for the type. Clients may send anything.</summary>
    internal bool IsValid => Kind switch
    {
        ValueKind.Int => Number == Math.Truncate(Number) && Number is >= int.MinValue and <= int.MaxValue,
        ValueKind.Double => double.IsFinite(Number),
        ValueKind.Bool => Number is 0 or 1,
        ValueKind.Text => Words is not null,
        _ => false,
    };

    public static implicit operator Value(int number) => new((byte)ValueKind.Int, number, null);
    public static implicit operator Value(double number) => new((byte)ValueKind.Double, number, null);
    public static implicit operator Value(bool flag) => new((byte)ValueKind.Bool, flag ? 1 : 0, null);
    public static implicit operator Value(string text) => new((byte)ValueKind.Text, 0, text);

    public override string ToString() => Kind switch
    {
        ValueKind.Text => $"\"{Words}\"",
        ValueKind.Bool => Number != 0 ? "true" : "false",
        _ => Number.ToString(CultureInfo.InvariantCulture),
    };
}

public enum ValueKind : byte { Nothing, Int, Double, Bool, Text }

/// <summary>Reads properties by type. If a property is missing or has another type, the default value is returned.</summary>
public static class PropertyExtensions
{
    public static int GetInt(this IReadOnlyDictionary<string, Value> properties, string key, int absent = 0) => properties.GetValueOrDefault(key).Int ?? absent;

    public static double GetDouble(this IReadOnlyDictionary<string, Value> properties, string key, double absent = 0) => properties.GetValueOrDefault(key).Double ?? absent;

    public static bool GetBool(this IReadOnlyDictionary<string, Value> properties, string key, bool absent = false) => properties.GetValueOrDefault(key).Bool ?? absent;

    public static string GetText(this IReadOnlyDictionary<string, Value> properties, string key, string absent = "") => properties.GetValueOrDefault(key).Text ?? absent;
}
