namespace Game;

public partial class QEL_FriendsList
{
    public partial class JsonFriendList
    {
        public ref string u_id => ref Id;
        public ref string name => ref Name;
        public ref int c_scr => ref ChaseScore;
        public ref int m_scr => ref MissionScore;
        public ref int coin_req => ref CoinRequestCount;
        public ref int coin_recived => ref CoinGiftCount;
        public ref double Req_Time => ref RequestTime;
        public ref bool isRemoved => ref IsRemoved;
    }
}
