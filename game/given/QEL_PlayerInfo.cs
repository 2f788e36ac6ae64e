namespace Game;

public sealed partial class QEL_PlayerInfo
{
    public string Name = name;
}
