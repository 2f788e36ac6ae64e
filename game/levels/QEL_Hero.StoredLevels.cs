using System.Globalization;
using System.Text;

namespace Game;

/// <summary>What a row of the level databases holds.</summary>
public enum SavingDataType { SDT_ObjPlacedInfo, SDT_LevelInfo }

// A level that was met once stays as it was, with what the player has reached in it. Races leave no traces.
public sealed partial class QEL_Hero
{
    /// <summary>With canCall, after a run: what was set from afar for this run doesn't stay in the level.</summary>
    public void Save_LevelData(int _levelID, int _Type, QEL_Missions pMission, bool canCall)
    {
        if (QEL_GameView.Race.bMultiPlayerMode) return;

        if (canCall) takeBackRemoteDifficulty(_levelID, pMission);
        put(pQelSavelevelData, _levelID, _Type, StoredLevel.Write(pMission));
    }

    public QEL_Missions? retrive_Saved_LevelData(int _levelID, int _Type) =>
        QEL_GameView.Race.bMultiPlayerMode ? null : level(pQelSavelevelData, _levelID, _Type);

    // Coins and scores lie in one file, the levels in another. Whenever the game is killed, a win is in both or in neither: the record
    // of the level goes with the coins first, and from there to the levels, at the next start if need be.
    private const string NotedWin = "wonLevel";

    private void noteWin()
    {
        takeBackRemoteDifficulty(nMissionID, pMissionData);
        QEL_Preference.getInstance()._Set(NotedWin, $"{nMissionID}~{Encoding.UTF8.GetString(StoredLevel.Write(pMissionData))}");
    }

    private void storeNotedWin()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (store._Get(NotedWin, "").Split('~', 2) is not [var number, var text] || !int.TryParse(number, CultureInfo.InvariantCulture, out int won)) return;

        const int type = (int)SavingDataType.SDT_LevelInfo;
        put(pQelSavelevelData, won, type, Encoding.UTF8.GetBytes(text));
        if (pQelSavelevelData.getTableData(won, type) is { } stored && Encoding.UTF8.GetString(stored) == text) store._Delete_GivenKey(NotedWin);
    }

    // A win is stored before it opens the next level. If the game was killed in between, that is made up for.
    private void openWonLevels()
    {
        storeNotedWin();
        MapAPI map = QEL_GameView.pMapObj;
        while (map.getUnlockedLevel() is var open && stored(open - 1) is { nLevelStarCount: > 0 and var stars }) map.insertLevelStarData(open, stars);
    }

    public void Save_DailyChallenge_LevelData(int _levelID, int _Type, QEL_Missions pMission) =>
        put(pSaveDC_Datas, _levelID, _Type, StoredLevel.Write(pMission));

    public QEL_Missions? retrive_Saved_DailyChallenge_LevelData(int _levelID, int _Type) => level(pSaveDC_Datas, _levelID, _Type);

    // ---- Where the items of a level lie

    public void Save_MissionObjPlacedInfo(int _levelID, int _Type, List<QEL_ObjInfo> pObjInfo) =>
        put(pQelSavelevelData, _levelID, _Type, StoredLevel.Write(pObjInfo));

    public List<QEL_ObjInfo>? retrive_Saved_MissionObjPlacedInfos(int _levelID, int _Type) =>
        QEL_GameView.Race.bMultiPlayerMode ? null : things(pQelSavelevelData, _levelID, _Type);

    public void Save_DailyChallenge_ObjPlacedInfo(int _levelID, int _Type, List<QEL_ObjInfo> pObjInfo) =>
        put(pSaveDC_Datas, _levelID, _Type, StoredLevel.Write(pObjInfo));

    public List<QEL_ObjInfo>? retrive_Saved_DailyChallenge_ObjPlacedInfos(int _levelID, int _Type) => things(pSaveDC_Datas, _levelID, _Type);

    private static void put(LevelStore store, int level, int type, byte[] content)
    {
        byte[] scrambled = QEL_EncodeDecode.encrypt(content);
        if (store.isAlreadyPresent(level, type)) store.updateTableInfo(level, type, scrambled);
        else store.insertTableInfo(level, type, scrambled);
    }

    private static QEL_Missions? level(LevelStore store, int level, int type) =>
        store.getTableData(level, type) is { } stored ? StoredLevel.Read(stored) : null;

    private static List<QEL_ObjInfo>? things(LevelStore store, int level, int type) =>
        store.getTableData(level, type) is { } stored ? StoredLevel.ReadThings(stored) : null;
}
