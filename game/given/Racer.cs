/*
 * Maps a second set of names onto the state of one racer. The ref properties hand out the storage
 * itself, so a write through them changes the racer at once, and the movement values are reached
 * through Row. PlayerID prefers the number from RoomPlayer, then a stored number above 0, then the
 * seat number.
 */
using System.Numerics;
namespace Game;

public sealed partial class Racer
{
    public int localPlayerid { get => seatNumber; set => seatNumber = value; }

    /// <summary>The number of the player in the room.</summary>
    public int PlayerID { get => RoomPlayer?.PlayerNumber ?? (field > 0 ? field : seatNumber); set; }

    // ---- race/rooms/Racer.cs

    public ref int nPlayerIndex => ref seatNumber;
    public ref string name => ref racerName;
    public ref bool isLocalPlayer => ref isLocal;
    public ref int score => ref rankedScore;
    public ref int nNextScore => ref latestScore;
    public ref int nPlayerRank => ref uniqueRank;
    public ref int playerGroupRank => ref rankWithTies;
    /// <summary>
    /// Shares its field with nPlayerTempRank, so writing either name changes both.
    /// </summary>
    public ref int nPlayer_PreRank => ref positionInList;
    public ref int nPlayerTempRank => ref positionInList;
    public ref int nGlobalRank => ref globalRank;
    public ref float coinCount => ref rewardCoins;
    public ref float reward_Points => ref rewardPoints;

    /// <summary>False if the racer has left the race. For players in a room, the game sets <see cref="HasLeft"/> itself.</summary>
    public bool bIsPlaying
    {
        // A racer with a RoomPlayer counts as playing even after false was assigned.
        get => field || RoomPlayer is not null;
        set
        {
            field = value;
            hasLeft = !value;
            // Leaving also clears the finished state, while assigning true keeps it as it was.
            hasFinished &= value;
        }
    }

    public ref bool bIsGameCompleted => ref hasFinished;
    public ref bool bChangeAnim => ref Row.GivenIsMoving;
    public ref float fMoveAnimTime => ref Row.ElapsedSeconds;
    public ref float fMoveAnimTotTime => ref Row.DurationSeconds;
    public ref Vector3 Player_CurrPos => ref Row.Position;
    public ref Vector3 Player_NextPos => ref Row.TargetPosition;
    public ref Vector3 Player_PrevPos => ref Row.StartPosition;
}
