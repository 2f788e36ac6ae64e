using Engine;
using Wire;

namespace Game;

/// <summary>Names of the player properties that the games of all racers can read.</summary>
public static partial class PlayerPropertyNames
{
    public const string PlayerNameProp = RoomPropertyKeys.PlayerName;
}

/// <summary>Reads and writes the properties of a race room and of its players.</summary>
public static partial class ScoreExtensions
{
    public static void Set_MP_PlayerName(this RoomPlayer player, string name) => player.SetProperty(RoomPropertyKeys.PlayerName, name);
    public static void Set_MP_PlayerScore(this RoomPlayer player, int score) => player.SetProperty(RoomPropertyKeys.Score, score);

    /// <summary>Replaces the player's score by this total. In spite of the method's name, nothing is added.</summary>
    public static void AddScore(this RoomPlayer player, int total) => player.SetProperty(RoomPropertyKeys.Score, total);

    public static void Set_MP_PlayerPlayingStatus(this RoomPlayer player, bool flag) => player.SetProperty(RoomPropertyKeys.IsPlaying, flag);
    public static void Set_MP_PlayerCompletedStatus(this RoomPlayer player, bool flag) => player.SetProperty(RoomPropertyKeys.IsComplete, flag);
    public static void Set_MP_PlayerMissionFailed(this RoomPlayer player, bool flag) => player.SetProperty(RoomPropertyKeys.HasFailed, flag);
    public static void Set_MP_PlayerLocalId(this RoomPlayer player, int seat) => player.SetProperty(RoomPropertyKeys.SeatNumber, seat);
    public static void Set_MP_PlayerCurrentStage(this RoomPlayer player, int league) => player.SetProperty(RoomPropertyKeys.PlayerLeague, league);
    public static void SetMP_PlayersRank(this RoomPlayer player, int rank) => player.SetProperty(RoomPropertyKeys.Rank, rank);

    public static int GetScore(this RoomPlayer player) => player.Properties.GetInt(RoomPropertyKeys.Score);
    public static string Get_MP_PlayerName(this RoomPlayer player) => player.Properties.GetText(RoomPropertyKeys.PlayerName, "player");
    public static int GetMP_PlayersRank(this RoomPlayer player) => player.Properties.GetInt(RoomPropertyKeys.Rank);
    public static bool Get_MP_PlayerCompleted(this RoomPlayer player) => player.Properties.GetBool(RoomPropertyKeys.IsComplete);
    public static bool Get_MP_PlayerMissionFailed(this RoomPlayer player) => player.Properties.GetBool(RoomPropertyKeys.HasFailed);

    // ---- Properties of the room. The master has to set them in this order, because the length of a race depends on its kind.

    private static RaceRoomClient Rooms => QEL_MP_NetworkManager.Rooms;

    public static void setMPLevelData(this RoomPlayer _) => Rooms.SetRoomProperties((RoomPropertyKeys.Level, QEL_GameView.MP_ModeProbData()));
    public static void setMPGameTime(this RoomPlayer _) =>
        Rooms.SetRoomProperties((RoomPropertyKeys.Duration, QEL_GameView.pMultiplayerManager.MP_GameTimingVal()));
    public static void setMPRoomCreationTime(this RoomPlayer _) => Rooms.SetRoomProperties((RoomPropertyKeys.Seed, (int)Rooms.SharedTime));

    public static int getMPLevelData(this RoomPlayer _) => Rooms.GetLevelNumber() ?? 0;
    public static int getMPRoomCreationTime(this RoomPlayer _) => Rooms.GetStreetSeed() ?? (int)Rooms.SharedTime - 20;
}
