using System.Numerics;
namespace Game;

public sealed partial class Racer
{
    public int localPlayerid { get => SeatNumber; set => SeatNumber = value; }

    /// <summary>The number of the player in the room.</summary>
    public int PlayerID { get => RoomPlayer?.PlayerNumber ?? field; set; }

    // ---- race/rooms/Racer.cs

    public ref int nPlayerIndex => ref SeatNumber;
    public ref string name => ref Name;
    public ref bool isLocalPlayer => ref IsLocal;
    public ref int score => ref Score;
    public ref int nNextScore => ref LatestScore;
    public ref int nPlayerRank => ref UniqueRank;
    public ref int playerGroupRank => ref SharedRank;
    public ref int nPlayer_PreRank => ref PreviousPositionInList;
    public ref int nPlayerTempRank => ref PositionInList;
    public ref int nGlobalRank => ref GlobalRank;
    public ref float coinCount => ref RewardCoins;
    public ref float reward_Points => ref RewardPoints;

    /// <summary>False if the racer has left the race. For players in a room, the game sets <see cref="HasLeft"/> itself.</summary>
    public bool bIsPlaying
    {
        get => field || RoomPlayer is not null;
        set
        {
            field = value;
            HasLeft = !value;
            HasFinished &= value;
        }
    }

    public ref bool bIsGameCompleted => ref HasFinished;
    public ref bool bChangeAnim => ref Row.GivenIsMoving;
    public ref float fMoveAnimTime => ref Row.ElapsedSeconds;
    public ref float fMoveAnimTotTime => ref Row.DurationSeconds;
    public ref Vector3 Player_CurrPos => ref Row.Position;
    public ref Vector3 Player_NextPos => ref Row.TargetPosition;
    public ref Vector3 Player_PrevPos => ref Row.StartPosition;
}
