using System.Text.Json.Serialization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Whether an object has a fixed place in the town, or is placed during a run.</summary>
public enum PlacementKind { Static, Dynamic }

/// <summary>The kinds of street objects, by what happens when a runner reaches one.</summary>
public enum StreetObjectKind
{
    /// <summary>A coin, letter or other item that a mission asks for.</summary>
    MissionItem = -1,

    JumpObstacle, SlideObstacle, Pit, Vehicle, Ball,
    Blocker, Bottle, Coin, HealthItem, PowerUp,
    HitObstacle, Nothing, PushObstacle, Porters,
}

internal static class StreetObjectKinds
{
    /// <summary>Whether objects of this kind can be kicked or thrown: balls, bottles and other objects to throw.</summary>
    public static bool IsThrowable(this StreetObjectKind kind) => kind is StreetObjectKind.Ball or StreetObjectKind.Bottle;
}

/// <summary>
/// An object on a street. Saved levels contain it as JSON, so the names and the order in which its fields are stored must not change.
/// </summary>
public sealed class StreetObject
{
    [JsonPropertyName("objPlaceType")] public PlacementKind Placement;
    [JsonPropertyName("nPathId")] public int StreetIndex;
    [JsonPropertyName("fDistFrmStrtPnt")] public float DistanceFromStreetStart;
    [JsonPropertyName("fOffset")] public float LaneOffset;
    [JsonPropertyName("ObjPos")] public Vector3 Position;
    [JsonPropertyName("objRot")] public Vector3 Angles;
    [JsonPropertyName("objID")] public int Id;
    [JsonPropertyName("objType")] public StreetObjectKind Kind;
    [JsonPropertyName("objName")] public string Name = "";

    [JsonPropertyName("fLength")] public float SizeAcrossStreet;
    [JsonPropertyName("fWidth")] public float SizeAlongStreet;
    [JsonPropertyName("fHeight")] public float Height;

    /// <summary>The free height below an object to slide under, or 0 for objects that stand on the ground.</summary>
    [JsonPropertyName("fHeight1")] public float UndersideHeight;

    /// <summary>Whether the hero has passed or taken the object.</summary>
    [JsonPropertyName("bplyrCrsd")] public bool IsPassed;

    /// <summary>The time of the run at which the object was placed.</summary>
    [JsonPropertyName("fObjPlacedTime")] public float PlacementTime;

    [JsonPropertyName("fLifeTime")] public float MinLifetimeSeconds;

    /// <summary>The minimum distance to the next object.</summary>
    [JsonPropertyName("fMinDstBwObj")] public float MinGapToNextObject;

    // The state of a moving vehicle. The town has no traffic, but the format of saved levels contains these fields.
    [JsonPropertyName("fVechicleSpeed")] public float VehicleSpeed;
    [JsonPropertyName("bvehicleMoveEnabled")] public bool IsVehicleMoving;
    [JsonPropertyName("bvehicleReachd")] public bool HasVehicleArrived;
    [JsonPropertyName("bdataInit")] public bool IsVehicleInitialized;
    [JsonPropertyName("bTravRev")] public bool IsVehicleReversed;
    [JsonPropertyName("CurPointID")] public int VehicleWaypointIndex;
    [JsonPropertyName("NextPointID")] public int NextVehicleWaypointIndex;
    [JsonPropertyName("NoOfTarReached")] public int PassedVehicleWaypointCount;
    [JsonPropertyName("VehicleDestPos")] public Vector3 VehicleTargetPosition;
    [JsonPropertyName("VehicleAnimPoint")] public Vector3 VehiclePosition;
    [JsonPropertyName("VehicleReachTime")] public float VehicleArrivalTime;
    [JsonPropertyName("VehicleDestPathID")] public int VehicleTargetStreetIndex;
    [JsonPropertyName("VehicleDestPathCurPointID")] public int VehicleTargetWaypointIndex;
    [JsonPropertyName("VehicleDestPathNextPntID")] public int NextVehicleTargetWaypointIndex;
    [JsonPropertyName("bVehicleDestPathTravRev")] public bool IsVehicleTargetReversed;
    [JsonPropertyName("bVehicleCrossedCurPath")] public bool HasVehicleLeftStreet;
    [JsonPropertyName("fdistBtw2points")] public float VehicleWaypointDistance;
    [JsonPropertyName("placedDist")] public float VehicleStartDistance;

    /// <summary>Whether a pit or building site is hidden. For all other objects, whether a challenge must not count the object any more.</summary>
    [JsonPropertyName("bDisabled")] public bool IsDisabled;

    internal bool IsMissionItem => Kind == StreetObjectKind.MissionItem;

    /// <summary>The letter to collect. Its ID is its index in the alphabet.</summary>
    internal char Letter => (char)('A' + Id);

    internal bool IsPlacedDuringRun => Placement == PlacementKind.Dynamic;

    /// <summary>Whether another record describes an object of the same kind at the same place.</summary>
    internal bool IsSameObject(StreetObject other) => other.Id == Id && other.StreetIndex == StreetIndex && other.Position.NearlyEquals(Position);

    private StreetObject? original;

    /// <summary>The placed object from which this copy was made, or this object itself if it is no copy.</summary>
    internal StreetObject Original => original ?? this;

    internal StreetObject Copy()
    {
        var copy = (StreetObject)MemberwiseClone();
        copy.original = Original;
        return copy;
    }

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
