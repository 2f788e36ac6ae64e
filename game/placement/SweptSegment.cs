namespace Game;

/// <summary>
/// The part of a street that the hero has run in one frame. All of it is checked, otherwise the hero would cross a pit unharmed in a long frame.
/// Distances are measured from the end at which he entered the street. His lane offset is given in the direction of the street, like that of objects.
/// </summary>
internal readonly record struct SweptSegment(float StartDistance, float EndDistance, float LaneOffset, bool IsReversed, float StreetLength)
{
    /// <summary>Returns the distance of an object from the end at which the hero entered the street.</summary>
    public float GetDistanceFromEntry(QEL_ObjInfo streetObject) => IsReversed ? StreetLength - streetObject.fDistFrmStrtPnt : streetObject.fDistFrmStrtPnt;

    /// <summary>Returns how far ahead of the hero an object is. The distance is negative if the object is behind him.</summary>
    public float GetDistanceAhead(QEL_ObjInfo streetObject) => GetDistanceFromEntry(streetObject) - EndDistance;

    /// <summary>Whether the hero has been within these distances before and behind an object during the frame.</summary>
    public bool HasBeenNear(QEL_ObjInfo streetObject, float maxDistanceBefore, float maxDistanceBehind) =>
        EndDistance >= GetDistanceFromEntry(streetObject) - maxDistanceBefore && StartDistance <= GetDistanceFromEntry(streetObject) + maxDistanceBehind;

    /// <summary>Whether the hero's lane offset is within the width of an object, plus a margin at both sides.</summary>
    public bool IsInLane(QEL_ObjInfo streetObject, float margin = 0) =>
        MathF.Abs(LaneOffset - streetObject.fOffset) <= streetObject.fLength / 2 + margin;
}
