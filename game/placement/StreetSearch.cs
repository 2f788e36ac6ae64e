namespace Game;

/// <summary>The next object on a street, or the end of the street.</summary>
/// <param name="DistanceFromStreetStart">The distance from the start of the street.</param>
/// <param name="MinGapToNextObject">The smallest distance to the next object.</param>
internal readonly record struct NextObject(
    float DistanceFromStreetStart, float SizeAlongStreet, float MinGapToNextObject, float LaneOffset, StreetObjectKind Kind)
{
    /// <summary>Whether the hero can jump over the object or slide under it.</summary>
    public bool IsPassable => Kind is StreetObjectKind.JumpObstacle or StreetObjectKind.SlideObstacle;

    /// <summary>The offset of the lane in which the middle of the object is.</summary>
    public float NearestLaneOffset => MathF.Abs(LaneOffset) <= 0.2f ? 0 : MathF.CopySign(Lane.Right, LaneOffset);

    /// <summary>Whether there is enough room for another object at a place on the street, before this object.</summary>
    public bool LeavesRoomAt(float distanceFromStreetStart) =>
        distanceFromStreetStart < DistanceFromStreetStart - SizeAlongStreet / 2 - MinGapToNextObject / 2;
}

/// <summary>Finds objects on one street. Objects that are placed after the search was created are ignored.</summary>
internal sealed class StreetSearch(IEnumerable<StreetObject> objectsOnStreet)
{
    private readonly StreetObject[] streetObjects = [.. objectsOnStreet];

    /// <summary>Returns the nearest object beyond a place on the street, or null.</summary>
    public StreetObject? FindObjectBeyond(float distanceFromStreetStart) =>
        streetObjects.Where(found => found.DistanceFromStreetStart > distanceFromStreetStart).MinBy(static found => found.DistanceFromStreetStart);

    /// <summary>Returns the nearest object before a place on the street, or null.</summary>
    public StreetObject? FindObjectBefore(float distanceFromStreetStart) =>
        streetObjects.Where(found => found.DistanceFromStreetStart < distanceFromStreetStart).MaxBy(static found => found.DistanceFromStreetStart);

    /// <summary>Returns the next object beyond a distance, or the end of the street if there is none.</summary>
    /// <param name="streetEndDistance">The distance of the end of the street.</param>
    /// <param name="minGapBeforeStreetEnd">The smallest distance between an object and the end of the street.</param>
    public NextObject GetNextObject(float searchStartDistance, float streetEndDistance, float minGapBeforeStreetEnd) =>
        FindObjectBeyond(searchStartDistance) is { } next
            ? new(next.DistanceFromStreetStart, next.SizeAlongStreet, next.MinGapToNextObject, next.LaneOffset, next.Kind)
            : new(streetEndDistance, 0, minGapBeforeStreetEnd, 0, StreetObjectKind.Nothing);
}
