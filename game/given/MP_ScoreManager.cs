namespace Game;

public sealed partial class MP_ScoreManager
{
    public Dictionary<string, playerInfo> playerScores = [];
    public int changeCounter;
}
