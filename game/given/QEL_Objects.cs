using System.Numerics;

namespace Game;

public sealed partial class QEL_Objects
{
    // ---- placement/QEL_Objects.Ahead.cs

    public void CheckCollisions_Tutorial(float PlayerdistFrmStrtPnt, float offset, bool TravRev, float TotPathLength, int playerPathID, bool bPickdobj, int missionId) =>
        UpdateLessonGesture(PlayerdistFrmStrtPnt, offset, TravRev, TotPathLength, playerPathID, bPickdobj, missionId);
    public int findTarOffset(float objOff, float heroOffset, bool travRev) => GetGestureToLane(objOff, heroOffset, travRev);

    public void CheckCollisions_Tutorial(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int playerPathID, bool bPickdobj, int missionId) =>
        UpdateLessonGesture(PlayerdistFrmStrtPnt, offset, TravRev, TotPathLength, playerPathID, bPickdobj, missionId);

    // ---- placement/QEL_Objects.cs

    public static ref int kickObj_InstanceID => ref KickedBallIndex;
    public static ref int PickedObj_InstanceID => ref HeldObjectIndex;
    public static ref Vector3 ThrowObj_Placed_Pos => ref PickUpPosition;
    public ref List<QEL_ObjInfo> staticObj_TotalDetails => ref Sites;
    public ref List<QEL_ObjInfo> staticObj_PlacedDetails => ref PlacedSites;
    public ref List<QEL_ObjInfo> objFrDraw => ref Obstacles;
    public ref List<QEL_ObjInfo> movingObj => ref Vehicles;
    public ref List<QEL_ObjInfo> pCoinDatas => ref Coins;
    public ref List<QEL_ObjInfo> missionObj_PlacedDetails => ref MissionItems;
    public ref List<QEL_ObjInfo> splPowersObj_PlacedDetails => ref PowerUps;
    public ref List<QEL_ObjInfo> patternBasedTrapItemsDetails => ref PatternMarks;
    public ref int[,] DynamicObjIndexBasedProbability => ref ObstacleWeights;
    public ref int[,] specialPowersIndexBasedProbability => ref PowerUpWeights;
    public ref QEL_ObjInfo?[] obj => ref CopiedObjects;
    public ref int nTotObjinCurPath => ref CopiedObjectCount;
    public ref List<QEL_ObjInfo> ObjListInCurPathOfHero => ref HeroStreetObjects;
    public ref int nPathID => ref HeroStreetIndex;
    public ref int kickObjId => ref ReachableBallIndex;
    public ref int PickObjId => ref ReachableBottleIndex;
    public ref float fDistfrmPlyrTo_KickObj => ref DistanceToBall;
    public ref float fDistfrmPlyrTo_pickObj => ref DistanceToBottle;

    public static float prevObjDist => lastCountedObstacle.Distance;

    public int[] nNoOfStaticObjInEachPath =>
        [.. Enumerable.Range(0, StreetMap.Town.StreetLines.Length).Select(path => Sites.Count(site => site.StreetIndex == path))];

    // These values are the same in every run.
    public int[,] StaticObjIndexBasedProbability => PlainChances(ObjectTable.Current.Rows[..ObjectTable.Current.FixedObjectCount]);
    public int[,] CoinObjIndexBasedProbability => PlainChances([ObjectTable.Current.CoinRow]);

    private static int[,] PlainChances(ObjectTableRow[] rows)
    {
        var chances = new int[QEL_Constants.MaxObjectCount, 4];
        for (int i = 0; i < rows.Length; i++) SpawnWeights.FillRow(chances, i, rows[i], rows[i].Weight, rows[i].WeightFactor, rows[i].Weight * rows[i].WeightFactor);
        return chances;
    }
}
