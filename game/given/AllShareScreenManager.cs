using Engine;

namespace Game;

public sealed partial class AllShareScreenManager
{
    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public Text headingText => MasterObj.GetWidget<Text>("Heading");

    // The time until sharing pays again, in seconds.
    public float whatsAppInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.WhatsApp);
    public float twitterInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.Twitter);
    public float smsInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.Message);
    public float mailInterval => QEL_GameView.GetShareIntervalSeconds(ShareChannel.Mail);
}
