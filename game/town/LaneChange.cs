using Engine;

namespace Game;

/// <summary>The lane of the hero, the robber or an attacker, and his change to another lane.</summary>
internal sealed class LaneChange
{
    private float startLaneOffset;

    /// <summary>The distance to the right of the centre line of the street. It is negative on the left.</summary>
    public float LaneOffset { get; private set; }

    /// <summary>The offset at the end of the lane change. Equal to <see cref="LaneOffset"/> while the character keeps his lane.</summary>
    public float TargetLaneOffset { get; private set; }

    /// <summary>The time since the lane change began. It is 0 again when the new lane is reached.</summary>
    public float ElapsedSeconds { get; private set; }

    /// <summary>Places the character in a lane at once.</summary>
    internal void PlaceInLane(float laneOffset)
    {
        LaneOffset = startLaneOffset = TargetLaneOffset = laneOffset;
        ElapsedSeconds = 0;
    }

    /// <summary>Starts a lane change. If another one is in progress, the new one ends when the old one would have ended.</summary>
    internal void Start(float targetLaneOffset)
    {
        startLaneOffset = LaneOffset;
        TargetLaneOffset = targetLaneOffset;
    }

    /// <summary>Starts a lane change that takes its full duration, even if another one is in progress.</summary>
    internal void Restart(float targetLaneOffset)
    {
        Start(targetLaneOffset);
        ElapsedSeconds = 0;
    }

    /// <summary>Lets the current lane change end in another lane, or starts a lane change if there is none.</summary>
    internal void Redirect(float targetLaneOffset)
    {
        if (ElapsedSeconds == 0) startLaneOffset = LaneOffset; // otherwise the character would jump to the start of his last lane change
        TargetLaneOffset = targetLaneOffset;
    }

    /// <summary>Continues the lane change for one frame. Returns whether the character has reached the new lane.</summary>
    internal bool Advance(float durationSeconds)
    {
        LaneOffset = EasingFunctions.InterpolateLinearly(ElapsedSeconds, startLaneOffset, TargetLaneOffset, durationSeconds);
        ElapsedSeconds += Clock.DeltaTime;
        if (ElapsedSeconds < durationSeconds) return false;
        ElapsedSeconds = 0;
        LaneOffset = TargetLaneOffset;
        return true;
    }

    /// <summary>Predicts the lane offset after some more seconds.</summary>
    internal float PredictLaneOffset(float secondsAhead, float durationSeconds)
    {
        float progress = (ElapsedSeconds + secondsAhead) / durationSeconds;
        return progress >= 1 ? TargetLaneOffset : startLaneOffset + (TargetLaneOffset - startLaneOffset) * progress;
    }

    /// <summary>
    /// Skips the first part of the lane change, so that it ends earlier. The start offset is recalculated, so that the character continues from his
    /// current offset and doesn't jump sideways.
    /// </summary>
    internal void SkipTo(float minElapsedSeconds, float durationSeconds, float minSecondsLeft)
    {
        ElapsedSeconds = Math.Min(Math.Max(minElapsedSeconds, ElapsedSeconds), durationSeconds - minSecondsLeft);
        float progress = ElapsedSeconds / durationSeconds;
        startLaneOffset = (LaneOffset - progress * TargetLaneOffset) / (1 - progress);
    }
}
