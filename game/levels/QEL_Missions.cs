namespace Game;

/// <summary>
/// One level: what is to be done, how hard it is, and how far the player has got with it. The order of the fields is
/// the order in which they are stored; only the table stays behind, and its text goes instead.
/// </summary>
public sealed class QEL_Missions
{
    /// <summary>A value of <see cref="MissionTypes"/>, or −1 in the first lessons.</summary>
    public int nMissionType;

    public int nCollectionInnerItemType; // CollectionItemTypes
    public int nTargetCount; // items, actions, seconds or metres
    public int nHeroIdx;
    public bool bIsAiPlayerNeed; // a robber runs
    public int nAIplayerIdx;

    // ---- How full the streets are, in percent

    public int nStaticObjEnablingInPathVal, StaticObjPlacingDifficulty, nDynamicObjPlacingProb;
    public float fMinDistBtwCollectionObj;
    public int nCollectionItemPlacingProb;

    // ---- What belongs to one kind of mission

    public int fBringBackitem_AbsDistfrmStrt;
    public int nCatchingInnerItemType; // CatchingModeTypes
    public int nChallengesInnerItemType; // ChallengesTypes
    public int nChallengeItem_BaseProb, nChallengeItem_DiffProb;
    public string WordTobeFind = "";
    public string[] MP_WordTobeFind = ["", "", "", "", ""];
    public int nWF_OringinalCharPlacingProb, nWF_NoOfCharPer_20Meters;

    // ---- The rest of what lies on the streets

    public int nSurpriseplayerProb, nSplPowersProb, nVehicleProb;
    public float nKickThrowAdjVal;
    public int nSpl_Pos_AdjVal, nSpl_Neg_AdjVal; // weights of helpful and harmful powers
    public int nCoinPlacingProb;

    // ---- Where he starts

    public int nZoneID, nStartPathID, nStartPointID;
    public bool bTravRev;

    // ---- Several kinds of items at once

    public int nNumOfMultipleCollection;

    /// <summary>A row for each kind of item, its columns named by <see cref="MultipleCollectionDetails"/>.</summary>
    public int[,] nMultipleCollectionDatas = new int[3, Enum.GetValues<MultipleCollectionDetails>().Length];

    public string pMultipleCollectionDatasString = "";

    // ---- What the player has reached

    public int nRetryCount; // failed runs before the first success
    public int nLevelStarCount; // −1 before it
    public int nLevelScore;

    /// <summary>Parts of the target by which more may lie on his way before the mission is lost.</summary>
    public float fCollectionItem_MissingProb, fChallengeCrossedProb;

    public float spdFactor;
    public int HeroStartEnergy, EnemyStartEnergy; // percent
    public int AIEndIdx;

    /// <summary>Which groups of numbers have been raised in this round: four flags.</summary>
    public string incrementData = "";

    public int nBaseLevelIdx;
    public int nBringBackItemInnerType; // BringBackItems
}
