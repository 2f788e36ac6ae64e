using Engine;

namespace Game;

/// <summary>
/// Moves the hero, the robber and the attackers from one lane to another. Their lane offsets are stored in their own fields, which are passed by
/// reference.
/// </summary>
internal ref struct LaneChange
{
    /// <summary>The current lane offset, and those at the start and at the end of the lane change.</summary>
    public ref float LaneOffset, StartOffset, EndOffset;

    /// <summary>The time since the lane change began. It is 0 again when the new lane is reached.</summary>
    public ref float ElapsedSeconds;

    /// <summary>Places the character in a lane at once.</summary>
    internal void PlaceInLane(float laneOffset)
    {
        LaneOffset = StartOffset = EndOffset = laneOffset;
        ElapsedSeconds = 0;
    }

    /// <summary>Starts a lane change. If another one is in progress, the new one ends when the old one would have ended.</summary>
    internal void Start(float laneOffset)
    {
        StartOffset = LaneOffset;
        EndOffset = laneOffset;
    }

    /// <summary>Starts a lane change that takes its full duration, even if another one is in progress.</summary>
    internal void Restart(float laneOffset)
    {
        Start(laneOffset);
        ElapsedSeconds = 0;
    }

    /// <summary>Continues the lane change for one frame. Returns whether the character has reached the new lane.</summary>
    internal bool Advance(float durationSeconds)
    {
        LaneOffset = EasingFunctions.InterpolateLinearly(ElapsedSeconds, StartOffset, EndOffset, durationSeconds);
        ElapsedSeconds += Clock.DeltaTime;
        if (ElapsedSeconds < durationSeconds) return false;
        ElapsedSeconds = 0;
        LaneOffset = EndOffset;
        return true;
    }
}
