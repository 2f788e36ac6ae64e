using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

/// <summary>
/// Calls the handlers of buttons for programs that use the old names. In the game, the button plays its sound. Here, no button was tapped, so this
/// class plays it.
/// </summary>
internal static class ButtonHandler
{
    internal static void Call(Action handler, bool hasSound = true)
    {
        if (hasSound) PelloranGame.Current.Sounds.PlayClick();
        handler();
    }

    /// <summary>Calls a handler that closes a dialog with an animation. There is no sound if the dialog is hidden or already closing.</summary>
    internal static void CallToClose(Action handler, bool hasSound = true)
    {
        int callCount = PendingCalls().Count;
        handler();
        bool willHideDialog = PendingCalls().Count > callCount;
        if (hasSound && willHideDialog) PelloranGame.Current.Sounds.PlayClick();
    }

    [UnsafeAccessor(StaticField, Name = "pendingCalls")]
    private static extern ref List<ScheduledCall> PendingCalls([UnsafeAccessorType("Engine.Scheduler, Engine")] object? type = null);
}
