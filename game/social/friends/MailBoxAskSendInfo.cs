namespace Game;

/// <summary>A friend who can be asked for something, or who waits for an answer.</summary>
public sealed partial class MailBoxAskSendInfo
{
    public string userID = "";
    public bool bCheckbox;
}
