namespace Game;

public sealed partial class SelectableFriend
{
    public string msg = "", Draw_msg = "";

    // ---- social/friends/SelectableFriend.cs

    public ref string userID => ref FriendId;
    public ref bool bCheckbox => ref IsSelected;
}
