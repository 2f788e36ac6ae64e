using Engine;

namespace Game;

// Power-ups: shows the active ones and their remaining seconds.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    internal static Image PowerUpIcon1, PowerUpIcon2, PowerUpIcon3;
    internal static Text PowerUpSecondsText1, PowerUpSecondsText2, PowerUpSecondsText3;
    internal static Widget PowerUpIconWidget1, PowerUpIconWidget2, PowerUpIconWidget3;

    internal static List<QEL_DisplayProperties> ActivePowerUps = [];
    internal static float CurrentShieldSeconds = 10, CurrentMagnetSeconds = 10, CurrentDoubleCoinsSeconds = 10;
    internal static float CurrentTripleCoinsSeconds = 10;
#nullable restore annotations

    private static void FindPowerWidgets(SceneObject panel)
    {
        (PowerUpIcon1, PowerUpSecondsText1) = FindPowerSlot("One");
        (PowerUpIcon2, PowerUpSecondsText2) = FindPowerSlot("Two");
        (PowerUpIcon3, PowerUpSecondsText3) = FindPowerSlot("Three");
        PowerUpIconWidget1 = PowerUpIcon1;
        PowerUpIconWidget2 = PowerUpIcon2;
        PowerUpIconWidget3 = PowerUpIcon3;

        (Image, Text) FindPowerSlot(string slotName)
        {
            string iconPath = $"ParentObj/{slotName}SplPowerIcon";
            return (panel.GetWidget<Image>(iconPath), panel.GetWidget<Text>(iconPath + "/Seconds"));
        }
    }

    private void UpdatePowerDisplay()
    {
        if (!Hero.IsPowerUpActive) return;

        if (ActivePowerUps.Count > 0) powerSecondsText1.ShowIfChanged(PowerUpSecondsText1, GetSecondsLeft(ActivePowerUps[0]));
        if (ActivePowerUps.Count > 1) powerSecondsText2.ShowIfChanged(PowerUpSecondsText2, GetSecondsLeft(ActivePowerUps[1]));
        if (ActivePowerUps.Count > 2) powerSecondsText3.ShowIfChanged(PowerUpSecondsText3, GetSecondsLeft(ActivePowerUps[2]));

        static int GetSecondsLeft(QEL_DisplayProperties power) => (int)(power.DurationSeconds - (QEL_Hero.GameTime - power.StartTime));
    }
}
