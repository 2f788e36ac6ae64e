using System.Collections;

namespace Engine;

/// <summary>Maps each object and component of the original subtree to its copy.</summary>
public sealed class CopyMap
{
    private readonly Dictionary<object, object> copiesByOriginal = new(ReferenceEqualityComparer.Instance);

    /// <summary>Returns the copy of an object, or the object itself if it lies outside of the copied subtree.</summary>
    public SceneObject GetCopy(SceneObject original) => (SceneObject)copiesByOriginal.GetValueOrDefault(original, original);

    internal void Add(object original, object copy) => copiesByOriginal[original] = copy;

    internal object? GetCopyOfValue(object? value) => value switch
    {
        null => null,
        SceneObject or Component => copiesByOriginal.GetValueOrDefault(value, value),
        Material material => material.Copy(),
        IList { IsReadOnly: false } list and not Array { Rank: > 1 } => CopyList(list),
        _ => value,
    };

    // Copies an array or a list.
    private IList CopyList(IList list)
    {
        IList copy = list is Array array ? (Array)array.Clone() : (IList)Activator.CreateInstance(list.GetType(), list)!;
        for (int i = 0; i < copy.Count; i++) copy[i] = GetCopyOfValue(copy[i]);
        return copy;
    }
}
