/*
 * Adds rank, position and animation values to RacerGroup, kept for each group in a State object
 * that a weak table finds. The dictionary of names is the group's own private field, passed on by
 * reference. Only nGroupScore is worked out on reading: it takes the score of one racer of the
 * group from the race manager, unless a score was assigned earlier.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRacerGroup
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(RacerGroup group)
    {
        public ref float nGroupRank => ref GetState(group).nGroupRank;
        public ref float fGroupGapDist => ref GetState(group).fGroupGapDist;
        public ref Vector3 vGroup_CurrPos => ref GetState(group).vGroup_CurrPos;
        public ref Vector3 vGroup_NextPos => ref GetState(group).vGroup_NextPos;
        public ref Vector3 vGroup_PrevPos => ref GetState(group).vGroup_PrevPos;
        public ref bool bMoveAnim => ref GetState(group).bMoveAnim;
        public ref int nPrevGroupId => ref GetState(group).nPrevGroupId;
        public ref int nCurrentGroupId => ref GetState(group).nCurrentGroupId;
        public ref int nBasePos => ref GetState(group).nBasePos;

        // ---- screens/race/Racer.cs

        public ref Dictionary<int, string> strPlayerName => ref Private.racerNamesBySeatNumber(group);

        /// <summary>The score of the racers. In a chase, the lowest score of their range.</summary>
        public float nGroupScore
        {
            get
            {
                // The first key is a seat number, which counts from 1, while the list counts from
                // 0. For an empty group the key is 0 and the index -1, for which
                // ElementAtOrDefault gives null, so the score is 0.
                int score = RaceManager.Racers.ElementAtOrDefault(Private.racerNamesBySeatNumber(group).Keys.FirstOrDefault() - 1)?.ScoreForRanking ?? 0;
                bool areScoresDivided = Screens.CurrentScreen == GameScreen.InRun && RaceManager.IsChaseRace;
                // An assigned score wins, even 0, and is not rounded. Otherwise a chase in
                // progress rounds down to the start of the range: if the range size were 50, a
                // score of 130 would give 130 - 30 = 100.
                return GetState(group).givenScore ?? (areScoresDivided ? score - score % RaceStandings.ChaseScoreRangeSize : score);
            }
            set => GetState(group).givenScore = value;
        }
    }

    private sealed class State
    {
        /// <summary>
        /// A group that was never written to has rank 1, not 0.
        /// </summary>
        public float nGroupRank = 1, fGroupGapDist;
        public Vector3 vGroup_CurrPos, vGroup_NextPos, vGroup_PrevPos;
        public bool bMoveAnim;
        public int nPrevGroupId, nCurrentGroupId, nBasePos;
        /// <summary>
        /// Null means that no score was assigned. The setter takes a plain float, so an assigned
        /// score can be replaced but not withdrawn.
        /// </summary>
        public float? givenScore;
    }

    private static readonly ConditionalWeakTable<RacerGroup, State> states = [];
    private static State GetState(RacerGroup group) => states.GetOrCreateValue(group);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Dictionary<int, string> racerNamesBySeatNumber(RacerGroup owner);
    }
}
