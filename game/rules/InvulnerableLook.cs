namespace Game;

/// <summary>The hero's look while nothing can hurt him: he is pale, and flickers in the last second before this protection ends.</summary>
public static class InvulnerableLook
{
    /// <summary>Whether the hero is pale at a moment of his protection.</summary>
    /// <param name="secondsLeft">How many seconds the protection still lasts.</param>
    /// <param name="hasShield">Whether a shield protects him, and not a revive.</param>
    public static bool IsPale(float secondsLeft, bool hasShield) =>
        secondsLeft >= 1 || secondsLeft < 0.1f
        || secondsLeft >= 0.25f && secondsLeft < (hasShield ? 0.4f : 0.45f)
        || secondsLeft >= 0.65f && secondsLeft < (hasShield ? 0.8f : 0.9f);
}
