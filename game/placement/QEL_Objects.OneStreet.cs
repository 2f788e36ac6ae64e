namespace Game;

/// <summary>The next object on a street, or the end of the street.</summary>
internal readonly record struct NextObject(float Distance, float Width, float Gap, float Offset, Collision_Based_Anim_Type Kind)
{
    /// <summary>Whether the hero can jump over the object or slide under it.</summary>
    public bool IsPassable => Kind is Collision_Based_Anim_Type.Collision_Type_Jump or Collision_Based_Anim_Type.Collision_Type_Slide;

    public float Lane => MathF.Abs(Offset) <= 0.2f ? 0 : MathF.CopySign(LaneChooser.SideLaneOffset, Offset);

    /// <summary>Whether an object at the given distance leaves enough room before this one.</summary>
    public bool HasRoomBefore(float distance) => distance < Distance - Width / 2 - Gap / 2;
}

// Searches on one street. They use a copy that is made when the street is listed, so objects that are placed after that are not found.
public sealed partial class QEL_Objects
{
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
    internal NextObject GetNextObject(float from, float end, float gap) => FindBeyond(from) is >= 0 and int next && obj[next] is { } thing
        ? new(thing.fDistFrmStrtPnt, thing.fWidth, thing.fMinDstBwObj, thing.fOffset, thing.Kind) : new(end, 0, gap, 0, (Collision_Based_Anim_Type)(-1));

    /// <summary>Whether there is an object between two distances of a street at this moment. The order of the distances doesn't matter.</summary>
    internal bool HasObjectBetween(int path, float start, float end)
    {
        (float from, float to) = (Math.Min(start, end), Math.Max(start, end));
        foreach (QEL_ObjInfo thing in GetObjects(path))
            if (thing.fDistFrmStrtPnt + thing.fWidth / 2 > from && thing.fDistFrmStrtPnt - thing.fWidth / 2 < to) return true;
        return false;
    }
}
