namespace Game;

public sealed partial class playerInfo
{
    public int localPlayerid;
}
