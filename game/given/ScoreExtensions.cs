using Engine;
using Wire;

namespace Game;

public static partial class ScoreExtensions
{
    public static int Get_MP_PlayerCurrentStage(this RoomPlayer player) => player.League() ?? -1;
    public static bool Get_MP_PlayerIsPlaying(this RoomPlayer player) => player.Properties.GetBool(RoomKeys.Playing);
    public static int Get_MP_PlayerLocalId(this RoomPlayer player) => player.Properties.GetInt(RoomKeys.Seat, -1);
    public static int getMPGameTime(this RoomPlayer _) => Rooms.Length();
}
