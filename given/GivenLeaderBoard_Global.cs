/*
 * Lets UID stand for Id on FriendEntry.LeaderBoard_Global, with one shared value.
 */
namespace Game;

public static class GivenLeaderBoard_Global
{
    extension(FriendEntry.LeaderBoard_Global global)
    {
        public string UID { get => global.Id; set => global.Id = value; }
    }
}
