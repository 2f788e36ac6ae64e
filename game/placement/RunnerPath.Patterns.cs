namespace Game;

// Places patterns: small layouts of objects that were made by designers.
public sealed partial class RunnerPath
{
    public PatternFile PatternFile = new();

    /// <summary>The patterns that were placed last.</summary>
    internal List<Pattern> PlacedPatterns = [];

    /// <summary>Returns a parameter of a pattern from the pattern file.</summary>
    private int GetPatternParameter(int patternNumber, PatternParameter parameter) => PatternFile.PatternParameters[patternNumber][(int)parameter];

    private PatternChoice PatternChoice => new(
        PatternFile.PatternParameters, PatternFile.PatternRows,
        GameView.Hero.CurrentRunKind, GameView.Hero.RequestedThrowables.HasOnlyRequestedBottles, RandomStreams.StreetObjects);

    /// <summary>Places objects ahead of the hero on the first street of a run.</summary>
    internal void PlaceObjectsOnStartStreet(int streetIndex)
    {
        PlacedPatterns.Clear();
        float streetLength = StreetLengths[streetIndex];
        int distance = IsReversed ? 5 : (int)MathF.Ceiling(StartDistance + 5);
        float maxDistance = streetLength - (IsReversed ? MathF.Ceiling(streetLength - StartDistance + 6) : 3);
        while (distance < maxDistance)
        {
            int patternNumber = PatternChoice.ChoosePatternNumber(StreetShapes[streetIndex], isStartStreet: true);
            int gap = GetPatternParameter(patternNumber, PatternParameter.MinGap);
            int patternLength = GetPatternParameter(patternNumber, PatternParameter.MaxLength);
            int patternStart = distance + gap + 3, patternEnd = patternStart + patternLength;
            if (patternEnd < maxDistance)
                PlacedPatterns.Add(new(streetIndex, patternNumber, PatternFile.PatternRows[patternNumber], patternLength, patternStart, patternEnd));
            distance = patternEnd + gap + 2;
        }
        PlacedObjects.Obstacles.Clear();
        StreetObjectPool.HideObstacles();
        PlacePatternObjects();
        StreetObjectPool.ShowObstacles(PlacedObjects.Obstacles);
        UpdateNearbyObjects(streetIndex);
    }

    /// <summary>Creates the objects of the placed patterns.</summary>
    private void PlacePatternObjects()
    {
        RunKind run = GameView.Hero.CurrentRunKind;
        foreach (Pattern pattern in PlacedPatterns)
        {
            int streetIndex = pattern.StreetIndex;
            bool hasBalls = run.HasThrowables(ChallengeType.Kick) && streetIndex is not (4 or StreetMap.HomeStreetIndex);
            foreach ((int cell, int laneIndex, float distance) in pattern.GetCells(hasBalls, run.HasHealthItems, RandomStreams.StreetObjects))
            {
                bool isMark = cell is > 9 and < 100;
                if (isMark) PlacedObjects.PatternMarks.Add(new((PatternMark)cell, streetIndex, distance, laneIndex));
                else if (cell is > 99 and < 1000) PlacePatternObject(cell, streetIndex, laneIndex, distance);
            }
        }
    }

    private void PlacePatternObject(int objectId, int streetIndex, int laneIndex, float distance)
    {
        ObjectTableRow tableRow =
            ObjectTable.Current.FindById(objectId) ?? throw new InvalidDataException($"Info/Patterns: no object has the number {objectId}");
        bool isPowerUp = tableRow.Kind == StreetObjectKind.PowerUp;
        float laneOffset = GetPatternLaneOffset(tableRow.Kind, tableRow.SizeAcrossStreet, streetIndex, laneIndex);
        if (isPowerUp) laneOffset = GetLaneOffsetAvoidingItems(laneOffset, streetIndex, distance);

        StreetObject streetObject = CreateStreetObject(tableRow, streetIndex, distance, laneOffset);
        if (tableRow.Kind == StreetObjectKind.Vehicle)
        {
            streetObject.MinGap = 3;
            streetObject.MinLifetimeSeconds = 5;
        }
        (isPowerUp ? PlacedObjects.PowerUps : PlacedObjects.Obstacles).Add(streetObject);
    }

    /// <summary>Returns the lane offset of an object in a pattern. In a side lane, it is as far out as this kind of object allows.</summary>
    /// <param name="laneIndex">0 for the left lane, 1 for the middle one, 2 for the right one.</param>
    private float GetPatternLaneOffset(StreetObjectKind kind, float sizeAcrossStreet, int streetIndex, int laneIndex)
    {
        int side = laneIndex switch { 0 => -1, 2 => 1, _ => 0 };
        return kind is StreetObjectKind.PowerUp or StreetObjectKind.MissionItem
            ? side * Lane.Right : LaneChooser.GetOuterLaneOffset(kind, sizeAcrossStreet, StreetWidths[streetIndex], side);
    }
}
