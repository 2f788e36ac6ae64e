namespace Game;

/// <summary>The lane offsets of the three lanes of a street. An alley has only the middle lane.</summary>
internal static class Lane
{
    internal const float Left = -0.4f, Middle = 0, Right = 0.4f;

    /// <summary>The three lanes from left to right.</summary>
    internal static ReadOnlySpan<float> All => [Left, Middle, Right];

    /// <summary>Whether a lane offset belongs to one of the three lanes. During a lane change, the offset lies between two lanes.</summary>
    internal static bool IsExactlyInLane(float laneOffset) => laneOffset is Left or Middle or Right;

    /// <summary>Whether there is another lane to the left or right of a runner.</summary>
    internal static bool HasLaneBeside(float laneOffset, Side side) => side switch
    {
        Side.Left => laneOffset >= Middle,
        Side.Right => laneOffset <= Middle,
        _ => false,
    };
}
