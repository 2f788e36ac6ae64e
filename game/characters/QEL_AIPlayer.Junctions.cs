using Engine;

namespace Game;

// Which way the robber takes, and when he turns back.
public sealed partial class QEL_AIPlayer
{
    public static float forceUTurnTime;
    public static bool bUTurnAnimationPlaying;

    public float lastTurnTIme;
    public int bSingleLaneLeftTurnCount, bSingleLaneRightTurnCount;

    /// <summary>The street that he runs into leads to the hero.</summary>
    public bool bAIPlayerToHeroUturnCheck;

    public int[] nxtPathDet = new int[6];

    [Awaited] public int SelectNextPathIDBasedOnIntelligence() => 0;
    [Awaited] public void UTurn() { }
    [Awaited] public void ForceUTurn() { }
    [Awaited] public bool isAIclashesWithHeroInjunction() => false;
    [Awaited] public void RePositioning_AIPlayer() { }
}
