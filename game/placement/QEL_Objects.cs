using System.Numerics;
using Engine;

namespace Game;

/// <summary>The objects on the streets: a list for each kind, and the objects near the hero.</summary>
public sealed partial class QEL_Objects
{
    // ---- The ball that the hero kicks, and the object in his hand: indices in QEL_ObjPlacing.dynObjList, or −1

    internal static int KickedBallIndex = -1, HeldObjectIndex = -1;

    /// <summary>The place where the hero picked up the object in his hand.</summary>
    internal static Vector3 PickUpPosition;

    // ---- All placed objects

    /// <summary>All pits and building sites. They have fixed places in the town.</summary>
    public List<QEL_ObjInfo> Sites = [];

    /// <summary>The scene object of each pit or building site, in the same order. For a pit, this is its lid.</summary>
    public SceneObject[] staticSceneObjects = [];

    public List<QEL_ObjInfo> PlacedSites = [], Obstacles = [], Vehicles = [], Coins = [];
    public List<QEL_ObjInfo> MissionItems = [], PowerUps = [], PatternMarks = [];

    // ---- Tables of weights for obstacles and for power-ups. Their columns are described at SpawnWeights.FillRow

    public int[,] ObstacleWeights = new int[QEL_Constants.MaxObjectCount, 4];
    public int[,] PowerUpWeights = new int[QEL_Constants.MaxObjectCount, 4];

    // ---- Copies of the objects on one street

    public QEL_ObjInfo?[] CopiedObjects = new QEL_ObjInfo?[QEL_Constants.MaxObjectCount];
    public int CopiedObjectCount;
    public List<QEL_ObjInfo> HeroStreetObjects = [];
    public int HeroStreetIndex;

    /// <summary>The ball and the bottle within the hero's reach: indices in <see cref="HeroStreetObjects"/>, or −1.</summary>
    public int ReachableBallIndex = -1, ReachableBottleIndex = -1;

    /// <summary>The distances from the hero to the ball and to the bottle within his reach.</summary>
    public float DistanceToBall, DistanceToBottle;

    /// <summary>Returns all objects on a street except coins.</summary>
    internal IEnumerable<QEL_ObjInfo> GetObjectsOnStreet(int streetIndex)
    {
        List<QEL_ObjInfo>[] lists = [PlacedSites, Obstacles, Vehicles, MissionItems, PowerUps];
        foreach (List<QEL_ObjInfo> list in lists)
            foreach (QEL_ObjInfo streetObject in list)
                if (streetObject.StreetIndex == streetIndex) yield return streetObject;
    }

    internal static void ForgetKickedAndHeldObjects()
    {
        KickedBallIndex = HeldObjectIndex = -1;
        PickUpPosition = default;
    }
}
