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
    [JsonIgnore] public ref bool bDisabled => ref IsDisabled;

    // The state of a moving vehicle. The town has no traffic, but saved levels contain these fields before the last one of the game.
    [JsonPropertyOrder(1)] public float fVechicleSpeed;
    [JsonPropertyOrder(1)] public bool bvehicleMoveEnabled, bvehicleReachd, bdataInit, bTravRev;
    [JsonPropertyOrder(1)] public int CurPointID, NextPointID, NoOfTarReached;
    [JsonPropertyOrder(1)] public Vector3 VehicleDestPos, VehicleAnimPoint;
    [JsonPropertyOrder(1)] public float VehicleReachTime;
    [JsonPropertyOrder(1)] public int VehicleDestPathID, VehicleDestPathCurPointID, VehicleDestPathNextPntID;
    [JsonPropertyOrder(1)] public bool bVehicleDestPathTravRev, bVehicleCrossedCurPath;
    [JsonPropertyOrder(1)] public float fdistBtw2points, placedDist;

    public StreetObject() { }

    public StreetObject(int objplceTyp, int pid, float dist, float ofset) =>
        (Placement, StreetIndex, DistanceFromStart, LaneOffset) = ((PlacementKind)objplceTyp, pid, dist, ofset);

    public StreetObject(
        int objplceTyp, int pid, float dist, float ofset, Vector3 pos, Vector3 rot, int obId, int typ, string obName,
        float len, float wid, float hei, float hei1, bool plyrcrsd, float plcedtme, float lfeTme, float mindist,
        bool disabled, double placedDist) : this(objplceTyp, pid, dist, ofset)
    {
        _ = placedDist; // the field of this name stays 0
        (Position, Angles, Id, Kind, Name) = (pos, rot, obId, (StreetObjectKind)typ, obName);
        (SizeAcrossStreet, SizeAlongStreet, Height, UndersideHeight) = (len, wid, hei, hei1);
        (IsPassed, PlacementTime, MinLifetimeSeconds, MinGap, IsDisabled) = (plyrcrsd, plcedtme, lfeTme, mindist, disabled);
    }
}
