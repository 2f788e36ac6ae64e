using Engine;

namespace Game;

/// <summary>Shows up to three active power-ups with their remaining seconds.</summary>
public sealed class PowerUpDisplay : PanelComponent
{
    private readonly CachedText<int>[] cachedSecondsLeft = [new(), new(), new()];
    private readonly (Image Icon, Text Seconds)[] powerUpSlots = new (Image, Text)[3];

    private static IReadOnlyList<ActivePowerUp> ActivePowerUps => Run.ActivePowerUps.InOrderTaken;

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
        if (Screens.CurrentScreen != GameScreen.InRun || Run.IsRace || !Run.ActivePowerUps.IsAnyActive) return;

        for (int i = 0; i < Math.Min(ActivePowerUps.Count, powerUpSlots.Length); i++)
        {
            ActivePowerUp powerUp = ActivePowerUps[i];
            cachedSecondsLeft[i].ShowIfChanged(powerUpSlots[i].Seconds, (int)(powerUp.DurationSeconds - (Run.TimeAsFloat - powerUp.StartTime)));
        }
    }

    /// <summary>Places the icons of all active power-ups side by side. Called when a power-up starts or ends.</summary>
    internal void PlaceIcons()
    {
        bool isNeeded = ActivePowerUps.Count > 0 && Run.ActivePowerUps.IsAnyActive;
        if ((!isNeeded || Screens.CurrentScreen == GameScreen.InRun) && Object.IsVisible != isNeeded)
            RunPanels.SetPanelVisible(RunPanel.PowerUps, isNeeded);

        float[] iconPositions = ActivePowerUps.Count switch { 1 => [0], 2 => [-18, 18], 3 => [-36, 0, 36], _ => [] };
        if (iconPositions.Length == 0) return;

        for (int i = 0; i < powerUpSlots.Length; i++)
        {
            (Image icon, Text seconds) = powerUpSlots[i];
            icon.IsEnabled = seconds.IsEnabled = i < ActivePowerUps.Count;
            if (i >= ActivePowerUps.Count) continue;
            // Programs that use the old names (given/) can choose another picture for a power-up.
            icon.Picture = ActivePowerUps[i].Picture ?? Pictures.GetPowerUp(ActivePowerUps[i].Kind);
            icon.AnchoredPosition = icon.AnchoredPosition with { X = iconPositions[i] };
        }
    }

    /// <summary>Returns the area to which the icon of a new power-up flies, in pixels from the upper left corner of the screen.</summary>
    /// <param name="index">The index of the power-up in <see cref="ActivePowerUps.InOrderTaken"/>.</param>
    internal static Rect GetFlightTarget(int index)
    {
        // The panel only has room for three icons, so the icon of a fourth power-up flies to the third one.
        float[] positions = ActivePowerUps.Count switch { 1 => [144], 2 => [120, 170], _ => [120, 144, 170] };
        float size = LayoutUnits.ScaleY(40);
        return new(LayoutUnits.ScaleX(positions[Math.Min(index, positions.Length - 1)]), LayoutUnits.ScaleY(42), size, size);
    }
}
