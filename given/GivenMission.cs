/*
 * Gives the fields of Mission further names that read and write the same memory. Each member
 * returns a reference into the mission it is called on, so an assignment, an increment or a ref
 * argument takes effect there at once, with no copy to write back. Enum fields are presented as
 * int by reinterpreting the reference, and the other fields keep their type. The mission must not
 * be null, since a reference to a field of null cannot be formed.
 */
using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;

namespace Game;

public static class GivenMission
{
    extension(Mission mission)
    {
        // ---- levels/Mission.cs

        // All members are references, because settable properties would change the order of the fields in the stored JSON.

        public ref int nMissionType => ref Unsafe.As<MissionType, int>(ref mission.Type);
        // Unsafe.As does no conversion: it views the four bytes of the enum as an int, which needs
        // an enum with int as its underlying type. A stored number is not checked against the
        // defined members, so 3 becomes (CollectionItemType)3 whether or not that member exists.
        public ref int nCollectionInnerItemType => ref Unsafe.As<CollectionItemType, int>(ref mission.CollectionItemType);
        public ref int nTargetCount => ref mission.Target;
        public ref int nHeroIdx => ref mission.HeroIndex;
        public ref bool bIsAiPlayerNeed => ref mission.HasRobber;
        public ref int nAIplayerIdx => ref mission.RobberIndex;
        public ref int nStaticObjEnablingInPathVal => ref mission.BuildingSiteStreetPercent;
        public ref int StaticObjPlacingDifficulty => ref mission.BuildingSitePercent;
        public ref int nDynamicObjPlacingProb => ref mission.ObstaclePercent;
        public ref float fMinDistBtwCollectionObj => ref mission.MinItemSpacing;
        public ref int nCollectionItemPlacingProb => ref mission.ItemPercent;
        public ref int fBringBackitem_AbsDistfrmStrt => ref mission.BringBackItemDistance;
        public ref int nCatchingInnerItemType => ref Unsafe.As<CatchingMode, int>(ref mission.CatchingMode);
        public ref int nChallengesInnerItemType => ref Unsafe.As<ChallengeType, int>(ref mission.ChallengeType);
        public ref int nChallengeItem_BaseProb => ref mission.ChallengeExtraWeight;
        public ref int nChallengeItem_DiffProb => ref mission.ChallengeExtraFactor;
        public ref string WordTobeFind => ref mission.Word;
        // The reference is to the variable that holds the array, so a whole new array can be
        // assigned. Changing an element alters the array that the mission already uses.
        public ref string[] MP_WordTobeFind => ref mission.RaceWords;
        public ref int nWF_OringinalCharPlacingProb => ref mission.MissingLetterPercent;
        public ref int nWF_NoOfCharPer_20Meters => ref mission.LettersPer20Meters;
        public ref int nSurpriseplayerProb => ref mission.AttackerPercent;
        public ref int nSplPowersProb => ref mission.PowerUpPercent;
        public ref int nVehicleProb => ref mission.VehiclePercent;
        public ref float nKickThrowAdjVal => ref mission.ThrowableWeightFactor;
        public ref int nSpl_Pos_AdjVal => ref mission.HelpfulPowerUpFactor;
        public ref int nSpl_Neg_AdjVal => ref mission.HarmfulPowerUpFactor;
        public ref int nCoinPlacingProb => ref mission.CoinPercent;
        public ref int nZoneID => ref mission.ZoneId;
        public ref int nStartPathID => ref mission.StartStreetIndex;
        public ref int nStartPointID => ref mission.StartWaypointNumber;
        public ref bool bTravRev => ref mission.IsStartStreetReversed;
        public ref int nNumOfMultipleCollection => ref mission.ItemKindCount;
        public ref int[,] nMultipleCollectionDatas => ref mission.ItemDetails;
        // Text and array are two separate variables here. Assigning one does not by itself update
        // the other.
        public ref string pMultipleCollectionDatasString => ref mission.ItemDetailsText;
        public ref int nRetryCount => ref mission.FailedRunCount;
        // MissionResultScreen.showCoinIcon compares this count with -1, so code that sets it must
        // keep -1 apart from a count of 0.
        public ref int nLevelStarCount => ref mission.StarCount;
        public ref int nLevelScore => ref mission.Score;
        public ref float fCollectionItem_MissingProb => ref mission.MissableItemFraction;
        public ref float fChallengeCrossedProb => ref mission.MissableObstacleFraction;
        public ref float spdFactor => ref mission.SpeedFactor;
        public ref int EnemyStartEnergy => ref mission.RobberStartEnergy;
        public ref int AIEndIdx => ref mission.LastRobberIndex;
        public ref string incrementData => ref mission.IncreasedDifficultyGroupFlags;
        public ref int nBaseLevelIdx => ref mission.Variant;
        public ref int nBringBackItemInnerType => ref Unsafe.As<BringBackItemType, int>(ref mission.BringBackItemType);
    }
}
