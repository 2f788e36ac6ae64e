/*
 * Gives FriendEntry.JsonFriendList a second set of property names that forward to its descriptive
 * members, so both names share one stored value. The two coin flags are exposed as the numbers 0
 * and 1.
 */
namespace Game;

public static class GivenJsonFriendList
{
    extension(FriendEntry.JsonFriendList list)
    {
        // No references, because JsonHelper reads and writes these members.
        public string u_id { get => list.Id; set => list.Id = value; }
        public string name { get => list.Name; set => list.Name = value; }
        public int c_scr { get => list.ChaseScore; set => list.ChaseScore = value; }
        public int m_scr { get => list.MissionScore; set => list.MissionScore = value; }
        // A nonzero number sets the flag, so writing 5 reads back as 1.
        public int coin_req { get => list.HasRequestedCoins ? 1 : 0; set => list.HasRequestedCoins = value != 0; }
        public int coin_recived { get => list.HasSentCoins ? 1 : 0; set => list.HasSentCoins = value != 0; }
        public double Req_Time { get => list.LastCoinRequestTime; set => list.LastCoinRequestTime = value; }
        public bool isRemoved { get => list.IsRemoved; set => list.IsRemoved = value; }
    }
}
