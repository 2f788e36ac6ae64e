using Engine;

namespace Game;

// Shared state of the daily challenges, for the screens.
public sealed partial class GameView
{
#nullable disable annotations
    internal static SceneObject DailyChallengesPanel;
}
