using Engine;

namespace Game;

/// <summary>For given methods that handle a tap on a row of a list. They have no parameter for the row.</summary>
internal static class TouchedRows
{
    /// <summary>Does what a tap on the last touched button does, if it is a visible row of the panel.</summary>
    internal static void HandleTap(PanelComponent panel)
    {
        if (TapDispatcher.LastTouchedButton is { IsVisible: true } button && button.IsInSubtreeOf(panel.Object)) button.Get<Button>()?.OnTap?.Invoke();
    }
}
