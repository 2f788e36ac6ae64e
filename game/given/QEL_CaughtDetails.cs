/*
 * Gives both counters second names by reference and keeps those names out of the JSON.
 */
using System.Text.Json.Serialization;

namespace Game;

public partial class QEL_CaughtDetails
{
    // ---- characters/QEL_CaughtDetails.cs

    [JsonIgnore] public ref int nCaughtCount => ref CatchCount;
    [JsonIgnore] public ref int nAttempts => ref ChaseCount;
}
