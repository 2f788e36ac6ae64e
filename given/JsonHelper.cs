/*
 * Reads and writes arrays as JSON, wrapped in an object, with options copied from the engine's
 * compact ones. A modifier on the type resolver adds the settable extension properties of a
 * matching Given class to each object type, so these names are read and written too.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Engine;

namespace Game;

/// <summary>Converts lists to JSON: an object with the list in its only member `Items`. The texts contain the old names of the game's fields.</summary>
public static class JsonHelper
{
    private static readonly JsonSerializerOptions options =
        new(CompactOptions()) { TypeInfoResolver = CompactOptions().TypeInfoResolver!.WithAddedModifier(AddGivenNames) };
    /// <summary>
    /// Copies options, so it must stay below that field: static initializers run in textual order.
    /// </summary>
    private static readonly JsonSerializerOptions indentedOptions = new(options) { WriteIndented = true };

    /// <summary>
    /// Null can mean unreadable text, the JSON literal null or a missing Items member. Only a
    /// JsonException is caught.
    /// </summary>
    public static T[]? FromJson<T>(string json)
    {
        try { return JsonSerializer.Deserialize<Wrapper<T>>(json, options)?.Items; }
        catch (JsonException exception)
        {
            Log.Warning($"a JSON text can't be read as a list of {typeof(T).Name}, so it is ignored: {exception.Message}");
            return null;
        }
    }

    public static string ToJson<T>(T[] array, bool prettyPrint = false) =>
        JsonSerializer.Serialize(new Wrapper<T> { Items = array }, prettyPrint ? indentedOptions : options);

    // The compiler makes each extension property two static methods, `get_Name` and `set_Name`.
    private static void AddGivenNames(JsonTypeInfo type)
    {
        // The lookup uses the short type name: LevelGenerator leads to Game.GivenLevelGenerator.
        // Types without such a class stay unchanged.
        if (type.Kind != JsonTypeInfoKind.Object || typeof(JsonHelper).Assembly.GetType($"Game.Given{type.Type.Name}") is not { } extension) return;
        foreach (MethodInfo setter in extension.GetMethods().Where(static method => method.Name.StartsWith("set_", StringComparison.Ordinal)))
        {
            // Skips setters of static properties, which have no owner parameter, and those that
            // extend another type. For example, set_nMode_DecParamsTotCount passes for
            // LevelGenerator; ref properties have no setter and never get here.
            if (setter.GetParameters() is not [var owner, var value] || owner.ParameterType != type.Type) continue;
            string name = setter.Name[4..];
            // A settable property therefore needs a public getter as well.
            MethodInfo getter = extension.GetMethod("get_" + name)!;
            JsonPropertyInfo property = type.CreateJsonPropertyInfo(value.ParameterType, name);
            property.Get = instance => getter.Invoke(null, [instance]);
            property.Set = (instance, newValue) => setter.Invoke(null, [instance, newValue]);
            type.Properties.Add(property);
        }
    }

    /// <summary>
    /// The argument only names the type that holds the static field, so null is enough.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.StaticField, Name = "compactOptions")]
    private static extern ref JsonSerializerOptions CompactOptions([UnsafeAccessorType("Engine.Json, Engine")] object? type = null);

    public sealed class Wrapper<T>
    {
        public T[]? Items;
    }
}
