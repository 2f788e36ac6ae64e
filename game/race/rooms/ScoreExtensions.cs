using Engine;
using Wire;

namespace Game;

/// <summary>Names of the player properties that the games of all racers can read.</summary>
public static partial class PlayerPropertyNames
{
    public const string PlayerNameProp = RoomKeys.Name;
}

/// <summary>Reads and writes the properties of the players in a race room, and those of the room itself.</summary>
public static partial class ScoreExtensions
{
    public static void Set_MP_PlayerName(this RoomPlayer player, string name) => player.SetProperty(RoomKeys.Name, name);
    public static void Set_MP_PlayerScore(this RoomPlayer player, int score) => player.SetProperty(RoomKeys.Score, score);

    /// <summary>Sets the score to this total. Nothing is added to the old score.</summary>
    public static void AddScore(this RoomPlayer player, int total) => player.SetProperty(RoomKeys.Score, total);

    public static void Set_MP_PlayerPlayingStatus(this RoomPlayer player, bool flag) => player.SetProperty(RoomKeys.Playing, flag);
    public static void Set_MP_PlayerCompletedStatus(this RoomPlayer player, bool flag) => player.SetProperty(RoomKeys.Complete, flag);
    public static void Set_MP_PlayerMissionFailed(this RoomPlayer player, bool flag) => player.SetProperty(RoomKeys.Failed, flag);
    public static void Set_MP_PlayerLocalId(this RoomPlayer player, int seat) => player.SetProperty(RoomKeys.Seat, seat);
    public static void Set_MP_PlayerCurrentStage(this RoomPlayer player, int league) => player.SetProperty(RoomKeys.PlayerLeague, league);
    public static void SetMP_PlayersRank(this RoomPlayer player, int rank) => player.SetProperty(RoomKeys.Rank, rank);

    public static int GetScore(this RoomPlayer player) => player.Properties.GetInt(RoomKeys.Score);
    public static string Get_MP_PlayerName(this RoomPlayer player) => player.Properties.GetText(RoomKeys.Name, "player");
    public static int GetMP_PlayersRank(this RoomPlayer player) => player.Properties.GetInt(RoomKeys.Rank);
    public static bool Get_MP_PlayerCompleted(this RoomPlayer player) => player.Properties.GetBool(RoomKeys.Complete);
    public static bool Get_MP_PlayerMissionFailed(this RoomPlayer player) => player.Properties.GetBool(RoomKeys.Failed);

    // ---- Properties of the room. The master has to set them in this order, because the length of a race depends on its kind.

    private static RaceRoomClient Rooms => QEL_MP_NetworkManager.Rooms;

    public static void setMPLevelData(this RoomPlayer _) => Rooms.SetProperties((RoomKeys.Level, QEL_GameView.MP_ModeProbData()));
    public static void setMPGameTime(this RoomPlayer _) => Rooms.SetProperties((RoomKeys.Duration, QEL_GameView.pMultiplayerManager.MP_GameTimingVal()));
    public static void setMPRoomCreationTime(this RoomPlayer _) => Rooms.SetProperties((RoomKeys.Seed, (int)Rooms.SharedTime));

    public static int getMPLevelData(this RoomPlayer _) => Rooms.Level() ?? 0;
    public static int getMPRoomCreationTime(this RoomPlayer _) => Rooms.Seed() ?? (int)Rooms.SharedTime - 20;
}
