namespace Game;

/// <summary>
/// The sides on which a street can follow at the end of another one. Each side has the same number as the swipe with which the player turns to this
/// side (<see cref="PlayerAction"/>).
/// </summary>
public static class Side
{
    public const int Straight = 0, Left = 1, Right = 2;

    /// <summary>The number of sides. All numbers below it are sides.</summary>
    public const int Count = 3;
}
