using System.Globalization;
using System.Text;

namespace Game;

/// <summary>The types of data in the level databases.</summary>
public enum SavingDataType { SDT_ObjPlacedInfo, SDT_LevelInfo }

// Stores levels. A level that the player has met stays the same, and keeps his results. Nothing is stored in races.
public sealed partial class QEL_Hero
{
    /// <summary>
    /// Stores a level. canCall is true after a run. Then changes that came from the server settings are reverted first, so that they are not stored.
    /// </summary>
    public void Save_LevelData(int _levelID, int _Type, QEL_Missions pMission, bool canCall)
    {
        if (QEL_GameView.Race.bMultiPlayerMode) return;

        if (canCall) revertRemoteDifficulty(_levelID, pMission);
        storeData(pQelSavelevelData, _levelID, _Type, LevelSerializer.Write(pMission));
    }

    public QEL_Missions? retrive_Saved_LevelData(int _levelID, int _Type)
    {
        if (QEL_GameView.Race.bMultiPlayerMode) return null;
        QEL_Missions? won = _Type == (int)SavingDataType.SDT_LevelInfo ? FindUnstoredWin(_levelID) : null;
        return won ?? level(pQelSavelevelData, _levelID, _Type);
    }

    // Coins and scores are in one file, the levels and the stars of the map in others. Even if the game is
    // killed, a win must be in all of them or in none. So the records of won levels are first saved together
    // with the coins, one per line, and copied to the other files after that, if necessary at the next start.
    private const string UnstoredWinsKey = "wonLevel";

    private static IEnumerable<(int Level, string Record)> unstoredWins()
    {
        foreach (string line in QEL_Preference.getInstance()._Get(UnstoredWinsKey, "").Split('\n'))
            if (line.Split('~', 2) is [var number, var record] && int.TryParse(number, CultureInfo.InvariantCulture, out int level)) yield return (level, record);
    }

    /// <summary>Returns the record of a won level that hasn't been copied to the other files yet, or null.</summary>
    internal static QEL_Missions? FindUnstoredWin(int level) =>
        unstoredWins().FirstOrDefault(win => win.Level == level).Record is { } record ? LevelSerializer.Read(Encoding.UTF8.GetBytes(record)) : null;

    private void saveWinWithCoins()
    {
        revertRemoteDifficulty(nMissionID, pMissionData);
        string record = Encoding.UTF8.GetString(LevelSerializer.Write(pMissionData));
        (int Level, string Record)[] wins = [.. unstoredWins().Where(win => win.Level != nMissionID), (nMissionID, record)];
        QEL_Preference.getInstance()._Set(UnstoredWinsKey, string.Join('\n', wins.Select(static win => $"{win.Level}~{win.Record}")));
    }

    private void storeWins()
    {
        const int type = (int)SavingDataType.SDT_LevelInfo;
        bool safe = pQelSavelevelData.sqlliteConn.IsPersistent && QEL_GameView.pMapObj.sqlliteConn.IsPersistent;
        foreach ((int level, string record) in unstoredWins())
        {
            storeData(pQelSavelevelData, level, type, Encoding.UTF8.GetBytes(record));
            safe &= pQelSavelevelData.getTableData(level, type) is { } kept && Encoding.UTF8.GetString(kept) == record;
            if (findStoredLevel(level) is { nLevelStarCount: > 0 and var won }) QEL_GameView.pMapObj.insertLevelStarData(level + 1, won);
        }
        if (safe) QEL_Preference.getInstance()._Delete_GivenKey(UnstoredWinsKey);
    }

    // A level is stored before its stars reach the map and unlock the next level. If the game was killed in between, this adds the missing stars.
    private void unlockWonLevels()
    {
        MapAPI map = QEL_GameView.pMapObj;
        storeWins();
        while (map.getUnlockedLevel() is var open && findStoredLevel(open - 1) is { nLevelStarCount: > 0 and var stars }) map.insertLevelStarData(open, stars);
    }

    public void Save_DailyChallenge_LevelData(int _levelID, int _Type, QEL_Missions pMission) =>
        storeData(pSaveDC_Datas, _levelID, _Type, LevelSerializer.Write(pMission));

    public QEL_Missions? retrive_Saved_DailyChallenge_LevelData(int _levelID, int _Type) => level(pSaveDC_Datas, _levelID, _Type);

    // ---- The places of a level's items

    public void Save_MissionObjPlacedInfo(int _levelID, int _Type, List<QEL_ObjInfo> pObjInfo) =>
        storeData(pQelSavelevelData, _levelID, _Type, LevelSerializer.Write(pObjInfo));

    public List<QEL_ObjInfo>? retrive_Saved_MissionObjPlacedInfos(int _levelID, int _Type) =>
        QEL_GameView.Race.bMultiPlayerMode ? null : readObjects(pQelSavelevelData, _levelID, _Type);

    public void Save_DailyChallenge_ObjPlacedInfo(int _levelID, int _Type, List<QEL_ObjInfo> pObjInfo) =>
        storeData(pSaveDC_Datas, _levelID, _Type, LevelSerializer.Write(pObjInfo));

    public List<QEL_ObjInfo>? retrive_Saved_DailyChallenge_ObjPlacedInfos(int _levelID, int _Type) => readObjects(pSaveDC_Datas, _levelID, _Type);

    private static void storeData(LevelStore store, int level, int type, byte[] content)
    {
        byte[] scrambled = QEL_EncodeDecode.encrypt(content);
        if (store.isAlreadyPresent(level, type)) store.updateTableInfo(level, type, scrambled);
        else store.insertTableInfo(level, type, scrambled);
    }

    private static QEL_Missions? level(LevelStore store, int level, int type) =>
        store.getTableData(level, type) is { } stored ? LevelSerializer.Read(stored) : null;

    private static List<QEL_ObjInfo>? readObjects(LevelStore store, int level, int type) =>
        store.getTableData(level, type) is { } stored ? LevelSerializer.ReadObjects(stored) : null;
}
