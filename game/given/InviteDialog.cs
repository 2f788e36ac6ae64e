using Engine;

namespace Game;

public sealed partial class InviteDialog
{
    public SceneObject Go_FriendName => Object.GetWidget("AddFriendAlert/FriendName");
    public Text TittleTxt => Object.GetWidget<Text>("AddFriendAlert/FindFriendTxt");
    public Text placeHolderTxt => Object.GetWidget<Text>("AddFriendAlert/InputField/Placeholder");
    public Text ShareCodeTitle => Object.GetWidget<Text>("CodeTitle");
    public Text Copy => Object.GetWidget<Text>("CopyBtn/CopyLabel");
    public Text CopyShareCode => Object.GetWidget<Text>("CopyHint");
    public Text AddFriendUsingCode => Object.GetWidget<Text>("AddTitle");
    public Text InviteFriendUsingCode => Object.GetWidget<Text>("InviteTitle");
    public Text FriendsTxt => Object.GetWidget<Text>("FriendsTab/FriendsLabel");

    private static InviteDialog Current => PanelComponent.OrUnused<InviteDialog>(GameView.InviteDialog);

    public static GameView gameViewObj => GameView.Instance;
    public static Text? CodeText => Current.codeField?.Object.GetWidget<Text>("Text");

    public void InstaShare() => GameView.Toast.ShowText("Try another apps");

    /// <summary>Opens the text field for a friend code, for layouts in which it is closed.</summary>
    public void AddFriend()
    {
        dialog.IsActive = codeFieldObject.IsActive = addButton.IsActive = true;
        Go_FriendName.IsActive = false;
        dialog.Get<ClipPlayer>()?.Play("AlertAppear");
    }

    public void SearchFriendID() => codeFieldObject.IsActive = addButton.IsActive = false;

    // ---- social/friends/InviteDialog.cs

    public static ref SceneObject AddFriendAlert => ref Current.dialog;
    public static ref Text ShareCode => ref Current.ownCodeText;
    public ref SceneObject Go_Inputfield => ref codeFieldObject;
    public ref SceneObject Go_SearchBtn => ref addButton;
    public ref SceneObject OnShare => ref sentConfirmation;
    public static void ClearCode() => Current.ClearCodeField();
    public void ConfirmAdd() => SubmitCode();
    public void WhatsAppShare() => ShareViaWhatsApp();
    public void MailShare() => ShareViaMail();
    public void MessageShare() => ShareViaMessage();
    public void ShareMore() => CopyInvitation();
    public void friendsListTab() => OpenFriendsList();
    public void CloseAddFriendlLert(bool sound) => Close(sound);
}
