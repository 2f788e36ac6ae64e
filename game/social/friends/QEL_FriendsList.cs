namespace Game;

/// <summary>A friend on a ranked list, or in the mail.</summary>
public sealed partial class QEL_FriendsList
{
    public string fbid = "", score = "", name = "";

    /// <summary>His place on the list, from 1.</summary>
    public int rank;

    public bool isRemoved;
    public int coin_req, coin_recived;

    /// <summary>A friend as the server lists him. The flags are set from the mail: he has asked for coins, he has sent some.</summary>
    public sealed class JsonFriendList
    {
        public string u_id = "", name = "";
        public int c_scr, m_scr, coin_req, coin_recived;
        public double Req_Time; // the game itself doesn't read it
        public bool isRemoved;
    }

    /// <summary>A row of the world's board.</summary>
    public sealed class LeaderBoard_Global
    {
        public string UID = "", Name = "";
        public int Score, Rank;
    }
}
