using Engine;

namespace Game;

/// <summary>Base class of the panels that show the player's progress towards the goal of a run. They update themselves during the run.</summary>
public abstract class GoalDisplay : PanelComponent
{
    private readonly CachedText<int> cachedSecondsLeft = new(NumberFormat.FormatMinutesAndSeconds);

    /// <summary>Prepares the hidden panel for a new run.</summary>
    internal abstract void PrepareForRun();

    /// <summary>Updates the panel before it becomes visible, at the start of the run and after each interruption.</summary>
    internal virtual void UpdateBeforeShowing() => Update();

    // The display doesn't change while the player can revive the hero, because the run may continue afterwards.
    public override void FrameStep()
    {
        if (Screens.CurrentScreen is GameScreen.InRun or GameScreen.InLesson or GameScreen.None) Update();
    }

    /// <summary>Shows the current state of the run.</summary>
    protected abstract void Update();

    protected void ShowSecondsLeft(Text text, int secondsLeft) => cachedSecondsLeft.ShowIfChanged(text, secondsLeft);

    protected static string FormatProgress((int Count, int Target) progress) => $"{progress.Count}/{progress.Target}";

    /// <summary>Shows how much of the goal the player has reached. If this has changed, the icon beside the text plays a short animation.</summary>
    private protected static void ShowProgress(CachedText<(int, int)> cachedProgress, Text text, Image icon, int count, int target)
    {
        if (cachedProgress.ShowIfChanged(text, (count, target)) && count > 0) icon.Object.Get<ClipPlayer>()!.Play();
    }
}
