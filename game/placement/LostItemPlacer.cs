using System.Numerics;

namespace Game;

/// <summary>Chooses the place of the item that the hero has to bring back.</summary>
internal sealed class LostItemPlacer(PlacementContext context, RunnerPath heroPath)
{
    private const int MaxRandomStreetTries = 100, MaxPlacesTriedPerStreet = 50;

    /// <summary>
    /// The maximum length of the way to an item and back, in scene units. The hero needs two and a half of his three minutes for this way, so the
    /// player may take a wrong turn. Every start must have at least one place within this length.
    /// </summary>
    private const float MaxRoundTripLength = 400;

    // The hero's way is up to 12 % longer than the streets on it, because he also crosses junctions.
    private const float WayLengthPerStreetLength = 1.12f;

    private readonly StreetMap map = context.Map;
    private readonly RandomInRange randomInRange = context.StreetObjectsRandom;

    /// <summary>
    /// Places the item on another street, at about the given straight-line distance from the start. Returns its position, or zero if there is no such
    /// place.
    /// </summary>
    /// <param name="mustAllowThreeStars">Whether the way to the item and back must be short enough for three stars.</param>
    public Vector3 PlaceItemAtDistance(
        int startStreetIndex, int startWaypointIndex, bool isStartStreetReversed, float wantedDistanceFromStart, bool mustAllowThreeStars = false)
    {
        float maxWayFactor = mustAllowThreeStars ? MissionScore.MaxBringBackWayFactorForThreeStars / WayLengthPerStreetLength : float.PositiveInfinity;
        Vector3 startPosition = map.GetWaypoint(startStreetIndex, Math.Min(startWaypointIndex, map.WaypointCounts[startStreetIndex] - 1));
        List<int> streetIndices =
            [.. Enumerable.Range(0, map.StreetLines.Length).Where(index => index != startStreetIndex && index != StreetMap.IntroPathIndex)];
        Shuffler.Shuffle(streetIndices);
        foreach (int streetIndex in streetIndices)
        {
            float roundTripLength = GetRoundTripLength(streetIndex, startStreetIndex, isStartStreetReversed);
            float distance = randomInRange.NextFloat(1, 3);
            for (int placesTried = 0; placesTried < MaxPlacesTriedPerStreet && distance < map.StreetLengths[streetIndex] - 2.5f; placesTried++)
            {
                float distanceFromStart = Vector3.Distance(map.GetPosition(streetIndex, distance), startPosition);
                bool isAtWantedDistance = distanceFromStart >= 0.8f * wantedDistanceFromStart && distanceFromStart <= 1.5f * wantedDistanceFromStart;
                if (isAtWantedDistance && roundTripLength < Math.Min(MaxRoundTripLength, maxWayFactor * distanceFromStart))
                    return PlaceItem(streetIndex, distance, 0, 0.25f, 0.35f);
                distance += randomInRange.NextFloat(1, 3);
            }
        }
        return Vector3.Zero;
    }

    /// <summary>Places the item on another street where there is room, and returns its position.</summary>
    public Vector3 PlaceItemAnywhere(int startStreetIndex)
    {
        for (int tries = 0; tries < MaxRandomStreetTries; tries++)
        {
            int streetIndex = ChooseRandomStreetIndex(map, randomInRange, startStreetIndex);
            float maxDistance = map.StreetLengths[streetIndex] - 3, searchStart = randomInRange.NextFloat(2, 4) + 5;
            NextObject ahead = context.PlacedObjects.SearchStreet(streetIndex).GetNextObject(searchStart, maxDistance, 0);
            float extraGap = ItemPlacer.GetRandomExtraGap(randomInRange, context.MaxRandomGap);
            float distance = context.MinItemGap + searchStart + extraGap;
            if (!ahead.LeavesRoomAt(distance)
                || GetRoundTripLength(streetIndex, startStreetIndex, context.Progress.IsStreetReversed) >= MaxRoundTripLength) continue;
            float laneOffset = Lane.All[randomInRange(0, 3)];
            if (distance < maxDistance) return PlaceItem(streetIndex, distance, StreetMap.IsAlley(streetIndex) ? 0 : laneOffset, 0.5f, 0.25f);
        }
        int farthestStreetIndex = FindFarthestStreetIndex(startStreetIndex);
        return PlaceItem(farthestStreetIndex, map.StreetLengths[farthestStreetIndex] / 2, 0, 0.5f, 0.25f);
    }

    /// <summary>Returns a random street, but not the given one.</summary>
    internal static int ChooseRandomStreetIndex(StreetMap map, RandomInRange randomInRange, int excludedStreetIndex)
    {
        int streetIndex;
        do streetIndex = randomInRange(0, map.StreetLines.Length);
        while (streetIndex == StreetMap.IntroPathIndex || streetIndex == excludedStreetIndex);
        return streetIndex;
    }

    /// <summary>
    /// Returns the length of the way to the item's street and back, or infinity if there is none. It may be long even for a near street, because the hero
    /// can't turn round.
    /// </summary>
    private float GetRoundTripLength(int itemStreetIndex, int startStreetIndex, bool isStartStreetReversed)
    {
        if (map.FindShortestWay(itemStreetIndex, startStreetIndex, isStartStreetReversed) is not { } wayToItem
            || map.FindShortestWay(startStreetIndex, itemStreetIndex, wayToItem.IsGoalStreetReversed) is not { } wayBack)
            return float.PositiveInfinity;
        // A hero who comes back in the other direction may have to run the whole start street twice.
        float startStreetLength = map.StreetLengths[startStreetIndex] * (wayBack.IsGoalStreetReversed == isStartStreetReversed ? 1 : 2);
        return startStreetLength + wayToItem.Distance + map.StreetLengths[itemStreetIndex] + wayBack.Distance;
    }

    private Vector3 PlaceItem(int streetIndex, float distanceFromStreetStart, float laneOffset, float sizeAcrossStreet, float undersideHeight)
    {
        context.AddMissionItem(
            streetIndex, distanceFromStreetStart, laneOffset, -1, new(sizeAcrossStreet, 0.25f, 0.35f, undersideHeight, 10, context.MinItemGap));
        return context.PlacedObjects.MissionItems[^1].Position;
    }

    /// <summary>Returns the farthest street that can be reached from the given one.</summary>
    private int FindFarthestStreetIndex(int startStreetIndex)
    {
        Vector3 startPosition = map.GetPosition(startStreetIndex, map.StreetLengths[startStreetIndex] / 2);
        HashSet<int> reachedStreets = [startStreetIndex];
        var openStreets = new Queue<int>(reachedStreets);
        while (openStreets.TryDequeue(out int openStreet))
        {
            int[] nextStreets = [.. heroPath.GetNextStreetIndices(openStreet, false), .. heroPath.GetNextStreetIndices(openStreet, true)];
            foreach (int nextStreet in nextStreets)
                if (reachedStreets.Add(nextStreet)) openStreets.Enqueue(nextStreet);
        }
        return reachedStreets.MaxBy(street => Vector3.Distance(startPosition, map.GetPosition(street, map.StreetLengths[street] / 2)));
    }
}
