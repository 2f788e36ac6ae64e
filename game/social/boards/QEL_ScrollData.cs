using Engine;

namespace Game;

/// <summary>A row of a board as it is shown.</summary>
public sealed class QEL_ScrollData(string Id, string Rank, string? Name, string Score, Picture? pTexture)
{
    public string Id = Id, Rank = Rank;

    /// <summary>Null for somebody without a name.</summary>
    public string? Name = Name;

    public string Score = Score;
    public Picture? pTexture = pTexture;
}
