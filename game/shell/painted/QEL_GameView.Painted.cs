namespace Game;

// What draws without panels.
public sealed partial class QEL_GameView
{
}
