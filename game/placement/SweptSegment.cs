namespace Game;

/// <summary>
/// The part of a street that the hero has run in one frame. All of it is checked, otherwise the hero would cross a pit unharmed in a long frame.
/// Distances are measured from the end at which he entered the street. His lane offset is given in the direction of the street, like that of objects.
/// </summary>
internal readonly record struct SweptSegment(float From, float To, float Lane, bool Reversed, float Length)
{
    /// <summary>Returns the distance of an object from the end at which the hero entered the street.</summary>
    public float DistanceOf(QEL_ObjInfo thing) => Reversed ? Length - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt;

    /// <summary>Returns how far ahead of the hero an object is. The distance is negative if the object is behind him.</summary>
    public float DistanceTo(QEL_ObjInfo thing) => DistanceOf(thing) - To;

    /// <summary>Whether the hero has been within these distances before and behind an object during the frame.</summary>
    public bool HasPassed(QEL_ObjInfo thing, float before, float behind) =>
        To >= DistanceOf(thing) - before && From <= DistanceOf(thing) + behind;

    /// <summary>Whether the hero's lane offset is within the width of an object, plus a margin at both sides.</summary>
    public bool IsInLane(QEL_ObjInfo thing, float margin = 0) =>
        MathF.Abs(Lane - thing.fOffset) <= thing.fLength / 2 + margin;
}
