using System.Numerics;

namespace Game;

// The state to which the given members of the hero, the robber and the attacker forward.
internal sealed partial class StreetRunner
{
    internal ref bool HasJunctionCurve => ref hasJunctionCurve;
    internal ref float CurvePositionState => ref curvePosition;
    internal ref Vector3 CenterLinePointState => ref centerLinePoint;
    internal ref Vector3 PreviousCenterLinePoint => ref previousCenterLinePoint;
    internal ref Vector3 DirectionState => ref direction;
    internal ref Vector3 LanePositionState => ref lanePosition;
}
