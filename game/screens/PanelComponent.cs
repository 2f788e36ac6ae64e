using Engine;

namespace Game;

/// <summary>
/// Base class of the game's components in panels: screens, dialogs, displays and counters. It shows and hides the panel.
/// </summary>
public abstract class PanelComponent : GameComponent
{
    internal bool IsVisible => Object.IsVisible;

    /// <summary>Shows the panel at once.</summary>
    internal virtual void Show() => Object.IsActive = true;

    /// <summary>Hides the panel at once. `Close` methods of dialogs usually play a sound or an animation before.</summary>
    internal virtual void Hide() => Object.IsActive = false;
}
