/*
 * Exposes the name dialog's widgets, state and button handlers under the names that other code
 * uses. Heading, label and animation are found by their path at every read, while the ref
 * properties return the dialog's own fields.
 */
using Engine;

namespace Game;

public sealed partial class NickNameDialog
{
    public Text headingTxt => Object.GetWidget<Text>("MasterObj/Heading");
    public Text btnOktext => nickNameOkBtn.Object.GetWidget<Text>("Label");
    public ClipPlayer NickNameAnim => Object.GetWidget<ClipPlayer>("MasterObj");

    // ---- screens/settings/NickNameDialog.cs

    public ref InputField textField => ref nameField;
    public ref Text placeHolderText => ref placeholderText;
    public ref Text playerNameText => ref nameLabel;
    public ref Text playerIdText => ref currentNameText;
    public ref Button nickNameOkBtn
    {
        // The first read finds the button and keeps it. A caller can assign another button through
        // the reference, and btnOktext then reads the label of that one.
        get
        {
            okButton ??= Object.GetWidget<Button>("MasterObj/Button");
            return ref okButton!;
        }
    }
    private Button? okButton;
    public ref SceneObject NicnNameHandTap => ref pointingHand;
    public ref int buttonClickTimes => ref emptyOkPressCount;
    public void HS_nickNameOk() => ConfirmName();
    public void HS_nickNameClose() => Close();
    public void HS_InputVal() => OnTextChanged();
}
