using System.Text.Json.Serialization;

namespace Wire;

/// <summary>A row of a leaderboard. The types in this file are sent as JSON, so the names of their properties are part of the message format.</summary>
public sealed record LeaderboardReplyRow(string Id, int Rank, long Score);

/// <summary>The requested rows of a leaderboard, and the player's own row. The own row has rank 0 if the player has no score yet.</summary>
public sealed record LeaderboardReply([property: JsonPropertyName("Own")] LeaderboardReplyRow OwnRow, List<LeaderboardReplyRow> Rows);

/// <summary>A friend code and the name of the player to whom it belongs.</summary>
public sealed record PlayerIdentity(string Id, string Name);
