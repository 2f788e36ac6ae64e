using System.Numerics;
using Engine;

namespace Game;

/// <summary>The objects on the streets: a list for each kind, and the objects near the hero.</summary>
public sealed partial class QEL_Objects
{
    // ---- The ball that the hero kicks, and the object in his hand: indices in QEL_ObjPlacing.dynObjList, or −1

    public static int kickObj_InstanceID = -1, PickedObj_InstanceID = -1;

    /// <summary>The place where the hero picked up the object in his hand.</summary>
    public static Vector3 ThrowObj_Placed_Pos;

    // ---- All placed objects

    /// <summary>All pits and building sites. They have fixed places in the town.</summary>
    public List<QEL_ObjInfo> staticObj_TotalDetails = [];

    /// <summary>The scene object of each pit or building site, in the same order. For a pit, this is its lid.</summary>
    public SceneObject[] staticSceneObjects = [];

    public List<QEL_ObjInfo> staticObj_PlacedDetails = [], objFrDraw = [], movingObj = [], pCoinDatas = [];
    public List<QEL_ObjInfo> missionObj_PlacedDetails = [], splPowersObj_PlacedDetails = [], patternBasedTrapItemsDetails = [];

    // ---- Tables of weights for obstacles and for power-ups. Their columns are described at SpawnWeights.FillRow

    public int[,] DynamicObjIndexBasedProbability = new int[QEL_Constants.OBJMAXSIZE, 4];
    public int[,] specialPowersIndexBasedProbability = new int[QEL_Constants.OBJMAXSIZE, 4];

    // ---- Copies of the objects on one street

    public QEL_ObjInfo?[] obj = new QEL_ObjInfo?[QEL_Constants.OBJMAXSIZE];
    public int nTotObjinCurPath;
    public List<QEL_ObjInfo> ObjListInCurPathOfHero = [];
    public int nPathID;

    /// <summary>The ball and the bottle within the hero's reach: indices in <see cref="ObjListInCurPathOfHero"/>, or −1.</summary>
    public int kickObjId = -1, PickObjId = -1;

    /// <summary>The distances from the hero to the ball and to the bottle within his reach.</summary>
    public float fDistfrmPlyrTo_KickObj, fDistfrmPlyrTo_pickObj;

    /// <summary>Returns all objects on a street except coins.</summary>
    internal IEnumerable<QEL_ObjInfo> GetObjectsOnStreet(int streetIndex)
    {
        List<QEL_ObjInfo>[] lists = [staticObj_PlacedDetails, objFrDraw, movingObj, missionObj_PlacedDetails, splPowersObj_PlacedDetails];
        foreach (List<QEL_ObjInfo> list in lists)
            foreach (QEL_ObjInfo streetObject in list)
                if (streetObject.nPathId == streetIndex) yield return streetObject;
    }

    internal static void ForgetKickedAndHeldObjects()
    {
        kickObj_InstanceID = PickedObj_InstanceID = -1;
        ThrowObj_Placed_Pos = default;
    }
}
