using Engine;

namespace Game;

/// <summary>Lets a value on the display blink while there is a <see cref="Warning"/> about it.</summary>
internal static class BlinkingValue
{
    private const float BlinkPeriodSeconds = 1;

    /// <summary>Whether the value is hidden at the moment. It is hidden in the first half of each second.</summary>
    public static bool IsHidden(Warning warning) =>
        warning.IsActive && (Clock.SceneSeconds - warning.StartTime) % BlinkPeriodSeconds <= BlinkPeriodSeconds / 2;
}
