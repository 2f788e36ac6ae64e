using Engine;

namespace Game;

/// <summary>The panel with the pause button, which is visible during a run.</summary>
public sealed class PauseButtonPanel : Component
{
    public void Pause()
    {
        if (!GameView.IsInRun) return;
        GameView.Hero.PlayClickSound();
        RunPause.OpenPauseDialog();
    }
}
