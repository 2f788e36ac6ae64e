using Engine;

namespace Game;

/// <summary>The panel of the pause button. Its one button calls the screens by itself.</summary>
public sealed class ButtonEventsCanvas : Component;
