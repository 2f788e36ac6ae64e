namespace Game;

#nullable disable annotations

/// <summary>Values of a run: the runners, their speeds, the chase, the power-ups. Distances are in scene units, times in seconds.</summary>
public static partial class QEL_Constants
{
    internal const float MetersPerUnit = 2.2f; // metres shown to the player, per scene unit

    // ---- Streets

    internal const int FirstAlleyIndex = 30; // streets from this index on are alleys with a single lane
    internal const int MaxStreetConnectionDistance = 5; // two streets are connected only if their ends are closer than this
    internal const int ZoneCount = 5; // parts of the town where a run can start

    // ---- Runners

    public const float HeroHeight = 0.487f;
    public const float HeroWidth = 0.12f;
    internal const float RobberWidth = 0.12f;
    public const float HeroMinimumScale = 0.1f; // the size to which flying coins shrink, and the hero when he falls into a pit
    internal const float HeroHeadHeight = 0.42f;
    internal const float DefaultAnimationSpeed = 1.1f;

    // ---- Speed

    internal static float ChaseSpeedMultiplier; // grows from its minimum to its maximum during a chase
    internal const float MinChaseSpeedMultiplier = 1;
    internal const float MaxChaseSpeedMultiplier = 1.6f;
    internal const float ChaseSpeedIncreaseSeconds = 300;

    internal static float MissionSpeedFactor = 0.85f;
    internal static float MinMissionSpeedFactor = 0.65f;
    internal static float MaxMissionSpeedFactor = 1.25f;
    internal static float CatchMissionSpeedFactor = 1;

    // ---- Chasing the robber

    internal static float IntendedRobberLead;
    internal const float NextRobberHeadStartDistance = 4;

    internal const float CatchAttemptDistance = 0.75f; // within this distance the hero reaches for the robber
    internal const float CatchDistance = 0.5f; // within this distance he can catch the robber
    internal const float CatchAnimationSeconds = 5;
    internal static float CatchTime; // when the robber was caught

    internal const double MinRobberLaneSeconds = 30; // the robber keeps his lane at least this long
    internal static double LastRobberLaneChangeTime;

    internal static int[] RequiredBallHits; // the number of hits with which each robber is beaten
    internal static int[] RequiredBottleHits;

    // ---- Missions

    internal const int BringBackLessonIndex = 13; // the mission that teaches the player to bring something back
    internal const int EndGateDistance = 17;

    /// <summary>The longest time, in seconds, until a letter is placed that the player still needs. Otherwise letters are random.</summary>
    internal const float MaxNeededLetterDelaySeconds = 20;

    internal static float LastNeededLetterTime;

    // ---- Lives, revives and pauses

    internal const float MinSecondsToLoseLife = 30; // a run that fails earlier costs no life

    internal static float ReviveTimerStartTime; // nothing can hurt the hero for some seconds after a revive
    internal const float ReviveTimerSeconds = 5;
    internal static float ReviveCountdownStartTime;
    internal static float ResumeCountdownStartTime; // the game itself doesn't read it
    internal static float ReviveOfferStartTime;

    internal static float PauseStartTime;

    // ---- Start time and duration of each power-up. Upgrades extend some of the durations.

    internal static float MagnetStartTime;
    internal static float MagnetSeconds = 10;
    internal const float MagnetRadius = 2;

    internal static float DoubleCoinsStartTime;
    internal static float DoubleCoinsSeconds = 10;
    internal static float TripleCoinsStartTime;
    internal static float TripleCoinsSeconds = 10;

    internal static float ShieldStartTime; // the shield
    internal static float ShieldSeconds = 10;

    internal static float SpeedUpStartTime;
    internal const float SpeedUpSeconds = 10;
    internal static float SpeedDownStartTime;
    internal const float SpeedDownSeconds = 10;
}
