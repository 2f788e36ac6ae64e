using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>
/// What the static fields of an assembly hold at first. A game that begins anew in the same process goes back to it,
/// for initialisers run only once. Lists come back with their content, other objects as `new()` makes them.
/// </summary>
public sealed class StartValues
{
    private readonly (FieldInfo Field, object? Value)[] values;

    /// <summary>To be made before the first game begins.</summary>
    public StartValues(Assembly of) => values =
    [
        .. of.GetTypes().Where(static type => !type.ContainsGenericParameters && !type.Name.StartsWith('<'))
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(static field => !field.IsInitOnly && !field.IsLiteral)
            .Select(static field => (field, Own(field.GetValue(null)))),
    ];

    public void Restore()
    {
        foreach ((FieldInfo field, object? value) in values) field.SetValue(null, Own(value));
    }

    // The game changes what it holds, so it gets one of its own.
    private static object? Own(object? value) => value switch
    {
        null or string or ValueType or Delegate => value,
        Array row => row.Clone(),
        ICollection row => Activator.CreateInstance(row.GetType(), row),
        _ => Activator.CreateInstance(value.GetType()),
    };
}
