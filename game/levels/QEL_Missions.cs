namespace Game;

/// <summary>
/// A level: its task, its difficulty, and what the player has achieved in it. The
/// fields are stored in this order. Only the table of items is stored as text instead.
/// </summary>
public sealed class QEL_Missions
{
    /// <summary>A value of <see cref="MissionTypes"/>, or −1 in the first lessons.</summary>
    public int nMissionType;

    public int nCollectionInnerItemType; // CollectionItemTypes
    public int nTargetCount; // items, actions, seconds or metres
    public int nHeroIdx;
    public bool bIsAiPlayerNeed; // whether there is a robber
    public int nAIplayerIdx;

    // ---- How many objects there are on the streets, in percent

    public int nStaticObjEnablingInPathVal, StaticObjPlacingDifficulty, nDynamicObjPlacingProb;
    public float fMinDistBtwCollectionObj;
    public int nCollectionItemPlacingProb;

    // ---- Details for single kinds of missions

    public int fBringBackitem_AbsDistfrmStrt;
    public int nCatchingInnerItemType; // CatchingModeTypes
    public int nChallengesInnerItemType; // ChallengesTypes
    public int nChallengeItem_BaseProb, nChallengeItem_DiffProb;
    public string WordTobeFind = "";
    public string[] MP_WordTobeFind = ["", "", "", "", ""];
    public int nWF_OringinalCharPlacingProb, nWF_NoOfCharPer_20Meters;

    // ---- More about the objects on the streets

    public int nSurpriseplayerProb, nSplPowersProb, nVehicleProb;
    public float nKickThrowAdjVal;
    public int nSpl_Pos_AdjVal, nSpl_Neg_AdjVal; // weights of helpful and harmful power-ups
    public int nCoinPlacingProb;

    // ---- Where the run starts

    public int nZoneID, nStartPathID, nStartPointID;
    public bool bTravRev;

    // ---- Missions with several kinds of items

    public int nNumOfMultipleCollection;

    /// <summary>A row for each kind of item. The columns are the values of <see cref="MultipleCollectionDetails"/>.</summary>
    public int[,] nMultipleCollectionDatas = new int[3, Enum.GetValues<MultipleCollectionDetails>().Length];

    public string pMultipleCollectionDatasString = "";

    // ---- The player's results

    public int nRetryCount; // failed runs before the first success
    public int nLevelStarCount; // −1 before the first success
    public int nLevelScore;

    /// <summary>How many more items or obstacles than the target the hero may pass before the mission is lost, as a part of the target.</summary>
    public float fCollectionItem_MissingProb, fChallengeCrossedProb;

    public float spdFactor;
    public int HeroStartEnergy, EnemyStartEnergy; // in percent
    public int AIEndIdx;

    /// <summary>The groups of values that have been increased in this round, as four flags.</summary>
    public string incrementData = "";

    public int nBaseLevelIdx;
    public int nBringBackItemInnerType; // BringBackItems
}
