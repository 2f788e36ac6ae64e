using System.Numerics;
using Engine;

namespace Game;

/// <summary>The objects on the streets: a list for each kind, and the objects near the hero.</summary>
public sealed partial class QEL_Objects
{
    // ---- The object that the hero kicks or holds: index in the list of shown objects, or -1

    public static int kickObj_InstanceID = -1, PickedObj_InstanceID = -1;

    /// <summary>The place where the object in the hero's hand was lying.</summary>
    public static Vector3 ThrowObj_Placed_Pos;

    // ---- All placed objects

    /// <summary>The pits and building sites, which have fixed places in the town, and the scene object of each.</summary>
    public List<QEL_ObjInfo> staticObj_TotalDetails = [];
    public SceneObject[] staticObjects = [];

    public List<QEL_ObjInfo> staticObj_PlacedDetails = [], objFrDraw = [], movingObj = [], pCoinDatas = [];
    public List<QEL_ObjInfo> missionObj_PlacedDetails = [], splPowersObj_PlacedDetails = [], patternBasedTrapItemsDetails = [];

    // ---- Tables of weights: row in the object table, weight, factor, final weight

    public int[,] DynamicObjIndexBasedProbability = new int[QEL_Constants.OBJMAXSIZE, 4];
    public int[,] specialPowersIndexBasedProbability = new int[QEL_Constants.OBJMAXSIZE, 4];

    // ---- Copies of the objects on one street

    public QEL_ObjInfo?[] obj = new QEL_ObjInfo?[QEL_Constants.OBJMAXSIZE];
    public int nTotObjinCurPath;
    public List<QEL_ObjInfo> ObjListInCurPathOfHero = [];
    public int nPathID;

    /// <summary>The ball and the bottle that the hero can reach: indices in the list of his street, or -1.</summary>
    public int kickObjId = -1, PickObjId = -1;
    public float fDistfrmPlyrTo_KickObj, fDistfrmPlyrTo_pickObj;

    /// <summary>Returns all objects on a street except coins, one list after the other.</summary>
    internal IEnumerable<QEL_ObjInfo> GetObjects(int path)
    {
        foreach (List<QEL_ObjInfo> kind in (List<QEL_ObjInfo>[])[staticObj_PlacedDetails, objFrDraw, movingObj, missionObj_PlacedDetails, splPowersObj_PlacedDetails])
            foreach (QEL_ObjInfo thing in kind)
                if (thing.nPathId == path) yield return thing;
    }

    internal static void Reset() =>
        (kickObj_InstanceID, PickedObj_InstanceID, ThrowObj_Placed_Pos) = (-1, -1, default);
}
