namespace Game;

/// <summary>Chooses the lane offset of an object. Offsets are positive to the right as seen in the direction of the street.</summary>
internal static class LaneChooser
{
    public const float SideLaneOffset = 0.4f;

    private const float NearDistance = 1, ItemClearance = 4;

    public static readonly float[] Lanes = [-SideLaneOffset, 0, SideLaneOffset];

    /// <summary>Returns the given lane offset, or that of another lane if a coin or an item to collect is close by in this one.</summary>
    public static float LaneAvoidingItems(float lane, int path, float distance, List<QEL_ObjInfo> coins, List<QEL_ObjInfo> items)
    {
        if (FindNear(items, path, distance) is { } item && IsSameSide(item.fOffset, lane)) return OtherLane(lane);
        return FindNear(coins, path, distance) is { } coin && IsSameSide(coin.fOffset, lane)
            ? OtherLane(lane) : lane;
    }

    /// <summary>
    /// Returns the given distance or, if a coin or item is close by, a distance
    /// behind it. In an alley, which has only one lane, no object fits beside another.
    /// </summary>
    public static float DistanceBehindItems(int path, float distance, List<QEL_ObjInfo> coins, List<QEL_ObjInfo> items) =>
        (FindNear(items, path, distance) ?? FindNear(coins, path, distance)) is { } near
            ? near.fDistFrmStrtPnt + ItemClearance : distance;

    /// <summary>
    /// Returns the lane offset at which a row of coins passes an object: the middle if it is free, otherwise the side without the object.
    /// </summary>
    public static float PassingLane(float offset, float halfLength, bool reversed)
    {
        bool isMiddleFree = MathF.Abs(offset) > halfLength;
        if (isMiddleFree) return 0;
        float lane = offset <= 0 ? SideLaneOffset : -SideLaneOffset;
        return reversed ? -lane : lane;
    }

    /// <summary>Returns a random lane offset for an obstacle, ball or bottle, at which it stays within the street.</summary>
    public static float DrawOffset(Collision_Based_Anim_Type kind, float length, float width, Draw draw)
    {
        _ = draw(0, 3); // not used, but all racers must request the same random numbers
        if (kind == Collision_Based_Anim_Type.Collision_Type_Throw) return draw(0, 2) == 0 ? -0.35f : 0.5f;

        float maxOffset = kind == Collision_Based_Anim_Type.Collision_Type_Kick ? SideLaneOffset + 0.15f : width * 0.35f;
        int side = draw(0, 3) - 1; // -1 left, 0 middle, 1 right
        bool isNeverInMiddle = length >= 0.8f
            && kind is Collision_Based_Anim_Type.Collision_Type_Slide or Collision_Based_Anim_Type.Collision_Type_Blocked;
        if (side == 0 && isNeverInMiddle) side = 2 * draw(0, 2) - 1;
        return ClampOffset(side * maxOffset, length, maxOffset);
    }

    /// <summary>Returns the lane offset of an object, moved towards the middle of the street until its outer edge is within the bound.</summary>
    public static float ClampOffset(float offset, float length, float bound)
    {
        if (offset == 0) return 0;
        return offset < 0 ? Math.Max(offset, length / 2 - bound) : Math.Min(offset, bound - length / 2);
    }

    private static QEL_ObjInfo? FindNear(List<QEL_ObjInfo> things, int path, float distance)
    {
        foreach (QEL_ObjInfo thing in things)
            if (thing.nPathId == path && distance > thing.fDistFrmStrtPnt - NearDistance
                && distance < thing.fDistFrmStrtPnt + NearDistance)
                return thing;
        return null;
    }

    private static bool IsSameSide(float one, float other) => Math.Sign(one) == Math.Sign(other);

    private static float OtherLane(float lane) => lane == 0 ? -SideLaneOffset : -lane;
}
