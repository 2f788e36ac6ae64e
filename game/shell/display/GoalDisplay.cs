using Engine;

namespace Game;

/// <summary>Base class of the panels that show the player's progress towards the goal of a mission. They update themselves while they are visible.</summary>
public abstract class GoalDisplay : Component
{
    private readonly CachedText<int> time = new(GameView.FormatTime);

    protected static Hero Hero => GameView.Hero;

    /// <summary>Prepares the hidden panel for a new run.</summary>
    internal abstract void BeginRun();

    public override void OnShown() => Update();

    // The display doesn't change while the player can revive the hero, because the run may continue afterwards.
    public override void FrameStep()
    {
        if (!GameView.CurrentScreenProperties.OffersReviveForKey) Update();
    }

    /// <summary>Shows the current state of the run.</summary>
    protected abstract void Update();

    protected void ShowSecondsLeft(Text text, int secondsLeft)
    {
        time.ShowIfChanged(text, secondsLeft);
        GameView.MissionSecondsLeft = secondsLeft; // if the hero falls, this decides whether a revive is offered
    }
}
