/*
 * Presents the share dialog as separate members for WhatsApp, Twitter, messages and mail, although
 * the dialog keeps its buttons in one dictionary keyed by ShareChannel. Badges, texts and coins
 * are refs into those entries, while cooldowns come from the ShareRewards of the game. Share and
 * close actions run through ButtonHandler, and mail sharing also stores its link first.
 * AllSharAnim works without a receiver by searching the scene for a dialog.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenShareDialog
{
    extension(ShareDialog dialog)
    {
        public static Screens gameViewObj => PelloranGame.Current?.Screens!;
        public Text headingText => Private.dialog(dialog).GetWidget<Text>("Heading");

        // The time until sharing pays again, in seconds.
        public float whatsAppInterval => Private.GetCooldownSeconds(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.WhatsApp);
        public float twitterInterval => Private.GetCooldownSeconds(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.Twitter);
        // The names with sms and msg both stand for ShareChannel.Message.
        public float smsInterval => Private.GetCooldownSeconds(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.Message);
        public float mailInterval => Private.GetCooldownSeconds(PelloranGame.CurrentOrUnused.Online.ShareRewards, ShareChannel.Mail);

        // ---- screens/online/share/ShareDialog.cs

        public static ref ClipPlayer? AllSharAnim
        {
            get
            {
                // The query is lazy, so the search stops at the first root that contains a dialog.
                // Hidden objects are included because the dialog may be closed when this is read.
                IEnumerable<ShareDialog?> dialogs = Scene.RootObjects.ToArray().Select(static panel => panel.FindInChildren<ShareDialog>(includeHidden: true));
                // Gives null if no dialog is found or if its dialog object is null.
                dialogClips = dialogs.FirstOrDefault(static found => found is not null) is { } shareDialog ? Private.dialog(shareDialog)?.Get<ClipPlayer>() : null;
                // Each read searches again and overwrites the field, so a clip assigned through
                // this ref lasts only until the next read.
                return ref dialogClips;
            }
        }

        public ref SceneObject MasterObj => ref Private.dialog(dialog);
        // A ref to a member of a dictionary value is only possible because ChannelButton is a
        // class; a struct would not compile here. A channel without an entry throws
        // KeyNotFoundException.
        public ref SceneObject whatsAppHeart => ref Private.channelButtons(dialog)[ShareChannel.WhatsApp].RewardBadge;
        public ref SceneObject twitterHeart => ref Private.channelButtons(dialog)[ShareChannel.Twitter].RewardBadge;
        public ref SceneObject msgHeart => ref Private.channelButtons(dialog)[ShareChannel.Message].RewardBadge;
        public ref SceneObject mailHeart => ref Private.channelButtons(dialog)[ShareChannel.Mail].RewardBadge;
        public ref Text whatsAppText => ref Private.channelButtons(dialog)[ShareChannel.WhatsApp].StatusText;
        public ref Text twitterText => ref Private.channelButtons(dialog)[ShareChannel.Twitter].StatusText;
        public ref Text msgText => ref Private.channelButtons(dialog)[ShareChannel.Message].StatusText;
        public ref Text mailText => ref Private.channelButtons(dialog)[ShareChannel.Mail].StatusText;
        public ref int whatsAppcoins => ref Private.channelButtons(dialog)[ShareChannel.WhatsApp].RewardCoins;
        public ref int twittercoins => ref Private.channelButtons(dialog)[ShareChannel.Twitter].RewardCoins;
        public ref int smscoins => ref Private.channelButtons(dialog)[ShareChannel.Message].RewardCoins;
        public ref int mailcoins => ref Private.channelButtons(dialog)[ShareChannel.Mail].RewardCoins;
        public void HS_WhatsApp() => ButtonHandler.Call(dialog.ShareViaWhatsApp);
        public void HS_Twitter() => ButtonHandler.Call(dialog.ShareViaTwitter);
        public void HS_Message() => ButtonHandler.Call(dialog.ShareViaMessage);
        public void HS_Mail() => ButtonHandler.Call(() =>
        {
            // Stored before ShareViaMail, so that code reading mailShareUrl during the share finds
            // the current link. Both steps sit in one lambda and run only when ButtonHandler
            // invokes it.
            Screens.mailShareUrl = PelloranGame.Current.Online.Invitations.LongInvitationLink;
            dialog.ShareViaMail();
        });
        // A visible greeting screen forces the flag to true even if the caller passes false. When
        // sound is already true, the greeting screen isn't checked.
        public void CloseAllShare(bool sound) => ButtonHandler.CallToClose(dialog.Close, sound || PelloranGame.Current.Screens.GreetingScreen.IsVisible);
        public void closeAlertAfterTime() => dialog.Hide();
    }

    /// <summary>
    /// Static storage for AllSharAnim, since a ref property needs a variable that outlives the
    /// call.
    /// </summary>
    private static ClipPlayer? dialogClips;

    /// <summary>
    /// GetCooldownSeconds belongs to ShareRewards, and the two fields to ShareDialog: the first
    /// parameter decides which type is searched.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)]
        public static extern ref Dictionary<ShareChannel, ShareDialog.ChannelButton> channelButtons(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject dialog(ShareDialog owner);
        [UnsafeAccessor(Method)] public static extern int GetCooldownSeconds(ShareRewards owner, ShareChannel channel);
    }
}
