using Engine;

namespace Game;

// The widgets to which the given members of GameView forward.
public sealed partial class ChallengeDisplay
{
    internal static ChallengeDisplay Current => PanelComponent.OrUnused<ChallengeDisplay>(RunPanels.GetPanel(RunPanel.Challenge));

    internal ref Text ProgressText => ref progressText;
    internal ref Text CoinText => ref coinText;
    internal ref Image Icon => ref icon;
}
