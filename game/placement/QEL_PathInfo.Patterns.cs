namespace Game;

// Places patterns: small layouts of objects that were made by designers.
public sealed partial class QEL_PathInfo
{
    public QEL_PatternDataLoading pQEL_PatternDataLoading = null!;

    /// <summary>
    /// A row for each placed pattern: index of its street, number of the pattern, length, start, end, ID of the ball, bottle or health item
    /// that comes with it, and how far the hero will have run at this object and at the last one of its kind. Unused rows contain −1.
    /// </summary>
    public int[,] nPatternPlacementDetails = new int[10, 8];

    public int nPatternPlacedCount;

    private void clearPatterns()
    {
        nPatternPlacedCount = 0;
        nPatternPlacementDetails = new int[10, 8];
        for (int i = 0; i < nPatternPlacementDetails.Length; i++) nPatternPlacementDetails[i / 8, i % 8] = -1;
    }

    internal void addPattern(ReadOnlySpan<int> row)
    {
        int[,] table = nPatternPlacementDetails;
        if (nPatternPlacedCount == table.GetLength(0))
        {
            nPatternPlacementDetails = new int[2 * table.GetLength(0), 8];
            Array.Copy(table, nPatternPlacementDetails, table.Length);
        }
        for (int column = 0; column < row.Length; column++) nPatternPlacementDetails[nPatternPlacedCount, column] = row[column];
        nPatternPlacedCount++;
    }

    /// <summary>Returns a parameter of a pattern, as it is stated in the file of the patterns.</summary>
    private int PatternNumber(int pattern, PatternDetails parameter) => pQEL_PatternDataLoading.nPatternParams[pattern][(int)parameter];

    private PatternChoice Patterns => new(
        pQEL_PatternDataLoading.nPatternParams, pQEL_PatternDataLoading.nPatternDatas,
        QEL_GameView.pHero.Kind, QEL_GameView.bChooseMissionBasedBottleType, RandomStreams.Objects);

    public int patternIDselectionMethod(int pathid, bool isStartPath) => Patterns.Choose(path_Shape_Type[pathid], isStartPath);

    /// <summary>Fills the street on which a run begins, ahead of the hero.</summary>
    public void placingObjAtStartPah(int pathID)
    {
        nPatternPlacedCount = 0;
        float length = pathLength[pathID];
        int position = bTraverseReverse ? 5 : (int)MathF.Ceiling(fGameStrtDist + 5);
        float end = length - (bTraverseReverse ? MathF.Ceiling(length - fGameStrtDist + 6) : 3);
        while (position < end)
        {
            int pattern = patternIDselectionMethod(pathID, true);
            int gap = PatternNumber(pattern, PatternDetails.PD_MinDistBtwPatterns);
            int patternLength = PatternNumber(pattern, PatternDetails.PD_MaxDist);
            int patternStart = position + gap + 3, patternEnd = patternStart + patternLength;
            if (patternEnd < end) addPattern([pathID, pattern, patternLength, patternStart, patternEnd, 0, 0, 0]);
            position = patternEnd + gap + 2;
        }
        pObj.objFrDraw.Clear();
        QEL_ObjPlacing.objDestruction();
        patternBasedDynamicObjPlacement();
        QEL_ObjPlacing.objPlaceAtRuntime(ref pObj.objFrDraw);
        updateNearbyObjects(pathID);
    }

    /// <summary>Creates the records of the objects in the placed patterns.</summary>
    public void patternBasedDynamicObjPlacement()
    {
        RunKind run = QEL_GameView.pHero.Kind;
        for (int row = 0; row < nPatternPlacedCount; row++)
        {
            int[,] table = nPatternPlacementDetails;
            int street = table[row, 0], number = table[row, 1];
            bool hasBalls = run.HasThrowables(ChallengesTypes.CT_Kick) && street is not (4 or StreetMap.HomeStreet);
            var pattern = new Pattern(
                number, pQEL_PatternDataLoading.nPatternDatas[number],
                table[row, 2], table[row, 3], table[row, 4], table[row, 5]);
            foreach ((int cell, int laneIndex, float distance) in pattern.GetCells(hasBalls, run.HasHealthItems, RandomStreams.Objects))
            {
                bool isMark = cell is > 9 and < 100;
                if (isMark) pObj.patternBasedTrapItemsDetails.Add(new(cell, street, distance, laneIndex));
                else if (cell is > 99 and < 1000) placeCell(cell, street, laneIndex, distance);
            }
        }
    }

    private void placeCell(int id, int street, int lane, float distance)
    {
        ObjectTableRow thing =
            ObjectTable.Current.Find(id) ?? throw new InvalidDataException($"Info/Patterns: no object has the number {id}");
        bool power = thing.Kind == Collision_Based_Anim_Type.Collision_Type_SpcialObj;
        float offset = patternBasedOffsetSel((int)thing.Kind, thing.Length, street, lane);
        if (power) offset = offset_Adjustment_fr_Splpowers(offset, street, distance);

        QEL_ObjInfo record = thing.CreateRecord(
            street, distance, offset, ObjectPose(street, distance, offset), thing.Gap, (float)RunProgress.Now);
        if (thing.Kind == Collision_Based_Anim_Type.Collision_Type_Vehicle)
        {
            record.fMinDstBwObj = 3;
            record.fLifeTime = 5;
        }
        (power ? pObj.splPowersObj_PlacedDetails : pObj.objFrDraw).Add(record);
    }

    /// <summary>Returns the lane offset of an object in a pattern. In a side lane, its outer edge is as far out as its kind allows.</summary>
    /// <param name="offsetPatternID">The index of the lane: 0 left, 1 middle, 2 right.</param>
    public float patternBasedOffsetSel(int Objtyp, float objLen, int pId, int offsetPatternID)
    {
        int side = offsetPatternID switch { 0 => -1, 2 => 1, _ => 0 };
        return (Collision_Based_Anim_Type)Objtyp switch
        {
            Collision_Based_Anim_Type.Collision_Type_SpcialObj or (Collision_Based_Anim_Type)(-1) => side * fTotalOffsetDeviation,
            Collision_Based_Anim_Type.Collision_Type_Kick => Inwards(fTotalOffsetDeviation + 0.15f),
            Collision_Based_Anim_Type.Collision_Type_Throw => Inwards(fTotalOffsetDeviation + 0.1f),
            _ => Inwards(pathWidth[pId] * 0.35f),
        };

        float Inwards(float reach) => side * (reach - objLen / 2);
    }
}
