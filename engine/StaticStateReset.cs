using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>
/// Restores the initial values of static fields before another game begins in the same process. Collections are restored with their content, other
/// objects are created again by `new()`. The constructor throws if a field can't be restored this way.
/// </summary>
public sealed class StaticStateReset
{
    private readonly (FieldInfo Field, object? Value)[] initialValues;

    /// <summary>Stores the current values of the types' static fields. Must be called before the first game begins.</summary>
    public StaticStateReset(IEnumerable<Type> types) => initialValues =
    [
        .. types.Where(static type => !type.ContainsGenericParameters && !type.Name.StartsWith('<'))
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(static field => !field.IsInitOnly && !field.IsLiteral)
            .Select(static field => (field, GetInitialValue(field))),
    ];

    public void RestoreInitialValues()
    {
        foreach ((FieldInfo field, object? value) in initialValues) field.SetValue(null, CopyInitialValue(value));
    }

    private static object? GetInitialValue(FieldInfo field)
    {
        object? value = field.GetValue(null);
        string? problem;
        try { problem = HasSameContent(value, CopyInitialValue(value)) ? null : "new() creates a different object"; }
        catch (Exception exception) when (exception is MissingMethodException or NotSupportedException) { problem = exception.Message; }
        if (problem is null) return CopyInitialValue(value);
        throw new InvalidOperationException(
            $"{field.DeclaringType!.Name}.{field.Name} begins with a {value!.GetType().Name} that cannot be created again: {problem}");
    }

    // Creates a new object for each reset, because the game may change it.
    private static object? CopyInitialValue(object? value)
    {
        if (IsImmutable(value)) return value;
        if (value is not ICollection collection) return Activator.CreateInstance(value!.GetType());

        object copy = collection is Array array ? array.Clone() : Activator.CreateInstance(collection.GetType(), collection)!;
        if (GetItems(collection).All(IsImmutable)) return copy;
        if (copy is not IList list || copy is Array { Rank: > 1 }) throw new NotSupportedException("it contains objects that the game can change");
        for (int i = 0; i < list.Count; i++) list[i] = CopyInitialValue(list[i]);
        return copy;
    }

    private static IEnumerable<object?> GetItems(ICollection collection) =>
        (collection is IDictionary dictionary ? dictionary.Values : collection).Cast<object?>();

    private static bool IsImmutable(object? value) => value is null or string or ValueType or Delegate;

    // Compares the fields of both objects, because `new()` wouldn't restore values such as the 5 in `new X(5)`. The fields of objects that they
    // contain aren't compared.
    private static bool HasSameContent(object? original, object? copy)
    {
        if (IsImmutable(original)) return Equals(original, copy);
        if (original is ICollection collection)
            return GetItems(collection).Zip(GetItems((ICollection)copy!)).All(static pair => HasSameContent(pair.First, pair.Second));

        for (Type? type = original!.GetType(); type is not null; type = type.BaseType)
            foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!IsSameFieldValue(field.GetValue(original), field.GetValue(copy))) return false;
        return true;
    }

    private static bool IsSameFieldValue(object? original, object? copy)
    {
        if (IsImmutable(original)) return Equals(original, copy);
        return original!.GetType() == copy?.GetType() && (original as ICollection)?.Count == (copy as ICollection)?.Count;
    }
}
