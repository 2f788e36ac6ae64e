/*
 * Lets code read and write a Racer and its Row under a second set of names. Many members are refs
 * into fields of those two objects, so a write takes effect directly, and two names for one field
 * stay in step. PlayerID and bIsPlaying also need a value of their own, which GetState keeps in a
 * State object per racer and which the getters combine with the racer's RoomPlayer.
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
        public int localPlayerid { get => Private.seatNumber(racer); set => Private.seatNumber(racer) = value; }

        /// <summary>The number of the player in the room.</summary>
        public int PlayerID
        {
            // Takes the first that applies: the number of the RoomPlayer, a stored number above 0,
            // the seat number. Without a RoomPlayer, a stored 5 gives 5, while a stored 0 at seat
            // 2 gives 2.
            get => racer.RoomPlayer?.PlayerNumber ?? (GetState(racer).PlayerID > 0 ? GetState(racer).PlayerID : Private.seatNumber(racer));
            set => GetState(racer).PlayerID = value;
        }

        // ---- race/rooms/Racer.cs

        public ref int nPlayerIndex => ref Private.seatNumber(racer);
        public ref string name => ref Private.racerName(racer);
        public ref bool isLocalPlayer => ref Private.isLocal(racer);
        public ref int score => ref Private.rankedScore(racer);
        public ref int nNextScore => ref Private.latestScore(racer);
        public ref int nPlayerRank => ref Private.uniqueRank(racer);
        public ref int playerGroupRank => ref Private.rankWithTies(racer);
        // Shares positionInList with nPlayerTempRank, so writing either changes both.
        public ref int nPlayer_PreRank => ref Private.positionInList(racer);
        public ref int nPlayerTempRank => ref Private.positionInList(racer);
        public ref int nGlobalRank => ref Private.globalRank(racer);
        public ref float coinCount => ref Private.rewardCoins(racer);
        public ref float reward_Points => ref Private.rewardPoints(racer);

        /// <summary>False if the racer has left the race. For players in a room, the game sets <see cref="HasLeft"/> itself.</summary>
        public bool bIsPlaying
        {
            // A racer with a RoomPlayer counts as playing whatever was stored. For others the
            // stored flag decides, and it starts as false.
            get => GetState(racer).bIsPlaying || racer.RoomPlayer is not null;
            set
            {
                GetState(racer).bIsPlaying = value;
                Private.hasLeft(racer) = !value;
                // Setting false clears hasFinished, so a racer who has left doesn't also count as
                // finished; setting true keeps it as it was.
                Private.hasFinished(racer) &= value;
            }
        }

        public ref bool bIsGameCompleted => ref Private.hasFinished(racer);
        // This and the refs after it lead into racer.Row, so the racer must have a row when they
        // are used.
        public ref bool bChangeAnim => ref Private.isMoving(racer.Row);
        public ref float fMoveAnimTime => ref Private.elapsedSeconds(racer.Row);
        public ref float fMoveAnimTotTime => ref Private.durationSeconds(racer.Row);
        public ref Vector3 Player_CurrPos => ref Private.position(racer.Row);
        public ref Vector3 Player_NextPos => ref Private.targetPosition(racer.Row);
        public ref Vector3 Player_PrevPos => ref Private.startPosition(racer.Row);
    }

    private sealed class State
    {
        public int PlayerID;
        public bool bIsPlaying;
    }

    /// <summary>
    /// Keys are held weakly: the State can go when its Racer is collected.
    /// </summary>
    private static readonly ConditionalWeakTable<Racer, State> states = [];
    private static State GetState(Racer racer) => states.GetOrCreateValue(racer);

    /// <summary>
    /// Names and types must match the fields of Racer and RacerRow exactly, since they are resolved
    /// at run time; a mismatch throws MissingFieldException at the call.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref float durationSeconds(RacerRow owner);
        [UnsafeAccessor(Field)] public static extern ref float elapsedSeconds(RacerRow owner);
        [UnsafeAccessor(Field)] public static extern ref int globalRank(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasFinished(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasLeft(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref bool isLocal(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref bool isMoving(RacerRow owner);
        [UnsafeAccessor(Field)] public static extern ref int latestScore(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 position(RacerRow owner);
        [UnsafeAccessor(Field)] public static extern ref int positionInList(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref string racerName(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref int rankedScore(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref int rankWithTies(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref float rewardCoins(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref float rewardPoints(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref int seatNumber(Racer owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 startPosition(RacerRow owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 targetPosition(RacerRow owner);
        [UnsafeAccessor(Field)] public static extern ref int uniqueRank(Racer owner);
    }
}
