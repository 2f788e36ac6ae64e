namespace Game;

/// <summary>The hero's look while nothing can hurt him: he is pale, and flickers in the last second.</summary>
public static class InvulnerableLook
{
    /// <summary>Whether the hero is pale when the protection lasts for this many more seconds.</summary>
    public static bool IsPale(float left, bool shield) =>
        left >= 1 || left < 0.1f
        || left >= 0.25f && left < (shield ? 0.4f : 0.45f)
        || left >= 0.65f && left < (shield ? 0.8f : 0.9f);
}
