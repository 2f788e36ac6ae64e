using Engine;

namespace Game;

/// <summary>Repeats the tap on the row that was touched last, for given methods that have no parameter for the row.</summary>
internal static class TouchedRows
{
    /// <summary>Does what a tap on the last touched button does, if it is a visible row of the panel.</summary>
    internal static void HandleTap(PanelComponent panel)
    {
        if (TapDispatcher.LastTouchedButton is { IsVisible: true } button && button.IsInSubtreeOf(panel.Object)) button.Get<Button>()?.OnTap?.Invoke();
    }
}
