using Engine;

namespace Game;

// Races: data that all race screens share, and remote settings.
public sealed partial class GameView
{
    /// <summary>Manages the online races. It exists even when no race is running.</summary>
    internal static RaceManager Multiplayer = new();

    /// <summary>The current race, and the player's progress in the leagues.</summary>
    internal static RaceData RaceData => Multiplayer.RaceData;

#nullable disable annotations
    internal static RaceController RaceTimer;
    internal static SceneObject QuitRaceDialog;

    internal static bool IsStandingsRefreshDue, IsEntryFeeAnimating;
    private static bool areRacerRowsDropping, mustStartRacerRowDrop, hasConfirmedLeavingResult;
    private static float secondsSinceStandingsRefresh, standingsRefreshIntervalSeconds;
    private static float entryFeeAnimationElapsedSeconds, entryFeeAnimationDurationSeconds, animatedCoinCount;
    private static int coinCountAfterFee, coinCountBeforeFee;

    /// <summary>The kind of the race that this game has chosen for a room, or null if it hasn't chosen any yet.</summary>
    internal static RaceKind? ChosenRaceKind;

    private static int[] raceKindPercentages = new int[10];

    // ---- Remote settings

    internal static bool AreRacesAvailable;

    /// <summary>Whether the player only meets players whose game has the same version of the races.</summary>
    internal static bool MustMatchRaceVersion;

    internal static int InitialFreeTrialCount;
    // Lists of numbers, such as "50~30~20".
    internal static string RoomSizePercentagesSetting, RaceKindPercentagesSetting, RaceDurationPercentagesSetting, SideButtonPercentagesSetting;
    internal static string RaceDurationsSetting, CoinRaceDurationsSetting, EntryFeesSetting, WaitingSecondsSetting, HeartbeatSecondsSetting;

    internal static string LatestGameVersion, InstalledGameVersion = "";

    private static void ResetRaceSettings()
    {
        AreRacesAvailable = MustMatchRaceVersion = true;
        InitialFreeTrialCount = 3;
        RoomSizePercentagesSetting = "50~30~20";
        RaceDurationPercentagesSetting = "35~50~15";
        EntryFeesSetting = "100~250~300~300~400~400~500~500~500";
        WaitingSecondsSetting = "25~20";
        RaceKindPercentagesSetting = "17~22~8~7~5~7~21~13";
        HeartbeatSecondsSetting = "1~2";
        RaceDurationsSetting = "90~120~180";
        CoinRaceDurationsSetting = "60~90~120";
        SideButtonPercentagesSetting = "20~30~50";
        LatestGameVersion = InstalledGameVersion = GameVersionText;
    }
}
