namespace Engine;

/// <summary>Converts the position of a gamepad's stick to presses of the arrow keys. Each new direction counts as one press.</summary>
public sealed class GamepadStick
{
    private const float PressThreshold = 0.6f, ReleaseThreshold = 0.35f;

    // The stick keeps its previous direction until the other axis is larger by this factor, so that it doesn't flicker on diagonals.
    private const float DirectionHysteresisFactor = 1.5f;

    /// <summary>The arrow key for the current position. Null if the stick isn't pushed.</summary>
    public Key? Direction { get; private set; }

    /// <summary>Updates <see cref="Direction"/>. Returns true if the new direction counts as a key press.</summary>
    /// <param name="stickX">-1 is left, 1 is right.</param>
    /// <param name="stickY">-1 is up, 1 is down.</param>
    public bool TryChangeDirection(float stickX, float stickY)
    {
        float horizontal = Math.Abs(stickX);
        float vertical = Math.Abs(stickY);
        float deflection = Math.Max(horizontal, vertical);
        if (deflection < ReleaseThreshold) Direction = null;
        if (deflection < PressThreshold) return false;

        Key? previousDirection = Direction;
        if (previousDirection is Key.Left or Key.Right) horizontal *= DirectionHysteresisFactor;
        else if (previousDirection is not null) vertical *= DirectionHysteresisFactor;

        if (horizontal > vertical) Direction = stickX < 0 ? Key.Left : Key.Right;
        else Direction = stickY < 0 ? Key.Up : Key.Down;
        return Direction != previousDirection;
    }
}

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
    /// <param name="key">The key that is held now, or null.</param>
    /// <param name="canRepeat">Whether keys are repeated on the current screen.</param>
    /// <param name="currentTime">The current time in seconds.</param>
    public bool ShouldRepeat(Key? key, bool canRepeat, double currentTime)
    {
        if (key != heldKey)
        {
            heldKey = key;
            nextRepeatTime = currentTime + RepeatDelaySeconds;
        }
        if (!canRepeat) nextRepeatTime = double.PositiveInfinity;
        if (heldKey is null || currentTime < nextRepeatTime) return false;
        nextRepeatTime = currentTime + RepeatIntervalSeconds;
        return true;
    }
}

/// <summary>
/// Filters duplicate gamepad presses. Some programs, such as Steam, report each press a second time, as the press of a virtual gamepad. Without the
/// filter, the hero would change two lanes at once.
/// </summary>
public sealed class DuplicatePressFilter
{
    private const double MaxDuplicateDelaySeconds = 0.1;

    private (int Gamepad, Key Key, double Time) lastPress = (-1, default, 0);

    /// <summary>The index of the gamepad that was used last, or -1 for none.</summary>
    public int LastGamepadIndex => lastPress.Gamepad;

    /// <summary>Whether another gamepad has reported the same press a moment ago.</summary>
    public bool IsDuplicate(int gamepadIndex, Key key, double pressTime)
    {
        bool isOtherGamepad = lastPress.Gamepad >= 0 && gamepadIndex != lastPress.Gamepad;
        if (isOtherGamepad && key == lastPress.Key && pressTime < lastPress.Time + MaxDuplicateDelaySeconds) return true;
        lastPress = (gamepadIndex, key, pressTime);
        return false;
    }
}
