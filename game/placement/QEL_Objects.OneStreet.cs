namespace Game;

/// <summary>The next object on a street, or the end of the street.</summary>
/// <param name="Distance">The distance from the start of the street.</param>
/// <param name="Width">The size along the street.</param>
/// <param name="Gap">The smallest distance to the next object.</param>
internal readonly record struct NextObject(float Distance, float Width, float Gap, float Offset, Collision_Based_Anim_Type Kind)
{
    /// <summary>Whether the hero can jump over the object or slide under it.</summary>
    public bool IsPassable => Kind is Collision_Based_Anim_Type.Collision_Type_Jump or Collision_Based_Anim_Type.Collision_Type_Slide;

    /// <summary>The lane offset of the lane in which the middle of the object is.</summary>
    public float Lane => MathF.Abs(Offset) <= 0.2f ? 0 : MathF.CopySign(LaneChooser.SideLaneOffset, Offset);

    /// <summary>Whether there is enough room before this object for another one at the given distance.</summary>
    public bool HasRoomBefore(float distance) => distance < Distance - Width / 2 - Gap / 2;
}

// Searches on one street. Most of them use copies of its objects, so objects that were placed after copying are not found.
public sealed partial class QEL_Objects
{
    /// <summary>Copies the objects on a street, so that the following searches find them.</summary>
    internal void List(int path)
    {
        nTotObjinCurPath = 0;
        foreach (QEL_ObjInfo thing in GetObjects(path))
        {
            if (nTotObjinCurPath == obj.Length) return;
            obj[nTotObjinCurPath++] = thing.Copy();
        }
    }

    /// <summary>Returns the index of the nearest object beyond a distance, or −1.</summary>
    internal int FindBeyond(float distance)
    {
        int nearest = -1;
        for (int i = 0; i < nTotObjinCurPath; i++)
            if (DistanceOf(i) > distance && (nearest < 0 || DistanceOf(i) < DistanceOf(nearest))) nearest = i;
        return nearest;
    }

    /// <summary>Returns the index of the nearest object before a distance, or −1.</summary>
    internal int FindBefore(float distance)
    {
        int nearest = -1;
        for (int i = 0; i < nTotObjinCurPath; i++)
            if (DistanceOf(i) < distance && (nearest < 0 || DistanceOf(i) > DistanceOf(nearest))) nearest = i;
        return nearest;
    }

    private float DistanceOf(int thing) => obj[thing]!.fDistFrmStrtPnt;

    /// <summary>Returns the next object beyond a distance, or the end of the street if there is none.</summary>
    /// <param name="end">The distance of the end of the street.</param>
    /// <param name="gap">The smallest distance between an object and this end.</param>
    internal NextObject GetNextObject(float from, float end, float gap)
    {
        int index = FindBeyond(from);
        if (index < 0 || obj[index] is not { } thing) return new(end, 0, gap, 0, (Collision_Based_Anim_Type)(-1));
        return new(thing.fDistFrmStrtPnt, thing.fWidth, thing.fMinDstBwObj, thing.fOffset, thing.Kind);
    }

    /// <summary>
    /// Whether there is an object between two distances of a street. The order of the distances
    /// doesn't matter. This search doesn't use the copies, so it also finds new objects.
    /// </summary>
    internal bool HasObjectBetween(int path, float start, float end)
    {
        float nearer = Math.Min(start, end), farther = Math.Max(start, end);
        foreach (QEL_ObjInfo thing in GetObjects(path))
            if (thing.fDistFrmStrtPnt + thing.fWidth / 2 > nearer && thing.fDistFrmStrtPnt - thing.fWidth / 2 < farther)
                return true;
        return false;
    }
}
