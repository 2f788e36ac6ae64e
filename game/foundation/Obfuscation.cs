namespace Game;

/// <summary>
/// Obfuscates the content of the player's files, so that it isn't easily edited by hand. This is no encryption.
/// The stride must never change, otherwise players would lose their progress.
/// </summary>
public static class Obfuscation
{
    public const int Stride = 20;

    /// <summary>Reverses the items, then swaps each one with the item one stride ahead. An item can be moved more than once.</summary>
    public static void Encode<T>(Span<T> items)
    {
        items.Reverse();
        for (int i = 0; i < items.Length - Stride; i++) (items[i], items[i + Stride]) = (items[i + Stride], items[i]);
    }

    public static void Decode<T>(Span<T> items)
    {
        for (int i = items.Length - Stride - 1; i >= 0; i--) (items[i], items[i + Stride]) = (items[i + Stride], items[i]);
        items.Reverse();
    }
}
