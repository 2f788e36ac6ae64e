namespace Game;

/// <summary>Chooses the lane offset of an object. Offsets are positive to the right as seen in the direction of the street.</summary>
internal static class LaneChooser
{
    public const float SideLaneOffset = 0.4f;

    private const float NearDistance = 1, ItemClearance = 4;

    public static readonly float[] Lanes = [-SideLaneOffset, 0, SideLaneOffset];

    /// <summary>Returns the given lane, or another one if a coin or an item to collect is in this lane close by.</summary>
    public static float LaneAvoidingItems(float lane, int path, float distance, List<QEL_ObjInfo> coins, List<QEL_ObjInfo> items)
    {
        if (FindNear(items, path, distance) is { } item && IsSameSide(item.fOffset, lane)) return OtherLane(lane);
        return FindNear(coins, path, distance) is { } coin && IsSameSide(coin.fOffset, lane) ? OtherLane(lane) : lane;
    }

    /// <summary>
    /// Returns the given distance, or a greater one if a coin or item is close
    /// by. An alley has only one lane, so the object can't be placed beside it.
    /// </summary>
    public static float DistanceBehindItems(int path, float distance, List<QEL_ObjInfo> coins, List<QEL_ObjInfo> items) =>
        (FindNear(items, path, distance) ?? FindNear(coins, path, distance)) is { } near ? near.fDistFrmStrtPnt + ItemClearance : distance;

    /// <summary>Returns the lane in which a row of coins passes an object: the middle if it is free, otherwise the other side.</summary>
    public static float PassingLane(float offset, float halfLength, bool reversed)
    {
        float lane = offset == 0 ? SideLaneOffset
            : offset < 0 ? offset + halfLength < 0 ? 0 : SideLaneOffset
            : offset - halfLength > 0 ? 0 : -SideLaneOffset;
        return reversed ? -lane : lane;
    }

    /// <summary>Returns a random lane offset for an obstacle, ball or bottle, at which it stays within the street.</summary>
    public static float DrawOffset(Collision_Based_Anim_Type kind, float length, float width, Draw draw)
    {
        _ = draw(0, 3); // not used, but all racers must make the same number of draws
        if (kind == Collision_Based_Anim_Type.Collision_Type_Throw) return draw(0, 2) == 0 ? -0.35f : 0.5f;

        float bound = kind == Collision_Based_Anim_Type.Collision_Type_Kick ? SideLaneOffset + 0.15f : width * 0.35f;
        int lane = draw(0, 3) - 1;
        bool broad = length >= 0.8f && kind is Collision_Based_Anim_Type.Collision_Type_Slide or Collision_Based_Anim_Type.Collision_Type_Blocked;
        if (lane == 0 && broad) lane = 2 * draw(0, 2) - 1;
        return ClampOffset(lane * bound, length, bound);
    }

    /// <summary>Moves an object towards the middle of the street until its outer edge is within the bound.</summary>
    public static float ClampOffset(float offset, float length, float bound) =>
        offset < 0 ? Math.Max(offset, length / 2 - bound) : offset > 0 ? Math.Min(offset, bound - length / 2) : 0;

    private static QEL_ObjInfo? FindNear(List<QEL_ObjInfo> things, int path, float distance)
    {
        foreach (QEL_ObjInfo thing in things)
            if (thing.nPathId == path && distance > thing.fDistFrmStrtPnt - NearDistance && distance < thing.fDistFrmStrtPnt + NearDistance) return thing;
        return null;
    }

    private static bool IsSameSide(float one, float other) => Math.Sign(one) == Math.Sign(other);

    private static float OtherLane(float lane) => lane == 0 ? -SideLaneOffset : -lane;
}
