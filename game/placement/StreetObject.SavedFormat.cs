using System.Numerics;
using System.Text.Json.Serialization;

namespace Game;

// What the game itself doesn't use: old fields of saved levels, and constructors for other programs.
public sealed partial class StreetObject
{
    // The state of a moving vehicle. The town has no traffic, but the format of saved levels contains these fields before the last one.
    [JsonPropertyName("fVechicleSpeed"), JsonPropertyOrder(1)] public float VehicleSpeed;
    [JsonPropertyName("bvehicleMoveEnabled"), JsonPropertyOrder(1)] public bool IsVehicleMoving;
    [JsonPropertyName("bvehicleReachd"), JsonPropertyOrder(1)] public bool HasVehicleArrived;
    [JsonPropertyName("bdataInit"), JsonPropertyOrder(1)] public bool IsVehicleInitialized;
    [JsonPropertyName("bTravRev"), JsonPropertyOrder(1)] public bool IsVehicleReversed;
    [JsonPropertyName("CurPointID"), JsonPropertyOrder(1)] public int VehicleWaypointIndex;
    [JsonPropertyName("NextPointID"), JsonPropertyOrder(1)] public int NextVehicleWaypointIndex;
    [JsonPropertyName("NoOfTarReached"), JsonPropertyOrder(1)] public int PassedVehicleWaypointCount;
    [JsonPropertyName("VehicleDestPos"), JsonPropertyOrder(1)] public Vector3 VehicleTargetPosition;
    [JsonPropertyName("VehicleAnimPoint"), JsonPropertyOrder(1)] public Vector3 VehiclePosition;
    [JsonPropertyName("VehicleReachTime"), JsonPropertyOrder(1)] public float VehicleArrivalTime;
    [JsonPropertyName("VehicleDestPathID"), JsonPropertyOrder(1)] public int VehicleTargetStreetIndex;
    [JsonPropertyName("VehicleDestPathCurPointID"), JsonPropertyOrder(1)] public int VehicleTargetWaypointIndex;
    [JsonPropertyName("VehicleDestPathNextPntID"), JsonPropertyOrder(1)] public int NextVehicleTargetWaypointIndex;
    [JsonPropertyName("bVehicleDestPathTravRev"), JsonPropertyOrder(1)] public bool IsVehicleTargetReversed;
    [JsonPropertyName("bVehicleCrossedCurPath"), JsonPropertyOrder(1)] public bool HasVehicleLeftStreet;
    [JsonPropertyName("fdistBtw2points"), JsonPropertyOrder(1)] public float VehicleWaypointDistance;
    [JsonPropertyName("placedDist"), JsonPropertyOrder(1)] public float VehicleStartDistance;

    public StreetObject() { }

    /// <summary>For programs that use the given names (given/). A constructor can't be added from outside.</summary>
    public StreetObject(int objplceTyp, int pid, float dist, float ofset) =>
        (Placement, StreetIndex, DistanceFromStreetStart, LaneOffset) = ((PlacementKind)objplceTyp, pid, dist, ofset);

    /// <summary>For programs that use the given names (given/). A constructor can't be added from outside.</summary>
    public StreetObject(
        int objplceTyp, int pid, float dist, float ofset, Vector3 pos, Vector3 rot, int obId, int typ, string obName,
        float len, float wid, float hei, float hei1, bool plyrcrsd, float plcedtme, float lfeTme, float mindist,
        bool disabled, double placedDist) : this(objplceTyp, pid, dist, ofset)
    {
        _ = placedDist; // the field of this name stays 0
        (Position, Angles, Id, Kind, Name) = (pos, rot, obId, (StreetObjectKind)typ, obName);
        (SizeAcrossStreet, SizeAlongStreet, Height, UndersideHeight) = (len, wid, hei, hei1);
        (IsPassed, PlacementTime, MinLifetimeSeconds, MinGapToNextObject, IsDisabled) = (plyrcrsd, plcedtme, lfeTme, mindist, disabled);
    }
}
