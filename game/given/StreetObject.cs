using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;

namespace Game;

public partial class StreetObject
{
    // ---- placement/StreetObject.cs

    [JsonIgnore] public ref int objPlaceType => ref Unsafe.As<PlacementKind, int>(ref Placement);
    [JsonIgnore] public ref int nPathId => ref StreetIndex;
    [JsonIgnore] public ref float fDistFrmStrtPnt => ref DistanceFromStart;
    [JsonIgnore] public ref float fOffset => ref LaneOffset;
    [JsonIgnore] public ref Vector3 ObjPos => ref Position;
    [JsonIgnore] public ref Vector3 objRot => ref Angles;
    [JsonIgnore] public ref int objID => ref Id;
    [JsonIgnore] public ref int objType => ref Unsafe.As<StreetObjectKind, int>(ref Kind);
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
    [JsonIgnore] public ref bool bvehicleMoveEnabled => ref IsVehicleMoving;
    [JsonIgnore] public ref bool bvehicleReachd => ref HasVehicleArrived;
    [JsonIgnore] public ref bool bdataInit => ref IsVehicleInitialized;
    [JsonIgnore] public ref bool bTravRev => ref IsVehicleReversed;
    [JsonIgnore] public ref int CurPointID => ref VehicleWaypointIndex;
    [JsonIgnore] public ref int NextPointID => ref NextVehicleWaypointIndex;
    [JsonIgnore] public ref int NoOfTarReached => ref PassedVehicleWaypointCount;
    [JsonIgnore] public ref Vector3 VehicleDestPos => ref VehicleTargetPosition;
    [JsonIgnore] public ref Vector3 VehicleAnimPoint => ref VehiclePosition;
    [JsonIgnore] public ref float VehicleReachTime => ref VehicleArrivalTime;
    [JsonIgnore] public ref int VehicleDestPathID => ref VehicleTargetStreetIndex;
    [JsonIgnore] public ref int VehicleDestPathCurPointID => ref VehicleTargetWaypointIndex;
    [JsonIgnore] public ref int VehicleDestPathNextPntID => ref NextVehicleTargetWaypointIndex;
    [JsonIgnore] public ref bool bVehicleDestPathTravRev => ref IsVehicleTargetReversed;
    [JsonIgnore] public ref bool bVehicleCrossedCurPath => ref HasVehicleLeftStreet;
    [JsonIgnore] public ref float fdistBtw2points => ref VehicleWaypointDistance;
    [JsonIgnore] public ref float placedDist => ref VehicleStartDistance;
    [JsonIgnore] public ref bool bDisabled => ref IsDisabled;

}
