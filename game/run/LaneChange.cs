using Engine;

namespace Game;

/// <summary>The lane of the hero, the robber or an attacker, and his change to another lane.</summary>
internal sealed partial class LaneChange
{
    private float currentLaneOffset, startLaneOffset, targetLaneOffset;
    private float elapsedSeconds;

    /// <summary>The distance to the right of the centre line of the street. It is negative on the left.</summary>
    public float LaneOffset => currentLaneOffset;

    /// <summary>The offset at the end of the lane change. Equal to <see cref="LaneOffset"/> while the character keeps his lane.</summary>
    public float TargetLaneOffset => targetLaneOffset;

    /// <summary>The time since the lane change began. It is 0 again when the new lane is reached.</summary>
    public float ElapsedSeconds => elapsedSeconds;

    /// <summary>Places the character in a lane at once.</summary>
    internal void PlaceInLane(float laneOffset)
    {
        currentLaneOffset = startLaneOffset = targetLaneOffset = laneOffset;
        elapsedSeconds = 0;
    }

    /// <summary>Starts a lane change. If another one is in progress, the new one ends when the old one would have ended.</summary>
    internal void Start(float laneOffset)
    {
        startLaneOffset = currentLaneOffset;
        targetLaneOffset = laneOffset;
    }

    /// <summary>Starts a lane change that takes its full duration, even if another one is in progress.</summary>
    internal void Restart(float laneOffset)
    {
        Start(laneOffset);
        elapsedSeconds = 0;
    }

    /// <summary>Lets the current lane change end in another lane.</summary>
    internal void Redirect(float laneOffset) => targetLaneOffset = laneOffset;

    /// <summary>Continues the lane change for one frame. Returns whether the character has reached the new lane.</summary>
    internal bool Advance(float durationSeconds)
    {
        currentLaneOffset = EasingFunctions.InterpolateLinearly(elapsedSeconds, startLaneOffset, targetLaneOffset, durationSeconds);
        elapsedSeconds += Clock.DeltaTime;
        if (elapsedSeconds < durationSeconds) return false;
        elapsedSeconds = 0;
        currentLaneOffset = targetLaneOffset;
        return true;
    }

    /// <summary>Predicts the lane offset after some more seconds.</summary>
    internal float PredictOffset(float seconds, float durationSeconds)
    {
        float progress = (elapsedSeconds + seconds) / durationSeconds;
        return progress >= 1 ? targetLaneOffset : startLaneOffset + (targetLaneOffset - startLaneOffset) * progress;
    }

    /// <summary>
    /// Skips the first part of the lane change, so that it ends earlier. The start offset is recalculated, so that the character continues from his
    /// current offset and doesn't jump sideways.
    /// </summary>
    internal void SkipTo(float seconds, float durationSeconds, float minSecondsLeft)
    {
        elapsedSeconds = Math.Min(Math.Max(seconds, elapsedSeconds), durationSeconds - minSecondsLeft);
        float progress = elapsedSeconds / durationSeconds;
        startLaneOffset = (currentLaneOffset - progress * targetLaneOffset) / (1 - progress);
    }
}
