using Engine;

namespace Game;

/// <summary>The hero's name and energy on a panel that shows no robber. Name and energy blink while the energy is low.</summary>
internal sealed class HeroEnergyBar(SceneObject panel, string widgetNamePrefix)
{
    private readonly Text nameText = panel.GetWidget<Text>(widgetNamePrefix + "_NickName"),
        percentage = panel.GetWidget<Text>(widgetNamePrefix + "_HeroLifePercent");
    private readonly Image greenBar = panel.GetWidget<Image>(widgetNamePrefix + "_LifeBarHero"),
        redBar = panel.GetWidget<Image>(widgetNamePrefix + "_LifeBarHeroRed");
    private readonly CachedText<int> cachedPercentage = new(DisplayText.FormatPercent);

    /// <summary>The area of the energy bar in all panels, in pixels from the upper left corner of the screen. Health items fly to it.</summary>
    public static Rect Area => new(0, LayoutUnits.ScaleY(10), LayoutUnits.ScaleX(112), LayoutUnits.ScaleY(13));

    public void Update(Run run)
    {
        nameText.Value = run.Profile.NickName.ChosenNameOrYou;
        ShowEnergy(cachedPercentage, percentage, redBar, run.Energy.DisplayedLevel);
        bool isVisible = !run.Energy.EnergyWarning.HidesValue;
        nameText.IsEnabled = percentage.IsEnabled = greenBar.IsEnabled = redBar.IsEnabled = isVisible;
    }

    public static void ShowEnergy(CachedText<int> cachedPercentage, Text percentage, Image redBar, float energy)
    {
        cachedPercentage.ShowIfChanged(percentage, (int)(energy * 100));
        redBar.FillAmount = 1 - energy;
    }
}
