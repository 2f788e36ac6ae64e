/*
 * Finds the widgets of the alert by their paths at each access, and shows or hides the field for a
 * friend code. AddFriend opens the field together with its panel, and SearchFriendID hides the
 * field and its button again.
 */
using Engine;

namespace Game;

public sealed partial class AddFriendViaCodeAlert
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

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    /// <summary>
    /// Null while there is no codeField.
    /// </summary>
    public static Text? CodeText => AddFriendViaCodeAlert.codeField?.Object.GetWidget<Text>("Text");

    public void InstaShare() => QEL_GameView.Start_Toast("Try another apps");

    /// <summary>Opens the text field for a friend code, for layouts in which it is closed.</summary>
    public void AddFriend()
    {
        AddFriendAlert.IsActive = Go_Inputfield.IsActive = Go_SearchBtn.IsActive = true;
        Go_FriendName.IsActive = false;
        // Without a ClipPlayer the panel is still shown, just without the animation.
        AddFriendAlert.Get<ClipPlayer>()?.Play("AlertAppear");
    }

    /// <summary>
    /// AddFriendAlert itself stays active, so the panel remains open behind the hidden field.
    /// </summary>
    public void SearchFriendID() => Go_Inputfield.IsActive = Go_SearchBtn.IsActive = false;
}
