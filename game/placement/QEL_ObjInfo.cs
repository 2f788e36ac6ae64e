using System.Numerics;
using Engine;

namespace Game;

public enum OBJECT_PLACING_TYPE { OPT_Static, OPT_Dynamic }

/// <summary>The kinds of street objects, by what happens when a runner reaches one.</summary>
public enum Collision_Based_Anim_Type
{
    Collision_Type_Jump, Collision_Type_Slide, Collision_Type_Pit, Collision_Type_Vehicle, Collision_Type_Kick,
    Collision_Type_Blocked, Collision_Type_Throw, Collision_Type_Coins, Collision_Type_EnergyItems, Collision_Type_SpcialObj,
    Collision_Type_Hit, Collision_Type_Escape, Collision_Type_Push, Collision_Type_PassingObstacle,
}

/// <summary>An object on a street. Saved levels contain it as JSON, so its fields must keep their names and order.</summary>
public sealed class QEL_ObjInfo
{
    public int objPlaceType, nPathId;
    public float fDistFrmStrtPnt, fOffset;
    public Vector3 ObjPos, objRot;
    public int objID, objType;
    public string objName = "";

    /// <summary>
    /// fLength is the size across the street, fWidth the size along it, and fHeight1 the free height below an object to slide under.
    /// </summary>
    public float fLength, fWidth, fHeight, fHeight1;

    /// <summary>Whether the hero has passed or taken the object.</summary>
    public bool bplyrCrsd;

    /// <summary>The time at which the object was placed, its minimum lifetime in seconds, and the minimum distance to the next object.</summary>
    public float fObjPlacedTime, fLifeTime, fMinDstBwObj;

    // The state of a moving vehicle. The town has no traffic yet.
    public float fVechicleSpeed;
    public bool bvehicleMoveEnabled, bvehicleReachd, bdataInit, bTravRev;
    public int CurPointID, NextPointID, NoOfTarReached;
    public Vector3 VehicleDestPos, VehicleAnimPoint;
    public float VehicleReachTime;
    public int VehicleDestPathID, VehicleDestPathCurPointID, VehicleDestPathNextPntID;
    public bool bVehicleDestPathTravRev, bVehicleCrossedCurPath;
    public float fdistBtw2points;

    public float placedDist;

    /// <summary>Whether a pit or building site is hidden. For all other objects, whether a challenge must not count the object any more.</summary>
    public bool bDisabled;

    public QEL_ObjInfo() { }

    public QEL_ObjInfo(int objplceTyp, int pid, float dist, float ofset)
    {
        objPlaceType = objplceTyp;
        nPathId = pid;
        fDistFrmStrtPnt = dist;
        fOffset = ofset;
    }

    public QEL_ObjInfo(
        int objplceTyp, int pid, float dist, float ofset, Vector3 pos, Vector3 rot, int obId, int typ, string obName,
        float len, float wid, float hei, float hei1, bool plyrcrsd, float plcedtme, float lfeTme, float mindist,
        bool disabled, double placedDist) : this(objplceTyp, pid, dist, ofset)
    {
        _ = placedDist; // nothing reads it
        ObjPos = pos;
        objRot = rot;
        objID = obId;
        objType = typ;
        objName = obName;
        fLength = len;
        fWidth = wid;
        fHeight = hei;
        fHeight1 = hei1;
        bplyrCrsd = plyrcrsd;
        fObjPlacedTime = plcedtme;
        fLifeTime = lfeTme;
        fMinDstBwObj = mindist;
        bDisabled = disabled;
    }

    /// <summary>The value of objType for coins and items that a mission asks for.</summary>
    internal const int MissionItemType = -1;

    internal bool IsMissionItem => objType == MissionItemType;
    internal Collision_Based_Anim_Type Kind => (Collision_Based_Anim_Type)objType;
    internal bool IsDynamic => objPlaceType == (int)OBJECT_PLACING_TYPE.OPT_Dynamic;

    /// <summary>Whether another record describes an object of the same kind at the same place.</summary>
    internal bool IsSameObject(QEL_ObjInfo other) => other.objID == objID && other.nPathId == nPathId && other.ObjPos.NearlyEquals(ObjPos);

    internal QEL_ObjInfo Copy() => (QEL_ObjInfo)MemberwiseClone();
}
