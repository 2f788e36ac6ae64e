using Engine;

namespace Game;

/// <summary>The hero's name and energy on a panel that shows no robber. Name and energy blink while the energy is low.</summary>
internal sealed class HeroEnergyBar(SceneObject panel, string widgetNamePrefix)
{
    private readonly Text nameText = panel.GetWidget<Text>(widgetNamePrefix + "_NickName"),
        percentageText = panel.GetWidget<Text>(widgetNamePrefix + "_HeroLifePercent");
    private readonly Image remainingEnergyBar = panel.GetWidget<Image>(widgetNamePrefix + "_LifeBarHero"),
        lostEnergyBar = panel.GetWidget<Image>(widgetNamePrefix + "_LifeBarHeroRed");
    private readonly CachedText<int> cachedPercentage = new(NumberFormat.FormatPercent);

    /// <summary>The area of the energy bar in all panels, in pixels from the upper left corner of the screen. Health items fly to it.</summary>
    public static Rect ScreenArea => new(0, LayoutUnits.ScaleY(10), LayoutUnits.ScaleX(112), LayoutUnits.ScaleY(13));

    public void Update(Run run)
    {
        nameText.Value = run.Profile.NickName.ChosenNameOrYou;
        ShowEnergy(cachedPercentage, percentageText, lostEnergyBar, run.Energy.DisplayedLevel);
        bool isVisible = !BlinkingValue.IsHidden(run.Energy.EnergyWarning);
        nameText.IsEnabled = percentageText.IsEnabled = remainingEnergyBar.IsEnabled = lostEnergyBar.IsEnabled = isVisible;
    }

    public static void ShowEnergy(CachedText<int> cachedPercentage, Text percentageText, Image lostEnergyBar, float energyLevel)
    {
        cachedPercentage.ShowIfChanged(percentageText, (int)(energyLevel * 100));
        lostEnergyBar.FillAmount = 1 - energyLevel;
    }
}
