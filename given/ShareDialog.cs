/*
 * Offers the widgets, coin amounts and actions of ShareDialog under a second set of names. The ref
 * properties lead through the accessors in Private to the dialog's own fields, and the HS_ methods
 * start sharing on one channel each. Two groups do not depend on the dialog they are called on:
 * the intervals come from the current hero's ShareRewards, and AllSharAnim searches the scene for
 * a dialog.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenShareDialog
{
    extension(ShareDialog dialog)
    {
        public static GameView gameViewObj => GameView.Instance;
        // Searched for below the dialog's object on each read, so keep the result if it is needed
        // often.
        public Text headingText => Private.dialog(dialog).GetWidget<Text>("Heading");

        // The time until sharing pays again, in seconds.
        public float whatsAppInterval => Private.GetCooldownSeconds(Hero.Current.ShareRewards, ShareChannel.WhatsApp);
        // The cooldown is computed in whole seconds and only widened to float, so there is never a
        // fraction.
        public float twitterInterval => Private.GetCooldownSeconds(Hero.Current.ShareRewards, ShareChannel.Twitter);
        public float smsInterval => Private.GetCooldownSeconds(Hero.Current.ShareRewards, ShareChannel.Message);
        public float mailInterval => Private.GetCooldownSeconds(Hero.Current.ShareRewards, ShareChannel.Mail);

        // ---- social/share/ShareDialog.cs

        public static ref ClipPlayer? AllSharAnim
        {
            // Each read searches again and overwrites dialogClips. A value assigned through the
            // ref therefore lasts only until the next read.
            get
            {
                // The array is a copy of the list of root objects, which the lambda query can then
                // walk. Hidden objects are included, because the dialog may be closed when its
                // clips are asked for.
                IEnumerable<ShareDialog?> dialogs = Scene.RootObjects.ToArray().Select(static panel => panel.FindInChildren<ShareDialog>(includeHidden: true));
                // The query is lazy, so the search ends at the first root that contains a dialog.
                // The result is null if there is none, or if its dialog object is null.
                dialogClips = dialogs.FirstOrDefault(static found => found is not null) is { } shareDialog ? Private.dialog(shareDialog)?.Get<ClipPlayer>() : null;
                // A ref cannot be returned to a local variable or to the result of Get, so the
                // static field serves as storage.
                return ref dialogClips;
            }
        }

        // The object that holds the dialog's widgets, not the one the component sits on by
        // definition. Replacing it also changes where headingText searches and which clips
        // AllSharAnim finds.
        public ref SceneObject MasterObj => ref Private.dialog(dialog);
        public ref SceneObject whatsAppHeart => ref Private.whatsAppBadge(dialog);
        public ref SceneObject twitterHeart => ref Private.twitterBadge(dialog);
        public ref SceneObject msgHeart => ref Private.messageBadge(dialog);
        public ref SceneObject mailHeart => ref Private.mailBadge(dialog);
        public ref Text whatsAppText => ref Private.whatsAppStatusText(dialog);
        public ref Text twitterText => ref Private.twitterStatusText(dialog);
        public ref Text msgText => ref Private.messageStatusText(dialog);
        public ref Text mailText => ref Private.mailStatusText(dialog);
        public ref int whatsAppcoins => ref Private.whatsAppCoins(dialog);
        public ref int twittercoins => ref Private.twitterCoins(dialog);
        public ref int smscoins => ref Private.messageCoins(dialog);
        public ref int mailcoins => ref Private.mailCoins(dialog);
        public void HS_WhatsApp() => dialog.ShareViaWhatsApp();
        public void HS_Twitter() => dialog.ShareViaTwitter();
        public void HS_Message() => dialog.ShareViaMessage();
        public void HS_Mail() => dialog.ShareViaMail();
        // The caller decides about the sound; closeAlertAfterTime calls the private Hide instead
        // and has no such choice.
        public void CloseAllShare(bool sound) => dialog.Close(sound);
        public void closeAlertAfterTime() => Private.Hide(dialog);
    }

    /// <summary>
    /// Shared by all dialogs and written by the getter of AllSharAnim. It is null until the first
    /// read.
    /// </summary>
    private static ClipPlayer? dialogClips;

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject dialog(ShareDialog owner);
        /// <summary>
        /// The owner here is ShareRewards and not ShareDialog: the type of the first parameter
        /// decides where the method is looked for.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern int GetCooldownSeconds(ShareRewards owner, ShareChannel channel);
        [UnsafeAccessor(Method)] public static extern void Hide(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject mailBadge(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref int mailCoins(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text mailStatusText(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject messageBadge(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref int messageCoins(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text messageStatusText(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject twitterBadge(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref int twitterCoins(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text twitterStatusText(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject whatsAppBadge(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref int whatsAppCoins(ShareDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text whatsAppStatusText(ShareDialog owner);
    }
}
