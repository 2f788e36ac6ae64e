namespace Game;

public sealed partial class AllShareScreenManager
{
    public static QEL_GameView gameViewObj => QEL_GameView.inst;

    // The time until sharing pays again, in seconds.
    public float whatsAppInterval => QEL_GameView.shareInterval(ShareChannel.WhatsApp);
    public float twitterInterval => QEL_GameView.shareInterval(ShareChannel.Twitter);
    public float smsInterval => QEL_GameView.shareInterval(ShareChannel.Message);
    public float mailInterval => QEL_GameView.shareInterval(ShareChannel.Mail);
}
