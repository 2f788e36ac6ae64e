using Engine;

namespace Game;

// Shared state of the daily challenges, for the screens.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject DailyChallengeScreenCanvas;
    public static bool bDailyChallenge;
    public static int nDailyChallengeCurIndex;
}
