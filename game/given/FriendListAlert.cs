using Engine;

namespace Game;

public sealed partial class FriendListAlert
{
    public Text AskBtTxt => Object.Widget("FL_BackGround/Scroll View/Content/CloneObj/AskCoinIcon").FindInChildren<Text>(hidden: true)!;
    public Text FriendsTitleTxt => Object.Widget<Text>("FL_BackGround/Title");
    public Text AddMoreFriendsTxt => Object.Widget<Text>("FL_BackGround/Hint/HintTxt");
    public Text AddFriendsTxt => Object.Widget<Text>("FL_BackGround/AddFriends/AddText");
    public Text RemoveBtTxt => Object.Widget<Text>("FL_BackGround/Scroll View/Content/CloneObj/RemoveIcon/Coin");
    public Text SureRemoveTitle => Object.Widget<Text>("SureToRemove/AreYouSure");
    public Text YesTxt => Object.Widget<Text>("SureToRemove/Yes/YesTxt");
    public Text noTxt => Object.Widget<Text>("SureToRemove/No/NoTxt");
}
