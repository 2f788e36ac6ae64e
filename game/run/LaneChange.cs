using Engine;

namespace Game;

/// <summary>Moves the hero, the robber and the attackers from one lane to another.</summary>
internal static class LaneChange
{
    /// <summary>Advances a lane change by one frame. Returns whether the character has reached the new lane.</summary>
    /// <param name="elapsedSeconds">The time since the lane change began. It is 0 again when the new lane is reached.</param>
    internal static bool Advance(ref float laneOffset, ref float elapsedSeconds, float startOffset, float endOffset, float durationSeconds)
    {
        laneOffset = QEL_EaseFunction.Linear_ease(elapsedSeconds, startOffset, endOffset, durationSeconds);
        elapsedSeconds += Clock.DeltaTime;
        if (elapsedSeconds < durationSeconds) return false;
        elapsedSeconds = 0;
        laneOffset = endOffset;
        return true;
    }
}
