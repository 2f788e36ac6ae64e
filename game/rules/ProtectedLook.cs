namespace Game;

/// <summary>While nothing can hurt the hero he is pale, and in the last second he flickers.</summary>
public static class ProtectedLook
{
    /// <summary>Whether he is pale so many seconds before the end of the protection.</summary>
    public static bool Pale(float left, bool shield) =>
        left >= 1 || left < 0.1f
        || left >= 0.25f && left < (shield ? 0.4f : 0.45f)
        || left >= 0.65f && left < (shield ? 0.8f : 0.9f);
}
