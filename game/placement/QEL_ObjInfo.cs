using System.Numerics;

namespace Game;

/// <summary>What meets a runner who comes upon an object.</summary>
public enum Collision_Based_Anim_Type { Jump, Slide, Pit, Vehicle, Kick, Blocked, PickUp, Coins, Energy, Power, Hit, Nothing, Push, Passing }

/// <summary>One thing that lies on a street.</summary>
public sealed class QEL_ObjInfo
{
    public int objPlaceType, nPathId;
    public float fDistFrmStrtPnt, fOffset;
    public Vector3 ObjPos, objRot;
    public int objID, objType;
    public string objName = "";
    public float fLength, fWidth, fHeight, fHeight1;

    /// <summary>The hero has passed it.</summary>
    public bool bplyrCrsd;

    public float fObjPlacedTime, fLifeTime, fMinDstBwObj, placedDist;
    public bool bDisabled;
}
