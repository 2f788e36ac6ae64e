using Engine;

namespace Game;

/// <summary>Base class of the game's components in panels: screens, dialogs, displays and counters. Gives them access to the subjects of the game.</summary>
public abstract class PanelComponent : Component
{
    protected static Hero Hero => GameView.Hero;
}
