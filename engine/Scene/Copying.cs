using System.Reflection;

namespace Engine;

/// <summary>
/// Copies a scene object with everything below it. Public fields are copied, and references between the copied objects point to the copies.
/// </summary>
internal static class Copying
{
    private static readonly Dictionary<Type, FieldInfo[]> fieldsOf = [];

    internal static SceneObject Tree(SceneObject original, SceneObject? parent)
    {
        var copies = new Twins();
        var pairs = new List<(Component From, Component To)>();

        SceneObject copy = CreateHidden(original, parent, copies, pairs);
        copy.Name = original.Name + "(Clone)";
        foreach ((Component from, Component to) in pairs)
        {
            foreach (FieldInfo field in Fields(from.GetType())) field.SetValue(to, copies.OfValue(field.GetValue(from)));
            to.CopyFrom(from, copies);
        }
        copy.Active = original.Active;
        return copy;
    }

    // Creates the objects without their fields. They stay hidden until all fields are set, because Created reads them.
    private static SceneObject CreateHidden(
        SceneObject original, SceneObject? parent, Twins copies, List<(Component, Component)> pairs)
    {
        var copy = new SceneObject(original.Name, parent) { Active = false, Tag = original.Tag, Layer = original.Layer };
        copy.Pose(original.LocalPosition, original.LocalRotation);
        copy.LocalScale = original.LocalScale;
        copies.Add(original, copy);
        foreach (Component component in original.Components)
        {
            var copiedComponent = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copiedComponent.On = component.On;
            copy.Add(copiedComponent);
            copies.Add(component, copiedComponent);
            pairs.Add((component, copiedComponent));
        }
        foreach (SceneObject child in original.Children)
            CreateHidden(child, copy, copies, pairs).Active = child.Active;
        return copy;
    }

    private static FieldInfo[] Fields(Type type)
    {
        if (!fieldsOf.TryGetValue(type, out FieldInfo[]? fields))
            fieldsOf[type] = fields = [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public).Where(static f => !f.IsInitOnly)];
        return fields;
    }
}

/// <summary>Maps the objects and components of the original to those of the copy.</summary>
public sealed class Twins
{
    private readonly Dictionary<object, object> pairs = new(ReferenceEqualityComparer.Instance);

    /// <summary>Returns the copy of an object, or the object itself if it isn't part of what is copied.</summary>
    public SceneObject Of(SceneObject original) => (SceneObject)pairs.GetValueOrDefault(original, original);

    internal void Add(object original, object copy) => pairs[original] = copy;

    internal object? OfValue(object? value) => value switch
    {
        null => null,
        SceneObject or Component => pairs.GetValueOrDefault(value, value),
        Material material => material.Copy(),
        Array { Rank: 1 } array => OfArray(array),
        _ => value,
    };

    private Array OfArray(Array array)
    {
        var copy = (Array)array.Clone();
        for (int i = 0; i < copy.Length; i++) copy.SetValue(OfValue(copy.GetValue(i)), i);
        return copy;
    }
}
