namespace Game;

/// <summary>A friend who can be asked for something, or who waits for an answer.</summary>
public sealed class MailBoxAskSendInfo
{
    public string userID = "", msg = "", Draw_msg = "";
    public bool bCheckbox;
}
