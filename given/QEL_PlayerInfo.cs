namespace Game;

/// <summary>A player and the distance that he has run.</summary>
public sealed class QEL_PlayerInfo(string name, int dist)
{
    public string Name = name;
    public int DistanceTraveled = dist;
}

/// <summary>Sorts players by distance, the longest one first.</summary>
public sealed class QEL_Comparator : IComparer<QEL_PlayerInfo>
{
    public int Compare(QEL_PlayerInfo? x, QEL_PlayerInfo? y) => Comparer<int?>.Default.Compare(y?.DistanceTraveled, x?.DistanceTraveled);
}
