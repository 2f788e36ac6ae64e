using Engine;

namespace Game;

/// <summary>Hears when a hand on the home screen is to be seen. Whoever follows the one on the missions meets no advert on the way.</summary>
public sealed class HandTapAnimEvent : Component
{
    /// <summary>Only the first hand after a change of screens counts.</summary>
    public static bool bCanCheckHandAnimEvent;

    public void HandTapEnableOnScreen()
    {
        if (bCanCheckHandAnimEvent && Object.Name.EndsWith("Mission", StringComparison.Ordinal)) QEL_GameView.bHandTapAnimEnabledPrevScr = true;
        bCanCheckHandAnimEvent = false;
    }
}
