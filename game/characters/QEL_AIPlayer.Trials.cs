namespace Game;

// Other ways to keep the robber before the hero, for trials. No run uses them.
public sealed partial class QEL_AIPlayer
{
}
