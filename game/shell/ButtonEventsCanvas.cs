using Engine;

namespace Game;

/// <summary>The panel with the pause button. It needs no code, because its only button calls the screen controller directly.</summary>
public sealed class ButtonEventsCanvas : Component;
