using Engine;

namespace Game;

// The day's challenge as the screens see it.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject DailyChallengeScreenCanvas;
    public static bool bDailyChallenge;
    public static int nDailyChallengeCurIndex;
}
