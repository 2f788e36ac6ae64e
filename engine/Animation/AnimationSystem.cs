namespace Engine;

/// <summary>Implemented by components whose animation advances once a frame.</summary>
internal interface IAnimated
{
    /// <summary>Whether the object is still visible. An animation event may have hidden it in the same frame.</summary>
    bool IsLive { get; }

    void Advance(float elapsedSeconds);
}

/// <summary>Updates all visible animators and clip players once a frame.</summary>
internal static class AnimationSystem
{
    private static readonly List<IAnimated> animatedObjects = [];
    private static IAnimated[] objectsToAdvance = new IAnimated[64];

    internal static void Add(IAnimated animatedObject) => animatedObjects.Add(animatedObject);

    internal static void Remove(IAnimated animatedObject) => animatedObjects.Remove(animatedObject);

    internal static void Advance(float elapsedSeconds)
    {
        // Iterates over a copy, because animation events may show or hide objects and so change the list.
        int count = animatedObjects.Count;
        if (objectsToAdvance.Length < count) objectsToAdvance = new IAnimated[count * 2];
        animatedObjects.CopyTo(objectsToAdvance);
        for (int i = 0; i < count; i++)
            if (objectsToAdvance[i].IsLive) objectsToAdvance[i].Advance(elapsedSeconds);
        Array.Clear(objectsToAdvance, 0, count);
    }

    internal static void RemoveAll() => animatedObjects.Clear();
}
