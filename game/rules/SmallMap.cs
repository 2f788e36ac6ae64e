using System.Numerics;

namespace Game;

/// <summary>The direction and distance of the robber or of a lost item, which a small map on the display shows.</summary>
internal sealed class SmallMap(Run run)
{
    /// <summary>The distance from the centre of the map to the picture of the robber or the goal, in canvas units. It never changes.</summary>
    private const float MapRadius = 22;

    internal const float RadiansPerDegree = 3.14f / 180, InitialShownDistance = 0.2f;

    // Directions relative to the hero's view. 360 degrees are straight ahead.
    private float robberDirectionDegrees, goalDirectionDegrees;
    private float shownDistance = InitialShownDistance;

    public Vector2 RobberMapPosition => GetMapPosition(robberDirectionDegrees);

    public Vector2 GoalMapPosition => GetMapPosition(goalDirectionDegrees);

    public int DistanceInTenthsOfMeter => (int)MathF.Round(10 * shownDistance);

    public void UpdateRobberDirectionAndDistance()
    {
        Vector3 robberPosition = run.Robber.Model!.Position;
        robberDirectionDegrees = GetDirectionDegreesFromHero(robberPosition);
        if (run.Score.IsDisplayUpdateDue) shownDistance = GetRoundedDistanceFromHero(robberPosition);
    }

    /// <summary>Updates the direction and distance to the goal: the lost item, or the companion while the hero carries the item.</summary>
    public void UpdateGoalDirectionAndDistance(Vector3 goalPosition)
    {
        goalDirectionDegrees = GetDirectionDegreesFromHero(goalPosition);
        shownDistance = Constants.DisplayedMetersPerUnit * GetRoundedDistanceFromHero(goalPosition);
    }

    private float GetDirectionDegreesFromHero(Vector3 position) =>
        Geometry.GetClockwiseAngleDegrees(ProjectToGround(run.Hero.Model.Position), ProjectToGround(position), run.Hero.Model.Forward);

    private float GetRoundedDistanceFromHero(Vector3 position) =>
        MathF.Round(Vector3.Distance(ProjectToGround(run.Hero.Model.Position), ProjectToGround(position)) * 10, MidpointRounding.ToEven) / 10;

    private static Vector3 ProjectToGround(Vector3 position) => position with { Y = 0 };

    private static Vector2 GetMapPosition(float directionDegrees)
    {
        (float sin, float cos) = MathF.SinCos(directionDegrees * RadiansPerDegree);
        return new(MapRadius * sin, MapRadius * cos);
    }
}
