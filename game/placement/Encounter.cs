namespace Game;

/// <summary>
/// What the hero comes upon in one frame: the whole way since the last one counts, or a long frame would carry him over a
/// pit. Distances go from where he entered the street; his lane is told as the things' own.
/// </summary>
internal readonly record struct Encounter(float From, float To, float Lane, bool Reversed, float Length)
{
    public float At(QEL_ObjInfo thing) => Reversed ? Length - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt;

    /// <summary>How far ahead a thing lies; below 0 it lies behind him.</summary>
    public float Ahead(QEL_ObjInfo thing) => At(thing) - To;

    /// <summary>Whether he has been between so much before a thing and so much behind it.</summary>
    public bool Passes(QEL_ObjInfo thing, float before, float behind) =>
        To >= At(thing) - before && From <= At(thing) + behind;

    public bool InLane(QEL_ObjInfo thing, float margin = 0) =>
        MathF.Abs(Lane - thing.fOffset) <= thing.fLength / 2 + margin;
}
