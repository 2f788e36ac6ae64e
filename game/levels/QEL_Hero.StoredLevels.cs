using System.Globalization;
using System.Text;

namespace Game;

/// <summary>The types of data in the level databases.</summary>
public enum SavingDataType { SDT_ObjPlacedInfo, SDT_LevelInfo }

// Stores levels with the player's results, so that a level is the same each time. Levels of races aren't stored.
public sealed partial class QEL_Hero
{
    /// <summary>Stores a level. After a run, canCall must be true, so that the effect of the remote settings isn't stored.</summary>
    public void Save_LevelData(int _levelID, int _Type, QEL_Missions pMission, bool canCall)
    {
        if (QEL_GameView.RaceData.bMultiPlayerMode) return;

        if (canCall) RevertRemoteDifficulty(_levelID, pMission);
        StoreLevelData(pQelSavelevelData, _levelID, _Type, LevelSerializer.Serialize(pMission));
    }

    public QEL_Missions? retrive_Saved_LevelData(int _levelID, int _Type)
    {
        if (QEL_GameView.RaceData.bMultiPlayerMode) return null;
        QEL_Missions? unstoredWin = _Type == (int)SavingDataType.SDT_LevelInfo ? FindUnstoredWin(_levelID) : null;
        return unstoredWin ?? ReadStoredLevel(pQelSavelevelData, _levelID, _Type);
    }

    // Won levels that still have to be copied to the databases. They are saved together with the coins, so that no win is lost if the game is killed.
    // Each line contains a level index, "~" and the level as JSON.
    private const string UnstoredWinsKey = "wonLevel";

    private static IEnumerable<(int LevelIndex, string LevelJson)> ReadUnstoredWins()
    {
        foreach (string line in QEL_Preference.getInstance()._Get(UnstoredWinsKey, "").Split('\n'))
        {
            if (line.Split('~', 2) is not [var indexText, var levelJson]) continue;
            if (int.TryParse(indexText, CultureInfo.InvariantCulture, out int levelIndex)) yield return (levelIndex, levelJson);
        }
    }

    /// <summary>Returns a won level that hasn't been copied to the databases yet, or null.</summary>
    internal static QEL_Missions? FindUnstoredWin(int levelIndex)
    {
        string? levelJson = ReadUnstoredWins().FirstOrDefault(win => win.LevelIndex == levelIndex).LevelJson;
        return levelJson is null ? null : LevelSerializer.DeserializeLevel(Encoding.UTF8.GetBytes(levelJson));
    }

    private void SaveWonLevel()
    {
        RevertRemoteDifficulty(nMissionID, pMissionData);
        string levelJson = Encoding.UTF8.GetString(LevelSerializer.Serialize(pMissionData));
        (int LevelIndex, string LevelJson)[] wins = [.. ReadUnstoredWins().Where(win => win.LevelIndex != nMissionID), (nMissionID, levelJson)];
        QEL_Preference.getInstance()._Set(UnstoredWinsKey, string.Join('\n', wins.Select(static win => $"{win.LevelIndex}~{win.LevelJson}")));
    }

    // Copies won levels to the databases. Only if this has succeeded, deletes them from the preferences.
    private void CopyWinsToDatabases()
    {
        const int dataType = (int)SavingDataType.SDT_LevelInfo;
        bool areAllStored = pQelSavelevelData.sqlliteConn.IsPersistent && QEL_GameView.pMapObj.sqlliteConn.IsPersistent;
        foreach ((int levelIndex, string levelJson) in ReadUnstoredWins())
        {
            StoreLevelData(pQelSavelevelData, levelIndex, dataType, Encoding.UTF8.GetBytes(levelJson));
            areAllStored &= pQelSavelevelData.getTableData(levelIndex, dataType) is { } stored && Encoding.UTF8.GetString(stored) == levelJson;
            if (FindStoredLevel(levelIndex) is { nLevelStarCount: > 0 and var stars }) QEL_GameView.pMapObj.insertLevelStarData(levelIndex + 1, stars);
        }
        if (areAllStored) QEL_Preference.getInstance()._Delete_GivenKey(UnstoredWinsKey);
    }

    // Repairs the map if the game was killed after a won level was stored, but before its stars were.
    private void AddMissingStars()
    {
        CopyWinsToDatabases();
        MapAPI map = QEL_GameView.pMapObj;
        while (true)
        {
            int unlockedLevel = map.getUnlockedLevel();
            if (FindStoredLevel(unlockedLevel - 1) is not { nLevelStarCount: > 0 and var stars }) return;
            map.insertLevelStarData(unlockedLevel, stars);
        }
    }

    public void Save_DailyChallenge_LevelData(int _levelID, int _Type, QEL_Missions pMission) =>
        StoreLevelData(pSaveDC_Datas, _levelID, _Type, LevelSerializer.Serialize(pMission));

    public QEL_Missions? retrive_Saved_DailyChallenge_LevelData(int _levelID, int _Type) => ReadStoredLevel(pSaveDC_Datas, _levelID, _Type);

    // ---- The objects that were placed in a level

    public void Save_MissionObjPlacedInfo(int _levelID, int _Type, List<QEL_ObjInfo> pObjInfo) =>
        StoreLevelData(pQelSavelevelData, _levelID, _Type, LevelSerializer.Serialize(pObjInfo));

    public List<QEL_ObjInfo>? retrive_Saved_MissionObjPlacedInfos(int _levelID, int _Type) =>
        QEL_GameView.RaceData.bMultiPlayerMode ? null : ReadStoredObjects(pQelSavelevelData, _levelID, _Type);

    public void Save_DailyChallenge_ObjPlacedInfo(int _levelID, int _Type, List<QEL_ObjInfo> pObjInfo) =>
        StoreLevelData(pSaveDC_Datas, _levelID, _Type, LevelSerializer.Serialize(pObjInfo));

    public List<QEL_ObjInfo>? retrive_Saved_DailyChallenge_ObjPlacedInfos(int _levelID, int _Type) => ReadStoredObjects(pSaveDC_Datas, _levelID, _Type);

    private static void StoreLevelData(LevelStore store, int levelIndex, int dataType, byte[] content)
    {
        byte[] obfuscated = QEL_EncodeDecode.encrypt(content);
        if (store.isAlreadyPresent(levelIndex, dataType)) store.updateTableInfo(levelIndex, dataType, obfuscated);
        else store.insertTableInfo(levelIndex, dataType, obfuscated);
    }

    private static QEL_Missions? ReadStoredLevel(LevelStore store, int levelIndex, int dataType) =>
        store.getTableData(levelIndex, dataType) is { } stored ? LevelSerializer.DeserializeLevel(stored) : null;

    private static List<QEL_ObjInfo>? ReadStoredObjects(LevelStore store, int levelIndex, int dataType) =>
        store.getTableData(levelIndex, dataType) is { } stored ? LevelSerializer.DeserializeObjects(stored) : null;
}
