using System.Text.Json.Serialization;
using Engine;

namespace Game;

/// <summary>Statistics of a robber: how often he was chased, and how often caught.</summary>
public sealed partial class CatchStatistics
{
    [JsonPropertyName("nCaughtCount")] public int CatchCount;
    [JsonPropertyName("nAttempts")] public int ChaseCount;
    public string Name = "";

    public CatchStatistics() { }

    public CatchStatistics(string name, int catchCount, int chaseCount) => (Name, CatchCount, ChaseCount) = (name, catchCount, chaseCount);
}

// Loads and saves how often each robber was chased and caught. The statistics of all robbers are stored as one text.
public sealed partial class Hero
{
    /// <summary>Loads the statistics of all robbers. Missing or damaged ones start at 0.</summary>
    private void LoadRobberStatistics()
    {
        List<string> stored = JsonRecords.SplitRecords(SaveData.GetInstance().Get(Constants.CaughtRobbersKey, ""));
        for (int i = 0; i < RobberData.Count; i++)
        {
            CatchStatistics? record = i < stored.Count ? Json.Deserialize<CatchStatistics>(stored[i]) : null;
            RobberStatistics.Add(new(RobberData[i].Name, record?.CatchCount ?? 0, record?.ChaseCount ?? 0));
        }
        SaveRobberStatistics();
    }

    internal void SaveRobberStatistics()
    {
        SaveData.GetInstance().Set(Constants.CaughtRobbersKey, JsonRecords.JoinRecords(RobberStatistics));
        SaveData.GetInstance().Save();
    }
}
