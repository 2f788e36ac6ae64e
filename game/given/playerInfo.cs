namespace Game;

public sealed partial class playerInfo
{
    public int localPlayerid { get => nPlayerIndex; set => nPlayerIndex = value; }

    /// <summary>His number in the room.</summary>
    public int PlayerID { get => Racer?.Number ?? field; set; }
}
