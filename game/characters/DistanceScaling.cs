namespace Game;

/// <summary>
/// Calculates by how much the robber and the attackers are enlarged when they are far from the hero,
/// because they would be too small to see on a small screen. Near the hero they have their true size.
/// </summary>
internal readonly record struct DistanceScaling(float MaxUnscaledDistance, float GrowthPerUnit, float MaxScale)
{
    internal static readonly DistanceScaling Robber = new(1.2f, 0.2f, 2.1f), Attacker = new(2.5f, 0.1f, 1.4f);

    internal float GetScale(float distanceToHero) => Math.Clamp(1 + GrowthPerUnit * (distanceToHero - MaxUnscaledDistance), 1, MaxScale);
}
