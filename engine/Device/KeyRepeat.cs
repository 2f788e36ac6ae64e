namespace Engine;

/// <summary>Repeats an arrow key while it stays pressed, on a keyboard or a gamepad.</summary>
public sealed class KeyRepeat
{
    private const double RepeatDelaySeconds = 0.4, RepeatIntervalSeconds = 0.06;

    private Key? heldKey;
    private double nextRepeatTime;

    /// <summary>
    /// Returns true each time the held key repeats. Must be called in every frame. Once `canRepeat` has been false while a key is held, this key
    /// doesn't repeat until it is pressed again.
    /// </summary>
    /// <param name="currentKey">The key that is held now, or null.</param>
    /// <param name="canRepeat">Whether keys are repeated on the current screen.</param>
    /// <param name="currentTime">The current time in seconds.</param>
    public bool ShouldRepeat(Key? currentKey, bool canRepeat, double currentTime)
    {
        if (currentKey != heldKey)
        {
            heldKey = currentKey;
            nextRepeatTime = currentTime + RepeatDelaySeconds;
        }
        if (!canRepeat) nextRepeatTime = double.PositiveInfinity;
        if (heldKey is null || currentTime < nextRepeatTime) return false;
        nextRepeatTime = currentTime + RepeatIntervalSeconds;
        return true;
    }
}
