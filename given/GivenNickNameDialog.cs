/*
 * Gives NickNameDialog further names for its texts, its name field and its button actions. Most of
 * its state is reached by reference through Private, so assignments change the dialog. The OK
 * button is instead kept in a State object per dialog, filled by a path lookup on the first read.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenNickNameDialog
{
    extension(NickNameDialog dialog)
    {
        public Text headingTxt => dialog.Object.GetWidget<Text>("MasterObj/Heading");
        // Goes through nickNameOkBtn, so the label is that of a button assigned there.
        public Text btnOktext => dialog.nickNameOkBtn.Object.GetWidget<Text>("Label");
        public ClipPlayer NickNameAnim => dialog.Object.GetWidget<ClipPlayer>("MasterObj");

        // ---- screens/settings/NickNameDialog.cs

        public ref InputField textField => ref Private.nameField(dialog);
        public ref Text placeHolderText => ref Private.placeholderText(dialog);
        public ref Text playerNameText => ref Private.nameLabel(dialog);
        public ref Text playerIdText => ref Private.currentNameText(dialog);
        public ref Button nickNameOkBtn
        {
            get
            {
                // A ref return needs a variable that outlives the call, which a lookup result is
                // not. The button is therefore stored in the state, and one that a caller assigns
                // later is kept.
                GetState(dialog).okButton ??= dialog.Object.GetWidget<Button>("MasterObj/Button");
                return ref GetState(dialog).okButton!;
            }
        }
        public ref SceneObject NicnNameHandTap => ref Private.pointingHand(dialog);
        public ref int buttonClickTimes => ref Private.confirmationCountWithoutName(dialog);
        public void HS_nickNameOk() => ButtonHandler.Call(dialog.ConfirmName);
        public void HS_nickNameClose() => ButtonHandler.Call(dialog.Close);
        public void HS_InputVal() => dialog.OnTextChanged();
    }

    private sealed class State
    {
        public Button? okButton;
    }

    /// <summary>
    /// The table holds its keys weakly: a state lives as long as its dialog and does not keep the
    /// dialog in memory. GetOrCreateValue makes the empty state on the first request.
    /// </summary>
    private static readonly ConditionalWeakTable<NickNameDialog, State> states = [];
    private static State GetState(NickNameDialog dialog) => states.GetOrCreateValue(dialog);

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Text currentNameText(NickNameDialog owner);
        [UnsafeAccessor(Field)] public static extern ref int confirmationCountWithoutName(NickNameDialog owner);
        [UnsafeAccessor(Field)] public static extern ref InputField nameField(NickNameDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text nameLabel(NickNameDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text placeholderText(NickNameDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject pointingHand(NickNameDialog owner);
    }
}
