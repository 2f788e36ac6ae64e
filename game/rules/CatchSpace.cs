namespace Game;

/// <summary>
/// Decides whether a street has room for a catch: no object beside or ahead of the hero, and no end of the street nearby. All distances are in scene
/// units.
/// </summary>
public static class CatchSpace
{
    private const float MinDistanceFromStreetStart = 1.5f, MinDistanceFromStreetEnd = 5, MinFreeDistanceAhead = 8, MinFreeDistanceBehind = 1;

    /// <summary>Whether there is room for a catch at the hero's position.</summary>
    /// <param name="heroDistanceOnStreet">How far the hero has run on the street.</param>
    /// <param name="streetLength">The length of the street.</param>
    /// <param name="streetObjects">
    /// The objects on the street: the distance ahead of the hero, which is negative behind him, the size along the street, and whether the hero can
    /// run through the object.
    /// </param>
    public static bool HasSpaceForCatch(
        float heroDistanceOnStreet, float streetLength, IEnumerable<(float DistanceAhead, float Size, bool IsHarmless)> streetObjects)
    {
        if (heroDistanceOnStreet < MinDistanceFromStreetStart || streetLength - heroDistanceOnStreet < MinDistanceFromStreetEnd) return false;

        (float Distance, float Size) nearestAhead = (float.MaxValue, 0), nearestBehind = (float.MinValue, 0);
        foreach ((float distance, float size, bool isHarmless) in streetObjects)
        {
            if (distance > 0 && !isHarmless && distance < nearestAhead.Distance) nearestAhead = (distance, size);
            if (distance <= 0 && distance > nearestBehind.Distance) nearestBehind = (distance, size);
        }
        return nearestAhead.Distance - nearestAhead.Size / 1.5f > MinFreeDistanceAhead
            && -nearestBehind.Distance - nearestBehind.Size / 1.5f >= MinFreeDistanceBehind;
    }
}
