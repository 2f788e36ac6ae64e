/*
 * Adds position, animation and score values to a group of racers who are shown together. The score
 * is worked out from the group's first racer at each read, until a value is assigned.
 */
using System.Numerics;

namespace Game;

public sealed partial class RacerGroup
{
    public float nGroupRank = 1, fGroupGapDist;
    public Vector3 vGroup_CurrPos, vGroup_NextPos, vGroup_PrevPos;
    public bool bMoveAnim;
    public int nPrevGroupId, nCurrentGroupId, nBasePos;

    // ---- race/rooms/Racer.cs

    public ref Dictionary<int, string> strPlayerName => ref racerNames;

    /// <summary>
    /// Null means that nGroupScore is calculated; an assigned value, even 0, takes precedence from
    /// then on.
    /// </summary>
    private float? givenScore;

    /// <summary>The score of the racers. In a chase, the lowest score of their range.</summary>
    public float nGroupScore
    {
        get
        {
            // Player numbers start at 1, list indexes at 0. An empty group gives key 0, thus index
            // -1, and so a score of 0.
            int score = GameView.Multiplayer.Racers.ElementAtOrDefault(racerNames.Keys.FirstOrDefault() - 1)?.RankedScore ?? 0;
            bool areScoresDivided = GameView.CurrentScreen == GameScreen.InRun && GameView.RaceData.IsChase;
            // With a range of 50, for example, a chase score of 130 becomes 130 - 30 = 100.
            return givenScore ?? (areScoresDivided ? score - score % RaceRanking.ChaseScoreRange : score);
        }
        set => givenScore = value;
    }
}
