namespace Game;

/// <summary>A player and how far he ran.</summary>
public sealed class QEL_PlayerInfo(string name, int dist)
{
    public string Name = name;
    public int DistanceTraveled = dist;
}

/// <summary>The one who ran farthest comes first.</summary>
public sealed class QEL_Comparator : IComparer<QEL_PlayerInfo>
{
    public int Compare(QEL_PlayerInfo? x, QEL_PlayerInfo? y) => Comparer<int?>.Default.Compare(y?.DistanceTraveled, x?.DistanceTraveled);
}
