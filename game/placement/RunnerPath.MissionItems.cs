using System.Numerics;

namespace Game;

/// <summary>The properties of an item to collect: its size, its minimum lifetime in seconds, and the minimum distance to the next object.</summary>
internal readonly record struct ItemDefinition(
    float SizeAcrossStreet, float SizeAlongStreet, float Height, float UndersideHeight, float MinLifetimeSeconds, float MinGap)
{
    /// <summary>Creates an item on a street.</summary>
    public StreetObject CreateStreetObject(
        int streetIndex, float distance, float laneOffset, (Vector3 Position, Vector3 Angles) pose, int objectId, float currentTime)
    {
        return new()
        {
            Placement = PlacementKind.Dynamic, StreetIndex = streetIndex, DistanceFromStart = distance, LaneOffset = laneOffset,
            Position = pose.Position, Angles = pose.Angles, Id = objectId, Kind = StreetObjectKind.MissionItem, Name = "null",
            SizeAcrossStreet = SizeAcrossStreet, SizeAlongStreet = SizeAlongStreet, Height = Height, UndersideHeight = UndersideHeight,
            PlacementTime = currentTime, MinLifetimeSeconds = MinLifetimeSeconds, MinGap = MinGap,
        };
    }
}

// Places the items that a mission asks the player to collect or to bring back.
public sealed partial class RunnerPath
{
    private const int MaxBringBackTries = 100, PlacesTriedPerStreet = 50;

    /// <summary>
    /// The maximum length of the way to an item and back. The hero needs two and a half of his three minutes for it, so the player may take a wrong
    /// turn. Every start must have at least one place within this length.
    /// </summary>
    private const float MaxBringBackWayLength = 400;

    private void PlaceCoinsAndMissionItems(List<int> streetIndices)
    {
        Hero hero = GameView.Hero;
        PlaceCoins(streetIndices, false);
        if (IsCoinMission) PlaceCoins(streetIndices, true);
        else if (IsItemMission) PlaceMissionItems(streetIndices);
        else if (hero.IsMissionOfType(MissionType.Word)) PlaceLetters(streetIndices, hero.Mission.LettersPer20Meters);
    }

    /// <summary>Places coins and items on the first street of a mission, because the hero may need a minute to reach the next street.</summary>
    internal void PlaceItemsOnStartStreet(int streetIndex)
    {
        PlaceCoinsAndMissionItems([streetIndex]);
        ShowCoinsAndItems();
        UpdateNearbyObjects(streetIndex);
    }

    private void ShowCoinsAndItems()
    {
        if (IsItemMission) ShowMissionItems();
        ShowNearestCoins();
    }

    private void ShowMissionItems()
    {
        StreetObjectPool.HideMissionItems();
        StreetObjectPool.ShowMissionItems(PlacedObjects.MissionItems);
        if (IsCoinMission) StreetObjectPool.VaryMissionCoinRotation();
    }

    /// <summary>Removes the records of items that are not near the hero.</summary>
    private void RemoveDistantMissionItems() => PlacedObjects.MissionItems.RemoveAll(item => !IsStreetNearHero(item.StreetIndex));

    private void PlaceMissionItems(List<int> streetIndices)
    {
        var itemPlacer = new ItemPlacer(PlacementContext, GameView.Hero.Mission, LastRefillTimeByStreet);
        foreach (int streetIndex in streetIndices)
        {
            PlaceObjectsAtMarks(streetIndex, PatternMark.Item);
            itemPlacer.PlaceItems(streetIndex, StreetMap.IsAlley(streetIndex) ? FindLastPorterPosition(streetIndex) : null);
        }
    }

    private void PlaceMissionItem(int streetIndex, float distance, float laneOffset, int objectId, in ItemDefinition definition)
    {
        (Vector3, Vector3) pose = GetObjectPose(streetIndex, distance, laneOffset);
        PlacedObjects.MissionItems.Add(definition.CreateStreetObject(streetIndex, distance, laneOffset, pose, objectId, (float)RunProgress.GameTime));
    }

    // ---- Places that patterns keep free for items and power-ups

    /// <summary>Places items or power-ups at the marks in the patterns of a street.</summary>
    private void PlaceObjectsAtMarks(int streetIndex, PatternMark kind)
    {
        foreach (PlacedMark mark in PlacedObjects.PatternMarks)
        {
            if (mark.StreetIndex != streetIndex || mark.Kind != kind) continue;
            if (kind == PatternMark.Item) PlaceItemAtMark(mark);
            else PlacePowerUpAtMark(mark);
        }
    }

    private void PlaceItemAtMark(in PlacedMark mark)
    {
        Mission mission = GameView.Hero.Mission;
        int itemKind = (int)mission.CollectionItemType, percent = ItemPercent;
        float gap = mission.Type == MissionType.Collection ? MinItemSpacing : 1.5f;
        if (mission.Type == MissionType.MultipleCollection)
            (itemKind, gap, percent) = ItemPlacer.ChooseRandomItemKind(mission, RandomStreams.StreetObjects);
        if (RandomStreams.StreetObjects(0, 100) < percent)
            PlaceMissionItem(mark.StreetIndex, mark.Distance, Lane.All[mark.LaneIndex], itemKind,
                new(0.4f, 0.25f, 0.35f, 0.25f, 2, gap));
    }

    private void PlacePowerUpAtMark(in PlacedMark mark)
    {
        int streetIndex = mark.StreetIndex;
        float distance = mark.Distance;
        if (RandomStreams.PowerUps(0, 100) >= PowerUpPercent) return;
        if (PlacedObjects.PowerUps.Exists(powerUp => powerUp.StreetIndex == streetIndex && MathF.Abs(powerUp.DistanceFromStart - distance) < 10))
            return;
        int rowIndex = ChoosePowerUpRow(streetIndex);
        if (rowIndex < 0) return;

        ObjectTableRow tableRow = ObjectTable.Current.Rows[rowIndex];
        float laneOffset = GetPatternLaneOffset(tableRow.Kind, tableRow.SizeAcrossStreet, streetIndex, mark.LaneIndex);
        PlacedObjects.PowerUps.Add(CreateStreetObject(tableRow, streetIndex, distance, laneOffset));
    }

    /// <summary>Whether an object would be too close to a pattern on its street.</summary>
    private bool IsTooCloseToPattern(int streetIndex, float distance, float sizeAlongStreet, float gap)
    {
        float reservedHalfLength = gap + sizeAlongStreet / 2;
        return PlacedPatterns.Exists(pattern => pattern.StreetIndex == streetIndex
            && (pattern.Contains(distance - reservedHalfLength) || pattern.Contains(distance + reservedHalfLength)));
    }

    // ---- Items to bring back

    /// <summary>
    /// Places an item to bring back on another street, at about the given straight-line distance from the start. Returns its position, or zero if
    /// there is no such place.
    /// </summary>
    internal Vector3 PlaceBringBackItemAtDistance(int startStreetIndex, int startWaypointIndex, bool isStartReversed, float wantedDistance)
    {
        Vector3 startPosition = GetWaypoint(startStreetIndex, Math.Min(startWaypointIndex, WaypointCounts[startStreetIndex] - 1));
        List<int> streetIndices = [.. Enumerable.Range(0, StreetCount).Where(index => index != startStreetIndex && index != StreetMap.IntroPathIndex)];
        Shuffler.Shuffle(streetIndices);
        foreach (int streetIndex in streetIndices)
        {
            float distance = RandomStreams.StreetObjects.NextFloat(1, 3);
            for (int placesTried = 0; placesTried < PlacesTriedPerStreet && distance < StreetLengths[streetIndex] - 2.5f; placesTried++)
            {
                float distanceFromStart = Vector3.Distance(GetStreetPosition(streetIndex, distance, 0), startPosition);
                bool isAtWantedDistance = distanceFromStart >= 0.8f * wantedDistance && distanceFromStart <= 1.5f * wantedDistance;
                if (isAtWantedDistance && IsBringBackWayShort(streetIndex, startStreetIndex, isStartReversed))
                    return PlaceItemToBringBack(streetIndex, distance, 0, 0.25f, 0.35f);
                distance += RandomStreams.StreetObjects.NextFloat(1, 3);
            }
        }
        return Vector3.Zero;
    }

    /// <summary>
    /// Whether the way to the item's street and back is short enough. It may be long even for a near street, because the hero can't turn round.
    /// </summary>
    private bool IsBringBackWayShort(int itemStreetIndex, int startStreetIndex, bool isStartReversed)
    {
        if (streetMap.FindShortestWay(itemStreetIndex, startStreetIndex, isStartReversed) is not { } wayToItem
            || streetMap.FindShortestWay(startStreetIndex, itemStreetIndex, wayToItem.Reversed) is not { } wayBack)
            return false;
        // A hero who comes back in the other direction may have to run the whole start street twice.
        float startStreetLength = StreetLengths[startStreetIndex] * (wayBack.Reversed == isStartReversed ? 1 : 2);
        return startStreetLength + wayToItem.Distance + StreetLengths[itemStreetIndex] + wayBack.Distance < MaxBringBackWayLength;
    }

    private Vector3 PlaceItemToBringBack(int streetIndex, float distance, float laneOffset, float sizeAcrossStreet, float undersideHeight)
    {
        PlaceMissionItem(streetIndex, distance, laneOffset, -1,
            new(sizeAcrossStreet, 0.25f, 0.35f, undersideHeight, 10, MinItemSpacing));
        return PlacedObjects.MissionItems[^1].Position;
    }

    /// <summary>Places an item on another street where there is room, and returns its position.</summary>
    internal Vector3 PlaceBringBackItemAnywhere(int startStreetIndex)
    {
        for (int tries = 0; tries < MaxBringBackTries; tries++)
        {
            int streetIndex = ChooseRandomStreet(startStreetIndex);
            float maxDistance = StreetLengths[streetIndex] - 3, searchStart = RandomStreams.StreetObjects.NextFloat(2, 4) + 5;
            NextObject ahead = PlacedObjects.SearchStreet(streetIndex).GetNextObject(searchStart, maxDistance, 0);
            float extraGap = ItemPlacer.GetRandomExtraGap(RandomStreams.StreetObjects, MaxRandomGap);
            float distance = MinItemSpacing + searchStart + extraGap;
            if (!ahead.LeavesRoomAt(distance) || !IsBringBackWayShort(streetIndex, startStreetIndex, IsReversed)) continue;
            float laneOffset = Lane.All[RandomStreams.StreetObjects(0, 3)];
            if (distance < maxDistance) return PlaceItemToBringBack(streetIndex, distance, StreetMap.IsAlley(streetIndex) ? 0 : laneOffset, 0.5f, 0.25f);
        }
        int farthestStreetIndex = FindFarthestStreetIndex(startStreetIndex);
        return PlaceItemToBringBack(farthestStreetIndex, StreetLengths[farthestStreetIndex] / 2, 0, 0.5f, 0.25f);
    }

    /// <summary>Returns the farthest street that can be reached from the given one.</summary>
    private int FindFarthestStreetIndex(int startStreetIndex)
    {
        Vector3 startPosition = GetStreetPosition(startStreetIndex, StreetLengths[startStreetIndex] / 2, 0);
        HashSet<int> reachedStreets = [startStreetIndex];
        var openStreets = new Queue<int>(reachedStreets);
        while (openStreets.TryDequeue(out int openStreet))
            foreach (int nextStreet in (int[])[.. GetNextStreetIndices(openStreet, false), .. GetNextStreetIndices(openStreet, true)])
                if (reachedStreets.Add(nextStreet)) openStreets.Enqueue(nextStreet);
        return reachedStreets.MaxBy(street => Vector3.Distance(startPosition, GetStreetPosition(street, StreetLengths[street] / 2, 0)));
    }
}
