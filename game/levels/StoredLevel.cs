/*
 * Converts levels and lists of placed things to bytes and back. A level becomes UTF-8 JSON, with
 * its item table carried as text inside it; things become ASCII JSON texts, each ended by a zero
 * character. Reading checks the numbers that later serve as indices or enum values, and returns
 * null for the whole level or list if one check fails.
 */
using System.Text;
using Engine;

namespace Game;

/// <summary>Levels and the places of their items as they lie in the player's databases. What is damaged counts as absent.</summary>
internal static class StoredLevel
{
    /// <summary>
    /// Exclusive limit for a level's start street. Things may lie on any registered street, so
    /// ReadThings doesn't use it.
    /// </summary>
    private const int Streets = QEL_Constants.singleLanePathStartID;

    public static byte[] Write(QEL_Missions level)
    {
        // The JSON holds the table only as this text, so it must be renewed first, or changes to
        // the array would be lost. This modifies the caller's level.
        if (level.nMissionType == (int)MissionTypes.MT_MultipleCollection) level.pMultipleCollectionDatasString = ItemTable.Write(level);
        return Encoding.UTF8.GetBytes(Json.Write(level));
    }

    public static QEL_Missions? Read(byte[] stored) => Read(Encoding.UTF8.GetString(stored));

    /// <summary>
    /// The order matters: Sound rules out a null table text before ItemTable.Read runs, and the
    /// item kinds are checked last. Sound also ties direction to start point: with 20 waypoints,
    /// points 10 to 19 require bTravRev, and 0 to 9 forbid it.
    /// </summary>
    public static QEL_Missions? Read(string stored) =>
        Json.Read<QEL_Missions>(stored) is { } level && Sound(level)
        && (level.nMissionType != (int)MissionTypes.MT_MultipleCollection || ItemTable.Read(level) && ItemsAreKnown(level)) ? level : null;

    /// <summary>
    /// Checks only the rows in use.
    /// </summary>
    private static bool ItemsAreKnown(QEL_Missions level) =>
        Enumerable.Range(0, level.nNumOfMultipleCollection).All(item => Enum.IsDefined((CollectionItemTypes)level.nMultipleCollectionDatas[item, 0]));

    /// <summary>Every number by which a run looks something up is one that can be found.</summary>
    private static bool Sound(QEL_Missions level) =>
        level is { WordTobeFind: not null, MP_WordTobeFind.Length: 5, pMultipleCollectionDatasString: not null, incrementData: not null }
        && level.nMissionType is >= -1 and < (int)MissionTypes.MP_MT_EndlessRun && level.nBaseLevelIdx is >= 0 and < 5
        && level.nStartPathID is >= 0 and < Streets && StreetLine.Registered.ElementAtOrDefault(level.nStartPathID) is { Waypoints.Length: var points }
        && level.nStartPointID >= 0 && level.nStartPointID < points && level.bTravRev == level.nStartPointID >= points / 2
        && Enum.IsDefined((BringBackItems)level.nBringBackItemInnerType) && level.nRetryCount >= 0
        && (level.nMissionType != (int)MissionTypes.MT_Collection || Enum.IsDefined((CollectionItemTypes)level.nCollectionInnerItemType))
        && (level.nMissionType != (int)MissionTypes.MT_WordFinding || level.WordTobeFind.Length > 0 && level.WordTobeFind.All(char.IsAsciiLetterUpper))
        && float.IsFinite(level.spdFactor + level.nKickThrowAdjVal + level.fMinDistBtwCollectionObj + level.fCollectionItem_MissingProb + level.fChallengeCrossedProb);

    /// <summary>Each thing as text with a zero behind it.</summary>
    public static byte[] Write(List<QEL_ObjInfo> things) => Encoding.ASCII.GetBytes(string.Concat(things.Select(static thing => Json.Write(thing) + '\0')));

    public static List<QEL_ObjInfo>? ReadThings(byte[] stored)
    {
        List<QEL_ObjInfo> things = [];
        foreach (string text in Encoding.ASCII.GetString(stored).Split('\0', StringSplitOptions.RemoveEmptyEntries))
        {
            // A NaN or infinite coordinate makes the squared length non-finite, so one test covers
            // the whole position.
            if (Json.Read<QEL_ObjInfo>(text) is not { } thing || !float.IsFinite(thing.ObjPos.LengthSquared()) || thing.nPathId < 0 || thing.nPathId >= StreetLine.Registered.Length) return null;
            things.Add(thing);
        }
        // Empty input gives an empty list, not null.
        return things;
    }
}
