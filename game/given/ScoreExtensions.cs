using Engine;
using Wire;

namespace Game;

public static partial class ScoreExtensions
{
    public static int Get_MP_PlayerCurrentStage(this RoomPlayer player) => player.GetLeague() ?? -1;
    public static bool Get_MP_PlayerIsPlaying(this RoomPlayer player) => player.Properties.GetBool(RoomPropertyKeys.IsPlaying);
    public static int Get_MP_PlayerLocalId(this RoomPlayer player) => player.Properties.GetInt(RoomPropertyKeys.SeatNumber, -1);
    public static int getMPGameTime(this RoomPlayer _) => Rooms.GetRaceDurationSeconds();
}
