/*
 * Gives PlacedObjects a second set of member names that forward to the running game. Many members
 * do not use the instance but reach ObjectsAhead, Town or Throws through
 * PelloranGame.CurrentOrUnused; others use lists of the instance itself, or values that a State
 * keeps for it. Private opens the non-public fields, and the ref results let callers replace a
 * list or number in the game itself, not in a copy. The weight tables and the indexes of shown
 * objects are instead worked out anew at each read.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenPlacedObjects
{
    extension(PlacedObjects objects)
    {
        // ---- placement/ObjectsAhead.cs

        public int CheckCollisions(float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd = 0) =>
            (int)PelloranGame.CurrentOrUnused.Run.ObjectsAhead.FindReachedObjectKind(PlayerdistFrmStrtPnt, playerPos.Y, offset, TravRev, TotPathLength);
        public int findTarOffset(float objOff, float heroOffset, bool travRev) => (int)ObjectsAhead.GetGestureToLane(objOff, heroOffset, travRev);

        // Swaps five values of shared game state, runs the lesson check on them and puts the old
        // values back. The swap is visible to all code that runs during the call, so nothing in
        // between may rely on the hero's real place.
        public void CheckCollisions_Tutorial(float PlayerdistFrmStrtPnt, float offset, bool TravRev, float TotPathLength, int playerPathID, bool bPickdobj, int missionId)
        {
            // The game always uses the hero's own place. Put him to the given place for this call.
            PelloranGame game = PelloranGame.Current;
            RunnerPath path = game.Hero.Path;
            // Copies the old values before the swap. The order of the five parts must be the same
            // here, in the assignment below and in the finally block, or a value returns to the
            // wrong member.
            var place = (path.fDistFrmStrtPnt, game.offset_Laneoffset, path.bTraverseReverse, path.currentPathIndex, game.Run.Throws.Hand);
            (path.fDistFrmStrtPnt, game.offset_Laneoffset, path.bTraverseReverse, path.currentPathIndex, game.Run.Throws.Hand) =
                (PlayerdistFrmStrtPnt, offset, TravRev, playerPathID, bPickdobj ? HandState.Holding : HandState.Free);
            // The finally block restores the place even if the check throws. Without it the hero
            // would stay on the given street and lane.
            try { game.Run.ObjectsAhead.UpdateLessonGesture(); }
            finally { (path.fDistFrmStrtPnt, game.offset_Laneoffset, path.bTraverseReverse, path.currentPathIndex, game.Run.Throws.Hand) = place; }
        }

        public void CheckCollisions_Tutorial(
            float PlayerdistFrmStrtPnt, Vector3 playerPos, float offset, bool TravRev, float TotPathLength, float playerSpd, int playerPathID, bool bPickdobj, int missionId) =>
            objects.CheckCollisions_Tutorial(PlayerdistFrmStrtPnt, offset, TravRev, TotPathLength, playerPathID, bPickdobj, missionId);

        // A ref to the field, so a caller can put another list in its place as well as change the
        // entries.
        public ref List<StreetObject> ObjListInCurPathOfHero => ref Private.StreetObjects(PelloranGame.CurrentOrUnused.Run.ObjectsAhead);
        public ref int nPathID => ref Private.streetIndex(PelloranGame.CurrentOrUnused.Run.ObjectsAhead);
        public ref int kickObjId => ref Private.reachableBallIndex(PelloranGame.CurrentOrUnused.Run.ObjectsAhead);
        public ref int PickObjId => ref Private.reachableBottleIndex(PelloranGame.CurrentOrUnused.Run.ObjectsAhead);
        public ref float fDistfrmPlyrTo_KickObj => ref Private.DistanceToReachableBall(PelloranGame.CurrentOrUnused.Run.ObjectsAhead);
        public ref float fDistfrmPlyrTo_pickObj => ref Private.DistanceToReachableBottle(PelloranGame.CurrentOrUnused.Run.ObjectsAhead);
        // Only the distance part of the tuple, returned by value, so this one cannot be written
        // through.
        public static float prevObjDist => Private.lastCountedObstacle(PelloranGame.CurrentOrUnused.Run.ObjectsAhead).Distance;

        // ---- placement/PlacedObjects.cs

        public ref List<StreetObject> staticObj_TotalDetails => ref Private.pitsAndSites(PelloranGame.CurrentOrUnused.Town.PitsAndBuildingSites);
        // The list held by this instance, whereas staticObj_TotalDetails reads the one of the
        // town.
        public ref List<StreetObject> staticObj_PlacedDetails => ref Private.PitsAndBuildingSites(objects);
        public ref List<StreetObject> objFrDraw => ref Private.Obstacles(objects);
        public ref List<StreetObject> pCoinDatas => ref Private.Coins(objects);
        public ref List<StreetObject> missionObj_PlacedDetails => ref Private.MissionItems(objects);
        public ref List<StreetObject> splPowersObj_PlacedDetails => ref Private.PowerUps(objects);
        public ref List<StreetObject> movingObj => ref GetState(objects).movingObj;

        /// <summary>The slots of the placed patterns. Slots that other code adds are used by patternBased_TrapItems_Placement.</summary>
        public List<StreetObject> patternBasedTrapItemsDetails
        {
            // Converts the game's slots to StreetObject entries and keeps the list until the
            // number of slots changes. With 3 slots converted and a fourth added by the game, 3
            // differs from 4 and the list is built again. Only the count is compared, so an edit
            // to a slot in place does not cause a new conversion.
            get
            {
                if (GetState(objects).patternBasedTrapItemsDetails is null || GetState(objects).convertedMarkCount != objects.PatternSlots.Count)
                    GetState(objects).patternBasedTrapItemsDetails = [.. objects.PatternSlots.Select(static slot => new StreetObject((int)slot.Kind, slot.StreetIndex, slot.DistanceFromStreetStart, slot.LaneIndex))];
                // Must come after the comparison above, which needs the count from the previous
                // read.
                GetState(objects).convertedMarkCount = objects.PatternSlots.Count;
                return GetState(objects).patternBasedTrapItemsDetails!;
            }
            // Keeps the given list as the converted one and rebuilds the game's slots from it. The
            // cast cuts the lane offset to a whole number, so 1.9 becomes 1.
            set
            {
                GetState(objects).patternBasedTrapItemsDetails = value;
                objects.PatternSlots.Clear();
                objects.PatternSlots.AddRange(value.Select(static slot => new PlacedPatternSlot((PatternSlotKind)slot.Placement, slot.StreetIndex, slot.DistanceFromStreetStart, (int)slot.LaneOffset)));
                // Records the new count, so that the next read returns the list just set and does
                // not convert the slots back.
                GetState(objects).convertedMarkCount = objects.PatternSlots.Count;
            }
        }
        public ref StreetObject?[] obj => ref GetState(objects).obj;
        public ref int nTotObjinCurPath => ref GetState(objects).nTotObjinCurPath;
        public ref SceneObject[] staticSceneObjects => ref Private.siteModels(PelloranGame.CurrentOrUnused.Town.PitsAndBuildingSites);

        // ---- rules/Kicks.cs, Throws.cs and

        public static int kickObj_InstanceID
        {
            // The index of the last shown obstacle that has a KickableBall, or -1 if there is
            // none. Writes are accepted but change nothing.
            get => GetShownIndex(ShownObstacles.LastOrDefault(static kicked => kicked.Get<KickableBall>() is not null));
            set { }
        }
        public static int PickedObj_InstanceID
        {
            get => GetShownIndex(PelloranGame.CurrentOrUnused.Run.Throws.HeldOrThrownObject);
            // An index outside the shown obstacles gives null, so writing the -1 that the getter
            // returns for no object leaves the hand without one.
            set => PelloranGame.CurrentOrUnused.Run.Throws.HeldOrThrownObject = ShownObstacles.ElementAtOrDefault(value);
        }
        public static ref Vector3 ThrowObj_Placed_Pos => ref PelloranGame.CurrentOrUnused.Run.Throws.HeldRecord.Position;

        // ---- Tables of weights. The columns are the row in the object table, the weight, its factor, and the weight in the current run.

        public int[] nNoOfStaticObjInEachPath =>
            [.. Enumerable.Range(0, StreetMap.Town.StreetLines.Length).Select(path => Private.pitsAndSites(PelloranGame.CurrentOrUnused.Town.PitsAndBuildingSites).Count(site => site.StreetIndex == path))];

        // Each read builds a new array, so a change to the returned table does not reach the spawn
        // chances of the run.
        public int[,] DynamicObjIndexBasedProbability { get => CreateWeightTable(PelloranGame.CurrentOrUnused.Run.SpawnChances.ObstacleWeights); set { } }
        public int[,] specialPowersIndexBasedProbability { get => CreateWeightTable(PelloranGame.CurrentOrUnused.Run.SpawnChances.PowerUpWeights); set { } }

        // These values are the same in every run.
        public int[,] StaticObjIndexBasedProbability => CreateWeightTable(ObjectTable.Current.Rows[..ObjectTable.Current.FixedObjectCount]);
        // Wraps the single coin row in an array, so the table has one filled row at index 0.
        public int[,] CoinObjIndexBasedProbability => CreateWeightTable([ObjectTable.Current.CoinRow]);
    }

    /// <summary>
    /// Works out the last column from the table row alone: a weight of 5 with a factor of 3 gives
    /// 15.
    /// </summary>
    private static int[,] CreateWeightTable(ObjectTableRow[] rows) =>
        CreateWeightTable(Array.ConvertAll(rows, static row => new SpawnWeight(row.Index, row.SpawnWeight * row.SpawnWeightFactor)));

    /// <summary>
    /// Fills one table row for each weight, in the order given. The first index is therefore the
    /// position in the array, and column 0 tells which row of the object table it stands for.
    /// </summary>
    private static int[,] CreateWeightTable(SpawnWeight[] weights)
    {
        // Rows past the last weight stay 0. More weights than OBJMAXSIZE would throw.
        var table = new int[QEL_Constants.OBJMAXSIZE, 4];
        Run run = PelloranGame.CurrentOrUnused.Run;
        // Null without a challenge. No row kind equals null, so the loop then skips the extras for
        // all rows.
        StreetObjectKind? requestedKind = run.Challenge is { } challenge ? SpawnWeights.GetRequiredObstacleKind(challenge) : null;
        for (int i = 0; i < weights.Length; i++)
        {
            ObjectTableRow row = ObjectTable.Current.Rows[weights[i].RowIndex];
            (table[i, 0], table[i, 1], table[i, 2], table[i, 3]) = (row.Index, row.SpawnWeight, row.SpawnWeightFactor, weights[i].Weight);
            if (row.Kind != requestedKind) continue;
            // The kind that the challenge requires gets the mission's extras in columns 1 and 2
            // only. With extras of 5 and 1, a weight of 10 and a factor of 2 become 15 and 3,
            // while column 3 keeps the weight that was passed in.
            table[i, 1] += run.Mission.ChallengeExtraWeight;
            table[i, 2] += run.Mission.ChallengeExtraFactor;
        }
        return table;
    }

    /// <summary>
    /// Values that have no counterpart in PlacedObjects. It is a class, so the refs handed out
    /// above point into the one stored instance.
    /// </summary>
    private sealed class State
    {
        public List<StreetObject> movingObj = [];
        public List<StreetObject>? patternBasedTrapItemsDetails;
        public int convertedMarkCount;
        public StreetObject?[] obj = new StreetObject?[QEL_Constants.OBJMAXSIZE];
        public int nTotObjinCurPath;
    }

    /// <summary>
    /// Keys are held weakly: a state lasts as long as its PlacedObjects and does not keep it alive.
    /// GetOrCreateValue needs the parameterless constructor of State.
    /// </summary>
    private static readonly ConditionalWeakTable<PlacedObjects, State> states = [];
    private static State GetState(PlacedObjects objects) => states.GetOrCreateValue(objects);

    private static IReadOnlyList<SceneObject> ShownObstacles => PelloranGame.CurrentOrUnused.Town.ShownObstacles.SceneObjects;
    /// <summary>
    /// Gives -1 for null and also for an object that is no longer among the shown obstacles.
    /// </summary>
    private static int GetShownIndex(SceneObject? shownObject) => shownObject is null ? -1 : ShownObstacles.ToList().IndexOf(shownObject);

    private static class Private
    {
        /// <summary>
        /// These names are matched to private members at run time. After a field is renamed, the
        /// project still builds but the first call throws, so change both together. Names ending in
        /// k__BackingField belong to the storage of auto properties.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref List<StreetObject> pitsAndSites(PitsAndBuildingSites owner);
        [UnsafeAccessor(Field)] public static extern ref int reachableBallIndex(ObjectsAhead owner);
        [UnsafeAccessor(Field)] public static extern ref int reachableBottleIndex(ObjectsAhead owner);
        [UnsafeAccessor(Field, Name = "<Coins>k__BackingField")] public static extern ref List<StreetObject> Coins(PlacedObjects owner);
        [UnsafeAccessor(Field, Name = "<DistanceToReachableBall>k__BackingField")] public static extern ref float DistanceToReachableBall(ObjectsAhead owner);
        [UnsafeAccessor(Field, Name = "<DistanceToReachableBottle>k__BackingField")] public static extern ref float DistanceToReachableBottle(ObjectsAhead owner);
        [UnsafeAccessor(Field)] public static extern ref (int StreetIndex, float Distance) lastCountedObstacle(ObjectsAhead owner);
        [UnsafeAccessor(Field, Name = "<MissionItems>k__BackingField")] public static extern ref List<StreetObject> MissionItems(PlacedObjects owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] siteModels(PitsAndBuildingSites owner);
        [UnsafeAccessor(Field, Name = "<Obstacles>k__BackingField")] public static extern ref List<StreetObject> Obstacles(PlacedObjects owner);
        [UnsafeAccessor(Field, Name = "<PitsAndBuildingSites>k__BackingField")] public static extern ref List<StreetObject> PitsAndBuildingSites(PlacedObjects owner);
        [UnsafeAccessor(Field, Name = "<PowerUps>k__BackingField")] public static extern ref List<StreetObject> PowerUps(PlacedObjects owner);
        [UnsafeAccessor(Field)] public static extern ref int streetIndex(ObjectsAhead owner);
        [UnsafeAccessor(Field, Name = "<StreetObjects>k__BackingField")]
        public static extern ref List<StreetObject> StreetObjects(ObjectsAhead owner);
    }
}
