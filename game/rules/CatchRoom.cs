namespace Game;

/// <summary>Whether a street has room for the grab: nothing may lie at the hero's feet or in his way while he does it.</summary>
public static class CatchRoom
{
    private const float AtStart = 1.5f, AtEnd = 5, Ahead = 8, Behind = 1;

    /// <summary>He has come so far on a street of that length. Things tell how far ahead of him they lie, and how long they are.</summary>
    public static bool IsFree(float along, float length, IEnumerable<(float Ahead, float Length, bool Harmless)> things)
    {
        if (along < AtStart || length - along < AtEnd) return false;
        (float Ahead, float Length) next = (float.MaxValue, 0), last = (float.MinValue, 0);
        foreach ((float ahead, float size, bool harmless) in things)
        {
            if (ahead > 0 && !harmless && ahead < next.Ahead) next = (ahead, size);
            if (ahead <= 0 && ahead > last.Ahead) last = (ahead, size);
        }
        return next.Ahead - next.Length / 1.5f > Ahead && -last.Ahead - last.Length / 1.5f >= Behind;
    }
}
