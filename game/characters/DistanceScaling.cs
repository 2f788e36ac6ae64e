namespace Game;

/// <summary>
/// Enlarges people who are far from the hero. On a small screen, the robber and the attackers
/// ahead would otherwise be too small to see. Near the hero they have their true size.
/// </summary>
internal readonly record struct DistanceScaling(float FullSizeDistance, float GrowthPerUnit, float MaxSize)
{
    internal static readonly DistanceScaling Robber = new(1.2f, 0.2f, 2.1f), Attacker = new(2.5f, 0.1f, 1.4f);

    internal float SizeAt(float distance) => Math.Clamp(1 + GrowthPerUnit * (distance - FullSizeDistance), 1, MaxSize);
}
