using Engine;

namespace Game;

/// <summary>
/// Receives the animation event that is raised when a pointing hand on the home screen becomes visible.
/// If the hand points at the button of the missions, no advert is shown when the next screen opens.
/// </summary>
public sealed class HandTapAnimEvent : Component
{
    /// <summary>Whether the next event counts. Only the first event after each change of the screen does.</summary>
    public static bool bCanCheckHandAnimEvent;

    public void HandTapEnableOnScreen()
    {
        if (bCanCheckHandAnimEvent && Object.Name.EndsWith("Mission", StringComparison.Ordinal)) QEL_GameView.bHandTapAnimEnabledPrevScr = true;
        bCanCheckHandAnimEvent = false;
    }
}
