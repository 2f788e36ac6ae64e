/*
 * Exposes the state of the objects on the streets under a second set of names and in other shapes.
 * The ref properties hand out the variables themselves, so an assignment through them is seen by
 * all code that uses the same variable. Pattern marks, searched objects and weight tables are
 * instead converted into new lists or arrays on each read, and edits inside such a copy are lost.
 * For the marks and the searched objects, assigning a whole collection converts it back.
 */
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
    /// <summary>
    /// Since this is a ref to the variable, a caller can replace the whole list and not just edit
    /// its items. A list reference fetched before that then points to the old list.
    /// </summary>
    public ref List<QEL_ObjInfo> staticObj_TotalDetails => ref Sites;
    public ref List<QEL_ObjInfo> staticObj_PlacedDetails => ref PlacedSites;
    public ref List<QEL_ObjInfo> objFrDraw => ref Obstacles;
    public ref List<QEL_ObjInfo> pCoinDatas => ref Coins;
    public ref List<QEL_ObjInfo> missionObj_PlacedDetails => ref MissionItems;
    public ref List<QEL_ObjInfo> splPowersObj_PlacedDetails => ref PowerUps;
    public ref List<QEL_ObjInfo> ObjListInCurPathOfHero => ref HeroStreetObjects;
    public ref int nPathID => ref HeroStreetIndex;
    public ref int kickObjId => ref ReachableBallIndex;
    public ref int PickObjId => ref ReachableBottleIndex;
    public ref float fDistfrmPlyrTo_KickObj => ref DistanceToBall;
    public ref float fDistfrmPlyrTo_pickObj => ref DistanceToBottle;

    public static float prevObjDist => lastCountedObstacle.Distance;

    public List<QEL_ObjInfo> movingObj = [];

    public List<QEL_ObjInfo> patternBasedTrapItemsDetails
    {
        // Each read builds new objects, so changing one of them doesn't move a mark. Assign the
        // whole list for that.
        get => [.. PatternMarks.Select(static mark => new QEL_ObjInfo((int)mark.Kind, mark.StreetIndex, mark.Distance, mark.LaneIndex))];
        // The cast to int cuts off a fraction, so a LaneOffset of 1.7 becomes 1.
        set => PatternMarks = [.. value.Select(static mark => new PlacedMark((PatternMark)mark.Placement, mark.StreetIndex, mark.DistanceFromStart, (int)mark.LaneOffset))];
    }

    // ---- placement/QEL_Objects.OneStreet.cs

    public QEL_ObjInfo?[] obj
    {
        // Fills up with nulls to OBJMAXSIZE. If that were 10, 3 objects would get 7 nulls, while
        // 12 objects would get none and the array would have 12 elements; without Math.Max the
        // negative length would throw.
        get => [.. searchedObjects, .. new QEL_ObjInfo?[Math.Max(0, QEL_Constants.OBJMAXSIZE - searchedObjects.Count)]];
        // OfType drops the nulls, so the padding from the getter isn't stored. Gaps close, and
        // objects after a gap move to a lower index.
        set => searchedObjects = [.. value.OfType<QEL_ObjInfo>()];
    }

    /// <summary>
    /// Setting the count can only shorten the list: with 5 objects, 2 keeps the first two, 8
    /// changes nothing, and 0 or less empties it.
    /// </summary>
    public int nTotObjinCurPath { get => searchedObjects.Count; set => searchedObjects = [.. searchedObjects.Take(value)]; }

    // ---- Tables of weights. The columns are the row in the object table, the weight, its factor, and the weight in the current run.

    public int[] nNoOfStaticObjInEachPath =>
        [.. Enumerable.Range(0, StreetMap.Town.StreetLines.Length).Select(path => Sites.Count(site => site.StreetIndex == path))];

    /// <summary>
    /// Computed from the weights of the hero's path on each read, so an assignment has no effect.
    /// Without a hero or a path, the weights are null and the table holds only zeros.
    /// </summary>
    public int[,] DynamicObjIndexBasedProbability { get => CreateWeightTable(QEL_GameView.Hero?.HeroPath?.ObstacleWeights); set { } }
    public int[,] specialPowersIndexBasedProbability { get => CreateWeightTable(QEL_GameView.Hero?.HeroPath?.PowerUpWeights); set { } }

    // These values are the same in every run.
    public int[,] StaticObjIndexBasedProbability => CreateWeightTable(ObjectTable.Current.Rows[..ObjectTable.Current.FixedObjectCount]);
    public int[,] CoinObjIndexBasedProbability => CreateWeightTable([ObjectTable.Current.CoinRow]);

    /// <summary>
    /// The weight in the last column is the product here: a weight of 5 with factor 3 gives 15. The
    /// row's Index is later used as a position in Rows, so the two must agree.
    /// </summary>
    private static int[,] CreateWeightTable(ObjectTableRow[] rows) =>
        CreateWeightTable(Array.ConvertAll(rows, static row => new SpawnWeight(row.Index, row.Weight * row.WeightFactor)));

    private static int[,] CreateWeightTable(SpawnWeight[]? weights)
    {
        // The size is fixed, so there must not be more than OBJMAXSIZE weights. Rows beyond the
        // last weight stay zero.
        var table = new int[QEL_Constants.OBJMAXSIZE, 4];
        // If weights is null, the comparison with a null length is false and the loop doesn't run.
        for (int i = 0; i < weights?.Length; i++)
        {
            ObjectTableRow row = ObjectTable.Current.Rows[weights[i].RowIndex];
            (table[i, 0], table[i, 1], table[i, 2], table[i, 3]) = (row.Index, row.Weight, row.WeightFactor, weights[i].Weight);
        }
        return table;
    }
}
