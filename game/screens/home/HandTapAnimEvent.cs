using Engine;

namespace Game;

/// <summary>
/// Receives an event from the animated hand that points at a button of the home screen. The event is raised when the hand appears. If the hand
/// points at the button for missions, no advert is shown when the next screen opens.
/// </summary>
public sealed class HandTapAnimEvent : Component
{
    /// <summary>Whether the next event is handled. Only the first event after each change of the screen is.</summary>
    public static bool bCanCheckHandAnimEvent;

    public void HandTapEnableOnScreen()
    {
        if (bCanCheckHandAnimEvent && Object.Name.EndsWith("Mission", StringComparison.Ordinal)) QEL_GameView.bHandTapAnimEnabledPrevScr = true;
        bCanCheckHandAnimEvent = false;
    }
}
