using Engine;

namespace Game;

// Power-ups: shows the active ones and their remaining seconds.
public sealed partial class GameView
{
    /// <summary>The icons for up to three active power-ups, each with the text for its remaining seconds.</summary>
    internal static (Image Icon, Text Seconds)[] PowerUpSlots = [];

    internal static List<ActivePowerUp> ActivePowerUps = [];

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
        if (!Hero.IsPowerUpActive) return;

        for (int i = 0; i < Math.Min(ActivePowerUps.Count, PowerUpSlots.Length); i++)
            powerSecondsTexts[i].ShowIfChanged(PowerUpSlots[i].Seconds, GetSecondsLeft(ActivePowerUps[i]));

        static int GetSecondsLeft(ActivePowerUp power) => (int)(power.DurationSeconds - (Hero.GameTime - power.StartTime));
    }
}
