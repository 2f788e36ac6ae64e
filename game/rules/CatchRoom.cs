namespace Game;

/// <summary>
/// Decides whether a street has room for a catch: no object may be at the hero's feet or in his way meanwhile, and neither end of the street may be
/// near. All distances are in scene units.
/// </summary>
public static class CatchRoom
{
    private const float RoomAtStart = 1.5f, RoomAtEnd = 5, RoomAhead = 8, RoomBehind = 1;

    /// <summary>
    /// Whether there is room at the hero's position on a street of this length. Each object is
    /// described by its distance ahead of the hero, its length, and whether it is harmless.
    /// </summary>
    public static bool IsFree(float position, float length, IEnumerable<(float Ahead, float Length, bool Harmless)> things)
    {
        if (position < RoomAtStart || length - position < RoomAtEnd) return false;
        (float Ahead, float Length) next = (float.MaxValue, 0), last = (float.MinValue, 0);
        foreach ((float ahead, float size, bool harmless) in things)
        {
            if (ahead > 0 && !harmless && ahead < next.Ahead) next = (ahead, size);
            if (ahead <= 0 && ahead > last.Ahead) last = (ahead, size);
        }
        return next.Ahead - next.Length / 1.5f > RoomAhead && -last.Ahead - last.Length / 1.5f >= RoomBehind;
    }
}
