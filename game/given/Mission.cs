using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;

namespace Game;

public partial class Mission
{
    // ---- levels/Mission.cs
    // All members are references, because settable properties would change the order of the fields in the stored JSON.

    [JsonIgnore] public ref int nMissionType => ref Unsafe.As<MissionType, int>(ref Type);
    [JsonIgnore] public ref int nCollectionInnerItemType => ref Unsafe.As<CollectionItemType, int>(ref CollectionItemType);
    [JsonIgnore] public ref int nTargetCount => ref Target;
    [JsonIgnore] public ref int nHeroIdx => ref HeroIndex;
    [JsonIgnore] public ref bool bIsAiPlayerNeed => ref HasRobber;
    [JsonIgnore] public ref int nAIplayerIdx => ref RobberIndex;
    [JsonIgnore] public ref int nStaticObjEnablingInPathVal => ref SiteStreetPercent;
    [JsonIgnore] public ref int StaticObjPlacingDifficulty => ref SitePercent;
    [JsonIgnore] public ref int nDynamicObjPlacingProb => ref ObstaclePercent;
    [JsonIgnore] public ref float fMinDistBtwCollectionObj => ref MinItemSpacing;
    [JsonIgnore] public ref int nCollectionItemPlacingProb => ref ItemPercent;
    [JsonIgnore] public ref int fBringBackitem_AbsDistfrmStrt => ref BringBackItemDistance;
    [JsonIgnore] public ref int nCatchingInnerItemType => ref Unsafe.As<CatchingMode, int>(ref CatchingMode);
    [JsonIgnore] public ref int nChallengesInnerItemType => ref Unsafe.As<ChallengeType, int>(ref ChallengeType);
    [JsonIgnore] public ref int nChallengeItem_BaseProb => ref ChallengeExtraWeight;
    [JsonIgnore] public ref int nChallengeItem_DiffProb => ref ChallengeExtraFactor;
    [JsonIgnore] public ref string WordTobeFind => ref Word;
    [JsonIgnore] public ref string[] MP_WordTobeFind => ref RaceWords;
    [JsonIgnore] public ref int nWF_OringinalCharPlacingProb => ref MissingLetterPercent;
    [JsonIgnore] public ref int nWF_NoOfCharPer_20Meters => ref LettersPer20Meters;
    [JsonIgnore] public ref int nSurpriseplayerProb => ref AttackerPercent;
    [JsonIgnore] public ref int nSplPowersProb => ref PowerUpPercent;
    [JsonIgnore] public ref int nVehicleProb => ref VehiclePercent;
    [JsonIgnore] public ref float nKickThrowAdjVal => ref ThrowableWeightFactor;
    [JsonIgnore] public ref int nSpl_Pos_AdjVal => ref HelpfulPowerUpFactor;
    [JsonIgnore] public ref int nSpl_Neg_AdjVal => ref HarmfulPowerUpFactor;
    [JsonIgnore] public ref int nCoinPlacingProb => ref CoinPercent;
    [JsonIgnore] public ref int nZoneID => ref ZoneId;
    [JsonIgnore] public ref int nStartPathID => ref StartStreetIndex;
    [JsonIgnore] public ref int nStartPointID => ref StartWaypointNumber;
    [JsonIgnore] public ref bool bTravRev => ref IsReversed;
    [JsonIgnore] public ref int nNumOfMultipleCollection => ref ItemKindCount;
    [JsonIgnore] public ref int[,] nMultipleCollectionDatas => ref ItemDetails;
    [JsonIgnore] public ref string pMultipleCollectionDatasString => ref ItemDetailsText;
    [JsonIgnore] public ref int nRetryCount => ref FailedRunCount;
    [JsonIgnore] public ref int nLevelStarCount => ref StarCount;
    [JsonIgnore] public ref int nLevelScore => ref Score;
    [JsonIgnore] public ref float fCollectionItem_MissingProb => ref MissableItemFraction;
    [JsonIgnore] public ref float fChallengeCrossedProb => ref MissableObstacleFraction;
    [JsonIgnore] public ref float spdFactor => ref SpeedFactor;
    [JsonIgnore] public ref int EnemyStartEnergy => ref RobberStartEnergy;
    [JsonIgnore] public ref int AIEndIdx => ref LastRobberIndex;
    [JsonIgnore] public ref string incrementData => ref IncreasedGroupFlags;
    [JsonIgnore] public ref int nBaseLevelIdx => ref Variant;
    [JsonIgnore] public ref int nBringBackItemInnerType => ref Unsafe.As<BringBackItemType, int>(ref BringBackItemType);
}
