using Engine;

namespace Game;

// The widgets to which the given members of GameView forward.
public sealed partial class EnergyLossDisplay
{
    internal static EnergyLossDisplay Current => GameView.EnergyLossDisplay ?? PanelComponent.OrUnused<EnergyLossDisplay>(null);

    internal ref string[] ClipNames => ref clipNames;
    internal ref SceneObject GetValue(int index) => ref lossTexts[index];
    internal ref ClipPlayer GetAnimation(int index) => ref animations[index];
}
