namespace Game;

/// <summary>
/// Chooses the lane offset of an object: its distance from the centre line of the street, positive to the right as seen in the direction of the
/// street.
/// </summary>
internal static class LaneChooser
{
    private const float MinDistanceToItem = 1, GapBehindItem = 4;

    /// <summary>Returns the given lane offset. If a coin or item is nearby in this lane, returns the offset of another lane.</summary>
    public static float GetLaneOffsetAvoidingItems(
        float wantedLaneOffset, int streetIndex, float distanceFromStreetStart, List<StreetObject> coins, List<StreetObject> items)
    {
        if (FindNearbyObject(items, streetIndex, distanceFromStreetStart) is { } item && IsSameSide(item.LaneOffset, wantedLaneOffset))
            return GetOppositeLaneOffset(wantedLaneOffset);
        return FindNearbyObject(coins, streetIndex, distanceFromStreetStart) is { } coin && IsSameSide(coin.LaneOffset, wantedLaneOffset)
            ? GetOppositeLaneOffset(wantedLaneOffset) : wantedLaneOffset;
    }

    /// <summary>Returns the given distance, or a distance behind a nearby coin or item. For alleys, where objects don't fit side by side.</summary>
    public static float GetDistanceBehindItems(int streetIndex, float distanceFromStreetStart, List<StreetObject> coins, List<StreetObject> items) =>
        (FindNearbyObject(items, streetIndex, distanceFromStreetStart) ?? FindNearbyObject(coins, streetIndex, distanceFromStreetStart)) is { } near
            ? near.DistanceFromStreetStart + GapBehindItem : distanceFromStreetStart;

    /// <summary>
    /// Returns the lane offset at which a runner or a row of coins passes an object: the middle if it is free, otherwise the side without the object.
    /// </summary>
    /// <param name="isStreetReversed">
    /// Whether the runner runs the street in reverse. Then the result has the opposite sign, as the runner sees it.
    /// </param>
    public static float GetPassingLaneOffset(float objectLaneOffset, float objectHalfWidth, bool isStreetReversed = false)
    {
        bool isMiddleFree = MathF.Abs(objectLaneOffset) > objectHalfWidth;
        if (isMiddleFree) return 0;
        return objectLaneOffset <= 0 == isStreetReversed ? Lane.Left : Lane.Right;
    }

    /// <summary>Returns a random lane offset at which an obstacle, ball or bottle stays within the street.</summary>
    public static float GetRandomLaneOffset(StreetObjectKind kind, float objectWidth, float streetWidth, RandomInRange randomInRange)
    {
        _ = randomInRange(0, 3); // not used, but all racers must request the same random numbers
        if (kind == StreetObjectKind.Bottle) return randomInRange(0, 2) == 0 ? -0.35f : 0.5f;

        int sideSign = randomInRange(0, 3) - 1; // -1 left, 0 middle, 1 right
        bool isNeverInMiddle = objectWidth >= 0.8f
            && kind is StreetObjectKind.SlideObstacle or StreetObjectKind.Blocker;
        if (sideSign == 0 && isNeverInMiddle) sideSign = 2 * randomInRange(0, 2) - 1;
        return GetOuterLaneOffset(kind, objectWidth, streetWidth, sideSign);
    }

    /// <summary>Returns the lane offset of an obstacle, ball or bottle that is as far out as its kind allows.</summary>
    /// <param name="sideSign">−1 for the left side, 1 for the right side, or 0 for the middle of the street.</param>
    public static float GetOuterLaneOffset(StreetObjectKind kind, float objectWidth, float streetWidth, int sideSign)
    {
        float maxOffset = kind switch
        {
            StreetObjectKind.Ball => Lane.Right + 0.15f,
            StreetObjectKind.Bottle => Lane.Right + 0.1f,
            _ => streetWidth * 0.35f,
        };
        return sideSign * (maxOffset - objectWidth / 2);
    }

    /// <summary>Returns the lane offset of an object in a pattern. In a side lane, it is as far out as this kind of object allows.</summary>
    /// <param name="laneIndex">0 for the left lane, 1 for the middle one, 2 for the right one.</param>
    public static float GetPatternLaneOffset(StreetObjectKind kind, float objectWidth, float streetWidth, int laneIndex)
    {
        int sideSign = laneIndex switch { 0 => -1, 2 => 1, _ => 0 };
        return kind is StreetObjectKind.PowerUp or StreetObjectKind.MissionItem
            ? sideSign * Lane.Right : GetOuterLaneOffset(kind, objectWidth, streetWidth, sideSign);
    }

    private static StreetObject? FindNearbyObject(List<StreetObject> streetObjects, int streetIndex, float distanceFromStreetStart)
    {
        foreach (StreetObject streetObject in streetObjects)
            if (streetObject.StreetIndex == streetIndex && distanceFromStreetStart > streetObject.DistanceFromStreetStart - MinDistanceToItem
                && distanceFromStreetStart < streetObject.DistanceFromStreetStart + MinDistanceToItem)
                return streetObject;
        return null;
    }

    private static bool IsSameSide(float laneOffset, float otherLaneOffset) => Math.Sign(laneOffset) == Math.Sign(otherLaneOffset);

    private static float GetOppositeLaneOffset(float laneOffset) => laneOffset == 0 ? Lane.Left : -laneOffset;
}
