using System.Numerics;
using Engine;

namespace Game;

/// <summary>The things that are moved to where the streets need them. What lies where is decided elsewhere.</summary>
public static partial class QEL_ObjPlacing
{
    /// <summary>Where unused things stand.</summary>
    public static Vector3 tPos = new(300, -100, 300);

    public static int nObsCount = 15, nVehicleCount = 5, SingleLane_nObsCount = 5;

    /// <summary>What the last draw shows, record by record.</summary>
    public static List<SceneObject> dynObjList = [];

    // ---- One of each kind, parked; the streets get copies

    public static SceneObject kick_BasketBall = null!, kick_Football = null!, kick_RugbyBall = null!, kick_PlasticBall = null!;

    public static SceneObject Throw_Bottle = null!, secondBottleThrow = null!, thirdBottle = null!, fourthBottle = null!;
    public static SceneObject fifthBottle = null!, sixthBottle = null!, seventhBottle = null!;

    public static SceneObject Throw_BottleCrackAnim = null!, secondBottleCrack = null!, thirdBottleCrack = null!, fourthBottleCrack = null!;
    public static SceneObject fifthBottleCrack = null!, sixthBottleCrack = null!, seventhBottleCrack = null!;

    public static SceneObject coll_Diamond = null!, coll_Chain = null!, coll_Ring = null!, coll_Hat = null!, coll_Cooler = null!;
    public static SceneObject coll_Necklace = null!, coll_Necklace1 = null!, coll_Necklace2 = null!;

    public static SceneObject Bag = null!, Suitcase = null!, EndWall = null!, SL_EndWall = null!, BB_DestinationArea = null!, Glow_Spin = null!;

    /// <summary>Makes one of a kind and puts it away.</summary>
    internal static SceneObject Parked(string path)
    {
        SceneObject made = Content.Object(path)?.Make() ?? throw new InvalidDataException($"the game cannot start without {path}");
        (made.Position, made.Rotation) = (tPos, Quaternion.Identity);
        return made;
    }

    [Awaited] public static void objInstantiating() { }
    [Awaited] public static void objDestruction() { }
    [Awaited] public static void objPlaceAtRuntime(ref List<QEL_ObjInfo> objData) { }
}
