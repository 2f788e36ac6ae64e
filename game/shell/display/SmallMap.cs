using System.Numerics;

namespace Game;

/// <summary>The direction and distance of the robber or of a lost item, which a small map on the display shows.</summary>
internal sealed partial class SmallMap(Hero hero)
{
    /// <summary>The map shows directions on a circle with this radius.</summary>
    private const float Radius = 22;

    private const float RadiansPerDegree = 3.14f / 180, InitialDistance = 0.2f;

    // Directions relative to the hero's view. 360 degrees are straight ahead.
    private float robberDegrees, goalDegrees;
    private float distance;

    public Vector2 RobberPosition => GetPosition(robberDegrees);

    public Vector2 GoalPosition => GetPosition(goalDegrees);

    public int DistanceInTenthsOfMeter => (int)MathF.Round(10 * distance);

    public void ResetDistance() => distance = InitialDistance;

    public void UpdateRobber()
    {
        Vector3 robberPosition = hero.Robber.Model!.Position;
        robberDegrees = GetDegrees(robberPosition);
        if (hero.RunScore.IsDisplayDue) distance = GetRoundedDistance(robberPosition);
    }

    /// <summary>Updates the direction and distance of the lost item or, when the hero has it, of the companion who is waiting for it.</summary>
    public void UpdateGoal(Vector3 position)
    {
        goalDegrees = GetDegrees(position);
        distance = Constants.MetersPerUnit * GetRoundedDistance(position);
    }

    private float GetDegrees(Vector3 position) =>
        Geometry.GetClockwiseAngle(RemoveHeight(hero.Model.Position), RemoveHeight(position), hero.Model.Forward);

    private float GetRoundedDistance(Vector3 position) =>
        MathF.Round(Vector3.Distance(RemoveHeight(hero.Model.Position), RemoveHeight(position)) * 10, MidpointRounding.ToEven) / 10;

    private static Vector3 RemoveHeight(Vector3 position) => position with { Y = 0 };

    private static Vector2 GetPosition(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * RadiansPerDegree);
        return new(Radius * sin, Radius * cos);
    }
}
