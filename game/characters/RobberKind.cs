namespace Game;

/// <summary>
/// What distinguishes a robber from the others, except for the abilities in <see cref="RobberProfile"/>. Each attacker looks like one of the robbers.
/// </summary>
/// <param name="ThrownObjectHitsUntilFall">How many hits with thrown objects make the robber fall. In a chase, a remote setting adds more hits.</param>
/// <param name="BallHitsUntilFall">The same for balls.</param>
internal sealed record RobberKind(int ThrownObjectHitsUntilFall, int BallHitsUntilFall, bool IsFemale = false)
{
    /// <summary>All robbers in the order in which they appear in a chase.</summary>
    public static readonly RobberKind[] All =
    [
        new(2, 3), new(3, 4, IsFemale: true), new(4, 5), new(5, 7), new(6, 9, IsFemale: true),
        new(7, 10), new(9, 12), new(10, 14), new(12, 16), new(15, 20),
    ];
}
