using Engine;

namespace Game;

/// <summary>The panel with the pause button. This class is empty, because the button calls <see cref="QEL_GameView.Pause"/> directly.</summary>
public sealed class ButtonEventsCanvas : Component;
