namespace Game;

/// <summary>The racers by name.</summary>
public sealed class MP_ScoreManager
{
    public Dictionary<string, playerInfo> playerScores = [];
    public int changeCounter;
}
