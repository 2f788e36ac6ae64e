using Engine;

namespace Game;

/// <summary>
/// Receives the animation event of the hand that points at a home screen button. If this is the button for missions, no advert is shown when the
/// next screen opens.
/// </summary>
public sealed partial class PointingHand : Component
{
    /// <summary>Whether the next event of the hand animation is handled. Only the first event after each change of the screen is.</summary>
    internal static bool HandlesNextEvent;

    public void OnHandShown()
    {
        if (HandlesNextEvent && Object.Name.EndsWith("Mission", StringComparison.Ordinal)) GameView.WasMissionsHandShown = true;
        HandlesNextEvent = false;
    }
}
