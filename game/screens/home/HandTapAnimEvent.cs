using Engine;

namespace Game;

/// <summary>
/// Receives the animation event at which a hand on the home screen becomes visible. If that hand
/// points at the missions, the next screen begins without an advert.
/// </summary>
public sealed class HandTapAnimEvent : Component
{
    /// <summary>Whether the event still counts. Only the first hand after a change of screens does.</summary>
    public static bool bCanCheckHandAnimEvent;

    public void HandTapEnableOnScreen()
    {
        if (bCanCheckHandAnimEvent && Object.Name.EndsWith("Mission", StringComparison.Ordinal)) QEL_GameView.bHandTapAnimEnabledPrevScr = true;
        bCanCheckHandAnimEvent = false;
    }
}
