namespace Game;

public partial class FriendEntry
{
    public partial class JsonFriendList
    {
        public ref string u_id => ref Id;
        public ref string name => ref Name;
        public ref int c_scr => ref ChaseScore;
        public ref int m_scr => ref MissionScore;
        public int coin_req { get => HasRequestedCoins ? 1 : 0; set => HasRequestedCoins = value != 0; }
        public int coin_recived { get => HasSentCoins ? 1 : 0; set => HasSentCoins = value != 0; }
        public ref double Req_Time => ref RequestTime;
        public ref bool isRemoved => ref IsRemoved;
    }
}
