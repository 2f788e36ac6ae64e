/*
 * Forwards a second set of names to the connection-lost dialog, its texts and its private root
 * object.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenConnectionLostDialog
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    extension(ConnectionLostDialog dialog)
    {
        public static ClipPlayer AlertAnim => RaceManager.MP_ConnectionLost_canvas.GetWidget<ClipPlayer>("MasterObj");
        // Asks the clip player found through the race manager's canvas, not the dialog it is
        // called on.
        public bool isAnimFinished() => !ConnectionLostDialog.AlertAnim.IsPlaying;

        public Text Title => dialog.Object.GetWidget<Text>("MasterObj/Heading1");
        public Text Title1 => dialog.Object.GetWidget<Text>("MasterObj/Heading3");
        public Text OkTxt => dialog.Object.GetWidget<Text>("MasterObj/Button/Text");

        // ---- screens/race/run/ConnectionLostDialog.cs

        public ref SceneObject MasterObj => ref Private.dialog(dialog);
        // Closing by button goes through ButtonHandler with the sound choice, whereas
        // CloseAlertAfterTime hides the dialog directly.
        public void Quit(bool sound) => ButtonHandler.CallToClose(dialog.Close, sound);
        public void CloseAlertAfterTime() => dialog.Hide();
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject dialog(ConnectionLostDialog owner);
    }
}
