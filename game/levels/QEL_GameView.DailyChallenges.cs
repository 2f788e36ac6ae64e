using Engine;

namespace Game;

// The state of the daily challenges that the screens use.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject DailyChallengeScreenCanvas;
    public static bool bDailyChallenge;
    public static int nDailyChallengeCurIndex;
}
