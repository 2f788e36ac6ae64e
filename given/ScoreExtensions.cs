/*
 * Extends RoomPlayer with a second set of names for race data. Members about one player read his
 * properties or call RoomPlayerExtensions. Those about the game time, level and creation time
 * ignore the player they are called on and use the room of RaceConnection, so they give the same
 * result for each player. The setters for the room take their values from the current RaceChoice
 * or the shared clock, not from the caller.
 */
using Engine;
using Wire;

namespace Game;

public static class ScoreExtensions
{
    /// <summary>
    /// A player without a league index gives -1, so that callers can tell him from one in league 0.
    /// </summary>
    public static int Get_MP_PlayerCurrentStage(this RoomPlayer player) => player.GetLeagueIndex() ?? -1;
    public static bool Get_MP_PlayerIsPlaying(this RoomPlayer player) => player.Properties.GetBool(RoomPropertyKeys.IsPlayerRacing);
    /// <summary>
    /// Gives -1 as long as no seat number is stored, since 0 could be a real seat.
    /// </summary>
    public static int Get_MP_PlayerLocalId(this RoomPlayer player) => player.Properties.GetInt(RoomPropertyKeys.PlayerSeatNumber, -1);

    // ---- Properties of the room, which are the same for all players

    private static RaceRoomClient Room => RaceConnection.RoomClient;
    /// <summary>
    /// Looked up anew on each use, so it follows a change of the current game.
    /// </summary>
    private static RaceChoice RaceChoice => PelloranGame.CurrentOrUnused.RaceManager.RaceChoice;

    public static int getMPGameTime(this RoomPlayer _) => Room.GetRaceDurationSeconds();
    /// <summary>
    /// A room without a level number gives 0.
    /// </summary>
    public static int getMPLevelData(this RoomPlayer _) => Room.GetLevelNumber() ?? 0;
    /// <summary>
    /// The creation time is stored as the street seed. Without one, the shared clock less 20 is
    /// used; the cast comes first, so a clock of 500.7 gives 480. This fallback moves on with the
    /// clock and differs between calls.
    /// </summary>
    public static int getMPRoomCreationTime(this RoomPlayer _) => Room.GetStreetSeed() ?? (int)Room.SharedClockTime - 20;
    /// <summary>
    /// Chooses the level itself, so the caller passes none. Read the result with getMPLevelData.
    /// </summary>
    public static void setMPLevelData(this RoomPlayer _) => Room.SetRoomProperties((RoomPropertyKeys.RaceLevelNumber, RaceChoice.ChooseLevelNumber()));
    public static void setMPGameTime(this RoomPlayer _) => Room.SetRoomProperties((RoomPropertyKeys.RaceDurationSeconds, RaceChoice.ChooseDurationSeconds()));
    /// <summary>
    /// Writes whole seconds, as the cast drops the fraction. It also sets the seed of the streets,
    /// because both share one property.
    /// </summary>
    public static void setMPRoomCreationTime(this RoomPlayer _) => Room.SetRoomProperties((RoomPropertyKeys.StreetSeed, (int)Room.SharedClockTime));

    // ---- screens/race/rooms/RoomPlayerExtensions.cs

    public static void Set_MP_PlayerName(this RoomPlayer player, string name) => RoomPlayerExtensions.SetName(player, name);
    public static void Set_MP_PlayerScore(this RoomPlayer player, int score) => RoomPlayerExtensions.SetScore(player, score);
    /// <summary>Replaces the player's score by this total. In spite of the method's name, nothing is added.</summary>
    public static void AddScore(this RoomPlayer player, int total) => RoomPlayerExtensions.SetScore(player, total);
    public static void Set_MP_PlayerPlayingStatus(this RoomPlayer player, bool flag) => RoomPlayerExtensions.SetPlaying(player, flag);
    public static void Set_MP_PlayerCompletedStatus(this RoomPlayer player, bool flag) => RoomPlayerExtensions.SetFinished(player, flag);
    public static void Set_MP_PlayerMissionFailed(this RoomPlayer player, bool flag) => RoomPlayerExtensions.SetFailed(player, flag);
    public static void Set_MP_PlayerLocalId(this RoomPlayer player, int seat) => RoomPlayerExtensions.SetSeatNumber(player, seat);
    public static void Set_MP_PlayerCurrentStage(this RoomPlayer player, int league) => RoomPlayerExtensions.SetLeagueIndex(player, league);
    public static void SetMP_PlayersRank(this RoomPlayer player, int rank) => RoomPlayerExtensions.SetGlobalRank(player, rank);
    /// <summary>
    /// Unlike its neighbours this is no extension method, so it must be called as
    /// ScoreExtensions.GetScore(player).
    /// </summary>
    public static int GetScore(RoomPlayer player) => RoomPlayerExtensions.GetScore(player);
    public static string Get_MP_PlayerName(this RoomPlayer player) => RoomPlayerExtensions.GetName(player);
    public static int GetMP_PlayersRank(this RoomPlayer player) => RoomPlayerExtensions.GetGlobalRank(player);
    public static bool Get_MP_PlayerCompleted(this RoomPlayer player) => RoomPlayerExtensions.HasFinished(player);
    public static bool Get_MP_PlayerMissionFailed(this RoomPlayer player) => RoomPlayerExtensions.HasFailed(player);
}
