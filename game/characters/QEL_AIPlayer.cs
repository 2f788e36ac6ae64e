using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The robber. There is one at a time, and his state is shared, for everybody asks where he is.
/// What he does stands in one file a subject.
/// </summary>
public sealed partial class QEL_AIPlayer : Component
{
    /// <summary>Where he is on the streets, how fast, and with how much energy.</summary>
    public static QEL_PathInfo? AI_PlayerObj;

    public static QEL_Hero pHero = null!;

    /// <summary>The model that runs, the place in its left hand where the bag rides, and its head.</summary>
    public static SceneObject? AI_Player, AI_Wrist, AI_Head, AI_Headforshadow;

    public static QEL_AIPlayerAnimStateCtrl? pAIPlayerAnimController;

    /// <summary>In percent: how surely he takes the way that leads away from the hero.</summary>
    public static int nIntelligenceValue;

    public static bool AI_bGameOver, bPauseAIPlayer, bRePositionsFinished;

    [Awaited] public void init(int strtPath, int strtPoint) { }
    [Awaited] public void init_AiPlayerDatas(int strtPath, int strtPoint) { }
    [Awaited] public static void AI_player_Restart(int StrtPath, int StrtPoint) { }
    [Awaited] public static void init_AiplayerComponents() { }
    [Awaited] public void CallAIAnimationOverride() { }
}
