namespace Game;

/// <summary>
/// Changes the order of the characters or bytes in the player's files, so that they aren't easily edited by hand. This is no encryption.
/// </summary>
public static class Obfuscation
{
    /// <summary>The distance between two items that are swapped. It must never change, otherwise players would lose their progress.</summary>
    public const int SwapDistance = 20;

    /// <summary>Reverses the order of the items. Then, from first to last, swaps each item with the one 20 places behind it.</summary>
    public static void Encode<T>(Span<T> items)
    {
        items.Reverse();
        for (int i = 0; i < items.Length - SwapDistance; i++) (items[i], items[i + SwapDistance]) = (items[i + SwapDistance], items[i]);
    }

    /// <summary>Restores the original order.</summary>
    public static void Decode<T>(Span<T> items)
    {
        for (int i = items.Length - SwapDistance - 1; i >= 0; i--) (items[i], items[i + SwapDistance]) = (items[i + SwapDistance], items[i]);
        items.Reverse();
    }
}
