using Engine;

namespace Game;

// Shows the player that the game is working on something that takes a moment.
public sealed partial class QEL_Hero
{
    private static SceneObject? spinner;

    public void setActivitySpinner(bool bStart)
    {
        if (bStart && spinner is not { IsDestroyed: false }) spinner = Panel.Load("Busy");
        QEL_GameView.show(spinner, bStart);
    }
}
