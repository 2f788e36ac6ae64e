using Engine;

namespace Game;

public sealed partial class AddFriendViaCodeAlert
{
#nullable disable annotations
    public SceneObject Go_FriendName;
    public Text TittleTxt, placeHolderTxt, ShareCodeTitle, Copy, CopyShareCode, AddFriendUsingCode, InviteFriendUsingCode, FriendsTxt;
#nullable restore annotations

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public static Text? CodeText => AddFriendViaCodeAlert.field?.Object.Widget<Text>("Text");

    public void InstaShare() => QEL_GameView.Start_Toast("Try another apps");

    /// <summary>Opens the box for a code, where a layout has it closed.</summary>
    public void AddFriend()
    {
        AddFriendAlert.Active = Go_Inputfield.Active = Go_SearchBtn.Active = true;
        Go_FriendName.Active = false;
        AddFriendAlert.Get<ClipPlayer>()?.Play("AlertAppear");
    }

    public void SearchFriendID() => Go_Inputfield.Active = Go_SearchBtn.Active = false;
}
