namespace Game;

/// <summary>The hero's pale look while nothing can hurt him. It flickers in the last second of this protection.</summary>
public static class InvulnerableLook
{
    /// <summary>Whether the hero looks pale at this moment of his protection.</summary>
    /// <param name="protectionSecondsLeft">How many seconds the protection still lasts.</param>
    /// <param name="hasShield">Whether a shield protects the hero. Otherwise he is protected because he was just revived.</param>
    public static bool IsPale(float protectionSecondsLeft, bool hasShield) =>
        protectionSecondsLeft >= 1 || protectionSecondsLeft < 0.1f
        || protectionSecondsLeft >= 0.25f && protectionSecondsLeft < (hasShield ? 0.4f : 0.45f)
        || protectionSecondsLeft >= 0.65f && protectionSecondsLeft < (hasShield ? 0.8f : 0.9f);
}
