namespace Engine;

/// <summary>Something that goes on by itself, once a frame.</summary>
internal interface IMoves
{
    /// <summary>Not hidden since the frame's motion began.</summary>
    bool Live { get; }

    void Advance(float seconds);
}

/// <summary>Advances all animators and clip players, once a frame. Hidden ones are not on its list.</summary>
internal static class Motion
{
    private static readonly List<IMoves> all = [];
    private static IMoves[] turn = new IMoves[64];

    internal static void Add(IMoves moving) => all.Add(moving);

    internal static void Remove(IMoves moving) => all.Remove(moving);

    internal static void Advance(float seconds)
    {
        // Events show and hide others; who joins now begins in the next frame.
        int count = all.Count;
        if (turn.Length < count) turn = new IMoves[count * 2];
        all.CopyTo(turn);
        for (int i = 0; i < count; i++)
            if (turn[i].Live) turn[i].Advance(seconds);
        Array.Clear(turn, 0, count);
    }

    internal static void Fresh() => all.Clear();
}
