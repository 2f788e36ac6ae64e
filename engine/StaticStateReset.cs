using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>
/// Stores the initial values of the static fields of some classes, and restores them before another game begins in the same process, because static
/// initializers run only once. Collections are restored with their content, other objects are created by `new()`. A field with any other initial value
/// is refused, because the next game would begin with what the last one has changed in it.
/// </summary>
public sealed class StaticStateReset
{
    private readonly (FieldInfo Field, object? Value)[] values;

    /// <summary>Stores the current values. Has to be called before the first game begins.</summary>
    public StaticStateReset(IEnumerable<Type> types) => values =
    [
        .. types.Where(static type => !type.ContainsGenericParameters && !type.Name.StartsWith('<'))
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(static field => !field.IsInitOnly && !field.IsLiteral)
            .Select(static field => (field, GetInitialValue(field))),
    ];

    public void RestoreInitialValues()
    {
        foreach ((FieldInfo field, object? value) in values) field.SetValue(null, CreateCopy(value));
    }

    private static object? GetInitialValue(FieldInfo field)
    {
        object? value = field.GetValue(null);
        string? problem;
        try { problem = CreateCopy(value) is var created && AreAlike(value, created) ? null : "new() makes another one"; }
        catch (Exception exception) when (exception is MissingMethodException or NotSupportedException) { problem = exception.Message; }
        return problem is null ? CreateCopy(value)
            : throw new InvalidOperationException($"{field.DeclaringType!.Name}.{field.Name} begins with a {value!.GetType().Name} that cannot be made again: {problem}");
    }

    // Creates a new object each time, because the game may change it.
    private static object? CreateCopy(object? value)
    {
        if (IsImmutable(value)) return value;
        if (value is not ICollection collection) return Activator.CreateInstance(value!.GetType());

        object copy = collection is Array ? ((Array)collection).Clone() : Activator.CreateInstance(collection.GetType(), collection)!;
        if (Items(collection).All(IsImmutable)) return copy;
        if (copy is not IList list || copy is Array { Rank: > 1 }) throw new NotSupportedException("it holds objects that the game can change");
        for (int i = 0; i < list.Count; i++) list[i] = CreateCopy(list[i]);
        return copy;
    }

    private static IEnumerable<object?> Items(ICollection collection) => (collection is IDictionary map ? map.Values : collection).Cast<object?>();

    private static bool IsImmutable(object? value) => value is null or string or ValueType or Delegate;

    // Compares one level deep: what `new X(5)` or `new X { Speed = 5 }` has set is stored in the object's own fields.
    private static bool AreAlike(object? one, object? other)
    {
        if (IsImmutable(one)) return Equals(one, other);
        if (one is ICollection collection) return Items(collection).Zip(Items((ICollection)other!)).All(static pair => AreAlike(pair.First, pair.Second));

        for (Type? type = one!.GetType(); type is not null; type = type.BaseType)
            foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!AreSimilar(field.GetValue(one), field.GetValue(other))) return false;
        return true;
    }

    private static bool AreSimilar(object? one, object? other) =>
        IsImmutable(one) ? Equals(one, other) : one!.GetType() == other?.GetType() && (one as ICollection)?.Count == (other as ICollection)?.Count;
}
