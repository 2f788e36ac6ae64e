using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Engine;

/// <summary>
/// Writes records as JSON objects and reads them back: a member for each public field, upper and lower case told apart.
/// Tables of two dimensions stay behind; what is null is left out, so reading keeps the record's own default.
/// </summary>
public static class Json
{
    private static readonly JsonSerializerOptions dense = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { Fit } },
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private static readonly JsonSerializerOptions indented = new(dense) { WriteIndented = true };

    public static string Write<T>(T value, bool pretty = false) => JsonSerializer.Serialize(value, pretty ? indented : dense);

    /// <summary>Nothing when the text is no such record: it may come from a server or from an old version.</summary>
    public static T? Read<T>(string text)
    {
        try { return JsonSerializer.Deserialize<T>(text, dense); }
        catch (JsonException slip)
        {
            Log.Warning($"this is no {typeof(T).Name}: {slip.Message}");
            return default;
        }
    }

    private static void Fit(JsonTypeInfo type)
    {
        for (int i = type.Properties.Count - 1; i >= 0; i--)
        {
            JsonPropertyInfo member = type.Properties[i];
            if (member.PropertyType is { IsArray: true } array && array.GetArrayRank() > 1) type.Properties.RemoveAt(i);
            else if (type.Type == typeof(Vector3)) member.Name = member.Name.ToLowerInvariant();
        }
    }
}
