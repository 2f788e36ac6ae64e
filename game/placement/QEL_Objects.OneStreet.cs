namespace Game;

/// <summary>What comes next on a street.</summary>
internal readonly record struct Ahead(float At, float Width, float Gap, float Offset, Collision_Based_Anim_Type Kind)
{
    /// <summary>He can jump over it or slide below it.</summary>
    public bool Passable => Kind is Collision_Based_Anim_Type.Collision_Type_Jump or Collision_Based_Anim_Type.Collision_Type_Slide;

    public float Lane => MathF.Abs(Offset) <= 0.2f ? 0 : MathF.CopySign(FreeLane.Side, Offset);

    /// <summary>Whether a thing at that distance keeps clear of it.</summary>
    public bool Leaves(float distance) => distance < At - Width / 2 - Gap / 2;
}

// One street, as it was when it was listed: what is laid on it from then on goes by that.
public sealed partial class QEL_Objects
{
    internal void List(int path)
    {
        nTotObjinCurPath = 0;
        foreach (QEL_ObjInfo thing in On(path))
        {
            if (nTotObjinCurPath == obj.Length) return;
            obj[nTotObjinCurPath++] = thing.Copy();
        }
    }

    /// <summary>The nearest thing beyond a distance, or −1.</summary>
    internal int Beyond(float distance)
    {
        int nearest = -1;
        for (int i = 0; i < nTotObjinCurPath; i++)
            if (At(i) > distance && (nearest < 0 || At(i) < At(nearest))) nearest = i;
        return nearest;
    }

    /// <summary>The nearest thing before a distance, or −1.</summary>
    internal int Before(float distance)
    {
        int nearest = -1;
        for (int i = 0; i < nTotObjinCurPath; i++)
            if (At(i) < distance && (nearest < 0 || At(i) > At(nearest))) nearest = i;
        return nearest;
    }

    private float At(int thing) => obj[thing]!.fDistFrmStrtPnt;

    /// <summary>What lies next beyond a distance, or the street's end where nothing follows.</summary>
    internal Ahead NextThing(float from, float end, float gap) => Beyond(from) is >= 0 and int next && obj[next] is { } thing
        ? new(thing.fDistFrmStrtPnt, thing.fWidth, thing.fMinDstBwObj, thing.fOffset, thing.Kind) : new(end, 0, gap, 0, (Collision_Based_Anim_Type)(-1));

    /// <summary>Whether anything lies within a stretch of a street now, whichever way it is run.</summary>
    internal bool Within(int path, float start, float end)
    {
        (float from, float to) = (Math.Min(start, end), Math.Max(start, end));
        foreach (QEL_ObjInfo thing in On(path))
            if (thing.fDistFrmStrtPnt + thing.fWidth / 2 > from && thing.fDistFrmStrtPnt - thing.fWidth / 2 < to) return true;
        return false;
    }
}
