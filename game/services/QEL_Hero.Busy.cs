using Engine;

namespace Game;

// Shows a spinner while the player has to wait for something.
public sealed partial class QEL_Hero
{
    private static SceneObject? spinner;

    public void setActivitySpinner(bool bStart)
    {
        if (bStart && spinner is not { IsDestroyed: false }) spinner = Panel.Load("Busy");
        QEL_GameView.show(spinner, bStart);
    }
}
