namespace Game;

public sealed partial class QEL_MultiplayerData
{
    public int nMaxLeagueNumber = League.Count;
    public int[,] nLeagueInfoData = League.LevelRules;
    public float[] nLeagueScoreFactor = League.LeaguePointFactors;
    public Dictionary<int, List<float>> nRewardCoinsInfoData = League.CoinRewardFactors.ToDictionary(static row => row.Length, static row => row.ToList());
    public bool bMultiplayerGameOver; // the result of the race is about to be shown

    public string sLeagueCoin => QEL_GameView.sMp_LeagueCoin;
    public string sMaxRoomProb => QEL_GameView.sMP_RoomProb;
    public int nEightRoomPercentage => nMaxPlayerProb[0];
    public int nFourRoomPercentage => nMaxPlayerProb[1];
    public int nTwoRoomPercentage => nMaxPlayerProb[2];

    public void MP_League_FirebaseData() => MP_League_RemoteConfigData();
}
