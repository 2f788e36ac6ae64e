using Engine;

namespace Game;

/// <summary>
/// The energy bar of the hero or the robber, with his name and his energy in percent. Bar and texts blink while the energy is low and after each sudden
/// change, but not in lessons.
/// </summary>
internal sealed class EnergyBar(SceneObject panel, string nameWidget, string percentageWidget, string barWidget)
{
    private readonly Text nameText = panel.GetWidget<Text>(nameWidget), percentageText = panel.GetWidget<Text>(percentageWidget);
    private readonly Image remainingEnergy = panel.GetWidget<Image>(barWidget), lostEnergy = panel.GetWidget<Image>(barWidget + "Red");
    private readonly CachedText<int> cachedPercentage = new(NumberFormat.FormatPercent);

    /// <summary>The area of the hero's energy bar in all panels, in pixels from the upper left corner of the screen. Health items fly to it.</summary>
    public static Rect HeroBarScreenArea => new(0, LayoutUnits.ScaleY(10), LayoutUnits.ScaleX(112), LayoutUnits.ScaleY(13));

    public void ShowHero(Run run) => Show(run, run.Profile.NickName.ChosenNameOrYou, run.Energy.DisplayedLevel, run.Energy.EnergyWarning);

    public void ShowRobber(Run run, string name) => Show(run, name, run.Robber.EnergyLevel, run.Robber.Pace.EnergyWarning);

    private void Show(Run run, string name, float energyLevel, Warning energyWarning)
    {
        nameText.Value = name;
        cachedPercentage.ShowIfChanged(percentageText, (int)(energyLevel * 100));
        lostEnergy.FillAmount = 1 - energyLevel;
        nameText.IsEnabled = percentageText.IsEnabled = remainingEnergy.IsEnabled = lostEnergy.IsEnabled =
            run.IsLesson || !BlinkingValue.IsHidden(energyWarning);
    }
}
