using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Engine;

/// <summary>
/// Writes records as JSON objects and reads them back. Each public field becomes a member, and the case of names matters. Two-dimensional arrays are
/// left out. Null isn't written, so the default of the record remains when it is read.
/// </summary>
public static class Json
{
    private static readonly JsonSerializerOptions compact = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { AdjustProperties } },
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private static readonly JsonSerializerOptions indentedOptions = new(compact) { WriteIndented = true };

    public static string Write<T>(T value, bool pretty = false) => JsonSerializer.Serialize(value, pretty ? indentedOptions : compact);

    /// <summary>Returns the default value if the text is no such record, because it may come from a server or from an old version.</summary>
    public static T? Read<T>(string text)
    {
        try { return JsonSerializer.Deserialize<T>(text, compact); }
        catch (JsonException exception)
        {
            Log.Warning($"this is no {typeof(T).Name}: {exception.Message}");
            return default;
        }
    }

    private static void AdjustProperties(JsonTypeInfo type)
    {
        for (int i = type.Properties.Count - 1; i >= 0; i--)
        {
            JsonPropertyInfo member = type.Properties[i];
            if (member.PropertyType is { IsArray: true } array && array.GetArrayRank() > 1) type.Properties.RemoveAt(i);
            else if (type.Type == typeof(Vector3)) member.Name = member.Name.ToLowerInvariant();
        }
    }
}
