using Engine;

namespace Game;

// The widgets to which the given members of GameView forward.
public sealed partial class CollectionDisplay
{
    internal static CollectionDisplay GetCurrent(int itemKindCount) =>
        PanelComponent.OrUnused<CollectionDisplay>(RunPanels.GetPanel(RunPanel.SingleCollection + itemKindCount - 1));

    private Counter GetCounter(int itemKindIndex) => counters.ElementAtOrDefault(itemKindIndex) ?? new();
    internal ref Text GetText(int itemKindIndex) => ref GetCounter(itemKindIndex).Text;
    internal ref Image GetPicture(int itemKindIndex) => ref GetCounter(itemKindIndex).Icon;
    internal Image GetTick(int itemKindIndex) => GetCounter(itemKindIndex).Tick!;
}
