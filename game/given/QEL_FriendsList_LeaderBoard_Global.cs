namespace Game;

public partial class QEL_FriendsList
{
    public partial class LeaderBoard_Global
    {
        public ref string UID => ref Id;
    }
}
