namespace Game;

/// <summary>The next object on a street, or the end of the street.</summary>
/// <param name="Distance">The distance from the start of the street.</param>
/// <param name="MinGap">The smallest distance to the next object.</param>
internal readonly record struct NextObject(float Distance, float SizeAlongStreet, float MinGap, float LaneOffset, StreetObjectKind Kind)
{
    /// <summary>Whether the hero can jump over the object or slide under it.</summary>
    public bool IsPassable => Kind is StreetObjectKind.JumpObstacle or StreetObjectKind.SlideObstacle;

    /// <summary>The offset of the lane in which the middle of the object is.</summary>
    public float NearestLaneOffset => MathF.Abs(LaneOffset) <= 0.2f ? 0 : MathF.CopySign(LaneChooser.SideLaneOffset, LaneOffset);

    /// <summary>Whether another object at the given distance has enough room before this one.</summary>
    public bool LeavesRoomAt(float distance) => distance < Distance - SizeAlongStreet / 2 - MinGap / 2;
}

// Searches for objects on one street. Most searches use a list that is prepared before, so they don't find objects that were placed later.
public sealed partial class QEL_Objects
{
    private List<QEL_ObjInfo> searchedObjects = [];

    /// <summary>Prepares the searches below for a street.</summary>
    internal void PrepareSearch(int streetIndex) => searchedObjects = [.. GetObjectsOnStreet(streetIndex)];

    /// <summary>Returns the nearest object beyond a distance, or null.</summary>
    internal QEL_ObjInfo? FindObjectBeyond(float distance) =>
        searchedObjects.Where(found => found.DistanceFromStart > distance).MinBy(static found => found.DistanceFromStart);

    /// <summary>Returns the nearest object before a distance, or null.</summary>
    internal QEL_ObjInfo? FindObjectBefore(float distance) =>
        searchedObjects.Where(found => found.DistanceFromStart < distance).MaxBy(static found => found.DistanceFromStart);

    /// <summary>Returns the next object beyond a distance, or the end of the street if there is none.</summary>
    /// <param name="streetEnd">The distance of the end of the street.</param>
    /// <param name="endGap">The smallest distance between an object and this end.</param>
    internal NextObject GetNextObject(float searchStart, float streetEnd, float endGap)
    {
        return FindObjectBeyond(searchStart) is { } next
            ? new(next.DistanceFromStart, next.SizeAlongStreet, next.MinGap, next.LaneOffset, next.Kind)
            : new(streetEnd, 0, endGap, 0, StreetObjectKind.Nothing);
    }

    /// <summary>
    /// Whether there is an object between two distances of a street, in any order. This search also finds objects that were placed after
    /// <see cref="PrepareSearch"/>.
    /// </summary>
    internal bool HasObjectBetween(int streetIndex, float firstDistance, float secondDistance)
    {
        float nearer = Math.Min(firstDistance, secondDistance), farther = Math.Max(firstDistance, secondDistance);
        return GetObjectsOnStreet(streetIndex).Any(found =>
            found.DistanceFromStart + found.SizeAlongStreet / 2 > nearer && found.DistanceFromStart - found.SizeAlongStreet / 2 < farther);
    }
}
