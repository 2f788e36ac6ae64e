using Engine;

namespace Game;

/// <summary>The panel with the pause button. This class is empty, because the button calls <see cref="GameView.Pause"/> directly.</summary>
public sealed class PauseButtonPanel : Component;
