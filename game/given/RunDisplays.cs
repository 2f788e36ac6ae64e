/*
 * Finds the displays shown during a run and hands out references to their texts, pictures and
 * clips, so that callers can change or replace them. A display is looked up again on each read,
 * through its panel or GameView, and OrUnused covers the case in which there is none. The map and
 * the warning expose their fields in the same way.
 */
using Engine;

namespace Game;

// The state and the methods to which given members of other classes forward.
public sealed partial class CollectionDisplay
{
    /// <summary>
    /// The panels for collections follow each other by number of item kinds: 1 gives
    /// SingleCollection itself, and 3 gives the panel two places after it.
    /// </summary>
    internal static CollectionDisplay GetCurrent(int itemKindCount) =>
        PanelComponent.OrUnused<CollectionDisplay>(RunPanels.GetPanel(RunPanel.SingleCollection + itemKindCount - 1));

    /// <summary>
    /// An index outside the list gives a new, empty counter. Each call creates another one, so a
    /// write to it is lost instead of failing.
    /// </summary>
    private Counter GetCounter(int itemKindIndex) => counters.ElementAtOrDefault(itemKindIndex) ?? new();
    internal ref Text GetText(int itemKindIndex) => ref GetCounter(itemKindIndex).Text;
    internal ref Image GetPicture(int itemKindIndex) => ref GetCounter(itemKindIndex).Icon;
    internal Image GetTick(int itemKindIndex) => GetCounter(itemKindIndex).Tick!;
}

public sealed partial class ChallengeDisplay
{
    internal static ChallengeDisplay Current => PanelComponent.OrUnused<ChallengeDisplay>(RunPanels.GetPanel(RunPanel.Challenge));

    internal ref Text ProgressText => ref progressText;
    internal ref Text CoinText => ref coinText;
    internal ref Image Icon => ref icon;
}

public sealed partial class PowerUpDisplay
{
    internal static PowerUpDisplay Current => GameView.PowerUpDisplay ?? PanelComponent.OrUnused<PowerUpDisplay>(null);

    /// <summary>
    /// The index goes straight to the slots, so it has to be in range, unlike that of GetCounter.
    /// </summary>
    internal ref Image GetIcon(int slotIndex) => ref slots[slotIndex].Icon;
    internal ref Text GetSecondsText(int slotIndex) => ref slots[slotIndex].Seconds;
}

public sealed partial class EnergyLossDisplay
{
    internal static EnergyLossDisplay Current => GameView.EnergyLossDisplay ?? PanelComponent.OrUnused<EnergyLossDisplay>(null);

    internal ref string[] ClipNames => ref clipNames;
    internal ref SceneObject GetValue(int index) => ref lossTexts[index];
    internal ref ClipPlayer GetAnimation(int index) => ref animations[index];
}

internal sealed partial class SmallMap
{
    internal const float RadiansPerDegreeOnMap = RadiansPerDegree;
    internal float GoalDegrees => goalDegrees;
    internal ref float fDirMapDist => ref shownDistance;
    internal ref float enemyAngle => ref robberDegrees;
}

internal sealed partial class BlinkingWarning
{
    internal ref bool IsShown => ref isActive;
    internal ref float StartTime => ref startTime;
}
