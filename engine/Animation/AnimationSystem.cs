namespace Engine;

/// <summary>Implemented by everything that is animated once a frame.</summary>
internal interface IAnimated
{
    /// <summary>Whether the object is still visible. The event of another animation may have hidden it in the same frame.</summary>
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
        // Events may show and hide objects, so this works on a copy of the list. Objects that an event shows are animated from the next frame on.
        int count = animatedObjects.Count;
        if (objectsInThisFrame.Length < count) objectsInThisFrame = new IAnimated[count * 2];
        animatedObjects.CopyTo(objectsInThisFrame);
        for (int i = 0; i < count; i++)
            if (objectsInThisFrame[i].IsLive) objectsInThisFrame[i].Advance(seconds);
        Array.Clear(objectsInThisFrame, 0, count);
    }

    internal static void Reset() => animatedObjects.Clear();
}
