using Engine;

namespace Game;

public sealed partial class ShareDialog
{
    public static GameView gameViewObj => GameView.Instance;
    public Text headingText => dialog.GetWidget<Text>("Heading");

    // The time until sharing pays again, in seconds.
    public float whatsAppInterval => Hero.Current.ShareRewards.GetInterval(ShareChannel.WhatsApp);
    public float twitterInterval => Hero.Current.ShareRewards.GetInterval(ShareChannel.Twitter);
    public float smsInterval => Hero.Current.ShareRewards.GetInterval(ShareChannel.Message);
    public float mailInterval => Hero.Current.ShareRewards.GetInterval(ShareChannel.Mail);

    // ---- social/share/ShareDialog.cs

    private static ClipPlayer? dialogClips;

    public static ref ClipPlayer? AllSharAnim
    {
        get
        {
            IEnumerable<ShareDialog?> dialogs = Scene.RootObjects.ToArray().Select(static panel => panel.FindInChildren<ShareDialog>(includeHidden: true));
            dialogClips = dialogs.FirstOrDefault(static found => found is not null) is { } shareDialog ? shareDialog.dialog?.Get<ClipPlayer>() : null;
            return ref dialogClips;
        }
    }

    public ref SceneObject MasterObj => ref dialog;
    public ref SceneObject whatsAppHeart => ref whatsAppBadge;
    public ref SceneObject twitterHeart => ref twitterBadge;
    public ref SceneObject msgHeart => ref messageBadge;
    public ref SceneObject mailHeart => ref mailBadge;
    public ref Text whatsAppText => ref whatsAppStatusText;
    public ref Text twitterText => ref twitterStatusText;
    public ref Text msgText => ref messageStatusText;
    public ref Text mailText => ref mailStatusText;
    public ref int whatsAppcoins => ref whatsAppCoins;
    public ref int twittercoins => ref twitterCoins;
    public ref int smscoins => ref messageCoins;
    public ref int mailcoins => ref mailCoins;
    public void HS_WhatsApp() => ShareViaWhatsApp();
    public void HS_Twitter() => ShareViaTwitter();
    public void HS_Message() => ShareViaMessage();
    public void HS_Mail() => ShareViaMail();
    public void CloseAllShare(bool sound) => Close(sound);
    public void closeAlertAfterTime() => Hide();
}
