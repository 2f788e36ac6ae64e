namespace Wire;

/// <summary>A row of a leaderboard.</summary>
public sealed record BoardRow(string Id, int Rank, long Score);

/// <summary>The requested rows of a leaderboard, and the player's own row. Its rank is 0 if the player has no score yet.</summary>
public sealed record BoardWindow(BoardRow Own, List<BoardRow> Rows);

/// <summary>The name that belongs to a friend code.</summary>
public sealed record PlayerCard(string Id, string Name);
