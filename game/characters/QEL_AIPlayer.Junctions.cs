using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// Chooses the street that the robber takes at a junction, and turns him round if he runs towards the hero.
public sealed partial class QEL_AIPlayer
{
    private const float MaxHeroDistanceForUTurn = 8, MinSecondsBetweenUTurns = 3;

    public static float forceUTurnTime;
    public static bool bUTurnAnimationPlaying;

    /// <summary>The <see cref="Side"/> to which the robber turns at the end of his street.</summary>
    public static int nInputFrAIPlayer;

    public float lastTurnTIme;

    /// <summary>How many times in a row the robber has turned to the same side in the alleys.</summary>
    public int bSingleLaneLeftTurnCount, bSingleLaneRightTurnCount;

    /// <summary>Whether the robber must make a U-turn, because his alley leads to the hero.</summary>
    public bool bAIPlayerToHeroUturnCheck;

    private static QEL_PathInfo HeroPath => pHero.PlayerObj;

    private static bool IsHeroOnSameStreet => RobberPath.currentPathIndex == HeroPath.currentPathIndex;

    /// <summary>Whether the hero is about to grab the robber.</summary>
    private static bool IsHeroAboutToGrab => pHero.CatchState == ActionState_AI.Catching;

    private static int GetNextStreetIndex(int side) => RobberPath.getAdjPathID(RobberPath.currentPathIndex, RobberPath.bTraverseReverse, side);

    // Chooses the side to which the robber turns at the end of a street. Returns false if he makes a U-turn instead.
    private bool TryChooseSide()
    {
        JunctionChoice junction = CreateJunctionChoice();
        int heroStreetIndex = HeroPath.currentPathIndex;
        if (pHero.bNextAIPlayerGonnaPickPurse && !IsHeroOnSameStreet) nInputFrAIPlayer = junction.ChooseSideLeadingTo(heroStreetIndex);
        else if (pHero.bNextAIPlayerGonnaPickPurse || IsHeroAboutToGrab) nInputFrAIPlayer = junction.FindOpenSide();
        else if (QEL_Hero.bLevelUp || pHero.IsInLesson || BodyAnimator.IsInState(QEL_Constants.AI_AttackedState))
            nInputFrAIPlayer = QEL_Hero.IsInDailyChallenge ? junction.ChooseRandomSide() : junction.FindOpenSide();
        else if (IsHeroOnSameStreet && HeroPath.bTraverseReverse == RobberPath.bTraverseReverse)
        {
            bool hasTurnedOften = bSingleLaneLeftTurnCount > 1 || bSingleLaneRightTurnCount > 1;
            nInputFrAIPlayer = junction.ChooseSideWhileFollowed(RobberPath.IsInAlley && !bRobberDisconnect && hasTurnedOften);
        }
        else
        {
            nInputFrAIPlayer = junction.ChooseSideByIntelligence(nIntelligenceValue, heroStreetIndex);
            bool isHeroInNextAlley = junction[nInputFrAIPlayer].StreetIndex == heroStreetIndex && StreetMap.IsAlley(heroStreetIndex);
            if (isHeroInNextAlley)
            {
                ForceUTurn();
                return false;
            }
        }
        CountAlleyTurns();
        return true;
    }

    private static JunctionChoice CreateJunctionChoice() =>
        JunctionChoice.Create(RobberPath, AI_Player!.Position, pHero.player.Position, RandomStreams.RobberDirections);

    private void CountAlleyTurns()
    {
        if (nInputFrAIPlayer != Side.Straight) lastTurnTIme = QEL_Hero.GameTime;
        if (!RobberPath.IsInAlley)
        {
            bSingleLaneLeftTurnCount = bSingleLaneRightTurnCount = 0;
            return;
        }
        if (bRobberDisconnect) return;

        if (nInputFrAIPlayer == Side.Left)
        {
            bSingleLaneLeftTurnCount++;
            bSingleLaneRightTurnCount = 0;
        }
        else if (nInputFrAIPlayer == Side.Right)
        {
            bSingleLaneRightTurnCount++;
            bSingleLaneLeftTurnCount = 0;
        }
    }

    // ---- Turning round

    /// <summary>Lets the robber make a U-turn if he runs straight towards the hero.</summary>
    public void UTurn()
    {
        if (bUTurnAnimationPlaying || !IsHeroOnSameStreet || RobberPath.bTraverseReverse == HeroPath.bTraverseReverse
            || Vector3.Distance(pHero.player.Position, AI_Player!.Position) >= MaxHeroDistanceForUTurn) return;
        StartUTurn();
    }

    /// <summary>Lets the robber make a U-turn regardless of the hero's position. Repeated calls within a short time are ignored.</summary>
    public void ForceUTurn()
    {
        if (QEL_Hero.GameTime - forceUTurnTime < MinSecondsBetweenUTurns) return;
        forceUTurnTime = QEL_Hero.GameTime;
        StartUTurn();
        bRobberDisconnect = false;
    }

    // Whether the robber may soon leave an alley onto the hero's street, and isn't in the hero's sight yet.
    private static bool IsRunningIntoHero()
    {
        if (!bRobberDisconnect || !RobberPath.IsInAlley || IsHeroOnSameStreet) return false;
        if (RobberPath.currentPoint < RobberPath.pointCount[RobberPath.currentPathIndex] / 2) return false;
        int heroStreetIndex = HeroPath.currentPathIndex;
        return GetNextStreetIndex(Side.Straight) == heroStreetIndex || GetNextStreetIndex(Side.Left) == heroStreetIndex
            || GetNextStreetIndex(Side.Right) == heroStreetIndex;
    }

    private static void StartUTurn()
    {
        Runner.TurnRound();
        PlaceInLane(-AI_offset_Laneoffset);

        AnimationState = Human_Anim_UTurn;
        bUTurnAnimationPlaying = true;
    }

    /// <summary>
    /// Lets the robber run on after a U-turn. As after a hit, he is only as fast as the hero for a moment, so that he doesn't regain his lead at
    /// once.
    /// </summary>
    internal static void EndUTurn()
    {
        bUTurnAnimationPlaying = false;
        bAttacked = true;
        dAttackedStartTime = Clock.SceneTime;
        RobberPath.speed = HeroPath.speed;
    }
}
