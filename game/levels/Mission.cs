using System.Text.Json.Serialization;
namespace Game;

/// <summary>
/// A level: its goal, its difficulty and the player's results. It is stored as JSON with the fields in this order. Only the table of items is stored
/// as a text instead (<see cref="MissionItemSerializer"/>).
/// </summary>
public sealed class Mission
{
    private const int MaxRequiredHits = 8;

    [JsonPropertyName("nMissionType")] public MissionType Type;

    [JsonPropertyName("nCollectionInnerItemType")] public CollectionItemType CollectionItemType;
    [JsonPropertyName("nTargetCount")] public int Target; // items, actions, seconds or metres
    [JsonPropertyName("nHeroIdx")] public int HeroIndex;
    [JsonPropertyName("bIsAiPlayerNeed")] public bool HasRobber;
    [JsonPropertyName("nAIplayerIdx")] public int RobberIndex;

    // ---- The objects on the streets. Probabilities are in percent

    [JsonPropertyName("nStaticObjEnablingInPathVal")] public int BuildingSiteStreetPercent;
    [JsonPropertyName("StaticObjPlacingDifficulty")] public int BuildingSitePercent;
    [JsonPropertyName("nDynamicObjPlacingProb")] public int ObstaclePercent;
    [JsonPropertyName("fMinDistBtwCollectionObj")] public float MinItemSpacing;
    [JsonPropertyName("nCollectionItemPlacingProb")] public int ItemPercent;

    // ---- Details for single kinds of missions

    [JsonPropertyName("fBringBackitem_AbsDistfrmStrt")] public int BringBackItemDistance;
    [JsonPropertyName("nCatchingInnerItemType")] public CatchingMode CatchingMode;
    [JsonPropertyName("nChallengesInnerItemType")] public ChallengeType ChallengeType;
    [JsonPropertyName("nChallengeItem_BaseProb")] public int ChallengeExtraWeight;
    [JsonPropertyName("nChallengeItem_DiffProb")] public int ChallengeExtraFactor;
    [JsonPropertyName("WordTobeFind")] public string Word = "";
    [JsonPropertyName("MP_WordTobeFind")] public string[] RaceWords = ["", "", "", "", ""];
    [JsonPropertyName("nWF_OringinalCharPlacingProb")] public int MissingLetterPercent;
    [JsonPropertyName("nWF_NoOfCharPer_20Meters")] public int LettersPer20Meters;

    // ---- More about the objects on the streets

    [JsonPropertyName("nSurpriseplayerProb")] public int AttackerPercent;
    [JsonPropertyName("nSplPowersProb")] public int PowerUpPercent;
    [JsonPropertyName("nVehicleProb")] public int VehiclePercent; // without effect: the town has no traffic, only parked vehicles in patterns
    [JsonPropertyName("nKickThrowAdjVal")] public float ThrowableWeightFactor;
    [JsonPropertyName("nSpl_Pos_AdjVal")] public int HelpfulPowerUpFactor;
    [JsonPropertyName("nSpl_Neg_AdjVal")] public int HarmfulPowerUpFactor; // weights of helpful and harmful power-ups
    [JsonPropertyName("nCoinPlacingProb")] public int CoinPercent;

    // ---- Where the run starts

    [JsonPropertyName("nZoneID")] public int ZoneId;
    [JsonPropertyName("nStartPathID")] public int StartStreetIndex;
    [JsonPropertyName("nStartPointID")] public int StartWaypointNumber;
    [JsonPropertyName("bTravRev")] public bool IsStartStreetReversed;

    // ---- Missions with several kinds of items

    [JsonPropertyName("nNumOfMultipleCollection")] public int ItemKindCount;

    /// <summary>One row for each kind of item. The columns are the values of <see cref="ItemDetail"/>.</summary>
    public int[,] ItemDetails = new int[3, Enum.GetValues<ItemDetail>().Length];

    [JsonPropertyName("pMultipleCollectionDatasString")] public string ItemDetailsText = "";

    // ---- The player's results

    [JsonPropertyName("nRetryCount")] public int FailedRunCount; // failed runs before the first success
    [JsonPropertyName("nLevelStarCount")] public int StarCount; // −1 before the first success
    [JsonPropertyName("nLevelScore")] public int Score;

    /// <summary>
    /// How many items or obstacles the hero may pass before the mission is lost, as a fraction that is added to the target. With a target of 50 and a
    /// fraction of 0.1, the limit is 55.
    /// </summary>
    [JsonPropertyName("fCollectionItem_MissingProb")] public float MissableItemFraction;
    [JsonPropertyName("fChallengeCrossedProb")] public float MissableObstacleFraction;

    [JsonPropertyName("spdFactor")] public float SpeedFactor;
    public int HeroStartEnergy;
    [JsonPropertyName("EnemyStartEnergy")] public int RobberStartEnergy; // in percent
    [JsonPropertyName("AIEndIdx")] public int LastRobberIndex;

    /// <summary>Four flags such as "1/0/0/1". They mark the groups of values that <see cref="LevelGenerator"/> has already increased.</summary>
    [JsonPropertyName("incrementData")] public string IncreasedDifficultyGroupFlags = "";

    [JsonPropertyName("nBaseLevelIdx")] public int Variant;
    [JsonPropertyName("nBringBackItemInnerType")] public BringBackItemType BringBackItemType;

    internal LevelKind Kind => new(Type, Variant);

    /// <summary>Whether the player has to hit the robber with balls or bottles.</summary>
    internal bool RequiresRobberHits => Type == MissionType.Challenge && ChallengeType is ChallengeType.Kick or ChallengeType.Throw;

    /// <summary>
    /// Whether to make the level easier: after every second failed run, until the player has won it once. After more failures,
    /// <see cref="MissionSpeed"/> also slows the hero down, and <see cref="MissionPreparation"/> places more balls and bottles.
    /// </summary>
    internal bool ShouldBecomeEasier => StarCount == -1 && FailedRunCount > 0 && FailedRunCount % 2 == 0;

    /// <summary>
    /// Limits the number of hits that the mission requires. Forty hits would take a quarter of an hour, because balls and bottles are far apart. Not
    /// used in races, which have a time limit.
    /// </summary>
    internal void LimitRequiredHits()
    {
        if (RequiresRobberHits) Target = Math.Min(MaxRequiredHits, Target);
    }

    internal void ResetPlayerResults()
    {
        FailedRunCount = Score = 0;
        StarCount = -1;
    }

    /// <summary>Returns a detail of one of the items in a mission with several kinds of items, for example its target.</summary>
    internal int GetItemDetail(int itemIndex, ItemDetail detail) => ItemDetails[itemIndex, (int)detail];

    /// <summary>Returns the index of an item in a mission with several kinds of items, or −1 if the mission doesn't ask for it.</summary>
    internal int FindIndexOfItemKind(int itemKind)
    {
        for (int itemIndex = 0; itemIndex < ItemKindCount; itemIndex++)
            if (GetItemDetail(itemIndex, ItemDetail.Kind) == itemKind) return itemIndex;
        return -1;
    }
}
