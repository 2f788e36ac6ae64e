using Engine;

namespace Game;

public sealed partial class CanMultiPlayerGameQuitScript
{
    public SceneObject ParentObj => Object.Widget("ParentObj/ConfirmQuit");
    public Text QuitTitle => Object.Widget<Text>("ParentObj/ConfirmQuit/QuitTitle");
    public Text OkTxt => Object.Widget<Text>("ParentObj/ConfirmQuit/QuitOk/OkTxt");
    public Text CancelTxt => Object.Widget<Text>("ParentObj/ConfirmQuit/QuitCancel/CancelTxt");

    public void closeQuitCancelAfterTIme() => Object.IsActive = false;
}
