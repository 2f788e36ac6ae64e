using System.Text;
using Engine;

namespace Game;

/// <summary>Converts levels and the places of their items to the data in the player's databases, and back. Damaged data counts as missing.</summary>
internal static class LevelSerializer
{
    private const int StreetCount = QEL_Constants.singleLanePathStartID;

    public static byte[] Write(QEL_Missions level)
    {
        if (level.nMissionType == (int)MissionTypes.MT_MultipleCollection) level.pMultipleCollectionDatasString = ItemTable.Write(level);
        return Encoding.UTF8.GetBytes(Json.Write(level));
    }

    public static QEL_Missions? Read(byte[] stored) =>
        Read(Encoding.UTF8.GetString(stored)) is { } level && (level.nMissionType < 0 || level.spdFactor is >= MinSpeedFactor and <= MaxSpeedFactor) ? level : null;

    /// <summary>Reads the last level that the generator has stored, from which it continues. This level has no speed factor yet.</summary>
    public static QEL_Missions? Read(string stored) =>
        Json.Read<QEL_Missions>(stored) is { } level && Sound(level)
        && (level.nMissionType != (int)MissionTypes.MT_MultipleCollection || ItemTable.Read(level) && HasValidItems(level)) ? level : null;

    private static bool HasValidItems(QEL_Missions level)
    {
        return level.nNumOfMultipleCollection is 2 or 3 && Enumerable.Range(0, level.nNumOfMultipleCollection).All(item =>
            Enum.IsDefined((CollectionItemTypes)Number(item, MultipleCollectionDetails.MCD_ObjType))
            && IsPercent(Number(item, MultipleCollectionDetails.MCD_ObjProb)) && IsTarget(Number(item, MultipleCollectionDetails.MCD_Target))
            && IsPercent(Number(item, MultipleCollectionDetails.MCD_MinDist)) && IsChance(Number(item, MultipleCollectionDetails.MCD_PlacingProb)));

        int Number(int item, MultipleCollectionDetails detail) => level.nMultipleCollectionDatas[item, (int)detail];
    }

    /// <summary>Whether all numbers with which a run looks something up are valid.</summary>
    private static bool Sound(QEL_Missions level) =>
        level is { WordTobeFind: not null, MP_WordTobeFind.Length: 5, pMultipleCollectionDatasString: not null, incrementData: not null }
        && level.nMissionType is >= -1 and < (int)MissionTypes.MP_MT_EndlessRun && level.nBaseLevelIdx is >= 0 and < 5
        && level.nStartPathID is >= 0 and < StreetCount && StreetLine.Registered.ElementAtOrDefault(level.nStartPathID) is { Waypoints.Length: var points }
        && level.nStartPointID >= 0 && level.nStartPointID < points && level.bTravRev == level.nStartPointID >= points / 2
        && Enum.IsDefined((BringBackItems)level.nBringBackItemInnerType) && level.nRetryCount >= 0
        && level.nLevelStarCount is >= -1 and <= MissionScore.MaxStars && level.nLevelScore is >= 0 and <= MissionScore.MaxScore
        && HasValidSpawnSettings(level) && (MissionTypes)level.nMissionType switch
        {
            MissionTypes.MT_Collection => IsTarget(level.nTargetCount) && Enum.IsDefined((CollectionItemTypes)level.nCollectionInnerItemType)
                && IsChance(level.nCollectionItemPlacingProb) && level.fMinDistBtwCollectionObj is >= 0 and <= MaxItemGap,
            MissionTypes.MT_Challenges => IsTarget(level.nTargetCount) && level.nChallengesInnerItemType is >= 0 and < (int)ChallengesTypes.CT_Jump_Slide
                && IsPercent(level.nChallengeItem_BaseProb) && IsPercent(level.nChallengeItem_DiffProb),
            MissionTypes.MT_Catching => Enum.IsDefined((CatchingModeTypes)level.nCatchingInnerItemType)
                && (level.nCatchingInnerItemType == (int)CatchingModeTypes.CT_Energy || IsTarget(level.nTargetCount)),
            MissionTypes.MT_WordFinding => level.WordTobeFind is { Length: > 0 and <= MaxLetters } word && word.All(char.IsAsciiLetterUpper)
                && IsChance(level.nWF_OringinalCharPlacingProb) && level.nWF_NoOfCharPer_20Meters is > 0 and <= 20,
            MissionTypes.MT_BringBackHere => IsChance(level.fBringBackitem_AbsDistfrmStrt),
            _ => true,
        };

    private const int MaxLetters = 7;
    private const float MaxItemGap = 50, MinSpeedFactor = 0.5f, MaxSpeedFactor = 1.5f;

    /// <summary>
    /// Whether the values for obstacles, power-ups and energy are valid. The hero's energy and the last three values
    /// may be below 0, because they are in late levels, and the set-up of a run allows for it.
    /// </summary>
    private static bool HasValidSpawnSettings(QEL_Missions level) =>
        IsPercent(level.nStaticObjEnablingInPathVal) && IsPercent(level.StaticObjPlacingDifficulty) && IsPercent(level.nDynamicObjPlacingProb)
        && IsPercent(level.nSurpriseplayerProb) && IsPercent(level.nSplPowersProb) && IsPercent(level.nVehicleProb) && IsPercent(level.nCoinPlacingProb)
        && IsPercent(level.nSpl_Pos_AdjVal) && IsPercent(level.nSpl_Neg_AdjVal)
        && level.HeroStartEnergy <= 100 && IsPercent(level.EnemyStartEnergy)
        && (!level.bIsAiPlayerNeed || level.nAIplayerIdx is >= 0 and <= QEL_Hero.LastRobber)
        && MathF.Abs(level.nKickThrowAdjVal) < 100 && MathF.Abs(level.fCollectionItem_MissingProb) < 100 && MathF.Abs(level.fChallengeCrossedProb) < 100;

    private static bool IsPercent(int value) => value is >= 0 and <= 100;

    private static bool IsChance(int value) => value is > 0 and <= 100;

    private static bool IsTarget(int value) => value is > 0 and <= 10_000;

    /// <summary>Writes each object as JSON, followed by a zero.</summary>
    public static byte[] Write(List<QEL_ObjInfo> things) => Encoding.ASCII.GetBytes(string.Concat(things.Select(static thing => Json.Write(thing) + '\0')));

    public static List<QEL_ObjInfo>? ReadObjects(byte[] stored)
    {
        List<QEL_ObjInfo> things = [];
        foreach (string text in Encoding.ASCII.GetString(stored).Split('\0', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Json.Read<QEL_ObjInfo>(text) is not { } thing || !float.IsFinite(thing.ObjPos.LengthSquared()) || thing.nPathId < 0 || thing.nPathId >= StreetLine.Registered.Length) return null;
            things.Add(thing);
        }
        return things;
    }
}
