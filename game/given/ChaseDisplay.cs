using Engine;

namespace Game;

// The widgets to which the given members of GameView forward.
public sealed partial class ChaseDisplay
{
    internal static ChaseDisplay Current => PanelComponent.OrUnused<ChaseDisplay>(RunPanels.GetPanel(RunPanel.Chase));

    internal ref Text GoalHeading => ref goalHeading;
    internal ref Text GoalValue => ref goalValue;
    internal ref Text HeroName => ref heroName;
    internal ref Text RobberName => ref robberName;
    internal ref Text HeroPercentage => ref heroPercentage;
    internal ref Text RobberPercentage => ref robberPercentage;
    internal ref Text DistanceText => ref distanceText;
    internal ref Text CoinText => ref coinText;
    internal ref Text ChallengeProgress => ref challengeProgress;
    internal ref Image HeroBar => ref heroBar;
    internal ref Image HeroRedBar => ref heroRedBar;
    internal ref Image RobberBar => ref robberBar;
    internal ref Image RobberRedBar => ref robberRedBar;
    internal ref Image HeroFace => ref heroFace;
    internal ref Image RobberFace => ref robberFace;
    internal ref Image ChallengeIcon => ref challengeIcon;
    internal ref Image CoinBackground => ref coinBackground;
    internal ref Image CoinIcon => ref coinIcon;
}
