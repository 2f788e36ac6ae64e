namespace Engine;

/// <summary>Implemented by components whose animation advances once a frame.</summary>
internal interface IAnimated
{
    /// <summary>Whether the object is still visible. An animation event may have hidden it in the same frame.</summary>
    bool IsLive { get; }

    void Advance(float seconds);
}

/// <summary>Updates all visible animators and clip players once a frame.</summary>
internal static class AnimationSystem
{
    private static readonly List<IAnimated> animatedObjects = [];
    private static IAnimated[] objectsInThisFrame = new IAnimated[64];

    internal static void Add(IAnimated animatedObject) => animatedObjects.Add(animatedObject);

    internal static void Remove(IAnimated animatedObject) => animatedObjects.Remove(animatedObject);

    internal static void Advance(float seconds)
    {
        // Iterates over a copy, because animation events may show or hide objects and so change the list.
        int count = animatedObjects.Count;
        if (objectsInThisFrame.Length < count) objectsInThisFrame = new IAnimated[count * 2];
        animatedObjects.CopyTo(objectsInThisFrame);
        for (int i = 0; i < count; i++)
            if (objectsInThisFrame[i].IsLive) objectsInThisFrame[i].Advance(seconds);
        Array.Clear(objectsInThisFrame, 0, count);
    }

    internal static void Reset() => animatedObjects.Clear();
}
