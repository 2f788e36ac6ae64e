using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Run display (HUD): its components, and what several of them show.
public sealed partial class GameView
{
#nullable disable annotations
    internal static BringBackDisplay BringBackDisplay { get; private set; }
    internal static WordDisplay WordDisplay { get; private set; }
    internal static PowerUpDisplay PowerUpDisplay { get; private set; }
    internal static EnergyLossDisplay EnergyLossDisplay { get; private set; }
    internal static GestureHint GestureHint { get; private set; }
    internal static PickupIcons PickupIcons { get; private set; }

    internal static string FrameRateText, QualityText;
#nullable restore annotations

    internal static float RobberEnergy;
    internal static bool IsRobberEnergyLow, IsMissionLimitNear;
    internal static float RobberEnergyLowStartTime, MissionLimitNearStartTime;

    private const float BlinkPeriodSeconds = 1;

    internal static string FormatPercent(int value) => $"{value}%";
    internal static string FormatTenthsOfMeter(int tenths) => $"{tenths / 10}.{tenths % 10} m";

    /// <summary>Formats a time as minutes and seconds, for example "1:05". Negative times keep their sign.</summary>
    internal static string FormatTime(int seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");

    /// <summary>Whether a blinking widget is hidden at the moment. It is hidden in the first half of each second since the start time.</summary>
    internal static bool IsHiddenByBlinking(bool isBlinking, float blinkStartTime) =>
        isBlinking && (Hero.GameTime - blinkStartTime) % BlinkPeriodSeconds <= BlinkPeriodSeconds / 2;

    /// <summary>The name of the player on the screen during a run: the one that the player has chosen, or "You".</summary>
    internal static string PlayerNameOrYou => ChosenName.Length > 0 && ChosenName != DefaultName ? ChosenName : YouText;

    private static (string Translated, string WithoutAsterisks) cachedYouText = ("", ""); // a cache, because the text is needed in every frame

    /// <summary>The word "You" in the player's language, without the asterisks that mark the player's row in races.</summary>
    internal static string YouText
    {
        get
        {
            if (cachedYouText.Translated != Constants.You) cachedYouText = (Constants.You, Constants.You.Trim('*'));
            return cachedYouText.WithoutAsterisks;
        }
    }

    internal static string TapToContinueText => Constants.TapToContinue + "...";

    internal static Picture? HeroFacePicture => Hero.Characters.CurrentFace;

    internal static void UpdateEnergyBar(CachedText<int> cachedText, Text text, Image redBar, float energy)
    {
        cachedText.ShowIfChanged(text, (int)(energy * 100));
        redBar.FillAmount = 1 - energy;
    }

    private static void ResetRunDisplay()
    {
        RobberEnergy = 1;
        Hero.SmallMap.ResetDistance();
        FrameRateText = "60";
        QualityText = "null";
        LossReason = " Time's Up ";
    }
}
