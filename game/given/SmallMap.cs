namespace Game;

// The state to which the given members of Hero and GameView forward.
internal sealed partial class SmallMap
{
    internal const float RadiansPerDegreeOnMap = RadiansPerDegree;
    internal float GoalDegrees => goalDegrees;
    internal ref float fDirMapDist => ref shownDistance;
    internal ref float enemyAngle => ref robberDegrees;
}
