using Engine;

namespace Game;

// Spinner: shown while the player has to wait for something.
public sealed partial class Hero
{
    private static SceneObject? waitingSpinner;

    internal void SetWaitingSpinnerVisible(bool isVisible)
    {
        if (isVisible && waitingSpinner is not { IsDestroyed: false }) waitingSpinner = Panel.Load("Busy");
        GameView.SetVisible(waitingSpinner, isVisible);
    }
}
