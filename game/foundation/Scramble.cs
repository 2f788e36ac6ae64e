namespace Game;

/// <summary>
/// Mixes what the player's files hold, so that nobody edits it in passing. It hides no secret.
/// The stride never changes, or players lose what they have.
/// </summary>
public static class Scramble
{
    public const int Stride = 20;

    /// <summary>Turns the row round, then swaps each member with the one a stride ahead. One can move more than once.</summary>
    public static void Mix<T>(Span<T> row)
    {
        row.Reverse();
        for (int i = 0; i < row.Length - Stride; i++) (row[i], row[i + Stride]) = (row[i + Stride], row[i]);
    }

    public static void Unmix<T>(Span<T> row)
    {
        for (int i = row.Length - Stride - 1; i >= 0; i--) (row[i], row[i + Stride]) = (row[i + Stride], row[i]);
        row.Reverse();
    }
}
