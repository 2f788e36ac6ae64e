using System.Numerics;

namespace Game;

/// <summary>
/// The direction and distance from the hero to his target: the robber, the lost item, or the companion who waits for it. A small map shows them.
/// Directions are relative to the hero's view, and 360 degrees are straight ahead.
/// </summary>
internal sealed class TargetDirection(Run run)
{
    private float shownDistance = 0.2f;

    public float RobberDegrees { get; private set; }
    public float GoalDegrees { get; private set; }
    public int DistanceInTenthsOfMeter => (int)MathF.Round(10 * shownDistance);

    public void UpdateRobberDirectionAndDistance()
    {
        Vector3 robberPosition = run.Robber.Model!.Position;
        RobberDegrees = GetDirectionDegreesFromHero(robberPosition);
        if (run.Score.IsDisplayUpdateDue) shownDistance = GetRoundedDistanceFromHero(robberPosition);
    }

    /// <summary>Updates the direction and distance to the goal: the lost item, or the companion while the hero carries the item.</summary>
    public void UpdateGoalDirectionAndDistance(Vector3 goalPosition)
    {
        GoalDegrees = GetDirectionDegreesFromHero(goalPosition);
        shownDistance = Constants.DisplayedMetersPerUnit * GetRoundedDistanceFromHero(goalPosition);
    }

    private float GetDirectionDegreesFromHero(Vector3 position) =>
        Geometry.GetClockwiseAngleDegrees(ProjectToGround(run.Hero.Model.Position), ProjectToGround(position), run.Hero.Model.Forward);

    private float GetRoundedDistanceFromHero(Vector3 position) =>
        MathF.Round(Vector3.Distance(ProjectToGround(run.Hero.Model.Position), ProjectToGround(position)) * 10, MidpointRounding.ToEven) / 10;

    private static Vector3 ProjectToGround(Vector3 position) => position with { Y = 0 };
}
