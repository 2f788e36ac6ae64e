using Engine;

namespace Game;

// Power-ups: shows the active ones and their remaining seconds.
public sealed partial class GameView
{
    /// <summary>The icons for up to three active power-ups, each with the text for its remaining seconds.</summary>
    internal static (Image Icon, Text Seconds)[] PowerUpSlots = [];

    private static readonly CachedText<int>[] powerSecondsTexts = [new(), new(), new()];

    private static void FindPowerWidgets(SceneObject panel)
    {
        PowerUpSlots = [FindPowerUpSlot("One"), FindPowerUpSlot("Two"), FindPowerUpSlot("Three")];

        (Image, Text) FindPowerUpSlot(string slotName)
        {
            string iconPath = $"ParentObj/{slotName}SplPowerIcon";
            return (panel.GetWidget<Image>(iconPath), panel.GetWidget<Text>(iconPath + "/Seconds"));
        }
    }

    private void UpdatePowerDisplay()
    {
        if (!Hero.PowerUps.IsAnyActive) return;

        IReadOnlyList<ActivePowerUp> powerUps = Hero.PowerUps.Icons;
        for (int i = 0; i < Math.Min(powerUps.Count, PowerUpSlots.Length); i++)
            powerSecondsTexts[i].ShowIfChanged(PowerUpSlots[i].Seconds, GetSecondsLeft(powerUps[i]));

        static int GetSecondsLeft(ActivePowerUp power) => (int)(power.DurationSeconds - (Hero.GameTime - power.StartTime));
    }

    /// <summary>Places the icons of all active power-ups side by side. Called when a power-up starts or ends.</summary>
    internal static void PlacePowerUpIcons()
    {
        IReadOnlyList<ActivePowerUp> powerUps = Hero.PowerUps.Icons;
        bool isPanelNeeded = powerUps.Count > 0 && Hero.PowerUps.IsAnyActive;
        if ((!isPanelNeeded || CurrentScreen == GameScreen.InRun) && RunPanels.IsPanelVisible(RunPanel.PowerUps) != isPanelNeeded)
            RunPanels.SetPanelVisible(RunPanel.PowerUps, isPanelNeeded);

        // The x positions to which the icons of new power-ups fly, and those of the icons in the panel. More than three icons keep their positions.
        float[] flightTargets = powerUps.Count switch { 1 => [144], 2 => [120, 170], 3 => [120, 144, 170], _ => [] };
        float[] iconPositions = powerUps.Count switch { 1 => [0], 2 => [-18, 18], 3 => [-36, 0, 36], _ => [] };
        float size = LayoutUnits.ScaleY(40);
        for (int i = 0; i < powerUps.Count; i++)
        {
            float x = i < flightTargets.Length ? LayoutUnits.ScaleX(flightTargets[i]) : powerUps[i].Area.X;
            powerUps[i].Area = new(x, ChaseHeaderRect.Y + ChaseHeaderRect.Height, size, size);
        }
        if (iconPositions.Length == 0) return;

        for (int i = 0; i < PowerUpSlots.Length; i++)
        {
            (Image icon, Text seconds) = PowerUpSlots[i];
            icon.IsEnabled = seconds.IsEnabled = i < powerUps.Count;
            if (i >= powerUps.Count) continue;
            icon.Picture = powerUps[i].Picture;
            icon.AnchoredPosition = icon.AnchoredPosition with { X = iconPositions[i] };
        }
    }
}
