namespace Game;

/// <summary>
/// Obfuscates the player's files by changing the order of their characters or bytes, so that they can't easily be edited. This is no encryption.
/// </summary>
public static class Obfuscation
{
    /// <summary>The distance between two swapped items. If it changed, existing files would be unreadable.</summary>
    public const int SwapDistance = 20;

    /// <summary>Reverses the order of the items, and then swaps each item with the one 20 places after it.</summary>
    public static void Encode<T>(Span<T> items)
    {
        items.Reverse();
        for (int i = 0; i < items.Length - SwapDistance; i++) (items[i], items[i + SwapDistance]) = (items[i + SwapDistance], items[i]);
    }

    /// <summary>Restores the original order of encoded items.</summary>
    public static void Decode<T>(Span<T> items)
    {
        for (int i = items.Length - SwapDistance - 1; i >= 0; i--) (items[i], items[i + SwapDistance]) = (items[i + SwapDistance], items[i]);
        items.Reverse();
    }
}
