namespace Game;

/// <summary>
/// The part of a street that the hero has run in one frame. All of it is checked, otherwise a long frame would carry him over a pit. Distances
/// are measured from the end at which he entered the street. His lane offset is given in the direction of the street, like that of the objects.
/// </summary>
internal readonly record struct SweptSegment(float From, float To, float Lane, bool Reversed, float Length)
{
    public float DistanceOf(QEL_ObjInfo thing) => Reversed ? Length - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt;

    /// <summary>Returns how far ahead of the hero an object is. The distance is negative if the object is behind him.</summary>
    public float DistanceTo(QEL_ObjInfo thing) => DistanceOf(thing) - To;

    /// <summary>Whether the hero has been within these distances before and behind an object during the frame.</summary>
    public bool HasPassed(QEL_ObjInfo thing, float before, float behind) =>
        To >= DistanceOf(thing) - before && From <= DistanceOf(thing) + behind;

    public bool IsInLane(QEL_ObjInfo thing, float margin = 0) =>
        MathF.Abs(Lane - thing.fOffset) <= thing.fLength / 2 + margin;
}
