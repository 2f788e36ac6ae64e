namespace Game;

/// <summary>The players of a race by name.</summary>
public sealed class MP_ScoreManager
{
    public Dictionary<string, Racer> playerScores = [];
    public int changeCounter;
}
