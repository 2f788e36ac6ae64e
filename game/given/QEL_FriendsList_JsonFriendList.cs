/*
 * Maps the names used in the JSON onto the entry's own properties, so each value is stored once.
 */
namespace Game;

public partial class FriendEntry
{
    public partial class JsonFriendList
    {
        // No references, because JsonHelper reads and writes these members.
        public string u_id { get => Id; set => Id = value; }
        public string name { get => Name; set => Name = value; }
        public int c_scr { get => ChaseScore; set => ChaseScore = value; }
        public int m_scr { get => MissionScore; set => MissionScore = value; }
        /// <summary>
        /// The JSON has a number where the program has a bool. Any number but 0 counts as true, so
        /// 5 is written back as 1.
        /// </summary>
        public int coin_req { get => HasRequestedCoins ? 1 : 0; set => HasRequestedCoins = value != 0; }
        public int coin_recived { get => HasSentCoins ? 1 : 0; set => HasSentCoins = value != 0; }
        public double Req_Time { get => RequestTime; set => RequestTime = value; }
        public bool isRemoved { get => IsRemoved; set => IsRemoved = value; }
    }
}
