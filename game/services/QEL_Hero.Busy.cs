using Engine;

namespace Game;

// Something takes a moment, and the player sees that the game has heard him.
public sealed partial class QEL_Hero
{
    private static SceneObject? spinner;

    public void setActivitySpinner(bool bStart)
    {
        if (bStart && spinner is not { Gone: false }) spinner = Panel.Load("Busy");
        QEL_GameView.show(spinner, bStart);
    }
}
