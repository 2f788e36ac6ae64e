using Engine;

namespace Game;

/// <summary>The texts and the picture in a row of a leaderboard.</summary>
public sealed class ScoreRow(string playerId, string rank, string? name, string score, Picture? picture)
{
    public string Id = playerId, Rank = rank, Score = score;

    /// <summary>The player's name, or null if there is none.</summary>
    public string? Name = name;

    public Picture? Picture = picture;
}
