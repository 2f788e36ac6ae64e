namespace Game;

/// <summary>Scale of the robber or an attacker. He is enlarged when he is far from the hero, so that he stays visible on a small screen.</summary>
internal readonly record struct DistanceScaling(float MaxDistanceWithoutScaling, float ScaleIncreasePerDistanceUnit, float MaxScale)
{
    internal static readonly DistanceScaling ForRobber = new(1.2f, 0.2f, 2.1f), ForAttacker = new(2.5f, 0.1f, 1.4f);

    internal float GetScale(float distanceToHero) =>
        Math.Clamp(1 + ScaleIncreasePerDistanceUnit * (distanceToHero - MaxDistanceWithoutScaling), 1, MaxScale);
}
