using System.Numerics;
using System.Text.Json.Serialization;

namespace Game;

public partial class QEL_ObjInfo
{
    // ---- placement/QEL_ObjInfo.cs

    [JsonIgnore] public ref int objPlaceType => ref PlacementType;
    [JsonIgnore] public ref int nPathId => ref StreetIndex;
    [JsonIgnore] public ref float fDistFrmStrtPnt => ref DistanceFromStart;
    [JsonIgnore] public ref float fOffset => ref LaneOffset;
    [JsonIgnore] public ref Vector3 ObjPos => ref Position;
    [JsonIgnore] public ref Vector3 objRot => ref Angles;
    [JsonIgnore] public ref int objID => ref Id;
    [JsonIgnore] public ref string objName => ref Name;
    [JsonIgnore] public ref float fLength => ref SizeAcrossStreet;
    [JsonIgnore] public ref float fWidth => ref SizeAlongStreet;
    [JsonIgnore] public ref float fHeight => ref Height;
    [JsonIgnore] public ref float fHeight1 => ref UndersideHeight;
    [JsonIgnore] public ref bool bplyrCrsd => ref IsPassed;
    [JsonIgnore] public ref float fObjPlacedTime => ref PlacementTime;
    [JsonIgnore] public ref float fLifeTime => ref MinLifetimeSeconds;
    [JsonIgnore] public ref float fMinDstBwObj => ref MinGap;
    [JsonIgnore] public ref float fVechicleSpeed => ref VehicleSpeed;
    [JsonIgnore] public ref bool bvehicleMoveEnabled => ref CanVehicleMove;
    [JsonIgnore] public ref bool bvehicleReachd => ref HasVehicleArrived;
    [JsonIgnore] public ref bool bdataInit => ref IsVehicleInitialized;
    [JsonIgnore] public ref bool bTravRev => ref IsReversed;
    [JsonIgnore] public ref int CurPointID => ref CurrentWaypointIndex;
    [JsonIgnore] public ref int NextPointID => ref NextWaypointIndex;
    [JsonIgnore] public ref int NoOfTarReached => ref PassedWaypointCount;
    [JsonIgnore] public ref Vector3 VehicleDestPos => ref VehicleDestination;
    [JsonIgnore] public ref Vector3 VehicleAnimPoint => ref VehiclePosition;
    [JsonIgnore] public ref float VehicleReachTime => ref VehicleArrivalTime;
    [JsonIgnore] public ref int VehicleDestPathID => ref NextStreetIndex;
    [JsonIgnore] public ref int VehicleDestPathCurPointID => ref NextStreetCurrentWaypointIndex;
    [JsonIgnore] public ref int VehicleDestPathNextPntID => ref NextStreetNextWaypointIndex;
    [JsonIgnore] public ref bool bVehicleDestPathTravRev => ref IsNextStreetReversed;
    [JsonIgnore] public ref bool bVehicleCrossedCurPath => ref HasVehicleLeftStreet;
    [JsonIgnore] public ref float fdistBtw2points => ref CurvePosition;
    [JsonIgnore] public ref float placedDist => ref PlacementDistance;
    [JsonIgnore] public ref bool bDisabled => ref IsDisabled;
}
