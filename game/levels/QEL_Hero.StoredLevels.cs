using System.Globalization;
using System.Text;

namespace Game;

/// <summary>The types of data in the level databases.</summary>
public enum StoredDataType { PlacedObjects, Level }

// Stores levels with the player's results, so that a level is the same each time. Levels of races aren't stored.
public sealed partial class QEL_Hero
{
    /// <summary>Stores a level. After a run, canCall must be true, so that the effect of the remote settings isn't stored.</summary>
    internal void StoreLevel(int _levelID, int _Type, QEL_Missions pMission, bool canCall)
    {
        if (QEL_GameView.RaceData.IsInRace) return;

        if (canCall) RevertRemoteDifficulty(_levelID, pMission);
        StoreLevelData(StoredLevels, _levelID, _Type, LevelSerializer.Serialize(pMission));
    }

    public QEL_Missions? retrive_Saved_LevelData(int _levelID, int _Type)
    {
        if (QEL_GameView.RaceData.IsInRace) return null;
        QEL_Missions? unstoredWin = _Type == (int)StoredDataType.Level ? FindUnstoredWin(_levelID) : null;
        return unstoredWin ?? ReadStoredLevel(StoredLevels, _levelID, _Type);
    }

    // Won levels that still have to be copied to the databases. They are saved together with the coins, so that no win is lost if the game is killed.
    // Each line contains a level index, "~" and the level as JSON.
    private const string UnstoredWinsKey = "wonLevel";

    private static IEnumerable<(int LevelIndex, string LevelJson)> ReadUnstoredWins()
    {
        foreach (string line in QEL_Preference.GetInstance().Get(UnstoredWinsKey, "").Split('\n'))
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
        RevertRemoteDifficulty(LevelIndex, Mission);
        string levelJson = Encoding.UTF8.GetString(LevelSerializer.Serialize(Mission));
        (int LevelIndex, string LevelJson)[] wins = [.. ReadUnstoredWins().Where(win => win.LevelIndex != LevelIndex), (LevelIndex, levelJson)];
        QEL_Preference.GetInstance().Set(UnstoredWinsKey, string.Join('\n', wins.Select(static win => $"{win.LevelIndex}~{win.LevelJson}")));
    }

    // Copies won levels to the databases. Only if this has succeeded, deletes them from the preferences.
    private void CopyWinsToDatabases()
    {
        const int dataType = (int)StoredDataType.Level;
        bool areAllStored = StoredLevels.sqlliteConn.IsPersistent && QEL_GameView.Map.Database.IsPersistent;
        foreach ((int levelIndex, string levelJson) in ReadUnstoredWins())
        {
            StoreLevelData(StoredLevels, levelIndex, dataType, Encoding.UTF8.GetBytes(levelJson));
            areAllStored &= StoredLevels.FindData(levelIndex, dataType) is { } stored && Encoding.UTF8.GetString(stored) == levelJson;
            if (FindStoredLevel(levelIndex) is { StarCount: > 0 and var stars }) QEL_GameView.Map.StoreStarCount(levelIndex + 1, stars);
        }
        if (areAllStored) QEL_Preference.GetInstance().Delete(UnstoredWinsKey);
    }

    // Repairs the map if the game was killed after a won level was stored, but before its stars were.
    private void AddMissingStars()
    {
        CopyWinsToDatabases();
        MapAPI map = QEL_GameView.Map;
        while (true)
        {
            int unlockedLevel = map.GetUnlockedLevel();
            if (FindStoredLevel(unlockedLevel - 1) is not { StarCount: > 0 and var stars }) return;
            map.StoreStarCount(unlockedLevel, stars);
        }
    }

    private void StoreDailyLevel(int _levelID, int _Type, QEL_Missions pMission) =>
        StoreLevelData(StoredDailyLevels, _levelID, _Type, LevelSerializer.Serialize(pMission));

    internal QEL_Missions? FindStoredDailyLevel(int _levelID, int _Type) => ReadStoredLevel(StoredDailyLevels, _levelID, _Type);

    // ---- The objects that were placed in a level

    private void StoreLevelObjects(int _levelID, int _Type, List<QEL_ObjInfo> pObjInfo) =>
        StoreLevelData(StoredLevels, _levelID, _Type, LevelSerializer.Serialize(pObjInfo));

    private List<QEL_ObjInfo>? FindStoredLevelObjects(int _levelID, int _Type) =>
        QEL_GameView.RaceData.IsInRace ? null : ReadStoredObjects(StoredLevels, _levelID, _Type);

    internal void StoreDailyLevelObjects(int _levelID, int _Type, List<QEL_ObjInfo> pObjInfo) =>
        StoreLevelData(StoredDailyLevels, _levelID, _Type, LevelSerializer.Serialize(pObjInfo));

    internal List<QEL_ObjInfo>? FindStoredDailyLevelObjects(int _levelID, int _Type) => ReadStoredObjects(StoredDailyLevels, _levelID, _Type);

    private static void StoreLevelData(LevelStore store, int levelIndex, int dataType, byte[] content)
    {
        byte[] obfuscated = QEL_EncodeDecode.Encode(content);
        if (store.Contains(levelIndex, dataType)) store.Update(levelIndex, dataType, obfuscated);
        else store.Insert(levelIndex, dataType, obfuscated);
    }

    private static QEL_Missions? ReadStoredLevel(LevelStore store, int levelIndex, int dataType) =>
        store.FindData(levelIndex, dataType) is { } stored ? LevelSerializer.DeserializeLevel(stored) : null;

    private static List<QEL_ObjInfo>? ReadStoredObjects(LevelStore store, int levelIndex, int dataType) =>
        store.FindData(levelIndex, dataType) is { } stored ? LevelSerializer.DeserializeObjects(stored) : null;
}
