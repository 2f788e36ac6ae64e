namespace Game;

/// <summary>
/// The part of a street that the hero has run in one frame. The whole part is checked for objects, so that the hero can't skip a pit in a long frame.
/// Distances are measured from where he entered the street. LaneOffset is given in the direction of the street.
/// </summary>
internal readonly record struct SweptSegment(float StartDistance, float EndDistance, float LaneOffset, bool IsStreetReversed, float StreetLength)
{
    /// <summary>Returns the distance of an object from where the hero entered the street.</summary>
    public float GetDistanceFromStreetEntry(StreetObject streetObject) =>
        IsStreetReversed ? StreetLength - streetObject.DistanceFromStreetStart : streetObject.DistanceFromStreetStart;

    /// <summary>Returns the distance from the hero to an object. It is negative if the object is behind him.</summary>
    public float GetDistanceAhead(StreetObject streetObject) => GetDistanceFromStreetEntry(streetObject) - EndDistance;

    /// <summary>Whether the hero has come within the given distances of an object during the frame.</summary>
    public bool HasHeroBeenNear(StreetObject streetObject, float maxDistanceBefore, float maxDistanceBehind) =>
        EndDistance >= GetDistanceFromStreetEntry(streetObject) - maxDistanceBefore
            && StartDistance <= GetDistanceFromStreetEntry(streetObject) + maxDistanceBehind;

    /// <summary>
    /// Whether the hero can still reach an object: it is at most the given distance behind him, or he has passed it only in this frame, which may have
    /// been long.
    /// </summary>
    public bool IsStillInReach(StreetObject streetObject, float maxDistanceBehind) =>
        EndDistance <= GetDistanceFromStreetEntry(streetObject) + maxDistanceBehind || StartDistance < GetDistanceFromStreetEntry(streetObject);

    /// <summary>Whether the hero's lane offset is within the width of an object, plus a margin at both sides.</summary>
    public bool IsHeroInLane(StreetObject streetObject, float margin = 0) =>
        MathF.Abs(LaneOffset - streetObject.LaneOffset) <= streetObject.SizeAcrossStreet / 2 + margin;
}
