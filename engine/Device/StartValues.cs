using System.Reflection;

namespace Engine;

/// <summary>
/// What the static fields of a class held at first. A game that begins anew in the same process goes back to it,
/// for initialisers run only once. Lists and other objects that change inside are not for it.
/// </summary>
public sealed class StartValues
{
    private readonly (FieldInfo Field, object? Value)[] values;

    /// <summary>To be made in the static constructor of the class, which runs after all its initialisers.</summary>
    public StartValues(Type of) => values =
    [
        .. of.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(static field => !field.IsInitOnly && !field.IsLiteral)
            .Select(static field => (field, Own(field.GetValue(null)))),
    ];

    public void Restore()
    {
        foreach ((FieldInfo field, object? value) in values) field.SetValue(null, Own(value));
    }

    private static object? Own(object? value) => value is Array array ? array.Clone() : value;
}
