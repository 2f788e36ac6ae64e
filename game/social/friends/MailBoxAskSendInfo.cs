namespace Game;

/// <summary>A friend who can be asked for something, or who waits for an answer.</summary>
public sealed class MailBoxAskSendInfo
{
    public string userID = "";
    public bool bCheckbox;

    // ---- Given names that nothing else here reads or calls

    public string msg = "", Draw_msg = "";
}
