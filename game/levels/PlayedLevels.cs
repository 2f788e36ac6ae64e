using System.Globalization;
using System.Text;

namespace Game;

/// <summary>
/// The levels of the map that the player has played, with his results. Each level is stored, so that it is the same when the player plays it again.
/// </summary>
internal sealed class PlayedLevels(Levels levels, MapProgress mapProgress)
{
    // Won levels that still have to be copied to the databases. These levels are saved together with the coins, so that no win is lost if the game is
    // killed. Each line contains a level index, "~" and the level as JSON.
    private const string UnstoredWonLevelsKey = "wonLevel";

    /// <summary>The number of the level whose run was prepared but hasn't ended, counted from 1, or 0. A faulty level stays unfinished.</summary>
    public int UnfinishedLevelNumber { get; private set; }

    /// <summary>Remembers that a run has been prepared. The index is null if the run isn't a level of the map.</summary>
    public void OnRunPrepared(int? levelIndex) => UnfinishedLevelNumber = levelIndex + 1 ?? 0;

    /// <summary>Called when the run has ended or the player has left it.</summary>
    public void OnRunFinished() => UnfinishedLevelNumber = 0;

    public void Store(int levelIndex, Mission level) => levels.StoredMapLevels.StoreLevel(levelIndex, level);

    /// <summary>Returns a level that the player has already played, or null.</summary>
    public Mission? Find(int levelIndex) => FindUnstoredWonLevel(levelIndex) ?? levels.StoredMapLevels.FindLevel(levelIndex);

    /// <summary>Returns the level of a mission. Generates it if the player has never played it, and makes it easier after failed runs.</summary>
    public Mission GetOrCreate(int levelIndex)
    {
        if (Find(levelIndex) is not { } level) return CreateAndStoreLevel(levelIndex);

        if (level.ShouldBecomeEasier)
        {
            levels.LevelGenerator.MakeEasier(level);
            Store(levelIndex, level);
        }
        return level;
    }

    private Mission CreateAndStoreLevel(int levelIndex)
    {
        LevelKind kind = levels.LevelSequence.GetLevelKind(levelIndex);
        bool isPredefinedLevel = levelIndex < levels.LevelSequence.PredefinedLevelCount;
        Mission level = isPredefinedLevel ? levels.LevelGenerator.CreatePredefinedLevel(kind) : levels.LevelGenerator.GenerateLevel(kind);
        levels.StoredMapLevels.DeleteStreetObjects(levelIndex);
        levels.StartStreets.ChooseStreetFor(level);
        level.ResetPlayerResults();
        level.SpeedFactor = GetSpeedFactorForNewLevel(levelIndex);
        Store(levelIndex, level);
        return level;
    }

    /// <summary>Returns the factor for the hero's speed in a level that the player plays for the first time.</summary>
    public float GetSpeedFactorForNewLevel(int levelIndex) => MissionSpeed.GetSpeedFactorForNextLevel(Find(levelIndex - 1), Find(levelIndex - 2));

    // ---- Won levels that aren't in the databases yet

    private static IEnumerable<(int LevelIndex, string LevelJson)> ReadUnstoredWonLevels()
    {
        foreach (string line in SaveData.Get(UnstoredWonLevelsKey, "").Split('\n'))
        {
            if (line.Split('~', 2) is not [var indexText, var levelJson]) continue;
            if (int.TryParse(indexText, CultureInfo.InvariantCulture, out int levelIndex)) yield return (levelIndex, levelJson);
        }
    }

    /// <summary>Returns a won level that hasn't been copied to the databases yet, or null.</summary>
    internal static Mission? FindUnstoredWonLevel(int levelIndex)
    {
        string? levelJson = ReadUnstoredWonLevels().FirstOrDefault(win => win.LevelIndex == levelIndex).LevelJson;
        return levelJson is null ? null : LevelSerializer.DeserializeLevel(Encoding.UTF8.GetBytes(levelJson));
    }

    /// <summary>Saves a level that the player has just won. <see cref="CopyWonLevelsToDatabases"/> must be called afterwards.</summary>
    public void SaveWonLevel(int wonLevelIndex, Mission level)
    {
        string wonLevelJson = Encoding.UTF8.GetString(LevelSerializer.Serialize(level));
        (int LevelIndex, string LevelJson)[] wins =
            [.. ReadUnstoredWonLevels().Where(win => win.LevelIndex != wonLevelIndex), (wonLevelIndex, wonLevelJson)];
        SaveData.Set(UnstoredWonLevelsKey, string.Join('\n', wins.Select(static win => $"{win.LevelIndex}~{win.LevelJson}")));
    }

    /// <summary>Copies won levels to the databases. Only if this has succeeded, deletes them from the preferences.</summary>
    public void CopyWonLevelsToDatabases()
    {
        LevelStore store = levels.StoredMapLevels;
        bool areAllStored = store.Database.IsStoredOnDisk && mapProgress.StarDatabase.IsStoredOnDisk;
        foreach ((int levelIndex, string levelJson) in ReadUnstoredWonLevels())
        {
            store.StoreData(levelIndex, StoredDataType.Level, Encoding.UTF8.GetBytes(levelJson));
            areAllStored &= store.FindData(levelIndex, StoredDataType.Level) is { } stored && Encoding.UTF8.GetString(stored) == levelJson;
            if (Find(levelIndex) is { StarCount: > 0 and var stars }) areAllStored &= mapProgress.StoreStarCount(levelIndex + 1, stars);
        }
        if (areAllStored) SaveData.Delete(UnstoredWonLevelsKey);
    }

    /// <summary>Repairs the map if the game was killed after a won level was stored, but before its stars were.</summary>
    public void AddMissingStarsToMap()
    {
        CopyWonLevelsToDatabases();
        while (true)
        {
            int unlockedLevel = mapProgress.HighestUnlockedLevel;
            if (Find(unlockedLevel - 1) is not { StarCount: > 0 and var stars }) return;
            mapProgress.StoreStarCount(unlockedLevel, stars);
        }
    }
}
