namespace Game;

/// <summary>A friend in the friends list, on a leaderboard or in the mail box.</summary>
public sealed partial class QEL_FriendsList
{
    public string Id = "", Score = "", Name = "";

    /// <summary>The friend's rank, from 1.</summary>
    public int Rank;

    public bool IsRemoved;
    public int CoinRequestCount, CoinGiftCount;

    /// <summary>
    /// A friend on the friends' leaderboard. The field CoinRequestCount is 1 if the friend has asked for coins, and CoinGiftCount is 1 if the friend has sent
    /// some.
    /// </summary>
    public sealed partial class JsonFriendList
    {
        public string Id = "", Name = "";
        public int ChaseScore, MissionScore, CoinRequestCount, CoinGiftCount;
        public double RequestTime; // not read by the game itself
        public bool IsRemoved;
    }

    /// <summary>A row of the global leaderboard.</summary>
    public sealed partial class LeaderBoard_Global
    {
        public string Id = "", Name = "";
        public int Score, Rank;
    }
}
