namespace Engine;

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
