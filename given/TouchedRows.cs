using Engine;

namespace Game;

/// <summary>Repeats the tap on the row that was touched last, for given methods that have no parameter for the row.</summary>
internal static class TouchedRows
{
    /// <summary>Does what a tap on the last touched button does, if it is a visible row of the panel.</summary>
    internal static void HandleTap(PanelComponent panel, bool hasSound = true)
    {
        if (TapDispatcher.LastTouchedButton is not { IsVisible: true } row || !row.IsInSubtreeOf(panel.Object)) return;
        if (row.Get<Button>() is { AcceptsTaps: true, OnTap: { } handler } button) ButtonHandler.Call(handler, hasSound && !button.IsSilent);
    }
}
