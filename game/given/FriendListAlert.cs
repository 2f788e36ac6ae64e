using Engine;

namespace Game;

public sealed partial class FriendListAlert
{
#nullable disable annotations
    public Text FriendsTitleTxt, AddMoreFriendsTxt, AddFriendsTxt, AskBtTxt, RemoveBtTxt, SureRemoveTitle, YesTxt, noTxt;
#nullable restore annotations
}
