/*
 * Gives RunnerPath members that address streets, sides and placed objects by plain numbers, and
 * forwards them to the street map, the placement classes and the town models. Ref members reach
 * private fields through the accessors in Private, while values without such a field live in a
 * State object for each path. Placement goes through Placer, so the hero's path fills the running
 * game and another path a game of its own. Tables and lists that callers edit in place are read
 * back before the next step uses them. Energy and speed members choose their source by whether the
 * path is the hero's, the robber's or neither.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRunnerPath
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(RunnerPath path)
    {
        /// <summary>
        /// The hero who has the objects on the streets. For other runners, this is a hero of their own, so that objects that other code places for them
        /// don't affect the game.
        /// </summary>
        private PelloranGame Placer => path.IsHero ? Game : GetState(path).Placer ??= PelloranGame.CreateFor(path, Game?.Run.Mission ?? new());

        // Goes through Placer, so a path that isn't the hero's fills the streets of its own run
        // and leaves the visible run alone.
        private StreetFiller Filler => path.Placer.Run.StreetFiller;

        // ---- town/StreetModels.cs

        /// <summary>Returns the objects at the walls of an alley.</summary>
        public List<SceneObject> singleLaneObjInGivenPath(int pathId) => pathId >= path.pStreets.Length ? []
            : [.. path.pStreets[pathId].Children.Where(static child => child.Tag == Constants.AlleyWallObjectTag)];

        // ---- placement/CoinPlacer.cs

        public ref bool bChgFirstCoinOff => ref GetState(path).bChgFirstCoinOff;
        public ref bool bCreateJumpPatrn => ref GetState(path).bCreateJumpPatrn;

        // The filler returns two flags about the row it has placed. They are stored in State,
        // where they describe the latest call until the next one overwrites them.
        public void Coin_PlacingInfoSel(List<int> PIDx, bool bCoinMission) =>
            (path.bChgFirstCoinOff, path.bCreateJumpPatrn) = path.Filler.PlaceCoinsAndDescribeRow(PIDx, bCoinMission);

        public void coinPlacing_In_GivenPath(int PId, bool bcoinMissionMode) => path.Filler.PlaceCoinsOnStartStreet(PId, bcoinMissionMode);

        public bool isCoinAlreadyPlaced(List<StreetObject> datas, int pid, Vector3 position) => CoinPlacer.HasCoinAt(datas, pid, position);

        // ---- placement/ItemPlacer.cs, StreetFiller.cs

        public void removingTimeExceeded_missionItemDatas() => Private.RemoveDistantObjects(path.Filler, path.pObj.MissionItems);
        public void CollectionObjPlacementInObjstacles(List<int> PIDx) => Private.PlaceMissionItems(path.Filler, PIDx);

        // Other code may have added slots to the list.
        private void ReadPatternSlots() => path.pObj.patternBasedTrapItemsDetails = path.pObj.patternBasedTrapItemsDetails;

        public void patternBased_TrapItems_Placement(int pid, int objTypId)
        {
            // Has to come before the placing, because slots that were added to the list in place
            // count only after the list has been assigned back.
            path.ReadPatternSlots();
            path.Filler.PlaceAtMarks(pid, (PatternSlotKind)objTypId);
        }

        // ---- placement/LaneChooser.cs

        public float offset_Adjustment_fr_Splpowers(float oldOffset, int curPid, float distFrmStrt) =>
            path.pObj.GetLaneOffsetAvoidingItems(oldOffset, curPid, distFrmStrt);

        // The result is a distance along the street and not a lane offset, since there is no other
        // lane to move to. It depends on the coins and mission items of the street.
        public float distance_Adjustment_fr_Splpowers_singleLane(float oldOffset, int curPid, float distFrmStrt) =>
            LaneChooser.GetDistanceBehindItems(curPid, distFrmStrt, path.pObj.Coins, path.pObj.MissionItems);

        // Passes the random stream of the street objects, so an additional call can change what
        // later placements draw from it. The width is looked up without a check, so pId has to be
        // a valid street index.
        public float fndRandOffset(int Objtyp, float objLen, int pId) =>
            LaneChooser.GetRandomLaneOffset((StreetObjectKind)Objtyp, objLen, Private.streetMap(path).StreetWidths[pId], RandomStreams.StreetObjects);

        // Passes offsetPatternID where fndRandOffset passes a random stream, so that the pattern
        // decides on the lane.
        public float patternBasedOffsetSel(int Objtyp, float objLen, int pId, int offsetPatternID) =>
            LaneChooser.GetPatternLaneOffset((StreetObjectKind)Objtyp, objLen, Private.streetMap(path).StreetWidths[pId], offsetPatternID);

        // ---- placement/LetterPlacer.cs

        public void WF_CharPlacementSel(List<int> PIDx, int originalcharProb, int charPer20m)
        {
            // PlaceLetters takes only the streets, so the rate has to be in the mission before the
            // call. It stays there afterwards and also applies to later placements.
            path.Placer.Run.Mission.LettersPer20Meters = charPer20m;
            Private.PlaceLetters(path.Filler, PIDx);
        }

        // Converts the chosen letter to its position in the alphabet, counted from 0: 'A' gives 0
        // and 'D' gives 3.
        public int findLetterIdx(string givenWord, bool isSelectOriginalChar) => path.Filler.ChooseLetter(givenWord, isSelectOriginalChar) - 'A';
        // Returns the first position if the value occurs more than once, and -1 if it is missing.
        public int getIndexBasedonGivenValueinArray(ref int[] arr, int val) => Array.IndexOf(arr, val);

        // ---- placement/LostItemPlacer.cs

        public Vector3 findPos_Based_AbsoluteDist(int strtPID, int strtPointID, bool travRev, float absDist) =>
            path.Filler.CreateLostItemPlacer().PlaceItemAtDistance(strtPID, strtPointID, travRev, absDist);
        public Vector3 bringBackHere_DataSel(int curPathID) => path.Filler.CreateLostItemPlacer().PlaceItemAnywhere(curPathID);
        // Needs only the street map and the random stream, so it works without the placer's run.
        public int selectRandom_StartPath(int curPid) => LostItemPlacer.ChooseRandomStreetIndex(Private.streetMap(path), RandomStreams.StreetObjects, curPid);

        // ---- placement/ObjectTable.cs

        /// <summary>Returns the row of the object table with this number.</summary>
        public string getDynamicObjDatasBasedonObjIndex(int id) =>
            ObjectTable.Current.FindById(id) is { } row ? GameTables.ObjectRows[row.Index] : "";

        // ---- placement/PatternPlacer.cs, ObstaclePatternFile.cs, PatternChoice.cs

        public ref ObstaclePatternFile pQEL_PatternDataLoading
        {
            get
            {
                PelloranGame placer = path.Placer;
                // The reference below points to the property's backing field. Without this read,
                // the field could still be null on first use.
                _ = placer.Town.ObstaclePatternFile; // creates it
                return ref Private.ObstaclePatternFile(placer.Town);
            }
        }
        // Looks up the street's shape first, because the choice depends on the shape and not on
        // the street itself.
        public int patternIDselectionMethod(int pathid, bool isStartPath) =>
            Private.get_PatternChoice(path.Filler).ChoosePatternNumber(Private.streetMap(path).StreetShapes[pathid], isStartPath);

        public void patternBasedDynamicObjPlacement()
        {
            // Takes over rows that a caller has edited without setting nPatternPlacedCount again;
            // the placer would otherwise work with the old patterns.
            path.ReadPatternTable();
            Private.get_PatternPlacer(path.Filler).PlaceObjects();
        }

        /// <summary>
        /// A row for each placed pattern. The columns are street index, pattern number, length, start, end, and ID of the additional object. The last two
        /// columns aren't used. New rows count as soon as nPatternPlacedCount is increased.
        /// </summary>
        public int[,] nPatternPlacementDetails
        {
            // The table is built again only if the pattern list differs from the copy taken when
            // the table was last in step with it. Until then, callers get the same array, so their
            // edits to its cells survive from one read to the next.
            get
            {
                List<ObstaclePattern> patterns = path.pObj.Patterns;
                if (patterns.SequenceEqual(GetState(path).patternsInTable)) return GetState(path).patternTable;
                GetState(path).patternsInTable = [.. patterns];
                // There are at least 10 rows, so that callers find free ones to fill in: 3
                // patterns leave 7 free rows, while 12 patterns give exactly 12 rows.
                int[,] table = GetState(path).patternTable = new int[Math.Max(10, patterns.Count), 8];
                // Length counts all cells, which is 80 for 10 rows. Cell 13, for example, is row
                // 1, column 5. After the next loop, -1 remains in the free rows and in columns 6
                // and 7.
                for (int i = 0; i < table.Length; i++) table[i / 8, i % 8] = -1;
                for (int i = 0; i < patterns.Count; i++)
                    (table[i, 0], table[i, 1], table[i, 2], table[i, 3], table[i, 4], table[i, 5]) =
                        (patterns[i].StreetIndex, patterns[i].Number, patterns[i].Length, patterns[i].StartDistance, patterns[i].EndDistance, patterns[i].ExtraObjectId);
                return table;
            }
            // Pairs the new table with the present patterns, so that the getter returns it instead
            // of building another. Its rows become patterns only when nPatternPlacedCount is set
            // or the table is read back.
            set => (GetState(path).patternTable, GetState(path).patternsInTable) = (value, [.. path.pObj.Patterns]);
        }

        public int nPatternPlacedCount
        {
            get => path.pObj.Patterns.Count;
            set
            {
                // The table has to be fetched before the list is cleared. Afterwards the list
                // would no longer match its copy, and the getter would build a table without the
                // caller's rows.
                int[,] table = path.nPatternPlacementDetails;
                path.pObj.Patterns.Clear();
                // Rows 0 to value - 1 become the new patterns, so value has to be between 0 and
                // the number of table rows. A row with pattern number -1 keeps that number but
                // gets the file rows of pattern 0, because -1 can't be used as an index.
                path.pObj.Patterns.AddRange(Enumerable.Range(0, value).Select(i => new ObstaclePattern(
                    table[i, 0], table[i, 1], path.Placer.Town.ObstaclePatternFile.RowsByPattern[Math.Max(0, table[i, 1])], table[i, 2], table[i, 3], table[i, 4], table[i, 5])));
                // Marks the table as up to date. Otherwise the next read would replace the
                // caller's array with a new one, and edits to the old array would be lost.
                GetState(path).patternsInTable = [.. path.pObj.Patterns];
            }
        }

        // Other code may have changed rows of the table after it has set their number.
        private void ReadPatternTable() => path.nPatternPlacedCount = path.pObj.Patterns.Count;

        /// <summary>Whether the pattern fits the street. Patterns with vehicles need a straight one.</summary>
        public bool isSelectedPatternCanPlace(int pathId, int patternID) =>
            PatternChoice.FitsStreetShape(path.Placer.Town.ObstaclePatternFile.RowsByPattern[patternID], Private.streetMap(path).StreetShapes[pathId]);

        // ---- placement/PlacedObjects.cs

        public ref PlacedObjects pObj => ref Private.PlacedObjects(path.Placer.Run);

        public bool isSelectedObjColllidedWithAlreadyPlacedPattern(int pathID, float ObjDistFrmStart, float ObjWid, float minDist)
        {
            // The test gets PlacedObjects, which holds the pattern list and not the table, so
            // edited rows have to be transferred first.
            path.ReadPatternTable();
            return Private.IsTooCloseToPattern(path.pObj, pathID, ObjDistFrmStart, ObjWid, minDist);
        }

        /// <summary>Whether there is an object in this section of a street, in either direction.</summary>
        public bool isSelectedPatternColllidedWithAlreadyPlacedObjects(int pathID, float strtDist, float endDist, bool isPathReverse) =>
            path.pObj.HasObjectBetween(pathID, strtDist, endDist);

        // Draws from the same random stream as the other street objects, so each call affects the
        // draws after it.
        public int RandomBottleTypeSelection() => ObstaclePattern.GetRandomBottleId(RandomStreams.StreetObjects);
        // The placed objects come first, then the vehicles. Vehicles are copied one by one, so a
        // caller can change the returned ones without changing movingObj.
        public List<StreetObject> objDetInGivenPath(int pathId) =>
            [.. path.pObj.CopyObjectsNotPassed(pathId), .. path.GetVehicles(pathId).Select(static vehicle => vehicle.Copy())];

        // Only other code adds vehicles to this list.
        private IEnumerable<StreetObject> GetVehicles(int pathId) => path.pObj.movingObj.Where(vehicle => vehicle.StreetIndex == pathId);

        // Fills the search buffer obj for one street and counts the entries in nTotObjinCurPath.
        // The two findNxtObjId methods search this buffer, so this call has to come before them,
        // and again after objects have been added or removed.
        public void objDetInCurPath(int pathId)
        {
            PlacedObjects placed = path.pObj;
            placed.nTotObjinCurPath = 0;
            // Coins are left out and vehicles come last. Take stops at the size of the buffer, so
            // on a crowded street the vehicles are the first to be dropped. Entries beyond the
            // count are left from earlier calls and don't belong to this street.
            foreach (StreetObject found in placed.GetObjectsExceptCoins(pathId).Concat(path.GetVehicles(pathId)).Take(placed.obj.Length))
                placed.obj[placed.nTotObjinCurPath++] = found.Copy();
        }

        /// <summary>Returns the index of the nearest object beyond a distance, or -1.</summary>
        public int findNxtObjIdBasedDistinFrwdPath(float dist) => path.FindNearestIndex(dist, static (found, distance) => found - distance);

        /// <summary>Returns the index of the nearest object before a distance, or -1.</summary>
        public int findNxtObjIdBasedDistinRevPath(float dist) => path.FindNearestIndex(dist, static (found, distance) => distance - found);

        // The gap is positive for objects that lie ahead in the chosen direction, so an object
        // exactly at the distance is skipped. With objects at 40, 55 and 70 and a distance of 50,
        // the forward gaps are -10, 5 and 20, which gives index 1. The reverse gaps are 10, -5 and
        // -20, which gives index 0. Of two equally near objects, the one that comes first in the
        // buffer wins, because OrderBy is stable.
        private int FindNearestIndex(float distance, Func<float, float, float> getGap) => Enumerable.Range(0, path.pObj.nTotObjinCurPath)
            .Where(i => getGap(path.pObj.obj[i]!.DistanceFromStreetStart, distance) > 0)
            .OrderBy(i => getGap(path.pObj.obj[i]!.DistanceFromStreetStart, distance)).DefaultIfEmpty(-1).First();

        // ---- placement/PowerUpPlacer.cs

        public void removingTimeExceeded_SplPowersDatas() => Private.RemoveDistantObjects(path.Filler, path.pObj.PowerUps);
        public int specialPowerObjIndexSeletion(int PathID) => path.Filler.PowerUps.ChoosePowerUpRowIndex();
        public void splPowersInfoSelection(List<int> PIDx) => path.Filler.PlacePowerUps(PIDx);
        public void splPowersInfoSelection_Chase(int givenPathId) => path.Filler.PlaceChasePowerUp(givenPathId);
        public int specialPowerObjIndexSeletion_Chase() => path.Filler.PowerUps.ChooseChasePowerUpRowIndex();

        // ---- placement/RegularObjectPlacer.cs

        public static ref int totalPlacedBottleCount => ref Private.bottleCount(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller));
        // The counters and distances here are static and have no path to ask for a placer. They
        // therefore act on the run of CurrentOrUnused.
        public static ref int totalPlacedBallCount => ref Private.ballCount(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller));
        public static ref int totalPlacedHealthCount => ref Private.healthItemCount(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller));
        public static ref int totalPlacedSmallHealthCount => ref Private.smallHealthItemCount(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller));
        public static ref int totalPlacedNormalHealthCount => ref Private.healthKitCount(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller));
        public static ref double lastPlacedBottleDist => ref Private.distanceRunAtLastBottle(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller));
        public static ref double lastPlacedBallDist => ref Private.distanceRunAtLastBall(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller));
        public static ref double lastPlacedHealthDist =>
            ref Private.distanceRunAtLastHealthItem(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller));
        // Refers to the gap up to the next health item, although the name speaks of the previous
        // one.
        public static ref double DistFromPrevHealth => ref Private.gapToNextHealthItem(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller));
        // Converts in both directions instead of returning a reference, because C# can't return a
        // reference to an enum field as a reference to an int.
        public static int prevPlacedHealthID
        {
            get => (int)Private.lastHealthItemKind(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller));
            set => Private.lastHealthItemKind(Private.regularObjectPlacer(PelloranGame.CurrentOrUnused.Run.StreetFiller)) = (PowerUpKind)value;
        }

        // Unlike the static counters above, the three lists of missed streets depend on the path.
        // A path that isn't the hero's gets those of its own run.
        public ref List<int> didntPlacedBottleList => ref Private.missedBottleStreets(Private.regularObjectPlacer(path.Filler));
        public ref List<int> didntPlacedBallList => ref Private.missedBallStreets(Private.regularObjectPlacer(path.Filler));
        public ref List<int> didntPlacedHealthList => ref Private.missedHealthItemStreets(Private.regularObjectPlacer(path.Filler));

        // ---- town/PitsAndBuildingSites.cs

        public void SelectStaticObjectsDetailsFromFile()
        {
            // Loading has to come first, because the last call shows the open ones among the
            // sites.
            path.Placer.Town.PitsAndBuildingSites.Load();
            (QEL_Constants.nValfrStaticObjEnablingInPath, QEL_Constants.nValArrForEachStaticObjEnableProbability) = (20, [10, 25, 40]);
            path.Enable_PlacedStaticObjects();
        }

        public void RemoveTimeExceeded_StaticObj() => path.Filler.TakePlacementStep(PlacementStep.RemoveSites);
        public void StaticObjPlacingInfoselection(List<int> PIDx) => path.Filler.OpenSites(PIDx);
        // Passes the time of the placer's run, so for a path other than the hero's the clock of
        // its own run counts.
        public List<StreetObject> StaticObjDetailsInGivenPath(int pathId) => path.Placer.Town.PitsAndBuildingSites.CopySitesOnStreet(pathId, path.Placer.Run.Time);
        public bool isStaticObjAlreadyPlaced(int objId) => PitsAndBuildingSites.IsOpen(path.pObj, objId);

        // Refills the search buffer with the objects on the street of rec. Indices that
        // findNxtObjId methods returned before this call no longer fit the buffer.
        public bool isSelectedStaticObjCollidedWithAlreadyPlacedObjects(StreetObject rec)
        {
            path.objDetInCurPath(rec.StreetIndex); // other code may search these objects next
            return PitsAndBuildingSites.IsTooCloseToObject(path.pObj, rec);
        }

        public void Enable_PlacedStaticObjects() => path.Placer.Town.PitsAndBuildingSites.ShowOpenSites(path.pObj);

        // ---- placement/SpawnChances.cs

        public void CumulativeProbCalc() => path.Placer.Run.SpawnChances.UpdateSpawnWeights();
        public void objDiffcultySelection() => path.Placer.Run.SpawnChances.IncreaseObstacleChanceIfDue(Private.get_Progress(path.Filler).Time);
        // This isn't an even draw: small numbers are favored, so a plain random call in its place
        // would change how often each number comes up.
        public int getRandomNumber(int maxRange) => RandomStreams.NextFavoringSmallNumbers(maxRange);

        /// <summary>Chooses an obstacle that may be placed on the street. Returns its row, or −1.</summary>
        public int DynObjSeletion(int pathId, List<int> neverPlaceList) =>
            Private.get_ObstacleChoice(path.Filler).ChooseObjectRowIndex(pathId, path.LocationTypes[pathId], neverPlaceList);

        // ---- placement/StreetFiller.cs

        public ref float[] collItemPlacdTimeInPath => ref Private.lastItemRefillTimeByStreet(path.Filler);
        public ref List<int> nAdjPIDs => ref Private.streetsAhead(path.Filler);

        public void objplaceInfo(int step)
        {
            path.ReadPatternSlots();
            // The cast accepts any number, so the meaning of step depends on the values of
            // PlacementStep. Changing their order would change which step a caller gets.
            path.Filler.TakePlacementStep((PlacementStep)step);
        }

        public void Random_ObjSeedSync() => Private.SynchronizeRandomNumbers(path.Filler);
        public List<int> findAdjPathFrObjPlacing(int pathId, bool reverse) => path.GetNextStreetIndices(pathId, reverse);
        public void placingObjAtStartPah(int pathID) => path.Filler.PlaceObjectsOnStartStreet(pathID);
        public void DynamicObjInfoSelection(List<int> PIDx) => Private.PlaceObstacles(path.Filler, PIDx);

        // The list is changed in place. The caller's variable keeps pointing to the same list,
        // even though it is passed by ref.
        public void RemoveTimeExceeded_DynamiObj(ref List<StreetObject> datas) => Private.RemoveExpiredObjects(path.Filler, datas);
        public void tutorial_ObjPlacing_atStarting(int pathID, int missionID) => path.Filler.PlaceLessonObjects(pathID, missionID);
        public void tutorial_ObjPlacing_AdjPath(int missionID, int curPid, bool travRev) =>
            path.Filler.PlaceLessonObjectsAhead(missionID, curPid, travRev);

        // If singleLaneObjOnly is set, it decides alone: the objects in the hero's alley are
        // hidden, and nothing else is touched. Otherwise the placed objects, the vehicles and the
        // stolen bag are removed, and destroyPassingObj decides whether the hero's alley is
        // included.
        public void DestroyAllTypesofObjects(bool destroyPassingObj, bool singleLaneObjOnly)
        {
            if (singleLaneObjOnly)
            {
                path.Placer.Town.AlleyObjects.HideObjectsInHeroAlley();
                return;
            }
            // Brings the slot list up to date before the removal, so that the filler works with
            // the slots that callers have added as well.
            path.ReadPatternSlots();
            path.Filler.RemoveObjects(includesHeroAlley: destroyPassingObj);
            // Vehicles don't come from the filler, so they are cleared separately from its
            // objects.
            path.pObj.movingObj.Clear();
            QEL_MovingObjPlacing.MovObjDestruction();
            path.Placer.Town.StolenBag.Remove();
        }

        // ---- town/RunnerPath.Positions.cs

        /// <summary>The last result of <see cref="findPos"/>, and the waypoint before it with the same offset.</summary>
        public ref Vector3 posFrFndngRot => ref GetState(path).posFrFndngRot;
        public ref Vector3 prevPosFrFndngRot => ref GetState(path).prevPosFrFndngRot;

        public Vector3 findPos(int Pid, float dist, float offset)
        {
            // If the street has no point at this distance, the result is the zero vector, and the
            // two stored positions keep the values of the last successful call.
            if (Private.streetMap(path).FindCenterLinePoint(Pid, dist) is not var (_, start, end)) return Vector3.Zero;
            // Shifts the waypoint before the point by the same offset as the result. With an
            // offset of 2, both lie 2 units to the right of the center line, so the line between
            // them runs along the street and can be passed to findRotation.
            path.prevPosFrFndngRot = start + RunnerPath.GetRightDirection(end - start) * offset;
            return path.posFrFndngRot = path.GetStreetPosition(Pid, dist, offset);
        }

        public static Vector3 findRotation(Vector3 pos, Vector3 prevpos) => RunnerPath.GetDirectionAngles(pos, prevpos);
        public float objDistFrmStrtPoint(int Pid, int EndPnt, Vector3 objPos) => path.GetDistanceFromStreetStart(Pid, EndPnt, objPos);
        public static Vector3 CurvePoints(Vector3 prevPt, Vector3 firstPt, Vector3 secondPt, Vector3 nextPt, float dist) =>
            RunnerPath.GetCurvePoint(prevPt, firstPt, secondPt, nextPt, dist);
        public static bool isTargetReached(Vector3 SrcPoint, Vector3 MovingPoint, Vector3 DestPoint) =>
            RunnerPath.HasReachedPoint(SrcPoint, MovingPoint, DestPoint);
        public static Vector3 ScaleDownObject(Vector3 curSize, Vector3 tarSize, float scaleFactor) =>
            RunnerPath.ShrinkTowards(curSize, tarSize, scaleFactor);
        public ref string[] AnimationCurvesSpeed => ref GetState(path).AnimationCurvesSpeed;

        public void find_CurPos_PrevPos_BasedGivenDist(
            int Pid, float dist, float offset, ref Vector3 curPos, ref Vector3 prevWaypointPos, ref Vector3 nextWaypointPos)
        {
            // If there is no point at this distance, the three ref arguments keep the values that
            // the caller has put in.
            if (Private.streetMap(path).FindCenterLinePoint(Pid, dist) is not var (point, start, end)) return;
            // The point and the waypoint before it share one shift, so the line between them stays
            // parallel to the center line.
            Vector3 aside = RunnerPath.GetRightDirection(point - start) * offset;
            (curPos, prevWaypointPos) = (point + aside, start + aside);
            // Takes its direction from the part of the segment that is still ahead. If the point
            // lies on the straight line between the two waypoints, this gives the same shift as
            // above.
            nextWaypointPos = end + RunnerPath.GetRightDirection(end - point) * offset;
        }

        // Returns a rotation around the Z axis only, with the angle between the direction of
        // movement and refForward as its size and a sign for the side.
        public static Vector3 findRotationSample(Vector3 pos, Vector3 prevpos, Vector3 refForward, Vector3 refUp)
        {
            Vector3 direction = (pos - prevpos).Normalized();
            float angle = direction.GetAngleDegreesTo(refForward);
            // The angle alone doesn't tell left from right, so the cross product provides the
            // sign. With refUp (0, 1, 0) and refForward (0, 0, 1), a direction of (1, 0, 0) has a
            // cross product with Z = 1 and gives 90, while (-1, 0, 0) has Z = -1 and gives -90.
            return new(0, 0, Vector3.Cross(direction, refUp).Z >= 0 ? angle : -angle);
        }

        // Returns the four lower corners of a box around pos, with the length along X and the
        // width along Z. For pos (0, 1, 0), width 2, height 2 and length 4, y is 0 and the corners
        // are at X = -2 or 2 and Z = -1 or 1. The box isn't rotated with the object.
        public static Vector3[] GetBounds(Vector3 pos, float wid, float height, float len)
        {
            float y = pos.Y - height / 2;
            return
            [
                new(pos.X - len / 2, y, pos.Z - wid / 2), new(pos.X - len / 2, y, pos.Z + wid / 2),
                new(pos.X + len / 2, y, pos.Z - wid / 2), new(pos.X + len / 2, y, pos.Z + wid / 2),
            ];
        }

        // Maps a screen position to the range from -1 to 1 on both axes and drops Z. With a width
        // of 320, X = 0 gives -1, 160 gives 0 and 320 gives 1. Width and height must not be 0.
        public static Vector3 DeviceCoordinatesToGraphCoordinates(Vector3 deviceCoorinates, float devicewidth, float deviceHeight) =>
            new(2 * deviceCoorinates.X / devicewidth - 1, 2 * deviceCoorinates.Y / deviceHeight - 1, 0);

        public float GetAnimSpeedBasedNormalizeTime(int HumanAnimationState, float fNorTime)
        {
            // Rounds to the nearest tenth of the animation, and a half to the even number: 0.25
            // gives 2 and 0.75 gives 8. Times above 1 count as 1, so the index can't go beyond the
            // tenth entry.
            int tenth = (int)MathF.Round(Math.Min(fNorTime, 1) * 10, MidpointRounding.ToEven);
            string curve = path.AnimationCurvesSpeed[HumanAnimationState];
            // An empty entry means that the state has no curve of its own and uses the first one.
            if (curve.Length == 0) curve = path.AnimationCurvesSpeed[0];
            // Tenth 0 and tenth 1 both read the first entry. With the curve that starts with
            // 1~1~0.9~0.85~0.8, a time of 0.5 gives tenth 5 and so the fifth entry, 0.8. The
            // invariant culture is needed because the numbers have a decimal point whatever the
            // language of the system is.
            return float.Parse(curve.Split('~')[Math.Max(tenth - 1, 0)], CultureInfo.InvariantCulture);
        }

        // ---- town/StreetModels.cs

        public ref SceneObject[] pStreets => ref Private.Streets(path.Placer.Town.StreetModels);
        public ref SceneObject[,] pStreetJoints => ref Private.junctions(path.Placer.Town.StreetModels);
        public void Load_StreetReferences() => path.Placer.Town.StreetModels.Load();
        public void Disable_Enable_All_Streets(bool flag) => path.Placer.Town.StreetModels.SetAllVisible(flag);
        public void CameraStart_StreetSetup() => Private.ShowHomeStreets(path.Placer.Town.StreetModels);
        public void ShowGiven_Streets(int pathid, bool rev, bool bStratightNeeded, bool forceDisable) =>
            path.Placer.Town.StreetModels.ShowStreetsAround(pathid, rev, bStratightNeeded, forceDisable);

        // The two directions aren't mirror images. Showing deals with the junctions, and there
        // forceDisable clears the alleys. Hiding depends on the runner's street and direction, and
        // there forceDisable hides all streets.
        public void Disable_Enable_All_Streets_Modified(bool flag, int pathid, bool rev, bool forceDisable)
        {
            if (flag) path.Placer.Town.StreetModels.ShowJunctions(clearsAlleys: forceDisable);
            else Private.HideOtherStreets(path.Placer.Town.StreetModels, pathid, rev, forceDisable);
        }

        // Passes canplace on as the information whether the street has objects.
        public void EnableStreet(int pathid, bool canplace) => Private.ShowStreet(path.Placer.Town.StreetModels, pathid, canplace);
        public void Show_AdjStreets(int pathid, bool rev) => path.Placer.Town.StreetModels.ShowSideStreets(pathid, rev);

        /// <summary>While the hero is in an alley, pauses or continues the people who pass boxes there.</summary>
        public void PauseSingleLaneAnimation(bool canPause)
        {
            // Outside an alley nothing changes, so people who were paused there have to be
            // continued before the hero leaves it.
            if (!path.IsInAlley) return;
            // Only visible streets are searched. People on a street that is shown later keep the
            // state they had, so the call has to be repeated for them.
            foreach (SceneObject carrier in path.pStreets.Where(static street => street.IsVisible).SelectMany(static street => street.Children))
                if (carrier.Tag == Constants.PorterTag)
                    foreach (Animator passer in carrier.FindAllInChildren<Animator>()) passer.IsPaused = canPause;
        }

        // ---- town/RunnerPath.cs

        public int[] pointCount { get => path.WaypointCounts; set { } }
        // Assigning an array has no effect here or on the three properties below, because the
        // street data come from the map and the path.
        public float[] pathWidth { get => Private.streetMap(path).StreetWidths; set { } }
        public float[] pathLength { get => path.StreetLengths; set { } }
        // C# doesn't allow a direct cast from an enum array to an int array, but the runtime does
        // if the enum is based on int. The detour through object therefore returns the same array
        // without copying it.
        public int[] pathLocation { get => (int[])(object)path.LocationTypes; set { } }
        public int[] path_Shape_Type { get => (int[])(object)Private.streetMap(path).StreetShapes; set { } }

        /// <summary>The next street by street index and <see cref="Side"/>, or -1.</summary>
        public int[,] nAdjPaths_Frwd
        {
            // Computed on the first read and then kept for this path. A table that a caller
            // assigns takes its place, and getAdjPathID then follows that table instead of the
            // map.
            get => GetState(path).nAdjPaths_Frwd ??= path.FindNextStreets(isReversed: false);
            set => GetState(path).nAdjPaths_Frwd = value;
        }
        public int[,] nAdjPaths_Rev
        {
            get => GetState(path).nAdjPaths_Rev ??= path.FindNextStreets(isReversed: true);
            set => GetState(path).nAdjPaths_Rev = value;
        }

        private int[,] FindNextStreets(bool isReversed)
        {
            // There is a row for each street and a column for each side. The side's number is used
            // as the column, so the values of Side have to run from 0 without gaps.
            int[,] nextStreets = new int[Private.streetMap(path).StreetLines.Length, StreetMap.Sides.Length];
            for (int street = 0; street < Private.streetMap(path).StreetLines.Length; street++)
                foreach (Side side in StreetMap.Sides) nextStreets[street, (int)side] = Private.streetMap(path).GetNextStreet(street, isReversed, side).StreetIndex;
            return nextStreets;
        }

        /// <summary>The runner's street. It is null until he has entered one.</summary>
        public StreetLine? pathContainer
        {
            // The street index alone can't show whether the runner has entered a street, because 0
            // is a valid street. The number of passed waypoints tells it instead.
            get => path.PassedWaypointCount > 0 ? Private.streetMap(path).StreetLines[path.CurrentStreetIndex] : null;
            // A street that isn't on the map gives -1, which becomes street 0, so that the index
            // stays valid. Only the index changes: the waypoint counters stay as they are, so the
            // getter can still return null afterwards.
            set => Private.CurrentStreetIndex(path) = Math.Max(0, Array.IndexOf(Private.streetMap(path).StreetLines, value));
        }

        // This and the following references lead straight to the backing fields. Writing to one
        // changes only this value, and related ones such as the distance or the waypoint number
        // have to be set by the caller.
        public ref int currentPathIndex => ref Private.CurrentStreetIndex(path);
        public ref bool bTraverseReverse => ref Private.IsStreetReversed(path);
        public ref float fDistFrmStrtPnt => ref Private.DistanceOnStreet(path);
        public ref int currentPoint => ref Private.WaypointNumber(path);
        // The same field as currentPoint, so writing to one also changes the other.
        public ref int nStartPoint => ref Private.WaypointNumber(path);
        public ref int noOfTargetReached => ref Private.PassedWaypointCount(path);
        public ref bool bTargetReached => ref Private.HasJustPassedWaypoint(path);
        public ref bool bTotalTarReached => ref Private.HasReachedStreetEnd(path);
        public ref bool bMovingFinishdInPath => ref Private.IsInJunction(path);
        // The four positions from here on are the control points of one curve. Setting one stores
        // a copy of the curve in which only this point differs.
        public Vector3 _prevPos
        {
            get => path.CurrentCurve.PreviousPoint;
            set => Private.CurrentCurve(path) = path.CurrentCurve with { PreviousPoint = value };
        }
        public Vector3 _curPos { get => path.CurrentCurve.Start; set => Private.CurrentCurve(path) = path.CurrentCurve with { Start = value }; }
        public Vector3 _nextPos { get => path.CurrentCurve.End; set => Private.CurrentCurve(path) = path.CurrentCurve with { End = value }; }
        public Vector3 _nextToTarPos
        {
            get => path.CurrentCurve.NextPoint;
            set => Private.CurrentCurve(path) = path.CurrentCurve with { NextPoint = value };
        }
        public ref int prevPathIndex => ref Private.PreviousStreetIndex(path);
        public ref bool bTravRevFrPrevPath => ref Private.WasPreviousStreetReversed(path);

        /// <summary>The index of the street that the runner has left, and of the last waypoint that he has passed there.</summary>
        public int[,] prevPathID_LastPointID { get => path.GetWaypointBeforeEnd(0); set { } }
        public int[,] prevPathID_BeforeLastPointID { get => path.GetWaypointBeforeEnd(1); set { } }

        // The count tells how many waypoints to go back from the end of the street. With 6
        // waypoints, 0 gives waypoint 5 and 1 gives waypoint 4. In reverse direction the street
        // ends at waypoint 0, so the results are 0 and 1. Before the runner has left a street,
        // both numbers are 0.
        private int[,] GetWaypointBeforeEnd(int count) => path.PreviousStreetIndex < 0 ? new int[1, 2]
            : new[,] { { path.PreviousStreetIndex, path.WasPreviousStreetReversed ? count : path.WaypointCounts[path.PreviousStreetIndex] - 1 - count } };

        public ref List<int> nAdjpathToCurPath => ref Private.junctionStreetIndices(path);
        public ref int nGameStrtPath => ref Private.StartStreetIndex(path);
        public ref int nGameStrtPoint => ref Private.StartWaypointNumber(path);
        public ref float fGameStrtDist => ref Private.StartDistanceFromStreetStart(path);
        public ref float fTotDistTraveled => ref Private.DistanceRun(path);
        public ref float fTotalOffsetDeviation => ref GetState(path).fTotalOffsetDeviation;
        public ref float fCenterOffset => ref GetState(path).fCenterOffset;
        public ref float speed => ref path.Speed;
        // Takes one part of a name that is divided by underscores. For 4_12, field 0 gives 4 and
        // field 1 gives 12; the name needs at least field + 1 parts.
        public static string getCurPathIdx_Width(string name, int field) => name.Split('_')[field];

        /// <summary>Returns the length of a line through the first waypoints.</summary>
        public static float TotPathDistance(Vector3[] waypoints, int count)
        {
            // Three waypoints have two segments, so the loop starts at 1 and looks back. A count
            // of 0 or 1 gives 0, and the count must not exceed the length of the array.
            float length = 0;
            for (int i = 1; i < count; i++) length += Vector3.Distance(waypoints[i - 1], waypoints[i]);
            return length;
        }

        /// <summary>Does nothing, because the next streets never change.</summary>
        public void store_AdjPaths_Det() { }

        /// <summary>Returns the street, the number of its entry waypoint, the second and third waypoint that the runner reaches, the number of nearby streets, and a 0.</summary>
        public int[] findPathBasedInput(int pid, bool travRev, int side)
        {
            NextStreet next = Private.streetMap(path).GetNextStreet(pid, travRev, ToSide(side));
            // In reverse direction the numbers go down, so 4 is followed by 3. Forwards, the
            // second waypoint is 1, and doubling it gives 2. Doubling is used instead of adding 1
            // because it keeps the 0 that stands for no street.
            int third = next.IsStreetReversed ? next.SecondWaypointIndex - 1 : 2 * next.SecondWaypointIndex; // 0 if no street is near
            return [next.StreetIndex, next.EntryWaypointNumber, next.SecondWaypointIndex, third, next.NearbyStreetEndCount, 0];
        }

        public int getAdjPathID(int pathIdx, bool travRev, int side)
        {
            // Reads the tables and not the map, so changes that callers have made to them count.
            // The side is used as a column without conversion and has to be a valid number here.
            int nextStreetIndex = (travRev ? path.nAdjPaths_Rev : path.nAdjPaths_Frwd)[pathIdx, side];
            // A closed alley is reported like a missing street. Without a current game, alleys
            // count as open.
            return StreetMap.IsAlley(nextStreetIndex) && PelloranGame.Current is { Town.AreAlleysClosed: true } ? -1 : nextStreetIndex;
        }

        public void PathInit(int pathID, int curPoint)
        {
            path.EnterStreet(pathID, curPoint);
            // Drops the angle of the last street search and returns to the start value. For this
            // reason, findNearstPath has to compare the angle before it calls this method.
            path.fMinAngle = 9999;
        }

        // Here the caller decides on the running direction, while PathInit passes only the street
        // and the waypoint.
        public void PathInitWithParam(int pathID, int curPoint, bool rev)
        {
            path.EnterStreetInDirection(pathID, curPoint, rev);
            // The same reset as in PathInit, so that both ways of entering a street leave the same
            // state.
            path.fMinAngle = 9999;
        }

        public void SetPath(StreetLine newPath) => path.pathContainer = newPath;

        public float[,,] pointPos => Private.streetMap(path).WaypointCoordinates;
        public Vector3[]? waypoints => path.pathContainer?.Waypoints;
        public float fMinPathIdx => Private.CurrentStreetIndex(path);
        // Belongs to the end at which the runner starts on the street. With 6 waypoints it is 6 in
        // reverse direction, one more than the last index, and 0 forwards.
        public float fMinPathCurPntIdx => path.IsStreetReversed ? path.WaypointCounts[path.CurrentStreetIndex] : 0;
        public ref Vector3 _prevPathEndPos => ref GetState(path)._prevPathEndPos;
        public ref Vector3 _prevPath_BeforeEndPos => ref GetState(path)._prevPath_BeforeEndPos;
        // Only the hero's path follows the real screen. Others get a fixed size of 320 by 480, so
        // results that are based on it don't depend on the window.
        public float fDeviceWidth => path.IsHero ? Screen.Width : 320;
        public float fDeviceHeight => path.IsHero ? Screen.Height : 480;

        // In a junction, the runner's curve leads to the waypoint at which he enters the street.
        // Elsewhere it leads to the next waypoint on the street.
        internal int CurveEndWaypointIndex => path.IsInJunction ? path.EntryWaypointIndex : path.NextWaypointIndex;

        public float animPointX => path.Place.X;
        public float animPointY => path.Place.Y;
        public float animPointZ => path.Place.Z;
        // The hero and the robber have a runner in the run that knows the point. Any other path
        // gets the zero vector.
        private Vector3 Place => path.IsHero ? Game.Run.Runner.CenterLinePoint : path.IsRobber ? PelloranGame.CurrentOrUnused.Run.Robber.Runner.CenterLinePoint : default;
        // Without a current game this is false, so code behind a successful check can use Game
        // without testing it for null.
        private bool IsHero => path == Game?.Hero.Path;
        private bool IsRobber => path == PelloranGame.CurrentOrUnused.Run.Robber.Path;

        // In a chase, the speed of the hero depends on the data of the robber.
        private HeroProfile? HeroRecord =>
            path.IsHero || path.IsRobber ? Game.Hero.Characters.Profiles.ElementAtOrDefault(Game.Hero.Characters.CurrentIndex) : null;
        // && binds before ||, so the robber's path gets the record at any time, but the hero's
        // path only in a chase that has started. An index outside the list gives null, and the
        // members below then use their next source.
        private RobberProfile? RobberRecord =>
            path.IsRobber || path.IsHero && Game.Run.IsChase && Game.Run.HasStarted ? Game.Town.Robbers.Profiles.ElementAtOrDefault(Game.Run.RobberIndex) : null;

        public float setSpeed => path.IsRobber ? path.BaseSpeed : 3.5f;
        public float PrevSpeed => path.Speed;
        public float PrevMaxSpeed => path.MaxSpeed;
        public float prevBaseSpeed => path.IsHero ? path.BaseSpeed : 0;
        // In a started chase, the hero's path takes the minimum from the robber's profile. In
        // other cases, and for the robber's path, it comes from the profile of the current hero. A
        // path that belongs to neither gets 0.
        public float MinSpeed => (path.IsHero ? path.RobberRecord?.MinSpeed : null) ?? path.HeroRecord?.MinSpeed ?? 0;
        // The robber's profile comes first for both runners, so they share one factor during a
        // chase. Outside a chase, the hero's own profile applies to the hero.
        public float SpeedAccelerationFactor => path.RobberRecord?.AccelerationFactor ?? path.HeroRecord?.AccelerationFactor ?? 0;
        // In contrast to the acceleration, each of the two runners keeps to his own profile here,
        // even in a chase.
        public float prevSpeedProportion =>
            (path.IsRobber ? path.RobberRecord?.PreviousSpeedProportion : path.HeroRecord?.PreviousSpeedProportion) ?? 0;
        public float Stamina => path.IsHero ? path.HeroRecord?.Stamina ?? 0 : 0;
        public ref float EnergyReductionValue => ref GetState(path).EnergyReductionValue;
        public ref float EnergyIncreasingTotValue => ref GetState(path).EnergyIncreasingTotValue;
        // Each read creates a new array, so changes to its elements are lost.
        public int[] EnergyLevelsArr => path.IsRobber ? [90, 70, 50, 25, 0] : new int[5];
        public ref int[] EnergyPickingProbArr => ref GetState(path).EnergyPickingProbArr;
        public double dEnergyIncValWhenNotVisibleToHero => path.IsRobber ? path.RobberRecord?.EnergyGainOutOfSight ?? 0 : 0;
        public double dEnergyIncreasingStrtTime => path.IsRobber ? RunTimeConversion.ToSceneTime(Game.Run.StartTime) : 0;
        public ref bool bIncraseSpeed_SplPower => ref GetState(path).bIncraseSpeed_SplPower;
        public ref double dIncreaseSpdStrtTime => ref GetState(path).dIncreaseSpdStrtTime;
        public double dIncreaseSpdTotTime => path.IsRobber ? 5 : 0;

        // ---- hero/RunnerEnergy.cs, HeroEnergy.cs, HeroSpeed.cs, characters/RobberPace.cs, RobberTraps.cs

        // The values of a runner who is neither the hero nor the robber.

        private ref RunnerEnergy Energy
        {
            // Returns a reference to the place where the energy is really kept: in the run for the
            // hero, in the pace for the robber and in State for others. The setters below depend
            // on this, since a copy would leave the runner unchanged.
            get
            {
                if (path.IsHero) return ref Private.energy(Game.Run.Energy);
                if (path.IsRobber) return ref Private.RobberPace_Energy(PelloranGame.CurrentOrUnused.Run.Robber.Pace);
                return ref GetState(path).ownEnergy;
            }
        }

        // Replaces the whole energy value with a copy in which only the level differs. A change
        // that is under way therefore keeps its target and progress. The four properties below
        // work in the same way.
        public float nEnergyMeter { get => path.Energy.Level; set => path.Energy = path.Energy with { Level = value }; }
        public float nEnergyMeterPrev { get => path.Energy.LevelBeforeChange; set => path.Energy = path.Energy with { LevelBeforeChange = value }; }
        public float nEnergyMeterNext { get => path.Energy.TargetLevel; set => path.Energy = path.Energy with { TargetLevel = value }; }
        public bool bEnergyMeterChangesinBezier { get => path.Energy.IsChanging; set => path.Energy = path.Energy with { IsChanging = value }; }
        public float fTimeForEnergyMeterChanges
        {
            get => path.Energy.ChangeProgress;
            set => path.Energy = path.Energy with { ChangeProgress = value };
        }

        public ref float EnergyDeAcceleratorFactorPerSecond
        {
            get
            {
                // Refers to the rate in the robber's pace and not to the one in his profile, so
                // writing to it leaves the profile as it is.
                if (path.IsRobber) return ref Private.energyLossPerSecond(PelloranGame.CurrentOrUnused.Run.Robber.Pace);
                // For the hero, the reference leads into the profile of the current character, so
                // a new value stays in that profile and isn't limited to the run.
                if (path.HeroRecord is { } hero) return ref hero.EnergyLossPerSecond;
                return ref GetState(path).ownEnergyLoss;
            }
        }

        // The robber's value is a loss for each hit, the hero's a loss for each bottle. If the
        // profile is missing, the value in State takes its place, because the getter has to return
        // a reference to something. Values written there don't reach a profile.
        public ref float EnergyDecMinVal
        {
            get
            {
                if (path.IsRobber && path.RobberRecord is { } robber) return ref robber.MinEnergyLossPerHit;
                if (path.IsHero && path.HeroRecord is { } hero) return ref hero.MinEnergyLossPerBottle;
                return ref GetState(path).ownMinLossPerHit;
            }
        }

        // Chooses its source by the same rules as EnergyDecMinVal, so the two limits come from the
        // same profile. Change both together when the choice changes.
        public ref float EnergyDecMaxVal
        {
            get
            {
                if (path.IsRobber && path.RobberRecord is { } robber) return ref robber.MaxEnergyLossPerHit;
                if (path.IsHero && path.HeroRecord is { } hero) return ref hero.MaxEnergyLossPerBottle;
                return ref GetState(path).ownMaxLossPerHit;
            }
        }

        // Only the hero has a damage power in his profile. The robber's path gets the field in
        // State like other paths, and this starts at 0.
        public ref float DamageValue
        {
            get
            {
                if (path.IsHero && path.HeroRecord is { } hero) return ref hero.DamagePower;
                return ref GetState(path).ownHitDamage;
            }
        }

        public ref float Ref_BaseSpeed
        {
            get
            {
                // Only the hero's speed has such a field in the run, so the robber's path also
                // uses the value in State.
                if (path.IsHero) return ref Private.ReferenceSpeedForEnergyLoss(Game.Run.Speed);
                return ref GetState(path).ownReferenceSpeed;
            }
        }

        /// <summary>How far the robber had run when he last pushed an object into the hero's way. For the hero, when the robber was caught.</summary>
        public ref float obj_push_point_dist
        {
            get
            {
                if (path.IsRobber) return ref Private.distanceRunAtLastPullDown(PelloranGame.CurrentOrUnused.Run.Robber.Traps);
                // While the screen for the caught robber is shown, each read stores the robber's
                // distance again, so a value that a caller has written is replaced. After the
                // screen has changed, the last value stays. Without a path for the robber, the
                // distance is 0.
                if (path.IsHero && Screens.CurrentScreen == GameScreen.RobberCaught) GetState(path).ownPullDownDistance = Game.Run.Robber.Path?.DistanceRun ?? 0;
                return ref GetState(path).ownPullDownDistance;
            }
        }

        // ---- town/StreetMap.cs, Side.cs

        public ref float fMinAngle => ref GetState(path).fMinAngle;

        /// <summary>
        /// Puts a runner at the end of a street on the next street on the wanted <see cref="Side"/>. Returns false if there is no street on this side.
        /// </summary>
        public bool findNearstPath(int curPathID, Vector3 prevPos, Vector3 endPos, int userIp, bool canCheck)
        {
            Side side = ToSide(userIp);
            // At some alley corners the map's sides differ from the runner's, so the side has to
            // be converted before the search. On street 32, forwards, a turn to the left is
            // searched as straight on.
            if (StreetMap.IsAlley(curPathID)) side = GetMapSideInAlley(curPathID, side, path.IsStreetReversed);

            (NextStreet nextStreet, path.fMinAngle) = Private.streetMap(path).FindStreetInDirection(curPathID, prevPos, endPos, side);
            // && binds before ||, so the limit of 10 applies only straight on, and a turn accepts
            // any angle. The converted side counts, so the left turn on street 32 is under the
            // limit too. Even if the result is false, fMinAngle has already changed.
            if (!nextStreet.Exists || side == Side.Straight && path.fMinAngle > 10) return false;

            path.PathInit(nextStreet.StreetIndex, nextStreet.EntryWaypointNumber);
            if (!canCheck) return true;
            // The buffer is filled for the street of PlayerObj, which isn't necessarily the street
            // that this path has just entered.
            path.objDetInCurPath(PelloranGame.CurrentOrUnused.PlayerObj.currentPathIndex);
            path.Filler.PostponeNextHealthItem();
            return true;
        }

        // ---- town/RunnerPath.PointsAhead.cs

        /// <summary>Returns the point at a distance beyond a waypoint. If it is exactly on a waypoint, it belongs to the next segment.</summary>
        public Vector3[] PositionBasedGivenDistBw2Points(int curPathID, int StartingPosID, float GivenDistance, bool TraverseReverse, int side) =>
            Private.FindPointAfterWaypoint(path, curPathID, StartingPosID, GivenDistance, TraverseReverse, ToSide(side), stopsAtWaypoint: false).GetValueOrDefault().ToArray();

        /// <summary>Returns the target point of a ball or bottle. If it is exactly on a waypoint, it belongs to the segment before it.</summary>
        public Vector3[] TarPosFindngfrKickThrowObjBasedDist(int curPathID, int StartingPosID, float GivenDistance, bool TraverseReverse, int side) =>
            path.FindThrowTarget(curPathID, StartingPosID, GivenDistance, TraverseReverse, ToSide(side)).ToArray();

        /// <summary>
        /// Returns the point on the streets ahead at which the camera looks, and whether it is between two streets.
        /// In reverse direction, the calculation starts one waypoint before the given one.
        /// </summary>
        public Vector3[] findPos_FrmGivenDatas(
            int given_PathID, int given_StartPointID, float given_DistFrmStartPoint, bool given_TraverseReverse,
            ref bool bMovingBtwPaths, int given_direction) =>
            path.FindCameraTarget(given_PathID, given_StartPointID, given_DistFrmStartPoint, given_TraverseReverse, out bMovingBtwPaths, ToSide(given_direction))
                .GetValueOrDefault().ToArray();
    }

    /// <summary>
    /// Ten times the factor 1, one for each tenth of an animation, so the speed stays the same
    /// throughout.
    /// </summary>
    private const string Even = "1~1~1~1~1~1~1~1~1~1";

    /// <summary>
    /// Can be null, and for this reason some members use Game?. or go through CurrentOrUnused.
    /// </summary>
    private static PelloranGame Game => PelloranGame.Current;

    /// <summary>Converts the number of a side. All other numbers mean straight on.</summary>
    internal static Side ToSide(int side) => Enum.IsDefined((Side)side) ? (Side)side : Side.Straight;

    // At some corners of alleys, the street map counts a turn to the left or right as straight on.
    private static Side GetMapSideInAlley(int streetIndex, Side side, bool isReversed) => (side, streetIndex, isReversed) switch
    {
        (Side.Left, 32 or 38 or 41, false) or (Side.Left, 36 or 44 or 49, true) => Side.Straight,
        (Side.Right, 31 or 39 or 46 or 48, false) or (Side.Right, 34 or 42, true) => Side.Straight,
        _ => side,
    };

    /// <summary>
    /// Holds the values for which RunnerPath has no field. An object is created with the start
    /// values below when a path first needs one, so the class has to keep a constructor without
    /// parameters.
    /// </summary>
    private sealed class State
    {
        /// <summary>
        /// Stays null for the hero's path. For another path it is set at the first placement and
        /// then kept, so that later calls find the objects placed before.
        /// </summary>
        public PelloranGame? Placer;
        public bool bChgFirstCoinOff, bCreateJumpPatrn;
        /// <summary>
        /// Belongs together with patternsInTable: the table is current as long as that copy equals
        /// the pattern list. Both start without patterns, so the first table contains zeros until
        /// another is built or assigned.
        /// </summary>
        public int[,] patternTable = new int[10, 8];
        public ObstaclePattern[] patternsInTable = [];
        public Vector3 posFrFndngRot, prevPosFrFndngRot;
        /// <summary>
        /// One curve for each animation state, with ten factors divided by ~. The first must not be
        /// empty, because it also serves the states that have an empty entry.
        /// </summary>
        public string[] AnimationCurvesSpeed =
    [
        Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even,
        "1~1~0.9~0.85~0.8~0.8~0.9~1~1~1", "1~0.8~0.85~0.85~0.9~0.9~0.95~1~1~1", Even, "", "", "",
    ];
        /// <summary>
        /// Null until the first read, which fills it from the street map.
        /// </summary>
        public int[,]? nAdjPaths_Frwd;
        public int[,]? nAdjPaths_Rev;
        public float fTotalOffsetDeviation = Lane.Right;
        public float fCenterOffset = Lane.Middle;
        public Vector3 _prevPathEndPos, _prevPath_BeforeEndPos;
        public float EnergyReductionValue, EnergyIncreasingTotValue;
        public int[] EnergyPickingProbArr = new int[5];
        public bool bIncraseSpeed_SplPower;
        public double dIncreaseSpdStrtTime;
        /// <summary>
        /// Other runners start with full energy, but the rates of loss below start at 0.
        /// </summary>
        public RunnerEnergy ownEnergy = RunnerEnergy.Full;
        public float ownEnergyLoss, ownMinLossPerHit, ownMaxLossPerHit, ownHitDamage, ownReferenceSpeed, ownPullDownDistance;
        public float fMinAngle = 9999;
    }

    /// <summary>
    /// The keys are held weakly, so an entry disappears with its path. This also works if the state
    /// refers back to the path, for example through a game created for it. An ordinary dictionary
    /// would keep both alive.
    /// </summary>
    private static readonly ConditionalWeakTable<RunnerPath, State> states = [];
    private static State GetState(RunnerPath path) => states.GetOrCreateValue(path);

    /// <summary>
    /// The accessors are bound at run time by name, owner type and signature. If a member is
    /// renamed or its type changes, this code still compiles, but the first call throws. Changes to
    /// private members of these owners therefore have to be repeated here.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int ballCount(RegularObjectPlacer owner);
        [UnsafeAccessor(Field)] public static extern ref int bottleCount(RegularObjectPlacer owner);
        /// <summary>
        /// An automatic property keeps its value in a field with this generated name. Writing to
        /// the field works even if the setter is private or missing.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<CurrentCurve>k__BackingField")] public static extern ref Curve CurrentCurve(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<CurrentStreetIndex>k__BackingField")] public static extern ref int CurrentStreetIndex(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<DistanceOnStreet>k__BackingField")] public static extern ref float DistanceOnStreet(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<DistanceRun>k__BackingField")] public static extern ref float DistanceRun(RunnerPath owner);
        [UnsafeAccessor(Field)] public static extern ref double distanceRunAtLastBall(RegularObjectPlacer owner);
        [UnsafeAccessor(Field)] public static extern ref double distanceRunAtLastBottle(RegularObjectPlacer owner);
        [UnsafeAccessor(Field)] public static extern ref double distanceRunAtLastHealthItem(RegularObjectPlacer owner);
        [UnsafeAccessor(Field)] public static extern ref float distanceRunAtLastPullDown(RobberTraps owner);
        [UnsafeAccessor(Field)] public static extern ref RunnerEnergy energy(HeroEnergy owner);
        [UnsafeAccessor(Field)] public static extern ref float energyLossPerSecond(RobberPace owner);
        /// <summary>
        /// For a method, the parameters after the owner have to match the target's types and order
        /// exactly.
        /// </summary>
        [UnsafeAccessor(Method)]
        public static extern PointAhead? FindPointAfterWaypoint(RunnerPath owner, int streetIndex, int waypointIndex, float distance, bool isReversed, Side side, bool stopsAtWaypoint);
        [UnsafeAccessor(Field)] public static extern ref double gapToNextHealthItem(RegularObjectPlacer owner);
        /// <summary>
        /// There is no accessor kind for properties, so the getter is bound as the method that C#
        /// generates for it, with the prefix get_.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern ObstacleChoice get_ObstacleChoice(StreetFiller owner);
        [UnsafeAccessor(Method)] public static extern PatternChoice get_PatternChoice(StreetFiller owner);
        [UnsafeAccessor(Method)] public static extern PatternPlacer get_PatternPlacer(StreetFiller owner);
        [UnsafeAccessor(Method)] public static extern RunProgress get_Progress(StreetFiller owner);
        [UnsafeAccessor(Field, Name = "<HasJustPassedWaypoint>k__BackingField")] public static extern ref bool HasJustPassedWaypoint(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<HasReachedStreetEnd>k__BackingField")] public static extern ref bool HasReachedStreetEnd(RunnerPath owner);
        [UnsafeAccessor(Field)] public static extern ref int healthItemCount(RegularObjectPlacer owner);
        [UnsafeAccessor(Field)] public static extern ref int healthKitCount(RegularObjectPlacer owner);
        [UnsafeAccessor(Method)]
        public static extern void HideOtherStreets(StreetModels owner, int runnerStreetIndex, bool isReversed, bool hidesAll);
        [UnsafeAccessor(Field, Name = "<IsInJunction>k__BackingField")] public static extern ref bool IsInJunction(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<IsStreetReversed>k__BackingField")] public static extern ref bool IsStreetReversed(RunnerPath owner);
        [UnsafeAccessor(Method)]
        public static extern bool IsTooCloseToPattern(PlacedObjects owner, int streetIndex, float distance, float sizeAlongStreet, float gap);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[,] junctions(StreetModels owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> junctionStreetIndices(RunnerPath owner);
        [UnsafeAccessor(Field)] public static extern ref PowerUpKind lastHealthItemKind(RegularObjectPlacer owner);
        [UnsafeAccessor(Field)] public static extern ref float[] lastItemRefillTimeByStreet(StreetFiller owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> missedBallStreets(RegularObjectPlacer owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> missedBottleStreets(RegularObjectPlacer owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> missedHealthItemStreets(RegularObjectPlacer owner);
        [UnsafeAccessor(Field, Name = "<ObstaclePatternFile>k__BackingField")]
        public static extern ref ObstaclePatternFile ObstaclePatternFile(Town town);
        [UnsafeAccessor(Field, Name = "<PassedWaypointCount>k__BackingField")] public static extern ref int PassedWaypointCount(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<PlacedObjects>k__BackingField")] public static extern ref PlacedObjects PlacedObjects(Run run);
        [UnsafeAccessor(Method)] public static extern void PlaceLetters(StreetFiller owner, List<int> streetIndices);
        [UnsafeAccessor(Method)] public static extern void PlaceMissionItems(StreetFiller owner, List<int> streetIndices);
        [UnsafeAccessor(Method)] public static extern void PlaceObstacles(StreetFiller owner, List<int> streetIndices);
        [UnsafeAccessor(Field, Name = "<PreviousStreetIndex>k__BackingField")] public static extern ref int PreviousStreetIndex(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<ReferenceSpeedForEnergyLoss>k__BackingField")] public static extern ref float ReferenceSpeedForEnergyLoss(HeroSpeed owner);
        [UnsafeAccessor(Field)] public static extern ref RegularObjectPlacer regularObjectPlacer(StreetFiller owner);
        [UnsafeAccessor(Method)] public static extern void RemoveDistantObjects(StreetFiller owner, List<StreetObject> streetObjects);
        [UnsafeAccessor(Method)] public static extern void RemoveExpiredObjects(StreetFiller owner, List<StreetObject> streetObjects);
        /// <summary>
        /// The method's name can differ from the field's because Name gives the field. The owner
        /// type decides which class is meant.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<Energy>k__BackingField")] public static extern ref RunnerEnergy RobberPace_Energy(RobberPace owner);
        [UnsafeAccessor(Method)] public static extern void ShowHomeStreets(StreetModels owner);
        [UnsafeAccessor(Method)] public static extern void ShowStreet(StreetModels owner, int streetIndex, bool hasObjects = true);
        [UnsafeAccessor(Field)] public static extern ref int smallHealthItemCount(RegularObjectPlacer owner);
        [UnsafeAccessor(Field, Name = "<StartDistanceFromStreetStart>k__BackingField")] public static extern ref float StartDistanceFromStreetStart(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<StartStreetIndex>k__BackingField")] public static extern ref int StartStreetIndex(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<StartWaypointNumber>k__BackingField")] public static extern ref int StartWaypointNumber(RunnerPath owner);
        [UnsafeAccessor(Field)] public static extern ref StreetMap streetMap(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<Streets>k__BackingField")] public static extern ref SceneObject[] Streets(StreetModels owner);
        [UnsafeAccessor(Field)] public static extern ref List<int> streetsAhead(StreetFiller owner);
        [UnsafeAccessor(Method)] public static extern void SynchronizeRandomNumbers(StreetFiller owner);
        [UnsafeAccessor(Field, Name = "<WasPreviousStreetReversed>k__BackingField")]
        public static extern ref bool WasPreviousStreetReversed(RunnerPath owner);
        [UnsafeAccessor(Field, Name = "<WaypointNumber>k__BackingField")] public static extern ref int WaypointNumber(RunnerPath owner);
    }
}

/// <summary>
/// Turns a point ahead into the array form that callers read by position, so the order of the five
/// entries must not change. Each call creates a new array, and changing it doesn't affect the
/// runner's curve.
/// </summary>
internal static class PointsAhead
{
    /// <summary>Returns the point, followed by the four control points of its curve.</summary>
    internal static Vector3[] ToArray(this PointAhead ahead) =>
        [ahead.Point, ahead.Curve.PreviousPoint, ahead.Curve.Start, ahead.Curve.End, ahead.Curve.NextPoint];
}
