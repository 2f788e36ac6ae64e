namespace Game;

public sealed partial class QEL_MultiplayerData
{
    public int nMaxLeagueNumber = League.Count;
    public int[,] nLeagueInfoData = League.Levels;
    public float[] nLeagueScoreFactor = League.PointFactors;
    public Dictionary<int, List<float>> nRewardCoinsInfoData = League.CoinsBySize;
    public string sLeagueCoin = "", sMaxRoomProb = "";
    public bool bMultiplayerGameOver; // its result is coming up

    public int nTwoRoomPercentage => nMaxPlayerProb[2];

    public void MP_League_FirebaseData() => MP_League_RemoteConfigData();
}
