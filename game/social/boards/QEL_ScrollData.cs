using Engine;

namespace Game;

/// <summary>The texts and the picture in a row of a leaderboard.</summary>
public sealed partial class QEL_ScrollData(string Id, string Rank, string? Name, string Score, Picture? pTexture)
{
    public string Id = Id, Rank = Rank;

    /// <summary>The player's name, or null if there is none.</summary>
    public string? Name = Name;

    public string Score = Score;
    public Picture? Picture = pTexture;
}
