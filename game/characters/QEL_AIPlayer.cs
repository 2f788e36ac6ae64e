using Engine;

namespace Game;

/// <summary>The robber. There is one at a time.</summary>
[Awaited]
public sealed class QEL_AIPlayer : Component
{
    public static SceneObject? AI_Player, AI_Wrist;
    public static QEL_PathInfo? AI_PlayerObj;
    public static QEL_AIPlayerAnimStateCtrl? pAIPlayerAnimController;

    public static void init_AiplayerComponents() { }
}

/// <summary>The robber's body.</summary>
[Awaited]
public sealed class QEL_AIPlayerAnimStateCtrl : Component
{
    public Animator? AIHeroAnimator;
    public int nHeroAnimState;
}

/// <summary>The stranger who gets in the hero's way.</summary>
[Awaited]
public sealed class QEL_SurpriseAIplayer : Component
{
    public static Animator? surpriseAIAnimator;
}

// What the opponents do on the hero's call.
public sealed partial class QEL_Hero
{
    [Awaited] public void Surprise_CharInstantiation() { }
    [Awaited] public void SingleLane_CharInstantiation() { }
    [Awaited] public void surprisePlayerActionInit() { }
}
