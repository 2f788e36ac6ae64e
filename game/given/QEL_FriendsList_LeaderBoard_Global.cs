/*
 * Lets the Id be read and written as UID.
 */
namespace Game;

public partial class FriendEntry
{
    public partial class LeaderBoard_Global
    {
        public string UID { get => Id; set => Id = value; }
    }
}
