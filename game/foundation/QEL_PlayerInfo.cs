namespace Game;

/// <summary>A player and how far he ran.</summary>
public sealed class QEL_PlayerInfo(string name, int dist)
{
    public string Name = name;
    public int DistanceTraveled = dist;
}
