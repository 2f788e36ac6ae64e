using System.Numerics;
using Engine;

namespace Game;

/// <summary>What lies on the streets: a list for each kind of placing, and what is near a runner.</summary>
public sealed partial class QEL_Objects
{
    // ---- What the hero kicks or holds: places in the list of shown things, or -1

    public static int kickObj_InstanceID = -1, PickedObj_InstanceID = -1;

    /// <summary>Where the thing in his hand lay.</summary>
    public static Vector3 ThrowObj_Placed_Pos;

    // ---- All that is placed

    /// <summary>What can be shown at its own spot of the town, and the scene object of each.</summary>
    public List<QEL_ObjInfo> staticObj_TotalDetails = [];
    public SceneObject[] staticObjects = [];

    public List<QEL_ObjInfo> staticObj_PlacedDetails = [], objFrDraw = [], movingObj = [], pCoinDatas = [];
    public List<QEL_ObjInfo> missionObj_PlacedDetails = [], splPowersObj_PlacedDetails = [], patternBasedTrapItemsDetails = [];

    // ---- Chances: row of the object table, weight, factor, final weight

    public int[,] DynamicObjIndexBasedProbability = new int[QEL_Constants.OBJMAXSIZE, 4];
    public int[,] specialPowersIndexBasedProbability = new int[QEL_Constants.OBJMAXSIZE, 4];

    // ---- One street: copies of what lies there

    public QEL_ObjInfo?[] obj = new QEL_ObjInfo?[QEL_Constants.OBJMAXSIZE];
    public int nTotObjinCurPath;
    public List<QEL_ObjInfo> ObjListInCurPathOfHero = [];
    public int nPathID;

    /// <summary>Ball and bottle that he can reach: places in the list of his street, or -1.</summary>
    public int kickObjId = -1, PickObjId = -1;
    public float fDistfrmPlyrTo_KickObj, fDistfrmPlyrTo_pickObj;

    /// <summary>All that lies on a street but coins, kind by kind.</summary>
    internal IEnumerable<QEL_ObjInfo> On(int path)
    {
        foreach (List<QEL_ObjInfo> kind in (List<QEL_ObjInfo>[])[staticObj_PlacedDetails, objFrDraw, movingObj, missionObj_PlacedDetails, splPowersObj_PlacedDetails])
            foreach (QEL_ObjInfo thing in kind)
                if (thing.nPathId == path) yield return thing;
    }

    internal static void Fresh() =>
        (kickObj_InstanceID, PickedObj_InstanceID, ThrowObj_Placed_Pos) = (-1, -1, default);
}
