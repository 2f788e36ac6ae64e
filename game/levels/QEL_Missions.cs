namespace Game;

/// <summary>
/// A level: its goal, its difficulty and the player's results. It is stored as JSON with the fields in this order. Only the table of items is stored
/// as a text instead (<see cref="ItemTable"/>).
/// </summary>
public sealed class QEL_Missions
{
    /// <summary>A value of <see cref="MissionTypes"/>, or −1 in the first four lessons.</summary>
    public int nMissionType;

    public int nCollectionInnerItemType; // CollectionItemTypes
    public int nTargetCount; // items, actions, seconds or metres
    public int nHeroIdx;
    public bool bIsAiPlayerNeed; // whether there is a robber
    public int nAIplayerIdx;

    // ---- The objects on the streets. Probabilities are in percent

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

    /// <summary>One row for each kind of item. The columns are the values of <see cref="MultipleCollectionDetails"/>.</summary>
    public int[,] nMultipleCollectionDatas = new int[3, Enum.GetValues<MultipleCollectionDetails>().Length];

    public string pMultipleCollectionDatasString = "";

    // ---- The player's results

    public int nRetryCount; // failed runs before the first success
    public int nLevelStarCount; // −1 before the first success
    public int nLevelScore;

    /// <summary>
    /// How many items or obstacles the hero may pass before the mission is lost, as a fraction that is added to the target. With a target of 50 and a
    /// fraction of 0.1, the limit is 55.
    /// </summary>
    public float fCollectionItem_MissingProb, fChallengeCrossedProb;

    public float spdFactor;
    public int HeroStartEnergy, EnemyStartEnergy; // in percent
    public int AIEndIdx;

    /// <summary>Four flags such as "1/0/0/1". They mark the groups of values that <see cref="QEL_LevelGenerator"/> has already increased.</summary>
    public string incrementData = "";

    public int nBaseLevelIdx;
    public int nBringBackItemInnerType; // BringBackItems

    /// <summary>Returns a detail of one of the items in a mission with several kinds of items, for example its target.</summary>
    internal int GetItemDetail(int itemIndex, MultipleCollectionDetails detail) => nMultipleCollectionDatas[itemIndex, (int)detail];

    /// <summary>Returns the index of an item in a mission with several kinds of items, or −1 if the mission doesn't ask for it.</summary>
    internal int FindItemIndex(int itemKind)
    {
        for (int itemIndex = 0; itemIndex < nNumOfMultipleCollection; itemIndex++)
            if (GetItemDetail(itemIndex, MultipleCollectionDetails.MCD_ObjType) == itemKind) return itemIndex;
        return -1;
    }
}
