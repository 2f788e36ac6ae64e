/*
 * Gives Racer a second set of member names for its scores, ranks, rewards and row animation. Many
 * of them return a reference to the private field itself, so an assignment through them runs no
 * property setter and raises no check there. PlayerID and bIsPlaying also need values of their
 * own, which are in a State object for each racer, created on first use and found through a weak
 * table. Their getters combine that state with the racer's RoomPlayer, which takes precedence.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRacer
{
    extension(Racer racer)
    {
        // Shares its storage with nPlayerIndex, so a write to one shows in the other.
        public int localPlayerid { get => Private.SeatNumber(racer); set => Private.SeatNumber(racer) = value; }

        /// <summary>The number of the player in the room.</summary>
        public int PlayerID
        {
            // The number from the room wins, then a positive number set through this property,
            // then the seat number. Zero or less counts as not set: with no RoomPlayer, a stored 0
            // and seat 3, this gives 3.
            get => racer.RoomPlayer?.PlayerNumber ?? (GetState(racer).PlayerID > 0 ? GetState(racer).PlayerID : Private.SeatNumber(racer));
            // Stored even for a racer in a room, but it can't be seen there until RoomPlayer is
            // null.
            set => GetState(racer).PlayerID = value;
        }

        // ---- screens/race/Racer.cs

        public ref int nPlayerIndex => ref Private.SeatNumber(racer);
        public ref string name => ref Private.Name(racer);
        public ref bool isLocalPlayer => ref Private.IsLocal(racer);
        public ref int score => ref Private.ScoreForRanking(racer);
        public ref int nNextScore => ref Private.LatestScore(racer);
        public ref int nPlayerRank => ref Private.UniqueRank(racer);
        public ref int playerGroupRank => ref Private.RankWithTies(racer);
        // Refers to the same field as nPlayerTempRank, so the two can't hold different values at
        // the same time.
        public ref int nPlayer_PreRank => ref Private.PositionInList(racer);
        public ref int nPlayerTempRank => ref Private.PositionInList(racer);
        public ref int nGlobalRank => ref Private.GlobalRank(racer);
        public ref float coinCount => ref Private.RewardCoins(racer);
        public ref float reward_Points => ref Private.RewardPoints(racer);

        /// <summary>False if the racer has left the race. For players in a room, the game sets <see cref="Racer.HasLeft"/> itself.</summary>
        public bool bIsPlaying
        {
            // A racer with a RoomPlayer reads as playing even after this was set to false. Without
            // one, the flag decides, and it is false until someone sets it.
            get => GetState(racer).bIsPlaying || racer.RoomPlayer is not null;
            set
            {
                GetState(racer).bIsPlaying = value;
                // Writes the storage of HasLeft directly, so that it is the opposite of the flag
                // after each assignment.
                Private.HasLeft(racer) = !value;
                // Setting false also clears HasFinished. Setting true leaves it as it was, because
                // x & true is x.
                Private.HasFinished(racer) &= value;
            }
        }

        public ref bool bIsGameCompleted => ref Private.HasFinished(racer);
        // This and the five members below look up RowAnimation at each access. A reference kept in
        // a local variable stays with the animation it came from, even if the racer gets another
        // one.
        public ref bool bChangeAnim => ref Private.IsMoving(racer.RowAnimation);
        public ref float fMoveAnimTime => ref Private.elapsedSeconds(racer.RowAnimation);
        public ref float fMoveAnimTotTime => ref Private.durationSeconds(racer.RowAnimation);
        public ref Vector3 Player_CurrPos => ref Private.position(racer.RowAnimation);
        public ref Vector3 Player_NextPos => ref Private.targetPosition(racer.RowAnimation);
        public ref Vector3 Player_PrevPos => ref Private.startPosition(racer.RowAnimation);
    }

    /// <summary>
    /// Holds the added values, since an extension block can't declare instance fields.
    /// </summary>
    private sealed class State
    {
        public int PlayerID;
        public bool bIsPlaying;
    }

    /// <summary>
    /// Finds the state by object identity and holds the racer weakly, so an entry neither keeps its
    /// racer alive nor outlives it.
    /// </summary>
    private static readonly ConditionalWeakTable<Racer, State> states = [];
    /// <summary>
    /// Reading is enough to create an entry, which starts with PlayerID 0 and bIsPlaying false.
    /// </summary>
    private static State GetState(Racer racer) => states.GetOrCreateValue(racer);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref float durationSeconds(RacerRowAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref float elapsedSeconds(RacerRowAnimation owner);
        [UnsafeAccessor(Field, Name = "<GlobalRank>k__BackingField")] public static extern ref int GlobalRank(Racer owner);
        [UnsafeAccessor(Field, Name = "<HasFinished>k__BackingField")] public static extern ref bool HasFinished(Racer owner);
        [UnsafeAccessor(Field, Name = "<HasLeft>k__BackingField")] public static extern ref bool HasLeft(Racer owner);
        [UnsafeAccessor(Field, Name = "<IsLocal>k__BackingField")] public static extern ref bool IsLocal(Racer owner);
        /// <summary>
        /// The type of the owner parameter decides which class is searched, and base classes are
        /// not. The fields of the row animation therefore need RacerRowAnimation here, not Racer.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<IsMoving>k__BackingField")] public static extern ref bool IsMoving(RacerRowAnimation owner);
        [UnsafeAccessor(Field, Name = "<LatestScore>k__BackingField")] public static extern ref int LatestScore(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 position(RacerRowAnimation owner);
        [UnsafeAccessor(Field, Name = "<PositionInList>k__BackingField")] public static extern ref int PositionInList(Racer owner);
        [UnsafeAccessor(Field, Name = "<Name>k__BackingField")] public static extern ref string Name(Racer owner);
        [UnsafeAccessor(Field, Name = "<ScoreForRanking>k__BackingField")] public static extern ref int ScoreForRanking(Racer owner);
        [UnsafeAccessor(Field, Name = "<RankWithTies>k__BackingField")] public static extern ref int RankWithTies(Racer owner);
        [UnsafeAccessor(Field, Name = "<RewardCoins>k__BackingField")] public static extern ref float RewardCoins(Racer owner);
        [UnsafeAccessor(Field, Name = "<RewardPoints>k__BackingField")] public static extern ref float RewardPoints(Racer owner);
        [UnsafeAccessor(Field, Name = "<SeatNumber>k__BackingField")] public static extern ref int SeatNumber(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 startPosition(RacerRowAnimation owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 targetPosition(RacerRowAnimation owner);
        [UnsafeAccessor(Field, Name = "<UniqueRank>k__BackingField")] public static extern ref int UniqueRank(Racer owner);
    }
}
