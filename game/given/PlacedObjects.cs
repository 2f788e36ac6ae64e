/*
 * Presents the placed objects, the objects ahead of the hero and the spawn weights in the forms
 * that other code expects. Most members return references into ObjectsAhead, Sites, Kicks, Throws
 * or the private lists of this class, so there is one copy of that state. Two parts do more:
 * CheckCollisions_Tutorial lends the hero another place for one call, and
 * patternBasedTrapItemsDetails converts between marks and street objects in both directions. The
 * weight tables are built anew at every read.
 */
using System.Numerics;
using Engine;

namespace Game;

public sealed partial class PlacedObjects
{
    // ---- placement/ObjectsAhead.cs

    public int CheckCollisions(float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd = 0) =>
        (int)Hero.Current.ObjectsAhead.FindReachedObject(PlayerdistFrmStrtPnt, playerPos.Y, offset, TravRev, TotPathLength);
    /// <summary>
    /// Returns the gesture that leads to the object's lane, as the number of its enum value, not an
    /// offset.
    /// </summary>
    public int findTarOffset(float objOff, float heroOffset, bool travRev) => (int)ObjectsAhead.GetGestureToLane(objOff, heroOffset, travRev);

    /// <summary>
    /// Updates the lesson's gesture as if the hero were at the given place. TotPathLength and
    /// missionId don't influence the result.
    /// </summary>
    public void CheckCollisions_Tutorial(float PlayerdistFrmStrtPnt, float offset, bool TravRev, float TotPathLength, int playerPathID, bool bPickdobj, int missionId)
    {
        // The game always uses the hero's own place. Put him to the given place for this call.
        Hero hero = GameView.Hero;
        RunnerPath path = hero.HeroPath;
        // All five values must be saved before the assignment below overwrites them. A further
        // value that is lent to the hero has to be added to this tuple, to the assignment and to
        // the restore in finally.
        var place = (path.fDistFrmStrtPnt, hero.offset_Laneoffset, path.bTraverseReverse, path.currentPathIndex, Hero.bThrwObjPicked);
        (path.fDistFrmStrtPnt, hero.offset_Laneoffset, path.bTraverseReverse, path.currentPathIndex, Hero.bThrwObjPicked) =
            (PlayerdistFrmStrtPnt, offset, TravRev, playerPathID, bPickdobj);
        // The finally block puts the hero back even when the update throws. With the hero at
        // distance 120 and a call for 80, the update sees 80 and the hero is at 120 again
        // afterwards. Whatever the update itself writes to these five values is undone too.
        try { hero.ObjectsAhead.UpdateLessonGesture(); }
        finally { (path.fDistFrmStrtPnt, hero.offset_Laneoffset, path.bTraverseReverse, path.currentPathIndex, Hero.bThrwObjPicked) = place; }
    }

    /// <summary>
    /// Drops playerPos and playerSpd and leaves the work to the shorter overload.
    /// </summary>
    public void CheckCollisions_Tutorial(
        float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int playerPathID, bool bPickdobj, int missionId) =>
        CheckCollisions_Tutorial(PlayerdistFrmStrtPnt, offset, TravRev, TotPathLength, playerPathID, bPickdobj, missionId);

    public ref List<StreetObject> ObjListInCurPathOfHero => ref Hero.Current.ObjectsAhead.Objects;
    public ref int nPathID => ref Hero.Current.ObjectsAhead.StreetIndex;
    public ref int kickObjId => ref Hero.Current.ObjectsAhead.BallIndex;
    public ref int PickObjId => ref Hero.Current.ObjectsAhead.BottleIndex;
    public ref float fDistfrmPlyrTo_KickObj => ref Hero.Current.ObjectsAhead.BallDistance;
    public ref float fDistfrmPlyrTo_pickObj => ref Hero.Current.ObjectsAhead.BottleDistance;
    /// <summary>
    /// A value rather than a reference, so callers can read the distance but not set it.
    /// </summary>
    public static float prevObjDist => Hero.Current.ObjectsAhead.LastCountedDistance;

    // ---- placement/PlacedObjects.cs

    public ref List<StreetObject> staticObj_TotalDetails => ref Hero.Current.Sites.All;
    /// <summary>
    /// Holds the sites placed in this class, whereas staticObj_TotalDetails refers to the list of
    /// all sites.
    /// </summary>
    public ref List<StreetObject> staticObj_PlacedDetails => ref placedSites;
    public ref List<StreetObject> objFrDraw => ref obstacles;
    public ref List<StreetObject> pCoinDatas => ref coins;
    public ref List<StreetObject> missionObj_PlacedDetails => ref missionItems;
    public ref List<StreetObject> splPowersObj_PlacedDetails => ref powerUps;

    public List<StreetObject> movingObj = [];

    /// <summary>The marks of the placed patterns. Marks that other code adds are used by patternBased_TrapItems_Placement.</summary>
    public List<StreetObject> patternBasedTrapItemsDetails
    {
        get
        {
            // Converts again when the number of marks differs from the number converted last.
            // After 3 marks were converted and a fourth was placed, the next read returns a new
            // list of 4. Code that holds the earlier list doesn't see the change, so read the
            // property again after placing patterns.
            if (field is null || convertedMarkCount != PatternMarks.Count)
                field = [.. PatternMarks.Select(static mark => new StreetObject((int)mark.Kind, mark.StreetIndex, mark.Distance, mark.LaneIndex))];
            convertedMarkCount = PatternMarks.Count;
            return field!;
        }
        set
        {
            // Keeps the given list itself, so the next read returns the same list as long as the
            // number of marks stays the same. The value must not be null, because the marks are
            // read from it below.
            field = value;
            PatternMarks.Clear();
            // Reverses the conversion of the getter: Placement becomes the kind of mark and
            // LaneOffset the lane index. The cast cuts off a fraction, so 1.0 gives lane 1 and 1.9
            // does too.
            PatternMarks.AddRange(value.Select(static mark => new PlacedMark((PatternMark)mark.Placement, mark.StreetIndex, mark.DistanceFromStart, (int)mark.LaneOffset)));
            convertedMarkCount = PatternMarks.Count;
        }
    }

    /// <summary>
    /// The number of PatternMarks when list and marks last agreed. It starts at 0, which equals the
    /// count when there are no marks, so the getter also has to test for a list that is still null.
    /// </summary>
    private int convertedMarkCount;

    internal bool IsNearPattern(int streetIndex, float distance, float sizeAlongStreet, float gap) =>
        IsTooCloseToPattern(streetIndex, distance, sizeAlongStreet, gap);

    public StreetObject?[] obj = new StreetObject?[Constants.OBJMAXSIZE]; // the objects that objDetInCurPath has found
    public int nTotObjinCurPath;
    public ref SceneObject[] staticSceneObjects => ref Hero.Current.Sites.SceneObjects;

    // ---- rules/Kicks.cs and rules/Throws.cs

    public static ref int kickObj_InstanceID => ref Hero.Current.Kicks.BallIndex;
    public static ref int PickedObj_InstanceID => ref Hero.Current.Throws.ObjectIndex;
    public static ref Vector3 ThrowObj_Placed_Pos => ref Hero.Current.Throws.PickUpPosition;

    // ---- Tables of weights. The columns are the row in the object table, the weight, its factor, and the weight in the current run.

    public int[] nNoOfStaticObjInEachPath =>
        [.. Enumerable.Range(0, StreetMap.Town.StreetLines.Length).Select(path => Hero.Current.Sites.All.Count(site => site.StreetIndex == path))];

    /// <summary>
    /// Shows the weights of the current run. A read creates a new array, so changing its elements
    /// doesn't change SpawnChances, and the empty setter ignores an assigned table.
    /// </summary>
    public int[,] DynamicObjIndexBasedProbability { get => CreateWeightTable(Hero.Current.SpawnChances.ObstacleWeights); set { } }
    public int[,] specialPowersIndexBasedProbability { get => CreateWeightTable(Hero.Current.SpawnChances.PowerUpWeights); set { } }

    // These values are the same in every run.
    public int[,] StaticObjIndexBasedProbability => CreateWeightTable(ObjectTable.Current.Rows[..ObjectTable.Current.FixedObjectCount]);
    /// <summary>
    /// Has one filled row, taken from CoinRow. The fixed objects above come from the first
    /// FixedObjectCount rows of the object table, so their order in that table matters.
    /// </summary>
    public int[,] CoinObjIndexBasedProbability => CreateWeightTable([ObjectTable.Current.CoinRow]);

    /// <summary>
    /// Without weights from a run, the last column is weight times factor: 5 with a factor of 2
    /// gives 10.
    /// </summary>
    private static int[,] CreateWeightTable(ObjectTableRow[] rows) =>
        CreateWeightTable(Array.ConvertAll(rows, static row => new SpawnWeight(row.Index, row.SpawnWeight * row.SpawnWeightFactor)));

    private static int[,] CreateWeightTable(SpawnWeight[] weights)
    {
        // The table has OBJMAXSIZE rows whatever the number of weights. Unused rows stay 0 in all
        // four columns, and more weights than OBJMAXSIZE would throw.
        var table = new int[Constants.OBJMAXSIZE, 4];
        for (int i = 0; i < weights.Length; i++)
        {
            // Finds the row by its position in Rows, while column 0 receives its Index. The
            // overload above passes Index as that position, so the two must agree for a table to
            // show the right weights. Row 12 with weight 5, factor 2 and a current weight of 20
            // becomes 12, 5, 2, 20.
            ObjectTableRow row = ObjectTable.Current.Rows[weights[i].RowIndex];
            (table[i, 0], table[i, 1], table[i, 2], table[i, 3]) = (row.Index, row.SpawnWeight, row.SpawnWeightFactor, weights[i].Weight);
        }
        return table;
    }
}
