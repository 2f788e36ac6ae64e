using Engine;

namespace Game;

public sealed partial class CanMultiPlayerGameQuitScript
{
    public SceneObject ParentObj => Object.GetWidget("ParentObj/ConfirmQuit");
    public Text QuitTitle => Object.GetWidget<Text>("ParentObj/ConfirmQuit/QuitTitle");
    public Text OkTxt => Object.GetWidget<Text>("ParentObj/ConfirmQuit/QuitOk/OkTxt");
    public Text CancelTxt => Object.GetWidget<Text>("ParentObj/ConfirmQuit/QuitCancel/CancelTxt");

    public void closeQuitCancelAfterTIme() => Object.IsActive = false;
}
