/*
 * Gives InviteDialog a second set of member names for its texts, fields and button handlers. Texts
 * are mostly looked up by path at each read, while the refs reach the dialog's fields through the
 * accessors in Private. Static members work on the panel found by Current, instance members on the
 * dialog they are called on. Sharing and closing mostly go through ButtonHandler, whereas copying
 * and submitting a code call the dialog directly.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenInviteDialog
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(InviteDialog dialog)
    {
        public SceneObject Go_FriendName => dialog.Object.GetWidget("AddFriendAlert/FriendName");
        public Text TittleTxt => dialog.Object.GetWidget<Text>("AddFriendAlert/FindFriendTxt");
        public Text placeHolderTxt => dialog.Object.GetWidget<Text>("AddFriendAlert/InputField/Placeholder");
        public Text ShareCodeTitle => dialog.Object.GetWidget<Text>("CodeTitle");
        public Text Copy => dialog.Object.GetWidget<Text>("CopyBtn/CopyLabel");
        public Text CopyShareCode => dialog.Object.GetWidget<Text>("CopyHint");
        public Text AddFriendUsingCode => dialog.Object.GetWidget<Text>("AddTitle");
        public Text InviteFriendUsingCode => dialog.Object.GetWidget<Text>("InviteTitle");
        public Text FriendsTxt => dialog.Object.GetWidget<Text>("FriendsTab/FriendsLabel");

        // Gives null when no game is running, although the type doesn't say so.
        public static Screens gameViewObj => PelloranGame.Current?.Screens!;
        // Null as long as the current dialog has no input field, so callers have to check the
        // result.
        public static Text? CodeText => Private.friendCodeField(Current)?.Object.GetWidget<Text>("Text");

        public void InstaShare() => Screens.Toast.ShowText("Try another apps");

        /// <summary>Opens the text field for a friend code, for layouts in which it is closed.</summary>
        public void AddFriend()
        {
            // The dialog is made active before its clip is played below, together with the field
            // and button that SearchFriendID switches off.
            Private.dialog(dialog).IsActive = Private.friendCodeFieldObject(dialog).IsActive = Private.addFriendButton(dialog).IsActive = true;
            dialog.Go_FriendName.IsActive = false;
            // A dialog without a ClipPlayer simply appears without animation.
            Private.dialog(dialog).Get<ClipPlayer>()?.Play("AlertAppear");
        }

        // Closes only the code field and its button. The dialog stays open, and AddFriend switches
        // both on again.
        public void SearchFriendID() => Private.friendCodeFieldObject(dialog).IsActive = Private.addFriendButton(dialog).IsActive = false;

        // ---- screens/online/friends/InviteDialog.cs

        public static ref SceneObject AddFriendAlert => ref Private.dialog(Current);
        // Static, so the ref leads into the current panel's dialog, even when the caller holds
        // another instance.
        public static ref Text ShareCode => ref Private.ownFriendCodeText(Current);
        public ref SceneObject Go_Inputfield => ref Private.friendCodeFieldObject(dialog);
        public ref SceneObject Go_SearchBtn => ref Private.addFriendButton(dialog);
        public ref SceneObject OnShare => ref Private.invitationSentMessage(dialog);
        public static void ClearCode() => Current.ClearFriendCodeField();
        public void ConfirmAdd() => dialog.SubmitFriendCode();
        public void WhatsAppShare() => ButtonHandler.Call(dialog.ShareViaWhatsApp);
        public void MailShare() => ButtonHandler.Call(dialog.ShareViaMail);
        public void MessageShare() => ButtonHandler.Call(dialog.ShareViaMessage);
        public void ShareMore() => dialog.CopyInvitation();
        public void CopyLink() => dialog.CopyInvitationWithFriendCode();
        public void friendsListTab() => ButtonHandler.Call(dialog.OpenFriendsList);
        public void CloseAddFriendlLert(bool sound) => ButtonHandler.Call(dialog.Close);
    }

    private static InviteDialog Current => UnusedComponents.PanelOrUnused<InviteDialog>();

    /// <summary>
    /// Each accessor has to carry the exact name and type of a field in InviteDialog. A mismatch
    /// isn't noticed when compiling, only when the accessor is first called.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject addFriendButton(InviteDialog owner);
        [UnsafeAccessor(Field)] public static extern ref InputField friendCodeField(InviteDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject friendCodeFieldObject(InviteDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject dialog(InviteDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text ownFriendCodeText(InviteDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject invitationSentMessage(InviteDialog owner);
    }
}
