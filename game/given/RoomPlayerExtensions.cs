/*
 * Reads and writes the properties of a player in a room under a second set of names. The getters
 * turn a missing league or seat number into -1, so callers can compare numbers without a null
 * check. The setters hand the value to the method that stores it. The members for level, duration
 * and creation time concern the room, although they are called on a player.
 */
using Engine;
using Wire;

namespace Game;

public static partial class RoomPlayerExtensions
{
    /// <summary>
    /// A league of -1 means that the player has none, which keeps it apart from league 0.
    /// </summary>
    public static int Get_MP_PlayerCurrentStage(this RoomPlayer player) => player.GetLeague() ?? -1;
    public static bool Get_MP_PlayerIsPlaying(this RoomPlayer player) => player.Properties.GetBool(RoomPropertyKeys.IsPlaying);
    public static int Get_MP_PlayerLocalId(this RoomPlayer player) => player.Properties.GetInt(RoomPropertyKeys.SeatNumber, -1);
    /// <summary>
    /// The duration comes from Rooms and doesn't depend on the player, so the answer is the same
    /// whichever player is asked.
    /// </summary>
    public static int getMPGameTime(this RoomPlayer _) => Rooms.GetRaceDurationSeconds();

    // ---- race/rooms/RoomPlayerExtensions.cs

    public static void Set_MP_PlayerName(this RoomPlayer player, string name) => SetName(player, name);
    public static void Set_MP_PlayerScore(this RoomPlayer player, int score) => SetScore(player, score);
    /// <summary>Replaces the player's score by this total. In spite of the method's name, nothing is added.</summary>
    public static void AddScore(this RoomPlayer player, int total) => SetScore(player, total);
    public static void Set_MP_PlayerPlayingStatus(this RoomPlayer player, bool flag) => SetPlaying(player, flag);
    public static void Set_MP_PlayerCompletedStatus(this RoomPlayer player, bool flag) => SetFinished(player, flag);
    public static void Set_MP_PlayerMissionFailed(this RoomPlayer player, bool flag) => SetFailed(player, flag);
    public static void Set_MP_PlayerLocalId(this RoomPlayer player, int seat) => SetSeatNumber(player, seat);
    public static void Set_MP_PlayerCurrentStage(this RoomPlayer player, int league) => SetLeague(player, league);
    public static void SetMP_PlayersRank(this RoomPlayer player, int rank) => SetGlobalRank(player, rank);
    public static string Get_MP_PlayerName(this RoomPlayer player) => GetName(player);
    public static int GetMP_PlayersRank(this RoomPlayer player) => GetGlobalRank(player);
    public static bool Get_MP_PlayerCompleted(this RoomPlayer player) => HasFinished(player);
    public static bool Get_MP_PlayerMissionFailed(this RoomPlayer player) => HasFailed(player);
    /// <summary>
    /// The underscore is an ordinary parameter here, not a discard: the player is passed on.
    /// </summary>
    public static void setMPLevelData(this RoomPlayer _) => SetRoomLevel(_);
    public static void setMPGameTime(this RoomPlayer _) => SetRoomDuration(_);
    public static void setMPRoomCreationTime(this RoomPlayer _) => SetRoomSeed(_);
    public static int getMPLevelData(this RoomPlayer _) => GetRoomLevel(_);
    /// <summary>
    /// The value that is read as a creation time is the room's random seed.
    /// </summary>
    public static int getMPRoomCreationTime(this RoomPlayer _) => GetRoomSeed(_);
}
