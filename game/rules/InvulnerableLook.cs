namespace Game;

/// <summary>The hero's look while nothing can hurt him: he is pale, and flickers in the last second before this protection ends.</summary>
public static class InvulnerableLook
{
    /// <summary>Whether the hero is pale at a moment of his protection.</summary>
    /// <param name="left">How many seconds the protection still lasts.</param>
    /// <param name="shield">Whether a shield protects him, and not a revive.</param>
    public static bool IsPale(float left, bool shield) =>
        left >= 1 || left < 0.1f
        || left >= 0.25f && left < (shield ? 0.4f : 0.45f)
        || left >= 0.65f && left < (shield ? 0.8f : 0.9f);
}
