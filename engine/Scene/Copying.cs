using System.Reflection;

namespace Engine;

/// <summary>Copies subtrees: public fields come along, references inside the tree point into the copy.</summary>
internal static class Copying
{
    private static readonly Dictionary<Type, FieldInfo[]> fieldsOf = [];

    internal static SceneObject Tree(SceneObject original, SceneObject? parent)
    {
        var twins = new Twins();
        var pairs = new List<(Component From, Component To)>();

        SceneObject copy = Shell(original, parent, twins, pairs);
        copy.Name = original.Name + "(Clone)";
        foreach ((Component from, Component to) in pairs)
        {
            foreach (FieldInfo field in Fields(from.GetType())) field.SetValue(to, twins.OfValue(field.GetValue(from)));
            to.CopyFrom(from, twins);
        }
        copy.Active = original.Active;
        return copy;
    }

    // The copy stays hidden until all its fields are set, so that Created finds them.
    private static SceneObject Shell(
        SceneObject original, SceneObject? parent, Twins twins, List<(Component, Component)> pairs)
    {
        var copy = new SceneObject(original.Name, parent) { Active = false, Tag = original.Tag, Layer = original.Layer };
        copy.Pose(original.LocalPosition, original.LocalRotation);
        copy.LocalScale = original.LocalScale;
        twins.Add(original, copy);
        foreach (Component component in original.Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            twin.On = component.On;
            copy.Add(twin);
            twins.Add(component, twin);
            pairs.Add((component, twin));
        }
        foreach (SceneObject child in original.Children)
            Shell(child, copy, twins, pairs).Active = child.Active;
        return copy;
    }

    private static FieldInfo[] Fields(Type type)
    {
        if (!fieldsOf.TryGetValue(type, out FieldInfo[]? fields))
            fieldsOf[type] = fields = [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public).Where(static f => !f.IsInitOnly)];
        return fields;
    }
}

/// <summary>Who in the copy stands for whom in the original.</summary>
public sealed class Twins
{
    private readonly Dictionary<object, object> pairs = new(ReferenceEqualityComparer.Instance);

    /// <summary>The copy's own object, or the same one where it lies outside the copied tree.</summary>
    public SceneObject Of(SceneObject original) => (SceneObject)pairs.GetValueOrDefault(original, original);

    internal void Add(object original, object copy) => pairs[original] = copy;

    internal object? OfValue(object? value) => value switch
    {
        null => null,
        SceneObject or Component => pairs.GetValueOrDefault(value, value),
        Material material => material.Copy(),
        Array { Rank: 1 } row => OfRow(row),
        _ => value,
    };

    private Array OfRow(Array row)
    {
        var own = (Array)row.Clone();
        for (int i = 0; i < own.Length; i++) own.SetValue(OfValue(own.GetValue(i)), i);
        return own;
    }
}
