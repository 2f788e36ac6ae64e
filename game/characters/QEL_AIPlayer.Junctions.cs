using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// Chooses the street that the robber takes at a junction, and turns him round if he runs towards the hero.
public sealed partial class QEL_AIPlayer
{
    private const float HeadOnDistance = 8, TurnBackSeconds = 3;

    public static float forceUTurnTime;
    public static bool bUTurnAnimationPlaying;

    /// <summary>The side to which the robber turns at the end of his street: 0 is straight on, 1 left, 2 right.</summary>
    public static int nInputFrAIPlayer;

    public float lastTurnTIme;

    /// <summary>How many times in a row the robber has turned to the same side in the alleys.</summary>
    public int bSingleLaneLeftTurnCount, bSingleLaneRightTurnCount;

    /// <summary>Whether the robber has to turn round, because his alley leads to the hero.</summary>
    public bool bAIPlayerToHeroUturnCheck;

    private static QEL_PathInfo HeroPath => pHero.PlayerObj;

    private static bool IsHeroOnSameStreet => Path.currentPathIndex == HeroPath.currentPathIndex;

    /// <summary>Whether the hero is about to grab the robber.</summary>
    private static bool IsHeroReaching => pHero.nAIPlayerActionState == 1;

    private static int NeighbourStreet(int side) => Path.getAdjPathID(Path.currentPathIndex, Path.bTraverseReverse, side);

    // Chooses a side at the end of a street. Returns false if the robber turns round instead.
    private bool chooseSide()
    {
        JunctionChoice junction = CollectExits();
        int heroStreet = HeroPath.currentPathIndex;
        if (pHero.bNextAIPlayerGonnaPickPurse && !IsHeroOnSameStreet) nInputFrAIPlayer = junction.To(heroStreet);
        else if (pHero.bNextAIPlayerGonnaPickPurse || IsHeroReaching) nInputFrAIPlayer = junction.FindSide();
        else if (QEL_Hero.bLevelUp || pHero.InLesson || BodyAnimator.IsInState(QEL_Constants.AI_AttackedState))
            nInputFrAIPlayer = QEL_Hero.InDailyChallenge ? junction.AnySide() : junction.FindSide();
        else if (IsHeroOnSameStreet && HeroPath.bTraverseReverse == Path.bTraverseReverse)
        {
            bool hasTurnedOften = bSingleLaneLeftTurnCount > 1 || bSingleLaneRightTurnCount > 1;
            nInputFrAIPlayer = junction.RandomSide(Path.InAlley && !bRobberDisconnect && hasTurnedOften);
        }
        else
        {
            nInputFrAIPlayer = junction.SideByIntelligence(nIntelligenceValue, heroStreet);
            bool isHeroInNextAlley = junction[nInputFrAIPlayer].Street == heroStreet && heroStreet >= QEL_Constants.singleLanePathStartID;
            if (isHeroInNextAlley)
            {
                ForceUTurn();
                return false;
            }
        }
        countTurns();
        return true;
    }

    private static JunctionChoice CollectExits() =>
        JunctionChoice.Create(Path, AI_Player!.Position, pHero.player.Position, RandomStreams.RobberDirections);

    private void countTurns()
    {
        if (nInputFrAIPlayer != 0) lastTurnTIme = QEL_Hero.Now;
        if (!Path.InAlley)
        {
            bSingleLaneLeftTurnCount = bSingleLaneRightTurnCount = 0;
            return;
        }
        if (bRobberDisconnect) return;

        if (nInputFrAIPlayer == 1)
        {
            bSingleLaneLeftTurnCount++;
            bSingleLaneRightTurnCount = 0;
        }
        else if (nInputFrAIPlayer == 2)
        {
            bSingleLaneRightTurnCount++;
            bSingleLaneLeftTurnCount = 0;
        }
    }

    // ---- Turning round

    /// <summary>Turns the robber round if he runs straight towards the hero.</summary>
    public void UTurn()
    {
        if (bUTurnAnimationPlaying || !IsHeroOnSameStreet || Path.bTraverseReverse == HeroPath.bTraverseReverse
            || Vector3.Distance(pHero.player.Position, AI_Player!.Position) >= HeadOnDistance) return;
        turnBack();
    }

    /// <summary>Turns the robber round wherever the hero is, unless he has already been turned in this way a moment ago.</summary>
    public void ForceUTurn()
    {
        if (QEL_Hero.Now - forceUTurnTime < TurnBackSeconds) return;
        forceUTurnTime = QEL_Hero.Now;
        turnBack();
        bRobberDisconnect = false;
    }

    // Whether the robber is in the second half of an alley, out of the hero's sight, and the hero is on one of the streets that follow.
    private static bool runsIntoHero()
    {
        if (!bRobberDisconnect || !Path.InAlley || IsHeroOnSameStreet) return false;
        if (Path.currentPoint < Path.pointCount[Path.currentPathIndex] / 2) return false;
        int heroStreet = HeroPath.currentPathIndex;
        return NeighbourStreet(0) == heroStreet || NeighbourStreet(1) == heroStreet || NeighbourStreet(2) == heroStreet;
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

    /// <summary>
    /// Lets the robber run on after a turn. For a moment he only runs at the hero's speed,
    /// as after a hit, so that he doesn't regain his lead at once.
    /// </summary>
    internal static void endTurn()
    {
        bUTurnAnimationPlaying = false;
        bAttacked = true;
        dAttackedStartTime = Clock.SceneTime;
        Path.speed = HeroPath.speed;
    }
}
