namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class LevelSequence
{
    internal ref int[,] FirstLevelKinds => ref firstLevelKinds;
    internal ref int[,] FirstRaceKinds => ref firstRaceKinds;
    internal ref int[,] FirstDailyChallengeKinds => ref firstDailyChallengeKinds;
    internal ref int[] GeneratedLevelCodes => ref levelCodes;
    internal void ReloadRaceTable() => LoadRaceTable();
}
