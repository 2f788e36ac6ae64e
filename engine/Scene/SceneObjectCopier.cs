using System.Reflection;

namespace Engine;

/// <summary>
/// Copies a scene object with everything below it. The public fields and properties of components are copied, and references between the copied
/// objects point to the copies.
/// </summary>
internal static class SceneObjectCopier
{
    private static readonly Dictionary<Type, FieldInfo[]> copiedFieldsByType = [];

    internal static SceneObject CopyTree(SceneObject original, SceneObject? parent)
    {
        var copies = new CopyMap();
        var pairs = new List<(Component Original, Component Copy)>();

        SceneObject copy = CreateHiddenCopy(original, parent, copies, pairs);
        copy.Name = original.Name + "(Clone)";
        foreach ((Component originalComponent, Component copiedComponent) in pairs)
        {
            foreach (FieldInfo field in GetCopiedFields(originalComponent.GetType()))
                field.SetValue(copiedComponent, copies.GetCopyOfValue(field.GetValue(originalComponent)));
            copiedComponent.CopyPrivateStateFrom(originalComponent, copies);
        }
        copy.IsActive = original.IsActive;
        return copy;
    }

    // Creates the objects without their fields. They stay hidden until all fields are set, because OnCreated reads them.
    private static SceneObject CreateHiddenCopy(
        SceneObject original, SceneObject? parent, CopyMap copiesByOriginal, List<(Component, Component)> componentPairs)
    {
        var copy = new SceneObject(original.Name, parent) { IsActive = false, Tag = original.Tag, Layer = original.Layer };
        copy.Teleport(original.LocalPosition, original.LocalRotation);
        copy.LocalScale = original.LocalScale;
        copiesByOriginal.Add(original, copy);
        foreach (Component component in original.Components)
        {
            var copiedComponent = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copiedComponent.IsEnabled = component.IsEnabled;
            copy.Add(copiedComponent);
            copiesByOriginal.Add(component, copiedComponent);
            componentPairs.Add((component, copiedComponent));
        }
        foreach (SceneObject child in original.Children)
            CreateHiddenCopy(child, copy, copiesByOriginal, componentPairs).IsActive = child.IsActive;
        return copy;
    }

    // Returns the public fields, and the hidden fields behind public properties such as `public float Volume { get; set; }`.
    private static FieldInfo[] GetCopiedFields(Type componentType)
    {
        if (copiedFieldsByType.TryGetValue(componentType, out FieldInfo[]? fields)) return fields;
        return copiedFieldsByType[componentType] =
        [
            .. componentType.GetFields(BindingFlags.Instance | BindingFlags.Public).Where(static field => !field.IsInitOnly),
            .. componentType.GetProperties().Where(static property => property.SetMethod is { IsPublic: true }).Select(FindBackingField).OfType<FieldInfo>(),
        ];
    }

    // Returns null for properties without a hidden field. The compiler gives the hidden field of a property this name.
    private static FieldInfo? FindBackingField(PropertyInfo property) =>
        property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic);
}
