/*
 * Exposes the name screen's widgets, state and button handlers under the names that other code
 * uses. The ref properties share storage with the screen's own members, so replacing OkButton also
 * changes where btnOktext looks for its label.
 */
using Engine;

namespace Game;

public sealed partial class NickNameScreenManager
{
    public Text headingTxt => Object.GetWidget<Text>("MasterObj/Heading");
    public Text btnOktext => OkButton.Object.GetWidget<Text>("Label");
    public ClipPlayer NickNameAnim => Object.GetWidget<ClipPlayer>("MasterObj");

    // ---- screens/settings/NickNameScreenManager.cs

    public ref InputField textField => ref NameField;
    public ref Text placeHolderText => ref PlaceholderText;
    public ref Text playerNameText => ref NameLabel;
    /// <summary>
    /// Refers to the text of the current name, although the property is named after an id.
    /// </summary>
    public ref Text playerIdText => ref CurrentNameText;
    public ref Button nickNameOkBtn => ref OkButton;
    public ref SceneObject NicnNameHandTap => ref PointingHand;
    public ref int buttonClickTimes => ref EmptyOkPressCount;
    public void HS_nickNameOk() => ConfirmName();
    public void HS_nickNameClose() => Close();
    public void HS_InputVal() => OnTextChanged();
}
