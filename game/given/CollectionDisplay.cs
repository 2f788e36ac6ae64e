using Engine;

namespace Game;

// The widgets to which the given members of GameView forward.
public sealed partial class CollectionDisplay
{
    internal static CollectionDisplay Single => PanelComponent.OrUnused<CollectionDisplay>(RunPanels.GetPanel(RunPanel.SingleCollection));

    internal ref Text GetText(int itemKindIndex) => ref counters[itemKindIndex].Text;
    internal ref Image GetPicture(int itemKindIndex) => ref counters[itemKindIndex].Icon;
    internal Image GetTick(int itemKindIndex) => counters[itemKindIndex].Tick!;
}
