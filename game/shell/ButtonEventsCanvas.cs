using Engine;

namespace Game;

/// <summary>The panel with the pause button. It needs no code, because its button calls <see cref="QEL_GameView.HS_Pause"/> directly.</summary>
public sealed class ButtonEventsCanvas : Component;
