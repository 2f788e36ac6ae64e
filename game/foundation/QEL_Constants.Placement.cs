namespace Game;

/// <summary>How often and how far apart objects are placed on the streets. Distances are in scene units, times in seconds.</summary>
public static partial class QEL_Constants
{
    /// <summary>
    /// The number of steps in which objects are placed on the next streets. Each step does a part of the work, so that no frame takes too long.
    /// </summary>
    public static readonly int PartialObjPlacement_MaxStep = Enum.GetNames<Object_Placement_Techniques>().Length;

    // ---- The table of objects

    public const int OBJMAXSIZE = 250;

    // ---- Recalculated when the settings of the run change

    public static int nNoOfDynamicObj; // the number of kinds of obstacles, balls and bottles
    public static int nSumOfProb_SplPowersObj; // the total weight of all power-ups

    // ---- Minimum distance between two objects of the same kind

    public const float BottleDistance = 130;
    public const float BallDistance = 100;
    public const int MP_BottleDistance = (int)(BottleDistance * 0.11);
    public const int MP_BallDistance = (int)(BallDistance * 0.5);
    public const int nBallPlacingLastPoint = 10; // the free distance behind a ball, up to the end of the street

    public const int NormalHealthDistance = 90;
    public const int SmallHealthDistance = 60;
    public const int LowHealth_NormalHealthDistance = 11; // while the hero has little energy
    public const int LowHealth_SmallHealthDistance = 9;

    public const float singleLaneDistBtwPassingObj = 4;

    // ---- Coins

    public const float Mission_CoinProbFactor = 0.65f;
    public const float DailyChallenge_CoinProbFactor = 0.65f;
    public const float Chase_CoinProbFactor = 0.5f;
    public const float MP_CoinProbFactor = 0.15f;

    // ---- Set for each run

    public static int nDynamicObj_PlacingProb = 30; // in percent, like the next four
    public static int nSurpriseAI_SelProb = 90;
    public static int nSplPowers_PlacingProb = 100;
    public static int nCoin_PlacingProb;
    public static int nCollItemPlacingProb = 100;

    public static float nKick_Throw_AdjFactor = 1; // factor for the weight of balls and bottles
    public static int nSplPow_Pos_AdjFactor = 1; // factor for the weight of helpful power-ups
    public static int nSplPow_Neg_AdjFactor = 1; // factor for the weight of harmful power-ups

    public static float fMinDistBtwCollectionItems = 1;
    public static float fMissionItemMissingProb = 0.2f;
    public static float fChallengeItemCrossedProb = 0.5f;

    public static int nValfrStaticObjEnablingInPath;
    public static int[] nValArrForEachStaticObjEnableProbability = new int[3];

    /// <summary>The upper limit of the random additional gap between placed objects: fInitRandValfrObjPlacing / nDynamicObj_PlacingProb + nConsValFrRandValSelection.</summary>
    public static float fRandValFrObjPlacing = 1;

    public const float fInitRandValfrObjPlacing = 30;
    public const int nConsValFrRandValSelection = 1;

    // ---- Power-ups in a chase

    public static float[,] splPowers_Chase_placedObj = new float[3, 3];
    public static float splPowers_Chase_LastPlacedTime;
    public const float splPowers_Chase_Interval = 30;
    public const float Interval_Magnet = 180;
    public const float Interval_Shield = 120;
    public static float Interval_Coin = 120;

    // ---- How many random numbers the game has taken since the hero entered the street. Races use this to give all racers the same numbers.

    public static int nSeed_ObjCount;
    public static int nSeed_RandGenObjCount;
    public static int nSeed_WordObjCount;
}
