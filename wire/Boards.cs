namespace Wire;

/// <summary>A place on a board.</summary>
public sealed record BoardRow(string Id, int Rank, long Score);

/// <summary>The player's own row, rank 0 where he has none, and the rows asked for.</summary>
public sealed record BoardWindow(BoardRow Own, List<BoardRow> Rows);

public sealed record PlayerCard(string Id, string Name);
