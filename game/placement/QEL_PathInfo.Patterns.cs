namespace Game;

// Places patterns: small layouts of objects that were made by designers.
public sealed partial class QEL_PathInfo
{
    public QEL_PatternDataLoading pQEL_PatternDataLoading = null!;

    /// <summary>
    /// A row for each placed pattern. The columns are street index, pattern number, length, start, end, ID of the additional object, and how far the
    /// hero will have run at this object and at the previous one of its kind. Unused rows contain −1.
    /// </summary>
    public int[,] nPatternPlacementDetails = new int[10, 8];

    public int nPatternPlacedCount;

    private void ClearPlacedPatterns()
    {
        nPatternPlacedCount = 0;
        nPatternPlacementDetails = new int[10, 8];
        for (int cellIndex = 0; cellIndex < nPatternPlacementDetails.Length; cellIndex++) nPatternPlacementDetails[cellIndex / 8, cellIndex % 8] = -1;
    }

    internal void AddPlacedPattern(ReadOnlySpan<int> patternData)
    {
        int[,] oldTable = nPatternPlacementDetails;
        if (nPatternPlacedCount == oldTable.GetLength(0))
        {
            nPatternPlacementDetails = new int[2 * oldTable.GetLength(0), 8];
            Array.Copy(oldTable, nPatternPlacementDetails, oldTable.Length);
        }
        for (int column = 0; column < patternData.Length; column++) nPatternPlacementDetails[nPatternPlacedCount, column] = patternData[column];
        nPatternPlacedCount++;
    }

    /// <summary>Returns a parameter of a pattern from the pattern file.</summary>
    private int GetPatternParameter(int patternNumber, PatternDetails parameter) => pQEL_PatternDataLoading.nPatternParams[patternNumber][(int)parameter];

    private PatternChoice PatternChoice => new(
        pQEL_PatternDataLoading.nPatternParams, pQEL_PatternDataLoading.nPatternDatas,
        QEL_GameView.pHero.CurrentRunKind, QEL_GameView.bChooseMissionBasedBottleType, RandomStreams.StreetObjects);

    public int patternIDselectionMethod(int pathid, bool isStartPath) => PatternChoice.ChoosePatternNumber(path_Shape_Type[pathid], isStartPath);

    /// <summary>Places objects ahead of the hero on the first street of a run.</summary>
    public void placingObjAtStartPah(int pathID)
    {
        nPatternPlacedCount = 0;
        float streetLength = pathLength[pathID];
        int distance = bTraverseReverse ? 5 : (int)MathF.Ceiling(fGameStrtDist + 5);
        float maxDistance = streetLength - (bTraverseReverse ? MathF.Ceiling(streetLength - fGameStrtDist + 6) : 3);
        while (distance < maxDistance)
        {
            int patternNumber = patternIDselectionMethod(pathID, true);
            int gap = GetPatternParameter(patternNumber, PatternDetails.PD_MinDistBtwPatterns);
            int patternLength = GetPatternParameter(patternNumber, PatternDetails.PD_MaxDist);
            int patternStart = distance + gap + 3, patternEnd = patternStart + patternLength;
            if (patternEnd < maxDistance) AddPlacedPattern([pathID, patternNumber, patternLength, patternStart, patternEnd, 0, 0, 0]);
            distance = patternEnd + gap + 2;
        }
        pObj.objFrDraw.Clear();
        QEL_ObjPlacing.objDestruction();
        patternBasedDynamicObjPlacement();
        QEL_ObjPlacing.objPlaceAtRuntime(ref pObj.objFrDraw);
        UpdateNearbyObjects(pathID);
    }

    /// <summary>Creates the objects of the placed patterns.</summary>
    public void patternBasedDynamicObjPlacement()
    {
        RunKind run = QEL_GameView.pHero.CurrentRunKind;
        for (int patternRow = 0; patternRow < nPatternPlacedCount; patternRow++)
        {
            int[,] placedPatterns = nPatternPlacementDetails;
            int streetIndex = placedPatterns[patternRow, 0], patternNumber = placedPatterns[patternRow, 1];
            bool hasBalls = run.HasThrowables(ChallengesTypes.CT_Kick) && streetIndex is not (4 or StreetMap.HomeStreetIndex);
            var pattern = new Pattern(
                patternNumber, pQEL_PatternDataLoading.nPatternDatas[patternNumber],
                placedPatterns[patternRow, 2], placedPatterns[patternRow, 3], placedPatterns[patternRow, 4], placedPatterns[patternRow, 5]);
            foreach ((int cell, int laneIndex, float distance) in pattern.GetCells(hasBalls, run.HasHealthItems, RandomStreams.StreetObjects))
            {
                bool isMark = cell is > 9 and < 100;
                if (isMark) pObj.patternBasedTrapItemsDetails.Add(new(cell, streetIndex, distance, laneIndex));
                else if (cell is > 99 and < 1000) PlacePatternObject(cell, streetIndex, laneIndex, distance);
            }
        }
    }

    private void PlacePatternObject(int objectId, int streetIndex, int laneIndex, float distance)
    {
        ObjectTableRow tableRow =
            ObjectTable.Current.FindById(objectId) ?? throw new InvalidDataException($"Info/Patterns: no object has the number {objectId}");
        bool isPowerUp = tableRow.Kind == Collision_Based_Anim_Type.Collision_Type_SpcialObj;
        float laneOffset = patternBasedOffsetSel((int)tableRow.Kind, tableRow.SizeAcrossStreet, streetIndex, laneIndex);
        if (isPowerUp) laneOffset = offset_Adjustment_fr_Splpowers(laneOffset, streetIndex, distance);

        QEL_ObjInfo streetObject = CreateStreetObject(tableRow, streetIndex, distance, laneOffset);
        if (tableRow.Kind == Collision_Based_Anim_Type.Collision_Type_Vehicle)
        {
            streetObject.fMinDstBwObj = 3;
            streetObject.fLifeTime = 5;
        }
        (isPowerUp ? pObj.splPowersObj_PlacedDetails : pObj.objFrDraw).Add(streetObject);
    }

    /// <summary>Returns the lane offset of an object in a pattern. In a side lane, it is as far out as this kind of object allows.</summary>
    /// <param name="offsetPatternID">The index of the lane: 0 left, 1 middle, 2 right.</param>
    public float patternBasedOffsetSel(int Objtyp, float objLen, int pId, int offsetPatternID)
    {
        int side = offsetPatternID switch { 0 => -1, 2 => 1, _ => 0 };
        var kind = (Collision_Based_Anim_Type)Objtyp;
        bool isPowerUpOrItem = kind is Collision_Based_Anim_Type.Collision_Type_SpcialObj or (Collision_Based_Anim_Type)QEL_ObjInfo.MissionItemType;
        return isPowerUpOrItem ? side * fTotalOffsetDeviation : LaneChooser.GetOuterLaneOffset(kind, objLen, pathWidth[pId], side);
    }
}
