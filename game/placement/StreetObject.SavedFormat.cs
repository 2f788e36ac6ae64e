/*
 * Keeps the vehicle entries of saved levels in the JSON of a street object, where the quoted names
 * and the order values form the contract and the C# names can change freely. System.Text.Json
 * skips public fields like these unless its IncludeFields option is on.
 */
using System.Numerics;
using System.Text.Json.Serialization;

namespace Game;

// Old fields of saved levels, which the game itself doesn't use.
public sealed partial class StreetObject
{
    // The state of a moving vehicle. The town has no traffic, but the format of saved levels contains these fields before the last one.
    [JsonPropertyName("fVechicleSpeed"), JsonPropertyOrder(1)] public float VehicleSpeed;
    [JsonPropertyName("bvehicleMoveEnabled"), JsonPropertyOrder(1)] public bool IsVehicleMoving;
    /// <summary>
    /// The spelling "Reachd" must stay, because a key that doesn't match is skipped on reading and
    /// the field keeps its default, false.
    /// </summary>
    [JsonPropertyName("bvehicleReachd"), JsonPropertyOrder(1)] public bool HasVehicleArrived;
    [JsonPropertyName("bdataInit"), JsonPropertyOrder(1)] public bool IsVehicleInitialized;
    [JsonPropertyName("bTravRev"), JsonPropertyOrder(1)] public bool IsVehicleReversed;
    /// <summary>
    /// An entry that is absent from the JSON leaves 0 here, which can't be told apart from a saved
    /// 0.
    /// </summary>
    [JsonPropertyName("CurPointID"), JsonPropertyOrder(1)] public int VehicleWaypointIndex;
    [JsonPropertyName("NextPointID"), JsonPropertyOrder(1)] public int NextVehicleWaypointIndex;
    [JsonPropertyName("NoOfTarReached"), JsonPropertyOrder(1)] public int PassedVehicleWaypointCount;
    /// <summary>
    /// X, Y and Z of a Vector3 are fields too, so without IncludeFields this would be written as an
    /// empty object.
    /// </summary>
    [JsonPropertyName("VehicleDestPos"), JsonPropertyOrder(1)] public Vector3 VehicleTargetPosition;
    [JsonPropertyName("VehicleAnimPoint"), JsonPropertyOrder(1)] public Vector3 VehiclePosition;
    [JsonPropertyName("VehicleReachTime"), JsonPropertyOrder(1)] public float VehicleArrivalTime;
    [JsonPropertyName("VehicleDestPathID"), JsonPropertyOrder(1)] public int VehicleTargetStreetIndex;
    [JsonPropertyName("VehicleDestPathCurPointID"), JsonPropertyOrder(1)] public int VehicleTargetWaypointIndex;
    /// <summary>
    /// This key has "Pnt" where the similar one above has "Point".
    /// </summary>
    [JsonPropertyName("VehicleDestPathNextPntID"), JsonPropertyOrder(1)] public int NextVehicleTargetWaypointIndex;
    [JsonPropertyName("bVehicleDestPathTravRev"), JsonPropertyOrder(1)] public bool IsVehicleTargetReversed;
    [JsonPropertyName("bVehicleCrossedCurPath"), JsonPropertyOrder(1)] public bool HasVehicleLeftStreet;
    [JsonPropertyName("fdistBtw2points"), JsonPropertyOrder(1)] public float VehicleWaypointDistance;
    [JsonPropertyName("placedDist"), JsonPropertyOrder(1)] public float VehicleStartDistance;
}
