namespace Game;

/// <summary>How often and how far apart objects are placed on the streets. Distances are in scene units, times in seconds.</summary>
public static partial class QEL_Constants
{
    /// <summary>
    /// The number of steps in which objects are placed on the next streets. Each step does a part of the work, so that no frame takes too long.
    /// </summary>
    internal static readonly int PlacementStepCount = Enum.GetNames<PlacementStep>().Length;

    // ---- Minimum distance between two objects of the same kind

    public const float BottleDistance = 130;
    public const float BallDistance = 100;
    internal const int RaceBottleDistance = (int)(BottleDistance * 0.11);
    internal const int RaceBallDistance = (int)(BallDistance * 0.5);
    internal const int FreeDistanceBehindBall = 10; // the free distance behind a ball, up to the end of the street

    internal const int HealthKitDistance = 90;
    public const int SmallHealthDistance = 60;
    internal const int LowEnergyHealthKitDistance = 11; // while the hero has little energy
    internal const int LowEnergySmallHealthDistance = 9;

    internal const float PorterDistance = 4;

    // ---- Coins

    internal const float MissionCoinChanceFactor = 0.65f;
    internal const float DailyChallengeCoinChanceFactor = 0.65f;
    internal const float ChaseCoinChanceFactor = 0.5f;
    internal const float RaceCoinChanceFactor = 0.15f;

    // ---- Set for each run

    internal static int ObstaclePercent = 30; // in percent, like the next four
    internal static int AttackerPercent = 90;
    internal static int PowerUpPercent = 100;
    internal static int CoinPercent;
    internal static int ItemPercent = 100;

    internal static float ThrowableWeightFactor = 1; // factor for the weight of balls and bottles
    internal static int HelpfulPowerUpFactor = 1; // factor for the weight of helpful power-ups
    internal static int HarmfulPowerUpFactor = 1; // factor for the weight of harmful power-ups

    internal static float MinItemSpacing = 1;
    internal static float MissableItemFraction = 0.2f;
    internal static float MissableObstacleFraction = 0.5f;

    internal static int SiteStreetPercent;
    internal static int[] SitePercents = new int[3];

    /// <summary>The upper limit of the random additional gap between placed objects: RandomGapScale / ObstaclePercent + RandomGapBase.</summary>
    internal static float MaxRandomGap = 1;

    internal const float RandomGapScale = 30;
    internal const int RandomGapBase = 1;

    // ---- Power-ups in a chase

    internal static float[,] PlacedChasePowerUps = new float[3, 3];
    internal static float LastChasePowerUpTime;
    internal const float ChasePowerUpIntervalSeconds = 30;
    internal const float MagnetIntervalSeconds = 180;
    internal const float ShieldIntervalSeconds = 120;
    internal static float CoinPowerUpIntervalSeconds = 120;
}
