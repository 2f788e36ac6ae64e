using System.Text.Json.Serialization;
using System.Numerics;
using Engine;

namespace Game;

public enum PlacementKind { Static, Dynamic }

/// <summary>The kinds of street objects, by what happens when a runner reaches one.</summary>
public enum StreetObjectKind
{
    JumpObstacle, SlideObstacle, Pit, Vehicle, Ball,
    Blocker, Bottle, Coin, HealthItem, PowerUp,
    HitObstacle, Nothing, PushObstacle, Porters,
}

/// <summary>An object on a street. Saved levels contain it as JSON, so its fields must keep their names and order.</summary>
public sealed partial class QEL_ObjInfo
{
    [JsonPropertyName("objPlaceType")] public int PlacementType;
    [JsonPropertyName("nPathId")] public int StreetIndex;
    [JsonPropertyName("fDistFrmStrtPnt")] public float DistanceFromStart;
    [JsonPropertyName("fOffset")] public float LaneOffset;
    [JsonPropertyName("ObjPos")] public Vector3 Position;
    [JsonPropertyName("objRot")] public Vector3 Angles;
    [JsonPropertyName("objID")] public int Id;
    public int objType;
    [JsonPropertyName("objName")] public string Name = "";

    /// <summary>
    /// fLength is the size across the street, fWidth the size along it, and fHeight1 the free height below an object to slide under.
    /// </summary>
    [JsonPropertyName("fLength")] public float SizeAcrossStreet;
    [JsonPropertyName("fWidth")] public float SizeAlongStreet;
    [JsonPropertyName("fHeight")] public float Height;
    [JsonPropertyName("fHeight1")] public float UndersideHeight;

    /// <summary>Whether the hero has passed or taken the object.</summary>
    [JsonPropertyName("bplyrCrsd")] public bool IsPassed;

    /// <summary>The time at which the object was placed, its minimum lifetime in seconds, and the minimum distance to the next object.</summary>
    [JsonPropertyName("fObjPlacedTime")] public float PlacementTime;
    [JsonPropertyName("fLifeTime")] public float MinLifetimeSeconds;
    [JsonPropertyName("fMinDstBwObj")] public float MinGap;

    // The state of a moving vehicle. The town has no traffic yet.
    [JsonPropertyName("fVechicleSpeed")] public float VehicleSpeed;
    [JsonPropertyName("bvehicleMoveEnabled")] public bool CanVehicleMove;
    [JsonPropertyName("bvehicleReachd")] public bool HasVehicleArrived;
    [JsonPropertyName("bdataInit")] public bool IsVehicleInitialized;
    [JsonPropertyName("bTravRev")] public bool IsReversed;
    [JsonPropertyName("CurPointID")] public int CurrentWaypointIndex;
    [JsonPropertyName("NextPointID")] public int NextWaypointIndex;
    [JsonPropertyName("NoOfTarReached")] public int PassedWaypointCount;
    [JsonPropertyName("VehicleDestPos")] public Vector3 VehicleDestination;
    [JsonPropertyName("VehicleAnimPoint")] public Vector3 VehiclePosition;
    [JsonPropertyName("VehicleReachTime")] public float VehicleArrivalTime;
    [JsonPropertyName("VehicleDestPathID")] public int NextStreetIndex;
    [JsonPropertyName("VehicleDestPathCurPointID")] public int NextStreetCurrentWaypointIndex;
    [JsonPropertyName("VehicleDestPathNextPntID")] public int NextStreetNextWaypointIndex;
    [JsonPropertyName("bVehicleDestPathTravRev")] public bool IsNextStreetReversed;
    [JsonPropertyName("bVehicleCrossedCurPath")] public bool HasVehicleLeftStreet;
    [JsonPropertyName("fdistBtw2points")] public float CurvePosition;

    [JsonPropertyName("placedDist")] public float PlacementDistance;

    /// <summary>Whether a pit or building site is hidden. For all other objects, whether a challenge must not count the object any more.</summary>
    [JsonPropertyName("bDisabled")] public bool IsDisabled;

    public QEL_ObjInfo() { }

    public QEL_ObjInfo(int objplceTyp, int pid, float dist, float ofset)
    {
        PlacementType = objplceTyp;
        StreetIndex = pid;
        DistanceFromStart = dist;
        LaneOffset = ofset;
    }

    public QEL_ObjInfo(
        int objplceTyp, int pid, float dist, float ofset, Vector3 pos, Vector3 rot, int obId, int typ, string obName,
        float len, float wid, float hei, float hei1, bool plyrcrsd, float plcedtme, float lfeTme, float mindist,
        bool disabled, double placedDist) : this(objplceTyp, pid, dist, ofset)
    {
        _ = placedDist; // nothing reads it
        Position = pos;
        Angles = rot;
        Id = obId;
        objType = typ;
        Name = obName;
        SizeAcrossStreet = len;
        SizeAlongStreet = wid;
        Height = hei;
        UndersideHeight = hei1;
        IsPassed = plyrcrsd;
        PlacementTime = plcedtme;
        MinLifetimeSeconds = lfeTme;
        MinGap = mindist;
        IsDisabled = disabled;
    }

    /// <summary>The value of objType for coins and items that a mission asks for.</summary>
    internal const int MissionItemType = -1;

    internal bool IsMissionItem => objType == MissionItemType;
    internal StreetObjectKind Kind => (StreetObjectKind)objType;
    internal bool IsDynamic => PlacementType == (int)PlacementKind.Dynamic;

    /// <summary>Whether another record describes an object of the same kind at the same place.</summary>
    internal bool IsSameObject(QEL_ObjInfo other) => other.Id == Id && other.StreetIndex == StreetIndex && other.Position.NearlyEquals(Position);

    internal QEL_ObjInfo Copy() => (QEL_ObjInfo)MemberwiseClone();
}
