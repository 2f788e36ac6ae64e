/*
 * Forwards a second set of names to the loss reason panel, reaching its two non-public closing
 * methods through accessors.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenLossReasonPanel
{
    extension(LossReasonPanel panel)
    {
        // ---- screens/dialogs/LossReasonPanel.cs

        public ref Text? contentTxt => ref panel.MessageText;
        public void closeAlert() => Private.Close(panel);
        // Takes a different path from closeAlert: AcknowledgeLossAndHide is called instead of
        // Close.
        public void closeAlertAfterTime() => Private.AcknowledgeLossAndHide(panel);
    }

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void Close(LossReasonPanel owner);
        [UnsafeAccessor(Method)] public static extern void AcknowledgeLossAndHide(LossReasonPanel owner);
    }
}
