namespace Game;

// Places patterns: small layouts of objects that were made by designers.
public sealed partial class QEL_PathInfo
{
    public QEL_PatternDataLoading PatternFile = null!;

    /// <summary>
    /// A row for each placed pattern. The columns are street index, pattern number, length, start, end, ID of the additional object, and how far the
    /// hero will have run at this object and at the previous one of its kind. Unused rows contain −1.
    /// </summary>
    public int[,] PlacedPatternTable = new int[10, 8];

    public int PlacedPatternCount;

    private void ClearPlacedPatterns()
    {
        PlacedPatternCount = 0;
        PlacedPatternTable = new int[10, 8];
        for (int cellIndex = 0; cellIndex < PlacedPatternTable.Length; cellIndex++) PlacedPatternTable[cellIndex / 8, cellIndex % 8] = -1;
    }

    internal void AddPlacedPattern(ReadOnlySpan<int> patternData)
    {
        int[,] oldTable = PlacedPatternTable;
        if (PlacedPatternCount == oldTable.GetLength(0))
        {
            PlacedPatternTable = new int[2 * oldTable.GetLength(0), 8];
            Array.Copy(oldTable, PlacedPatternTable, oldTable.Length);
        }
        for (int column = 0; column < patternData.Length; column++) PlacedPatternTable[PlacedPatternCount, column] = patternData[column];
        PlacedPatternCount++;
    }

    /// <summary>Returns a parameter of a pattern from the pattern file.</summary>
    private int GetPatternParameter(int patternNumber, PatternParameter parameter) => PatternFile.PatternParameters[patternNumber][(int)parameter];

    private PatternChoice PatternChoice => new(
        PatternFile.PatternParameters, PatternFile.PatternRows,
        QEL_GameView.Hero.CurrentRunKind, QEL_GameView.HasRequestedBottleKind, RandomStreams.StreetObjects);

    private int ChoosePatternNumber(int pathid, bool isStartPath) => PatternChoice.ChoosePatternNumber(StreetShapes[pathid], isStartPath);

    /// <summary>Places objects ahead of the hero on the first street of a run.</summary>
    internal void PlaceObjectsOnStartStreet(int pathID)
    {
        PlacedPatternCount = 0;
        float streetLength = StreetLengths[pathID];
        int distance = IsReversed ? 5 : (int)MathF.Ceiling(StartDistance + 5);
        float maxDistance = streetLength - (IsReversed ? MathF.Ceiling(streetLength - StartDistance + 6) : 3);
        while (distance < maxDistance)
        {
            int patternNumber = ChoosePatternNumber(pathID, true);
            int gap = GetPatternParameter(patternNumber, PatternParameter.MinGap);
            int patternLength = GetPatternParameter(patternNumber, PatternParameter.MaxLength);
            int patternStart = distance + gap + 3, patternEnd = patternStart + patternLength;
            if (patternEnd < maxDistance) AddPlacedPattern([pathID, patternNumber, patternLength, patternStart, patternEnd, 0, 0, 0]);
            distance = patternEnd + gap + 2;
        }
        PlacedObjects.Obstacles.Clear();
        QEL_ObjPlacing.HideObstacles();
        PlacePatternObjects();
        QEL_ObjPlacing.ShowObstacles(ref PlacedObjects.Obstacles);
        UpdateNearbyObjects(pathID);
    }

    /// <summary>Creates the objects of the placed patterns.</summary>
    private void PlacePatternObjects()
    {
        RunKind run = QEL_GameView.Hero.CurrentRunKind;
        for (int patternRow = 0; patternRow < PlacedPatternCount; patternRow++)
        {
            int[,] placedPatterns = PlacedPatternTable;
            int streetIndex = placedPatterns[patternRow, 0], patternNumber = placedPatterns[patternRow, 1];
            bool hasBalls = run.HasThrowables(ChallengeType.Kick) && streetIndex is not (4 or StreetMap.HomeStreetIndex);
            var pattern = new Pattern(
                patternNumber, PatternFile.PatternRows[patternNumber],
                placedPatterns[patternRow, 2], placedPatterns[patternRow, 3], placedPatterns[patternRow, 4], placedPatterns[patternRow, 5]);
            foreach ((int cell, int laneIndex, float distance) in pattern.GetCells(hasBalls, run.HasHealthItems, RandomStreams.StreetObjects))
            {
                bool isMark = cell is > 9 and < 100;
                if (isMark) PlacedObjects.PatternMarks.Add(new(cell, streetIndex, distance, laneIndex));
                else if (cell is > 99 and < 1000) PlacePatternObject(cell, streetIndex, laneIndex, distance);
            }
        }
    }

    private void PlacePatternObject(int objectId, int streetIndex, int laneIndex, float distance)
    {
        ObjectTableRow tableRow =
            ObjectTable.Current.FindById(objectId) ?? throw new InvalidDataException($"Info/Patterns: no object has the number {objectId}");
        bool isPowerUp = tableRow.Kind == StreetObjectKind.PowerUp;
        float laneOffset = GetPatternLaneOffset((int)tableRow.Kind, tableRow.SizeAcrossStreet, streetIndex, laneIndex);
        if (isPowerUp) laneOffset = GetLaneOffsetAvoidingItems(laneOffset, streetIndex, distance);

        QEL_ObjInfo streetObject = CreateStreetObject(tableRow, streetIndex, distance, laneOffset);
        if (tableRow.Kind == StreetObjectKind.Vehicle)
        {
            streetObject.MinGap = 3;
            streetObject.MinLifetimeSeconds = 5;
        }
        (isPowerUp ? PlacedObjects.PowerUps : PlacedObjects.Obstacles).Add(streetObject);
    }

    /// <summary>Returns the lane offset of an object in a pattern. In a side lane, it is as far out as this kind of object allows.</summary>
    /// <param name="offsetPatternID">The index of the lane: 0 left, 1 middle, 2 right.</param>
    private float GetPatternLaneOffset(int Objtyp, float objLen, int pId, int offsetPatternID)
    {
        int side = offsetPatternID switch { 0 => -1, 2 => 1, _ => 0 };
        var kind = (StreetObjectKind)Objtyp;
        bool isPowerUpOrItem = kind is StreetObjectKind.PowerUp or (StreetObjectKind)QEL_ObjInfo.MissionItemType;
        return isPowerUpOrItem ? side * SideLaneOffset : LaneChooser.GetOuterLaneOffset(kind, objLen, StreetWidths[pId], side);
    }
}
