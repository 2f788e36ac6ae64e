using Engine;

namespace Game;

public sealed partial class FriendListAlert
{
    public Text AskBtTxt => Object.GetWidget("FL_BackGround/Scroll View/Content/CloneObj/AskCoinIcon").FindInChildren<Text>(includeHidden: true)!;
    public Text FriendsTitleTxt => Object.GetWidget<Text>("FL_BackGround/Title");
    public Text AddMoreFriendsTxt => Object.GetWidget<Text>("FL_BackGround/Hint/HintTxt");
    public Text AddFriendsTxt => Object.GetWidget<Text>("FL_BackGround/AddFriends/AddText");
    public Text RemoveBtTxt => Object.GetWidget<Text>("FL_BackGround/Scroll View/Content/CloneObj/RemoveIcon/Coin");
    public Text SureRemoveTitle => Object.GetWidget<Text>("SureToRemove/AreYouSure");
    public Text YesTxt => Object.GetWidget<Text>("SureToRemove/Yes/YesTxt");
    public Text noTxt => Object.GetWidget<Text>("SureToRemove/No/NoTxt");
}
