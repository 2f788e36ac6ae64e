namespace Game;

public sealed partial class playerInfo
{
    public int localPlayerid { get => nPlayerIndex; set => nPlayerIndex = value; }

    /// <summary>The number of the player in the room.</summary>
    public int PlayerID { get => RoomPlayer?.Number ?? field; set; }
}
