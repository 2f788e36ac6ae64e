namespace Game;

public partial class FriendEntry
{
    public partial class LeaderBoard_Global
    {
        public ref string UID => ref Id;
    }
}
