namespace Game;

/// <summary>A place for a new object between the objects on a street.</summary>
/// <param name="DistanceFromStreetStart">The distance of the new object from the start of the street.</param>
/// <param name="EndDistanceFromStreetStart">The distance at which the new object ends.</param>
/// <param name="NextObject">The next object after this place.</param>
internal sealed record FreePlace(float DistanceFromStreetStart, float EndDistanceFromStreetStart, NextObject NextObject);

/// <summary>The objects on the streets: a list for each kind. Each run has its own instance.</summary>
public sealed class PlacedObjects
{
    // ---- All placed objects

    public List<StreetObject> PitsAndBuildingSites { get; } = [];

    /// <summary>
    /// Obstacles and vehicles, and also balls and bottles. Programs that use the old names (given/) can add health items, which the game itself places
    /// among the power-ups.
    /// </summary>
    public List<StreetObject> Obstacles { get; } = [];

    public List<StreetObject> Coins { get; private set; } = [];
    public List<StreetObject> MissionItems { get; } = [];
    public List<StreetObject> PowerUps { get; } = [];

    /// <summary>The patterns that were placed last.</summary>
    internal List<ObstaclePattern> Patterns { get; } = [];

    /// <summary>The slots of the placed patterns, in which items and power-ups may be placed.</summary>
    internal List<PlacedPatternSlot> PatternSlots { get; } = [];

    /// <summary>Removes all objects from the streets, for example at the end of a run.</summary>
    internal void Clear()
    {
        foreach (List<StreetObject> streetObjects in (List<StreetObject>[])[PitsAndBuildingSites, Obstacles, Coins, MissionItems, PowerUps])
            streetObjects.Clear();
        PatternSlots.Clear();
    }

    /// <summary>Sorts the coins by their distance from the hero.</summary>
    internal void SortCoinsByDistance(Func<StreetObject, float> getDistance) => Coins = [.. Coins.OrderBy(getDistance)];

    // ---- The objects on one street

    /// <summary>Returns all objects on a street except coins.</summary>
    internal IEnumerable<StreetObject> GetObjectsExceptCoins(int streetIndex)
    {
        List<StreetObject>[] lists = [PitsAndBuildingSites, Obstacles, MissionItems, PowerUps];
        return lists.SelectMany(static list => list).Where(found => found.StreetIndex == streetIndex);
    }

    /// <summary>Returns copies of all objects on a street, except coins and objects that the hero has already passed or taken.</summary>
    internal List<StreetObject> CopyObjectsNotPassed(int streetIndex) =>
        [.. GetObjectsExceptCoins(streetIndex).Where(static found => !found.IsPassed).Select(static found => found.Copy())];

    internal StreetSearch SearchStreet(int streetIndex) => new(GetObjectsExceptCoins(streetIndex));

    /// <summary>Whether there is an object between two distances of a street, in any order.</summary>
    internal bool HasObjectBetween(int streetIndex, float firstDistance, float secondDistance)
    {
        float nearer = Math.Min(firstDistance, secondDistance), farther = Math.Max(firstDistance, secondDistance);
        return GetObjectsExceptCoins(streetIndex).Any(found =>
            found.DistanceFromStreetStart + found.SizeAlongStreet / 2 > nearer
            && found.DistanceFromStreetStart - found.SizeAlongStreet / 2 < farther);
    }

    /// <summary>
    /// Returns the places on a street where a new object has enough room between the existing objects and patterns, sorted by distance.
    /// </summary>
    /// <param name="sizeAlongStreet">The size of the new object along the street.</param>
    /// <param name="gapBefore">The free distance before the new object, and between it and a pattern.</param>
    /// <param name="maxFailedTries">The search ends after this many unsuitable places.</param>
    internal IEnumerable<FreePlace> FindFreePlaces(int streetIndex, float sizeAlongStreet, float gapBefore, int maxFailedTries)
    {
        const float minDistanceFromStreetStart = 4, minDistanceFromEnd = 3, minSearchLength = 0.5f;
        StreetSearch search = SearchStreet(streetIndex);
        float maxDistance = StreetMap.Town.StreetLengths[streetIndex] - minDistanceFromEnd;
        float searchEnd = maxDistance - minSearchLength, searchStart = minDistanceFromStreetStart;
        int failedTries = 0;
        while (failedTries < maxFailedTries && searchStart < searchEnd)
        {
            NextObject ahead = search.GetNextObject(searchStart, searchEnd, 0);
            float distance = searchStart + gapBefore;
            bool hasRoom = ahead.LeavesRoomAt(distance);
            searchStart = hasRoom ? distance + sizeAlongStreet / 2 : ahead.DistanceFromStreetStart + ahead.SizeAlongStreet / 2;
            if (hasRoom && distance < maxDistance && !IsTooCloseToPattern(streetIndex, distance, sizeAlongStreet, gapBefore))
                yield return new(distance, searchStart, ahead);
            else failedTries++;
        }
    }

    /// <summary>Whether an object would be too close to a pattern on its street.</summary>
    private bool IsTooCloseToPattern(int streetIndex, float distanceFromStreetStart, float sizeAlongStreet, float gap)
    {
        float reservedHalfLength = gap + sizeAlongStreet / 2;
        return Patterns.Exists(pattern => pattern.StreetIndex == streetIndex
            && (pattern.Contains(distanceFromStreetStart - reservedHalfLength) || pattern.Contains(distanceFromStreetStart + reservedHalfLength)));
    }

    /// <summary>Returns the given lane offset. If a coin or item is nearby in this lane, returns the offset of another lane.</summary>
    internal float GetLaneOffsetAvoidingItems(float wantedLaneOffset, int streetIndex, float distanceFromStreetStart) =>
        LaneChooser.GetLaneOffsetAvoidingItems(wantedLaneOffset, streetIndex, distanceFromStreetStart, Coins, MissionItems);

    // ---- Objects that the hero has taken

    /// <summary>
    /// Removes an object that the hero has taken. In a race it is only marked, because all racers must meet the same objects later.
    /// </summary>
    internal void RemoveTakenObject(StreetObject takenObject, bool isRace)
    {
        if (isRace) takenObject.IsPassed = true;
        else _ = Obstacles.Remove(takenObject) || MissionItems.Remove(takenObject) || PowerUps.Remove(takenObject);
    }
}
