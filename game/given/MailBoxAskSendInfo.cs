namespace Game;

public sealed partial class MailBoxAskSendInfo
{
    public string msg = "", Draw_msg = "";

    // ---- social/friends/MailBoxAskSendInfo.cs

    public ref string userID => ref FriendId;
    public ref bool bCheckbox => ref IsSelected;
}
