using System.Text.Json.Serialization;

namespace Game;

public partial class CatchStatistics
{
    // ---- characters/CatchStatistics.cs

    [JsonIgnore] public ref int nCaughtCount => ref CatchCount;
    [JsonIgnore] public ref int nAttempts => ref ChaseCount;
}
