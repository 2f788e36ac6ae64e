namespace Game;

public sealed partial class MailBoxAskSendInfo
{
    public string msg = "", Draw_msg = "";
}
