/*
 * Gives programs a second set of names for the fields of a StreetObject. The members return
 * references, so a write changes the object itself and a program can also pass them on by
 * reference. The placement time is the exception: it is converted between scene time and run time
 * at each access, and needs a getter and a setter for that.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;
using static Game.RunTimeConversion;

namespace Game;

public static class GivenStreetObject
{
    extension(StreetObject streetObject)
    {
        // ---- placement/StreetObject.cs, StreetObject.SavedFormat.cs

        public ref int objPlaceType => ref Unsafe.As<PlacementKind, int>(ref streetObject.Placement);
        // The street is held as an index, not as an object, so a new value moves the record to
        // another street without touching its position.
        public ref int nPathId => ref streetObject.StreetIndex;
        public ref float fDistFrmStrtPnt => ref streetObject.DistanceFromStreetStart;
        public ref float fOffset => ref streetObject.LaneOffset;
        public ref Vector3 ObjPos => ref streetObject.Position;
        public ref Vector3 objRot => ref streetObject.Angles;
        public ref int objID => ref streetObject.Id;
        // Views the enum field as an int without a copy. Unsafe.As checks nothing, so
        // StreetObjectKind must stay an enum of int size; with a smaller one, a write here would
        // also overwrite neighbouring bytes.
        public ref int objType => ref Unsafe.As<StreetObjectKind, int>(ref streetObject.Kind);
        public ref string objName => ref streetObject.Name;
        // The length is the size across the street, and the width below is the size along it.
        public ref float fLength => ref streetObject.SizeAcrossStreet;
        public ref float fWidth => ref streetObject.SizeAlongStreet;
        public ref float fHeight => ref streetObject.Height;
        public ref float fHeight1 => ref streetObject.UndersideHeight;
        public ref bool bplyrCrsd => ref streetObject.IsPassed;
        // There is no field in scene time to refer to. An addition such as fObjPlacedTime += 2
        // therefore converts the stored time, adds 2 and converts the sum back.
        public float fObjPlacedTime { get => ToSceneTime(streetObject.PlacementTime); set => streetObject.PlacementTime = ToRunTime(value); }
        public ref float fLifeTime => ref streetObject.MinLifetimeSeconds;
        public ref float fMinDstBwObj => ref streetObject.MinGapToNextObject;
        public ref float fVechicleSpeed => ref streetObject.VehicleSpeed;
        public ref bool bvehicleMoveEnabled => ref streetObject.IsVehicleMoving;
        public ref bool bvehicleReachd => ref streetObject.HasVehicleArrived;
        public ref bool bdataInit => ref streetObject.IsVehicleInitialized;
        public ref bool bTravRev => ref streetObject.IsVehicleReversed;
        public ref int CurPointID => ref streetObject.VehicleWaypointIndex;
        public ref int NextPointID => ref streetObject.NextVehicleWaypointIndex;
        public ref int NoOfTarReached => ref streetObject.PassedVehicleWaypointCount;
        public ref Vector3 VehicleDestPos => ref streetObject.VehicleTargetPosition;
        public ref Vector3 VehicleAnimPoint => ref streetObject.VehiclePosition;
        public ref float VehicleReachTime => ref streetObject.VehicleArrivalTime;
        public ref int VehicleDestPathID => ref streetObject.VehicleTargetStreetIndex;
        public ref int VehicleDestPathCurPointID => ref streetObject.VehicleTargetWaypointIndex;
        public ref int VehicleDestPathNextPntID => ref streetObject.NextVehicleTargetWaypointIndex;
        public ref bool bVehicleDestPathTravRev => ref streetObject.IsVehicleTargetReversed;
        public ref bool bVehicleCrossedCurPath => ref streetObject.HasVehicleLeftStreet;
        public ref float fdistBtw2points => ref streetObject.VehicleWaypointDistance;
        public ref float placedDist => ref streetObject.VehicleStartDistance;
        public ref bool bDisabled => ref streetObject.IsDisabled;
    }
}
