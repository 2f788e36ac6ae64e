using Engine;

namespace Game;

// The widgets to which the given members of GameView forward.
public sealed partial class PowerUpDisplay
{
    internal static PowerUpDisplay Current => GameView.PowerUpDisplay ?? PanelComponent.OrUnused<PowerUpDisplay>(null);

    internal ref Image GetIcon(int slotIndex) => ref slots[slotIndex].Icon;
    internal ref Text GetSecondsText(int slotIndex) => ref slots[slotIndex].Seconds;
}
