using System.Text;
using Engine;

namespace Game;

/// <summary>Serializes levels and their street objects for the player's databases. Damaged data counts as missing.</summary>
internal static class LevelSerializer
{
    private const int ThreeLaneStreetCount = QEL_Constants.singleLanePathStartID;

    public static byte[] Serialize(QEL_Missions level)
    {
        if (level.nMissionType == (int)MissionTypes.MT_MultipleCollection) level.pMultipleCollectionDatasString = ItemTable.FormatItems(level);
        return Encoding.UTF8.GetBytes(Json.Serialize(level));
    }

    public static QEL_Missions? DeserializeLevel(byte[] storedLevel)
    {
        if (DeserializeLevel(Encoding.UTF8.GetString(storedLevel)) is not { } level) return null;
        bool isLesson = level.nMissionType < 0;
        return isLesson || level.spdFactor is >= MinSpeedFactor and <= MaxSpeedFactor ? level : null;
    }

    /// <summary>Reads a level without checking its speed factor, because the level generator stores levels without it.</summary>
    public static QEL_Missions? DeserializeLevel(string storedLevel)
    {
        if (Json.Deserialize<QEL_Missions>(storedLevel) is not { } level || !IsValid(level)) return null;
        if (level.nMissionType != (int)MissionTypes.MT_MultipleCollection) return level;
        return ItemTable.TryParseItems(level) && HasValidItems(level) ? level : null;
    }

    private static bool HasValidItems(QEL_Missions level) =>
        level.nNumOfMultipleCollection is 2 or 3 && Enumerable.Range(0, level.nNumOfMultipleCollection).All(item =>
            Enum.IsDefined((CollectionItemTypes)level.GetItemDetail(item, MultipleCollectionDetails.MCD_ObjType))
            && IsPercent(level.GetItemDetail(item, MultipleCollectionDetails.MCD_ObjProb))
            && IsValidTargetCount(level.GetItemDetail(item, MultipleCollectionDetails.MCD_Target))
            && IsPercent(level.GetItemDetail(item, MultipleCollectionDetails.MCD_MinDist))
            && IsPositivePercent(level.GetItemDetail(item, MultipleCollectionDetails.MCD_PlacingProb)));

    // Checks the indices and probabilities of a stored level, because damaged ones could crash the game.
    private static bool IsValid(QEL_Missions level) =>
        level is { WordTobeFind: not null, MP_WordTobeFind.Length: 5, pMultipleCollectionDatasString: not null, incrementData: not null }
        && level.nMissionType is >= -1 and < (int)MissionTypes.MP_MT_EndlessRun && level.nBaseLevelIdx is >= 0 and < 5
        && HasValidStart(level) && HasValidResults(level) && HasValidSpawnSettings(level)
        && Enum.IsDefined((BringBackItems)level.nBringBackItemInnerType) && HasValidGoal(level);

    private static bool HasValidStart(QEL_Missions level)
    {
        if (level.nStartPathID is < 0 or >= ThreeLaneStreetCount) return false;
        if (StreetLine.TownLines.ElementAtOrDefault(level.nStartPathID) is not { } street) return false;
        int waypointCount = street.Waypoints.Length;
        // A run always leads towards the end of the street that is further away.
        return level.nStartPointID >= 0 && level.nStartPointID < waypointCount && level.bTravRev == level.nStartPointID >= waypointCount / 2;
    }

    private static bool HasValidResults(QEL_Missions level) =>
        level.nRetryCount >= 0 && level.nLevelStarCount is >= -1 and <= MissionScore.MaxStars && level.nLevelScore is >= 0 and <= MissionScore.MaxScore;

    private static bool HasValidGoal(QEL_Missions level) => (MissionTypes)level.nMissionType switch
    {
        MissionTypes.MT_Collection => IsValidTargetCount(level.nTargetCount) && Enum.IsDefined((CollectionItemTypes)level.nCollectionInnerItemType)
            && IsPositivePercent(level.nCollectionItemPlacingProb) && level.fMinDistBtwCollectionObj is >= 0 and <= MaxItemSpacing,
        MissionTypes.MT_Challenges => IsValidTargetCount(level.nTargetCount) && level.nChallengesInnerItemType is >= 0 and < (int)ChallengesTypes.CT_Jump_Slide
            && IsPercent(level.nChallengeItem_BaseProb) && IsPercent(level.nChallengeItem_DiffProb),
        MissionTypes.MT_Catching => Enum.IsDefined((CatchingModeTypes)level.nCatchingInnerItemType)
            && (level.nCatchingInnerItemType == (int)CatchingModeTypes.CT_Energy || IsValidTargetCount(level.nTargetCount)),
        MissionTypes.MT_WordFinding => level.WordTobeFind is { Length: > 0 and <= MaxWordLength } word && word.All(char.IsAsciiLetterUpper)
            && IsPositivePercent(level.nWF_OringinalCharPlacingProb) && level.nWF_NoOfCharPer_20Meters is > 0 and <= 20,
        MissionTypes.MT_BringBackHere => IsPositivePercent(level.fBringBackitem_AbsDistfrmStrt),
        _ => true,
    };

    private const int MaxWordLength = 7;
    private const float MaxItemSpacing = 50, MinSpeedFactor = 0.5f, MaxSpeedFactor = 1.5f;

    // Checks obstacles, power-ups and energy. Some of these values are negative in late levels, and are replaced when a run is prepared.
    private static bool HasValidSpawnSettings(QEL_Missions level) =>
        IsPercent(level.nStaticObjEnablingInPathVal) && IsPercent(level.StaticObjPlacingDifficulty) && IsPercent(level.nDynamicObjPlacingProb)
        && IsPercent(level.nSurpriseplayerProb) && IsPercent(level.nSplPowersProb) && IsPercent(level.nVehicleProb) && IsPercent(level.nCoinPlacingProb)
        && IsPercent(level.nSpl_Pos_AdjVal) && IsPercent(level.nSpl_Neg_AdjVal)
        && level.HeroStartEnergy <= 100 && IsPercent(level.EnemyStartEnergy)
        && (!level.bIsAiPlayerNeed || level.nAIplayerIdx is >= 0 and <= QEL_Hero.LastRobberIndex)
        && MathF.Abs(level.nKickThrowAdjVal) < 100 && MathF.Abs(level.fCollectionItem_MissingProb) < 100 && MathF.Abs(level.fChallengeCrossedProb) < 100;

    private static bool IsPercent(int value) => value is >= 0 and <= 100;

    // For probabilities that must not be 0, because the mission couldn't be won otherwise.
    private static bool IsPositivePercent(int value) => value is > 0 and <= 100;

    private static bool IsValidTargetCount(int value) => value is > 0 and <= 10_000;

    /// <summary>Serializes each object as JSON, followed by a zero character.</summary>
    public static byte[] Serialize(List<QEL_ObjInfo> streetObjects) =>
        Encoding.ASCII.GetBytes(string.Concat(streetObjects.Select(static streetObject => Json.Serialize(streetObject) + '\0')));

    /// <summary>Reads the objects. Returns null if one of them is damaged.</summary>
    public static List<QEL_ObjInfo>? DeserializeObjects(byte[] storedObjects)
    {
        List<QEL_ObjInfo> streetObjects = [];
        foreach (string text in Encoding.ASCII.GetString(storedObjects).Split('\0', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Json.Deserialize<QEL_ObjInfo>(text) is not { } streetObject) return null;
            if (streetObject.nPathId < 0 || streetObject.nPathId >= StreetLine.TownLines.Length) return null;
            if (!float.IsFinite(streetObject.ObjPos.LengthSquared())) return null;
            streetObjects.Add(streetObject);
        }
        return streetObjects;
    }
}
