/*
 * Gives other code members to place objects on streets, move a runner along them and read or
 * change his speed and energy. The work is done by the street filler, the street map and the parts
 * of the hero and robber. Placer decides whose objects are used, and IsHero and IsRobber decide
 * whose values a property returns. The pattern table and the patterns in pObj are two views of the
 * same data, which ReadPatternTable brings in step before they are used. The searches for the
 * nearest object need an earlier call of objDetInCurPath, which fills their array.
 */
using Engine;
using System.Globalization;
using System.Numerics;

namespace Game;

public sealed partial class RunnerPath
{
    /// <summary>
    /// The hero who has the objects on the streets. For other runners, this is a hero of their own, so that objects that other code places for them
    /// don't affect the game.
    /// </summary>
    private Hero Placer => IsHero ? Hero : field ??= Game.Hero.CreateFor(this, Hero?.Mission ?? new());

    /// <summary>
    /// For a runner who isn't the hero, the first read may create his Placer. Later reads use the
    /// same one, so his objects and counters persist between calls.
    /// </summary>
    private StreetFiller Filler => Placer.StreetFiller;

    // ---- run/StreetModels.cs

    /// <summary>Returns the objects at the walls of an alley.</summary>
    public List<SceneObject> singleLaneObjInGivenPath(int pathId) => pathId >= pStreets.Length ? []
        : [.. pStreets[pathId].Children.Where(static child => child.Tag == Constants.WallObjectTag)];

    // ---- placement/CoinPlacer.cs

    public bool bChgFirstCoinOff, bCreateJumpPatrn; // whether the last row of coins changed lanes at once, and whether it rose over an obstacle

    /// <summary>
    /// The filler returns both facts about the last row as a pair, and they overwrite the two
    /// fields together. The fields therefore describe the latest call only.
    /// </summary>
    public void Coin_PlacingInfoSel(List<int> PIDx, bool bCoinMission) =>
        (bChgFirstCoinOff, bCreateJumpPatrn) = Filler.PlaceCoinsAndDescribeRow(PIDx, bCoinMission);

    public void coinPlacing_In_GivenPath(int PId, bool bcoinMissionMode) => Filler.PlaceCoinsOnStartStreet(PId, bcoinMissionMode);

    public bool isCoinAlreadyPlaced(List<StreetObject> datas, int pid, Vector3 position) => CoinPlacer.HasCoinAt(datas, pid, position);

    // ---- placement/ItemPlacer.cs, StreetFiller.cs

    public void removingTimeExceeded_missionItemDatas() => Filler.RemoveDistant(pObj.MissionItems);
    public void CollectionObjPlacementInObjstacles(List<int> PIDx) => Filler.PlaceItems(PIDx);

    public void patternBased_TrapItems_Placement(int pid, int objTypId)
    {
        // This has to come before PlaceAtMarks, which then works with the added marks too.
        pObj.patternBasedTrapItemsDetails = pObj.patternBasedTrapItemsDetails; // other code may have added marks to this list
        Filler.PlaceAtMarks(pid, (PatternMark)objTypId);
    }

    // ---- placement/LaneChooser.cs

    public float offset_Adjustment_fr_Splpowers(float oldOffset, int curPid, float distFrmStrt) =>
        pObj.GetLaneOffsetAvoidingItems(oldOffset, curPid, distFrmStrt);

    /// <summary>
    /// The result is a distance along the street, not a lane offset. Coins and mission items are
    /// the things to keep behind.
    /// </summary>
    public float distance_Adjustment_fr_Splpowers_singleLane(float oldOffset, int curPid, float distFrmStrt) =>
        LaneChooser.GetDistanceBehindItems(curPid, distFrmStrt, pObj.Coins, pObj.MissionItems);

    /// <summary>
    /// The width of the street limits the choice, so pId has to be a valid street index. The
    /// numbers come from the stream for street objects, so an extra call can change what later
    /// calls draw from it.
    /// </summary>
    public float fndRandOffset(int Objtyp, float objLen, int pId) =>
        LaneChooser.GetRandomLaneOffset((StreetObjectKind)Objtyp, objLen, streetMap.StreetWidths[pId], RandomStreams.StreetObjects);

    /// <summary>
    /// No random stream is passed here: the lane follows from the pattern ID, the kind and length
    /// of the object and the width of the street.
    /// </summary>
    public float patternBasedOffsetSel(int Objtyp, float objLen, int pId, int offsetPatternID) =>
        LaneChooser.GetPatternLaneOffset((StreetObjectKind)Objtyp, objLen, streetMap.StreetWidths[pId], offsetPatternID);

    // ---- placement/LetterPlacer.cs

    public void WF_CharPlacementSel(List<int> PIDx, int originalcharProb, int charPer20m)
    {
        // The density is stored in the mission before the letters are placed, and it stays there
        // after the call.
        Placer.Mission.LettersPer20Meters = charPer20m;
        Filler.PlaceWordLetters(PIDx);
    }

    /// <summary>
    /// Turns the chosen letter into a position in the alphabet: 'A' gives 0, 'C' gives 2 and 'Z'
    /// gives 25.
    /// </summary>
    public int findLetterIdx(string givenWord, bool isSelectOriginalChar) => Filler.ChooseLetter(givenWord, isSelectOriginalChar) - 'A';
    /// <summary>
    /// Returns the first position if the value occurs more than once, and -1 if it is absent.
    /// </summary>
    public int getIndexBasedonGivenValueinArray(ref int[] arr, int val) => Array.IndexOf(arr, val);

    // ---- placement/LostItemPlacer.cs

    public Vector3 findPos_Based_AbsoluteDist(int strtPID, int strtPointID, bool travRev, float absDist) =>
        Filler.CreateLostItemPlacer().PlaceItemAtDistance(strtPID, strtPointID, travRev, absDist);
    public Vector3 bringBackHere_DataSel(int curPathID) => Filler.CreateLostItemPlacer().PlaceItemAnywhere(curPathID);
    public int selectRandom_StartPath(int curPid) => Filler.CreateLostItemPlacer().ChooseRandomStreet(curPid);

    // ---- placement/ObjectTable.cs

    /// <summary>Returns the row of the object table with this number.</summary>
    public string getDynamicObjDatasBasedonObjIndex(int id) =>
        ObjectTable.Current.FindById(id) is { } row ? GameTables.ObjectRows[row.Index] : "";

    // ---- placement/PatternPlacer.cs, ObstaclePatternFile.cs, PatternChoice.cs

    public ref ObstaclePatternFile pQEL_PatternDataLoading
    {
        // The property is read first because it creates the file on demand, while the reference
        // goes to the field behind it. Without that read, the caller could get a reference to an
        // empty field. The local variable makes sure that both steps use the same hero.
        get
        {
            Hero placer = Placer;
            _ = placer.ObstaclePatternFile; // creates it
            return ref HeroFields.ObstaclePatternFile(placer);
        }
    }
    /// <summary>
    /// The street index only serves to look up the shape, so two streets of the same shape are
    /// treated alike.
    /// </summary>
    public int patternIDselectionMethod(int pathid, bool isStartPath) => Filler.Patterns.ChoosePatternNumber(streetMap.StreetShapes[pathid], isStartPath);

    public void patternBasedDynamicObjPlacement()
    {
        // Rows that other code has edited become patterns here, before the objects are placed by
        // them.
        ReadPatternTable();
        Filler.PlacePatternObjects();
    }

    /// <summary>
    /// The table is a cache for code that wants plain numbers. It is valid as long as
    /// patternsInTable, a snapshot of the list, equals the patterns in pObj.
    /// </summary>
    private int[,] patternTable = new int[10, 8];
    private Pattern[] patternsInTable = [];

    /// <summary>
    /// A row for each placed pattern. The columns are street index, pattern number, length, start, end, and ID of the additional object. The last two
    /// columns aren't used. New rows count as soon as nPatternPlacedCount is increased.
    /// </summary>
    public int[,] nPatternPlacementDetails
    {
        get
        {
            List<Pattern> patterns = pObj.Patterns;
            // While the patterns are unchanged, the same array is returned, so edits made by a
            // caller survive until the count is set. If the list has changed in the meantime, a
            // new table replaces the array and such edits are lost.
            if (patterns.SequenceEqual(patternsInTable)) return patternTable;
            patternsInTable = [.. patterns];
            // There are at least 10 rows, so other code has free ones to fill: 3 patterns leave 7
            // free, while 12 patterns give a table of exactly 12 rows.
            patternTable = new int[Math.Max(10, patterns.Count), 8];
            for (int i = 0; i < patterns.Count; i++)
                (patternTable[i, 0], patternTable[i, 1], patternTable[i, 2], patternTable[i, 3], patternTable[i, 4], patternTable[i, 5]) =
                    (patterns[i].StreetIndex, patterns[i].Number, patterns[i].Length, patterns[i].StartDistance,
                        patterns[i].EndDistance, patterns[i].ExtraObjectId);
            return patternTable;
        }
        // The caller's array is used as it is, without a copy. The snapshot is renewed so that the
        // next read returns this array instead of building another one. Its rows become patterns
        // only when nPatternPlacedCount is set.
        set => (patternTable, patternsInTable) = (value, [.. pObj.Patterns]);
    }

    public int nPatternPlacedCount
    {
        // The count is that of the list, not of the filled rows in the table.
        get => pObj.Patterns.Count;
        set
        {
            // The table has to be fetched before the list is cleared. Afterwards the list would no
            // longer match the snapshot, and the getter would build an empty table.
            int[,] table = nPatternPlacementDetails;
            pObj.Patterns.Clear();
            // Makes a pattern of each of the first rows. With 2 patterns, code that fills row 2
            // and sets the count to 3 gets patterns from rows 0, 1 and 2. Smaller counts drop the
            // last patterns, and 0 drops all. The value can't exceed the number of rows, and
            // column 1 has to be a valid pattern number, because it selects the pattern's rows in
            // the file.
            pObj.Patterns.AddRange(Enumerable.Range(0, value).Select(i => new Pattern(
                table[i, 0], table[i, 1], Placer.ObstaclePatternFile.PatternRows[table[i, 1]], table[i, 2], table[i, 3], table[i, 4], table[i, 5])));
            // Without this, the next read would find a difference and replace the array that
            // callers may still be editing.
            patternsInTable = [.. pObj.Patterns];
        }
    }

    // Other code may have changed rows of the table after it has set their number.
    private void ReadPatternTable() => nPatternPlacedCount = pObj.Patterns.Count;

    /// <summary>Whether the pattern fits the street. Patterns with vehicles need a straight one.</summary>
    public bool isSelectedPatternCanPlace(int pathId, int patternID) =>
        PatternChoice.FitsStreetShape(Placer.ObstaclePatternFile.PatternRows[patternID], streetMap.StreetShapes[pathId]);

    // ---- placement/PlacedObjects.cs

    public ref PlacedObjects pObj => ref HeroFields.PlacedObjects(Placer);

    public bool isSelectedObjColllidedWithAlreadyPlacedPattern(int pathID, float ObjDistFrmStart, float ObjWid, float minDist)
    {
        // The table is read in first so that edited rows count in the test.
        ReadPatternTable();
        return pObj.IsNearPattern(pathID, ObjDistFrmStart, ObjWid, minDist);
    }

    /// <summary>Whether there is an object in this section of a street, in either direction.</summary>
    public bool isSelectedPatternColllidedWithAlreadyPlacedObjects(int pathID, float strtDist, float endDist, bool isPathReverse) =>
        pObj.HasObjectBetween(pathID, strtDist, endDist);

    /// <summary>
    /// Draws from the same random stream as fndRandOffset, so the order of such calls affects the
    /// results.
    /// </summary>
    public int RandomBottleTypeSelection() => Pattern.GetRandomBottleId(RandomStreams.StreetObjects);
    public List<StreetObject> objDetInGivenPath(int pathId) => pObj.GetRemainingObjects(pathId);

    /// <summary>
    /// Takes a snapshot of one street for the two searches below. It has to be repeated when the
    /// objects or the street change, because the array holds copies.
    /// </summary>
    public void objDetInCurPath(int pathId)
    {
        PlacedObjects placed = pObj;
        // Entries beyond the new count may still hold objects of an earlier street, so readers
        // have to stop at nTotObjinCurPath.
        placed.nTotObjinCurPath = 0;
        // Objects of the street come first and moving vehicles on it after them. The array's
        // length is the limit, and what exceeds it is left out without a message, so vehicles are
        // the first to be dropped.
        foreach (StreetObject found in placed.GetObjectsOnStreet(pathId).Concat(placed.movingObj.Where(vehicle => vehicle.StreetIndex == pathId))
            .Take(placed.obj.Length))
            placed.obj[placed.nTotObjinCurPath++] = found.Copy();
    }

    /// <summary>Returns the index of the nearest object beyond a distance, or -1.</summary>
    public int findNxtObjIdBasedDistinFrwdPath(float dist) => FindNearestIndex(dist, static (found, distance) => found - distance);

    /// <summary>Returns the index of the nearest object before a distance, or -1.</summary>
    public int findNxtObjIdBasedDistinRevPath(float dist) => FindNearestIndex(dist, static (found, distance) => distance - found);

    /// <summary>
    /// Only positive gaps count, so an object exactly at the distance is passed over. With objects
    /// at 10, 30 and 50 and a distance of 25, the forward gaps are -15, 5 and 25, which gives index
    /// 1. Backwards they are 15, -5 and -25, which gives index 0. If two gaps are equal, the lower
    /// index wins, because the sort is stable.
    /// </summary>
    private int FindNearestIndex(float distance, Func<float, float, float> getGap) => Enumerable.Range(0, pObj.nTotObjinCurPath)
        .Where(i => getGap(pObj.obj[i]!.DistanceFromStart, distance) > 0)
        .OrderBy(i => getGap(pObj.obj[i]!.DistanceFromStart, distance)).DefaultIfEmpty(-1).First();

    // ---- placement/PowerUpPlacer.cs

    public void removingTimeExceeded_SplPowersDatas() => Filler.RemoveDistant(pObj.PowerUps);
    public int specialPowerObjIndexSeletion(int PathID) => Filler.PowerUps.ChoosePowerUpRow();
    public void splPowersInfoSelection(List<int> PIDx) => Filler.PlacePowerUps(PIDx);
    public void splPowersInfoSelection_Chase(int givenPathId) => Filler.PlaceChasePowerUp(givenPathId);
    public int specialPowerObjIndexSeletion_Chase() => Filler.PowerUps.ChooseChasePowerUpRow();

    // ---- placement/RegularObjectPlacer.cs

    public static ref int totalPlacedBottleCount => ref Hero.Current.StreetFiller.RegularObjectPlacer.BottleCount;
    /// <summary>
    /// These static counters and distances belong to the placer of the current hero, whichever
    /// runner's code asks. As references, they can be reset from outside.
    /// </summary>
    public static ref int totalPlacedBallCount => ref Hero.Current.StreetFiller.RegularObjectPlacer.BallCount;
    public static ref int totalPlacedHealthCount => ref Hero.Current.StreetFiller.RegularObjectPlacer.HealthItemCount;
    public static ref int totalPlacedSmallHealthCount => ref Hero.Current.StreetFiller.RegularObjectPlacer.SmallHealthItemCount;
    public static ref int totalPlacedNormalHealthCount => ref Hero.Current.StreetFiller.RegularObjectPlacer.HealthKitCount;
    public static ref double lastPlacedBottleDist => ref Hero.Current.StreetFiller.RegularObjectPlacer.DistanceRunAtLastBottle;
    public static ref double lastPlacedBallDist => ref Hero.Current.StreetFiller.RegularObjectPlacer.DistanceRunAtLastBall;
    public static ref double lastPlacedHealthDist => ref Hero.Current.StreetFiller.RegularObjectPlacer.DistanceRunAtLastHealthItem;
    public static ref double DistFromPrevHealth => ref Hero.Current.StreetFiller.RegularObjectPlacer.GapToNextHealthItem;
    public static int prevPlacedHealthID
    {
        // The kind is exchanged as the number of its PowerUpKind, and the setter doesn't check
        // that the number has a name.
        get => (int)Hero.Current.StreetFiller.RegularObjectPlacer.LastHealthItemKind;
        set => Hero.Current.StreetFiller.RegularObjectPlacer.LastHealthItemKind = (PowerUpKind)value;
    }

    /// <summary>
    /// Unlike the static counters, these lists come from this runner's own filler, so another
    /// runner sees different ones.
    /// </summary>
    public ref List<int> didntPlacedBottleList => ref Filler.RegularObjectPlacer.MissedBottleStreets;
    public ref List<int> didntPlacedBallList => ref Filler.RegularObjectPlacer.MissedBallStreets;
    public ref List<int> didntPlacedHealthList => ref Filler.RegularObjectPlacer.MissedHealthItemStreets;

    // ---- placement/Sites.cs

    public void SelectStaticObjectsDetailsFromFile() => Placer.Sites.Load();
    /// <summary>
    /// Runs the removal as a step of the filler instead of calling Sites directly.
    /// </summary>
    public void RemoveTimeExceeded_StaticObj() => Filler.TakeStep(PlacementStep.RemoveSites);
    public void StaticObjPlacingInfoselection(List<int> PIDx) => Filler.OpenSites(PIDx);
    /// <summary>
    /// Real time is passed along, not the game time that objDiffcultySelection uses.
    /// </summary>
    public List<StreetObject> StaticObjDetailsInGivenPath(int pathId) => Placer.Sites.CopySitesOnStreet(pathId, Clock.RealTime);
    public bool isStaticObjAlreadyPlaced(int objId) => Sites.IsOpen(pObj, objId);
    public bool isSelectedStaticObjCollidedWithAlreadyPlacedObjects(StreetObject rec) => Sites.IsTooCloseToObject(pObj, rec);
    public void Enable_PlacedStaticObjects() => Placer.Sites.ShowOpenSites();

    // ---- placement/SpawnChances.cs

    public void CumulativeProbCalc() => Placer.SpawnChances.UpdateWeights();
    public void objDiffcultySelection() => Placer.SpawnChances.IncreaseObstacles(Filler.GameTime);
    public int getRandomNumber(int maxRange) => RandomStreams.NextSmallNumber(maxRange);

    /// <summary>Chooses an obstacle that may be placed on the street. Returns its row, or −1.</summary>
    public int DynObjSeletion(int pathId, List<int> neverPlaceList) => Filler.Obstacles.ChooseObjectRow(pathId, LocationTypes[pathId], neverPlaceList);

    // ---- placement/StreetFiller.cs

    public ref float[] collItemPlacdTimeInPath => ref Filler.LastRefillTimeByStreet;
    public ref List<int> nAdjPIDs => ref Filler.StreetsAhead;
    /// <summary>
    /// The number has to match a PlacementStep, since the cast accepts any integer.
    /// </summary>
    public void objplaceInfo(int step) => Filler.TakeStep((PlacementStep)step);
    public void Random_ObjSeedSync() => Filler.SynchronizeRandom();
    public List<int> findAdjPathFrObjPlacing(int pathId, bool reverse) => GetNextStreetIndices(pathId, reverse);
    public void placingObjAtStartPah(int pathID) => Filler.PlaceObjectsOnStartStreet(pathID);
    public void DynamicObjInfoSelection(List<int> PIDx) => Filler.PlaceRegularObjects(PIDx);

    public void RemoveTimeExceeded_DynamiObj(ref List<StreetObject> datas) => Filler.RemoveExpired(datas);
    public void tutorial_ObjPlacing_atStarting(int pathID, int missionID) => Filler.PlaceLessonObjects(pathID, missionID);
    public void tutorial_ObjPlacing_AdjPath(int missionID, int curPid, bool travRev) => Filler.PlaceLessonObjectsAhead(missionID, curPid, travRev);

    public void DestroyAllTypesofObjects(bool destroyPassingObj, bool singleLaneObjOnly)
    {
        // The alley flag takes precedence: objects in the hero's alley are then only hidden, and
        // destroyPassingObj has no influence. Otherwise objects are removed, and destroyPassingObj
        // tells whether those of the alley are included.
        if (singleLaneObjOnly) Placer.AlleyObjects.HideObjectsInHeroAlley();
        else Filler.RemoveObjects(includesAlley: destroyPassingObj);
    }

    // ---- run/RunnerPath.Positions.cs

    /// <summary>The last result of <see cref="findPos"/>, and the waypoint before it with the same offset.</summary>
    public Vector3 posFrFndngRot, prevPosFrFndngRot;

    /// <summary>
    /// Besides its result, this leaves two points behind from which findRotation can get the
    /// direction of the street at this place. The next call overwrites them.
    /// </summary>
    public Vector3 findPos(int Pid, float dist, float offset)
    {
        // The waypoint is moved aside by the same offset as the point, so that the offset itself
        // doesn't turn the direction between them. If the map finds no point, the earlier waypoint
        // stays as it was.
        if (streetMap.FindCenterLinePoint(Pid, dist) is var (_, start, end)) prevPosFrFndngRot = start + GetRightDirection(end - start) * offset;
        return posFrFndngRot = GetStreetPosition(Pid, dist, offset);
    }

    public static Vector3 findRotation(Vector3 pos, Vector3 prevpos) => GetDirectionAngles(pos, prevpos);
    public float objDistFrmStrtPoint(int Pid, int EndPnt, Vector3 objPos) => GetDistanceFromStart(Pid, EndPnt, objPos);
    public static Vector3 CurvePoints(Vector3 prevPt, Vector3 firstPt, Vector3 secondPt, Vector3 nextPt, float dist) =>
        GetCurvePoint(prevPt, firstPt, secondPt, nextPt, dist);
    public static bool isTargetReached(Vector3 SrcPoint, Vector3 MovingPoint, Vector3 DestPoint) =>
        HasReachedPoint(SrcPoint, MovingPoint, DestPoint);
    public static Vector3 ScaleDownObject(Vector3 curSize, Vector3 tarSize, float scaleFactor) => ShrinkTowards(curSize, tarSize, scaleFactor);

    /// <summary>
    /// Ten factors, one for each tenth of an animation. A 1 throughout leaves the speed unchanged.
    /// </summary>
    private const string Even = "1~1~1~1~1~1~1~1~1~1";

    /// <summary>
    /// Indexed by the number of the animation state. The empty entries make
    /// GetAnimSpeedBasedNormalizeTime fall back on the first curve.
    /// </summary>
    public string[] AnimationCurvesSpeed =
    [
        Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even,
        "1~1~0.9~0.85~0.8~0.8~0.9~1~1~1", "1~0.8~0.85~0.85~0.9~0.9~0.95~1~1~1", Even, "", "", "",
    ];

    public void find_CurPos_PrevPos_BasedGivenDist(
        int Pid, float dist, float offset, ref Vector3 curPos, ref Vector3 prevWaypointPos, ref Vector3 nextWaypointPos)
    {
        // If there is no point at this distance, all three ref arguments keep the values that the
        // caller gave them.
        if (streetMap.FindCenterLinePoint(Pid, dist) is not var (point, start, end)) return;
        // The point and the waypoint before it are moved by the same vector, so the line between
        // them keeps its direction.
        Vector3 aside = GetRightDirection(point - start) * offset;
        (curPos, prevWaypointPos) = (point + aside, start + aside);
        // The waypoint ahead is moved at right angles to the remaining stretch from the point to
        // the end, so its direction is worked out separately.
        nextWaypointPos = end + GetRightDirection(end - point) * offset;
    }

    /// <summary>
    /// Returns a turn around the Z axis only. The angle to refForward has no sign of its own, so
    /// the side is taken from the cross product with refUp.
    /// </summary>
    public static Vector3 findRotationSample(Vector3 pos, Vector3 prevpos, Vector3 refForward, Vector3 refUp)
    {
        Vector3 direction = (pos - prevpos).Normalized();
        float angle = direction.AngleTo(refForward);
        // With refUp (0, 1, 0) and refForward (0, 0, 1), the direction (1, 0, 0) has a cross
        // product with Z = 1 and gives a positive quarter turn, while (-1, 0, 0) has Z = -1 and
        // gives a negative one. Straight ahead and straight back have Z = 0 and count as positive.
        return new(0, 0, Vector3.Cross(direction, refUp).Z >= 0 ? angle : -angle);
    }

    /// <summary>
    /// Returns the four lower corners of a box around its centre, with the length along X and the
    /// width along Z. For the centre (0, 1, 0), width 2, height 2 and length 4, they are (-2, 0,
    /// -1), (-2, 0, 1), (2, 0, -1) and (2, 0, 1). They come in pairs by X, not in order around the
    /// edge.
    /// </summary>
    public static Vector3[] GetBounds(Vector3 pos, float wid, float height, float len)
    {
        float y = pos.Y - height / 2;
        return
        [
            new(pos.X - len / 2, y, pos.Z - wid / 2), new(pos.X - len / 2, y, pos.Z + wid / 2),
            new(pos.X + len / 2, y, pos.Z - wid / 2), new(pos.X + len / 2, y, pos.Z + wid / 2),
        ];
    }

    /// <summary>
    /// Maps a position on the screen to a range from -1 to 1 with 0 in the middle. On a screen of
    /// 320 by 480, (240, 120) becomes (0.5, -0.5). The depth is dropped, and both sizes must be
    /// greater than 0.
    /// </summary>
    public static Vector3 DeviceCoordinatesToGraphCoordinates(Vector3 deviceCoorinates, float devicewidth, float deviceHeight) =>
        new(2 * deviceCoorinates.X / devicewidth - 1, 2 * deviceCoorinates.Y / deviceHeight - 1, 0);

    public float GetAnimSpeedBasedNormalizeTime(int HumanAnimationState, float fNorTime)
    {
        // Times above 1 count as 1. Halves go to the even number, so 0.25 gives 2.5 and then 2.
        int tenth = (int)MathF.Round(Math.Min(fNorTime, 1) * 10, MidpointRounding.ToEven);
        string curve = AnimationCurvesSpeed[HumanAnimationState];
        // The state has to be a valid index, but its curve may be empty.
        if (curve.Length == 0) curve = AnimationCurvesSpeed[0];
        // The tenth n selects the nth factor, and 0 shares the first one with 1. For the curve
        // that starts with 1, 1, 0.9, a time of 0.34 gives tenth 3 and the factor 0.9. The factors
        // are written with a decimal point, so they are parsed without regard to the language of
        // the device.
        return float.Parse(curve.Split('~')[Math.Max(tenth - 1, 0)], CultureInfo.InvariantCulture);
    }

    // ---- run/StreetModels.cs

    public ref SceneObject[] pStreets => ref Placer.StreetModels.StreetObjects;
    public ref SceneObject[,] pStreetJoints => ref Placer.StreetModels.Junctions;
    public void Load_StreetReferences() => Placer.StreetModels.Load();
    public void Disable_Enable_All_Streets(bool flag) => Placer.StreetModels.SetAllVisible(flag);
    public void CameraStart_StreetSetup() => Placer.StreetModels.ShowHome();
    public void ShowGiven_Streets(int pathid, bool rev, bool bStratightNeeded, bool forceDisable) =>
        Placer.StreetModels.ShowStreetsAround(pathid, rev, bStratightNeeded, forceDisable);

    public void Disable_Enable_All_Streets_Modified(bool flag, int pathid, bool rev, bool forceDisable)
    {
        // Showing works on the junctions and needs no street. Hiding needs pathid and rev to know
        // which streets to keep. forceDisable applies to both.
        if (flag) Placer.StreetModels.ShowJunctions(clearsAlleys: forceDisable);
        else Placer.StreetModels.HideOthers(pathid, rev, forceDisable);
    }

    public void EnableStreet(int pathid, bool canplace) => Placer.StreetModels.Show(pathid, canplace);
    public void Show_AdjStreets(int pathid, bool rev) => Placer.StreetModels.ShowSideStreets(pathid, rev);

    /// <summary>While the hero is in an alley, pauses or continues the people who pass boxes there.</summary>
    public void PauseSingleLaneAnimation(bool canPause)
    {
        // Outside an alley, neither pausing nor continuing has an effect, so people paused in an
        // alley have to be continued before the hero leaves it.
        if (!IsInAlley) return;
        // Only direct children of visible streets are checked for the tag, but the animators are
        // then searched for deeper down.
        foreach (SceneObject carrier in pStreets.Where(static street => street.IsVisible).SelectMany(static street => street.Children))
            if (carrier.Tag == Constants.PorterTag)
                foreach (Animator passer in carrier.FindAllInChildren<Animator>()) passer.IsPaused = canPause;
    }

    // ---- run/RunnerPath.cs

    public int[] pointCount { get => WaypointCounts; set { } }
    /// <summary>
    /// The empty setter lets code assign an array without an effect, because the street map owns
    /// the widths. The same holds for the other properties here with an empty setter.
    /// </summary>
    public float[] pathWidth { get => streetMap.StreetWidths; set { } }
    public float[] pathLength { get => StreetLengths; set { } }
    /// <summary>
    /// The cast through object lets the runtime treat the array of enum values as an array of int.
    /// It is the same array and not a copy. This works only as long as the enum is based on int.
    /// </summary>
    public int[] pathLocation { get => (int[])(object)LocationTypes; set { } }
    public int[] path_Shape_Type { get => (int[])(object)streetMap.StreetShapes; set { } }

    /// <summary>The next street by street index and <see cref="Side"/>, or -1.</summary>
    public int[,] nAdjPaths_Frwd { get => field ??= FindNextStreets(isReversed: false); set; }
    /// <summary>
    /// The table is built at the first read and then kept, unless a caller assigns another one.
    /// That suffices because closed gates aren't part of it: getAdjPathID checks them at each call.
    /// </summary>
    public int[,] nAdjPaths_Rev { get => field ??= FindNextStreets(isReversed: true); set; }

    /// <summary>
    /// Asks the map for each street and side and keeps just the index of the next street. The entry
    /// waypoint and the other values are available from findPathBasedInput.
    /// </summary>
    private int[,] FindNextStreets(bool isReversed)
    {
        int[,] nextStreets = new int[streetMap.StreetLines.Length, Side.Count];
        for (int street = 0; street < streetMap.StreetLines.Length; street++)
            for (int side = 0; side < Side.Count; side++) nextStreets[street, side] = streetMap.GetNextStreet(street, isReversed, side).StreetIndex;
        return nextStreets;
    }

    /// <summary>The runner's street. It is null until he has entered one.</summary>
    public StreetLine? pathContainer
    {
        // An index of 0 could mean the first street or no street yet, so the number of passed
        // waypoints decides.
        get => PassedWaypointCount > 0 ? streetMap.StreetLines[CurrentStreetIndex] : null;
        // A line that isn't in the map, or null, has the position -1 and so selects street 0. Only
        // the index changes here: waypoint, distance and direction stay, and the getter still
        // returns null if no waypoint has been passed.
        set => currentStreetIndex = Math.Max(0, Array.IndexOf(streetMap.StreetLines, value));
    }

    public ref int currentPathIndex => ref currentStreetIndex;
    public ref bool bTraverseReverse => ref isReversed;
    public ref float fDistFrmStrtPnt => ref distanceOnStreet;
    public ref int currentPoint => ref waypointNumber;
    /// <summary>
    /// Shares its field with currentPoint, so a write to either changes both.
    /// </summary>
    public ref int nStartPoint => ref waypointNumber;
    public ref int noOfTargetReached => ref passedWaypointCount;
    public ref bool bTargetReached => ref hasPassedWaypoint;
    public ref bool bTotalTarReached => ref hasReachedStreetEnd;
    public ref bool bMovingFinishdInPath => ref isInJunction;
    /// <summary>
    /// Each of these four setters replaces one control point of the current curve and keeps the
    /// other three.
    /// </summary>
    public Vector3 _prevPos { get => CurrentCurve.PreviousPoint; set => currentCurve = CurrentCurve with { PreviousPoint = value }; }
    public Vector3 _curPos { get => CurrentCurve.Start; set => currentCurve = CurrentCurve with { Start = value }; }
    public Vector3 _nextPos { get => CurrentCurve.End; set => currentCurve = CurrentCurve with { End = value }; }
    public Vector3 _nextToTarPos { get => CurrentCurve.NextPoint; set => currentCurve = CurrentCurve with { NextPoint = value }; }
    public ref int prevPathIndex => ref previousStreetIndex;
    public ref bool bTravRevFrPrevPath => ref wasPreviousStreetReversed;

    /// <summary>The index of the street that the runner has left, and of the last waypoint that he has passed there.</summary>
    public int[,] prevPathID_LastPointID { get => GetWaypointBeforeEnd(0); set { } }
    public int[,] prevPathID_BeforeLastPointID { get => GetWaypointBeforeEnd(1); set { } }

    /// <summary>
    /// Counts back from the end at which the runner left. On a street with 12 waypoints, count 0
    /// gives waypoint 11 and count 1 gives 10. In reverse direction he leaves at the start, so they
    /// give 0 and 1. Without a previous street, both numbers are 0.
    /// </summary>
    private int[,] GetWaypointBeforeEnd(int count) => PreviousStreetIndex < 0 ? new int[1, 2]
        : new[,] { { PreviousStreetIndex, WasPreviousStreetReversed ? count : WaypointCounts[PreviousStreetIndex] - 1 - count } };

    public ref List<int> nAdjpathToCurPath => ref junctionStreetIndices;
    public ref int nGameStrtPath => ref startStreetIndex;
    public ref int nGameStrtPoint => ref startWaypointNumber;
    public ref float fGameStrtDist => ref startDistance;
    public ref float fTotDistTraveled => ref distanceRun;
    public float fTotalOffsetDeviation = Lane.Right;
    public float fCenterOffset = Lane.Middle;
    public ref float speed => ref Speed;
    /// <summary>
    /// Picks one part of a name that is divided by underscores, counting from 0: field 1 of
    /// "a_12_7" is "12". The name must have that many parts.
    /// </summary>
    public static string getCurPathIdx_Width(string name, int field) => name.Split('_')[field];

    /// <summary>Returns the length of a line through the first waypoints.</summary>
    public static float TotPathDistance(Vector3[] waypoints, int count)
    {
        // Adds up the straight segments between neighbours. For (0, 0, 0), (3, 0, 0) and (3, 0,
        // 4), a count of 3 gives 3 + 4 = 7 and a count of 2 gives 3. With 0 or 1 there is no
        // segment, so the length is 0. The count must not exceed the array's length.
        float length = 0;
        for (int i = 1; i < count; i++) length += Vector3.Distance(waypoints[i - 1], waypoints[i]);
        return length;
    }

    /// <summary>Does nothing, because the next streets never change.</summary>
    public void store_AdjPaths_Det() { }

    /// <summary>Returns the five values of <see cref="NextStreet"/> and a 0.</summary>
    public int[] findPathBasedInput(int pid, bool travRev, int side)
    {
        (int street, int entry, int second, int third, int candidates) = streetMap.GetNextStreet(pid, travRev, side);
        return [street, entry, second, third, candidates, 0];
    }

    public int getAdjPathID(int pathIdx, bool travRev, int side)
    {
        int nextStreetIndex = (travRev ? nAdjPaths_Rev : nAdjPaths_Frwd)[pathIdx, side];
        // An alley counts as no street while any gate is closed, so callers get the same -1 as for
        // a side without a street.
        return StreetMap.IsAlley(nextStreetIndex) && IsAnyGateClosed ? -1 : nextStreetIndex;
    }

    public void PathInit(int pathID, int curPoint) => EnterStreet(pathID, curPoint);
    /// <summary>
    /// Here the caller sets the direction, while PathInit leaves it to EnterStreet.
    /// </summary>
    public void PathInitWithParam(int pathID, int curPoint, bool rev) => EnterStreetInDirection(pathID, curPoint, rev);
    /// <summary>
    /// Goes through the setter of pathContainer, so it changes the street index and nothing else.
    /// </summary>
    public void SetPath(StreetLine newPath) => pathContainer = newPath;

    public float[,,] pointPos => streetMap.WaypointCoordinates;
    public Vector3[]? waypoints => pathContainer?.Waypoints;
    public float fMinPathIdx => currentStreetIndex;
    /// <summary>
    /// In reverse direction, this is the number of waypoints, one more than the last index: 12 on a
    /// street with 12 waypoints.
    /// </summary>
    public float fMinPathCurPntIdx => IsReversed ? WaypointCounts[CurrentStreetIndex] : 0;
    public Vector3 _prevPathEndPos, _prevPath_BeforeEndPos;
    /// <summary>
    /// Only the hero's path has the size of the real screen. Other runners get a fixed 320 by 480.
    /// </summary>
    public float fDeviceWidth => IsHero ? Screen.Width : 320;
    public float fDeviceHeight => IsHero ? Screen.Height : 480;

    /// <summary>
    /// In a junction, the curve leads to the waypoint at which the runner enters the next street,
    /// and otherwise to the next one on his own street.
    /// </summary>
    internal int CurveEndWaypointIndex => IsInJunction ? EntryWaypointIndex : NextWaypointIndex;

    public float animPointX => Place.X;
    public float animPointY => Place.Y;
    public float animPointZ => Place.Z;
    /// <summary>
    /// Only the hero and the robber have a known place on the centre line. Other runners get (0, 0,
    /// 0).
    /// </summary>
    private Vector3 Place => IsHero ? Hero.Runner.CenterLinePoint : IsRobber ? Hero.Current.Robber.Runner.CenterLinePoint : default;

    private static Hero Hero => GameView.Hero;
    /// <summary>
    /// Before there is a hero, this is false for each path instead of failing.
    /// </summary>
    private bool IsHero => this == Hero?.HeroPath;
    private bool IsRobber => this == Hero.Current.Robber.Path;

    // In a chase, the speed of the hero depends on the data of the robber.
    private HeroProfile? HeroRecord => IsHero || IsRobber ? Hero.Characters.Profiles.ElementAtOrDefault(Hero.Characters.CurrentIndex) : null;
    /// <summary>
    /// The hero's path gets the robber's record only in a chase whose run has started. An index
    /// outside the list, such as -1, gives null, so the properties below fall back on other values.
    /// </summary>
    private RobberProfile? RobberRecord =>
        IsRobber || IsHero && Hero.IsInChase && Hero.HasRunStarted ? Hero.Robbers.Profiles.ElementAtOrDefault(Hero.RobberIndex) : null;

    public float setSpeed => IsRobber ? BaseSpeed : 3.5f;
    public float PrevSpeed => Speed;
    public float PrevMaxSpeed => MaxSpeed;
    public float prevBaseSpeed => IsHero ? BaseSpeed : 0;
    /// <summary>
    /// In a started chase, the robber's minimum applies to the hero. The robber's own path gets the
    /// hero's minimum, because the first part is skipped for it. For other runners both records are
    /// null and the result is 0.
    /// </summary>
    public float MinSpeed => (IsHero ? RobberRecord?.MinSpeed : null) ?? HeroRecord?.MinSpeed ?? 0;
    /// <summary>
    /// The robber's factor comes first for both of them, so the hero speeds up by it in a chase and
    /// by his own otherwise.
    /// </summary>
    public float SpeedAccelerationFactor => RobberRecord?.AccelerationFactor ?? HeroRecord?.AccelerationFactor ?? 0;
    /// <summary>
    /// Here the two records aren't mixed: each runner gets the proportion from his own.
    /// </summary>
    public float prevSpeedProportion => (IsRobber ? RobberRecord?.PreviousSpeedProportion : HeroRecord?.PreviousSpeedProportion) ?? 0;
    public float Stamina => IsHero ? HeroRecord?.Stamina ?? 0 : 0;

    public float EnergyReductionValue, EnergyIncreasingTotValue;
    /// <summary>
    /// Each read creates a new array, so a change to an element isn't kept. Other runners get five
    /// zeros.
    /// </summary>
    public int[] EnergyLevelsArr => IsRobber ? [90, 70, 50, 25, 0] : new int[5];
    public int[] EnergyPickingProbArr = new int[5];
    public double dEnergyIncValWhenNotVisibleToHero => IsRobber ? RobberRecord?.EnergyGainOutOfSight ?? 0 : 0;
    public double dEnergyIncreasingStrtTime => IsRobber ? Hero.CurrentRun.StartTime : 0;
    public bool bIncraseSpeed_SplPower;
    public double dIncreaseSpdStrtTime;
    public double dIncreaseSpdTotTime => IsRobber ? 5 : 0;

    // ---- rules/Energy.cs, HeroEnergy.cs, HeroSpeed.cs, characters/RobberPace.cs, RobberTraps.cs

    // The values of a runner who is neither the hero nor the robber.
    private Energy ownEnergy = Energy.Full;
    private float ownEnergyLoss, ownMinLossPerHit, ownMaxLossPerHit, ownHitDamage, ownReferenceSpeed, ownPullDownDistance;

    private ref Energy Energy
    {
        get
        {
            // Returns the live value and not a copy, so that the setters below change the meter of
            // the hero or robber himself.
            if (IsHero) return ref Hero.Energy.EnergyState;
            if (IsRobber) return ref Hero.Current.Robber.Pace.EnergyState;
            return ref ownEnergy;
        }
    }

    /// <summary>
    /// Replaces the whole value with a copy that differs in one field. The start, the target and
    /// the progress of a running change stay, so a caller who wants another level to last has to
    /// adjust those too.
    /// </summary>
    public float nEnergyMeter { get => Energy.Level; set => Energy = Energy with { Level = value }; }
    public float nEnergyMeterPrev { get => Energy.StartLevel; set => Energy = Energy with { StartLevel = value }; }
    public float nEnergyMeterNext { get => Energy.TargetLevel; set => Energy = Energy with { TargetLevel = value }; }
    public bool bEnergyMeterChangesinBezier { get => Energy.IsChanging; set => Energy = Energy with { IsChanging = value }; }
    public float fTimeForEnergyMeterChanges { get => Energy.ChangeProgress; set => Energy = Energy with { ChangeProgress = value }; }

    public ref float EnergyDeAcceleratorFactorPerSecond
    {
        get
        {
            // The robber has to be checked first, because HeroRecord isn't limited to the hero's
            // path. In the other order, the robber would get the hero's loss.
            if (IsRobber) return ref Hero.Current.Robber.Pace.EnergyLossPerSecondState;
            if (HeroRecord is { } hero) return ref hero.EnergyLossPerSecond;
            return ref ownEnergyLoss;
        }
    }

    public ref float EnergyDecMinVal
    {
        get
        {
            // The reference goes into the profile, so a write changes it for later hits too. A
            // robber without a record falls through to the runner's own field.
            if (IsRobber && RobberRecord is { } robber) return ref robber.MinEnergyLossPerHit;
            if (IsHero && HeroRecord is { } hero) return ref hero.MinEnergyChange;
            return ref ownMinLossPerHit;
        }
    }

    public ref float EnergyDecMaxVal
    {
        get
        {
            if (IsRobber && RobberRecord is { } robber) return ref robber.MaxEnergyLossPerHit;
            if (IsHero && HeroRecord is { } hero) return ref hero.MaxEnergyChange;
            return ref ownMaxLossPerHit;
        }
    }

    public ref float DamageValue
    {
        get
        {
            // Only the hero's power comes from a profile. The robber and other runners use a field
            // of this path.
            if (IsHero && HeroRecord is { } hero) return ref hero.DamagePower;
            return ref ownHitDamage;
        }
    }

    public ref float Ref_BaseSpeed
    {
        get
        {
            // A write for the hero changes the reference speed that his speed calculation holds.
            if (IsHero) return ref Hero.Speed.ReferenceSpeedState;
            return ref ownReferenceSpeed;
        }
    }

    /// <summary>How far the robber had run when he last pushed an object into the hero's way. For the hero, when the robber was caught.</summary>
    public ref float obj_push_point_dist
    {
        get
        {
            // The robber's value is kept by his traps, where a write to it takes effect as well.
            if (IsRobber) return ref Hero.Current.Robber.Traps.DistanceRunAtLastPullDown;
            // While the screen for a caught robber is shown, each read copies how far he has run,
            // or 0 without a path. Afterwards the last copy remains, so it has to be read at least
            // once during that screen.
            if (IsHero && GameView.CurrentScreen == GameScreen.RobberCaught) ownPullDownDistance = Hero.Robber.Path?.DistanceRun ?? 0;
            return ref ownPullDownDistance;
        }
    }

    // ---- run/StreetMap.cs, Side.cs

    public float fMinAngle = 9999; // how far the next street deviates from the wanted direction, in degrees

    /// <summary>
    /// Puts a runner at the end of a street on the next street on the wanted <see cref="Side"/>. Returns false if there is no street on this side.
    /// </summary>
    public bool findNearstPath(int curPathID, Vector3 prevPos, Vector3 endPos, int userIp, bool canCheck)
    {
        // Anything other than left or right counts as straight on, so no input number is rejected.
        int side = userIp is Side.Left or Side.Right ? userIp : Side.Straight;
        // The side may change here, and the checks below use the new one. A left turn from street
        // 32 in forward direction becomes straight on, so the limit of 10 degrees applies to it.
        if (StreetMap.IsAlley(curPathID)) side = GetMapSideInAlley(curPathID, side, IsReversed);

        (NextStreet nextStreet, fMinAngle) = streetMap.FindStreetInDirection(curPathID, prevPos, endPos, side);
        // Turns may deviate by any angle, but straight on allows at most 10 degrees: 10 passes and
        // 12 fails. On failure the runner stays on his street, while fMinAngle already holds the
        // new value.
        if (!nextStreet.Exists || side == Side.Straight && fMinAngle > 10) return false;

        EnterStreet(nextStreet.StreetIndex, nextStreet.EntryNumber);
        // Happens only after the runner has entered the new street, so a failed attempt doesn't
        // postpone anything.
        if (canCheck) Filler.PostponeNextHealthItem();
        return true;
    }

    // At some corners of alleys, the street map counts a turn to the left or right as straight on.
    private static int GetMapSideInAlley(int streetIndex, int side, bool isReversed) => (side, streetIndex, isReversed) switch
    {
        (Side.Left, 32 or 38 or 41, false) or (Side.Left, 36 or 44 or 49, true) => Side.Straight,
        (Side.Right, 31 or 39 or 46 or 48, false) or (Side.Right, 34 or 42, true) => Side.Straight,
        _ => side,
    };

    // ---- run/RunnerPath.PointsAhead.cs

    /// <summary>Returns the point at a distance beyond a waypoint. If it is exactly on a waypoint, it belongs to the next segment.</summary>
    public Vector3[] PositionBasedGivenDistBw2Points(int curPathID, int StartingPosID, float GivenDistance, bool TraverseReverse, int side) =>
        FindPoint(curPathID, StartingPosID, GivenDistance, TraverseReverse, side, stopsAtWaypoint: false).GetValueOrDefault().ToArray();

    /// <summary>Returns the target point of a ball or bottle. If it is exactly on a waypoint, it belongs to the segment before it.</summary>
    public Vector3[] TarPosFindngfrKickThrowObjBasedDist(int curPathID, int StartingPosID, float GivenDistance, bool TraverseReverse, int side) =>
        FindThrowTarget(curPathID, StartingPosID, GivenDistance, TraverseReverse, side).ToArray();

    /// <summary>
    /// Returns the point on the streets ahead at which the camera looks, and whether it is between two streets.
    /// In reverse direction, the calculation starts one waypoint before the given one.
    /// </summary>
    public Vector3[] findPos_FrmGivenDatas(
        int given_PathID, int given_StartPointID, float given_DistFrmStartPoint, bool given_TraverseReverse,
        ref bool bMovingBtwPaths, int given_direction) =>
        FindCameraTarget(given_PathID, given_StartPointID, given_DistFrmStartPoint, given_TraverseReverse, out bMovingBtwPaths, given_direction)
            .GetValueOrDefault().ToArray();
}

/// <summary>
/// Puts a point ahead into the fixed order that callers of the three methods above read by index: 0
/// is the point, and 2 and 3 are the ends of its curve, as _curPos and _nextPos are for the current
/// one.
/// </summary>
internal static class PointsAhead
{
    /// <summary>Returns the point, followed by the four control points of its curve.</summary>
    internal static Vector3[] ToArray(this PointAhead ahead) =>
        [ahead.Point, ahead.Curve.PreviousPoint, ahead.Curve.Start, ahead.Curve.End, ahead.Curve.NextPoint];
}
