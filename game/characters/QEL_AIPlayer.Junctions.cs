using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// Which way the robber takes, and when he turns back.
public sealed partial class QEL_AIPlayer
{
    private const float HeadOnDistance = 8, TurnBackSeconds = 3;

    public static float forceUTurnTime;
    public static bool bUTurnAnimationPlaying;

    /// <summary>The side he takes at a street's end: 0 straight on, 1 left, 2 right.</summary>
    public static int nInputFrAIPlayer;

    public float lastTurnTIme;

    /// <summary>Turns to the same side, one after the other, in the alleys.</summary>
    public int bSingleLaneLeftTurnCount, bSingleLaneRightTurnCount;

    /// <summary>The alley that he runs through leads to the hero.</summary>
    public bool bAIPlayerToHeroUturnCheck;

    private static QEL_PathInfo HeroPath => pHero.PlayerObj;

    private static bool HeroOnSameStreet => Path.currentPathIndex == HeroPath.currentPathIndex;

    /// <summary>He stretches out his hand already.</summary>
    private static bool HeroClosesIn => pHero.nAIPlayerActionState == 1;

    private static int Neighbour(int side) => Path.getAdjPathID(Path.currentPathIndex, Path.bTraverseReverse, side);

    // False when he turns back instead.
    private bool chooseSide()
    {
        Escape end = lookAround();
        int hero = HeroPath.currentPathIndex;
        if (pHero.bNextAIPlayerGonnaPickPurse && !HeroOnSameStreet) nInputFrAIPlayer = end.To(hero);
        else if (pHero.bNextAIPlayerGonnaPickPurse || HeroClosesIn) nInputFrAIPlayer = end.FirstFree();
        else if (QEL_Hero.bLevelUp || pHero.InLesson || Figure.Is(QEL_Constants.AI_AttackedState))
            nInputFrAIPlayer = QEL_Hero.InDailyChallenge ? end.AnySide() : end.FirstFree();
        else if (HeroOnSameStreet && HeroPath.bTraverseReverse == Path.bTraverseReverse)
            nInputFrAIPlayer = end.AtRandom(Path.InAlley && !bRobberDisconnect && (bSingleLaneLeftTurnCount > 1 || bSingleLaneRightTurnCount > 1));
        else
        {
            nInputFrAIPlayer = end.ByWits(nIntelligenceValue, hero);
            if (end[nInputFrAIPlayer].Street == hero && hero >= QEL_Constants.singleLanePathStartID)
            {
                ForceUTurn();
                return false;
            }
        }
        countTurns();
        return true;
    }

    private static Escape lookAround() => Escape.Of(Path, AI_Player!.Position, pHero.player.Position, Draws.Sides);

    private void countTurns()
    {
        if (nInputFrAIPlayer != 0) lastTurnTIme = QEL_Hero.Now;
        if (!Path.InAlley) bSingleLaneLeftTurnCount = bSingleLaneRightTurnCount = 0;
        else if (bRobberDisconnect) return;
        else if (nInputFrAIPlayer == 1) (bSingleLaneLeftTurnCount, bSingleLaneRightTurnCount) = (bSingleLaneLeftTurnCount + 1, 0);
        else if (nInputFrAIPlayer == 2) (bSingleLaneLeftTurnCount, bSingleLaneRightTurnCount) = (0, bSingleLaneRightTurnCount + 1);
    }

    // ---- Turning back

    /// <summary>He turns back when he runs head-on at the hero.</summary>
    public void UTurn()
    {
        if (bUTurnAnimationPlaying || !HeroOnSameStreet || Path.bTraverseReverse == HeroPath.bTraverseReverse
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

    // Lost in the alleys, with the hero in the one ahead.
    private static bool runsIntoHero()
    {
        int hero = HeroPath.currentPathIndex;
        return bRobberDisconnect && Path.InAlley && !HeroOnSameStreet && Path.currentPoint >= Path.pointCount[Path.currentPathIndex] / 2
            && (Neighbour(0) == hero || Neighbour(1) == hero || Neighbour(2) == hero);
    }

    private static void turnBack()
    {
        if (Path.bMovingFinishdInPath) Path.TurnBackInCrossing();
        else AI_fDistBw2Points = Path.TurnBack(AI_fDistBw2Points);
        Path.NoteNeighbours();
        AI_bSelectDataFrMovingBWPath = false;
        AI_movingDirOfPlayer = -AI_movingDirOfPlayer;
        setLane(-AI_offset_Laneoffset);

        State = Human_Anim_UTurn;
        bUTurnAnimationPlaying = true;
    }

    /// <summary>He runs on, and gives the hero a moment to come up.</summary>
    internal static void endTurn()
    {
        bUTurnAnimationPlaying = false;
        (bAttacked, dAttackedStartTime) = (true, Clock.Now);
        Path.speed = HeroPath.speed;
    }
}
