namespace Game;

/// <summary>The panel with the pause button, which is visible during a run.</summary>
public sealed class PauseButtonPanel : PanelComponent
{
    public void Pause()
    {
        if (Screens.IsInRun) PauseDialogControl.OpenPauseDialog();
    }
}
