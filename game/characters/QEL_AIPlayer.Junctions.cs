using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// Which way the robber takes at a junction, and when he turns round.
public sealed partial class QEL_AIPlayer
{
    private const float HeadOnDistance = 8, TurnBackSeconds = 3;

    public static float forceUTurnTime;
    public static bool bUTurnAnimationPlaying;

    /// <summary>The side that the robber takes at the end of a street: 0 is straight on, 1 left, 2 right.</summary>
    public static int nInputFrAIPlayer;

    public float lastTurnTIme;

    /// <summary>How many times in a row the robber has turned to the same side in the alleys.</summary>
    public int bSingleLaneLeftTurnCount, bSingleLaneRightTurnCount;

    /// <summary>Whether the robber's alley leads to the hero.</summary>
    public bool bAIPlayerToHeroUturnCheck;

    private static QEL_PathInfo HeroPath => pHero.PlayerObj;

    private static bool IsHeroOnSameStreet => Path.currentPathIndex == HeroPath.currentPathIndex;

    /// <summary>Whether the hero is about to grab the robber.</summary>
    private static bool IsHeroReaching => pHero.nAIPlayerActionState == 1;

    private static int NeighbourStreet(int side) => Path.getAdjPathID(Path.currentPathIndex, Path.bTraverseReverse, side);

    // Chooses a side at the end of a street. Returns false if the robber turns round instead.
    private bool chooseSide()
    {
        JunctionChoice end = CollectExits();
        int hero = HeroPath.currentPathIndex;
        if (pHero.bNextAIPlayerGonnaPickPurse && !IsHeroOnSameStreet) nInputFrAIPlayer = end.To(hero);
        else if (pHero.bNextAIPlayerGonnaPickPurse || IsHeroReaching) nInputFrAIPlayer = end.FindSide();
        else if (QEL_Hero.bLevelUp || pHero.InLesson || BodyAnimator.IsInState(QEL_Constants.AI_AttackedState))
            nInputFrAIPlayer = QEL_Hero.InDailyChallenge ? end.AnySide() : end.FindSide();
        else if (IsHeroOnSameStreet && HeroPath.bTraverseReverse == Path.bTraverseReverse)
            nInputFrAIPlayer = end.RandomSide(Path.InAlley && !bRobberDisconnect && (bSingleLaneLeftTurnCount > 1 || bSingleLaneRightTurnCount > 1));
        else
        {
            nInputFrAIPlayer = end.SideByIntelligence(nIntelligenceValue, hero);
            if (end[nInputFrAIPlayer].Street == hero && hero >= QEL_Constants.singleLanePathStartID)
            {
                ForceUTurn();
                return false;
            }
        }
        countTurns();
        return true;
    }

    private static JunctionChoice CollectExits() => JunctionChoice.Create(Path, AI_Player!.Position, pHero.player.Position, RandomStreams.RobberDirections);

    private void countTurns()
    {
        if (nInputFrAIPlayer != 0) lastTurnTIme = QEL_Hero.Now;
        if (!Path.InAlley) bSingleLaneLeftTurnCount = bSingleLaneRightTurnCount = 0;
        else if (bRobberDisconnect) return;
        else if (nInputFrAIPlayer == 1) (bSingleLaneLeftTurnCount, bSingleLaneRightTurnCount) = (bSingleLaneLeftTurnCount + 1, 0);
        else if (nInputFrAIPlayer == 2) (bSingleLaneLeftTurnCount, bSingleLaneRightTurnCount) = (0, bSingleLaneRightTurnCount + 1);
    }

    // ---- Turning round

    /// <summary>Turns the robber round if he runs straight towards the hero.</summary>
    public void UTurn()
    {
        if (bUTurnAnimationPlaying || !IsHeroOnSameStreet || Path.bTraverseReverse == HeroPath.bTraverseReverse
            || Vector3.Distance(pHero.player.Position, AI_Player!.Position) >= HeadOnDistance) return;
        turnBack();
    }

    public void ForceUTurn()
    {
        if (QEL_Hero.Now - forceUTurnTime < TurnBackSeconds) return;
        forceUTurnTime = QEL_Hero.Now;
        turnBack();
        bRobberDisconnect = false;
    }

    // Whether the robber has escaped into the alleys, and the hero is in one of the next alleys.
    private static bool runsIntoHero()
    {
        int hero = HeroPath.currentPathIndex;
        return bRobberDisconnect && Path.InAlley && !IsHeroOnSameStreet && Path.currentPoint >= Path.pointCount[Path.currentPathIndex] / 2
            && (NeighbourStreet(0) == hero || NeighbourStreet(1) == hero || NeighbourStreet(2) == hero);
    }

    private static void turnBack()
    {
        if (Path.bMovingFinishdInPath) Path.TurnRoundInJunction();
        else AI_fDistBw2Points = Path.TurnRound(AI_fDistBw2Points);
        Path.StoreNeighbours();
        AI_bSelectDataFrMovingBWPath = false;
        AI_movingDirOfPlayer = -AI_movingDirOfPlayer;
        setLane(-AI_offset_Laneoffset);

        State = Human_Anim_UTurn;
        bUTurnAnimationPlaying = true;
    }

    /// <summary>Called when the robber has turned round. For a moment he only runs at the hero's speed, so that he doesn't regain his lead at once.</summary>
    internal static void endTurn()
    {
        bUTurnAnimationPlaying = false;
        (bAttacked, dAttackedStartTime) = (true, Clock.SceneTime);
        Path.speed = HeroPath.speed;
    }
}
