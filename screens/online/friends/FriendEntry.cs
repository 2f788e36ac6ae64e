namespace Game;

/// <summary>A friend in the friends list, on a leaderboard or in the mail box.</summary>
public sealed class FriendEntry
{
    public string Id = "", Score = "", Name = "";

    /// <summary>The friend's rank, from 1.</summary>
    public int Rank;

    public bool IsRemoved;

    /// <summary>A friend on the friends' leaderboard.</summary>
    public sealed class JsonFriendList
    {
        public string Id = "", Name = "";
        public int ChaseScore, MissionScore;
        public double LastCoinRequestTime; // not read by the game itself
        public bool IsRemoved, HasRequestedCoins, HasSentCoins;
    }

    /// <summary>A row of the global leaderboard.</summary>
    public sealed class LeaderBoard_Global
    {
        public string Id = "", Name = "";
        public int Score, Rank;
    }
}
