namespace Engine;

/// <summary>Converts the position of a gamepad's stick to presses of the arrow keys. Each new direction counts as one press.</summary>
public sealed class GamepadStick
{
    private const float PressThreshold = 0.6f, ReleaseThreshold = 0.35f;

    // The stick keeps its previous direction until the other axis is larger by this factor, so that it doesn't flicker on diagonals.
    private const float DirectionHysteresisFactor = 1.5f;

    /// <summary>The arrow key for the current position. Null if the stick isn't pushed.</summary>
    public Key? PressedArrowKey { get; private set; }

    /// <summary>Updates <see cref="PressedArrowKey"/>. Returns true if the new direction counts as a key press.</summary>
    /// <param name="stickX">-1 is left, 1 is right.</param>
    /// <param name="stickY">-1 is up, 1 is down.</param>
    public bool TryPressArrowKey(float stickX, float stickY)
    {
        float horizontal = Math.Abs(stickX);
        float vertical = Math.Abs(stickY);
        float deflection = Math.Max(horizontal, vertical);
        if (deflection < ReleaseThreshold) PressedArrowKey = null;
        if (deflection < PressThreshold) return false;

        Key? previousDirection = PressedArrowKey;
        if (previousDirection is Key.Left or Key.Right) horizontal *= DirectionHysteresisFactor;
        else if (previousDirection is not null) vertical *= DirectionHysteresisFactor;

        if (horizontal > vertical) PressedArrowKey = stickX < 0 ? Key.Left : Key.Right;
        else PressedArrowKey = stickY < 0 ? Key.Up : Key.Down;
        return PressedArrowKey != previousDirection;
    }
}
