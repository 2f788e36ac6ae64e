namespace Engine;

/// <summary>Implemented by everything that is animated once a frame.</summary>
internal interface IMoves
{
    /// <summary>False if an event has hidden the object since this frame's animation began.</summary>
    bool Live { get; }

    void Advance(float seconds);
}

/// <summary>Updates all visible animators and clip players once a frame.</summary>
internal static class Motion
{
    private static readonly List<IMoves> all = [];
    private static IMoves[] current = new IMoves[64];

    internal static void Add(IMoves animated) => all.Add(animated);

    internal static void Remove(IMoves animated) => all.Remove(animated);

    internal static void Advance(float seconds)
    {
        // Events may show and hide objects, so this works on a copy of the list. Objects that are shown now begin in the next frame.
        int count = all.Count;
        if (current.Length < count) current = new IMoves[count * 2];
        all.CopyTo(current);
        for (int i = 0; i < count; i++)
            if (current[i].Live) current[i].Advance(seconds);
        Array.Clear(current, 0, count);
    }

    internal static void Fresh() => all.Clear();
}
