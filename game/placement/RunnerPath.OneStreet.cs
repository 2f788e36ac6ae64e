namespace Game;

/// <summary>A place for a new object between the objects on a street.</summary>
/// <param name="Distance">The distance of the new object from the start of the street.</param>
/// <param name="End">The distance at which the new object ends.</param>
/// <param name="Ahead">The next object after this place.</param>
internal sealed record FreePlace(float Distance, float End, NextObject Ahead);

// Finds the objects on one street, and places for new ones.
public sealed partial class RunnerPath
{
    /// <summary>
    /// Returns the places on a street where a new object has enough room between the existing objects and patterns, sorted by distance.
    /// </summary>
    /// <param name="sizeAlongStreet">The size of the new object along the street.</param>
    /// <param name="gap">The free distance before the new object, and between it and a pattern.</param>
    /// <param name="maxFailedTries">The search ends after this many unsuitable places.</param>
    internal IEnumerable<FreePlace> FindFreePlaces(int streetIndex, float sizeAlongStreet, float gap, int maxFailedTries)
    {
        const float minDistanceFromStart = 4, minDistanceFromEnd = 3, minSearchLength = 0.5f;
        StreetSearch search = PlacedObjects.SearchStreet(streetIndex);
        float maxDistance = StreetLengths[streetIndex] - minDistanceFromEnd, searchEnd = maxDistance - minSearchLength, searchStart = minDistanceFromStart;
        int failedTries = 0;
        while (failedTries < maxFailedTries && searchStart < searchEnd)
        {
            NextObject ahead = search.GetNextObject(searchStart, searchEnd, 0);
            float distance = searchStart + gap;
            bool hasRoom = ahead.LeavesRoomAt(distance);
            searchStart = hasRoom ? distance + sizeAlongStreet / 2 : ahead.Distance + ahead.SizeAlongStreet / 2;
            if (hasRoom && distance < maxDistance && !IsTooCloseToPattern(streetIndex, distance, sizeAlongStreet, gap))
                yield return new(distance, searchStart, ahead);
            else failedTries++;
        }
    }

    /// <summary>Returns copies of all objects on a street, except coins and objects that the hero has already passed or taken.</summary>
    internal List<StreetObject> GetRemainingObjects(int streetIndex) =>
        [.. PlacedObjects.GetObjectsOnStreet(streetIndex).Where(static found => !found.IsPassed).Select(static found => found.Copy())];

    /// <summary>Updates the lists of objects near the hero and the robber. Objects that the hero has passed stay marked as passed.</summary>
    private void UpdateNearbyObjects(int heroStreetIndex)
    {
        Hero hero = GameView.Hero;
        List<StreetObject> previousObjects = PlacedObjects.HeroStreetObjects, currentObjects = GetRemainingObjects(heroStreetIndex);
        foreach (StreetObject streetObject in currentObjects)
        {
            if (previousObjects.Find(streetObject.IsSameObject) is not { } previousObject) continue;
            streetObject.IsPassed = previousObject.IsPassed;
            streetObject.IsDisabled = previousObject.IsDisabled;
        }
        PlacedObjects.HeroStreetObjects = currentObjects;

        if (!hero.HasRobber || hero.Robber.RobberPath is not { } robber) return;
        hero.Robber.StreetObjects = GetRemainingObjects(robber.CurrentStreetIndex);
    }
}
