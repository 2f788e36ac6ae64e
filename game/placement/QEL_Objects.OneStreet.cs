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

// Searches for objects on one street. Most searches use a copy of the street's objects, so they don't find objects that were placed later.
public sealed partial class QEL_Objects
{
    /// <summary>Copies the objects on a street for the searches below.</summary>
    internal void CopyObjectsOnStreet(int streetIndex)
    {
        CopiedObjectCount = 0;
        foreach (QEL_ObjInfo streetObject in GetObjectsOnStreet(streetIndex))
        {
            if (CopiedObjectCount == CopiedObjects.Length) return;
            CopiedObjects[CopiedObjectCount++] = streetObject.Copy();
        }
    }

    /// <summary>Returns the index of the nearest object beyond a distance, or −1.</summary>
    internal int FindObjectIndexBeyond(float distance)
    {
        int nearestIndex = -1;
        for (int i = 0; i < CopiedObjectCount; i++)
            if (GetObjectDistance(i) > distance && (nearestIndex < 0 || GetObjectDistance(i) < GetObjectDistance(nearestIndex))) nearestIndex = i;
        return nearestIndex;
    }

    /// <summary>Returns the index of the nearest object before a distance, or −1.</summary>
    internal int FindObjectIndexBefore(float distance)
    {
        int nearestIndex = -1;
        for (int i = 0; i < CopiedObjectCount; i++)
            if (GetObjectDistance(i) < distance && (nearestIndex < 0 || GetObjectDistance(i) > GetObjectDistance(nearestIndex))) nearestIndex = i;
        return nearestIndex;
    }

    private float GetObjectDistance(int objectIndex) => CopiedObjects[objectIndex]!.DistanceFromStart;

    /// <summary>Returns the next object beyond a distance, or the end of the street if there is none.</summary>
    /// <param name="streetEnd">The distance of the end of the street.</param>
    /// <param name="endGap">The smallest distance between an object and this end.</param>
    internal NextObject GetNextObject(float searchStart, float streetEnd, float endGap)
    {
        int index = FindObjectIndexBeyond(searchStart);
        if (index < 0 || CopiedObjects[index] is not { } streetObject) return new(streetEnd, 0, endGap, 0, (StreetObjectKind)(-1));
        return new(streetObject.DistanceFromStart, streetObject.SizeAlongStreet, streetObject.MinGap, streetObject.LaneOffset, streetObject.Kind);
    }

    /// <summary>
    /// Whether there is an object between two distances of a street, in any order. This search also finds objects that were placed after the last
    /// copy.
    /// </summary>
    internal bool HasObjectBetween(int streetIndex, float firstDistance, float secondDistance)
    {
        float nearer = Math.Min(firstDistance, secondDistance), farther = Math.Max(firstDistance, secondDistance);
        foreach (QEL_ObjInfo streetObject in GetObjectsOnStreet(streetIndex))
            if (streetObject.DistanceFromStart + streetObject.SizeAlongStreet / 2 > nearer && streetObject.DistanceFromStart - streetObject.SizeAlongStreet / 2 < farther)
                return true;
        return false;
    }
}
