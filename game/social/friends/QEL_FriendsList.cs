namespace Game;

/// <summary>A friend in the friends list, on a leaderboard or in the mail box.</summary>
public sealed partial class QEL_FriendsList
{
    public string fbid = "", score = "", name = "";

    /// <summary>The friend's rank, from 1.</summary>
    public int rank;

    public bool isRemoved;
    public int coin_req, coin_recived;

    /// <summary>
    /// A friend on the friends' leaderboard. The field coin_req is 1 if the friend has asked for coins, and coin_recived is 1 if the friend has sent
    /// some.
    /// </summary>
    public sealed class JsonFriendList
    {
        public string u_id = "", name = "";
        public int c_scr, m_scr, coin_req, coin_recived;
        public double Req_Time; // not read by the game itself
        public bool isRemoved;
    }

    /// <summary>A row of the global leaderboard.</summary>
    public sealed class LeaderBoard_Global
    {
        public string UID = "", Name = "";
        public int Score, Rank;
    }
}
