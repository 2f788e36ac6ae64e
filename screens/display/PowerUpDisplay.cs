using Engine;

namespace Game;

/// <summary>Shows up to three active power-ups with their remaining seconds.</summary>
public sealed class PowerUpDisplay : PanelComponent
{
    private readonly CachedText<int>[] cachedSecondsLeft = [new(), new(), new()];
    private readonly (Image Icon, Text Seconds)[] powerUpSlots = new (Image, Text)[3];

    private static IReadOnlyList<ActivePowerUp> DisplayedPowerUps => Run.PowerUps.DisplayedPowerUps;

    public override void OnCreated()
    {
        string[] names = ["One", "Two", "Three"];
        for (int i = 0; i < powerUpSlots.Length; i++)
        {
            string iconPath = $"ParentObj/{names[i]}SplPowerIcon";
            powerUpSlots[i] = (Object.GetWidget<Image>(iconPath), Object.GetWidget<Text>(iconPath + "/Seconds"));
        }
    }

    public override void FrameStep()
    {
        if (Screens.CurrentScreen != GameScreen.InRun || Run.IsRace || !Run.PowerUps.IsAnyActive) return;

        for (int i = 0; i < Math.Min(DisplayedPowerUps.Count, powerUpSlots.Length); i++)
        {
            ActivePowerUp powerUp = DisplayedPowerUps[i];
            cachedSecondsLeft[i].ShowIfChanged(powerUpSlots[i].Seconds, (int)(powerUp.DurationSeconds - (Run.TimeAsFloat - powerUp.StartTime)));
        }
    }

    /// <summary>Places the icons of all active power-ups side by side. Called when a power-up starts or ends.</summary>
    internal void PlaceIcons()
    {
        bool isNeeded = DisplayedPowerUps.Count > 0 && Run.PowerUps.IsAnyActive;
        if ((!isNeeded || Screens.CurrentScreen == GameScreen.InRun) && Object.IsVisible != isNeeded)
            RunPanels.SetPanelVisible(RunPanel.PowerUps, isNeeded);

        // The x positions to which the icons of new power-ups fly, and the x positions of the icons in the panel. The panel only has room for three icons,
        // so the icon of a fourth power-up flies to the third one.
        float[] flightTargets = DisplayedPowerUps.Count switch { 1 => [144], 2 => [120, 170], _ => [120, 144, 170] };
        float[] iconPositions = DisplayedPowerUps.Count switch { 1 => [0], 2 => [-18, 18], 3 => [-36, 0, 36], _ => [] };
        float size = LayoutUnits.ScaleY(40);
        for (int i = 0; i < DisplayedPowerUps.Count; i++)
        {
            float x = LayoutUnits.ScaleX(flightTargets[Math.Min(i, flightTargets.Length - 1)]);
            DisplayedPowerUps[i].IconArea = new(x, LayoutUnits.ScaleY(42), size, size);
            DisplayedPowerUps[i].Picture ??= Pictures.GetPowerUp(DisplayedPowerUps[i].Kind);
        }
        if (iconPositions.Length == 0) return;

        for (int i = 0; i < powerUpSlots.Length; i++)
        {
            (Image icon, Text seconds) = powerUpSlots[i];
            icon.IsEnabled = seconds.IsEnabled = i < DisplayedPowerUps.Count;
            if (i >= DisplayedPowerUps.Count) continue;
            icon.Picture = DisplayedPowerUps[i].Picture;
            icon.AnchoredPosition = icon.AnchoredPosition with { X = iconPositions[i] };
        }
    }
}
