using System.Text.Json.Serialization;

namespace Game;

/// <summary>Statistics of a robber: how often he was chased, and how often caught.</summary>
public sealed class CatchStatistics
{
    [JsonPropertyName("nCaughtCount")] public int CatchCount;
    [JsonPropertyName("nAttempts")] public int ChaseCount;
    public string Name = "";

    public CatchStatistics() { }

    public CatchStatistics(string name, int catchCount, int chaseCount) => (Name, CatchCount, ChaseCount) = (name, catchCount, chaseCount);
}
