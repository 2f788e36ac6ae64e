using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>
/// What the static fields of some classes hold at first. A game that begins anew in the same process goes back to it,
/// for initialisers run only once. Lists come back with their content, other objects as `new()` makes them; a field that
/// begins with anything else is refused, or the next game would begin with what this one has left in it.
/// </summary>
public sealed class StartValues
{
    private readonly (FieldInfo Field, object? Value)[] values;

    /// <summary>To be made before the first game begins.</summary>
    public StartValues(IEnumerable<Type> of) => values =
    [
        .. of.Where(static type => !type.ContainsGenericParameters && !type.Name.StartsWith('<'))
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(static field => !field.IsInitOnly && !field.IsLiteral)
            .Select(static field => (field, First(field))),
    ];

    public void Restore()
    {
        foreach ((FieldInfo field, object? value) in values) field.SetValue(null, Own(value));
    }

    private static object? First(FieldInfo field)
    {
        object? value = field.GetValue(null);
        string? slip;
        try { slip = Own(value) is var again && Alike(value, again) ? null : "new() makes another one"; }
        catch (Exception refusal) when (refusal is MissingMethodException or NotSupportedException) { slip = refusal.Message; }
        return slip is null ? Own(value)
            : throw new InvalidOperationException($"{field.DeclaringType!.Name}.{field.Name} begins with a {value!.GetType().Name} that cannot be made again: {slip}");
    }

    // The game changes what it holds, so it gets one of its own.
    private static object? Own(object? value)
    {
        if (Fixed(value)) return value;
        if (value is not ICollection row) return Activator.CreateInstance(value!.GetType());

        object copy = row is Array ? ((Array)row).Clone() : Activator.CreateInstance(row.GetType(), row)!;
        if (Items(row).All(Fixed)) return copy;
        if (copy is not IList list || copy is Array { Rank: > 1 }) throw new NotSupportedException("it holds objects that the game can change");
        for (int i = 0; i < list.Count; i++) list[i] = Own(list[i]);
        return copy;
    }

    private static IEnumerable<object?> Items(ICollection row) => (row is IDictionary map ? map.Values : row).Cast<object?>();

    private static bool Fixed(object? value) => value is null or string or ValueType or Delegate;

    // Looks one step deep: what `new X(5)` or `new X { Speed = 5 }` gave stands in the object's own fields.
    private static bool Alike(object? one, object? other)
    {
        if (Fixed(one)) return Equals(one, other);
        if (one is ICollection row) return Items(row).Zip(Items((ICollection)other!)).All(static pair => Alike(pair.First, pair.Second));

        for (Type? type = one!.GetType(); type is not null; type = type.BaseType)
            foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!Similar(field.GetValue(one), field.GetValue(other))) return false;
        return true;
    }

    private static bool Similar(object? one, object? other) =>
        Fixed(one) ? Equals(one, other) : one!.GetType() == other?.GetType() && (one as ICollection)?.Count == (other as ICollection)?.Count;
}
