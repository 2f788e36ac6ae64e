using System.Globalization;
using System.Text;

namespace Game;

// Stores levels with the player's results, so that a level is the same each time. Levels of races aren't stored.
public sealed partial class Hero
{
    /// <summary>Stores a level. After a run, the effect of the remote settings has to be reverted, so that it isn't stored.</summary>
    internal void StoreLevel(int levelIndex, Mission level, bool revertsRemoteDifficulty = false)
    {
        if (IsInRace) return;

        if (revertsRemoteDifficulty) RevertRemoteDifficulty(levelIndex, level);
        StoredLevels.StoreLevel(levelIndex, level);
    }

    /// <summary>Returns a level that the player has already played, or null.</summary>
    internal Mission? FindStoredLevel(int levelIndex) => IsInRace ? null : FindUnstoredWin(levelIndex) ?? StoredLevels.FindLevel(levelIndex);

    // Won levels that still have to be copied to the databases. They are saved together with the coins, so that no win is lost if the game is killed.
    // Each line contains a level index, "~" and the level as JSON.
    private const string UnstoredWinsKey = "wonLevel";

    private static IEnumerable<(int LevelIndex, string LevelJson)> ReadUnstoredWins()
    {
        foreach (string line in SaveData.GetInstance().Get(UnstoredWinsKey, "").Split('\n'))
        {
            if (line.Split('~', 2) is not [var indexText, var levelJson]) continue;
            if (int.TryParse(indexText, CultureInfo.InvariantCulture, out int levelIndex)) yield return (levelIndex, levelJson);
        }
    }

    /// <summary>Returns a won level that hasn't been copied to the databases yet, or null.</summary>
    internal static Mission? FindUnstoredWin(int levelIndex)
    {
        string? levelJson = ReadUnstoredWins().FirstOrDefault(win => win.LevelIndex == levelIndex).LevelJson;
        return levelJson is null ? null : LevelSerializer.DeserializeLevel(Encoding.UTF8.GetBytes(levelJson));
    }

    private void SaveWonLevel()
    {
        RevertRemoteDifficulty(LevelIndex, Mission);
        string levelJson = Encoding.UTF8.GetString(LevelSerializer.Serialize(Mission));
        (int LevelIndex, string LevelJson)[] wins = [.. ReadUnstoredWins().Where(win => win.LevelIndex != LevelIndex), (LevelIndex, levelJson)];
        SaveData.GetInstance().Set(UnstoredWinsKey, string.Join('\n', wins.Select(static win => $"{win.LevelIndex}~{win.LevelJson}")));
    }

    // Copies won levels to the databases. Only if this has succeeded, deletes them from the preferences.
    private void CopyWinsToDatabases()
    {
        bool areAllStored = StoredLevels.Database.IsPersistent && GameView.Map.Database.IsPersistent;
        foreach ((int levelIndex, string levelJson) in ReadUnstoredWins())
        {
            StoredLevels.StoreData(levelIndex, StoredDataType.Level, Encoding.UTF8.GetBytes(levelJson));
            areAllStored &= StoredLevels.FindData(levelIndex, StoredDataType.Level) is { } stored && Encoding.UTF8.GetString(stored) == levelJson;
            if (FindStoredLevel(levelIndex) is { StarCount: > 0 and var stars }) GameView.Map.StoreStarCount(levelIndex + 1, stars);
        }
        if (areAllStored) SaveData.GetInstance().Delete(UnstoredWinsKey);
    }

    // Repairs the map if the game was killed after a won level was stored, but before its stars were.
    private void AddMissingStars()
    {
        CopyWinsToDatabases();
        LevelMap map = GameView.Map;
        while (true)
        {
            int unlockedLevel = map.GetUnlockedLevel();
            if (FindStoredLevel(unlockedLevel - 1) is not { StarCount: > 0 and var stars }) return;
            map.StoreStarCount(unlockedLevel, stars);
        }
    }
}
