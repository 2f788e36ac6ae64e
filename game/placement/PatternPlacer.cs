/*
 * Fills a street in two steps that share the pattern list in PlacedObjects.
 * ChoosePatternsOnStartStreet first replaces that list with random patterns laid end to end, and
 * PlaceObjects then turns the cells of each listed pattern into street objects or slots.
 * PlaceObjects leaves the list as it is, so a second call without a new choice would add the same
 * objects again.
 */
namespace Game;

/// <summary>Places patterns: small layouts of objects that were made by designers.</summary>
internal sealed class PatternPlacer(PlacementContext context, PatternChoice patternChoice)
{
    private readonly PlacedObjects placedObjects = context.PlacedObjects;

    /// <summary>Chooses the patterns ahead of the hero on the first street of a run.</summary>
    /// <param name="heroDistanceFromStreetStart">The hero's distance from the start of the street.</param>
    public void ChoosePatternsOnStartStreet(int streetIndex, float heroDistanceFromStreetStart, bool isStreetReversed)
    {
        // PlacedObjects.Clear leaves this list alone, so patterns of an earlier choice would
        // otherwise be placed again.
        placedObjects.Patterns.Clear();
        float streetLength = context.Map.StreetLengths[streetIndex];
        int distance = isStreetReversed ? 5 : (int)MathF.Ceiling(heroDistanceFromStreetStart + 5);
        // On a reversed street the hero runs towards the start, so the range lies below him. With
        // length 100 and hero at 40.5, it is 5 to 34 if reversed, otherwise 46 to 97.
        float maxDistance = streetLength - (isStreetReversed ? MathF.Ceiling(streetLength - heroDistanceFromStreetStart + 6) : 3);
        while (distance < maxDistance)
        {
            int patternNumber = patternChoice.ChoosePatternNumber(context.Map.StreetShapes[streetIndex], isStartStreet: true);
            int[] parameters = patternChoice.ParametersByPattern[patternNumber];
            int gap = parameters[(int)PatternParameter.MinGap], patternLength = parameters[(int)PatternParameter.MaxLength];
            int patternStart = distance + gap + 3, patternEnd = patternStart + patternLength;
            int[][] rows = patternChoice.RowsByPattern[patternNumber];
            if (patternEnd < maxDistance) placedObjects.Patterns.Add(new(streetIndex, patternNumber, rows, patternLength, patternStart, patternEnd));
            // Advances even if the pattern did not fit, which ends the loop. From distance 46, gap
            // 4 and length 20 give start 53, end 73 and next distance 79.
            distance = patternEnd + gap + 2;
        }
    }

    /// <summary>Creates the objects of the chosen patterns.</summary>
    public void PlaceObjects()
    {
        RunKind runKind = context.RunKind;
        foreach (ObstaclePattern pattern in placedObjects.Patterns)
        {
            int streetIndex = pattern.StreetIndex;
            bool hasBalls = runKind.HasRegularThrowables(ChallengeType.Kick)
                && streetIndex is not (StreetMap.RingRoadIndex or StreetMap.HomeStreetIndex);
            foreach ((int cell, int laneIndex, float distance) in pattern.GetCells(hasBalls, runKind.HasHealthItems, context.StreetObjectsRandom))
            {
                // Slots are only recorded, to be filled later. Cells that are neither slots nor
                // numbers from 100 to 999 create nothing.
                if (ObstaclePattern.IsSlot(cell)) placedObjects.PatternSlots.Add(new((PatternSlotKind)cell, streetIndex, distance, laneIndex));
                else if (cell is > 99 and < 1000) PlaceObject(cell, streetIndex, laneIndex, distance);
            }
        }
    }

    private void PlaceObject(int objectId, int streetIndex, int laneIndex, float distanceFromStreetStart)
    {
        ObjectTableRow tableRow =
            context.ObjectTable.FindById(objectId) ?? throw new InvalidDataException($"Info/Patterns: no object has the number {objectId}");
        bool isPowerUp = tableRow.Kind == StreetObjectKind.PowerUp;
        float laneOffset =
            LaneChooser.GetPatternLaneOffset(tableRow.Kind, tableRow.SizeAcrossStreet, context.Map.StreetWidths[streetIndex], laneIndex);
        // Only coins and mission items already in the lists are avoided, so they must be placed
        // before this call.
        if (isPowerUp) laneOffset = placedObjects.GetLaneOffsetAvoidingItems(laneOffset, streetIndex, distanceFromStreetStart);

        StreetObject streetObject = context.CreateStreetObject(tableRow, streetIndex, distanceFromStreetStart, laneOffset);
        if (tableRow.Kind == StreetObjectKind.Vehicle)
        {
            streetObject.MinGapToNextObject = 3;
            streetObject.MinLifetimeSeconds = 5;
        }
        (isPowerUp ? placedObjects.PowerUps : placedObjects.Obstacles).Add(streetObject);
    }
}
