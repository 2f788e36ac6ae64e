using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Engine;

/// <summary>
/// Converts objects to JSON and back. Includes public fields, and leaves out two-dimensional arrays. Null isn't written, so that a missing field
/// keeps its initial value. Names are case-sensitive.
/// </summary>
public static class Json
{
    private static readonly JsonSerializerOptions compactOptions = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { AdjustSerializedProperties } },
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private static readonly JsonSerializerOptions indentedOptions = new(compactOptions) { WriteIndented = true };

    public static string Serialize<T>(T value, bool isIndented = false) => JsonSerializer.Serialize(value, isIndented ? indentedOptions : compactOptions);

    /// <summary>
    /// Parses a JSON text. Returns the default value if the text doesn't fit the type, because it may come from a server or an old version of the
    /// game.
    /// </summary>
    public static T? Deserialize<T>(string text)
    {
        try { return JsonSerializer.Deserialize<T>(text, compactOptions); }
        catch (JsonException exception)
        {
            Log.Warning($"a JSON text can't be read as {typeof(T).Name}, so it is ignored: {exception.Message}");
            return default;
        }
    }

    // Leaves out arrays with several dimensions, and writes the components of a vector as "x", "y" and "z".
    private static void AdjustSerializedProperties(JsonTypeInfo type)
    {
        for (int i = type.Properties.Count - 1; i >= 0; i--)
        {
            JsonPropertyInfo property = type.Properties[i];
            if (property.PropertyType is { IsArray: true } array && array.GetArrayRank() > 1) type.Properties.RemoveAt(i);
            else if (type.Type == typeof(Vector3)) property.Name = property.Name.ToLowerInvariant();
        }
    }
}
