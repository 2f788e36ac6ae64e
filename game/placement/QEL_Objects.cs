using System.Numerics;
using Engine;

namespace Game;

/// <summary>What lies on the streets, and what the hero comes upon.</summary>
[Awaited]
public sealed class QEL_Objects
{
    public static int kickObj_InstanceID = -1, PickedObj_InstanceID = -1;
    public static Vector3 ThrowObj_Placed_Pos;

    public int kickObjId = -1, PickObjId = -1, nPathID;
    public List<QEL_ObjInfo> ObjListInCurPathOfHero = [], objFrDraw = [], splPowersObj_PlacedDetails = [];

    internal static void Fresh() => (kickObj_InstanceID, PickedObj_InstanceID, ThrowObj_Placed_Pos) = (-1, -1, default);

    public int CheckCollisions(float distance, Vector3 position, float offset, bool reversed, float length, float speed) =>
        (int)Collision_Based_Anim_Type.Nothing;

    public void CheckCollisions_Tutorial(
        float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path, bool holds, int mission) { }
}

/// <summary>The things that are moved to where the street needs them.</summary>
[Awaited]
public static class QEL_ObjPlacing
{
    /// <summary>Where unused things stand.</summary>
    public static Vector3 tPos = new(300, -100, 300);

    public static List<SceneObject> dynObjList = [], splPowersInstanceList = [];

    public static void objInstantiating() { }

    /// <summary>Nothing is left to fill the carrier with.</summary>
    public static void PlaceSingleLaneDynaObjects(SceneObject GO) => GO.Active = false;

    internal static void countBack(string name) { }
}

/// <summary>Parked vehicles.</summary>
[Awaited]
public static class QEL_MovingObjPlacing
{
    public static List<SceneObject> movingObjList = [];

    public static void MovingObjInstantiating() { }
}
