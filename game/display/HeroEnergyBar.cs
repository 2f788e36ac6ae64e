using Engine;

namespace Game;

/// <summary>The hero's name and energy on a panel that shows no robber. Name and energy blink while the energy is low.</summary>
internal sealed class HeroEnergyBar(SceneObject panel, string namePrefix)
{
    private readonly Text nameText = panel.GetWidget<Text>(namePrefix + "_NickName"), percentage = panel.GetWidget<Text>(namePrefix + "_HeroLifePercent");
    private readonly Image greenBar = panel.GetWidget<Image>(namePrefix + "_LifeBarHero"), redBar = panel.GetWidget<Image>(namePrefix + "_LifeBarHeroRed");
    private readonly CachedText<int> energy = new(DisplayText.FormatPercent);

    /// <summary>The area of the energy bar in all panels, in pixels from the upper left corner of the screen. Health items fly to it.</summary>
    public static Rect Area => new(0, LayoutUnits.ScaleY(10), LayoutUnits.ScaleX(112), LayoutUnits.ScaleY(13));

    public void Update(Run run)
    {
        nameText.Value = run.Profile.NickName.ChosenNameOrYou;
        ShowEnergy(energy, percentage, redBar, run.Energy.DisplayedLevel);
        bool isVisible = !run.Energy.EnergyWarning.HidesValue;
        nameText.IsEnabled = percentage.IsEnabled = greenBar.IsEnabled = redBar.IsEnabled = isVisible;
    }

    public static void ShowEnergy(CachedText<int> cachedPercentage, Text percentage, Image redBar, float energy)
    {
        cachedPercentage.ShowIfChanged(percentage, (int)(energy * 100));
        redBar.FillAmount = 1 - energy;
    }
}
